import { store } from '../../state/store'
import { hasArrived } from '../../stores/common/arrivals'
import { School } from '../../stores/school'
import { fetchKind, type FetchedTable } from './download'
import { createProgressListener } from './progress'
import { isOver, runAlone, startRun } from './runs'

/** One kind of record that a screen can't do without. */
export interface Need {
  readonly table: FetchedTable
  /** The semester, or for rights and settings the school. Kinds that come for all schools at once have none. */
  readonly id?: number
  /** For what grows daily: from when on. */
  readonly since?: string
}

export const isMissing = ({ table, id, since }: Need) => !hasArrived(table, id, since)

/** Fetches what is missing; false when not all of it came. A run that is under way may bring it, too. */
export async function fetchMissing(needs: readonly Need[]) {
  const run = startRun(needs.length, createProgressListener(), { isPatient: true })
  await runAlone(run, async () => {
    for (const need of needs.filter(isMissing)) {
      const { table, id = 0, since } = need
      const { userID, token } = store.getState().userData
      // The service finds a school's rights by its semester.
      const asked = table === 'Capability' ? School.GetBySchoolID(id)?.FK_CurrentSemesterID : id
      if (!isOver(run) && asked !== undefined) await fetchKind(run, { userID, token, since }, table, asked)
    }
  })
  return !needs.some(isMissing)
}
