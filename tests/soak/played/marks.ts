/*
 * Presses attendance marks on the phones at random and notes what should come of it at the
 * service. A step picks pupil, lesson and device by small indexes, acts on them, and tells meant
 * which text now holds for that mark. The found method turns the service's rows into the same
 * names and words, so that the two sides can be compared.
 */
import fc from 'fast-check'

import { nothing, type Subject } from '../meant'
import type { Seat } from '../phone/marks'
import { collect, double, pick, presentRows, teacherID, type Play, type Scene } from './scene'

/** Absences and delays in two lessons of one day. */
export interface MarkStep {
  do: 'mark'
  act: 'absent' | 'late' | 'refuse mark' | 'double mark'
  device: number
  school: number
  pupil: number
  bell: number
}

const common = {
  do: fc.constant('mark' as const),
  device: fc.nat(1),
  school: fc.nat(1),
  pupil: fc.nat(1),
  bell: fc.nat(1),
}
export const markByTeacher: fc.Arbitrary<MarkStep> = fc.record({
  ...common,
  act: fc.constantFrom('absent' as const, 'late' as const),
})
export const markByOthers: fc.Arbitrary<MarkStep> = fc.record({
  ...common,
  act: fc.constantFrom('refuse mark' as const, 'double mark' as const),
})

const date = '2026-05-20 00:00:00.000'
const wordsOf = (isLate: boolean, minutes: unknown) =>
  (isLate ? 'late' : 'absent') + (minutes ? ` by ${String(minutes)}` : '')

export function playMarks({ service, places, devices, meant, isLeft }: Scene): Play<MarkStep> {
  // Goes up before each delay is entered and never back, so no two delays of a play are alike:
  // after 'late by 3' comes 'late by 4', which shows whose value has survived.
  let minutes = 0
  const bells = places.map(({ semesterID }) =>
    service.rows('SchoolBell', { SemesterId: semesterID }).map((row) => Number(row.SchoolBellID)),
  )
  const pupils = new Set(places.flatMap(({ pupilIDs }) => pupilIDs))

  const markOf = (seat: Seat): Subject => ({
    name: `the mark of ${seat.studentID} in lesson ${seat.bellID}`,
    isWaitingOn: ({ marks }) => marks.isUnsent(seat),
  })
  const isOf = ({ studentID, bellID }: Seat) => ({ FK_StudentID: studentID, BellId: bellID })

  // Two present rows for one pupil and lesson give two texts under one name, the later one last.
  const found = () =>
    collect(
      presentRows(
        service,
        'Attendance',
        (row) => pupils.has(Number(row.FK_StudentID)) && row.FK_CreatorUserID === teacherID,
      ).map((row) => [
        markOf({ studentID: Number(row.FK_StudentID), date, bellID: Number(row.BellId) }).name,
        wordsOf(row.Type === 1, row.DelayTime),
      ]),
    )

  return {
    take(step) {
      const device = pick(devices, step.device)
      const place = pick(places, step.school)
      const seat = {
        studentID: pick(place.pupilIDs, step.pupil),
        date,
        bellID: pick(pick(bells, step.school), step.bell),
      }
      if (step.act === 'refuse mark')
        return service.misbehave({ path: 'PostAttendances', row: isOf(seat), message: 'نه' })
      if (step.act === 'double mark') {
        const [known] = presentRows(
          service,
          'Attendance',
          (row) => row.FK_StudentID === seat.studentID && row.BellId === seat.bellID,
        )
        if (!known) return undefined
        // The second record is a late one whatever the first says: with minutes at 4 it gets a
        // DelayTime of 5, and 'late by 5' is meant from then on.
        double(service, 'Attendance', known, { Type: 1, DelayTime: ++minutes })
        meant.double(markOf(seat), () => isLeft(place))
        return meant.say(markOf(seat), wordsOf(true, minutes))
      }

      const before = device.marks.shown(seat)
      const isLate = step.act === 'late'
      if (isLate) minutes++
      device.marks.press(seat, place, isLate ? minutes : undefined)
      const after = device.marks.shown(seat)
      if (before?.isLate === after?.isLate) return undefined // No right to it, or no room for it.
      meant.say(markOf(seat), after ? wordsOf(isLate, isLate && minutes) : nothing, device)
      // Who takes back what has never left says nothing about a mark that he doesn't know.
      const isUndone = !after && !device.marks.isUnsent(seat)
      if (isUndone) meant.say(markOf(seat), found().get(markOf(seat).name)?.at(-1) ?? nothing)
      return undefined
    },
    found,
  }
}
