/*
 * Checks that typed grades stay with the school, semester, class and day they were typed for, even
 * after another school or a new semester is chosen. Every test begins with score 14 typed for
 * student 1 in class 11 and compares short summaries of the selection and of the stored rows. The
 * store is shared by the whole file, so the setup clears what an earlier test left.
 */
import { db } from '../../database/db'
import {
  setChoice,
  setClassGradeCourse,
  setClassGradeExamType,
  setClassGradeListOf,
  setClassGradeMaxScore,
  setCurrentBell,
  setCurrentDate,
} from '../../state/actions'
import {
  clearGradeList,
  discardGrades,
  hasTypedGrades,
  isListCurrent,
  returnToOwner,
  takeRows,
} from '../../state/gradeList'
import { chooseSchool, fillValues } from '../../state/selection'
import { store } from '../../state/store'
import { today } from '../../state/today'
import { Capability } from '../../stores/capability'
import { Students } from '../../stores/students'
import { openTestDatabase } from '../../tests/support/database'
import { saveGrades, typeScore } from './typedGrades'

const { dispatch, getState } = store
const [mathematics, oral] = [6, 3]
const pickedDay = '2026-01-10 09:15:00.000'
/**
 * The semester defaults to ten times the school's ID: 10 for school 1, 20 for school 2. Passing 11
 * gives school 1 a new one.
 */
const ofSchool = (SchoolID: number, semester = SchoolID * 10) => ({
  SchoolID,
  Name: `${SchoolID}`,
  Type: 0,
  FK_CurrentSemesterID: semester,
})

/**
 * The expected arrays follow this order: [2, 20, 0, 21, 7, now] is school 2, semester 20, ClassID
 * 0, class 21 last in the list, bell 7 and today.
 */
const chosen = () => {
  const { currentSchool, currentSemesterID, currentClass, currentClassList, currentBell, currentDate } =
    getState().userData
  const day = currentDate?.date?.slice(0, 10)
  return [
    currentSchool?.SchoolID,
    currentSemesterID,
    currentClass?.ClassID,
    currentClassList?.at(-1)?.ClassID,
    currentBell?.SchoolBellID,
    day,
  ]
}
const grades = () => db.query('Grade').map((row) => [row.FK_SchoolID, row.FK_SemesterID, row.Score, row.Date])
const now = today().date?.slice(0, 10)

/** Grades stand typed for class 11 of school 1, on a day that the teacher had picked. */
beforeEach(() => {
  openTestDatabase()
  // Comes before clearGradeList, which by itself leaves kept grades typed, as the test about
  // closing the application shows.
  dispatch(setClassGradeListOf())
  clearGradeList()
  for (const school of [1, 2]) {
    db.InsertItem('School', ofSchool(school))
    Students.Insert([
      { StudentID: school, ClassList: [{ ClassID: school * 10 + 1, FK_SchoolID: school, FK_SemesterID: school * 10 }] },
    ])
  }
  // Only school 1 gets this row. saveGrades checks the right in the school of the list's owner,
  // not in the one on view.
  Capability.Insert([{ FK_SchoolID: 1, CapabilityID: 41 }])
  db.InsertItem('ExamType', { ExamTypeID: oral, FK_SchoolID: 1, IsSingle: 1, ScoreInputType: 1 })
  const currentDate = { date: pickedDay, chosenIn: now }
  const [currentClass, currentBell] = [{ ClassID: 11 }, { SchoolBellID: 5 }]
  dispatch(
    setChoice({
      currentSchool: ofSchool(1),
      currentSemesterID: 10,
      currentClass,
      currentClassList: [],
      currentBell,
      currentDate,
    }),
  )
  dispatch(setClassGradeCourse(mathematics))
  dispatch(setClassGradeExamType(oral, '', 1))
  dispatch(setClassGradeMaxScore('20'))
  takeRows(Students.GetClassGradeStudent(11, mathematics, 10, oral))
  // Needs the rows from takeRows: changeRow only alters a row that is already in the list.
  typeScore(1, '14')
})

function turnToOtherSchool() {
  chooseSchool(ofSchool(2))
  dispatch(setCurrentDate(today()))
  dispatch(setCurrentBell(7))
  return chosen()
}

test.each([
  ['stored', () => saveGrades(), [[1, 10, 14, pickedDay]]],
  ['thrown away', discardGrades, []],
])(
  'kept grades come back with all that they belong to, and it leaves with them once they are %s',
  (_, finish, stored) => {
    const other = turnToOtherSchool()
    expect(other).toEqual([2, 20, 0, 21, 7, now])
    // Called again after fillValues to prove that a repeated return doesn't overwrite the
    // remembered selection: `other` must still come back after finish().
    returnToOwner()
    fillValues(true) // The connection comes back meanwhile.
    returnToOwner()
    expect(chosen()).toEqual([1, 10, 11, 11, 5, '2026-01-10'])
    finish()
    expect([chosen(), grades(), hasTypedGrades()]).toEqual([other, stored, false])
  },
)

test('typed grades keep their day when they are stored from another lesson', () => {
  const other = turnToOtherSchool()
  // Saved without returning to the owner, so entryOf has to supply school 1, semester 10 and the
  // picked day while school 2 stays chosen.
  expect(saveGrades()).toBe(true)
  expect([chosen(), grades()]).toEqual([other, [[1, 10, 14, pickedDay]]])
})

test('after a new semester kept grades go to theirs, and all else to the new one', () => {
  returnToOwner()
  db.InsertItem('School', ofSchool(1, 11))
  db.InsertItem('Class', { ClassID: 11, IsDeleted: true })
  db.InsertItem('Class', { ClassID: 12, FK_SchoolID: 1, FK_SemesterID: 11 })
  expect(saveGrades()).toBe(true)
  expect(grades()).toEqual([[1, 10, 14, pickedDay]])
  expect(chosen().slice(0, 5)).toEqual([1, 11, 0, 12, undefined])
})

test('whoever closes the application over kept grades finds at home what was chosen there, and the grades still typed', () => {
  const other = turnToOtherSchool()
  returnToOwner()
  clearGradeList()
  expect([chosen(), hasTypedGrades()]).toEqual([other, true])
})

test('grades that an older version kept without a day, or with the school of another class, get the present day and their own', () => {
  const { school, date: _, ...owner } = getState().classGrade.classGradeListOf ?? {}
  dispatch(setClassGradeListOf({ ...owner, school: { ...school, SchoolID: 2 }, semesterID: 20 }))
  // The owner now names school 2, and saveGrades checks the right there before entryOf puts the
  // class's own school in its place.
  Capability.Insert([{ FK_SchoolID: 2, CapabilityID: 41 }])
  returnToOwner()
  expect(isListCurrent(getState())).toBe(true)
  expect(chosen().at(-1)).toBe(now)
  saveGrades()
  expect(grades()).toEqual([[1, 10, 14, today().date]])
})
