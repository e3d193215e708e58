import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { Button, TextComponent } from '../../../components'
import { BaseLightBox } from '../../../components/lightBoxes/BaseLightBox'
import { corner, space, tint } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { useClose, useParams } from '../../../navigation/navigation'
import { Grade } from '../../../stores/grade'
import { global_submit, grade_insertDescription, grade_submit } from '../../../texts/keys'
import { useKeyboardShown } from '../../../utils/useKeyboardShown'
import { useScreenBase } from '../../../utils/useScreenBase'
import { StudentHead } from '../StudentHead'
import { GradeComment } from './GradeComment'
import { saveLevel } from './typedGrades'

/** Stores one student's level at once, with a few words about it. */
export function QualitativeGradeLightBox() {
  const { isSmallSize } = useScreenBase()
  const { student, gradeType, dateText } = useParams(screensKey.QualitativeGradeLightBox)
  const [comment, setComment] = useState('')
  const isKeyboardShown = useKeyboardShown()
  const close = useClose()
  const submit = () => void (saveLevel(student, gradeType, comment) && close())

  return (
    <BaseLightBox verticalPercent={0.9} horizontalPercent={isSmallSize ? 0.7 : 0.8}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        {!isKeyboardShown && (
          <>
            <StudentHead student={student} style={styles.student} />
            <TextComponent type="label" color={colors.text_Black} style={styles.prompt}>
              {grade_insertDescription}
            </TextComponent>
          </>
        )}
        <View style={styles.what}>
          <TextComponent isTranslate={false} numberOfLines={1} ellipsizeMode="tail">
            {dateText}
          </TextComponent>
          <TextComponent type="label" color={Grade.GetQualitativeColorByType(gradeType)}>
            {Grade.GetQualitativeNameByType(gradeType)}
          </TextComponent>
          <TextComponent>{global_submit}</TextComponent>
        </View>
        <GradeComment label={grade_insertDescription} value={comment} onChangeText={setComment} onSubmitEditing={submit} />
      </ScrollView>
      <Button type="submitOrSave" onPress={submit} style={styles.submit}>
        {grade_submit}
      </Button>
    </BaseLightBox>
  )
}

const styles = StyleSheet.create({
  content: { gap: space.m, padding: space.l },
  student: { paddingHorizontal: 0 },
  prompt: { textAlign: 'right' },
  what: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: space.xs,
    padding: space.m,
    borderRadius: corner.m,
    backgroundColor: tint(colors.text_BlueDark, 0.08),
  },
  submit: { margin: space.l, marginTop: 0 },
})
