import { useIsFocused } from '../../navigation/navigation'
import { useAppState } from '../../state/store'
import { Note, type NoteWithSubject } from '../../stores/note'
import { useRows } from '../../stores/useRows'
import { GetCurrentDate } from '../../utils/dates'

const none: readonly NoteWithSubject[] = []

/** Today's notes that aren't done, of all classes of the semester. */
export function useReminders(): readonly NoteWithSubject[] {
  const { currentSchool, currentSemesterID } = useAppState((state) => state.userData)
  useIsFocused() // Who comes back the next morning sees the new day's.
  const today = GetCurrentDate(2)
  const isReady = currentSchool?.SchoolID !== undefined && currentSemesterID !== undefined
  return useRows(
    ['Note', 'Class', 'Student'],
    () => (isReady ? Note.GetNoteByDate(today, currentSemesterID) : none),
    [today, isReady, currentSemesterID],
  )
}
