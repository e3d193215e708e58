import { db } from '../database/db'
import { openTestDatabase } from '../tests/support/database'
import { SnackBars } from '../utils/snackBars'
import { prepareUpload } from './common/uploads'
import { Exam } from './exam'
import { ExamType } from './examType'
import { Grade } from './grade'
import { GetIsValidGrade, type ClassGradeEntry } from './gradeRules'
import type { StudentClassGrade } from './studentClassGrade'
import { Students } from './students'

const [quantitative, qualitative] = [1, 2]
let device: ReturnType<typeof openTestDatabase>

beforeEach(() => {
  device = openTestDatabase()
  SnackBars.dismiss()
  jest.useFakeTimers({ now: new Date(2024, 0, 10, 8) })
  Students.Insert(
    [1, 2, 3].map((StudentID) => ({ StudentID, LastNameNumberOrder: `${StudentID}`, ClassList: [{ ClassID: 10 }] })),
  )
  ExamType.Insert([
    { ExamTypeID: quantitative, FK_SchoolID: 4, IsSingle: 1, ScoreInputType: 1, ScoreOutputType: 1 },
    { ExamTypeID: qualitative, FK_SchoolID: 4, IsSingle: 1, ScoreInputType: 0, ScoreOutputType: 0 },
    { ExamTypeID: 3, FK_SchoolID: 4, IsSingle: 1, IsDeleted: true },
    { ExamTypeID: 4, FK_SchoolID: 5, IsSingle: 1 },
  ])
})
afterEach(() => jest.useRealTimers())

const typed = (StudentID: number, score: StudentClassGrade['Grade'], more: Partial<StudentClassGrade> = {}) => ({
  StudentID,
  Grade: score,
  NewGrade: score,
  ...more,
})
const save = (rows: StudentClassGrade[], more: Partial<ClassGradeEntry> = {}) =>
  Grade.InsertGradeListAndCheckData({
    examType: { ExamTypeID: quantitative },
    maxScore: '20',
    course: { CourseID: 6 },
    schoolClass: { ClassID: 10 },
    school: { SchoolID: 4 },
    semesterID: 5,
    date: '2024-01-10 00:00:00.000',
    rows,
    ...more,
  })
const message = () => SnackBars.current()?.text
const scores = () => db.query('Grade').map(({ Score }) => Score)

test('a school offers its own types, without those that it has deleted', () => {
  expect(ExamType.GetTypeScore(4, 1)?.map(({ ExamTypeID }) => ExamTypeID)).toEqual([quantitative, qualitative])
  expect([ExamType.GetTypeScore(4, 0), ExamType.GetByExamTypeID(3)]).toEqual([undefined, undefined])
})

