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
import { beginToday, bellsOf, chooseBell, chooseClass, chooseDay, goOnToday, keepBell, spokenBell } from './lesson'

const { dispatch, getState } = store
const [school, otherSchool] = [1, 2]
const [firstClass, secondClass, emptyClass] = [11, 12, 13]

beforeEach(() => {
  openTestDatabase()
  dispatch(setCurrentSchool(school))
  dispatch(setCurrentSemesterID(5))
})

const bell = (SchoolBellID: number, StartTime?: string, EndTime?: string, Date?: string) => ({
  ...{ SchoolBellID, Name: `${SchoolBellID}`, FK_SchoolID: school, SemesterId: 5 },
  ...{ StartTime, EndTime, Date },
})
const bellOnView = () => getState().userData.currentBell?.SchoolBellID
const pickBell = (id: number) =>
  bellsOf(school)
    .filter(({ SchoolBellID }) => SchoolBellID === id)
    .forEach(chooseBell)

test('the chosen bell stays while the day has it', () => {
  db.InsertItem('School', { SchoolID: school, FK_CurrentSemesterID: 5 })
  const [day, nextDay] = ['2026-01-10 00:00:00.000', '2026-01-11 00:00:00.000']
  SchoolBell.Insert([bell(1), bell(2), bell(3, undefined, undefined, day)])
  const kept = (SchoolBellID: number | undefined, date: string) => {
    dispatch(setCurrentDate({ date }))
    dispatch(setCurrentBell(SchoolBellID))
    keepBell()
    return bellOnView()
  }
  expect([kept(2, day), kept(2, nextDay), kept(3, day), kept(3, nextDay), kept(undefined, day)]).toEqual([
    2, 2, 3, 1, 1,
  ])
})

describe('by the clock', () => {
  const at = (hour: number, minute: number, day = 10) => jest.setSystemTime(new Date(2026, 0, day, hour, minute))
  const onViewAt = (...time: Parameters<typeof at>) => {
    at(...time)
    goOnToday()
    return [bellOnView(), getState().userData.currentDate?.date?.slice(8, 10)]
  }
  beforeEach(() => {
    jest.useFakeTimers()
    db.InsertItem('School', { SchoolID: school, FK_CurrentSemesterID: 5 })
  })
  afterEach(() => jest.useRealTimers())

  test('the bell that has rung last is on view; a picked one, or another day, until the next one rings', () => {
    SchoolBell.Insert([
      bell(3, '10:00', '11:00'),
      bell(4, 'noon', ''),
      bell(1, '8:00:00', '9:00:00'),
      bell(2, '9:05', '10:00'),
    ])
    expect(bellsOf(school).map(({ SchoolBellID }) => SchoolBellID)).toEqual([1, 2, 3, 4])
    at(7, 0)
    beginToday()
    expect([onViewAt(7, 59), onViewAt(9, 4), onViewAt(9, 5)]).toEqual([
      [1, '10'],
      [1, '10'],
      [2, '10'],
    ])
    pickBell(1)
    expect([onViewAt(9, 59), onViewAt(10, 0)]).toEqual([
      [1, '10'],
      [3, '10'],
    ])
    chooseDay({ date: '2026-01-09 10:30:00.000' })
    pickBell(4)
    expect([onViewAt(23, 59), onViewAt(0, 0, 11)]).toEqual([
      [4, '09'],
      [1, '11'],
    ])
    pickBell(2)
    beginToday()
    expect(bellOnView()).toBe(1)
  })

  test('where shifts overlap, the lesson on view goes on until its end', () => {
    SchoolBell.Insert([bell(1, '8:00', '9:30'), bell(2, '9:00', '10:30'), bell(3, '9:40', '11:00')])
    at(8, 0)
    beginToday()
    expect(
      [onViewAt(9, 0), onViewAt(9, 29), onViewAt(9, 30), onViewAt(9, 40), onViewAt(10, 30)].map(([id]) => id),
    ).toEqual([1, 1, 2, 2, 3])
  })

  test('back from another day, today is as it was left, until a bell ends that', () => {
    SchoolBell.Insert([bell(1, '8:00', '9:30'), bell(2, '9:00', '10:30'), bell(3, '11:00', '12:00')])
    const correctYesterdayUntil = (...time: Parameters<typeof at>) => {
      chooseDay({ date: '2026-01-09 10:30:00.000' })
      pickBell(3)
      at(...time)
      chooseDay({ date: '2026-01-10 10:30:00.000' })
      return bellOnView()
    }
    at(8, 50)
    beginToday()
    expect(correctYesterdayUntil(9, 10)).toBe(1) // Only the other shift's bell has rung.
    expect(onViewAt(9, 30)).toEqual([2, '10'])
    expect(correctYesterdayUntil(11, 0)).toBe(3)
    at(20, 0)
    pickBell(2)
    expect(correctYesterdayUntil(20, 10)).toBe(2)
  })

  test('today, chosen again just after a bell, is the lesson that has begun', () => {
    SchoolBell.Insert([bell(1, '8:00', '9:00'), bell(2, '9:00', '10:00')])
    at(8, 59)
    beginToday()
    at(9, 0)
    chooseDay({ date: '2026-01-10 10:30:00.000' })
    expect(bellOnView()).toBe(2)
  })

  test('bells without a readable time, or without a length, ring for nobody: what is picked holds until midnight', () => {
    SchoolBell.Insert([bell(1, '8:00', '8:00'), bell(2, 'noon', ''), bell(3, undefined, '12:00')])
    at(7, 0)
    beginToday()
    pickBell(3)
    expect([onViewAt(23, 59), onViewAt(0, 0, 11)]).toEqual([
      [3, '10'],
      [1, '11'],
    ])
  })
})

test('a bell is spoken of with its shift where another one has its name', () => {
  db.InsertItem('School', { SchoolID: school, FK_CurrentSemesterID: 5 })
  SchoolBell.Insert([bell(2, '9:00'), bell(3, '10:00'), { ...bell(6, '13:00'), Name: '2', ShiftTypeName: 'afternoon' }])
  const spoken = bellsOf(school).map((one) => spokenBell(school, undefined, one))
  expect(spoken).toEqual(['2', '3', '2- afternoon'])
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
