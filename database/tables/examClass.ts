/*
 * Describes which classes sit an exam, with the row type and the name constants derived from it. A
 * row refers to its exam by device id and by server id, and its scope leads through the device id
 * to the exam, where the semester stands.
 */
import { describeTable, fieldNames, writtenColumns, type RowOf } from '../describe'

/** A class that sits an exam. */
export const examClassTable = describeTable({
  name: 'ExamClass',
  key: 'ClientExamClassID',
  serverId: 'ExamClassID',
  indexes: ['FK_ClientExamID', 'FK_ExamID'],
  parents: [{ table: 'Exam', serverId: 'FK_ExamID', deviceId: 'FK_ClientExamID' }],
  scope: { table: 'Exam', id: 'FK_ClientExamID' },
  once: { columns: ['FK_ClientExamID', 'FK_ClassID'] },
  columns: {
    ClientExamClassID: 'int',
    ExamClassID: 'int',
    FK_ClientExamID: 'int',
    FK_ExamID: 'int',
    FK_ClassID: 'int',
    Status: 'int',
    ...writtenColumns,
    IsSync: 'bool',
  },
})
export type ExamClassModel = RowOf<typeof examClassTable>

export const EXAMCLASS = {
  TABLE_NAME: examClassTable.name,
  ...fieldNames(examClassTable.columns),
  CLASS: 'Class',
} as const
