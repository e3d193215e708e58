import { db } from '../database/db'
import type { ToStore } from '../database/tables'
import type { StudentModel } from '../database/tables/student'
import { createFinder } from '../utils/finder'
import { fullName, type Named } from '../utils/fullName'
import { Class, type NewClassRecord } from './class'
import { GetAllGrade, GetCreateDateLastGrade, GetGradeAvg } from './classGrades'
import { downloadedKind } from './common/kinds'
import { live, orNothing } from './common/lists'
import { School } from './school'
import type { StudentClassGrade } from './studentClassGrade'

/** A student as the server sends them, with the records of their classes. */
export type StudentRecord = ToStore<'Student'> & { ClassList?: readonly ToStore<'Class'>[] | null }

type Ordered = Pick<ToStore<'Student'>, 'StudentID' | 'FirstNameNumberOrder' | 'LastNameNumberOrder'>
const orderText = (student: Ordered) => (student.LastNameNumberOrder ?? '') + (student.FirstNameNumberOrder ?? '')

/** The order of every list of students: the server's order texts, compared as texts. */
export const inNameOrder = <Student extends Ordered>(students: readonly Student[]) =>
  [...students].sort((a, b) => {
    const [first, second] = [orderText(a), orderText(b)]
    return first === second ? (a.StudentID ?? 0) - (b.StudentID ?? 0) : first < second ? -1 : 1
  })

function findByName<Person extends Named>(people: readonly Person[], searchText: string) {
  const isFound = createFinder(searchText)
  return people.filter((person) => isFound(fullName(person)))
}

/**
 * The students of a class, or for the class id 0 all of a school, or all that are stored; a search text keeps those whom it
 * finds. Nothing when there is no such class.
 */
export function findStudents(classID?: number | null, searchText?: string, schoolID?: number) {
  const schoolClass = Class.GetByClassID(classID)
  const students = classID
    ? schoolClass && (schoolClass.StudentIDs ?? []).flatMap((id) => db.get('Student', id) ?? [])
    : db.query('Student', schoolID === undefined ? undefined : { FK_SchoolID: schoolID })
  return students && searchText ? findByName(students, searchText) : students
}

/** Whom the school lists in a class now. A student who came without classes is where the class says. */
export const isInClass = ({ ClassIDs, IsDeleted }: StudentModel, classID?: number | null) =>
  !IsDeleted && (!classID || (ClassIDs?.includes(classID) ?? true))

/** Something stands in the class book about this student on the day of a date. */
const isMarkedOn = (date: string, studentID: number) =>
  [
    ...db.onDay('Attendance', studentID, date),
    ...db.onDay('Disciplinary', studentID, date),
    ...db.with('Grade', 'FK_StudentID', studentID).filter((grade) => grade.Date?.slice(0, 10) === date.slice(0, 10)),
  ].some(({ IsDeleted }) => !IsDeleted)

/**
 * The students of a lesson in their order. Who has left the class or the school is there only on days with a mark, so that
 * the history stays.
 */
export function studentsOfLesson(classID?: number | null, searchText?: string, date?: string) {
  const students = findStudents(classID, searchText)?.filter(
    (student) => isInClass(student, classID) || (date && isMarkedOn(date, student.StudentID)),
  )
  return students && inNameOrder(students)
}

/** The students of a lesson with their latest grade and their average. */
function studentsWithGrades(
  classID: number,
  courseID: number,
  semesterID: number,
  examTypeID: number,
  searchText?: string,
  date?: string,
) {
  const students = classID ? studentsOfLesson(classID, searchText, date) : undefined
  return students?.map((student) => ({
    ...student,
    LastGrade: GetCreateDateLastGrade(student.StudentID, courseID, semesterID, examTypeID),
    Avg: GetGradeAvg(student.StudentID, courseID, semesterID, examTypeID),
  }))
}

/** Takes students off the lists of all classes but theirs. */
function leaveOtherClasses(classesOf: ReadonlyMap<number, readonly number[]>) {
  if (classesOf.size === 0) return
  for (const { ClassID, StudentIDs } of db.query('Class')) {
    const left = StudentIDs?.filter((id) => classesOf.get(id)?.includes(ClassID) ?? true)
    if (left && left.length !== StudentIDs?.length) db.InsertItem('Class', { ClassID, StudentIDs: left })
  }
}

const isInOwnSchool = ({ StudentID, FK_SchoolID }: StudentRecord) =>
  School.IsPublicSchool(School.GetBySchoolID(FK_SchoolID ?? db.get('Student', StudentID)?.FK_SchoolID))

