import { db } from '../database/db'
import { course_chooseCourse, course_noCourseExist } from '../texts/keys'
import { t } from '../texts/translator'
import { Class, type OfferedCourse } from './class'
import { ClassCourse } from './classCourse'
import { downloadedKind } from './common/kinds'
import { live } from './common/lists'

/** What the grade tab keeps of its course. The id 0 asks to choose one; without an id the class has none. */
export interface CourseEntry {
  CourseID?: number
  Name: string
}

export const Course = {
  ...downloadedKind('Course'),

  GetByCourseID: (courseID?: number | null) => live(db.get('Course', courseID)),
  GetCourseList: (classID?: number | null) =>
    classID == null ? undefined : ClassCourse.GetCourseListByClassID(classID),

  /** What the grade tab shows before a course of the class is chosen. */
  GetCurrentClassGradeCourse(_schoolID?: number | null, classID?: number | null): CourseEntry | undefined {
    const schoolClass = Class.GetByClassID(classID)
    if (!schoolClass) return undefined
    return ClassCourse.GetCourseListByClassID(schoolClass.ClassID).length > 0
      ? { CourseID: 0, Name: t(course_chooseCourse) }
      : { Name: t(course_noCourseExist) }
  },

  addIsCheckedToCourseList<Offered extends OfferedCourse>(
    courses: readonly Offered[] = [],
    chosen: readonly Pick<OfferedCourse, 'CourseID'>[] = [],
  ) {
    const ids = new Set(chosen.map(({ CourseID }) => CourseID))
    return courses.map(({ CourseID, Name, FK_SchoolID, FK_ClassBaseID }) => ({
      CourseID,
      Name,
      FK_SchoolID,
      FK_ClassBaseID,
      isChecked: ids.has(CourseID),
    }))
  },
}
