import { describeTable, fieldNames, type RowOf } from '../describe'

export const courseTable = describeTable({
  name: 'Course',
  key: 'CourseID',
  scope: { table: 'School', id: 'FK_SchoolID' },
  columns: {
    CourseID: 'int',
    FK_SchoolID: 'int',
    Name: 'text',
    Type: 'int',
    Code: 'text',
    Unit: 'int',
    Summery: 'text',
    IsDeleted: 'flag',
    UpdateDate: 'text',
    CreateDate: 'text',
  },
})
export type CourseModel = RowOf<typeof courseTable>

export const COURSE = {
  TABLE_NAME: courseTable.name,
  ...fieldNames(courseTable.columns),
  // Fields of the server's course records that are not stored.
  STATUS: 'Status',
  CLASSLIST: 'ClassList',
  FK_CLASSBASEID: 'FK_ClassBaseID',
  ISDELETE: 'IsDelete',
  PCOURSEID: 'CourseId',
} as const

/** Field names of a course in the server's lists for class management. */
export const COURSE_TEMP = {
  COURSEID: 'CourseID',
  FK_SCHOOLID: 'FK_SchoolID',
  FK_CLASSBASEID: 'FK_ClassBaseID',
  NAME: 'Name',
} as const
