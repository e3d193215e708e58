/*
 * Checks schools, users, classes and students together, because each is read through the others: a
 * user gets the ids of stored schools, and inserting students also fills the class rows. Each test
 * starts on a newly opened database, inserts partial records as a download would bring them, and
 * reads the result through the stores. Attendance, disciplinary marks, grades and notes come in
 * where a lesson's student list depends on the day.
 */
import { db } from '../database/db'
import { openTestDatabase } from '../tests/support/database'
import { translator } from '../texts/translator'
import { Attendance } from './attendance'
import { Class } from './class'
import { Disciplinary } from './disciplinary'
import { Note } from './note'
import { School, getEnglishSchool } from './school'
import { getStudentIDsStringForApi, hasInviteParent, Students } from './students'
import { User } from './user'

let device: ReturnType<typeof openTestDatabase>
beforeEach(() => (device = openTestDatabase()))
// The locale is shared by the whole module, so the test that switches to English would otherwise
// change the texts in those after it.
afterEach(() => (translator.locale = 'fa'))

const publicSchool = { SchoolID: 1, Name: 'public', Type: 1 }
const school = { SchoolID: 2, Name: 'school', FK_CurrentSemesterID: 5 }

test('schools: the one to work in, the public one, and none', () => {
  expect(School.Get()).toBeUndefined()
  // With no school stored, Get gives undefined, the list defaults to empty and the choice is
  // returned untouched.
  expect(School.getCurrentSchool({ SchoolID: 9 }, School.Get())).toEqual({ SchoolID: 9 })
  School.Insert([{ ...publicSchool }, { ...school }, { SchoolID: 3, IsDeleted: true, FK_CurrentSemesterID: 6 }])
  const schools = School.Get()
  expect(schools).toHaveLength(2)
  // Without a choice the first school that isn't public wins, so 2 is taken although 1 stands
  // before it. Cut down to the public school alone, the list falls back to its first entry, 1.
  expect(School.getCurrentSchool(undefined, schools)?.SchoolID).toBe(2)
  expect(School.getCurrentSchool(undefined, schools?.slice(0, 1))?.SchoolID).toBe(1)
  expect(School.getCurrentSchool({ SchoolID: 1 }, schools)?.Name).toBe('public')
  // An id that is not in the list gives back the chosen object itself, name included, rather than
  // another school.
  expect(School.getCurrentSchool({ SchoolID: 9, Name: 'gone' }, schools)).toEqual({ SchoolID: 9, Name: 'gone' })
  expect(School.GetPublicSchool(schools)?.SchoolID).toBe(1)
  expect([School.IsPublicSchool(undefined), School.IsPublicSchool(publicSchool)]).toEqual([false, true])
  // School 3 has semester 6 but is deleted, so that semester leads to no school.
  expect([School.GetBySemesterID(5)?.SchoolID, School.GetBySemesterID(6)]).toEqual([2, undefined])
  expect(School.GetCurrentSchoolList()).toEqual([])
})

test('a user works in all stored schools and is stored without their token', () => {
  const teacher = { UserID: 7, Token: 'secret', Password: 'secret' }
  User.Insert([teacher])
  School.Insert([{ ...school }, { ...publicSchool }])
  // User 7 is stored both before and after the schools, user 8 only after them. Just user 7 ends
  // up with school ids, in the order in which the schools were inserted.
  User.Insert([teacher, { UserID: 8 }])
  expect(User.GetByUserID(7)?.SchoolIDs).toEqual([2, 1])
  expect(User.GetByUserID(8)?.SchoolIDs).toBeUndefined()
  // Searching the whole table as text finds the value under whatever field it might have been
  // stored.
  expect(JSON.stringify(db.query('User'))).not.toContain('secret')
  expect(Object.keys(getEnglishSchool().data)).not.toContain('Password')
})

