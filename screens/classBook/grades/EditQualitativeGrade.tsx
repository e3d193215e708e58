import { useRef } from 'react'
import { StyleSheet } from 'react-native'

import { TextComponent } from '../../../components'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { useClose, useParams } from '../../../navigation/navigation'
import { draftKeysOf, useDraft } from '../../../state/useDraft'
import { Grade } from '../../../stores/grade'
import { global_insertSuccessfully, grade_description, grade_insertNewGrade } from '../../../texts/keys'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { useKeyboardShown } from '../../../utils/useKeyboardShown'
import { LevelButtons } from '../../common/LevelButtons'
import { useGivingUp } from '../../common/useGivingUp'
import { EditGradeBox } from './EditGradeBox'
import { GradeComment } from './GradeComment'

/** Corrects a stored grade in words: its level and its description. */
export function EditQualitativeGrade() {
  const { grade, onPressSubmit } = useParams(screensKey.EditQualitativeGradeLightBox)
  const close = useClose()
  const isKeyboardShown = useKeyboardShown()
  // A stored 16 stays 16 until another level is pressed.
  const draft = useDraft(draftKeysOf('Grade', grade), { Score: grade.Score, Description: grade.Description ?? '' })
  const { Score, Description } = draft.fields
  const isDone = useRef(false)
  useGivingUp({ draft, asksAbout: ['Description'], isStored: true, isSaving: () => isDone.current })

  function end() {
    isDone.current = true
    draft.drop()
    close()
  }
  function submit() {
    if (!onPressSubmit({ Score, Description })) return
    SnackBars.show(snackBarTypes.success, global_insertSuccessfully)
    end()
  }

  return (
    <EditGradeBox grade={grade} onPressSubmit={submit} onCancel={end}>
      {!isKeyboardShown && (
        <>
          <TextComponent type="label" color={colors.text_Black} style={styles.prompt}>
            {grade_insertNewGrade}
          </TextComponent>
          <LevelButtons
            selected={Grade.GetQualitativeTypeByScore(Score)}
            onPress={(level) => draft.change({ Score: Grade.GetQualitativeScoreByType(level) })}
          />
        </>
      )}
      <TextComponent type="label" color={colors.text_Black} style={styles.prompt}>
        {grade_description}
      </TextComponent>
      <GradeComment
        label={grade_description}
        value={Description}
        onChangeText={(typed) => draft.change({ Description: typed })}
      />
    </EditGradeBox>
  )
}

const styles = StyleSheet.create({ prompt: { textAlign: 'right' } })
