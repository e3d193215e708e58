import type { ToStore } from '../database/tables'
import { EXAM } from '../database/tables/exam'
import type { ExamTypeModel } from '../database/tables/examType'
import type { TextKey } from '../texts/fa'
import {
  global_insertSuccessfully,
  grade_fillClass,
  grade_fillCourse,
  grade_fillExamType,
  grade_fillMaxScore,
  grade_maxScoreWarning,
  grade_noGradeChanged,
  grade_notCorrectGrade,
} from '../texts/keys'
import { GetCurrentDate } from '../utils/dates'
import { readNumber } from '../utils/digits'
import { SnackBars, snackBarTypes } from '../utils/snackBars'
import { tryToStore } from './common/saving'
import { Exam } from './exam'
import { maximumOf, repeatedInGrades, type SheetExam } from './examSheet'
import { examTypes, ExamType } from './examType'
import { GradeQuery } from './gradeQuery'
import type { StudentClassGrade } from './studentClassGrade'
import { Students } from './students'

type Typed = string | number | null | undefined
type Id = number | null

const isAbsent = (row: StudentClassGrade) => row.IsAbsent === 1
const isEmpty = (typed: Typed) => typed == null || Number.isNaN(typed) || String(typed).trim() === ''
/** A typed 0 is a score, an empty field is none; NaN stands for what was typed and is no number. */
const scoreOf = (typed: Typed) => (isEmpty(typed) ? undefined : (readNumber(String(typed)) ?? NaN))

/** The maximum that a typed text sets. Without one no grade can be stored. */
export function readMaximum(text: string | null | undefined) {
  const maximum = readNumber(text ?? '') ?? 0
  return maximum > 0 ? maximum : undefined
}

/** Why a score can't be stored. A negative one is measured without its sign. */
function problemOf({ Grade, IsNegatived }: StudentClassGrade, maximum: number | undefined): TextKey | undefined {
  const score = scoreOf(Grade) ?? 0
  if (Number.isNaN(score) || (score < 0 && !IsNegatived)) return grade_notCorrectGrade
  if (maximum === undefined) return grade_fillMaxScore
  return Math.abs(score) > maximum ? grade_maxScoreWarning : undefined
}

/**
 * While the whole part of a score is typed: whether the text can still become a score within the maximum, and whether no
 * further digit fits.
 */
export function GetIsValidGrade(maximumText: string | null | undefined, typed: string) {
  if (maximumText == null) return { isValidGrade: true, isNextStep: false }
  const length = maximumText.trim().length
  const maximum = Math.trunc(readNumber(maximumText) ?? NaN)
  const isFull = typed.length === length && (readNumber(typed) ?? NaN) <= maximum
  const isLast = typed.length === length - 1 && (readNumber(`${typed}0`) ?? NaN) > maximum
  return { isValidGrade: typed.length < length || isFull, isNextStep: isFull || isLast }
}

// Grades of a class

/** Everything that stands on the screen when a class's grades are saved. */
export interface ClassGradeEntry {
  examType?: { readonly ExamTypeID?: Id }
  /** The maximum as typed. */
  maxScore?: string | null
  course?: { readonly CourseID?: Id }
  schoolClass?: { readonly ClassID?: Id }
  school?: { readonly SchoolID?: Id }
  /** The whole list, also what a search hides. */
  rows?: readonly StudentClassGrade[]
  semesterID?: Id
  /** The day of the grades. */
  date?: string | null
  /** Only for levels. */
  description?: string | null
  /** Also takes rows that were entered without being marked as changed. */
  isForced?: boolean
}

const hasNewLevel = ({ NewGradeType, OldGradeType }: StudentClassGrade) =>
  (NewGradeType || undefined) !== (OldGradeType || undefined)
const hasNewScore = ({ NewGrade, OldGrade }: StudentClassGrade) => scoreOf(NewGrade) !== scoreOf(OldGrade)

/** The button that saves stands at the foot of the screen: it stays in reach. */
const place = { aboveFooter: true }

function warn(key: TextKey) {
  SnackBars.show(snackBarTypes.warning, key, place)
  return undefined
}

const ConvertStudentListToGradeList = (
  row: StudentClassGrade,
  entry: ClassGradeEntry,
  examType: ExamTypeModel,
): ToStore<'Grade'> => ({
  FK_StudentID: row.StudentID,
  FK_SchoolID: entry.school?.SchoolID,
  FK_SemesterID: entry.semesterID,
  FK_CourseID: entry.course?.CourseID,
  FK_ExamType: examType.ExamTypeID,
  ScoreInputType: examType.ScoreInputType,
  ScoreOutputType: examType.ScoreOutputType,
  Score: scoreOf(row.Grade),
  IsAbsent: row.IsAbsent,
  IsNegatived: row.IsNegatived,
  IsDeleted: row.IsDeleted,
  Date: entry.date,
})

