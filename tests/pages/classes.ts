import type { Page } from '@playwright/test'

import { fa } from '../../texts/fa'
import { box } from './box'
import { home } from './home'
import { onView } from './onView'

const starting = (page: Page, label: string) => page.getByRole('button', { name: new RegExp(`^${label.trim()} `) })

/** The teacher's own classes. */
export const classList = (page: Page) => {
  const { button } = onView(page)
  return {
    /** From the home screen, which may have another school on view. */
    async open(school?: string) {
      if (school) {
        await home(page)
          .current(/^دبیرستان/)
          .click()
        await box(page).button(school).click()
        await box(page).dialog.waitFor({ state: 'hidden' })
      }
      await button(fa.Dashboard_personalClasses).click()
    },
    new: button(fa.ClassesManagement_Classes_newClass),
    /** Its card also tells the base and the courses. */
    class: (name: string) =>
      page.getByRole('button', { name: new RegExp(`^${name} ${fa.ClassesManagement_Classes_classBase}`) }),
    office: button(fa.ClassesManagement_Classes_dashboard),
  }
}

/** Makes a class, or changes it. */
export const classEditor = (page: Page) => {
  const { button, field } = onView(page)
  const courses = starting(page, fa.ClassesManagement_AddEditClass_courseTitle)
  return {
    name: field(fa.ClassesManagement_AddEditClass_nameTitle.trim()),
    courses,
    async chooseBase(name: string) {
      await starting(page, fa.ClassesManagement_AddEditClass_classBaseTitle).click()
      await box(page).button(name).click()
      await box(page).dialog.waitFor({ state: 'hidden' })
    },
    async tickCourses(...names: string[]) {
      await courses.click()
      for (const name of names) await box(page).dialog.getByRole('checkbox', { name, exact: true }).click()
      await box(page).button(fa.modal_button_choose).click()
      await box(page).dialog.waitFor({ state: 'hidden' })
    },
    add: button(fa.ClassesManagement_AddEditClass_add),
    save: button(fa.ClassesManagement_AddEditClass_edit),
    changePicture: button(fa.spoken_changePicture),
  }
}

/** The students of one class. */
export const classPage = (page: Page) => {
  const { button, field } = onView(page)
  const choose = async (menu: string, entry: string) => {
    await button(menu).click()
    await page.getByRole('menuitem', { name: entry, exact: true }).click()
  }
  const newStudent = button(fa.ClassesManagement_ClassStudents_newStudent)
  return {
    newStudent,
    firstName: field(fa.login_enter_firstName),
    lastName: field(fa.login_enter_lastName),
    /** As it is done on a phone: the cursor stands in the first field, and the keyboard leads on. */
    async type(firstName: string, lastName: string) {
      await newStudent.click()
      await page.keyboard.insertText(firstName)
      await page.keyboard.press('Enter')
      await page.keyboard.insertText(lastName)
      await page.keyboard.press('Enter')
    },
    student: (name: string) => button(name),
    /** Of the students, from the top. */
    async names() {
      const menu = `${fa.spoken_options}: `
      const menus = await page.getByRole('button', { name: menu }).all()
      return Promise.all(menus.map(async (each) => (await each.getAttribute('aria-label'))?.replace(menu, '')))
    },
    invite: (name: string) => button(`${fa.inviteParent_Description2}: ${name}`),
    hasParents: (name: string) => button(`${fa.spoken_hasParents}: ${name}`),
    /** The three dots of the class, and those of a student. */
    choose: (entry: string) => choose(fa.spoken_options, entry),
    chooseFor: (name: string, entry: string) => choose(`${fa.spoken_options}: ${name}`, entry),
    closeGuide: button(fa.global_cancel),
    back: button(fa.global_back),
  }
}
