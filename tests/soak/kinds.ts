import type { TableName } from '../../database/tables'

/** Where the words of a record stand, for the kinds that have some. */
export const wordsOf = {
  Attendance: 'TeacherComment',
  Disciplinary: 'Description',
  Note: 'Description',
  Grade: 'TeacherComment',
  Exam: 'Name',
  Assignment: 'Title',
} as const satisfies Partial<Record<TableName, string>>
export type Worded = keyof typeof wordsOf
export const worded = Object.keys(wordsOf) as Worded[] // The type of `keys` loses the names.
