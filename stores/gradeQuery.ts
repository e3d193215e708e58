import { db } from '../database/db'
import type { ToStore } from '../database/tables'
import { GRADE } from '../database/tables/grade'
import { CompareWithAvg, GetAllGrade, GetCreateDateLastGrade, GetGradeAvg } from './classGrades'
import { writtenKind } from './common/kinds'
import { live } from './common/lists'
import { storeOwn, writable } from './common/ownRecords'
import { qualitativeMaxScore } from './qualitativeScale'

/** The row that a record changes. A student has one grade in an exam, on whatever day; class grades are always new. */
function storedGrade({ ClientGradeID, IsExam, FK_ClientExamID, FK_StudentID }: ToStore<'Grade'>) {
  const stored = db.get('Grade', ClientGradeID)
  if (stored || !IsExam || !FK_ClientExamID) return stored
  return db.live('Grade', { FK_ClientExamID, FK_StudentID, IsExam: true })[0]
}

/** The stored grades. The rules of entering them stand above, in `Grade`, since they also need exams and students. */
export const GradeQuery = {
  ...writtenKind('Grade'),
  GetAllGrade,
  GetCreateDateLastGrade,
  GetGradeAvg,
  CompareWithAvg,

  /** Stores grades that the teacher has entered, corrected or marked as deleted. */
  InsertClientGrades: (records: readonly ToStore<'Grade'>[]) =>
    db.write(() => {
      const own = records.map((record) => {
        const stored = storedGrade(record)
        const grade = writable(record)
        if (stored) grade.ClientGradeID = stored.ClientGradeID
        // A correction may carry neither the type nor a maximum.
        const inputType = grade.ScoreInputType ?? stored?.ScoreInputType
        if (inputType === GRADE.SCORETYPE.QUALITATIVE) grade.MaxScore = qualitativeMaxScore
        return grade
      })
      storeOwn('Grade', own)
    }),

  GetByClientGradeID: (deviceID?: number | null) => live(db.get('Grade', deviceID)),
  GetGradesByStudentID: (studentID: number) => db.live('Grade', { FK_StudentID: studentID }),

  GetLastClientGradeID: () => db.greatestKey('Grade'),
  // These two give the record itself, also a deleted one.
  IsExistByClientGradeID: (deviceID: number) => db.get('Grade', deviceID),
  IsExistByGradeID: (serverID: number) => db.with('Grade', 'GradeID', serverID)[0],
}
