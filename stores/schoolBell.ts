import { db } from '../database/db'
import { downloadedKind } from './common/kinds'
import type { SchoolBellModel } from '../database/tables/schoolBell'
import { readDate } from '../utils/dates'
import { orNothing } from './common/lists'

/** The moment of a day at which a bell rings ("7:30"). A time that can't be read is neither before nor after another. */
const momentOf = (day: string, time?: string | null) => readDate(`${day.slice(0, 10)} ${time}`)?.getTime() ?? NaN

export const SchoolBell = {
  ...downloadedKind('SchoolBell'),

  /** The bells of a day, those of every day and those of just this one, as they ring one after the other. */
  GetSchoolBellBySchoolID(schoolID: number, semesterID: number | null | undefined, date: string) {
    const bells = db.live('SchoolBell', { FK_SchoolID: schoolID, SemesterId: semesterID })
    const ofDay = bells.filter(({ Date }) => !Date || Date.slice(0, 10) === date.slice(0, 10))
    const placeOf = ({ StartTime }: SchoolBellModel) => momentOf(date, StartTime) || Infinity // Unreadable ones come last.
    return orNothing([...ofDay].sort((one, other) => placeOf(one) - placeOf(other)))
  },

  /** Whether this bell has rung by a moment of its day ("2026-12-25 09:05:03"). One without a lesson behind it never does. */
  hasRung({ StartTime, EndTime }: SchoolBellModel, at: string) {
    const begin = momentOf(at, StartTime)
    return begin < momentOf(at, EndTime) && begin <= momentOf(at, at.slice(11))
  },

  /** Whether a moment lies within the lesson of this bell. */
  isRunning: (bell: SchoolBellModel, at: string) =>
    SchoolBell.hasRung(bell, at) && momentOf(at, at.slice(11)) < momentOf(at, bell.EndTime),
}
