/*
 * Shows one student as a header card: full name, picture and the name of a class looked up in the
 * stored rows. The lookup goes through useRows with the student's ID and the ClassID open in the
 * app state, and changes whenever either of them does. With no student the card is still drawn,
 * without a class name.
 */
import { useCallback } from 'react'
import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

import { UserInfo } from '../../../components'
import type { ToStore } from '../../../database/tables'
import { useAppState } from '../../../state/store'
import { Students } from '../../../stores/students'
import { useRows } from '../../../stores/useRows'
import { fullName } from '../../../utils/fullName'

export type Person = Pick<ToStore<'Student'>, 'StudentID' | 'FirstName' | 'LastName' | 'ImageUrl'>

interface StudentHeadProps {
  student?: Person
  /** Stands at the left: what the student has collected. */
  children?: ReactNode
  style?: StyleProp<ViewStyle>
}

/** Whom a page or a box is about: the student, and in which class. */
export function StudentHead({ student = {}, children, style }: StudentHeadProps) {
  // The default covers undefined only. A missing or zero StudentID skips the class lookup.
  const { StudentID } = student
  const openClassID = useAppState((state) => state.userData.currentClass?.ClassID)
  const className = useRows(
    ['Student', 'Class'],
    useCallback(
      () => (StudentID ? Students.GetClassOf(StudentID, openClassID)?.Name : undefined),
      [StudentID, openClassID],
    ),
  )
  return (
    <UserInfo
      type="header"
      firstText={fullName(student)}
      secondText={className}
      imageUrl={student.ImageUrl}
      style={style}
    >
      {children}
    </UserInfo>
  )
}
