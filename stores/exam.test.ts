/*
 * Follows exams from being announced to being graded: which ones a class sees, how their status
 * reads, what a change sends to the server, and the grade sheet. An exam reaches a class through a
 * link in ExamClass, so most tests store an exam, its links and then students or grades. Uploads
 * and downloads are played by hand, and the clock stands at eight in the morning of 10 January
 * 2024.
 */
import { db } from '../database/db'
import type { ToStore } from '../database/tables'
import { EXAM } from '../database/tables/exam'
import { openTestDatabase } from '../tests/support/database'
import { Class } from './class'
import { choiceOf } from './common/classLinks'
import { prepareUpload } from './common/uploads'
import { Course } from './course'
import { Exam } from './exam'
import { ExamClass } from './examClass'
import { ExamType } from './examType'
import { Students } from './students'

const { CancellExam, Done, FutureExam, None, PastExam } = EXAM.EXAM_STATUS

beforeEach(() => {
  openTestDatabase()
  jest.useFakeTimers({ now: new Date(2024, 0, 10, 8) })
})
afterEach(() => jest.useRealTimers())

/**
 * The order matters: storing the exam writes its device id into the passed object, and the links
 * are made with that id. The id is returned for later questions.
 */
const announce = (Name: string, classIDs: readonly number[], more: ToStore<'Exam'> = {}) => {
  const exam: ToStore<'Exam'> = { Name, FK_SemesterID: 5, FK_CourseID: 11, ...more }
  Exam.InsertClientExams([exam])
  ExamClass.InsertClientExamClass(
    classIDs.map((FK_ClassID) => ExamClass.addExamClass({ FK_ClientExamID: exam.ClientExamID, FK_ClassID })),
  )
  return exam.ClientExamID ?? 0
}
const names = (...question: Parameters<typeof Exam.GetBySearchAndClassID>) =>
  Exam.GetBySearchAndClassID(...question).map(({ Name }) => Name)

test('the exams of a class: the latest first, each once, with course and type, found by any part of the name', () => {
  Course.Insert([{ CourseID: 11, Name: 'math' }])
  ExamType.Insert([{ ExamTypeID: 4, Name: 'oral', IsDeleted: true }])
  // Class 1 is linked twice, yet must see the exam once. The name holds a quotation mark and an
  // asterisk for the searches below.
  announce('First "1*"', [1, 1, 2], { StartDate: '2024-01-05 08:00:00.000', FK_ExamType: 4 })
  const taken = announce('Second', [1, 2], { StartDate: '2024-01-07 08:00:00.000', FK_CourseID: 12 })
  Exam.DeleteExam(announce('Deleted', [1]))
  expect(names(1)).toEqual(['Second', 'First "1*"'])
  const shown = Exam.GetBySearchAndClassID(1).map(({ CourseName, ExamType }) => [CourseName, ExamType?.Name])
  // Course 12 isn't stored, so the name is empty. The exam type is deleted, but an exam that uses
  // it still shows its name.
  expect(shown).toEqual([
    ['', undefined],
    ['math', 'oral'],
  ])
  // Case doesn't matter, and the asterisk stands for itself: as a wildcard, s*d would have found
  // Second. Class 0 has no exams.
  expect([names(1, 'fIRST "1*'), names(1, '*'), names(1, 's*d'), names(0)]).toEqual([
    ['First "1*"'],
    ['First "1*"'],
    [],
    [],
  ])
  expect(Exam.GetByClassID(3)).toBeUndefined()

  Class.Insert([{ ClassID: 1 }, { ClassID: 2 }])
  expect(ExamClass.GetByClientExamID(taken).map(({ ClassID }) => ClassID)).toEqual([1, 2])
  const [link] = ExamClass.GetExamClassByClientExamID(taken)
  expect(link?.Class?.ClassID).toBe(1)
  // Deleting the link takes the exam from class 1 alone; class 2 has its own link.
  ExamClass.InsertClientExamClass([{ ...link, IsDeleted: true }])
  expect(names(1)).toEqual(['First "1*"'])
  expect(names(2)).toEqual(['Second', 'First "1*"'])
})

test('an exam counts as past from the beginning of its day, without being written', () => {
  // At eight on the 10th the second exam is still twelve hours away, but its day has begun, so it
  // counts as past. The third starts with the next day.
  const days = ['2024-01-09 23:00:00.000', '2024-01-10 20:00:00.000', '2024-01-11 00:00:00.000']
  days.forEach((StartDate) => announce('exam', [1], { StartDate, Status: FutureExam }))
  const before = db.query('Exam')
  expect(Exam.GetBySearchAndClassID(1).map(({ Status }) => Status)).toEqual([FutureExam, PastExam, PastExam])
  expect(Exam.GetBySemesterID(5)?.map(({ Status }) => Status)).toEqual([PastExam, PastExam, FutureExam])
  expect(Exam.GetExamStudents(2, 1, 5).Exam?.Status).toBe(PastExam)
  // The same array, not just equal rows: the status is worked out while reading, and a write would
  // have given another one.
  expect(db.query('Exam')).toBe(before)
})

