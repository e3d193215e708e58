/*
 * Describes the stored students, and names both their columns and the further fields that screens
 * put on a student object. The row type follows the columns alone, so those further fields are not
 * part of StudentModel. Rows are scoped by the student's current semester.
 */
import { describeTable, fieldNames, type RowOf } from '../describe'

export const studentTable = describeTable({
  name: 'Student',
  key: 'StudentID',
  scope: 'FK_CurrentSemesterID',
  columns: {
    StudentID: 'int',
    FK_SchoolID: 'int',
    FK_CurrentBaseID: 'int',
    FK_CurrentSemesterID: 'int',
    FK_BirthCityID: 'int',
    FK_ProfileImageID: 'int',
    CurrentBaseName: 'text',
    CurrentSemesterName: 'text',
    FirstName: 'text',
    LastName: 'text',
    FirstNameNumberOrder: 'text',
    LastNameNumberOrder: 'text',
    Username: 'text',
    Email: 'text',
    ImageUrl: 'text',
    Cellphone: 'text',
    IsDeleted: 'flag',
    UpdateDate: 'text',
    CreateDate: 'text',
    ClassIDs: 'ids',
  },
})
export type StudentModel = RowOf<typeof studentTable>

/**
 * GRADELIST and TEMP_GRADELIST are the same field, 'GradeList', and both disciplinary lists are
 * 'DisciplinaryList': on one object, writing through either name replaces what the other holds.
 */
export const STUDENT = {
  TABLE_NAME: studentTable.name,
  ...fieldNames(studentTable.columns),
  CLASSLIST: 'ClassList',
  GRADELIST: 'GradeList',
  ATTENDANCELIST: 'AttendanceList',
  DISCIPLINARYLIST: 'DisciplinaryList',
  // What lists for screens add to a copy of the student.
  TEMP_LASTGRADE: 'LastGrade',
  TEMP_AVG: 'Avg',
  TEMP_GRADE: 'Grade',
  TEMP_GRADELIST: 'GradeList',
  TEMP_ATTENDANCE: 'Attendance',
  TEMP_DISCIPLINARY_NEGATIVE: 'Negative',
  TEMP_DISCIPLINARY_POSITIVE: 'Positive',
  TEMP_DISCIPLINARY_LIST: 'DisciplinaryList',
  TEMP_CELLPHONE_FATHER: 'CellphoneFather',
  TEMP_CELLPHONE_MOTHER: 'CellphoneMother',
  TEMP_HAS_PARENTS: 'HasParents',
} as const
