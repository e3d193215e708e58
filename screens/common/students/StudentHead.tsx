import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

import { UserInfo } from '../../../components'
import type { Draft } from '../../../database/tables'
import { useAppState } from '../../../state/store'
import { fullName } from '../../../utils/fullName'

export type Person = Pick<Draft<'Student'>, 'FirstName' | 'LastName' | 'ImageUrl'>

interface StudentHeadProps {
  student?: Person
  /** Stands at the left: what the student has collected. */
  children?: ReactNode
  style?: StyleProp<ViewStyle>
}

/** Whom a page or a box is about: the student, and the class that is open. */
export function StudentHead({ student = {}, children, style }: StudentHeadProps) {
  const className = useAppState((state) => state.userData.currentClass?.Name)
  return (
    <UserInfo type="header" firstText={fullName(student)} secondText={className} imageUrl={student.ImageUrl} style={style}>
      {children}
    </UserInfo>
  )
}
