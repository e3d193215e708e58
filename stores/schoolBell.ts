import { db } from '../database/db'
import { downloadedKind } from './common/kinds'
import { orNothing } from './common/lists'

export const SchoolBell = {
  ...downloadedKind('SchoolBell'),

  /** The bells of a day: those of every day, and those of just this one. */
  GetSchoolBellBySchoolID(schoolID: number, semesterID: number | null | undefined, date: string) {
    const bells = db.live('SchoolBell', { FK_SchoolID: schoolID, SemesterId: semesterID })
    return orNothing(bells.filter(({ Date }) => !Date || Date.slice(0, 10) === date.slice(0, 10)))
  },
}
