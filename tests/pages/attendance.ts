import type { Page } from '@playwright/test'

import { fa } from '../../texts/fa'
import { home } from './home'
import { onView } from './onView'

/** The attendance tab of the class book, and what opens from it. */
export const attendance = (page: Page) => {
  const { button } = onView(page)
  const box = page.getByRole('dialog')
  const marks = (word: string) => page.getByRole('checkbox', { name: new RegExp(`^${word} `) })
  return {
    open: () => home(page).tile(fa.attendance_label).click(),
    /** In a new lesson the class is chosen first. */
    chooseClass: (name: string) => button(name).click(),
    /** One for each student, in the order of the list. */
    absent: marks(fa.attendance_absent),
    late: marks(fa.attendance_delay),
    absentOf: (student: string) => page.getByRole('checkbox', { name: `${fa.attendance_absent} ${student}`, exact: true }),
    daily: page.getByRole('checkbox', { name: fa.submit_daily_absent }),
    search: onView(page).field(fa.student_search),
    minutes: box.getByRole('textbox', { name: fa.attendance_delayTime }),
    submit: box.getByRole('button', { name: fa.global_submit }),
    /** The cards of the students; a press shows their whole semester. */
    student: (name: string) => button(name),
    end: button(fa.spoken_endOfAttendance),
  }
}

/** All that is recorded about one student's attendance. */
export const studentAttendances = (page: Page) => {
  const box = page.getByRole('dialog')
  return {
    justified: page.getByRole('checkbox', { name: new RegExp(`^${fa.attendance_Justified}`) }),
    messages: page.getByRole('button', { name: new RegExp(`^${fa.attendance_answer}، `) }),
    answer: box.getByRole('textbox', { name: fa.attendance_answer }),
    send: box.getByRole('button', { name: fa.global_submit }),
  }
}
