import {
  setClassGradeCourse,
  setClassGradeExamType,
  setClassGradeListOf,
  setClassGradeMaxScore,
  setClassGradeStudentList,
  setClassGradeStudentSearchList,
  setClassGradeStudentSearchText,
  setCurrentClass,
  setCurrentSchool,
  setCurrentSemesterID,
} from '../../../app/state/actions'
import type { GradeListOwner } from '../../../app/state/grades'
import { store, type AppState } from '../../../app/state/store'
import { screensKey } from '../../../config/routes'
import { navigate } from '../../../navigation/navigation'
import { Grade } from '../../../stores/grade'
import type { QualitativeGradeType } from '../../../stores/qualitativeScale'
import type { StudentClassGrade } from '../../../stores/studentClassGrade'
import { Students } from '../../../stores/students'
import { grade_askQuestion } from '../../../texts/keys'
import { mayGradeOrTell } from './rights'

// The grades that a teacher is typing. They live in the application's state, so that they outlast the screen and the
// process, until they are stored as records or thrown away.

type Rows = readonly StudentClassGrade[]

const { dispatch, getState } = store

// What the list belongs to

/** The choice that the teacher works with now. */
export const chosenOwner = ({ userData, classGrade }: AppState): GradeListOwner => ({
  school: userData.currentSchool,
  semesterID: userData.currentSemesterID,
  schoolClass: userData.currentClass,
  course: classGrade.classGradeCourse,
  examType: classGrade.classGradeExamType,
})

const idsOf = (owner?: GradeListOwner) =>
  [owner?.schoolClass?.ClassID, owner?.course?.CourseID, owner?.semesterID, owner?.examType?.ExamTypeID].join()

/** The list on hand was read for what is chosen now. */
export const isListCurrent = (state: AppState) =>
  !!state.classGrade.classGradeListOf && idsOf(state.classGrade.classGradeListOf) === idsOf(chosenOwner(state))

/** Makes the class, course and type current again to which the typed grades belong. */
export function returnToOwner() {
  const owner = getState().classGrade.classGradeListOf
  if (!owner) return
  const { school, schoolClass, course, examType } = owner
  dispatch(setCurrentSchool(school?.SchoolID, school?.Name, school?.Type, school?.CurrentSemesterName))
  dispatch(setCurrentSemesterID(owner.semesterID))
  dispatch(setCurrentClass(schoolClass?.ClassID, schoolClass?.Name))
  dispatch(setClassGradeCourse(course?.CourseID, course?.Name))
  dispatch(setClassGradeExamType(examType?.ExamTypeID, examType?.Name, examType?.ScoreInputType))
}

// The list

/** How many students have a grade that isn't stored yet. */
export function countTypedGrades({ classGrade }: AppState) {
  const examType = classGrade.classGradeListOf?.examType ?? classGrade.classGradeExamType
  const isTyped = (row: StudentClassGrade) => Grade.CheckClassGradeIsHaveNewData(examType, [row])
  return (classGrade.classGradeStudentList ?? []).filter(isTyped).length
}

export const hasTypedGrades = (state: AppState) => countTypedGrades(state) > 0

export const rowOf = ({ classGrade }: AppState, studentID: number) =>
  classGrade.classGradeStudentList?.find(({ StudentID }) => StudentID === studentID)

const matching = (rows: Rows | undefined, text?: string) =>
  text ? Students.GetStudentsBySearchText(rows, text) : rows

function showRows(rows?: Rows) {
  dispatch(setClassGradeStudentList(rows))
  dispatch(setClassGradeStudentSearchList(matching(rows, getState().classGrade.classGradeStudentSearchText)))
}

/** Shows the students of what is chosen now, with what is typed for them. */
export function takeRows(stored?: Rows) {
  const state = getState()
  const before = isListCurrent(state) ? state.classGrade.classGradeStudentList : undefined
  if (!stored && hasTypedGrades(state)) return // A class that is being downloaded anew comes back.
  const byStudent = new Map(before?.map((row) => [row.StudentID, row]))
  const rows = stored?.map((row) => {
    const known = byStudent.get(row.StudentID)
    return known && isKnown(row, known) ? known : { ...row, ...typedPartOf(known) }
  })
  if (before && rows?.length === before.length && rows.every((row, at) => row === before[at])) return
  dispatch(setClassGradeListOf(chosenOwner(state)))
  showRows(rows)
}

