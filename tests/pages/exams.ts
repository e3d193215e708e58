import type { Page } from '@playwright/test'

import { fa } from '../../texts/fa'
import { box } from './box'
import { home } from './home'
import { onView } from './onView'

const starting = (page: Page, label: string) => page.getByRole('button', { name: new RegExp(`^${label.trim()}:? `) })

/** The exams of a class. */
export const examList = (page: Page) => {
  const { button, field } = onView(page)
  return {
    /** By the tile of the home screen; without a current class one is chosen first. */
    async open(className?: string) {
      await home(page).tile(fa.exam_label).click()
      if (className) await button(className).click()
    },
    add: button(fa.exam_submit_new_exam),
    search: field(fa.examPreview_search),
    /** What can be done about an exam. */
    edit: (name: string) => button(`${fa.exam_edit_process}: ${name}`),
    grades: (name: string) => button(`${fa.exam_grade}: ${name}`),
    /** For typed grades whose sheet stands in no list. */
    discardGrades: (name: string) => button(`${fa.examPreview_discardGrades}: ${name}`),
    reportCard: (name: string) => button(`${fa.exam_work_book}: ${name}`),
    /** Whether the exams take place, in the order of the list. */
    switches: page.getByRole('switch'),
    back: button(fa.global_back),
  }
}

/** Plans an exam. */
export const examEditor = (page: Page) => {
  const { button, field } = onView(page)
  const picker = (label: string) => starting(page, label)
  const pick = async (label: string, name: string) => {
    await picker(label).click()
    await box(page).button(name).click()
    await box(page).dialog.waitFor({ state: 'hidden' })
  }
  return {
    title: field(fa.exam_add_title),
    maxScore: field(fa.exam_add_maxScore.trim()),
    date: picker(fa.exam_add_date),
    chooseCourse: (name: string) => pick(fa.exam_add_chooseClass, name),
    chooseType: (name: string) => pick(fa.exam_add_gradeType, name),
    start: picker(fa.exam_add_dateHour),
    async chooseTime(which: 'start' | 'end', hour: number, minute: number) {
      await picker(which === 'start' ? fa.exam_add_dateHour : fa.exam_add_duration).click()
      const time = box(page).dialog
      await time.getByRole('radio', { name: `${fa.time_hour} ${hour}`, exact: true }).click()
      await time.getByRole('radio', { name: `${fa.time_minute} ${minute}`, exact: true }).click()
      await box(page).button(fa.modal_button_choose).click()
      await time.waitFor({ state: 'hidden' })
    },
    assign: button(fa.global_appointmentClass),
    async tickClasses(...names: string[]) {
      await button(fa.global_appointmentClass).click()
      const sheet = box(page)
      for (const name of names) await sheet.dialog.getByRole('checkbox', { name }).click()
      await sheet.button(fa.modal_button_choose).click()
      await sheet.dialog.waitFor({ state: 'hidden' })
    },
    /** A chosen class; a press takes it away. */
    class: (name: string) => button(name),
    save: button(fa.exam_submit_new_exam),
    saveChange: button(fa.exam_submit_edit_exam),
  }
}

/** Moves an exam's grades into the report card. */
export const reportCard = (page: Page) => {
  const labels = { workBook: fa.examWorkBookChoose, part: fa.examWorkBookSection, column: fa.examWorkBookColumn }
  const picker = (what: keyof typeof labels) => starting(page, labels[what])
  return {
    picker,
    async choose(choice: { workBook?: string; part?: string; column?: string }) {
      for (const what of ['workBook', 'part', 'column'] as const) {
        const name = choice[what]
        if (!name) continue
        await picker(what).click()
        await box(page).button(name).click()
        await box(page).dialog.waitFor({ state: 'hidden' })
      }
    },
    move: onView(page).button(fa.examWorkBookMoveButton),
  }
}
