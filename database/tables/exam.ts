/*
 * Describes the exams of a semester, and derives the row type and the name constants from the
 * description. ClientExamID is the key on this device; ExamID is the server's id.
 */
import { describeTable, fieldNames, writtenColumns, type RowOf } from '../describe'

export const examTable = describeTable({
  name: 'Exam',
  key: 'ClientExamID',
  serverId: 'ExamID',
  scope: 'FK_SemesterID',
  columns: {
    ClientExamID: 'int',
    ExamID: 'int',
    FK_CreatorUserID: 'int',
    FK_SemesterID: 'int',
    FK_CourseID: 'int',
    FK_ExamType: 'int',
    Name: 'text',
    Description: 'text',
    MaxScore: 'double',
    Weight: 'double',
    StartDate: 'text',
    FinishDate: 'text',
    Location: 'text',
    IsCancel: 'int',
    Type: 'int',
    Status: 'int',
    ...writtenColumns,
    IsSync: 'bool',
  },
})
export type ExamModel = RowOf<typeof examTable>

/**
 * FK_CREATORID is a second name for the column FK_CreatorUserID. IsCancel is a whole number in the
 * table, which is why EXAM_ISCANCEL gives 1 and 0 instead of booleans.
 */
export const EXAM = {
  TABLE_NAME: examTable.name,
  ...fieldNames(examTable.columns),
  FK_CREATORID: 'FK_CreatorUserID',
  EXAMTYPE: 'ExamType',
  COURSE_NAME: 'CourseName',
  EXAM_STATUS: { None: 0, CancellExam: 1, FutureExam: 2, PastExam: 3, Done: 4 },
  EXAM_ISCANCEL: { True: 1, False: 0 },
  EXAM_TYPE: { ExamAnnounced: 0, ScoreMustEnter: 1, None: 2 },
} as const