const typedPartOf = ({ Grade: score, NewGrade, GradeType, NewGradeType }: Partial<StudentClassGrade> = {}) => ({
  Grade: score,
  NewGrade,
  GradeType,
  NewGradeType,
})

/** Nothing that the records tell has changed: the row stays the same object and isn't drawn again. */
const isKnown = (row: StudentClassGrade, known: StudentClassGrade) =>
  (['FirstName', 'LastName', 'ImageUrl', 'LastGrade', 'Avg'] as const).every((field) => row[field] === known[field])

/** Reads the list again and drops what stands typed in it. */
export function reloadRows() {
  const state = getState()
  const { schoolClass, course, semesterID, examType } = chosenOwner(state)
  const ids = [schoolClass?.ClassID ?? 0, course?.CourseID ?? 0, semesterID ?? 0, examType?.ExamTypeID ?? 0] as const
  showRows(Students.GetClassGradeStudent(...ids))
}

export function searchRows(text: string) {
  dispatch(setClassGradeStudentSearchText(text))
  dispatch(setClassGradeStudentSearchList(matching(getState().classGrade.classGradeStudentList, text)))
}

function changeRow(studentID: number, change: Partial<StudentClassGrade>) {
  const rows = getState().classGrade.classGradeStudentList
  dispatch(setClassGradeStudentList(rows?.map((row) => (row.StudentID === studentID ? { ...row, ...change } : row))))
}

/** Keeps a score as it is typed, also half of one. */
export const typeScore = (studentID: number, text: string) =>
  changeRow(studentID, { Grade: text, NewGrade: text, IsDeleted: false })

const levelOf = (level: QualitativeGradeType): Partial<StudentClassGrade> => ({
  Grade: Grade.GetQualitativeScoreByType(level),
  GradeType: level,
  NewGradeType: level,
  IsDeleted: false,
})

/** Chooses a student's level; the one that is chosen already is taken back. */
export function pressLevel(studentID: number, level: QualitativeGradeType) {
  const isTakenBack = rowOf(getState(), studentID)?.NewGradeType === level
  changeRow(studentID, isTakenBack ? { Grade: null, GradeType: null, NewGradeType: null } : levelOf(level))
}

// Storing

/** Where typed grades go: to what their list was read for. */
function entryOf(state: AppState, rows?: Rows) {
  const { classGradeListOf, classGradeMaxScore } = state.classGrade
  const owner = classGradeListOf ?? chosenOwner(state)
  return { ...owner, rows, maxScore: classGradeMaxScore, date: state.userData.currentDate?.date }
}

/** Stores all typed grades, also those that a search hides; false when nothing was stored, and all stays typed then. */
export function saveGrades({ keepsMaximum = false } = {}) {
  if (!mayGradeOrTell()) return false
  const state = getState()
  const fresh = Grade.InsertGradeListAndCheckData(entryOf(state, state.classGrade.classGradeStudentList))
  if (!fresh) return false
  if (!keepsMaximum) dispatch(setClassGradeMaxScore())
  showRows(fresh)
  return true
}

/** Stores one student's level with a few words about it. */
export function saveLevel(student: { readonly StudentID: number }, level: QualitativeGradeType, description: string) {
  if (!mayGradeOrTell()) return false
  const entry = entryOf(getState(), [{ StudentID: student.StudentID, ...levelOf(level) }])
  return !!Grade.InsertGradeListAndCheckData({ ...entry, description: description || undefined })
}

/**
 * Where grades stand typed, asks what to do with them. True means that the teacher was asked: whatever would have
 * replaced the list waits for another press.
 */
export function askAboutGrades({ keepsMaximum = false } = {}) {
  if (!hasTypedGrades(getState())) return false
  navigate(screensKey.Dialog_alert, {
    isAlertFromClassOffice: true,
    title: grade_askQuestion,
    onPressSubmit: () => void saveGrades({ keepsMaximum }),
  })
  return true
}
