import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { Button, UserInfo } from '../../../components'
import { BaseLightBox } from '../../../components/lightBoxes/BaseLightBox'
import { space } from '../../../components/styles'
import type { GradeModel } from '../../../database/tables/grade'
import { useClose } from '../../../navigation/navigation'
import { Students } from '../../../stores/students'
import { global_cancel, grade_editGrade, grade_submit } from '../../../texts/keys'

export interface EditGradeBoxProps {
  grade: GradeModel
  /** The box's height as a share of the window's. */
  height: number
  /** The student gives way where a keyboard leaves no room. */
  isStudentShown?: boolean
  onPressSubmit: () => void
  children: ReactNode
}

/** The box in which a stored grade is corrected: whose it is, the fields, and the two ways out. */
export function EditGradeBox({ grade, height, isStudentShown = true, onPressSubmit, children }: EditGradeBoxProps) {
  const close = useClose()
  const student = Students.GetByStudentID(grade.FK_StudentID)
  return (
    <BaseLightBox title={grade_editGrade} verticalPercent={0.9} horizontalPercent={height}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        {isStudentShown && (
          <UserInfo
            type="header"
            firstText={student?.FirstName}
            secondText={student?.LastName}
            imageUrl={student?.ImageUrl}
            imageCustomStyle={styles.picture}
            style={styles.student}
          />
        )}
        {children}
      </ScrollView>
      <View style={styles.answers}>
        <Button type="transparent_boldText" onPress={close} style={styles.share}>
          {global_cancel}
        </Button>
        <Button type="gradientColor_lowRadius" onPress={onPressSubmit} style={styles.share}>
          {grade_submit}
        </Button>
      </View>
    </BaseLightBox>
  )
}

const styles = StyleSheet.create({
  content: { gap: space.m, padding: space.l },
  student: { minHeight: 56, paddingHorizontal: 0 },
  picture: { width: 48, height: 48, borderRadius: 24 },
  answers: { flexDirection: 'row', gap: space.s, padding: space.l, paddingTop: space.s },
  share: { flex: 1 },
})