/** The grades to be stored. Nothing when something is missing or one of them is wrong: the teacher has been told then. */
function CheckGradeListValidation(entry: ClassGradeEntry): ToStore<'Grade'>[] | undefined {
  const { rows = [], description, isForced = false } = entry
  if (!entry.schoolClass?.ClassID) return warn(grade_fillClass)
  const examType = ExamType.GetByExamTypeID(entry.examType?.ExamTypeID)
  if (!examType) return warn(grade_fillExamType)
  if (!entry.course?.CourseID) return warn(grade_fillCourse)

  const records: ToStore<'Grade'>[] = []
  if (examType.ScoreInputType === examTypes.QUALITATIVE) {
    for (const row of rows.filter(hasNewLevel)) {
      records.push({ ...ConvertStudentListToGradeList(row, entry, examType), Description: description })
    }
  } else {
    for (const row of rows) {
      const isEntered = isAbsent(row) || scoreOf(row.Grade) !== undefined
      if (!isEntered || !(isForced || hasNewScore(row))) continue
      const MaxScore = row.MaxScore ?? readMaximum(entry.maxScore)
      const problem = problemOf(row, MaxScore)
      if (problem) return warn(problem)
      records.push({ ...ConvertStudentListToGradeList(row, entry, examType), MaxScore })
    }
  }
  if (records.length > 0) return records
  // A second tap on the button: the warning would take the word "saved" back.
  return SnackBars.current()?.text === global_insertSuccessfully ? undefined : warn(grade_noGradeChanged)
}

// Grades of an exam

export const gradeRules = {
  /** What is wrong with a score that is being typed for a class, as saving would find it. */
  GetTypedGradeProblem: (row: StudentClassGrade, maximumText: string | null | undefined) =>
    scoreOf(row.NewGrade) === undefined ? undefined : problemOf(row, row.MaxScore ?? readMaximum(maximumText)),

  /** Whether the list holds entries that are not stored yet. */
  CheckClassGradeIsHaveNewData: (
    examType: { readonly ScoreInputType?: number | null } | null | undefined,
    rows: readonly StudentClassGrade[] = [],
  ) => Boolean(examType) && rows.some(examType?.ScoreInputType === examTypes.QUANTITATIVE ? hasNewScore : hasNewLevel),

  /**
   * Stores what was entered for a class: all of it, or nothing if one entry is wrong. The result is the fresh list; there
   * is none when nothing was stored, and the entries must stay then.
   */
  InsertGradeListAndCheckData(entry: ClassGradeEntry): StudentClassGrade[] | undefined {
    const records = CheckGradeListValidation(entry)
    if (!records || !tryToStore(() => GradeQuery.InsertClientGrades(records))) return undefined
    SnackBars.show(snackBarTypes.success, global_insertSuccessfully, place)
    const { schoolClass, course, semesterID, examType, date } = entry
    const ids = [schoolClass?.ClassID ?? 0, course?.CourseID ?? 0, semesterID ?? 0, examType?.ExamTypeID ?? 0] as const
    return Students.GetClassGradeStudent(...ids, undefined, date ?? undefined) ?? []
  },

  /** True, and the teacher is told, when a score of the sheet can't be stored. */
  checkMaxScore(rows: readonly StudentClassGrade[], exam: SheetExam) {
    for (const row of rows) {
      if (isAbsent(row) || isEmpty(row.Grade)) continue
      const problem = problemOf(row, maximumOf(exam) ?? Infinity)
      if (!problem) continue
      SnackBars.show(snackBarTypes.error, problem)
      return true
    }
    return false
  },

  /** Whether a row of a sheet says something else than the records from which it was read. */
  IsExamGradeChanged: (row: StudentClassGrade) =>
    isAbsent(row) ? row.OldIsAbsent !== 1 : row.OldIsAbsent === 1 || scoreOf(row.Grade) !== scoreOf(row.OldGrade),

  /**
   * Stores what was entered in a sheet and marks the exam as graded: 1, or -1 when nothing was stored. Rows that nobody
   * has touched aren't written: a colleague may have corrected them meanwhile.
   */
  InsertExamGrade(rows: readonly StudentClassGrade[], exam: SheetExam, semesterID: number, userID: number) {
    if (gradeRules.checkMaxScore(rows, exam)) return -1
    const { ClientExamID } = exam
    const records = rows.filter(gradeRules.IsExamGradeChanged).map((row): ToStore<'Grade'> => ({
      ClientGradeID: row.ClientGradeID,
      FK_StudentID: row.StudentID,
      FK_SchoolID: row.FK_SchoolID,
      FK_SemesterID: semesterID,
      ...repeatedInGrades(exam),
      FK_ClientExamID: ClientExamID,
      // The exam may have been sent since the sheet was opened.
      FK_ExamID: Exam.IsExistByClientExamID(ClientExamID)?.ExamID ?? exam.ExamID,
      FK_CreatorUserID: userID,
      FK_UpdatorUserID: userID,
      // An emptied field takes the stored score away.
      Score: isAbsent(row) ? 0 : (scoreOf(row.Grade) ?? null),
      IsAbsent: row.IsAbsent,
      IsNegatived: row.IsNegatived,
      IsExam: true,
      IsDeleted: false,
      Date: GetCurrentDate(5),
    }))
    const isStored = tryToStore(() => {
      GradeQuery.InsertClientGrades(records)
      Exam.ChangeStatus(ClientExamID, EXAM.EXAM_STATUS.Done)
    })
    return isStored ? 1 : -1
  },
}
