import { StyleSheet } from 'react-native'

import { Button, CardCustomize, TextComponent } from '../../components'
import { space } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { navigate } from '../../navigation/navigation'
import { leftSheets } from '../../state/examGrades'
import { useAppState } from '../../state/store'
import { useRows } from '../../stores/useRows'
import { exam_grade, examPreview_gradesNotSubmited } from '../../texts/keys'
import { t } from '../../texts/translator'

/** Grades that were typed before a new semester began: their exams stand in no list any more, and can still be graded. */
export function LeftSheets() {
  const examGrade = useAppState((state) => state.examGrade)
  const sheets = useRows(['Exam', 'Class'], () => leftSheets({ examGrade }), [examGrade])
  return sheets.map(({ exam, classID, className }) => (
    <CardCustomize key={`${exam.ClientExamID} ${classID}`} style={styles.card}>
      <TextComponent type="label" isTranslate={false} style={styles.text}>
        {[exam.Name, className].filter(Boolean).join(' - ')}
      </TextComponent>
      <TextComponent type="description" color={colors.text_red} style={styles.text}>
        {examPreview_gradesNotSubmited}
      </TextComponent>
      <Button
        type="transparent_boldText"
        name={`${t(exam_grade)}: ${exam.Name ?? ''}`}
        onPress={() => navigate(screensKey.ExamScoreViewPager, { examID: exam.ClientExamID, classID, isClassGrade: false })}
      >
        {exam_grade}
      </Button>
    </CardCustomize>
  ))
}

const styles = StyleSheet.create({
  card: { margin: space.m, marginBottom: 0, padding: space.m, gap: space.xs },
  text: { textAlign: 'right' },
})
