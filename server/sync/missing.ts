import { credentials } from '../../state/store'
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

/** What tells a need from all others. */
export const nameOf = ({ table, id, since = '' }: Need) => `${table} ${id ?? ''} ${since}`

export const isMissing = ({ table, id, since }: Need) => !hasArrived(table, id, since)

async function fetchNeed(run: Run, { table, id = 0, since }: Need) {
  const [userID, token] = credentials()
  // The service finds a school's rights by its semester.
  const asked = table === 'Capability' ? School.GetBySchoolID(id)?.FK_CurrentSemesterID : id
  return asked === undefined ? undefined : fetchKind(run, { userID, token, since }, table, asked)
}

/** Fetches what is missing; false when not all of it came. A run that is under way may bring it, too. */
export async function fetchMissing(needs: readonly Need[]) {
  const run = startRun(needs.length, createProgressListener(), { isPatient: true })
  await runAlone(run, async () => {
    for (const need of needs.filter(isMissing)) await fetchNeed(run, need)
  })
  return !needs.some(isMissing)
}

/** The changes that nobody has asked for yet, each with the run that will. */
const waiting = new Map<string, { readonly run: Run; readonly hasCome: Promise<boolean | undefined> }>()

/** On a slow line one opening comes after another: what still waits for its turn isn't asked for a second time. */
function fetchInTurn(need: Need) {
  const name = nameOf(need)
  const known = waiting.get(name)
  if (known && !isOver(known.run)) return known.hasCome
  const run = startRun(1, undefined, { isPatient: true })
  const hasCome = runAlone(run, async () => {
    if (waiting.get(name)?.run === run) waiting.delete(name)
    const answer = await fetchNeed(run, need)
    return isOver(run) || !answer?.isError // Whatever has taken its place brings the same.
  })
  waiting.set(name, { run, hasCome })
  return hasCome
}

/**
 * Fetches what others have changed of what is here; false when not all of it came. Nobody waits for it: it comes last, and
 * gives way to the teacher.
 */
export async function fetchChanges(needs: readonly Need[]) {
  const answers = await Promise.all(needs.filter((need) => !isMissing(need)).map(fetchInTurn))
  return !answers.includes(false)
}
