import { db } from '../../database/db'
import type { ToStore, WrittenTable } from '../../database/tables'
import { openTestDatabase } from '../../tests/support/database'
import { Exam } from '../exam'
import { discardRefused, refusedRecords } from '../refused'
import { changedSince, dropOutdated, hasArrived, outdate, startDownload } from './arrivals'
import { storeDownloaded } from './downloads'
import { changeOf, softDelete, storeOwn, takeBack } from './ownRecords'
import { leaveSemester } from './semesters'
import { teacher } from './teacher'
import { prepareUpload } from './uploads'

const [me, colleague] = [7, 8]

beforeEach(() => {
  openTestDatabase()
  teacher.set(me)
  jest.useFakeTimers({ now: new Date(2024, 0, 10, 8) })
})
afterEach(() => jest.useRealTimers())

/** What leaves with the next upload. */
const leaving = (name: WrittenTable) => prepareUpload(name, db.notSynced(name)).records

describe('what exists once', () => {
  const grade = (more: ToStore<'Grade'>): ToStore<'Grade'> => ({
    FK_StudentID: 1,
    FK_ExamID: 70,
    FK_SemesterID: 5,
    IsExam: true,
    ...more,
  })
  const enter = (Score: number) =>
    storeOwn('Grade', [{ ...grade({ Score, FK_CreatorUserID: me }), FK_ClientExamID: 1 }])
  beforeEach(() => storeDownloaded('Exam', [{ ExamID: 70 }]))

  test.each<[string, WrittenTable, ToStore<'Attendance'>, ToStore<'Attendance'>]>([
    [
      'a mark',
      'Attendance',
      { FK_StudentID: 1, FK_CreatorUserID: me, Date: '2024-01-10 08:00', BellId: 3, Type: 1 },
      { AttendanceID: 90, Date: '2024-01-10 00:00', Type: 0 },
    ],
    [
      'a class of an exam',
      'ExamClass',
      Object({ FK_ClientExamID: 1, FK_ExamID: 70, FK_ClassID: 2 }),
      Object({ ExamClassID: 90 }),
    ],
  ])('%s that was written on two phones becomes one record', (_case, name, own, stored) => {
    storeOwn(name, [own])
    storeDownloaded(name, [{ ...own, ...stored }])
    const rows = db.query(name)
    expect(rows).toHaveLength(1)
    expect(rows[0]).toMatchObject({
      [`${name}ID`]: 90,
      IsSync: false,
      ...(own.Type === undefined ? {} : { Type: own.Type }),
    })
  })

  test('a grade that waits joins a colleague’s and leaves as a change of it', () => {
    enter(18)
    storeDownloaded('Grade', [grade({ GradeID: 90, Score: 12, FK_CreatorUserID: colleague, Description: 'theirs' })])
    expect(leaving('Grade')).toMatchObject([
      { GradeID: 90, Score: 18, Description: 'theirs', FK_CreatorUserID: colleague },
    ])
    expect(db.query('Grade')).toHaveLength(1)
  })

  test('of two at the service the later one counts, and only the teacher’s own is taken away', () => {
    const [mine, theirs] = [
      { GradeID: 90, FK_CreatorUserID: me },
      { GradeID: 91, FK_CreatorUserID: colleague },
    ]
    storeDownloaded('Grade', [
      grade({ ...mine, UpdateDate: '2024-01-01' }),
      grade({ ...theirs, UpdateDate: '2024-01-02' }),
    ])
    expect(db.query('Grade')).toMatchObject([
      { GradeID: 90, IsDeleted: true, IsSync: false },
      { GradeID: 91, IsDeleted: false },
    ])
    storeDownloaded('Grade', [
      grade({ ...mine, FK_StudentID: 2, GradeID: 92, UpdateDate: '2024-01-03' }),
      grade({ ...theirs, FK_StudentID: 2, GradeID: 93, UpdateDate: '2024-01-02' }),
    ])
    expect(db.query('Grade').slice(2)).toMatchObject([
      { GradeID: 92, IsDeleted: false },
      { GradeID: 93, IsDeleted: false },
    ])
  })

  test.each([[[94, 95]], [[95, 94]]])(
    'of two of one second every phone keeps the same one, in whichever order they come: %j',
    (ids) => {
      for (const GradeID of ids)
        storeDownloaded('Grade', [grade({ GradeID, FK_CreatorUserID: me, UpdateDate: '2024-01-01' })])
      expect(db.query('Grade', { IsDeleted: false })).toMatchObject([{ GradeID: 95 }])
    },
  )

  test('of two links at the service every phone keeps the same one, also where the other one waits', () => {
    const link = (ExamClassID: number) => ({ ExamClassID, FK_ExamID: 70, FK_ClassID: 2, UpdateDate: '2024-01-01' })
    storeDownloaded('ExamClass', [link(80)])
    storeOwn('ExamClass', [{ ClientExamClassID: 1 }])
    storeDownloaded('ExamClass', [link(81)])
    expect(db.query('ExamClass')).toMatchObject([
      { ExamClassID: 80, IsDeleted: true },
      { ExamClassID: 81, IsDeleted: false },
    ])
  })

  test('files that haven’t arrived yet are no doubles of each other; class grades may stand several times', () => {
    storeDownloaded('Assignment', [{ AssignmentID: 50 }])
    storeDownloaded(
      'AssignmentAttachment',
      [1, 2].map((id) => ({ AssignmentAttachmentID: id, FK_AssignmentID: 50, FK_AttachmentID: 90 + id })),
    )
    storeDownloaded(
      'Grade',
      [1, 2].map((id) => grade({ GradeID: id, FK_ExamID: undefined, IsExam: false })),
    )
    expect([db.notSynced('AssignmentAttachment'), db.notSynced('Grade')]).toEqual([[], []])
  })

  test.each<[string, string, ToStore<'Attendance'>]>([
    ['that waits', '2024-01-02', {}],
    ['that another phone has sent', '2024-01-03', { AttendanceID: 91 }],
    ['that another phone has sent before', '2024-01-01', { AttendanceID: 89 }],
  ])('an absence that parents have excused stays excused beside a mark %s', (_case, UpdateDate, ids) => {
    const excuse = { Status: 2, ParentComment: 'ill', TeacherComment: 'get well', IsTeacherSee: false }
    const mark = { FK_StudentID: 1, FK_CreatorUserID: me, Date: '2024-01-10 00:00', BellId: 3, Status: 0 }
    if (ids.AttendanceID) storeDownloaded('Attendance', [{ ...mark, ...ids, UpdateDate }])
    else storeOwn('Attendance', [mark])
    storeDownloaded('Attendance', [{ ...mark, ...excuse, AttendanceID: 90, UpdateDate: '2024-01-02' }])
    expect(db.query('Attendance', { IsDeleted: false })).toMatchObject([excuse])
  })

  test('a colleague’s grade that can’t be changed is asked for anew once the change is discarded', () => {
    const theirs = () => [grade({ GradeID: 90, Score: 12, FK_CreatorUserID: colleague, UpdateDate: '2024-01-01' })]
    storeDownloaded('Grade', theirs())
    const first = startDownload('Grade', 5)
    first.brought(theirs())
    first.finish()
    storeOwn('Grade', [{ ClientGradeID: 1, Score: 18, TeacherComment: 'mine' }])
    prepareUpload('Grade', db.notSynced('Grade')).refuse()
    expect(leaving('Grade')).toMatchObject([{ Score: 18 }])
    prepareUpload('Grade', db.notSynced('Grade')).refuse()
    const underWay = startDownload('Grade', 5)
    underWay.brought(theirs())
    refusedRecords().forEach(discardRefused)
    underWay.finish()
    expect([db.notSynced('Grade'), changedSince('Grade', 5)]).toEqual([[], '0001-01-01 24:00:00'])
    storeDownloaded('Grade', theirs())
    expect(db.query('Grade')).toMatchObject([{ Score: 12, TeacherComment: undefined, IsDeleted: false }])
    outdate(['Grade'])
    startDownload('Grade', 5, '2023-12-10').finish() // Nobody can tell whether it would have come before that day.
    expect(hasArrived('Grade', 5, '2023-11-01')).toBe(false)
  })
})