test('class lists, with the entry for all classes and with ticks by id', () => {
  School.Insert([{ ...school }])
  expect(Class.getCurrentClassList(2)).toBeUndefined()
  Class.Insert([3, 1, 2].map((ClassID) => ({ ClassID, Name: `class ${ClassID}`, FK_SchoolID: 2, FK_SemesterID: 5 })))
  // A partial record is enough to delete a class. The two that remain keep the order of insertion,
  // 3 before 2, not that of their ids.
  Class.Insert([{ ClassID: 1, IsDeleted: true }])
  translator.locale = 'en'
  const entries = Class.getCurrentClassList()
  expect(entries?.map(({ Name }) => Name)).toEqual(['All classes', 'class 3', 'class 2'])
  expect(Class.getCurrentClassList(2, false)).toHaveLength(2)
  // A school without classes still gets the entry for all classes here, whereas
  // getCurrentClassList gave undefined while no class was stored.
  expect(Class.getClassList(99, true)).toMatchObject([{ ClassID: 0, FK_SchoolID: 0 }])
  // Both 0 and an empty string select the entry for all classes. Class 1 is deleted, so its id
  // finds nothing.
  expect([0, '' as const, 2, 1].map((id) => Class.getCurrentClass(entries, 2, id)?.ClassID)).toEqual([
    0,
    0,
    2,
    undefined,
  ])
  const ticked = Class.addIsCheckedToClassList(Class.GetBySchoolID(2), [{ ClassID: 2 }, { ClassID: 3 }])
  // The ticked entries carry their school and semester under FK_SCHOOLID and FK_SEMESTERID,
  // spelled differently from the stored fields.
  expect(ticked).toContainEqual({ ClassID: 2, Name: 'class 2', FK_SCHOOLID: 2, FK_SEMESTERID: 5, isChecked: true })
  expect(ticked.every(({ isChecked }) => isChecked)).toBe(true)
})

