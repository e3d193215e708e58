import { describeTable, fieldNames, type RowOf } from '../describe'

export const classTable = describeTable({
  name: 'Class',
  key: 'ClassID',
  scope: 'FK_SemesterID',
  columns: {
    ClassID: 'int',
    Name: 'text',
    FK_SchoolID: 'int',
    FK_SemesterID: 'int',
    FK_BaseID: 'int',
    IsDeleted: 'bool',
    UpdateDate: 'text',
    CreateDate: 'text',
    /** Who has ever been in the class, in the order of joining: a student's own classes tell only where they are now. */
    StudentIDs: 'ids',
  },
})
export type ClassModel = RowOf<typeof classTable>

export const CLASS = {
  TABLE_NAME: classTable.name,
  ...fieldNames(classTable.columns),
  COURSELIST: 'CourseList',
  STUDENTLIST: 'StudentList',
  GALLERYLIST: 'GalleryList',
} as const

/** Field names of a class of the teacher's own school, as it is sent to the server. */
export const CLASS_NEW_TEMP = {
  CLASSID: 'ClassID',
  NAME: 'Name',
  CLASS_BASE_NAME: 'ClassBaseName',
  FK_BASEID: 'FK_BaseID',
  COURSE_LIST: 'CourseList',
  FK_IMAGEID: 'FK_ImageID',
  IMAGE_URL: 'ImageUrl',
  FK_SCHOOLID: 'FK_SchoolID',
  FK_SEMESTERID: 'FK_SemesterID',
} as const