describe('a change', () => {
  const exam = { ExamID: 70, Name: 'exam', Status: 2, Location: 'hall' }
  beforeEach(() => storeDownloaded('Exam', [{ ...exam }]))

  test('holds in its own columns, and leaves the others as the service has them', () => {
    storeOwn('Exam', [{ ClientExamID: 1, Name: 'renamed', Location: null }])
    storeDownloaded('Exam', [{ ...exam, Name: 'theirs', Status: 4 }])
    expect(leaving('Exam')).toMatchObject([{ Name: 'renamed', Status: 4, Location: null }])
    storeOwn('Exam', [{ Name: 'new', Location: null }])
    expect(leaving('Exam')).toMatchObject([{ Location: null }, { Location: undefined }])
  })

  test.each<[WrittenTable, object, object, object]>([
    ['Grade', { GradeID: 90, Score: 12, IsAbsent: 0 }, { Score: 15 }, { Score: 0, IsAbsent: 1 }],
    [
      'Attendance',
      { AttendanceID: 90, Type: 1, DelayTime: 10 },
      { Type: 0, DelayTime: null },
      { Type: 1, DelayTime: 40 },
    ],
  ])('of a score or of minutes says the whole: %s', (name, before, own, theirs) => {
    storeDownloaded(name, [{ ...before }])
    storeOwn(name, [{ [`Client${name}ID`]: 1, ...own }])
    storeDownloaded(name, [{ ...before, ...theirs }])
    expect(leaving(name)).toMatchObject([{ ...before, ...own }])
  })

  test('takes nothing along that its box has shown and the teacher has left alone', () => {
    const remark = { DisciplinaryID: 70, FK_StudentID: 1, Title: 'late', Score: 1 }
    storeDownloaded('Disciplinary', [remark])
    const [seen] = db.query('Disciplinary')
    const others = { Title: 'too late', Description: 'again' } // Written on another phone.
    storeDownloaded('Disciplinary', [{ ...remark, ...others }])
    const shown = { Title: 'late', Description: '' }
    if (seen) storeOwn('Disciplinary', [changeOf('Disciplinary', seen, { ...shown, Score: 2 })])
    expect(leaving('Disciplinary')).toMatchObject([{ ...others, Score: 2 }])
  })

  test('of a score holds with its maximum and its sign', () => {
    const grade = { GradeID: 70, FK_StudentID: 1, Score: 12, MaxScore: 20, IsNegatived: false }
    storeDownloaded('Grade', [grade])
    const [seen] = db.query('Grade')
    storeDownloaded('Grade', [{ ...grade, Score: -3, MaxScore: 10, IsNegatived: true }]) // On another phone.
    const own = { Score: 18, MaxScore: 20, IsNegatived: false }
    if (seen) storeOwn('Grade', [changeOf('Grade', seen, own)])
    expect(leaving('Grade')).toMatchObject([own])
  })

  test('brings a record back that a colleague has deleted, with what belongs to it', () => {
    const link = { ExamClassID: 80, FK_ExamID: 70, FK_ClassID: 2 }
    storeDownloaded('ExamClass', [{ ...link }])
    Exam.saveExam({ Name: 'renamed' }, {}, { exam: Exam.IsExistByExamID(70)!, links: db.query('ExamClass') })
    storeDownloaded('Exam', [{ ...exam, IsDeleted: true }])
    storeDownloaded('ExamClass', [{ ...link, IsDeleted: true }])
    expect([...leaving('Exam'), ...leaving('ExamClass')]).toMatchObject([
      { ExamID: 70, Name: 'renamed', IsDeleted: false },
      { ExamClassID: 80, IsDeleted: false },
    ])
  })

  test('that was refused is taken back at once; what may have arrived is deleted there', () => {
    storeOwn('Note', [{ Title: 'refused' }, { Title: 'lost' }, { Title: 'other' }])
    const [refused, lost, other] = db.notSynced('Note')
    prepareUpload('Note', [refused!]).refuse()
    prepareUpload('Note', [lost!])
    prepareUpload('Note', [lost!, other!]).refuse() // Because of one of them.
    takeBack('Note', db.query('Note'))
    expect(db.query('Note')).toMatchObject([{ Title: 'lost', IsDeleted: true }])
    prepareUpload('Note', db.notSynced('Note')).refuse()
    expect(db.query('Note')).toEqual([])
  })

  test('of a deletion nothing is sent but that', () => {
    softDelete('Exam', db.query('Exam'))
    storeDownloaded('Exam', [{ ...exam, Name: 'theirs' }])
    expect(leaving('Exam')).toMatchObject([{ Name: 'exam', IsDeleted: true }])
  })
})

