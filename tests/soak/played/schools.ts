import fc from 'fast-check'

import type { Place } from '../places'
import { pick, type Scene } from './scene'

/** What the school's office does. */
export interface SchoolStep {
  do: 'office'
  act: 'moves a student' | 'begins a semester' | 'ends a semester'
  school: number
  pupil: number
}

export const schoolSteps: fc.Arbitrary<SchoolStep> = fc.record({
  do: fc.constant('office' as const),
  act: fc.constantFrom(
    'moves a student' as const,
    'moves a student' as const,
    'begins a semester' as const,
    'ends a semester' as const,
  ),
  school: fc.nat(1),
  pupil: fc.nat(5),
})

export function playSchools({ service, places }: Pick<Scene, 'service' | 'places'>) {
  /** Schools whose current semester is another one now, or none: the records of the old one stay at the service. */
  const left = new Set<Place>()
  /** Where each student who has moved belongs now. */
  const moved = new Map<number, number>()
  return {
    left,
    moved,
    take({ act, school, pupil }: SchoolStep) {
      const place = pick(places, school)
      if (act === 'moves a student') {
        if (left.has(place)) return
        const studentID = pick(place.pupilIDs, pupil)
        const before = moved.get(studentID) ?? place.classIDs[pupil < 3 ? 0 : 1]
        const classID = place.classIDs.find((id) => id !== before) ?? 0
        moved.set(studentID, classID)
        service.change('Student', studentID, { ClassIDs: [classID] })
        return
      }
      left.add(place)
      if (act === 'begins a semester') service.startSemester(place.schoolID)
      else service.change('School', place.schoolID, { FK_CurrentSemesterID: null, CurrentSemesterName: null })
    },
    /** Students whom a phone lists in another class than theirs, after everything has come anew. */
    wrongClasses: (studentsOf: (classID: number) => readonly number[], name: string) =>
      places
        .filter((place) => !left.has(place))
        .flatMap(({ classIDs }) => classIDs)
        .flatMap((classID) =>
          studentsOf(classID)
            .filter((id) => moved.has(id) && moved.get(id) !== classID)
            .map((id) => `${name} lists student ${id} in class ${classID}, which he has left`),
        ),
  }
}
