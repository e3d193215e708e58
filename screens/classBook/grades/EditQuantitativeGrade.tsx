import { useState, type ReactNode } from 'react'
import { StyleSheet, View, type TextInputProps } from 'react-native'

import { CustomizeInput, TextComponent } from '../../../components'
import { space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { useClose, useParams } from '../../../navigation/navigation'
import type { TextKey } from '../../../texts/fa'
import {
  change_grade_weight,
  global_fillFields,
  global_insertSuccessfully,
  grade_insertNewGrade,
  grade_fillMaxScore,
  grade_maxScoreWarning,
} from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { onlyNumber, readNumber } from '../../../utils/digits'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { SignButton } from '../../common/SignButton'
import { EditGradeBox } from './EditGradeBox'

/** The typed score with the sign that the button says. */
function shownScore(text: string, isNegative: boolean) {
  if (text === '' || text.startsWith('-') === isNegative) return text
  return isNegative ? `-${text}` : text.slice(1)
}

/** Corrects a stored grade: its score, its maximum and, where the school knows grades below zero, its sign. */
export function EditQuantitativeGrade() {
  const { grade, isAccessAllowNegativeScore, onPressSubmit } = useParams(screensKey.EditQuantitativeGradeLightBox)
  const close = useClose()
  const [text, setText] = useState(String(grade.Score ?? ''))
  const [maxScore, setMaxScore] = useState(String(grade.MaxScore ?? ''))
  const [isNegative, setIsNegative] = useState(grade.IsNegatived || (grade.Score ?? 0) < 0)

  const size = Math.abs(readNumber(text) ?? NaN)
  // An emptied maximum leaves the stored one in place.
  const maximum = maxScore === '' ? undefined : (readNumber(maxScore) ?? NaN)
  const isMaximumWrong = Number.isNaN(maximum)
  const isWrong = !(size <= (maximum ?? 0))

  const warn = (key: TextKey) => SnackBars.show(snackBarTypes.warning, key)
  function submit() {
    if (text === '') return warn(global_fillFields)
    if (isWrong) return warn(maxScore === '' ? grade_fillMaxScore : grade_maxScoreWarning)
    const change = { Score: isNegative && size > 0 ? -size : size, MaxScore: maximum, IsNegatived: isNegative }
    if (!onPressSubmit(change)) return
    SnackBars.show(snackBarTypes.success, global_insertSuccessfully)
    close()
  }

  return (
    <EditGradeBox grade={grade} onPressSubmit={submit}>
      <NumberLine
        label={change_grade_weight}
        value={maxScore}
        isWrong={isMaximumWrong}
        onChangeText={setMaxScore}
        onSubmitEditing={submit}
      />
      <NumberLine
        label={grade_insertNewGrade}
        value={shownScore(text, isNegative)}
        isWrong={isWrong && !isMaximumWrong}
        onChangeText={setText}
        onSubmitEditing={submit}
        autoFocus
      >
        {isAccessAllowNegativeScore && (
          <SignButton isNegative={isNegative} onPress={() => setIsNegative(!isNegative)} />
        )}
      </NumberLine>
    </EditGradeBox>
  )
}

interface NumberLineProps extends Pick<TextInputProps, 'value' | 'onSubmitEditing' | 'autoFocus'> {
  label: TextKey
  isWrong: boolean
  onChangeText: (text: string) => void
  children?: ReactNode
}

const NumberLine = ({ label, isWrong, onChangeText, children, ...field }: NumberLineProps) => (
  <View style={styles.line}>
    {children}
    <CustomizeInput
      {...field}
      name={t(label)}
      onChangeText={(typed) => onChangeText(onlyNumber(typed))}
      keyboardType="numeric"
      returnKeyType="done"
      selectTextOnFocus
      style={styles.field}
      textStyle={[styles.score, isWrong && styles.wrong]}
    />
    <TextComponent type="label" color={colors.text_Black} style={styles.prompt}>
      {label}
    </TextComponent>
  </View>
)

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  field: { flex: 1, alignSelf: 'center' },
  score: { fontSize: 22 },
  wrong: { color: colors.colorRed },
  prompt: { flex: 1.4, textAlign: 'right' },
})
