/*
 * Describes the encouragements and punishments of students, and derives the row type and the name
 * constants from the description. Rows carry a device id as key and the server's id beside it.
 */
import { describeTable, fieldNames, writtenColumns, type RowOf } from '../describe'

/** An encouragement or a punishment. */
export const disciplinaryTable = describeTable({
  name: 'Disciplinary',
  key: 'ClientDisciplinaryID',
  serverId: 'DisciplinaryID',
  indexes: ['FK_StudentID'],
  days: { of: 'FK_StudentID', date: 'Date' },
  scope: 'FK_SemesterID',
  columns: {
    ClientDisciplinaryID: 'int',
    DisciplinaryID: 'int',
    FK_StudentID: 'int',
    FK_CreatorUserID: 'int',
    FK_SemesterID: 'int',
    Title: 'text',
    Description: 'text',
    Score: 'double',
    Type: 'int',
    Date: 'text',
    IsUpdated: 'bool',
    ...writtenColumns,
  },
})
export type DisciplinaryModel = RowOf<typeof disciplinaryTable>

/**
 * In DISCIPLINARY_TYPE a punishment is 0, so a test for truth would treat it like a missing type.
 */
export const DISCIPLINARY = {
  TABLE_NAME: disciplinaryTable.name,
  ...fieldNames(disciplinaryTable.columns),
  DISCIPLINARY_TYPE: { ENCOURAGE: 1, PUNISHMENT: 0, NONE: 2 },
} as const
