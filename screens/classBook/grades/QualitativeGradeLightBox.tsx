import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { Button, TextComponent } from '../../../components'
import { corner, space, tint } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { useClose, useParams } from '../../../navigation/navigation'
import { Grade } from '../../../stores/grade'
import { global_submit, grade_insertDescription, grade_submit } from '../../../texts/keys'
import { StudentBox } from '../StudentBox'
import { GradeComment } from './GradeComment'
import { saveLevel } from './typedGrades'

/** Stores one student's level at once, with a few words about it. */
export function QualitativeGradeLightBox() {
  const { student, gradeType, dateText } = useParams(screensKey.QualitativeGradeLightBox)
  const [comment, setComment] = useState('')
  const close = useClose()
  const submit = () => void (saveLevel(student, gradeType, comment) && close())

  return (
    <StudentBox
      student={student}
      foot={
        <Button type="submitOrSave" onPress={submit}>
          {grade_submit}
        </Button>
      }
    >
      <View style={styles.what}>
        <TextComponent isTranslate={false} numberOfLines={1} ellipsizeMode="tail">
          {dateText}
        </TextComponent>
        <TextComponent type="label" color={Grade.GetQualitativeColorByType(gradeType)}>
          {Grade.GetQualitativeNameByType(gradeType)}
        </TextComponent>
        <TextComponent>{global_submit}</TextComponent>
      </View>
      <TextComponent type="label" color={colors.text_Black} style={styles.prompt}>
        {grade_insertDescription}
      </TextComponent>
      <GradeComment label={grade_insertDescription} value={comment} onChangeText={setComment} onSubmitEditing={submit} />
    </StudentBox>
  )
}

const styles = StyleSheet.create({
  what: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: space.xs,
    padding: space.m,
    borderRadius: corner.m,
    backgroundColor: tint(colors.text_BlueDark, 0.08),
  },
  prompt: { textAlign: 'right' },
})
