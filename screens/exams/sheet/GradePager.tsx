/*
 * Shows one student of a list at a time and moves between them by arrows, by finishing an entry,
 * or by jumping to a row that blocks submitting. The rows belong to the caller; the pager holds
 * only which student is shown. Entries go up through enter and come back as new rows. Depending on
 * isNumber the page draws a numeric or a qualitative input, and an exam adds the absence box.
 */
import { useLayoutEffect, useState } from 'react'
import { Keyboard, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'

import { CardCustomize, Header, iconsName, IconButton, LoadingView, loadingStatus, Page } from '../../../components'
import { HelpButton } from '../../../components/guides'
import { corner, shadow, space, touch } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { GUIDE } from '../../../database/tables/guide'
import { useClose, useParams } from '../../../navigation/navigation'
import type { Entered } from '../../../state/examGrades'
import { useAppState } from '../../../state/store'
import { SchoolAppearance } from '../../../stores/schoolAppearance'
import type { StudentClassGrade } from '../../../stores/studentClassGrade'
import { spoken_nextStudent, spoken_previousStudent, student_noData } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { useKeyboardShown } from '../../../utils/useKeyboardShown'
import { AbsentBox } from './AbsentBox'
import { OtherGrades } from './OtherGrades'
import { QualitativeExamGrade } from './QualitativeExamGrade'
import { QuantitativeExamGrade } from './QuantitativeExamGrade'
import { StudentCard } from './StudentCard'
import type { SheetOnView } from './useExamSheet'

type Row = StudentClassGrade

/** What a page shows and changes: the row of one student. */
export interface PageProps {
  student: Row
  isEditable: boolean
  /**
   * Takes only the fields that change; the caller finds the row by its student and stores them.
   */
  enter: (student: Row, change: Partial<Entered>) => void
}

interface GradePagerProps {
  title?: string | null
  className?: string
  rows: readonly Row[]
  /** Grades of a class have none. */
  exam?: SheetOnView['exam']
  maximum?: number
  isNumber: boolean
  enter: PageProps['enter']
  /** Answers with the student whose grade stands in the way. */
  submit: () => Row | undefined
}

/** One student after the other, with room for a thumb: who it is, the grade, and the way to the next one. */
export function GradePager({ title, className, rows, exam, maximum, isNumber, enter, submit }: GradePagerProps) {
  const close = useClose()
  const isKeyboardShown = useKeyboardShown()
  const schoolID = useAppState(({ userData }) => userData.currentSchool?.SchoolID)
  // It is the presence of this setting for the school that counts. It also raises the width below
  // which the arrows move under the card from 320 to 360.
  const isNegativeAllowed = !!SchoolAppearance.GetSchoolAppearanceByID(schoolID, SchoolAppearance.Types.NegativeGrade)
  // Between the arrows the boxes would cut their digits.
  const isNarrow = useWindowDimensions().width < (isNegativeAllowed ? 360 : 320) && isNumber

  // The student stays on view when others arrive or leave meanwhile.
  const [shown, setShown] = useState({ place: 0, studentID: rows[0]?.StudentID })
  // The ID decides and the place is only a fallback. If the last of five students, at place 4,
  // leaves, the list ends at 3 and Math.min shows that one. An empty list gives -1, hence no
  // student and the empty view.
  const found = rows.findIndex(({ StudentID }) => StudentID === shown.studentID)
  const place = found >= 0 ? found : Math.min(shown.place, rows.length - 1)
  const student = rows[place]

  const opened = useParams(screensKey.ExamScoreViewPager)
  // Opens at the student named in the params, before the screen is painted, so the first student
  // doesn't flash up. It runs again when the params object changes. Place 0 serves if that student
  // isn't in the rows.
  useLayoutEffect(() => {
    const { studentID } = opened
    if (studentID !== undefined) setShown({ place: 0, studentID })
  }, [opened])

  // A place outside the list has no row, so the call does nothing; callers needn't check the
  // bounds.
  const show = (next: number) => rows[next] && setShown({ place: next, studentID: rows[next].StudentID })
  const pressSubmit = () => {
    const wrong = submit()
    // indexOf compares by identity, so submit must return one of the very rows it passed in. A
    // copy would give -1, and show would ignore it.
    if (wrong) show(rows.indexOf(wrong))
  }

  // At either end of the list an empty view takes the arrow's place, so the card keeps its
  // position, and on a narrow screen the other arrow stays on its side.
  const arrow = (icon: 'arrowLeft' | 'arrowRight', name: string, next: number) =>
    rows[next] ? (
      <IconButton
        icon={iconsName[icon]}
        name={name}
        fill={colors.colorPrimary}
        onPress={() => show(next)}
        style={[styles.arrow, isNarrow && styles.below]}
      />
    ) : (
      <View style={styles.noArrow} />
    )
  const previous = arrow('arrowLeft', t(spoken_previousStudent), place - 1)
  const next = arrow('arrowRight', t(spoken_nextStudent), place + 1)

  // Without an exam isClosed is undefined, so grades of a class can be edited.
  const page = student && { student, isEditable: !exam?.isClosed, enter }
  // Taps are handled while the keyboard is open, so an arrow works at the first touch. Finishing a
  // number goes to the next student and keeps the keyboard for typing on; with three rows, place 2
  // has no successor and the keyboard closes.
  return (
    <Page>
      <Header type="Header_submit" isTranslate={false} onPressBackIcon={close} onPressSubmitIcon={pressSubmit}>
        {title ?? ''}
      </Header>
      {page ? (
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
          {!isKeyboardShown && <HelpButton pageName={GUIDE.GUIDE_TYPES.ExamScore} />}
          <StudentCard
            student={page.student}
            className={className}
            examName={exam?.Name}
            place={place}
            count={rows.length}
            maximum={maximum}
          />
          <View style={styles.grade}>
            {!isNarrow && previous}
            <CardCustomize style={[styles.card, isNumber && styles.line]}>
              {isNumber ? (
                <QuantitativeExamGrade
                  {...page}
                  maximum={maximum}
                  isNegativeAllowed={isNegativeAllowed}
                  onDone={() => (rows[place + 1] ? show(place + 1) : Keyboard.dismiss())}
                />
              ) : (
                <QualitativeExamGrade {...page} />
              )}
              {exam && <AbsentBox {...page} isWide={!isNumber} />}
            </CardCustomize>
            {!isNarrow && next}
          </View>
          {isNarrow && (
            <View style={styles.arrows}>
              {previous}
              {next}
            </View>
          )}
          {exam && isNumber && <OtherGrades exam={exam} studentID={page.student.StudentID} />}
        </ScrollView>
      ) : (
        <LoadingView status={loadingStatus.NO_DATA.normal} message={student_noData} />
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { padding: space.m, gap: space.m },
  grade: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  card: { flex: 1, gap: space.s, padding: space.s },
  line: { flexDirection: 'row', alignItems: 'center' },
  arrow: { height: 80, borderRadius: corner.l, backgroundColor: colors.colorWhite, ...shadow.low },
  arrows: { flexDirection: 'row', justifyContent: 'space-between' },
  below: { width: '48%', height: touch.main },
  noArrow: { width: touch.least },
})
