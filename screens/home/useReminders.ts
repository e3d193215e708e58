/*
 * Queries the notes for the current day and semester, and again when either changes.
 */
import { useCallback } from 'react'

import { useAppState } from '../../state/store'
import { Note, type NoteWithSubject } from '../../stores/note'
import { useRows } from '../../stores/useRows'
import { useDay } from '../../utils/useDay'

/**
 * Shared, so queries without a selection return the same object instead of a new empty list.
 */
const none: readonly NoteWithSubject[] = []

/** Today's notes that aren't done, of all classes of the semester. */
export function useReminders(): readonly NoteWithSubject[] {
  const { currentSchool, currentSemesterID } = useAppState((state) => state.userData)
  const today = useDay()
  // Compares with undefined, so an id of 0 would still count as chosen.
  const isReady = currentSchool?.SchoolID !== undefined && currentSemesterID !== undefined
  return useRows(
    ['Note', 'Class', 'Student'],
    useCallback(
      () => (isReady ? Note.GetNoteByDate(today, currentSemesterID) : none),
      [today, isReady, currentSemesterID],
    ),
  )
}
