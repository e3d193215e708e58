import { useState } from 'react'
import { ScrollView, StyleSheet } from 'react-native'

import { TextComponent, UserInfo } from '../../../components'
import { BaseLightBox } from '../../../components/lightBoxes/BaseLightBox'
import { space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { useClose, useParams } from '../../../navigation/navigation'
import { Grade } from '../../../stores/grade'
import { Students } from '../../../stores/students'
import { global_insertSuccessfully, grade_description, grade_editGrade, grade_insertNewGrade } from '../../../texts/keys'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { useHardwareBack } from '../../../utils/useHardwareBack'
import { useKeyboardShown } from '../../../utils/useKeyboardShown'
import { EditAnswers } from './EditAnswers'
import { GradeComment } from './GradeComment'
import { LevelButtons } from './LevelButtons'

/** Corrects a stored grade in words: its level and its description. */
export function EditQualitativeGrade() {
  const { grade, onPressSubmit } = useParams(screensKey.EditQualitativeGradeLightBox)
  const close = useClose()
  useHardwareBack(close)
  const isKeyboardShown = useKeyboardShown()
  // A stored 16 stays 16 until another level is pressed.
  const [score, setScore] = useState(grade.Score)
  const [description, setDescription] = useState(grade.Description ?? '')
  const student = Students.GetByStudentID(grade.FK_StudentID)

  function submit() {
    if (!onPressSubmit({ Score: score, Description: description })) return
    SnackBars.show(snackBarTypes.success, global_insertSuccessfully)
    close()
  }

  return (
    <BaseLightBox title={grade_editGrade} verticalPercent={0.9} horizontalPercent={0.8}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        {!isKeyboardShown && (
          <>
            <UserInfo
              type="header"
              firstText={student?.FirstName}
              secondText={student?.LastName}
              imageUrl={student?.ImageUrl}
              style={styles.student}
            />
            <TextComponent type="label" color={colors.text_Black} style={styles.prompt}>
              {grade_insertNewGrade}
            </TextComponent>
            <LevelButtons
              selected={Grade.GetQualitativeTypeByScore(score)}
              onPress={(level) => setScore(Grade.GetQualitativeScoreByType(level))}
            />
          </>
        )}
        <TextComponent type="label" color={colors.text_Black} style={styles.prompt}>
          {grade_description}
        </TextComponent>
        <GradeComment label={grade_description} value={description} onChangeText={setDescription} />
      </ScrollView>
      <EditAnswers onPressSubmit={submit} onPressCancel={close} />
    </BaseLightBox>
  )
}

const styles = StyleSheet.create({
  content: { gap: space.m, padding: space.l },
  student: { paddingHorizontal: 0 },
  prompt: { textAlign: 'right' },
})
