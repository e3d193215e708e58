/*
 * Checks what stays on the device when a session ends, by the teacher's wish or by the service's.
 * Unsent work must wait for the same teacher, while a different one may sign in only after
 * agreeing to its deletion. The tests leave recognisable words in names, notes and a file, and
 * search everything stored on the device for them. Answers are held back or spoiled to place the
 * end of a session within a running download or a sending.
 */
import type { Page } from '@playwright/test'

import type { Standin } from '../../standin/server'
import { schools, teachers } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { attendance } from '../pages/attendance'
import { box } from '../pages/box'
import { drawer } from '../pages/drawer'
import { home } from '../pages/home'
import { onView } from '../pages/onView'
import { loginConfirm, loginForm } from '../pages/start'
import { syncBox, synchronise, syncScreen } from '../pages/sync'
import { writeNotes } from '../support/notes'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'
import { keepFile, storedOnDevice } from '../support/storedOnDevice'

const pupil = 'شیرین‌گل'
const sentNote = 'یادداشت فرستاده‌شده'
const note = 'یادداشت فرستاده‌نشده'
const letter = 'نامه به خانواده'

test('signing out warns of unsent work and leaves nothing of the teacher, also while a download runs', async ({
  page,
  service,
  picture,
}) => {
  const [student] = service.rows('Student', { FK_SchoolID: schools.ordinary.schoolID })
  // A name that can be told from all others in the stored text. It is set before the sign-in, so
  // the first download brings it.
  service.change('Student', Number(student?.StudentID), { FirstName: pupil })
  await signInToHome(page)
  await expect.poll(() => storedOnDevice(page)).toContain(pupil)
  await keepFile(page, '/documents/letter.txt', letter)
  await writeNotes(page, service, [sentNote])

  await drawer(page).open()
  await picture('drawer')
  await drawer(page).exit.click()
  await expect(box(page).text(fa.sending_notSync)).toBeVisible()
  await picture('signOut-unsent')
  await box(page).button(fa.sending_data).click()
  await syncScreen(page).isSent()
  expect(service.rows('Note', { Description: sentNote })).toHaveLength(1)
  await syncScreen(page).back.click()

  // A download that answers only after the teacher has gone.
  const answer = service.hold({ path: 'GetStudentsBySemesterID' })
  // Forgets the requests of the sign-in, so that those counted below stem from the reload.
  service.forgetRequests()
  await writeNotes(page, service, [note])
  await page.reload()

  // The download must be under way before its header can be read and before the teacher leaves.
  await expect.poll(() => service.requests('GetStudentsBySemesterID').length).toBeGreaterThan(0)
  const { userID, cellphone } = teachers.maryam
  const token = String(service.requests('GetStudentsBySemesterID')[0]?.headers.key)
  // Traces of the first teacher: school, student, both notes, the file, the key sent with the
  // requests, the number of the user and the phone number.
  const ofFirst = ['دبیرستان سپیدار', pupil, sentNote, note, letter, token, String(userID), cellphone]
  const found = async () => {
    const stored = await storedOnDevice(page)
    return ofFirst.filter((words) => stored.includes(words))
  }
  // First proves that each of these can be found. Without this, finding none of them at the end
  // would say nothing.
  expect(await found()).toEqual(ofFirst)
  await drawer(page).open()
  await drawer(page).exit.click()
  await box(page).button(fa.global_back).click() // The arrow changes nothing.
  await drawer(page).open()
  await drawer(page).exit.click()
  await box(page).button(fa.DrawerMenu_Exit).click()
  await signInAs(page, teachers.omid)
  // The code field disappears once the next teacher is in. Only then is the old download answered,
  // which is the moment when it could write into the wrong account.
  await loginConfirm(page).code.waitFor({ state: 'hidden' })
  answer()
  // Something that must not appear can't be polled for, as the check would pass at once. A second
  // gives the late answer time to do its harm.
  await page.waitForTimeout(1000)
  expect(await found()).toEqual([])
})

/** What has just been written meets a service that has ended the session. */
async function endSession(page: Page, service: Standin) {
  await writeNotes(page, service, [note])
  service.misbehave({ path: '', message: 'دوباره وارد شوید.', code: 3 })
  // Opening the screen starts the sending, which fails with the reason expected next.
  await syncScreen(page).open()
  await expect(syncScreen(page).reason('syncDialog_PostNote')).toBeVisible()
  // From here on the service answers normally again, so that the next sign-in can succeed.
  service.behave()
}

/**
 * Expects the sign-in form to be on screen and doesn't wait for the outcome, because the callers
 * expect different things afterwards.
 */
async function signInAs(page: Page, { cellphone }: { cellphone: string }) {
  await loginForm(page).send(cellphone)
  await loginConfirm(page).send()
}

test('what the service hasn’t got when it ends the session waits for the same teacher', async ({
  page,
  service,
  picture,
}) => {
  await signInToHome(page)
  await endSession(page, service)
  await syncScreen(page).back.click()

  await drawer(page).open()
  await drawer(page).exit.click()
  await expect(box(page).text(fa.global_exit_ask)).toBeVisible()
  await box(page).button(fa.global_yes).click()
  await signInAs(page, teachers.omid)
  await expect(box(page).text(fa.login_deletesOthers)).toBeVisible()
  await picture('signIn-deletes')
  // Declining leads back to the form with the note intact, so the first teacher can sign in after
  // all.
  await box(page).button(fa.global_no).click()
  await signInAs(page, teachers.maryam)
  await syncBox(page).done.click()
  await synchronise(page)
  // Exactly one row: the note was neither lost nor sent twice.
  expect(service.rows('Note', { Description: note })).toHaveLength(1)
})

test('the synchronisation leads from an ended session to the next, and another teacher deletes what waits only knowingly', async ({
  page,
  service,
  picture,
}) => {
  await signInToHome(page)
  await endSession(page, service)
  await picture('sync-sessionEnded')
  await onView(page).button(fa.login_label).click()
  await signInAs(page, teachers.omid)
  // Agrees to the deletion, the opposite of the answer in the test before.
  await box(page).button(fa.global_yes).click()
  await syncBox(page).done.click()
  await expect(home(page).menu).toBeVisible()
  await expect(loginForm(page).number).toBeHidden()
  // Searches the whole storage, as a note missing from the lists could still be on the device.
  expect(await storedOnDevice(page)).not.toContain(note)
})

test('fetching everything anew from a failing service takes nothing away', async ({ page, service }) => {
  await signInToHome(page)
  service.misbehave({ path: '', status: 500 })
  await drawer(page).open()
  await drawer(page).getBaseData.click()
  await expect(syncBox(page).retry).toBeVisible()
  await syncBox(page).done.click()
  // Opening the class succeeds only if it is still there after the failed download.
  await attendance(page).open('هفتم الف')
})
