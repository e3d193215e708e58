import { colors } from '../config/colors'
import { db } from '../database/db'
import { not } from '../database/filter'
import type { ToStore } from '../database/tables'
import { DISCIPLINARY, type DisciplinaryModel } from '../database/tables/disciplinary'
import { disciplinary_negative, disciplinary_positive } from '../texts/keys'
import { readWholeNumber } from '../utils/digits'
import { firstUpdateDate, writtenKind } from './common/kinds'
import { newestFirst, orNothing } from './common/lists'
import { storeOwn } from './common/ownRecords'
import { findStudents, Students, studentsOfLesson } from './students'

const { ENCOURAGE, PUNISHMENT } = DISCIPLINARY.DISCIPLINARY_TYPE

/** Scores of the server may have fractions, whose sum is 0.3 and not 0.30000000000000004. */
const sumOf = (rows: readonly DisciplinaryModel[], type: number) =>
  Number(rows.reduce((sum, row) => sum + (row.Type === type ? (row.Score ?? 0) : 0), 0).toPrecision(12))

const sumsOf = (rows: readonly DisciplinaryModel[]) => ({
  Encourage: sumOf(rows, ENCOURAGE),
  Punishment: sumOf(rows, PUNISHMENT),
})

/** A student's records of a day, the latest change first. */
function ofDay(studentID: number, date: string) {
  const rows = db.onDay('Disciplinary', studentID, date)
  if (rows.length === 0) return rows // Most students of a school have none.
  return newestFirst(
    rows.filter(({ IsDeleted }) => !IsDeleted),
    ({ UpdateDate }) => UpdateDate,
  )
}

export const Disciplinary = {
  ...writtenKind('Disciplinary'),
  GetFirstUpdateDate: (semesterID: number) => firstUpdateDate('Disciplinary', semesterID),

  /** A new record of the teacher, ready to be stored. Only a whole number counts as its score. */
  addDisciplinary: ({
    score = '',
    ...fields
  }: Pick<ToStore<'Disciplinary'>, 'FK_StudentID' | 'FK_CreatorUserID' | 'FK_SemesterID' | 'Type' | 'Date'> &
    Pick<ToStore<'Disciplinary'>, 'Title' | 'Description'> & { score?: string }): ToStore<'Disciplinary'> => ({
    ...fields,
    Score: readWholeNumber(score),
    IsUpdated: false,
    IsDeleted: false,
  }),

  /** Stores records of the teacher, new, changed or marked as deleted. */
  InsertClientDisciplinary: (records: readonly ToStore<'Disciplinary'>[]) => void storeOwn('Disciplinary', records),

  /** The students of a class, or of all for the class id 0, each with the sums of the day. */
  GetClassDisciplinaryStudent: (classID: number | null | undefined, date: string, searchText?: string) =>
    studentsOfLesson(classID, searchText, date)?.map((student) => {
      const { Encourage, Punishment } = Disciplinary.GetDisciplinaryByStudentDate(student.StudentID, date)
      return { ...student, Positive: Encourage, Negative: Punishment }
    }),

  /**
   * Only students with records on that day, with these records and their class; the latest change comes first. The class id 0
   * stands for all classes of a school.
   */
  GetAllDisciplinaryStudentByDate(
    classID: number | null | undefined,
    date: string,
    searchText?: string,
    schoolID?: number,
  ) {
    const found = findStudents(classID, searchText, schoolID)?.flatMap((student) => {
      const DisciplinaryList = Disciplinary.GetAllDisciplinaryByStudentDate(student.StudentID, date)
      if (!DisciplinaryList) return []
      return [{ ...student, Class: Students.GetClassOf(student.StudentID, classID), DisciplinaryList }]
    })
    return found && newestFirst(found, ({ DisciplinaryList: [latest] }) => latest?.UpdateDate)
  },

  GetDisciplinaryByStudentDate: (studentID: number, date: string) => sumsOf(ofDay(studentID, date)),
  GetAllDisciplinaryByStudentDate: (studentID: number, date: string) => orNothing(ofDay(studentID, date)),

  /** A student's records of the semester, the newest day first. */
  GetStudentDisciplinary: (studentID: number, semesterID: number) =>
    db.QueryByMultiFilter(
      'Disciplinary',
      [{ FK_StudentID: studentID, FK_SemesterID: semesterID, IsDeleted: not(true) }],
      'Date',
    ),

  /** A student's sums of the semester. */
  GetAllDisciplinaryByStudent: (studentID: number, semesterID: number) =>
    sumsOf(Disciplinary.GetStudentDisciplinary(studentID, semesterID)),

  GetAttributeDisciplinary: (type?: number | null) =>
    type === ENCOURAGE
      ? { color: colors.text_green, text: disciplinary_positive }
      : { color: colors.text_red, text: disciplinary_negative },

  GetLastID: () => db.greatestKey('Disciplinary'),
  // These two give the record itself, also a deleted one.
  IsExistByClientDisciplinaryID: (deviceID: number) => db.get('Disciplinary', deviceID),
  IsExistByDisciplinaryID: (serverID: number) => db.with('Disciplinary', 'DisciplinaryID', serverID)[0],
}
