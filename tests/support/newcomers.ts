import type { Standin } from '../../standin/server'
import { schools } from '../../standin/world/accounts'

const { semesterID } = schools.ordinary
/** The class that they are in. */
export const className = 'هفتم الف'

const isIn = (classID: number) => (student: ReturnType<Standin['rows']>[number]) =>
  Array.isArray(student.ClassIDs) && student.ClassIDs.includes(classID)

export const classIDOf = (service: Standin) =>
  Number(service.rows('Class', { Name: className, FK_SemesterID: semesterID })[0]?.ClassID)

/** Two students of the class about whom nothing is written yet, as near the top of its list as they are. */
export function newcomers(service: Standin) {
  const isKnown = (id: unknown) =>
    [...service.rows('Disciplinary'), ...service.rows('Note')].some(({ FK_StudentID }) => FK_StudentID === id)
  const [first, second] = service
    .rows('Student', { FK_CurrentSemesterID: semesterID })
    .filter(isIn(classIDOf(service)))
    .filter(({ StudentID }) => !isKnown(StudentID))
    .sort((one, other) => String(one.LastName).localeCompare(String(other.LastName), 'fa'))
    .map(({ StudentID, FirstName, LastName }) => ({
      id: Number(StudentID),
      name: `${String(FirstName)} ${String(LastName)}`,
    }))
  if (!first || !second) throw new Error('The class has no such students.')
  return [first, second] as const
}