test('changes of an exam keep what they do not name, and go to the server', () => {
  // The exam type comes inside the exam and lands in its own table, as the last expectation shows.
  Exam.Insert([
    {
      ExamID: 70,
      Name: 'exam',
      Status: PastExam,
      IsCancel: 0,
      UpdateDate: 'before',
      ExamType: { ExamTypeID: 4, Name: 'oral' },
    },
  ])
  // The steps build on each other on one row. A change of status leaves the UpdateDate as it was,
  // while cancelling sets it to now.
  const steps: [change: () => unknown, expected: object][] = [
    [() => Exam.ChangeStatus(1, Done), { Status: Done, UpdateDate: 'before' }],
    [() => Exam.CancelExam(1), { Status: CancellExam, IsCancel: 1, UpdateDate: '2024-01-10 08:00:00.000' }],
    [() => Exam.CancelNotExam(1), { Status: None, IsCancel: 0 }],
    [() => Exam.DeleteExam(1), { IsDeleted: true }],
  ]
  for (const [change, expected] of steps) {
    // Marks the row as synchronised again, so that each step has to make it unsent by itself.
    db.InsertItem('Exam', { ClientExamID: 1, IsSync: true })
    expect(change()).toBeTruthy()
    expect(db.get('Exam', 1)).toMatchObject({ ExamID: 70, Name: 'exam', IsSync: false, ...expected })
  }
  // No exam has the id 2. The changes tell so by undefined or false, and none of them creates a
  // row.
  expect([Exam.ChangeStatus(2, Done), Exam.CancelExam(2), Exam.CancelNotExam(2), Exam.DeleteExam(2)]).toEqual([
    undefined,
    false,
    false,
    false,
  ])
  expect(db.query('Exam')).toHaveLength(1)
  expect(db.get('ExamType', 4)?.Name).toBe('oral')
})

test('the grade sheet of an exam holds every student, with the grade and three latest other ones', () => {
  Students.Insert([3, 1, 2].map((id) => ({ StudentID: id, LastNameNumberOrder: `${id}`, ClassList: [{ ClassID: 1 }] })))
  const exam = announce('exam', [1])
  expect(exam).toBe(1)
  const grade = (more: ToStore<'Grade'>): ToStore<'Grade'> => ({
    FK_StudentID: 1,
    FK_SemesterID: 5,
    FK_CourseID: 11,
    FK_ExamType: 4,
    IsExam: true,
    ScoreInputType: 1,
    ...more,
  })
  db.InsertItem('ExamType', { ExamTypeID: 4, Name: 'oral' })
  // The first four can count as other grades; the absence and the deleted one can't. Nor can the
  // three added below, which differ in input type, course or IsExam. Of the scores 1 to 4 the
  // three stored last remain: 4, 3, 2.
  const others = [
    { Score: 1 },
    { Score: 2 },
    { Score: 3 },
    { Score: 4 },
    { Score: 5, IsAbsent: 1 },
    { Score: 6, IsDeleted: true },
  ]
  const grades = [
    grade({ FK_ClientExamID: exam, Score: 16 }),
    grade({ FK_ClientExamID: exam, FK_StudentID: 2, Score: 0, IsAbsent: 1 }),
    ...[...others, { ScoreInputType: 0 }, { FK_CourseID: 12 }, { IsExam: false }].map((more) =>
      grade({ FK_ClientExamID: 8, ...more }),
    ),
  ]
  db.InsertItems(
    'Grade',
    grades.map((row, at) => ({ ...row, ClientGradeID: at + 1 })),
  )

  const { Exam: shown, StudentList } = Exam.GetExamStudents(exam, 1, 5)
  if (!shown) throw new Error('The exam is not stored.')
  expect(shown).toMatchObject({ ClientExamID: exam, Name: 'exam' })
  // Sorted by LastNameNumberOrder and not as stored. Student 3 has no grade yet but needs a row to
  // enter one.
  expect(StudentList).toMatchObject([
    { StudentID: 1, ClientGradeID: 1, Grade: 16, OldGrade: 16, GradeType: 'good', IsAbsent: 0 },
    { StudentID: 2, ClientGradeID: 2, Grade: undefined, GradeType: undefined, IsAbsent: 1 },
    { StudentID: 3, ClientGradeID: undefined, Grade: undefined, IsAbsent: 0, IsNegatived: false },
  ])
  expect(Exam.GetOtherGrades(shown, 5, 1)).toMatchObject(
    [4, 3, 2].map((Score) => ({ Score, ExamType: { Name: 'oral' } })),
  )
  expect(Exam.GetExamStudents(exam, 0, 5).StudentList).toEqual([])
  expect(Exam.GetExamStudents(9, 1, 5)).toEqual({ Exam: undefined, StudentList: [] })
})

