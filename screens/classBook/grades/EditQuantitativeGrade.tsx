import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { CustomizeInput, iconsName, IconButton, TextComponent, UserInfo } from '../../../components'
import { BaseLightBox } from '../../../components/lightBoxes/BaseLightBox'
import { space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { useClose, useParams } from '../../../navigation/navigation'
import { Students } from '../../../stores/students'
import {
  change_grade_weight,
  global_fillFields,
  global_insertSuccessfully,
  grade_editGrade,
  grade_insertNewGrade,
  grade_maxScoreWarning,
  spoken_negativeGrade,
} from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { readNumber } from '../../../utils/digits'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { useHardwareBack } from '../../../utils/useHardwareBack'
import { EditAnswers } from './EditAnswers'

/** The typed score with the sign that the button says. */
function shownScore(text: string, isNegative: boolean) {
  if (text === '' || text.includes('-') === isNegative) return text
  return isNegative ? `-${text}` : text.replace('-', '')
}

/** Corrects a stored grade: its score, its maximum and, where the school knows grades below zero, its sign. */
export function EditQuantitativeGrade() {
  const { grade, isAccessAllowNegativeScore, onPressSubmit } = useParams(screensKey.EditQuantitativeGradeLightBox)
  const close = useClose()
  useHardwareBack(close)
  const [text, setText] = useState(String(grade.Score ?? ''))
  const [maxScore, setMaxScore] = useState(String(grade.MaxScore ?? ''))
  const [isNegative, setIsNegative] = useState(grade.IsNegatived || (grade.Score ?? 0) < 0)
  const student = Students.GetByStudentID(grade.FK_StudentID)

  const warn = (key: typeof global_fillFields | typeof grade_maxScoreWarning) => {
    SnackBars.show(snackBarTypes.warning, key)
    close()
  }
  function submit() {
    if (text === '') return warn(global_fillFields)
    const size = Math.abs(readNumber(text) ?? NaN)
    const maximum = readNumber(maxScore)
    if (!(size <= (maximum ?? 0))) return warn(grade_maxScoreWarning)
    // An emptied maximum leaves the stored one in place.
    const change = { Score: isNegative && size > 0 ? -size : size, MaxScore: maximum, IsNegatived: isNegative }
    if (!onPressSubmit(change)) return
    SnackBars.show(snackBarTypes.success, global_insertSuccessfully)
    close()
  }

  return (
    <BaseLightBox title={grade_editGrade} verticalPercent={0.9} horizontalPercent={0.6}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <UserInfo
          type="header"
          firstText={student?.FirstName}
          secondText={student?.LastName}
          imageUrl={student?.ImageUrl}
          imageCustomStyle={styles.picture}
          style={styles.student}
        />
        <View style={styles.line}>
          {isAccessAllowNegativeScore && (
            <IconButton
              icon={isNegative ? iconsName.minus : iconsName.plus}
              name={t(spoken_negativeGrade)}
              role="switch"
              aria-checked={isNegative}
              fill={colors.colorWhite}
              onPress={() => setIsNegative(!isNegative)}
              style={{ backgroundColor: isNegative ? colors.colorRed : colors.colorGreen }}
            />
          )}
          <CustomizeInput
            name={t(grade_insertNewGrade)}
            value={shownScore(text, isNegative)}
            onChangeText={setText}
            autoFocus
            selectTextOnFocus
            keyboardType="numeric"
            returnKeyType="done"
            onSubmitEditing={submit}
            style={styles.field}
            textStyle={styles.score}
          />
          <Prompt>{grade_insertNewGrade}</Prompt>
        </View>
        <View style={styles.line}>
          <CustomizeInput
            name={t(change_grade_weight)}
            value={maxScore}
            onChangeText={setMaxScore}
            keyboardType="numeric"
            returnKeyType="done"
            onSubmitEditing={submit}
            style={styles.field}
            textStyle={styles.score}
          />
          <Prompt>{change_grade_weight}</Prompt>
        </View>
      </ScrollView>
      <EditAnswers onPressSubmit={submit} onPressCancel={close} />
    </BaseLightBox>
  )
}

const Prompt = ({ children }: { children: typeof change_grade_weight | typeof grade_insertNewGrade }) => (
  <TextComponent type="label" color={colors.text_Black} style={styles.prompt}>
    {children}
  </TextComponent>
)

const styles = StyleSheet.create({
  content: { gap: space.m, padding: space.l },
  student: { minHeight: 56, paddingHorizontal: 0 },
  picture: { width: 48, height: 48, borderRadius: 24 },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  field: { flex: 1, alignSelf: 'center' },
  score: { fontSize: 22 },
  prompt: { flex: 1.4, textAlign: 'right' },
})
