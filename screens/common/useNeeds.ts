import { useEffect, useEffectEvent, useRef, useState } from 'react'

import { useIsOpen } from '../../navigation/navigation'
import { onConnectivity } from '../../platform/connectivity'
import { fetchChanges, fetchMissing, isMissing, nameOf, type Need } from '../../server/sync/missing'
import type { AppState } from '../../state/store'
import { School } from '../../stores/school'
import type { TextKey } from '../../texts/fa'
import { records_incomplete } from '../../texts/keys'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'

/** What the teacher knows to be missing: once is enough. */
const told = new Set<string>()

function tellOnce(missing: string) {
  if (told.has(missing)) return
  told.add(missing)
  SnackBars.show(snackBarTypes.warning, records_incomplete, { isNews: true })
}

/** The needs of what belongs to a semester or school; none as long as there is no such thing. */
export const needsOf = (id: number | null | undefined, tables: readonly Need['table'][], since?: string) =>
  id ? tables.map((table): Need => ({ table, id, since })) : []

/**
 * Without these kinds nothing about a school works. A semester that has ended, to which kept grades may still belong, needs
 * none: its classes would stand among the new ones.
 */
export function needsOfSchool({
  currentSchool,
  currentSemesterID,
}: Pick<AppState['userData'], 'currentSchool' | 'currentSemesterID'>) {
  if (!currentSemesterID) return [] // Between two school years nothing is missing.
  const semesterID = School.GetBySemesterID(currentSemesterID) && currentSemesterID
  return [
    ...needsOf(currentSchool?.SchoolID, ['Capability', 'SchoolAppearance']),
    ...needsOf(semesterID, ['SchoolBell', 'Class', 'ClassCourse', 'Course', 'Student']),
    ...(semesterID ? [{ table: 'ExamType' } as const, { table: 'Category' } as const] : []),
  ]
}

/**
 * Fetches what a screen needs and this device lacks, because a step of a download has failed or has brought only the recent
 * past. The screen works with what is there meanwhile; what arrives shows by itself.
 */
export function useNeeds(needs: readonly Need[]) {
  const missing = needs.filter(isMissing)
  const names = missing.map(nameOf).join()
  const [isFetching, setIsFetching] = useState(false)
  const pull = useEffectEvent(async (isOpen: () => boolean) => {
    setIsFetching(true)
    const hasArrived = await fetchMissing(missing)
    if (!isOpen()) return
    setIsFetching(false)
    if (!hasArrived) tellOnce(names)
  })
  useEffect(() => {
    if (!names) return undefined
    let isOpen = true
    const stop = onConnectivity(({ isConnected }) => (isConnected ? void pull(() => isOpen) : tellOnce(names)))
    return () => {
      isOpen = false
      stop()
    }
  }, [names])
  return { isFetching, isIncomplete: names !== '' }
}

/** What an empty list says: as long as its records haven't arrived, nobody can tell that there are none. */
export const useNothing = (needs: readonly Need[], nothing: TextKey) =>
  useNeeds(needs).isIncomplete ? records_incomplete : nothing

/**
 * Brings what colleagues and the teacher's other devices have sent meanwhile when a screen opens with a connection. One that
 * comes later brings everything. With `isTold` a failure is told, once until it works again.
 */
export function useChangesOfOthers(needs: readonly Need[], { isTold = false } = {}) {
  const isOpen = useIsOpen()
  const hasAsked = useRef(false)
  const ask = useEffectEvent(async (isConnected: boolean) => {
    const isDue = isConnected && !hasAsked.current
    hasAsked.current = true
    if (!isDue) return
    const names = needs.map(nameOf).join()
    if (await fetchChanges(needs)) told.delete(names)
    else if (isTold && isOpen()) tellOnce(names)
  })
  useEffect(() => onConnectivity(({ isConnected }) => void ask(isConnected)), [])
}
