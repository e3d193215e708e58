import { store } from '../../state/store'
import { hasArrived } from '../../stores/common/arrivals'
import { School } from '../../stores/school'
import { fetchKind, type FetchedTable } from './download'
import { createProgressListener } from './progress'
import { isOver, runAlone, startRun, type Run } from './runs'

/** One kind of record that a screen can't do without. */
export interface Need {
  readonly table: FetchedTable
  /** The semester, or for rights and settings the school. Kinds that come for all schools at once have none. */
  readonly id?: number
  /** For what grows daily: from when on. */
  readonly since?: string
}

export const isMissing = ({ table, id, since }: Need) => !hasArrived(table, id, since)

async function fetchEach(run: Run, needs: readonly Need[]) {
  for (const { table, id = 0, since } of needs) {
    const { userID, token } = store.getState().userData
    // The service finds a school's rights by its semester.
    const asked = table === 'Capability' ? School.GetBySchoolID(id)?.FK_CurrentSemesterID : id
    if (!isOver(run) && asked !== undefined) await fetchKind(run, { userID, token, since }, table, asked)
  }
}

/** Fetches what is missing; false when not all of it came. A run that is under way may bring it, too. */
export async function fetchMissing(needs: readonly Need[]) {
  const run = startRun(needs.length, createProgressListener(), { isPatient: true })
  await runAlone(run, () => fetchEach(run, needs.filter(isMissing)))
  return !needs.some(isMissing)
}

/** Fetches what others have changed of what is here. Nobody waits for it: it comes last, and gives way to the teacher. */
export async function fetchChanges(needs: readonly Need[]) {
  const run = startRun(needs.length, undefined, { isPatient: true })
  const arrived = needs.filter((need) => !isMissing(need))
  await runAlone(run, () => fetchEach(run, arrived))
}
