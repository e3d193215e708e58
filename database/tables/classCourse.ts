/*
 * Describes the link between a class, a course and a teacher, and builds the name constants from
 * it. A row holds no semester of its own: its scope leads through FK_ClassID to the class, which
 * has one.
 */
import { describeTable, fieldNames } from '../describe'

/** Which course is taught in which class, and by whom. */
export const classCourseTable = describeTable({
  name: 'ClassCourse',
  key: 'ClassCourseID',
  scope: { table: 'Class', id: 'FK_ClassID' },
  columns: {
    ClassCourseID: 'int',
    Title: 'text',
    Description: 'text',
    FK_ClassID: 'int',
    FK_CourseID: 'int',
    FK_TeacherID: 'int',
    StartDate: 'text',
    EndDate: 'text',
    Type: 'int',
    IsCancel: 'flag',
    Status: 'int',
    IsDeleted: 'flag',
    UpdateDate: 'text',
    CreateDate: 'text',
  },
})

export const CLASSCOURSE = { TABLE_NAME: classCourseTable.name, ...fieldNames(classCourseTable.columns) } as const