test('an edited exam keeps the links that a colleague has changed meanwhile', () => {
  Class.Insert([1, 2, 3, 4].map((ClassID) => ({ ClassID })))
  expect(Exam.saveExam({ Name: 'exam', FK_SemesterID: 5 }, choiceOf([1, 2, 3]))).toBe(true)
  // The exam has to go first: links wait until the server's id of their exam is known, and would
  // not be in the second request.
  prepareUpload('Exam', db.notSynced('Exam')).store([{ ClientExamID: 1, ExamID: 70 }])
  prepareUpload('ExamClass', db.notSynced('ExamClass')).store(
    [1, 2, 3].map((id) => ({ ClientExamClassID: id, ExamClassID: 80 + id })),
  )
  const exam = Exam.IsExistByExamID(70)
  if (!exam) throw new Error('The exam is not stored.')
  // What the teacher had on screen when editing began, with link 82 still in place.
  const edited = { exam, links: ExamClass.GetExamClassByClientExamID(1) }

  // The colleague's deletion arrives while the form is open.
  ExamClass.Insert([{ ExamClassID: 82, IsDeleted: true }])
  // The choice names classes 1 and 4 alone, and the change names no semester, which has to stay 5.
  Exam.saveExam({ Name: 'renamed' }, { 1: false, 4: true }, edited)
  expect(db.query('Exam')).toMatchObject([{ ExamID: 70, Name: 'renamed', FK_SemesterID: 5, IsSync: false }])
  const links = db
    .query('ExamClass')
    .map(({ FK_ClassID, FK_ExamID, IsDeleted, IsSync }) => [FK_ClassID, FK_ExamID, IsDeleted, IsSync])
  // Class 1 is deleted and waits to be sent. Link 2 stays deleted and synchronised, although the
  // form still knew it as present. Link 3 goes out again, and the new link 4 has the exam's server
  // id at once.
  expect(links).toEqual([
    [1, 70, true, false],
    [2, 70, true, true],
    [3, 70, false, false],
    [4, 70, false, false],
  ])
  expect(names(4)).toEqual(['renamed'])
})

test('a graded exam is closed for the class that was graded, not for the others', () => {
  const inClasses = (StudentID: number, ...ids: number[]) => ({
    StudentID,
    ClassList: ids.map((ClassID) => ({ ClassID })),
  })
  // Student 2 is in both classes, which makes the same grade visible from either side.
  Students.Insert([inClasses(1, 1), inClasses(2, 1, 2), inClasses(3, 2), inClasses(4, 1)])
  Exam.Insert([{ ExamID: 70, Name: 'exam', Status: Done }])
  ExamClass.InsertClientExamClass([1, 2].map((FK_ClassID) => ({ FK_ClientExamID: 1, FK_ClassID })))
  db.InsertItems(
    'Grade',
    [1, 2].map((id) => ({
      ClientGradeID: id,
      FK_StudentID: id,
      FK_ClientExamID: 1,
      FK_SemesterID: 5,
      IsExam: true,
      IsSync: true,
      Score: 9,
    })),
  )
  const seenBy = (classID: number) => {
    const { Exam: exam, StudentList } = Exam.GetExamStudents(1, classID, 5)
    return [exam?.isGraded, exam?.isClosed, StudentList.map(({ StudentID }) => StudentID)]
  }
  // In class 1 two of three students have a grade, in class 2 one of two. Just class 1 counts as
  // graded, and student 4 is listed there without a grade.
  expect([seenBy(1), seenBy(2)]).toEqual([
    [true, true, [1, 2, 4]],
    [false, false, [2, 3]],
  ])
  expect(Exam.GetBySearchAndClassID(1)).toMatchObject([{ isClosed: true }])

  // Two students leave, one of them with a grade.
  Students.Insert([inClasses(1), { StudentID: 4, IsDeleted: true }])
  // Student 1 is in no class now but stays on the sheet because of the grade. Student 4 had none
  // and disappears.
  expect(seenBy(1)).toEqual([true, true, [1, 2]])
  // The new status makes the exam unsent, and while it waits the sheet is open again, though still
  // graded.
  Exam.ChangeStatus(1, Done)
  expect(seenBy(1)).toEqual([true, false, [1, 2]])

  // One of them has moved to the other class.
  Students.Insert([inClasses(1, 2)])
  // Having a class again, student 1 is listed there and no longer in class 1, grade or not.
  expect([seenBy(1)[2], seenBy(2)[2]]).toEqual([[2], [1, 2, 3]])
})
