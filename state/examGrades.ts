import { hasArrived } from '../stores/common/arrivals'
import { Exam } from '../stores/exam'
import { ExamClass } from '../stores/examClass'
import type { StudentClassGrade } from '../stores/studentClassGrade'
import type { TextKey } from '../texts/fa'
import { examPreview_alert_close, examPreview_gradesNotSubmited } from '../texts/keys'
import { t } from '../texts/translator'
import { setExamGradeStudentList } from './actions'
import type { ExamEntry, KeptExam } from './grades'
import { store, type AppState } from './store'

// What is typed in the grade sheets of exams. It outlasts the screen, the process and other sheets until it is submitted.

const { dispatch, getState } = store

/** A grade sheet: an exam in one of its classes. */
interface ExamSheet {
  readonly exam: KeptExam
  readonly classID: number
  readonly className?: string
}

export const nameOfSheet = ({ exam, className }: { exam: Pick<KeptExam, 'Name'>; className?: string }) =>
  [exam.Name, className].filter(Boolean).join(' - ')

type Row = StudentClassGrade

/** What a teacher enters for a student. */
export type Entered = Pick<Row, 'Grade' | 'GradeType' | 'IsAbsent' | 'IsNegatived'>

type Typed = Pick<AppState, 'examGrade'>

const entriesIn = ({ examGrade }: Typed): readonly ExamEntry[] => examGrade.examGradeStudentList ?? []

/** A download from scratch gives exams new device ids; the server's ids stay. */
const isOf = ({ exam, classID }: ExamSheet, entry: ExamEntry) =>
  entry.ClassID === classID &&
  (entry.ExamID && exam.ExamID ? entry.ExamID === exam.ExamID : entry.ClientExamID === exam.ClientExamID)

/**
 * Since it was typed the school has got another grade, perhaps from another phone. Submitted, this one would replace what
 * nobody has seen here.
 */
function isOverdue(exam: KeptExam, { StudentID, student }: ExamEntry) {
  const grade = Exam.gradeOf(exam, StudentID)
  if (!grade) return false
  return grade.IsAbsent === 1 ? student?.OldIsAbsent !== 1 : student?.OldGrade !== grade.Score
}

/** What is typed for a sheet and still counts. */
export const entriesOf = (state: Typed, sheet: ExamSheet) =>
  entriesIn(state).filter((entry) => isOf(sheet, entry) && !isOverdue(sheet.exam, entry))

/** A sheet that no list opens, or whose grades nobody waits for. */
interface LeftSheet extends ExamSheet {
  /** Why nobody does. */
  readonly obstacle?: TextKey
}

/**
 * A new semester has taken their exam or their class away, the class has left the exam, or the exam takes no grades, such as
 * a cancelled one. Or none of them counts any more.
 */
export function leftSheets(state: Typed): readonly LeftSheet[] {
  const sheets = new Map<string, LeftSheet>()
  for (const { exam, ClassID, className } of entriesIn(state)) {
    if (!exam) continue
    // An ended semester takes along the note that its exams have arrived.
    const known = storedExam(exam) ?? { ...exam, IsDeleted: hasArrived('Exam', exam.FK_SemesterID) }
    const { ClientExamID, Name } = known
    const isListed = ExamClass.GetByClientExamID(ClientExamID).some(
      (other) => other.ClassID === ClassID && other.FK_SchoolID,
    )
    const counts = entriesOf(state, { exam: known, classID: ClassID }).length > 0
    const obstacle = Exam.obstacleToGrades(known) ?? (counts ? undefined : examPreview_alert_close)
    if (obstacle || !isListed)
      sheets.set(`${ClientExamID} ${ClassID}`, {
        exam: { ...exam, ClientExamID, Name },
        classID: ClassID,
        className,
        obstacle,
      })
  }
  return [...sheets.values()]
}

export const hasTypedExamGrades = (state = getState()) => entriesIn(state).length > 0

const storedExam = ({ ExamID, ClientExamID }: Pick<ExamEntry, 'ExamID' | 'ClientExamID'>) =>
  (ExamID ? Exam.IsExistByExamID(ExamID) : undefined) ?? Exam.IsExistByClientExamID(ClientExamID)

/** The exams and classes for which grades stand typed and not submitted, as a sentence; nothing without any. */
export function typedExams() {
  const sheets = entriesIn(getState()).flatMap((entry) => {
    const exam = storedExam(entry) ?? entry.exam
    return exam ? nameOfSheet({ exam, className: entry.className }) : []
  })
  const names = new Set(sheets)
  return names.size > 0 ? `${t(examPreview_gradesNotSubmited)}: ${[...names].join('، ')}` : undefined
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
  String(Grade ?? '') === String(row.OldGrade ?? '') &&
  IsAbsent === row.OldIsAbsent &&
  !IsNegatived === !row.IsNegatived

/** Keeps what is entered for a student, also half of a score; `row` is the student's as it was read from the records. */
export function enterExamGrade(sheet: ExamSheet, row: Row, change: Partial<Entered>) {
  const entries = entriesIn(getState())
  const isSame = (entry: ExamEntry) => entry.StudentID === row.StudentID && isOf(sheet, entry)
  const before = entriesOf(getState(), sheet).find(isSame)
  const { Grade, GradeType, IsAbsent, IsNegatived } = { ...row, ...before, ...change }
  const entered = { Grade, GradeType, IsAbsent, IsNegatived }
  const { ClientExamID, ExamID, Name, FK_SemesterID, FK_CourseID, FK_ExamType, MaxScore, Status, ExamType } = sheet.exam
  const { ScoreInputType, ScoreOutputType } = ExamType ?? {}
  const entry: ExamEntry = {
    ClientExamID,
    ExamID,
    ClassID: sheet.classID,
    StudentID: row.StudentID,
    ...entered,
    exam: {
      ...{ ClientExamID, ExamID, Name, FK_SemesterID, FK_CourseID, FK_ExamType, MaxScore, Status },
      ExamType: ExamType && { ScoreInputType, ScoreOutputType },
    },
    className: sheet.className,
    student: row,
  }
  const others = entries.filter((other) => !isSame(other))
  dispatch(setExamGradeStudentList(isAsStored(row, entered) ? others : [...others, entry]))
}

/** After a sheet was submitted. */
export function forgetEntries(sheet: ExamSheet) {
  const entries = entriesIn(getState())
  const others = entries.filter((entry) => !isOf(sheet, entry))
  if (others.length < entries.length) dispatch(setExamGradeStudentList(others))
}

/** Before the stored exams go: an exam may have got its server id since its grades were typed. */
export function keepExamIDs() {
  const entries = entriesIn(getState()).map((entry) => {
    const ExamID = entry.ExamID ?? Exam.IsExistByClientExamID(entry.ClientExamID)?.ExamID
    return { ...entry, ExamID, exam: entry.exam && { ...entry.exam, ExamID } }
  })
  if (entries.length > 0) dispatch(setExamGradeStudentList(entries))
}
