import { expect, type Page } from '@playwright/test'

import type { Standin } from '../../standin/server'
import { fa } from '../../texts/fa'
import { box } from '../pages/box'
import { examList } from '../pages/exams'
import { examSheet } from '../pages/examSheet'
import { home } from '../pages/home'
import { signInToHome } from './signIn'
import { storesOf } from './stores'

/** Two classes of Maryam's, and how many students each has after `signInToClass`. */
export const [first, second] = ['هفتم الف', 'هفتم ب']
export const count = 5

/** In each class only a few students are left: thumbs are fast, a busy machine isn't. */
export async function signInToClass(page: Page, service: Standin) {
  for (const classID of [201, 202]) {
    const students = service
      .rows('Student')
      .filter(({ ClassIDs }) => Array.isArray(ClassIDs) && ClassIDs.includes(classID))
    for (const { StudentID } of students.slice(count)) service.change('Student', Number(StudentID), { ClassIDs: [] })
  }
  await signInToHome(page)
  const isHere = async () => (await storesOf(page)).evaluate(({ Class }) => (Class.getClassList(101) ?? []).length)
  await expect.poll(isHere).toBeGreaterThan(0)
  await turnTo(page, first)
}

export async function turnTo(page: Page, name: string) {
  await home(page)
    .current(new RegExp(`^(${fa.allClasses}|${first}|${second})$`))
    .click()
  await box(page).button(name).click()
  await box(page).dialog.waitFor({ state: 'hidden' })
}

export async function openSheet(page: Page, name: string) {
  await examList(page).open()
  await examList(page).grades(name).click()
  return examSheet(page)
}

/** Whoever comes after the student on view wasn't there. */
export async function markOthersAbsent(page: Page) {
  const { next, absent } = examSheet(page)
  while (await next.isVisible()) {
    await next.click()
    await absent.click()
  }
}
