import { db } from '../../database/db'
import {
  setClassGradeCourse,
  setClassGradeExamType,
  setClassGradeStudentList,
  setCurrentBell,
  setCurrentDate,
  setCurrentSchool,
  setCurrentSemesterID,
} from '../../state/actions'
import { takeRows } from '../../state/gradeList'
import { store } from '../../state/store'
import { SchoolBell } from '../../stores/schoolBell'
import { openTestDatabase } from '../../tests/support/database'
import { GetCurrentDate } from '../../utils/dates'
import { bellsOf, chooseBell, chooseClass, goOnToday, keepBell, spokenBell } from './lesson'

const { dispatch, getState } = store
const [school, otherSchool] = [1, 2]
const [firstClass, secondClass, emptyClass] = [11, 12, 13]

beforeEach(() => {
  openTestDatabase()
  dispatch(setCurrentSchool(school))
  dispatch(setCurrentSemesterID(5))
})

test('the chosen bell stays while the day has it, but not overnight', () => {
  db.InsertItem('School', { SchoolID: school, FK_CurrentSemesterID: 5 })
  const bell = (SchoolBellID: number, Date?: string) => ({
    SchoolBellID,
    Date,
    Name: `${SchoolBellID}`,
    FK_SchoolID: school,
    SemesterId: 5,
  })
  SchoolBell.Insert([bell(1), bell(2), bell(3, '2026-01-10 00:00:00.000')])
  const kept = (SchoolBellID: number | undefined, date: string) => {
    dispatch(setCurrentDate({ date }))
    dispatch(setCurrentBell(SchoolBellID))
    keepBell()
    return getState().userData.currentBell?.SchoolBellID
  }
  const [day, nextDay] = ['2026-01-10 00:00:00.000', '2026-01-11 00:00:00.000']
  expect([kept(2, day), kept(2, nextDay), kept(3, day), kept(3, nextDay), kept(undefined, day)]).toEqual([
    2, 2, 3, 1, 1,
  ])

  // The clock has turned to a new day since: it begins with its first lesson.
  expect([kept(2, nextDay), goOnToday(), getState().userData.currentBell?.SchoolBellID]).toEqual([2, true, 1])
  dispatch(setCurrentBell(2))
  expect([goOnToday(), getState().userData.currentBell?.SchoolBellID]).toEqual([false, 2])
})

test('the bell that is running becomes current; a picked one holds until the next one begins', () => {
  db.InsertItem('School', { SchoolID: school, FK_CurrentSemesterID: 5 })
  const bell = (SchoolBellID: number, StartTime: string, EndTime: string) => {
    return { SchoolBellID, Name: `${SchoolBellID}`, FK_SchoolID: school, SemesterId: 5, StartTime, EndTime }
  }
  SchoolBell.Insert([
    bell(1, '10:00', '11:00'),
    bell(5, 'noon', ''),
    bell(2, '8:00:00', '9:00:00'),
    bell(3, '9:05', '10:00'),
    bell(4, '9:50', '10:30'),
  ])
  const [day, yesterday] = ['2026-01-10 00:00:00.000', '2026-01-09 00:00:00.000']
  jest.useFakeTimers()
  const currentAt = (hour: number, minute: number, date = day) => {
    jest.setSystemTime(new Date(2026, 0, 10, hour, minute))
    dispatch(setCurrentDate({ date }))
    keepBell()
    return getState().userData.currentBell?.SchoolBellID
  }
  const pick = (id: number) =>
    bellsOf(school)
      .filter(({ SchoolBellID }) => SchoolBellID === id)
      .forEach(chooseBell)

  expect(bellsOf(school).map(({ SchoolBellID }) => SchoolBellID)).toEqual([2, 3, 4, 1, 5])
  expect([currentAt(7, 0), currentAt(8, 59), currentAt(9, 0), currentAt(9, 5)]).toEqual([2, 2, 2, 3])
  pick(2)
  expect([currentAt(9, 10), currentAt(10, 0), currentAt(10, 10), currentAt(10, 30)]).toEqual([2, 4, 4, 1])
  pick(5)
  const picked = getState().userData.currentBell
  expect([currentAt(10, 59), currentAt(12, 0), currentAt(8, 0, yesterday), currentAt(8, 0)]).toEqual([5, 5, 5, 2])
  // Picked at this hour, but on another day.
  dispatch(setCurrentBell(5, '5', picked?.pickedAt?.replace('-10 ', '-09 ')))
  expect(currentAt(10, 40)).toBe(1)
  jest.useRealTimers()

  SchoolBell.Insert([{ ...bell(6, '13:00', '14:00'), Name: '2', ShiftTypeName: 'afternoon' }])
  const spoken = [2, 6, 3].map((id) =>
    spokenBell(
      school,
      day,
      bellsOf(school).find((one) => one.SchoolBellID === id),
    ),
  )
  expect(spoken).toEqual(['2', '2- afternoon', '3'])
})

test('a picked day holds until midnight', () => {
  const picked = '2026-01-10 09:15:00.000'
  const turned = (pickedOn: string) => {
    dispatch(setCurrentDate({ date: picked, pickedOn }))
    return [goOnToday(), getState().userData.currentDate?.date]
  }
  expect(turned(GetCurrentDate(2))).toEqual([false, picked])
  expect(turned('2026-01-12')).toEqual([true, GetCurrentDate(5)])
})

test('a type or course that is not offered counts as not chosen, unless grades stand typed for it', () => {
  for (const ClassID of [firstClass, secondClass, emptyClass]) db.InsertItem('Class', { ClassID, FK_SchoolID: school })
  db.InsertItem('Course', { CourseID: 6 })
  db.InsertItem('Course', { CourseID: 7 })
  for (const [FK_ClassID, FK_CourseID] of [
    [firstClass, 6],
    [firstClass, 7],
    [secondClass, 7],
  ]) {
    db.InsertItem('ClassCourse', {
      ClassCourseID: Number(FK_ClassID) * 10 + Number(FK_CourseID),
      FK_ClassID,
      FK_CourseID,
    })
  }
  db.InsertItem('ExamType', { ExamTypeID: 3, FK_SchoolID: school, IsSingle: 1, ScoreInputType: 1 })
  const kept = (schoolID: number, classID: number) => {
    dispatch(setCurrentSchool(schoolID))
    chooseClass({ ClassID: classID })
    const { classGradeExamType, classGradeCourse } = getState().classGrade
    return [classGradeExamType?.ExamTypeID, classGradeCourse?.CourseID]
  }
  const choose = () => {
    dispatch(setClassGradeExamType(3, '', 1))
    dispatch(setClassGradeCourse(6))
  }
  choose()
  expect(kept(school, firstClass)).toEqual([3, 6])
  expect(kept(school, secondClass)).toEqual([3, 0])
  expect(kept(school, emptyClass)).toEqual([3, undefined])
  expect(kept(otherSchool, firstClass)).toEqual([0, 0])

  choose()
  dispatch(setCurrentSchool(school))
  takeRows([{ StudentID: 1 }])
  dispatch(setClassGradeStudentList([{ StudentID: 1, NewGrade: '14' }]))
  db.InsertItem('Course', { CourseID: 6, IsDeleted: true })
  expect(kept(school, firstClass)).toEqual([3, 6])
  expect(kept(school, secondClass)).toEqual([3, 0])
})
