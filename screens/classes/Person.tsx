import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'

import { UserInfo } from '../../components'
import { space } from '../../components/styles'
import type { OwnStudent } from '../../navigation/params/classes'
import { fullName } from '../../utils/fullName'

type PersonProps = {
  student: Pick<OwnStudent, 'FirstName' | 'LastName' | 'ImageUrl'>
  /** A quieter second line, such as the student's classes. */
  detail?: string
  children?: ReactNode
}

/** A student as a phone shows a contact: the picture, then the name. */
export const Person = ({ student, detail, children }: PersonProps) => (
  <UserInfo
    type="header"
    firstText={fullName(student)}
    secondText={detail}
    imageUrl={student.ImageUrl}
    imageCustomStyle={styles.picture}
    style={styles.person}
  >
    {children}
  </UserInfo>
)

const styles = StyleSheet.create({
  person: { minHeight: 60, paddingHorizontal: space.s },
  picture: { width: 48, height: 48, borderRadius: 24 },
})
