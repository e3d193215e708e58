import { describeTable, fieldNames, writtenColumns, type RowOf } from '../describe'

/** A class grade, or a grade of an exam (`IsExam`). */
export const gradeTable = describeTable({
  name: 'Grade',
  key: 'ClientGradeID',
  serverId: 'GradeID',
  indexes: ['FK_StudentID', 'FK_ClientExamID', 'FK_ExamID'],
  parents: [{ table: 'Exam', serverId: 'FK_ExamID', deviceId: 'FK_ClientExamID' }],
  scope: 'FK_SemesterID',
  once: { columns: ['FK_ClientExamID', 'FK_StudentID'], where: 'IsExam' },
  together: ['Score', 'IsAbsent', 'IsNegatived', 'MaxScore'],
  columns: {
    ClientGradeID: 'int',
    GradeID: 'int',
    FK_SchoolID: 'int',
    FK_StudentID: 'int',
    FK_ExamType: 'int',
    FK_CourseID: 'int',
    FK_ClientExamID: 'int',
    FK_ExamID: 'int',
    FK_SemesterID: 'int',
    FK_CreatorUserID: 'int',
    FK_UpdatorUserID: 'int',
    ScoreInputType: 'int',
    ScoreOutputType: 'int',
    IsExam: 'flag',
    Score: 'double',
    MaxScore: 'double',
    /** A text here; exams and exam types hold a number. */
    Weight: 'text',
    Description: 'text',
    IsImportant: 'bool',
    /** 1 for a student who missed the exam. */
    IsAbsent: 'int',
    DeletedIp: 'text',
    UpdatedIp: 'text',
    Status: 'int',
    Visibility: 'int',
    IsDeliver: 'int',
    IsShowAvg: 'int',
    IsParentSee: 'flag',
    IsNegatived: 'flag',
    IsStudentSee: 'flag',
    TeacherComment: 'text',
    Date: 'text',
    ...writtenColumns,
  },
})
export type GradeModel = RowOf<typeof gradeTable>

export const GRADE = {
  TABLE_NAME: gradeTable.name,
  ...fieldNames(gradeTable.columns),
  TEMP_EXAMTYPE: 'ExamType',
  TEMP_AVG: 'avg',
  SCORETYPE: { QUALITATIVE: 0, QUANTITATIVE: 1 },
} as const

/** How a grade stands against the student's average. */
export const grade_compare = { Bigger: 1, Smaller: 2 } as const
