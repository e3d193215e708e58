import { Exam } from '../stores/exam'
import type { StudentClassGrade } from '../stores/studentClassGrade'
import { setExamGradeStudentList } from './actions'
import type { ExamEntry } from './grades'
import { store, type AppState } from './store'

// What is typed in the grade sheets of exams. It outlasts the screen, the process and other sheets until it is submitted.

const { dispatch, getState } = store

/** A grade sheet: an exam in one of its classes. */
export interface ExamSheet {
  readonly exam: { readonly ClientExamID: number; readonly ExamID?: number | null }
  readonly classID: number
}

type Row = StudentClassGrade

/** What a teacher enters for a student. */
export type Entered = Pick<Row, 'Grade' | 'GradeType' | 'IsAbsent' | 'IsNegatived'>

type Typed = Pick<AppState, 'examGrade'>

const entriesIn = ({ examGrade }: Typed): readonly ExamEntry[] => examGrade.examGradeStudentList ?? []

/** A download from scratch gives exams new device ids; the server's ids stay. */
const isOf = ({ exam, classID }: ExamSheet, entry: ExamEntry) =>
  entry.ClassID === classID &&
  (entry.ExamID && exam.ExamID ? entry.ExamID === exam.ExamID : entry.ClientExamID === exam.ClientExamID)

export const entriesOf = (state: Typed, sheet: ExamSheet) => entriesIn(state).filter((entry) => isOf(sheet, entry))

export const hasTypedExamGrades = (state = getState()) => entriesIn(state).length > 0

/** The exams for which grades stand typed. */
export function examsWithEntries() {
  const exams = entriesIn(getState()).map(
    ({ ExamID, ClientExamID }) => (ExamID ? Exam.IsExistByExamID(ExamID) : undefined) ?? Exam.IsExistByClientExamID(ClientExamID),
  )
  return [...new Set(exams)].filter((exam) => exam && !exam.IsDeleted)
}

/** The rows of a sheet with what is typed in them. */
export const withEntries = (rows: readonly Row[], entries: readonly ExamEntry[]) =>
  rows.map((row) => {
    const entry = entries.find(({ StudentID }) => StudentID === row.StudentID)
    if (!entry) return row
    const { Grade, GradeType, IsAbsent, IsNegatived } = entry
    return { ...row, Grade, GradeType, IsAbsent, IsNegatived }
  })

const isAsStored = (row: Row, { Grade, IsAbsent, IsNegatived }: Entered) =>
  String(Grade ?? '') === String(row.OldGrade ?? '') && IsAbsent === row.OldIsAbsent && !IsNegatived === !row.IsNegatived

/** Keeps what is entered for a student, also half of a score; `row` is the student's as it was read from the records. */
export function enterExamGrade(sheet: ExamSheet, row: Row, change: Partial<Entered>) {
  const entries = entriesIn(getState())
  const isSame = (entry: ExamEntry) => entry.StudentID === row.StudentID && isOf(sheet, entry)
  const { Grade, GradeType, IsAbsent, IsNegatived } = { ...row, ...entries.find(isSame), ...change }
  const entered = { Grade, GradeType, IsAbsent, IsNegatived }
  const { ClientExamID, ExamID } = sheet.exam
  const entry = { ClientExamID, ExamID, ClassID: sheet.classID, StudentID: row.StudentID, ...entered }
  const others = entries.filter((other) => !isSame(other))
  dispatch(setExamGradeStudentList(isAsStored(row, entered) ? others : [...others, entry]))
}

/** After a sheet was submitted, or closed by somebody else. */
export function forgetEntries(sheet: ExamSheet) {
  const entries = entriesIn(getState())
  const others = entries.filter((entry) => !isOf(sheet, entry))
  if (others.length < entries.length) dispatch(setExamGradeStudentList(others))
}

/** Before the stored exams go: an exam may have got its server id since its grades were typed. */
export function keepExamIDs() {
  const entries = entriesIn(getState()).map((entry) => ({
    ...entry,
    ExamID: entry.ExamID ?? Exam.IsExistByClientExamID(entry.ClientExamID)?.ExamID,
  }))
  if (entries.length > 0) dispatch(setExamGradeStudentList(entries))
}
