import { Grade } from '../stores/grade'
import type { StudentClassGrade } from '../stores/studentClassGrade'
import { Students } from '../stores/students'
import {
  setClassGradeClear,
  setClassGradeCourse,
  setClassGradeExamType,
  setClassGradeInsteadOf,
  setClassGradeListOf,
  setClassGradeMaxScore,
  setClassGradeStudentList,
  setClassGradeStudentSearchList,
  setClassGradeStudentSearchText,
} from './actions'
import type { GradeListOwner } from './grades'
import { choose, fillValues } from './selection'
import { store, type AppState } from './store'
import { today } from './today'

// The list in which the grades of a class are typed. It stands in the application's state, so that what is typed outlasts
// the screen and the process, until it is stored as records or thrown away.

type Rows = readonly StudentClassGrade[]

const { dispatch, getState } = store

// What the list belongs to

/** Where no day is chosen, or an older version kept none, it is today's. */
const withDay = (owner: GradeListOwner) => (owner.date?.date ? owner : { ...owner, date: today() })

/** The choice that the teacher works with now. */
const chosenOwner = ({ userData, classGrade }: AppState) =>
  withDay({
    school: userData.currentSchool,
    semesterID: userData.currentSemesterID,
    schoolClass: userData.currentClass,
    bell: userData.currentBell,
    course: classGrade.classGradeCourse,
    examType: classGrade.classGradeExamType,
    date: userData.currentDate,
  })

const idsOf = ({ schoolClass, course, semesterID, examType }: GradeListOwner) =>
  [schoolClass?.ClassID ?? 0, course?.CourseID ?? 0, semesterID ?? 0, examType?.ExamTypeID ?? 0] as const

const nameOf = (owner: GradeListOwner) => [...idsOf(owner), owner.date?.date?.slice(0, 10)].join()

/** What the list on hand was read for. */
export const listOwner = ({ classGrade: { classGradeListOf } }: AppState) =>
  classGradeListOf && withDay(classGradeListOf)

/** The list on hand was read for what is chosen now. */
export function isListCurrent(state: AppState) {
  const owner = listOwner(state)
  return !!owner && nameOf(owner) === nameOf(chosenOwner(state))
}

function makeCurrent({ school, semesterID, schoolClass, bell, date, course, examType }: GradeListOwner) {
  choose({
    currentSchool: school,
    currentSemesterID: semesterID,
    currentClass: schoolClass,
    currentBell: bell,
    currentDate: date,
  })
  dispatch(setClassGradeCourse(course?.CourseID, course?.Name))
  dispatch(setClassGradeExamType(examType?.ExamTypeID, examType?.Name, examType?.ScoreInputType))
}

/** The teacher has picked another day for the list on view: what stands typed goes along. */
export function redateGrades() {
  const state = getState()
  const owner = listOwner(state)
  if (owner) dispatch(setClassGradeListOf({ ...owner, date: state.userData.currentDate }))
}

/** Brings kept grades into view, with all that they belong to. */
export function returnToOwner() {
  const state = getState()
  const owner = listOwner(state)
  if (!owner) return
  dispatch(setClassGradeListOf(owner))
  dispatch(setClassGradeInsteadOf(state.classGrade.classGradeInsteadOf ?? chosenOwner(state)))
  makeCurrent(owner)
}

/** Kept grades are done with: the teacher goes on with what was chosen before they came into view. */
export function leaveOwner() {
  const before = getState().classGrade.classGradeInsteadOf
  if (!before) return
  dispatch(setClassGradeInsteadOf())
  makeCurrent(before)
  fillValues(true) // A new semester may have begun meanwhile.
}

// What is typed

function typedRows({ classGrade }: AppState) {
  const examType = classGrade.classGradeListOf?.examType
  const isTyped = (row: StudentClassGrade) => Grade.CheckClassGradeIsHaveNewData(examType, [row])
  return (classGrade.classGradeStudentList ?? []).filter(isTyped)
}

/** How many students have a grade that isn't stored yet. */
export const countTypedGrades = (state: AppState) => typedRows(state).length

export const hasTypedGrades = (state = getState()) => countTypedGrades(state) > 0

/** Grades stand typed for what is chosen now. */
export const isChoiceHeld = (state: AppState) => isListCurrent(state) && hasTypedGrades(state)

// The rows

/** Keeps on view whom the search text finds; without one, everybody. */
export function searchRows(text?: string) {
  const rows = getState().classGrade.classGradeStudentList
  dispatch(setClassGradeStudentSearchText(text))
  dispatch(setClassGradeStudentSearchList(text ? Students.GetStudentsBySearchText(rows, text) : rows))
}

export function showRows(rows?: Rows) {
  dispatch(setClassGradeStudentList(rows))
  searchRows(getState().classGrade.classGradeStudentSearchText)
}

/** Shows the students of what is chosen now, with what is typed for them. */
export function takeRows(stored?: Rows) {
  const state = getState()
  const typed = typedRows(state)
  if (!stored && typed.length > 0) return // A class that is being downloaded anew comes back.
  const before = isListCurrent(state) ? state.classGrade.classGradeStudentList : undefined
  const rows = stored?.map((row) =>
    withTyped(
      row,
      before?.find(({ StudentID }) => StudentID === row.StudentID),
    ),
  )
  // Whoever has left the class meanwhile keeps the grade that stands typed.
  rows?.push(...typed.filter(({ StudentID }) => !rows.some((row) => row.StudentID === StudentID)))
  if (before && rows?.length === before.length && rows.every((row, at) => row === before[at])) return
  // It was typed for the list before, if there was one.
  if (state.classGrade.classGradeStudentList && !isListCurrent(state)) dispatch(setClassGradeMaxScore())
  dispatch(setClassGradeListOf(chosenOwner(state)))
  showRows(rows)
}

const told = ['FirstName', 'LastName', 'ImageUrl', 'LastGrade', 'Avg'] as const

/** Where the records tell nothing new, the row stays the same object and isn't drawn again. */
function withTyped(row: StudentClassGrade, known?: StudentClassGrade) {
  if (!known) return row
  if (told.every((field) => row[field] === known[field])) return known
  const { Grade: score, NewGrade, GradeType, NewGradeType, IsNegatived } = known
  return { ...row, Grade: score, NewGrade, GradeType, NewGradeType, IsNegatived }
}

/** Throws away what stands typed, on the teacher's word. */
export function discardGrades() {
  dispatch(setClassGradeStudentSearchText())
  leaveOwner()
  const owner = chosenOwner(getState())
  showRows(Students.GetClassGradeStudent(...idsOf(owner), undefined, owner.date?.date))
}

/** Begins anew, with nothing chosen; but grades that stand typed only go on the teacher's word. */
export function clearGradeList() {
  leaveOwner()
  if (!hasTypedGrades()) dispatch(setClassGradeClear())
}
