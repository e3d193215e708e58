import type { Page } from '@playwright/test'

import { fa } from '../../texts/fa'
import { box } from './box'
import { home } from './home'
import { onView } from './onView'

export interface GivenFile {
  name: string
  mimeType: string
  buffer: Buffer
}

const numberOf = (place: number) => `${fa.assignment_add_file} ${place}`

/** The assignments of a class, by course. */
export const assignmentList = (page: Page) => {
  const { button } = onView(page)
  const older = page.getByRole('button', { name: new RegExp(`^${fa.homework_HomeWork_date_from}`) })
  return {
    /** Without a current class one is chosen first. */
    async open(className?: string) {
      await home(page).open(fa.assignment_label)
      if (className) await button(className).click()
    },
    course: button,
    add: button(fa.assignment_submit_new_assignment),
    assignment: (title: string) => page.getByRole('button', { name: new RegExp(title) }),
    older,
    /** Fetches older ones, and what has changed in all of them. */
    async fetchOlder() {
      await older.click()
      await box(page).dialog.getByRole('button').last().click()
      await box(page).dialog.waitFor({ state: 'hidden' })
    },
    back: button(fa.global_back),
  }
}

/** One assignment. */
export const assignmentPage = (page: Page) => {
  const { button } = onView(page)
  const choose = async (entry: string) => {
    await button(fa.spoken_options).click()
    await page.getByRole('menuitem', { name: entry }).click()
  }
  const show = (place: number) => button(`${fa.assignmentDetail_file_show}: ${numberOf(place)}`)
  return {
    edit: () => choose(fa.global_edit),
    remove: () => choose(fa.global_delete2),
    download: (place: number) => button(`${fa.assignmentDetail_file_download}: ${numberOf(place)}`),
    /** What the browser is given to save when a file opens, with its name. */
    async contentOf(place: number) {
      const opening = page.waitForEvent('download')
      await show(place).click()
      const chunks: Buffer[] = []
      for await (const chunk of await (await opening).createReadStream()) chunks.push(Buffer.from(chunk as Uint8Array))
      return `${(await opening).suggestedFilename()}: ${Buffer.concat(chunks).toString()}`
    },
    /** The same for a file that the browser shows by itself. */
    async pageOf(place: number) {
      const opening = page.waitForEvent('popup')
      await show(place).click()
      const address = (await opening).url()
      return page.evaluate(async (opened) => (await fetch(opened)).text(), address)
    },
  }
}

/** Writes an assignment. */
export const assignmentEditor = (page: Page) => {
  const { button, field } = onView(page)
  const tick = async (opener: string, names: readonly string[]) => {
    await button(opener).click()
    for (const name of names) {
      const row = box(page).dialog.getByRole('checkbox', { name, exact: true })
      await box(page).dialog.getByRole('checkbox').first().hover()
      // A long list draws only what is near, and needs a moment for it.
      while (!(await row.count())) {
        await page.mouse.wheel(0, 200)
        await row.waitFor({ timeout: 300 }).catch(() => undefined)
      }
      await row.click()
    }
    await box(page).button(fa.modal_button_choose).click()
    await box(page).dialog.waitFor({ state: 'hidden' })
  }
  const files = page.getByRole('button', { name: new RegExp(`^${fa.global_delete}: ${fa.assignment_add_file}`) })
  return {
    title: field(fa.assignment_title),
    description: field(fa.assignment_description_hint),
    date: page.getByRole('button', { name: new RegExp(`^${fa.assignment_date}: `) }),
    async chooseCourse(name: string) {
      await page.getByRole('button', { name: new RegExp(`^${fa.assignment_course_label}: `) }).click()
      await box(page).button(name).click()
      await box(page).dialog.waitFor({ state: 'hidden' })
    },
    tickClasses: (...names: string[]) => tick(fa.assignment_appointmentClass, names),
    tickStudents: (...names: string[]) => tick(fa.assignment_appointmentStudent, names),
    /** A file, or the path of one. */
    async attach(file: GivenFile | string) {
      await button(fa.assignment_choose_attachment).click()
      const choosing = page.waitForEvent('filechooser')
      await box(page).button(fa.global_chooseFile).click()
      const before = await files.count()
      await (await choosing).setFiles(file)
      await files.nth(before).waitFor()
    },
    removeFile: (place: number) => button(`${fa.global_delete}: ${numberOf(place)}`),
    save: button(fa.submit_assignment_label),
    saveChange: button(fa.submit_assignment_edit_label),
    /** Of a class or a student; a press takes it away. */
    chip: button,
  }
}
