import { expect, type Page } from '@playwright/test'

import type { Row } from '../../standin/json'
import { schools } from '../../standin/world/accounts'
import { classEditor, classList, classPage } from '../pages/classes'
import { signInToHome } from './signIn'
import { storesOf } from './stores'

/** Maryam's own school and its classes. */
export const own = { school: 'کلاس‌های مریم', seventh: 'تقویتی هفتم', ninth: 'تقویتی نهم' }
export const [seventhID, ninthID] = [211, 212]

export const isIn =
  (classID: number) =>
  ({ ClassIDs }: Row) =>
    Array.isArray(ClassIDs) && ClassIDs.includes(classID)
export const nameOf = ({ FirstName, LastName }: Row) => `${String(FirstName)} ${String(LastName)}`

/** Who is in the class book of this device, in its order. */
export const namesIn = async (page: Page, classID: number) =>
  (await storesOf(page)).evaluate(
    ({ Students }, [id, semester]) =>
      (Students.GetStudentByClassID(id, 0, semester, 0) ?? []).map(
        (student) => `${student.FirstName} ${student.LastName}`,
      ),
    [classID, schools.maryamsOwn.semesterID] as const,
  )

/** The page of one of the classes. */
export async function openClass(page: Page, name: string) {
  await signInToHome(page)
  await classList(page).open(own.school)
  await classList(page).class(name).click()
  await expect(classPage(page).newStudent).toBeVisible()
  return classPage(page)
}

/** What a new class needs. */
export async function fillClass(page: Page, name: string) {
  const editor = classEditor(page)
  await editor.name.fill(name)
  await editor.chooseBase('پایهٔ هفتم')
  await editor.tickCourses('ریاضی')
  return editor
}

export async function fillNewClass(page: Page, name: string) {
  await signInToHome(page)
  await classList(page).open(own.school)
  await classList(page).new.click()
  return fillClass(page, name)
}