describe("a class's grades", () => {
  test.each<[warning: string, rows: StudentClassGrade[], more?: Partial<ClassGradeEntry>]>([
    ['grade_fillClass', [typed(1, 15)], { schoolClass: { ClassID: 0 } }],
    ['grade_fillExamType', [typed(1, 15)], { examType: { ExamTypeID: 0 } }],
    ['grade_fillExamType', [typed(1, 15)], { examType: { ExamTypeID: 3 } }],
    ['grade_fillCourse', [typed(1, 15)], { course: { CourseID: 0 } }],
    ['grade_maxScoreWarning', [typed(1, 18), typed(2, 25), typed(3, 12)]],
    ['grade_maxScoreWarning', [typed(1, -25, { IsNegatived: true })]],
    ['grade_notCorrectGrade', [typed(1, -2)], { maxScore: ' ' }],
    ['grade_fillMaxScore', [typed(1, 0)], { maxScore: ' ' }],
    ['grade_notCorrectGrade', [typed(1, 15), typed(2, '1-8')]],
    ['grade_fillMaxScore', [typed(1, 15)], { maxScore: '2-0' }],
    ['grade_noGradeChanged', [typed(1, ''), typed(2, NaN), typed(3, null)]],
    ['grade_noGradeChanged', [{ StudentID: 1, Grade: 15, GradeType: null }], { examType: { ExamTypeID: qualitative } }],
  ])('%s: nothing is stored', (warning, rows, more = {}) => {
    expect(save(rows, more)).toBeUndefined()
    expect([message(), scores()]).toEqual([warning, []])
  })

  test('are new ones with each save, a typed 0 too, and come back as the fresh list', () => {
    const rows = [typed(1, '۱۲٫۵'), typed(2, 0), typed(3, null)]
    const fresh = save(rows)
    expect(fresh?.map(({ LastGrade, Avg, Grade }) => [LastGrade, Avg, Grade])).toEqual([
      [12.5, 12.5, undefined],
      [0, 0, undefined],
      [undefined, undefined, undefined],
    ])
    // A second tap on the button stores nothing, and says nothing else.
    expect([save(fresh ?? []), message()]).toEqual([undefined, 'global_insertSuccessfully'])
    expect(db.get('Grade', 1)).toMatchObject({
      MaxScore: 20,
      IsExam: false,
      IsSync: false,
      FK_SchoolID: 4,
      ScoreOutputType: 1,
    })
    save(rows)
    expect(scores()).toEqual([12.5, 0, 12.5, 0])
  })

  test('stay typed when the device is full', () => {
    device.whileStorageFails(() => expect(save([typed(1, 15)])).toBeUndefined())
    expect([message(), scores()]).toEqual(['global_notStored', []])
  })

  test('as levels keep the scale of 20 and their type through a correction', () => {
    const level = { StudentID: 1, Grade: 15, NewGradeType: 'good' as const }
    save([level], { examType: { ExamTypeID: qualitative }, maxScore: undefined, description: 'well done' })
    prepareUpload('Grade', db.notSynced('Grade')).store([{ ClientGradeID: 1, GradeID: 70 }])
    const stored = db.get('Grade', 1)
    expect(stored).toMatchObject({ Score: 15, MaxScore: 20, Description: 'well done', IsSync: true })
    Grade.InsertClientGrades([{ ClientGradeID: 1, FK_StudentID: 1, Score: 10, MaxScore: null }])
    expect(db.query('Grade')).toMatchObject([{ Score: 10, MaxScore: 20, Description: 'well done', IsSync: false }])
    Grade.InsertClientGrades([{ ClientGradeID: 1, IsDeleted: true }])
    expect([Grade.GetByClientGradeID(1), Grade.GetNotSynced().length]).toEqual([undefined, 1])
  })

  test('count as unsaved only while something is entered, also after a restart', () => {
    const isUnsaved = (ScoreInputType: number, row: Partial<StudentClassGrade>) =>
      Grade.CheckClassGradeIsHaveNewData({ ScoreInputType }, [{ StudentID: 1, ...row }])
    for (const NewGrade of [undefined, null, '', NaN]) expect(isUnsaved(1, { NewGrade })).toBe(false)
    for (const NewGrade of [0, '15', '1-8']) expect(isUnsaved(1, { NewGrade })).toBe(true)
    expect(isUnsaved(0, { NewGrade: 5 })).toBe(false)
    expect([isUnsaved(0, { NewGradeType: 'weak' }), isUnsaved(0, { NewGradeType: null })]).toEqual([true, false])
    expect([
      Grade.CheckClassGradeIsHaveNewData(undefined, [typed(1, 5)]),
      Grade.CheckClassGradeIsHaveNewData({}),
    ]).toEqual([false, false])
  })
})

