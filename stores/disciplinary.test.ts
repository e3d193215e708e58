/*
 * Checks a teacher's disciplinary records: the sums of a day and a semester, the list of a day's
 * students, and what waits for the server. Records are made from a typed score by addDisciplinary
 * and stored as the teacher's own, then read back through the class and student questions.
 */
import { db } from '../database/db'
import type { ToStore } from '../database/tables'
import { openTestDatabase } from '../tests/support/database'
import { Disciplinary } from './disciplinary'
import { Students } from './students'

beforeEach(() => void openTestDatabase())
afterEach(() => jest.useRealTimers())

const day = '2024-01-10 08:15:00.000'
const [punishment, encouragement, neither] = [0, 1, 2]
/**
 * What is in more comes last and replaces the fields made from the typed score. That is how
 * fractions get in, which readWholeNumber would turn down.
 */
const add = (score: string | undefined, more: ToStore<'Disciplinary'> = {}) =>
  Disciplinary.InsertClientDisciplinary([
    {
      ...Disciplinary.addDisciplinary({ FK_StudentID: 1, FK_SemesterID: 5, Type: encouragement, Date: day, score }),
      ...more,
    },
  ])

test('sums of a day and of a semester', () => {
  Students.Insert([2, 1].map((id) => ({ StudentID: id, LastNameNumberOrder: `${id}`, ClassList: [{ ClassID: 10 }] })))
  // A Persian 1 counts like a Latin one. 0.5 is no whole number and gives no score.
  add('۱')
  add('2')
  add('0.5')
  add(undefined)
  for (const Score of [0.1, 0.2]) add('1', { Type: punishment, Score })
  add('5', { IsDeleted: true })
  add('7', { Type: neither })
  add('4', { Date: '2024-01-11 08:00:00.000' })
  add('9', { FK_SemesterID: 6, Date: '2024-02-11 08:00:00.000' })
  expect(db.query('Disciplinary').map(({ Score }) => Score)).toEqual([1, 2, undefined, undefined, 0.1, 0.2, 5, 7, 4, 9])
  // 1 + 2 = 3 for the day; the deleted 5 and the 7 of neither type are left out. Rounding makes
  // 0.1 + 0.2 exactly 0.3.
  const sums = [
    { StudentID: 1, Positive: 3, Negative: 0.3 },
    { StudentID: 2, Positive: 0, Negative: 0 },
  ]
  for (const classID of [10, 0, undefined])
    expect(Disciplinary.GetClassDisciplinaryStudent(classID, day)).toMatchObject(sums)
  expect(Disciplinary.GetClassDisciplinaryStudent(11, day)).toBeUndefined()
  // The 4 of the next day joins the 3, the 9 belongs to semester 6.
  expect(Disciplinary.GetAllDisciplinaryByStudent(1, 5)).toEqual({ Encourage: 7, Punishment: 0.3 })
  expect(Disciplinary.GetStudentDisciplinary(1, 5)[0]?.Score).toBe(4)
})

test("a day's students with records, the latest change first", () => {
  jest.useFakeTimers({ now: new Date(2024, 0, 10, 8) })
  const classes = [
    { ClassID: 11, Name: 'B' },
    { ClassID: 10, Name: 'A' },
  ]
  Students.Insert([1, 2, 3].map((StudentID) => ({ StudentID, FK_SchoolID: 5 + StudentID, ClassList: classes })))
  add('1')
  // The order rests on UpdateDate, so the clock must move between two records.
  jest.advanceTimersByTime(1000)
  add('2', { FK_StudentID: 2 })
  const ids = () => Disciplinary.GetAllDisciplinaryStudentByDate(10, day)?.map(({ StudentID }) => StudentID)
  expect(ids()).toEqual([2, 1])
  jest.advanceTimersByTime(1000)
  add('3')
  const [first] = Disciplinary.GetAllDisciplinaryStudentByDate(10, day) ?? []
  expect(first).toMatchObject({
    StudentID: 1,
    Class: { Name: 'A' },
    DisciplinaryList: [{ Score: 3 }, { Score: 1 }],
  })
  // School 7 is that of student 2. With class id 0, B is shown, the first in the student's list.
  expect(Disciplinary.GetAllDisciplinaryStudentByDate(0, day, '', 7)).toMatchObject([
    { StudentID: 2, Class: { Name: 'B' } },
  ])
})

test('a record that was deleted before it was ever sent is still sent; one of an unknown student is kept', () => {
  add('1', { FK_StudentID: 99 })
  const [stored] = Disciplinary.GetNotSynced()
  // The copy carries its device id, so it changes row 1 and adds none.
  Disciplinary.InsertClientDisciplinary([{ ...stored, IsDeleted: true }])
  expect(Disciplinary.GetNotSynced()).toMatchObject([{ ClientDisciplinaryID: 1, IsDeleted: true, Score: 1 }])
})
