import { db } from '../database/db'
import { Class } from './class'
import { downloadedKind } from './common/kinds'
import { DistinctByProp, live } from './common/lists'

export const ClassCourse = {
  ...downloadedKind('ClassCourse'),

  /** The classes that have a course, each once. */
  GetClassListByCourseID: (courseID: number) =>
    DistinctByProp(db.live('ClassCourse', { FK_CourseID: courseID }), 'FK_ClassID').flatMap(
      ({ FK_ClassID }) => Class.GetByClassID(FK_ClassID) ?? [],
    ),

  /** The courses that one of the classes has, each once. */
  GetCourseListByClassIDList: (classIDs: readonly number[]) =>
    DistinctByProp(db.live('ClassCourse', { FK_ClassID: classIDs }), 'FK_CourseID').flatMap(
      ({ FK_CourseID }) => live(db.get('Course', FK_CourseID)) ?? [],
    ),

  GetCourseListByClassID: (classID: number) => ClassCourse.GetCourseListByClassIDList([classID]),

  getCourseOfClassBySchoolID: (schoolID: number) =>
    ClassCourse.GetCourseListByClassIDList((Class.GetBySchoolID(schoolID) ?? []).map(({ ClassID }) => ClassID)),
}
