import { describeTable, fieldNames, type RowOf } from '../describe'

export const schoolTable = describeTable({
  name: 'School',
  key: 'SchoolID',
  scope: 'FK_CurrentSemesterID',
  columns: {
    SchoolID: 'int',
    Name: 'text',
    Manager: 'text',
    FK_CurrentSemesterID: 'int',
    CurrentSemesterName: 'text',
    FK_SchoolTypeID: 'int',
    Tel: 'text',
    Address: 'text',
    Description: 'text',
    IsDeleted: 'flag',
    UpdateDate: 'text',
    CreateDate: 'text',
    Type: 'int',
  },
})
export type SchoolModel = RowOf<typeof schoolTable>

export const SCHOOL = {
  TABLE_NAME: schoolTable.name,
  ...fieldNames(schoolTable.columns),
  CLASSLIST: 'ClassList',
  CATEGORYLIST: 'CategoryList',
  /** In the public school a teacher makes classes and students of their own; every other type is an ordinary school. */
  SCHOOL_TYPE: { NONE: 0, PUBLIC_SCHOOL: 1 },
} as const