describe('two schools', () => {
  const schools = [
    { SchoolID: 1, FK_CurrentSemesterID: 11 },
    { SchoolID: 2, FK_CurrentSemesterID: 22 },
  ]
  const download = (semester: number, assignments: readonly ToStore<'Assignment'>[], since?: string) => {
    const run = startDownload('Assignment', semester, since)
    storeDownloaded('Assignment', assignments)
    run.brought(assignments)
    run.finish()
  }
  const titles = () => db.query('Assignment').map(({ Title }) => Title)
  const old = (id: number, FK_SemesterID: number) => ({
    AssignmentID: id,
    Title: `old ${id}`,
    FK_SemesterID,
    UpdateDate: '2023-10-01',
  })
  beforeEach(() => {
    db.InsertItems('School', schools)
    download(11, [old(1, 11)])
    download(22, [old(2, 22)])
  })

  test('that a download has finished is noted for each, also when it brought nothing', () => {
    expect([11, 22, 33].map((id) => hasArrived('Assignment', id))).toEqual([true, true, false])
    download(33, [], '2024-01-01')
    expect(['2023-12-31', '2024-01-02'].map((date) => hasArrived('Assignment', 33, date))).toEqual([false, true])
    outdate(['Assignment'])
    expect([hasArrived('Assignment', 11, '2023-01-01'), changedSince('Assignment', 11)]).toEqual([
      true,
      '0001-01-01 24:00:00',
    ])
    download(11, [], '2023-12-10') // What has changed since the first one up to this day is still missing.
    expect(hasArrived('Assignment', 11, '2023-11-01')).toBe(false)
  })

  test('one that is asked for everything takes nothing older from the other', () => {
    outdate(['Assignment'])
    download(11, [], '2023-12-10')
    download(22, [old(3, 22)])
    dropOutdated(['Assignment'])
    expect(titles()).toEqual(['old 1', 'old 3'])
  })

  test('a new semester in one takes nothing from the other', () => {
    storeDownloaded(
      'AssignmentClass',
      [1, 2].map((id) => ({ AssignmentClassID: id, FK_AssignmentID: id, FK_ClassID: 5 })),
    )
    leaveSemester(1, 11, 12)
    expect([titles(), db.query('AssignmentClass').length]).toEqual([['old 2'], 1])
    expect([hasArrived('Assignment', 11), hasArrived('Assignment', 22)]).toEqual([false, true])
  })
})
