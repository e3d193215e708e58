import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { Button, CardCustomize, Header, Line, Page, TextComponent, Touchable } from '../../../components'
import { corner, shadow, space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { menu_types } from '../../../database/tables/capability'
import { EXAM } from '../../../database/tables/exam'
import { navigate, useClose, useParams } from '../../../navigation/navigation'
import { forgetEntries } from '../../../state/examGrades'
import { useAppState } from '../../../state/store'
import { Grade } from '../../../stores/grade'
import type { StudentClassGrade } from '../../../stores/studentClassGrade'
import type { TextKey } from '../../../texts/fa'
import {
  attendance_absent,
  exam_grade,
  examPreview_absents,
  examPreview_gradesNotSubmited,
  examPreview_notSync,
  global_edit,
  global_final_submit,
  global_insertSuccessfully,
  global_score,
  grade_average,
  previewExamScore_title,
  student_students,
  student_students_name,
} from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { fullName } from '../../../utils/fullName'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { isAllowedOrTell } from '../../common/rights'
import { scoreOf, scoreText, summaryOf } from './summary'
import { useExamSheet } from './useExamSheet'

const { Done, None, PastExam } = EXAM.EXAM_STATUS
const gradable: readonly (number | null | undefined)[] = [Done, None, PastExam]

/** Sums up what was entered for an exam before it becomes final. */
export function PreviewExamScore() {
  const { examID, classID } = useParams(screensKey.PreviewExamScore)
  const userID = useAppState(({ userData }) => userData.userID)
  const { exam, sheet, rows, courseName, className, semesterID } = useExamSheet(examID, classID)
  const close = useClose()

  const output = exam?.ExamType?.ScoreOutputType
  const { results, missing, absentees, average } = summaryOf(rows, output)
  const isComplete = missing.length === 0 && !!exam && gradable.includes(exam.Status)

  function submit() {
    if (!isAllowedOrTell(menu_types.SUBMIT_EXAM_GRADE) || !isComplete || !sheet) return
    if (Grade.InsertExamGrade(rows, exam, semesterID, userID) !== 1) return close()
    forgetEntries(sheet)
    SnackBars.show(snackBarTypes.success, global_insertSuccessfully)
    navigate(screensKey.ExamPreview)
  }

  const openStudent = ({ StudentID: studentID }: StudentClassGrade) =>
    navigate(screensKey.ExamScoreViewPager, { isClassGrade: false, examID, classID, studentID })

  return (
    <Page>
      <Header type="Header" onPressBackIcon={close}>
        {exam?.isClosed ? exam_grade : previewExamScore_title}
      </Header>
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.band}>
          <TextComponent type="button" color={colors.text_White} isTranslate={false} style={styles.centred}>
            {exam?.Name}
          </TextComponent>
          <TextComponent color={colors.text_White} isTranslate={false} style={styles.centred}>
            {[courseName, className].filter(Boolean).join(' - ')}
          </TextComponent>
        </View>
        <View style={styles.facts}>
          <Fact label={examPreview_notSync} value={missing.length} />
          <Fact label={grade_average} value={average} />
          <Fact label={examPreview_absents} value={absentees} />
          <Fact label={student_students} value={rows.length} />
        </View>
        {missing.length > 0 && (
          <CardCustomize style={styles.list}>
            <TextComponent type="switchText" isTranslate={false} style={styles.title}>
              {`${t(examPreview_gradesNotSubmited)} (${missing.length})`}
            </TextComponent>
            {missing.map((row, at) => (
              <StudentLine key={row.StudentID} row={row} place={at + 1} onPress={openStudent}>
                <Mark color={colors.colorPrimary}>{examPreview_notSync}</Mark>
              </StudentLine>
            ))}
          </CardCustomize>
        )}
        {results.length > 0 && (
          <CardCustomize style={styles.list}>
            <View style={styles.line}>
              <TextComponent type="switchText" style={styles.result}>
                {global_score}
              </TextComponent>
              <TextComponent type="switchText" style={styles.name}>
                {student_students_name}
              </TextComponent>
              <View style={styles.place} />
            </View>
            {results.map((row, at) => (
              <StudentLine key={row.StudentID} row={row} place={at + 1} onPress={openStudent}>
                {row.IsAbsent === 1 ? (
                  <Mark color={colors.colorRed}>{attendance_absent}</Mark>
                ) : (
                  <TextComponent type="button" isTranslate={false}>
                    {scoreText(scoreOf(row), output)}
                  </TextComponent>
                )}
              </StudentLine>
            ))}
          </CardCustomize>
        )}
      </ScrollView>
      {!exam?.isClosed && (
        <View style={styles.foot}>
          <Button type="transparent_boldText" onPress={close} style={styles.half}>
            {global_edit}
          </Button>
          <Button
            type="submitOrSave"
            activeOpacity={isComplete ? undefined : 1}
            helpProps={{ 'aria-disabled': !isComplete }}
            onPress={submit}
            style={[styles.half, { backgroundColor: isComplete ? colors.colorGreen_v4 : colors.colorGray_v5 }]}
            textStyle={!isComplete && { color: colors.text_GrayDark }}
          >
            {global_final_submit}
          </Button>
        </View>
      )}
    </Page>
  )
}

const Fact = ({ label, value }: { label: TextKey; value: string | number }) => (
  <CardCustomize style={styles.fact}>
    <TextComponent type="date" style={styles.centred}>
      {label}
    </TextComponent>
    <TextComponent type="button" isTranslate={false}>
      {value}
    </TextComponent>
  </CardCustomize>
)

const Mark = ({ color, children }: { color: string; children: TextKey }) => (
  <View style={[styles.mark, { backgroundColor: color }]}>
    <TextComponent type="tag_small">{children}</TextComponent>
  </View>
)

interface StudentLineProps {
  row: StudentClassGrade
  place: number
  onPress: (row: StudentClassGrade) => void
  children: ReactNode
}

const StudentLine = ({ row, place, onPress, children }: StudentLineProps) => (
  <>
    <Line />
    <Touchable onPress={() => onPress(row)} style={styles.line}>
      <View style={styles.result}>{children}</View>
      <TextComponent color={colors.text_Black} isTranslate={false} style={styles.name}>
        {fullName(row)}
      </TextComponent>
      <TextComponent type="date" isTranslate={false} style={styles.place}>
        {place}
      </TextComponent>
    </Touchable>
  </>
)

const styles = StyleSheet.create({
  content: { padding: space.m, gap: space.m },
  band: { gap: space.xs, padding: space.m, borderRadius: corner.l, backgroundColor: colors.card_darkBlue },
  centred: { textAlign: 'center' },
  facts: { flexDirection: 'row', gap: space.s },
  fact: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.xs,
    paddingVertical: space.s,
    paddingHorizontal: space.xs,
  },
  list: { paddingHorizontal: space.m, paddingVertical: space.xs },
  title: { paddingVertical: space.s, textAlign: 'right' },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: 44, paddingVertical: 2 },
  result: { width: 92, alignItems: 'center', textAlign: 'center' },
  name: { flex: 1, textAlign: 'right' },
  place: { width: 24, textAlign: 'center' },
  mark: { paddingVertical: space.xs, paddingHorizontal: space.s, borderRadius: corner.s },
  foot: {
    flexDirection: 'row',
    gap: space.s,
    paddingHorizontal: space.l,
    paddingVertical: space.s,
    backgroundColor: colors.colorWhite,
    ...shadow.high,
  },
  half: { flex: 1 },
})
