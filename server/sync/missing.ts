import { store } from '../../state/store'
import { hasArrived } from '../../stores/common/arrivals'
import { fetchKind, type FetchedTable } from './download'
import { createProgressListener } from './progress'
import { isOver, runAlone, startRun } from './runs'

/** What a screen needs to know: one kind of record of a semester (or school, for a school's settings and rights). */
export interface Need {
  readonly table: FetchedTable
  readonly id: number | null | undefined
  /** For what grows daily: from when on. */
  readonly since?: string
}

export const isMissing = ({ table, id, since }: Need) => id != null && !hasArrived(table, id, since)

/** Fetches what is missing; false when not all of it came. A run that is under way may bring it, too. */
export async function fetchMissing(needs: readonly Need[]) {
  const run = startRun(needs.length, createProgressListener(), { isPatient: true })
  await runAlone(run, async () => {
    for (const need of needs.filter(isMissing)) {
      const { userID, token } = store.getState().userData
      if (!isOver(run)) await fetchKind(run, { userID, token, since: need.since }, need.table, need.id ?? 0)
    }
  })
  return !needs.some(isMissing)
}
