import type { Page } from '@playwright/test'

import { fa } from '../../texts/fa'
import { box } from './box'
import { classBook } from './classBook'
import { onView } from './onView'

/** The grades tab of the class book, and what opens from it. */
export const grades = (page: Page) => {
  const { button, field } = onView(page)
  const fields = page.getByRole('textbox', { name: new RegExp(`^${fa.global_score} `) })
  const choice = (label: string) => page.getByRole('button', { name: new RegExp(`^${label}: `) })
  const line = page.getByRole('button', { name: new RegExp(`^${fa.grade_type}: `), expanded: false })
  return {
    open: (className?: string) => classBook(page).open(fa.global_score, className),
    async choose(kind: { type?: string; course?: string; class?: string }) {
      const labels = { type: fa.grade_type, course: fa.assignment_course_label, class: fa.class_label }
      for (const what of ['type', 'course', 'class'] as const) {
        const name = kind[what]
        if (!name) continue
        if (what !== 'class' && (await line.isVisible())) await line.click()
        await choice(labels[what]).last().click()
        await box(page).button(name).click()
        await box(page).dialog.waitFor({ state: 'hidden' })
      }
    },
    class: choice(fa.class_label),
    course: choice(fa.assignment_course_label),
    /** Says what was chosen, and opens the choices again. */
    line,
    maximum: field(fa.grade_weight),
    /** The fields of the students in their order. */
    fields,
    search: classBook(page).searchField,
    save: page.getByRole('button', { name: new RegExp(`^${fa.grade_submit}`) }),
    /** One student on a page, for fractions. */
    oneByOne: button(fa.change_submit_mode),
    newExam: button(fa.exam_label),
    level: (name: string) => page.getByRole('radio', { name: new RegExp(`^${name} `) }),
    /** The cards of the students; a press shows all their grades. */
    student: (name: string) => page.getByRole('button', { name: new RegExp(`^${name}( |$)`) }),
  }
}

/** All grades of one student. */
export const studentGrades = (page: Page) => {
  const starting = (word: string) => page.getByRole('button', { name: new RegExp(`^${word} `) })
  return {
    average: page.getByRole('group', { name: fa.grade_average }),
    course: (name: string) => onView(page).button(name),
    /** How each grade stands against the average. */
    marks: page.getByRole('img', { name: new RegExp(`^(${fa.spoken_aboveAverage}|${fa.spoken_belowAverage})$`) }),
    edit: starting(fa.global_edit),
    remove: starting(fa.global_delete),
    back: onView(page).button(fa.global_back),
  }
}
