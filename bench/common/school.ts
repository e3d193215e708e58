/*
 * Makes the records of a school from running numbers alone, without chance, so that each run works
 * on the same data. Remainders and quotients spread the numbers over students, days and kinds, and
 * the IDs of classes and students fit together by the same arithmetic.
 */
import type { ToStore } from '../../database/tables'

/** A large school in the middle of its year. */
export const semesterID = 39
export const teacherID = 7
export const classSize = 40
export const students = 1200
const attendances = 60_000
const grades = 40_000

const two = (number: number) => String(number).padStart(2, '0')
/**
 * Months have 28 days here, so each date exists: day 30 gives `2024-02-03`. After 336 days the
 * dates start again.
 */
export const dayNumber = (day: number) => `2024-${two(1 + (Math.floor(day / 28) % 12))}-${two(1 + (day % 28))} 08:00:00`

/**
 * Every 1,200 numbers make one day with one record per student, so 60,000 fill 50 days. As 1,200
 * divides by 2 and 3, a student has the same kind of record each day: student 1 is late in a bell
 * each time.
 */
export const attendance = (number: number): ToStore<'Attendance'> => {
  const date = dayNumber(Math.floor(number / students))
  return {
    AttendanceID: 1_000_000 + number,
    FK_StudentID: 1 + (number % students),
    SchoolId: 2,
    UserId: 5000 + (number % students),
    UserCreatorFullName: 'مریم احمدی',
    DelayTime: number % 3 === 0 ? 10 : 0,
    FK_SemesterID: semesterID,
    BellId: number % 2 === 0 ? 3 : null,
    BellName: number % 2 === 0 ? 'زنگ اول' : null,
    FK_CreatorUserID: teacherID,
    Date: date,
    IsShortTime: false,
    Type: number % 3 === 0 ? 1 : 0,
    Status: 0,
    IsDeliver: false,
    IsDeleted: false,
    UpdateDate: date,
    CreateDate: date,
  }
}

const grade = (number: number): ToStore<'Grade'> => ({
  GradeID: 2_000_000 + number,
  FK_SchoolID: 2,
  FK_StudentID: 1 + (number % students),
  FK_ExamType: 1 + (number % 4),
  FK_CourseID: 1 + (number % 12),
  FK_SemesterID: semesterID,
  FK_CreatorUserID: teacherID,
  ScoreInputType: 1,
  ScoreOutputType: 1,
  Score: number % 21,
  MaxScore: 20,
  Date: dayNumber(number % 200),
  UpdateDate: dayNumber(number % 200),
  CreateDate: dayNumber(number % 200),
})

const list = <T>(length: number, make: (number: number) => T) => Array.from({ length }, (_, number) => make(number))

/**
 * Built as soon as the module is loaded. Class 2 holds the students 41 to 80, and student 41 names
 * class 2 in turn; change both sides together.
 */
export const records = {
  School: list(2, (number): ToStore<'School'> => ({
    SchoolID: 1 + number,
    Name: 'دبیرستان',
    FK_CurrentSemesterID: semesterID + number,
  })),
  Class: list(students / classSize, (number): ToStore<'Class'> => ({
    ClassID: 1 + number,
    Name: `کلاس ${number}`,
    FK_SchoolID: 2,
    FK_SemesterID: semesterID,
    StudentIDs: list(classSize, (at) => 1 + number * classSize + at),
  })),
  Student: list(students, (number): ToStore<'Student'> => ({
    StudentID: 1 + number,
    FK_SchoolID: 2,
    FK_CurrentSemesterID: semesterID,
    FirstName: 'زهرا',
    LastName: `کریمی ${number}`,
    LastNameNumberOrder: String((number * 7919) % 10_000).padStart(5, '0'),
    FirstNameNumberOrder: '00001',
    ClassIDs: [1 + Math.floor(number / classSize)],
  })),
  Capability: list(30, (number): ToStore<'Capability'> => ({ CapabilityID: 40 + number, FK_SchoolID: 2 })),
  Attendance: list(attendances, attendance),
  Grade: list(grades, grade),
}
