/*
 * Lists a student's grades from other exams of the course in a small table. The work is put off:
 * the outer component passes on a deferred student ID, and the inner one reads the rows and draws
 * them. While paging quickly, the table may therefore briefly show the former student.
 */
import { memo, useCallback, useDeferredValue } from 'react'
import { StyleSheet, View } from 'react-native'

import { CardCustomize, Line, LoadingView, loadingStatus, TextComponent } from '../../../components'
import { space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import type { ExamModel } from '../../../database/tables/exam'
import { useAppState } from '../../../state/store'
import { Exam } from '../../../stores/exam'
import { useRows } from '../../../stores/useRows'
import {
  global_date,
  global_score,
  grade_studentScoresEarned,
  grade_type,
  grade_typeDeleted,
  student_noGrade,
} from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { GetShamsDate10 } from '../../../utils/dates'

interface OtherGradesProps {
  exam: Pick<ExamModel, 'ClientExamID' | 'FK_CourseID'>
  studentID: number
}

/** What the student got in other exams of the course, to compare with. The name and the boxes above are drawn first. */
export function OtherGrades({ exam, studentID }: OtherGradesProps) {
  // The first render gets 0 and draws nothing, then a second one in the background brings the real
  // ID. After a change the old ID is kept until the new table is ready.
  const shownID = useDeferredValue(studentID, 0)
  return shownID > 0 && <GradesOf exam={exam} studentID={shownID} />
}

/**
 * memo makes the deferral pay off: an urgent render with the old ID has the same props and skips
 * the table. That needs the caller to pass the same exam object, as a new one would draw it again.
 */
const GradesOf = memo(function GradesOf({ exam, studentID }: OtherGradesProps) {
  const semesterID = useAppState(({ userData }) => userData.currentSemesterID) ?? 0
  // The reader is renewed only for another exam, semester or student.
  const grades = useRows(
    ['Grade', 'ExamType'],
    useCallback(() => Exam.GetOtherGrades(exam, semesterID, studentID), [exam, semesterID, studentID]),
  )
  // Grades without a date are left out before counting, so a student who has only such grades gets
  // the message, and the numbers in the last column run from 1 without gaps.
  const dated = grades.filter((grade) => grade.Date)
  if (dated.length === 0) return <LoadingView status={loadingStatus.NO_DATA.normal} message={student_noGrade} isSmall />
  // A date such as "2023-07-25 08:30" is cut at the space, leaving the day to be converted. A
  // grade whose type isn't found keeps its row, with a text saying that the type was deleted.
  return (
    <View style={styles.grades}>
      <TextComponent type="label" color={colors.text_Black} style={styles.title}>
        {grade_studentScoresEarned}
      </TextComponent>
      <CardCustomize style={styles.card}>
        <Row cells={[t(grade_type), t(global_score), t(global_date), '']} isHead />
        {dated.map(({ ClientGradeID, ExamType, Score, Date }, at) => (
          <View key={ClientGradeID}>
            <Line />
            <Row cells={[ExamType?.Name ?? t(grade_typeDeleted), Score, GetShamsDate10(Date?.split(' ')[0]), at + 1]} />
          </View>
        ))}
      </CardCustomize>
    </View>
  )
})

/**
 * Shares of the row's width by position: of 9 parts the type gets 3, a third. The head and the
 * body use the same list, which keeps the columns aligned; a fifth cell would need a fifth entry.
 */
const widths = [3, 2, 3, 1]

/**
 * The key joins width and position, giving "30", "21", "32" and "13". The width alone would
 * repeat, as two columns have 3.
 */
const Row = ({ cells, isHead }: { cells: readonly (string | number | null | undefined)[]; isHead?: boolean }) => (
  <View style={styles.row}>
    {cells.map((cell, at) => (
      <TextComponent
        key={widths[at] + String(at)}
        type={isHead ? 'switchText' : 'description'}
        isTranslate={false}
        numberOfLines={2}
        style={[styles.cell, { flex: widths[at] }]}
      >
        {cell}
      </TextComponent>
    ))}
  </View>
)

const styles = StyleSheet.create({
  grades: { gap: space.s },
  title: { textAlign: 'right' },
  card: { paddingHorizontal: space.m },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 40, paddingVertical: space.xs },
  cell: { textAlign: 'center' },
})