export const Students = {
  ...downloadedKind('Student'),

  /**
   * Also stores the classes that the records name and lists each student in them. Who was listed once stays listed, but for
   * a school of the teacher's own: there the teacher says who is in which class, and a deleted student is in none.
   */
  Insert: (records: readonly StudentRecord[]) =>
    db.write(() => {
      const byClass = new Map<number, ToStore<'Student'>[]>()
      const ownStudents = new Map<number, readonly number[]>()
      for (const record of records) {
        const classes = record.ClassList?.filter(({ ClassID }) => ClassID)
        db.InsertItems('Class', classes ?? [])
        const isOwn = isInOwnSchool(record)
        const ClassIDs = isOwn && record.IsDeleted ? [] : classes?.map(({ ClassID }) => ClassID ?? 0)
        const student = db.InsertItem('Student', { ...record, ClassIDs })
        if (isOwn && ClassIDs) ownStudents.set(student.StudentID, ClassIDs)
        for (const id of ClassIDs ?? []) byClass.set(id, [...(byClass.get(id) ?? []), { StudentID: student.StudentID }])
      }
      for (const [key, students] of byClass) {
        db.AddTOListTable({ table: 'Class', key, list: 'StudentIDs' }, students, 'Student')
      }
      leaveOtherClasses(ownStudents)
    }),

  GetByStudentID: (studentID?: number | null) => live(db.get('Student', studentID)),
  /** Whom a record is about, even if the school has deleted them since. */
  GetOfRecord: (studentID?: number | null) => db.get('Student', studentID),
  GetAllStudents: () => db.query('Student'),

  /** The class in which a student is met: the one that is open, or else the first of theirs. */
  GetClassOf(studentID: number, openClassID?: number | null) {
    const listed = () =>
      db
        .query('Class')
        .filter(({ StudentIDs }) => StudentIDs?.includes(studentID))
        .map(({ ClassID }) => ClassID)
    const ids = db.get('Student', studentID)?.ClassIDs ?? listed()
    return Class.GetByClassID(ids.find((id) => id === openClassID) ?? ids[0])
  },

  /** Writes what the record carries, such as the classes in which a student is left. */
  UpdateStudentClassList: (record: ToStore<'Student'>) => db.InsertItem('Student', record),

  /** Takes a student out of one class, as far as the two are stored. */
  LeaveClass: (studentID: number, classID: number) =>
    db.write(() => {
      const { ClassIDs } = db.get('Student', studentID) ?? {}
      const { StudentIDs } = db.get('Class', classID) ?? {}
      if (ClassIDs)
        db.InsertItem('Student', { StudentID: studentID, ClassIDs: ClassIDs.filter((id) => id !== classID) })
      if (StudentIDs)
        db.InsertItem('Class', { ClassID: classID, StudentIDs: StudentIDs.filter((id) => id !== studentID) })
    }),

  DeleteByStudentID: (studentID: number) =>
    db.write(() => {
      db.DeleteRow('Student', { StudentID: studentID })
      leaveOtherClasses(new Map([[studentID, []]]))
    }),

  GetStudentGrades: (...question: Parameters<typeof GetAllGrade>) => ({
    Avg: GetGradeAvg(...question),
    GradeList: GetAllGrade(...question),
  }),

  GetStudentByClassID: studentsWithGrades,

  /** The same as rows in which grades are entered. */
  GetClassGradeStudent(...question: Parameters<typeof studentsWithGrades>): StudentClassGrade[] | undefined {
    const rows = studentsWithGrades(...question)?.map(
      ({ StudentID, FirstName, LastName, ImageUrl, LastGrade, Avg }) => ({
        StudentID,
        FirstName,
        LastName,
        ImageUrl,
        LastGrade,
        Avg,
        IsDeleted: false,
      }),
    )
    return rows?.length ? rows : undefined
  },

  GetProfileStudents: (students: readonly StudentModel[] = []) =>
    orNothing(
      inNameOrder(students).map(({ StudentID, FirstName, LastName, ImageUrl }) => ({
        StudentID,
        FirstName,
        LastName,
        ImageUrl,
      })),
    ),

  /** For a sheet in which students are ticked. */
  addIsCheckedToStudentList<Entry extends { readonly StudentID: number }>(
    students: readonly Entry[],
    chosenIDs: readonly number[],
  ) {
    const chosen = new Set(chosenIDs)
    return students.map((student) => ({ ...student, isChecked: chosen.has(student.StudentID) }))
  },

  GetStudentsBySearchText: <Person extends Named>(people: readonly Person[] | undefined, text: string) =>
    orNothing(findByName(people ?? [], text)),
}

// Records for class management

export const getStudentIDsStringForApi = (students: readonly { readonly StudentID?: number | null }[] = []) =>
  students.map(({ StudentID }) => StudentID).join()

export const getStudentTmpObject = (FirstName: string, LastName: string, schoolClass: NewClassRecord) => ({
  FirstName,
  LastName,
  FK_SchoolID: schoolClass.FK_SchoolID,
  FK_CurrentSemesterID: schoolClass.FK_SemesterID,
  FK_CurrentBaseID: schoolClass.FK_BaseID,
})

type Cellphone = string | null | undefined
export const getStudentTmpObjectByNumbers = (
  StudentID: number,
  CellphoneFather: Cellphone,
  CellphoneMother: Cellphone,
) => ({
  StudentID,
  CellphoneFather,
  CellphoneMother,
})

/** No student's parents are registered yet; true for an empty class too. */
export const hasInviteParent = (students: readonly { readonly HasParents?: boolean | null }[] = []) =>
  !students.some(({ HasParents }) => HasParents)
