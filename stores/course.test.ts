/*
 * Checks which courses and classes the links between them lead to, and which entry the grade tab
 * starts with. Classes, courses and links are stored as downloads, some deleted or pointing
 * nowhere, and the lists are then asked for from both sides.
 */
import { course_chooseCourse, course_noCourseExist } from '../texts/keys'
import { t } from '../texts/translator'
import { openTestDatabase } from '../tests/support/database'
import { Class } from './class'
import { ClassCourse } from './classCourse'
import { Course } from './course'

beforeEach(() => openTestDatabase())

test('the courses of classes, and the classes of a course', () => {
  Class.Insert([1, 2, 3, 4].map((ClassID) => ({ ClassID, FK_SchoolID: 9, IsDeleted: ClassID === 3 })))
  Course.Insert([11, 12, 13].map((CourseID) => ({ CourseID, Name: `c${CourseID}`, IsDeleted: CourseID === 13 })))
  // Pairs of class and course. Class 1 keeps just course 11: its link to 12 is deleted, course 13
  // is deleted and 14 isn't stored. Class 4 has nothing but the deleted 13.
  const links = [
    [2, 12],
    [1, 11],
    [2, 11],
    [1, 12, true],
    [1, 13],
    [3, 12],
    [1, 14],
    [4, 13],
  ] as const
  ClassCourse.Insert(
    links.map(([FK_ClassID, FK_CourseID, IsDeleted], at) => ({
      ClassCourseID: at + 1,
      FK_ClassID,
      FK_CourseID,
      IsDeleted,
    })),
  )
  const ids = (courses: ReturnType<typeof Course.GetCourseList>) => courses?.map(({ CourseID }) => CourseID)
  expect(ids(Course.GetCourseList(1))).toEqual([11])
  expect(ids(Course.GetCourseList(0))).toEqual([])
  expect(Course.GetCourseList()).toBeUndefined()
  // Both classes have 11, which is listed once; 12 comes first because its link does.
  expect(ids(ClassCourse.GetCourseListByClassIDList([1, 2]))).toEqual([12, 11])
  expect(ids(ClassCourse.getCourseOfClassBySchoolID(9))).toEqual([12, 11])
  expect(ClassCourse.getCourseOfClassBySchoolID(8)).toEqual([])
  expect(ClassCourse.GetClassListByCourseID(12).map(({ ClassID }) => ClassID)).toEqual([2])

  expect(Course.GetCurrentClassGradeCourse(9, 1)).toEqual({ CourseID: 0, Name: t(course_chooseCourse) })
  expect(Course.GetCurrentClassGradeCourse(9, 4)).toEqual({ Name: t(course_noCourseExist) })
  expect(Course.GetCurrentClassGradeCourse(9, 0)).toBeUndefined()
})

test('chosen courses are ticked in whatever order they were chosen', () => {
  const offered = [1, 2, 3].map((CourseID) => ({ CourseID, Name: 'x' }))
  // Course 9 isn't offered, so choosing it adds no row.
  const rows = Course.addIsCheckedToCourseList(offered, [{ CourseID: 9 }, { CourseID: 3 }, { CourseID: 1 }])
  expect(rows.map(({ isChecked }) => isChecked)).toEqual([true, false, true])
})
