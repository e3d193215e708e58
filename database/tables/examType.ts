import { describeTable, fieldNames, type RowOf } from '../describe'

/** The kinds of grades that a school defines. */
export const examTypeTable = describeTable({
  name: 'ExamType',
  key: 'ExamTypeID',
  columns: {
    ExamTypeID: 'int',
    FK_SchoolID: 'int',
    Name: 'text',
    ScoreInputType: 'int',
    ScoreOutputType: 'int',
    Status: 'int',
    Weight: 'double',
    IsSingle: 'int',
    IsDeleted: 'flag',
    UpdateDate: 'text',
    CreateDate: 'text',
  },
})
export type ExamTypeModel = RowOf<typeof examTypeTable>

export const EXAMTYPE = {
  TABLE_NAME: examTypeTable.name,
  ...fieldNames(examTypeTable.columns),
  /** The values of `IsSingle`: for class grades or for exams. */
  ISSINGLE_TYPE: { CLASS: 1, EXAM: 0 },
  TYPE: { CLASS: false, EXAM: true },
} as const
