import type { Page } from '@playwright/test'

import { fa } from '../../texts/fa'
import { box } from './box'
import { classBook } from './classBook'
import { onView } from './onView'

/** The class book's tab for praise and punishment, with what opens from it. */
export const discipline = (page: Page) => {
  const { button } = onView(page)
  const { field } = box(page)
  return {
    open: (className?: string) => classBook(page).open(fa.disciplinary, className),
    /** Together with the sums of the day. */
    student: (name: string) => page.getByRole('button', { name: new RegExp(`^${name}( |$)`) }),
    praise: (name: string) => button(`${fa.positive} ${name}`),
    punish: (name: string) => button(`${fa.negative} ${name}`),
    fast: page.getByRole('switch', { name: fa.adding_fast }),
    /** The records on a student's own page, from "3 points for the better" on. */
    record: (words: string) => page.getByRole('button', { name: new RegExp(`^${words} `) }),
    score: field(fa.dash),
    title: field(fa.global_title),
    description: field(fa.global_description),
  }
}

/** The notes about a student or a class. */
export const notes = (page: Page) => {
  const { button, field } = onView(page)
  return {
    open: (className?: string) => classBook(page).open(fa.note_submit, className),
    ofClass: button(fa.note_addForClass),
    of: (name: string) => button(`${fa.note_text} ${name}`),
    field: field(fa.note_text),
    save: button(fa.note_submit).last(),
    saveChange: button(fa.note_edit),
    cancel: button(fa.global_cancel),
    /** A press puts its words into the field. */
    note: (text: string) => page.getByRole('button', { name: new RegExp(`^${fa.global_in_date.trim()} .*${text}`) }),
    tick: (text: string) => page.getByRole('checkbox', { name: `${fa.note_done}، ${text}` }),
    remove: (text: string) => page.getByRole('button', { name: `${fa.global_delete}، ${text}` }),
  }
}
