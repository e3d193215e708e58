/*
 * Chooses between two sources of grades and feeds them to the same GradePager. With an exam ID,
 * grades go through enterExamGrade and submitting leads to a preview; without one, they go through
 * changeRow and are saved at once. Both submit functions answer with the row that stands in the
 * way, or undefined, and the pager jumps to that row.
 */
import { useEffect, useEffectEvent } from 'react'
import { Keyboard } from 'react-native'

import { screensKey } from '../../../config/routes'
import { menu_types } from '../../../database/tables/capability'
import { navigate, useClose, useParams } from '../../../navigation/navigation'
import { enterExamGrade } from '../../../state/examGrades'
import { useAppState } from '../../../state/store'
import { examTypes, ExamType } from '../../../stores/examType'
import { Grade } from '../../../stores/grade'
import { readMaximum } from '../../../stores/gradeRules'
import { exam_removeExamType, exam_timeout } from '../../../texts/keys'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { isAllowedOrTell } from '../../common/rights'
import { changeRow, saveGrades } from '../../common/typedGrades'
import { GradePager, type PageProps } from './GradePager'
import { useExamSheet } from './useExamSheet'

/** Grades student by student: those of an exam, or those that are being typed for a class. */
export function ExamScoreViewPager() {
  const { examID, classID } = useParams(screensKey.ExamScoreViewPager)
  // Compares with undefined, so an ID of 0 would still be taken for an exam.
  return examID === undefined ? <ClassGrades /> : <ExamGrades examID={examID} classID={classID} />
}

/** What is typed stays with the exam until it is submitted. */
function ExamGrades({ examID, classID }: { examID: number; classID: number }) {
  const { exam, sheet, asRead, rows, courseName, className } = useExamSheet(examID, classID)
  const close = useClose()

  // As an effect event it sees the current exam and close without being a dependency, so the check
  // runs on mount and not at each change. An exam that has no type at all passes; one whose type
  // isn't found is closed with a message.
  const checkType = useEffectEvent(() => {
    if (!exam?.FK_ExamType || ExamType.GetByExamTypeID(exam.FK_ExamType)) return
    SnackBars.show(snackBarTypes.error, exam_removeExamType)
    close()
  })
  useEffect(() => checkType(), [])

  const enter: PageProps['enter'] = ({ StudentID }, change) => {
    // The page hands over a row of rows, but only its StudentID is used: enterExamGrade gets the
    // matching row of asRead.
    const row = asRead.find((student) => student.StudentID === StudentID)
    if (!sheet || !row) return
    if (sheet.exam.isClosed) SnackBars.show(snackBarTypes.error, exam_timeout)
    else enterExamGrade(sheet, row, change)
  }

  function submit() {
    if (!exam || !isAllowedOrTell(menu_types.SUBMIT_EXAM_GRADE)) return undefined
    // Rows are checked one at a time so that find can tell which student is at fault. An empty
    // list ends here too, without a preview.
    const wrong = rows.find((row) => Grade.checkMaxScore([row], exam))
    if (wrong || rows.length === 0) return wrong
    Keyboard.dismiss()
    navigate(screensKey.PreviewExamScore, { examID, classID })
    return undefined
  }

  const isNumber = exam?.ExamType?.ScoreInputType === examTypes.QUANTITATIVE
  return (
    <GradePager
      title={courseName}
      className={className}
      rows={rows}
      exam={exam}
      maximum={exam?.MaxScore ?? undefined}
      isNumber={isNumber}
      enter={enter}
      submit={submit}
    />
  )
}

/** They stand in the list of the class book's tab, typed there or here. */
function ClassGrades() {
  const close = useClose()
  const className = useAppState((state) => state.userData.currentClass?.Name)
  const { classGradeCourse, classGradeMaxScore, classGradeStudentList = [] } = useAppState((state) => state.classGrade)

  function submit() {
    // If saving is refused, the first row with a problem is returned. When no row has one, the
    // answer is undefined and the pager stays where it is.
    if (!saveGrades()) return classGradeStudentList.find((row) => Grade.GetTypedGradeProblem(row, classGradeMaxScore))
    Keyboard.dismiss()
    close()
    return undefined
  }

  // Without an exam the pager leaves out the absence box and the other grades. The typed grade is
  // also written as NewGrade, and IsDeleted is reset so that typing revives a deleted row.
  return (
    <GradePager
      title={classGradeCourse?.Name}
      className={className}
      rows={classGradeStudentList}
      maximum={readMaximum(classGradeMaxScore)}
      isNumber
      enter={({ StudentID }, change) => changeRow(StudentID, { ...change, NewGrade: change.Grade, IsDeleted: false })}
      submit={submit}
    />
  )
}