describe('students', () => {
  // The apostrophe in the first name makes the searches below prove that a quote in the text does
  // no harm.
  const student = (StudentID: number, order: string, ...classIDs: number[]) => ({
    StudentID,
    FirstName: `First'${StudentID}`,
    LastName: 'Last',
    LastNameNumberOrder: order,
    ClassList: classIDs.map((ClassID) => ({ ClassID })),
  })
  const ofClass = (id: number, searchText?: string) =>
    Students.GetStudentByClassID(id, 1, 5, 1, searchText)?.map(({ StudentID }) => StudentID)

  test('join their classes once, in name order, and leave the one from which they have moved', () => {
    Students.Insert([student(1, '91', 10), student(2, '102', 10)])
    Students.Insert([student(1, '91', 11)])
    device.restart()
    // The row of class 10 still names student 1 after the move to 11, yet the list of class 10
    // leaves them out. StudentIDs alone therefore doesn't tell who is in a class.
    expect(db.get('Class', 10)?.StudentIDs).toEqual([1, 2])
    expect([ofClass(10), ofClass(11), ofClass(12)]).toEqual([[2], [1], undefined])
    expect(Students.GetByStudentID(1)?.ClassIDs).toEqual([11])
    // A search ignores case, outer spaces and the order of the names, and takes "*" literally. No
    // match gives an empty list, while class 12, which has no row, gives undefined.
    expect([ofClass(11, "last FIRST'1 "), ofClass(11, '*')]).toEqual([[1], []])
    Students.DeleteByStudentID(1)
    // A record with only an id doesn't bring a deleted student back into class 11. That class now
    // gives an empty list here, but undefined from GetClassGradeStudent.
    Students.Insert([{ StudentID: 1 }])
    expect([ofClass(10), ofClass(11)]).toEqual([[2], []])
    expect(Students.GetClassGradeStudent(11, 1, 5, 1)).toBeUndefined()
  })

  test('of the teacher’s own school are in exactly the classes that the service names, and deleted ones in none', () => {
    // The students below belong to school 1, so its row with the public type has to be there
    // first.
    School.Insert([{ ...publicSchool }])
    const own = (id: number, ...classIDs: number[]) => ({ ...student(id, `${id}`, ...classIDs), FK_SchoolID: 1 })
    const lists = () => [ofClass(10), ofClass(11)]
    Students.Insert([own(1, 10, 11), own(2, 10), own(3, 10), own(4, 10)])
    // Student 1 now names only class 11 and leaves 10. Student 2 comes without a ClassList and
    // stays where they were. Student 3 is deleted, which outweighs the class that the record still
    // names.
    Students.Insert([own(1, 11), { StudentID: 2, LastName: 'New' }, { ...own(3, 10), IsDeleted: true }])
    expect(lists()).toEqual([[2, 4], [1]])
    Students.LeaveClass(4, 10)
    // Leaving with an unknown student and class must not create a row for either.
    Students.LeaveClass(5, 12)
    expect([lists(), Students.GetByStudentID(4)?.ClassIDs]).toEqual([[[2], [1]], []])
    expect([db.get('Student', 5), db.get('Class', 12)]).toEqual([undefined, undefined])
  })

  test('whom the school has deleted is in a lesson only on days with a mark', () => {
    Students.Insert([1, 2, 3, 4, 5].map((id) => student(id, `${id}`, 10)))
    const day = (number: number) => `2024-01-0${number} 08:00:00.000`
    db.InsertItem('Attendance', { ClientAttendanceID: 1, FK_StudentID: 2, Date: day(1), Type: 0, BellId: 3 })
    // This mark is itself deleted, so student 5 is in no list, not even on day 1.
    db.InsertItem('Attendance', { ClientAttendanceID: 2, FK_StudentID: 5, Date: day(1), Type: 0, IsDeleted: true })
    db.InsertItem('Disciplinary', { ClientDisciplinaryID: 1, FK_StudentID: 3, Date: day(2), Type: 1 })
    db.InsertItem('Grade', { ClientGradeID: 1, FK_StudentID: 4, Date: day(3), Score: 12 })
    Students.Insert([2, 3, 4, 5].map((StudentID) => ({ StudentID, IsDeleted: true })))
    // The four screens must agree on who is in the lesson, whichever kind of record keeps a
    // deleted student there.
    const lists = (date: string) =>
      [
        Attendance.GetClassAttendanceStudent(10, undefined, date),
        Disciplinary.GetClassDisciplinaryStudent(10, date),
        Students.GetClassGradeStudent(10, 1, 5, 1, undefined, date),
        Note.GetClassNoteStudent(10, undefined, date),
      ].map((rows) => rows?.map(({ StudentID }) => StudentID))
    const inAll = (...ids: number[]) => [ids, ids, ids, ids]
    expect([1, 2, 3, 4].map((number) => lists(day(number)))).toEqual([inAll(1, 2), inAll(1, 3), inAll(1, 4), inAll(1)])
    // The deletion came as an id and a flag, so the name stored earlier is still there for old
    // records.
    expect(Students.GetOfRecord(2)?.LastName).toBe('Last')
  })

  test('their latest grade and average leave out exams and other kinds; a typed 0 counts', () => {
    Students.Insert([student(1, '1', 10)])
    const grade = { FK_StudentID: 1, FK_CourseID: 1, FK_SemesterID: 5, FK_ExamType: 1, ScoreInputType: 1, MaxScore: 20 }
    const given = [
      { Score: 12.125, CreateDate: '1' },
      { Score: 15, MaxScore: 30, CreateDate: '2' },
      { Score: 20, IsExam: true, CreateDate: '3' },
      { Score: 20, IsDeleted: true, CreateDate: '3' },
      { Score: 20, ScoreInputType: 0, CreateDate: '4' },
      { Score: 5, MaxScore: 0, CreateDate: '0' },
    ]
    db.InsertItems(
      'Grade',
      given.map((more, at) => ({ ClientGradeID: at + 1, ...grade, ...more })),
    )
    // Scores are brought to a maximum of 20 before averaging: 15 of 30 counts as 10, and (12.125 +
    // 10) / 2 = 11.0625 gives 11.06. The 5 with a maximum of 0 is left out. LastGrade stays the
    // score as typed, 15.
    expect(Students.GetClassGradeStudent(10, 1, 5, 1)).toMatchObject([{ StudentID: 1, LastGrade: 15, Avg: 11.06 }])
    // The grade list is wider than the average: it runs from the newest down and includes the 5
    // whose maximum is 0.
    expect(Students.GetStudentGrades(1, 1, 5, 1).GradeList.map(({ Score }) => Score)).toEqual([20, 15, 12.125, 5])
    db.DeleteTable('Grade', { unsentToo: true })
    expect(Students.GetClassGradeStudent(10, 1, 5, 1)?.[0]?.Avg).toBeUndefined()
    db.InsertItem('Grade', { ClientGradeID: 9, ...grade, Score: 0 })
    // No grades give undefined and a single 0 gives 0, so the average can't be tested by
    // truthiness.
    expect(Students.GetClassGradeStudent(10, 1, 5, 1)?.[0]?.Avg).toBe(0)
  })

  test('small records and searches of class management', () => {
    const names = [{ FirstName: 'Sara', LastName: 'Ahmadi' }]
    expect(Students.GetStudentsBySearchText(names, 'sara a')).toEqual(names)
    expect(Students.GetStudentsBySearchText(names, 'sara b')).toBeUndefined()
    expect([getStudentIDsStringForApi([{ StudentID: 5 }, { StudentID: 12 }]), getStudentIDsStringForApi()]).toEqual([
      '5,12',
      '',
    ])
    // An empty list gives true; one student with HasParents is enough for false, even beside
    // another without it.
    expect([hasInviteParent([]), hasInviteParent([{}, { HasParents: true }])]).toEqual([true, false])
  })
})
