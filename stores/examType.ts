import { db } from '../database/db'
import { GRADE } from '../database/tables/grade'
import { downloadedKind } from './common/kinds'
import { live, orNothing } from './common/lists'

/** How the grades of a type are entered and shown: as one of four levels or as a number. */
export const examTypes = GRADE.SCORETYPE

export const ExamType = {
  ...downloadedKind('ExamType'),

  GetByExamTypeID: (examTypeID?: number | null) => live(db.get('ExamType', examTypeID)),

  /** The types of a school for class grades or for exams (`EXAMTYPE.ISSINGLE_TYPE`). */
  GetTypeScore: (schoolID: number, isSingle: number) =>
    orNothing(db.live('ExamType', { FK_SchoolID: schoolID, IsSingle: isSingle })),
}