describe("an exam's sheet", () => {
  const open = () => {
    const { Exam: exam, StudentList } = Exam.GetExamStudents(1, 10, 5)
    if (!exam) throw new Error('The exam is not stored.')
    return { exam, rows: StudentList }
  }
  const fill = (...given: (number | string | null | 'absent')[]) => {
    const { exam, rows } = open()
    return Grade.InsertExamGrade(
      rows.map((row, at) =>
        given[at] === 'absent' ? { ...row, Grade: 0, IsAbsent: 1 } : { ...row, Grade: given[at], IsAbsent: 0 },
      ),
      exam,
      5,
      7,
    )
  }
  const exam = (FK_ExamType: number | undefined, MaxScore: number) => {
    Exam.InsertClientExams([{ FK_SemesterID: 5, FK_CourseID: 6, FK_ExamType, MaxScore, Status: 3 }])
    prepareUpload('Exam', db.notSynced('Exam')).store([{ ClientExamID: 1, ExamID: 90 }])
  }

  test('holds one grade per student, on whatever day it is saved again, and marks the exam as graded', () => {
    exam(quantitative, 10)
    const before = open()
    expect(fill(8, 'absent', null)).toBe(1)
    expect(db.get('Exam', 1)).toMatchObject({ Status: 4, IsSync: false })
    jest.setSystemTime(new Date(2024, 0, 12))
    fill(null, 7, 0)
    // A sheet that was opened before the first save knows no device ids.
    Grade.InsertExamGrade(before.rows.map((row) => ({ ...row, Grade: 9 })).slice(2), before.exam, 5, 7)
    expect(db.query('Grade')).toMatchObject([
      { FK_StudentID: 1, IsAbsent: 0, FK_ExamID: 90, MaxScore: 10, Date: '2024-01-12 00:00:00.000' },
      { FK_StudentID: 2, Score: 7, IsAbsent: 0 },
      { FK_StudentID: 3, Score: 9 },
    ])
    expect(db.get('Grade', 1)?.Score).toBeUndefined()
  })

  test('writes only what was entered: a newer grade of a colleague stays', () => {
    exam(quantitative, 10)
    fill(8, 'absent')
    const { exam: opened, rows } = open()
    db.InsertItems('Grade', [
      { ClientGradeID: 1, Score: 9, IsSync: true },
      { ClientGradeID: 2, IsSync: true },
    ])
    const [first, second, third] = rows
    if (!first || !second || !third) throw new Error('The sheet lacks students.')
    Grade.InsertExamGrade([first, second, { ...third, Grade: '-0,5', IsNegatived: true }], opened, 5, 7)
    expect(db.query('Grade')).toMatchObject([
      { Score: 9, IsSync: true },
      { IsAbsent: 1, IsSync: true },
      { Score: -0.5, IsSync: false },
    ])
  })

  test('says what its exam says, as long as it waits to be sent', () => {
    exam(quantitative, 10)
    fill(8, 'absent')
    const [sent] = db.query('Grade', { FK_StudentID: 2 })
    db.InsertItems('Grade', [{ ClientGradeID: sent?.ClientGradeID, IsSync: true }])
    const [stored] = db.query('Exam')
    if (!stored) throw new Error('The exam is not stored.')
    const change = { FK_CourseID: 7, MaxScore: 12, Status: 2, StartDate: '2024-01-11 08:00:00.000' }
    expect(Exam.saveExam(change, {}, { exam: stored, links: [] })).toBe(true)
    expect(db.query('Exam')).toMatchObject([{ ...change, Status: 4 }])
    expect(db.query('Grade')).toMatchObject([
      { Score: 8, FK_CourseID: 7, MaxScore: 12, IsSync: false },
      { IsAbsent: 1, FK_CourseID: 6, MaxScore: 10, IsSync: true },
    ])
  })

  test('is stored whole or not at all', () => {
    exam(quantitative, 10)
    expect([fill(8, 10.5), message()]).toEqual([-1, 'grade_maxScoreWarning'])
    expect([fill(8, 'x'), message()]).toEqual([-1, 'grade_notCorrectGrade'])
    device.whileStorageFails(() => expect([fill(8), message()]).toEqual([-1, 'global_notStored']))
    expect([scores(), db.get('Exam', 1)?.Status]).toEqual([[], 3])
  })

  test.each([qualitative, undefined])(
    'takes levels on their own scale, whatever maximum the exam has (type %s)',
    (type) => {
      exam(type, 10)
      expect(fill(18)).toBe(1)
      expect(db.get('Grade', 1)).toMatchObject({ Score: 18, MaxScore: 20 })
    },
  )
})

test.each([
  ['20', '1', true, false],
  ['20', '3', true, true],
  ['20', '20', true, true],
  ['20', '21', false, false],
  ['20', '123', false, false],
  ['20', '۲۰', true, true],
  ['100', '99', true, true],
  ['100', '10', true, false],
  ['100', '101', false, false],
  [undefined, '500', true, false],
  [' ', '5', false, false],
])('of a maximum of %s, "%s" typed: fits %s, complete %s', (maximum, text, isValidGrade, isNextStep) => {
  expect(GetIsValidGrade(maximum, text)).toEqual({ isValidGrade, isNextStep })
})

test('levels read from scores', () => {
  const levels = [18, 17.99, 10, 9.5, -2, null, NaN].map((score) => Grade.GetQualitativeTypeByScore(score))
  expect(levels).toEqual(['best', 'good', 'weak', 'needMoreTry', 'needMoreTry', undefined, undefined])
  expect([Grade.GetQualitativeScoreByType('needMoreTry'), Grade.GetQualitativeScoreByType('x')]).toEqual([0, undefined])
})
