/*
 * Runs the functions of examGrades.ts against a test database and the application's own store. The
 * tests type through `enterExamGrade` and look at the result either as rows, through `shown`, or
 * as sheets that are left over, through `leftSheets`. The store is shared by all of them, so it is
 * emptied before each.
 */
import { db } from '../database/db'
import { Class } from '../stores/class'
import { Exam } from '../stores/exam'
import type { StudentClassGrade } from '../stores/studentClassGrade'
import { Students } from '../stores/students'
import { openTestDatabase } from '../tests/support/database'
import { setExamGradeClear } from './actions'
import {
  enterExamGrade,
  entriesOf,
  forgetEntries,
  keepExamIDs,
  leftSheets,
  hasTypedExamGrades,
  withEntries,
} from './examGrades'
import { createStore, store } from './store'

const row = (StudentID: number, more: Partial<StudentClassGrade> = {}): StudentClassGrade => ({
  StudentID,
  IsAbsent: 0,
  OldIsAbsent: 0,
  IsNegatived: false,
  ...more,
})
const rows = [row(1), row(2, { Grade: 15, OldGrade: 15 }), row(3)]
const [first, second] = [rows[0] ?? row(1), rows[1] ?? row(2)]
const sheet = { exam: { ClientExamID: 5, ExamID: 70 }, classID: 1 }
/**
 * The default state is read anew at each call, so `shown()` gives what stands typed at that
 * moment.
 */
const shown = (of = sheet, state = store.getState()) =>
  withEntries(rows, entriesOf(state, of)).map(({ Grade, IsAbsent }) => (IsAbsent ? 'absent' : Grade))

beforeEach(() => {
  openTestDatabase()
  // Otherwise the '7' that the first test leaves in class 2 would turn up among the left sheets of
  // the next.
  store.dispatch(setExamGradeClear())
})

test('what is typed in a sheet stays in it, beside other sheets, after a restart and under a new device id', async () => {
  enterExamGrade(sheet, first, { Grade: '-.' })
  // Grade is named although undefined: left out, the stored 15 of the row would stay in the entry.
  enterExamGrade(sheet, second, { IsAbsent: 1, Grade: undefined })
  enterExamGrade({ ...sheet, classID: 2 }, first, { Grade: '7' })
  expect(shown()).toEqual(['-.', 'absent', undefined])
  await Promise.resolve() // The state is written at the end of the step that changed it.
  const restarted = createStore().getState()
  // Device id 9 is not the 5 under which the grades were typed; they are found because both sides
  // have ExamID 70.
  expect(shown({ exam: { ClientExamID: 9, ExamID: 70 }, classID: 1 }, restarted)).toEqual(['-.', 'absent', undefined])

  forgetEntries(sheet)
  expect([shown(), shown({ ...sheet, classID: 2 })]).toEqual([
    [undefined, 15, undefined],
    ['7', 15, undefined],
  ])
})

test('grades typed for an exam that had no id yet find it when its semester ends', () => {
  db.InsertItem('Exam', { ClientExamID: 5, ExamID: 71, IsSync: true })
  enterExamGrade({ exam: { ClientExamID: 5 }, classID: 1 }, first, { Grade: '7' })
  keepExamIDs()
  expect(leftSheets(store.getState())).toMatchObject([{ exam: { ExamID: 71 } }])
})

test('grades typed for an exam that waits for none stand apart with the reason, until it does again', () => {
  // The school matters: a class without FK_SchoolID doesn't count as listed, and the sheet would
  // be left over even with no obstacle.
  Class.Insert([{ ClassID: 1, FK_SchoolID: 3 }])
  Students.Insert([1, 2, 3].map((StudentID) => ({ StudentID, ClassList: [{ ClassID: 1 }] })))
  db.InsertItem('Exam', { ClientExamID: 5 })
  db.InsertItem('ExamClass', { ClientExamClassID: 1, FK_ClientExamID: 5, FK_ClassID: 1 })
  const takeGrade = (Score: number) =>
    db.InsertItem('Grade', { ClientGradeID: 1, FK_StudentID: 1, FK_ClientExamID: 5, IsExam: true, IsSync: true, Score })
  const type = (Grade: string, row = first) => enterExamGrade({ exam: { ClientExamID: 5 }, classID: 1 }, row, { Grade })
  type('7')
  // The steps build on each other, so their order counts. After `takeGrade(17)` the typed '7' is
  // overdue, as its student had no OldGrade; the '18' is typed on a row whose OldGrade is 17, so
  // it counts again.
  const reasons = [
    () => Exam.CancelExam(5),
    () => Exam.CancelNotExam(5),
    () => db.InsertItem('Exam', { ClientExamID: 5, Status: 2, StartDate: '2999-01-01 08:00:00.000' }),
    () => db.InsertItem('Exam', { ClientExamID: 5, StartDate: '2023-01-01 08:00:00.000' }),
    () => db.InsertItem('Exam', { ClientExamID: 5, Status: 4, IsSync: true }),
    () => takeGrade(17), // On another phone.
    () => type('18', { ...first, Grade: 17, OldGrade: 17 }), // A correction of that.
    () => db.InsertItem('Exam', { ClientExamID: 5, IsDeleted: true }),
  ].map((change) => {
    change()
    return leftSheets(store.getState()).map(({ obstacle }) => obstacle)
  })
  expect(reasons).toEqual([
    ['exam_add_alert_examCancel'],
    [],
    ['exam_add_alert_futureExam'],
    [],
    [],
    ['examPreview_alert_close'],
    [],
    ['examPreview_gradesOfDeleted'],
  ])
})

test('whoever types the stored grade again has typed nothing', () => {
  enterExamGrade(sheet, second, { Grade: '1' })
  enterExamGrade(sheet, second, { IsAbsent: 1, Grade: undefined })
  // Only the absence is taken back. The entry's Grade is still undefined, which differs from the
  // stored 15, so the entry stays and shows no grade.
  enterExamGrade(sheet, second, { IsAbsent: 0 })
  expect(shown()).toEqual([undefined, undefined, undefined])
  // The text '15' equals the number 15 here, because `isAsStored` compares both as strings; the
  // entry is dropped.
  enterExamGrade(sheet, second, { Grade: '15' })
  expect([shown(), hasTypedExamGrades()]).toEqual([[undefined, 15, undefined], false])
})
