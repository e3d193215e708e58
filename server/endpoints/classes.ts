/*
 * Downloads a semester's classes, courses and students and stores them, unlike the online lists of
 * `classManagement`, whose response words it partly shares. Three endpoints come ready from
 * `semesterDownload`. Students need a function of their own, because each one carries a nested
 * class list and the caller gets the students back.
 */
import { ApiLabel } from '../../config/constants'
import type { ToStore } from '../../database/tables'
import { Class } from '../../stores/class'
import { ClassCourse } from '../../stores/classCourse'
import { Course } from '../../stores/course'
import { Students, type StudentRecord } from '../../stores/students'
import { readRows } from '../readRows'
import { pagedDownload } from '../records'
import { course_response, school_class_response, student_response } from './classManagement'
import { semesterDownload } from './common'

export const class_course_response = {
  classCourseSuccess: 'classCourseSuccess',
  classCourseError: 'classCourseError',
} as const

const v1 = ApiLabel()

export const callGetSchoolClass = semesterDownload(
  school_class_response,
  'Class',
  `${v1}SchoolClass/GetSchoolClassBySemesterID`,
  Class.Insert,
)

/** Which courses are taught in which classes. */
export const callGetClassCourse = semesterDownload(
  class_course_response,
  'ClassCourse',
  `${v1}ClassCourse/GetClassCoursesBySemesterID`,
  ClassCourse.Insert,
)

export const callGetCourse = semesterDownload(
  course_response,
  'Course',
  `${v1}Course/GetCoursesBySemesterID`,
  Course.Insert,
)

/** Students come with the classes in which they are. */
const withClasses = (student: ToStore<'Student'>): StudentRecord => {
  // `Reflect.get` reads the key whatever the row's type declares, and gives undefined when it is
  // missing.
  const classes: unknown = Reflect.get(student, 'ClassList')
  // The new `ClassList` must follow the spread to replace the raw one. Null becomes undefined, but
  // an empty list is still read as a list.
  return { ...student, ClassList: classes == null ? undefined : readRows('Class', classes) }
}

/** `result` holds the students of all pages. */
export async function callGetStudents(userID: number, token: string, semesterID: number, updateDate?: string) {
  const students: StudentRecord[] = []
  const answer = await pagedDownload(student_response, {
    table: 'Student',
    call: { userID, token, path: `${v1}Student/GetStudentsBySemesterID`, query: { semesterID } },
    scope: semesterID,
    updateDate,
    // Runs for each page. Should `Insert` throw, the page isn't added to `students` either.
    store(page) {
      const records = page.map(withClasses)
      Students.Insert(records)
      students.push(...records)
    },
  })
  // Pages of 50 and 20 give 70 students. After a failure the answer keeps its own `result`, and
  // pages stored before it stay stored.
  return { ...answer, result: answer.ok ? students : answer.result }
}
