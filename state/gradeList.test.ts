/*
 * Checks how `takeRows` joins freshly read rows with what is typed, and when it drops the maximum.
 * Both tests work on the same store, so the second begins with the list and choice that the first
 * leaves.
 */
import { Students } from '../stores/students'
import { openTestDatabase } from '../tests/support/database'
import {
  setClassGradeCourse,
  setClassGradeExamType,
  setClassGradeMaxScore,
  setClassGradeStudentList,
  setCurrentClass,
  setCurrentSemesterID,
} from './actions'
import { clearGradeList, hasTypedGrades, takeRows } from './gradeList'
import { store } from './store'

const { dispatch, getState } = store
const classID = 10
/**
 * Class, course, semester and type must be the ones dispatched below, or the list wouldn't belong
 * to the rows.
 */
const stored = () => Students.GetClassGradeStudent(classID, 6, 5, 1)
const typed = () =>
  getState().classGrade.classGradeStudentList?.map(({ StudentID, NewGrade }) => [StudentID, NewGrade ?? ''])

test('what is typed stays while the records below it change', () => {
  openTestDatabase()
  Students.Insert([1, 2, 3].map((StudentID) => ({ StudentID, ClassList: [{ ClassID: classID }] })))
  dispatch(setCurrentClass(classID))
  dispatch(setCurrentSemesterID(5))
  dispatch(setClassGradeCourse(6))
  dispatch(setClassGradeExamType(1, '', 1))
  takeRows(stored())
  dispatch(setClassGradeStudentList(stored()?.map((row) => (row.StudentID < 3 ? { ...row, NewGrade: '14' } : row))))

  Students.Insert([
    { StudentID: 1, FirstName: 'زهرا' },
    { StudentID: 4, ClassList: [{ ClassID: classID }] },
  ])
  takeRows(stored())
  expect(typed()).toEqual([
    [1, '14'],
    [2, '14'],
    [3, ''],
    [4, ''],
  ])
  expect(getState().classGrade.classGradeStudentList?.[0]?.FirstName).toBe('زهرا')

  // Student 2 has a typed grade and is put behind the stored rows; student 3 has none and
  // disappears.
  Students.DeleteByStudentID(2)
  Students.DeleteByStudentID(3)
  takeRows(stored())
  expect(typed()).toEqual([
    [1, '14'],
    [4, ''],
    [2, '14'],
  ])

  // Neither call may touch the list while grades stand typed: no rows means a class still being
  // downloaded, and clearing waits for the teacher's word.
  takeRows(undefined)
  clearGradeList()
  expect([typed()?.length, hasTypedGrades()]).toEqual([3, true])
})

test('a maximum is that of its list: another class, or another course, begins without one', () => {
  const maximumAfter = (choose: () => unknown) => {
    choose()
    takeRows([{ StudentID: 1 }])
    return getState().classGrade.classGradeMaxScore
  }
  // Removes the rows typed in the first test, which would otherwise follow into each new list.
  dispatch(setClassGradeStudentList())
  maximumAfter(() => dispatch(setClassGradeCourse(6)))
  expect([
    maximumAfter(() => dispatch(setClassGradeMaxScore('10'))),
    maximumAfter(() => dispatch(setCurrentClass(classID + 1))),
    maximumAfter(() => dispatch(setClassGradeMaxScore('5'))),
    maximumAfter(() => dispatch(setClassGradeCourse(7))),
  ]).toEqual(['10', undefined, '5', undefined])
})
