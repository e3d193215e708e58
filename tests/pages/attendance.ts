import type { Page } from '@playwright/test'

import { fa } from '../../texts/fa'
import { box } from './box'
import { classBook } from './classBook'
import { onView } from './onView'

/** The attendance tab of the class book, and what opens from it. */
export const attendance = (page: Page) => {
  const { button } = onView(page)
  const marks = (word: string) => page.getByRole('checkbox', { name: new RegExp(`^${word} `) })
  const absent = marks(fa.attendance_absent)
  return {
    async open(className?: string) {
      await classBook(page).open(fa.attendance_label, className)
      await absent.first().waitFor()
    },
    /** One for each student, in the order of the list. */
    absent,
    late: marks(fa.attendance_delay),
    absentOf: (student: string) =>
      page.getByRole('checkbox', { name: `${fa.attendance_absent} ${student}`, exact: true }),
    daily: page.getByRole('checkbox', { name: fa.submit_daily_absent }),
    minutes: box(page).field(fa.attendance_delayTime),
    submit: box(page).button(fa.global_submit),
    /** The cards of the students; a press shows their whole semester. */
    student: (name: string) => page.getByRole('button', { name: new RegExp(`^${name}( |$)`) }),
    end: button(fa.spoken_endOfAttendance),
    endHint: page.getByText(fa.endOfAttendance_Description1.trim()),
  }
}

/** All that is recorded about one student's attendance. */
export const studentAttendances = (page: Page) => ({
  justified: page.getByRole('checkbox', { name: new RegExp(`^${fa.attendance_Justified}`) }),
  messages: page.getByRole('button', { name: new RegExp(`^${fa.attendance_answer}، `) }),
  answer: box(page).field(fa.attendance_answer),
  send: box(page).button(fa.global_submit),
})
