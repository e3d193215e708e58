import type { Page } from '@playwright/test'

import { teachers } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { home } from '../pages/home'
import { onView } from '../pages/onView'
import { loginConfirm, loginEmailForm, loginForm, presentation, surveyBox, updateBox } from '../pages/start'
import { syncBox } from '../pages/sync'
import { expect, test } from '../support/scenario'
import { signInByPhone, signInToHome } from '../support/signIn'
import { storedOnDevice } from '../support/storedOnDevice'

/** Starts the application again with other values in what it has stored about the teacher. */
async function changeStored(page: Page, values: object) {
  await page.evaluate((changes) => {
    const stored = JSON.parse(localStorage.getItem('primary.userData') ?? '{}') as object
    localStorage.setItem('primary.userData', JSON.stringify({ ...stored, ...changes }))
  }, values)
  await page.reload()
}

const update = { AppType: 2, OsType: 1, LinkDownload: 'https://example.com/app.apk', IsDirectLink: true }

test('a newer version is offered, and one that is needed can’t be declined', async ({ page, service }) => {
  const row = service.insert('AppUpdate', { ...update, VersionNumber: 999, MinimumVersion: 1 })
  const box = updateBox(page)
  await page.reload()
  await box.no.click()
  await expect(onView(page).button(fa.presentation_enter_kelvora)).toBeVisible()

  service.change('AppUpdate', Number(row.AppVersionID), { MinimumVersion: 999 })
  await page.reload()
  await expect(box.yes).toBeVisible()
  await expect(box.no).toBeHidden()
  await page.keyboard.press('Escape')
  await expect(box.title).toBeVisible()

  // A browser has the newest page once it is loaded anew; there is no other way to it.
  const loaded = page.waitForEvent('load')
  await box.yes.click()
  await loaded

  // Somebody who is signed in doesn't wait for long.
  await signInByPhone(page)
  service.change('AppUpdate', Number(row.AppVersionID), { VersionNumber: 1000 })
  for (const path of ['AppVariable/GetAll', 'AppUpdate']) service.misbehave({ path, wait: 1000 })
  await page.reload()
  await expect(box.yes).toBeVisible()
})

test('a session that the service no longer knows ends on the slides', async ({ page, service }) => {
  await signInByPhone(page)
  service.misbehave({ path: 'AppVariable/GetAll', message: 'دوباره وارد شوید.', code: 3, times: 1 })
  await page.reload()
  await presentation(page).enter()
  await expect(home(page).signIn).toBeVisible()
})

test('a first start without the service’s settings still leads to the right form', async ({ page, service }) => {
  service.setVariable('LoginType', 'Email')
  service.misbehave({ path: 'AppVariable/GetAll', status: 500 })
  await page.evaluate(() =>
    indexedDB.databases().then((all) => all.forEach(({ name }) => name && indexedDB.deleteDatabase(name))),
  )
  await page.reload()
  await presentation(page).enter()
  await home(page).signIn.click()
  await expect(onView(page).text(fa.global_getErrorData)).toBeVisible()
  service.behave()
  await home(page).signIn.click()
  await expect(loginEmailForm(page).password).toBeVisible()
})

for (const { who, begin, next, seconds } of [
  { who: 'a signed-in teacher from work', begin: signInByPhone, next: (page: Page) => home(page).menu, seconds: 3 },
  {
    who: 'anybody else from the slides',
    begin: (page: Page) => presentation(page).enter(),
    next: (page: Page) => onView(page).button(fa.presentation_enter_kelvora),
    seconds: 10,
  },
]) {
  test(`a slow service doesn’t keep ${who}`, async ({ page, service }) => {
    await begin(page)
    service.setVariable('SupportCell', '02188776655')
    const answer = service.hold({ path: 'AppVariable/GetAll' })
    service.forgetRequests()
    await page.clock.install()
    await page.reload()
    await expect.poll(() => service.requests('AppVariable/GetAll').length).toBe(1)
    await page.clock.runFor(seconds * 1000)
    await expect(next(page)).toBeVisible()
    answer()
    await expect.poll(() => storedOnDevice(page)).toContain('02188776655')
  })
}

test('whoever has gone on without the service hears after a minute that it doesn’t answer', async ({
  page,
  service,
}) => {
  await signInToHome(page)
  const answer = service.hold({ path: 'AppVariable/GetAll' })
  await page.clock.install()
  await page.reload()
  await page.clock.runFor(3000)
  await expect(home(page).menu).toBeVisible()
  await page.clock.runFor(56_000)
  await expect(onView(page).text(fa.global_timeOutError)).toBeVisible()
  answer()
})

test('after the update of a very old version everything is fetched anew, once', async ({ page }) => {
  await signInToHome(page)
  await changeStored(page, { appVersion: '3.40' })
  await syncBox(page).done.click()
  await page.reload()
  await home(page).menu.waitFor()
  await expect(syncBox(page).done).toBeHidden()
})

test('after many uses a teacher is asked once, and a complaint reaches the support desk', async ({ page, service }) => {
  await signInToHome(page)
  await changeStored(page, { userUsesAppCount: 30 })
  const box = surveyBox(page)
  await box.no.click()
  await box.send.click()
  await expect(onView(page).text(fa.global_fillFields_Fa)).toBeVisible()
  service.misbehave({ path: 'Tickets', status: 500, times: 1 })
  await box.problems.fill('نمره‌ها دیر می‌آیند')
  await box.send.click()
  await expect(onView(page).text(fa.global_Error)).toBeVisible()
  await box.send.click()
  await expect(home(page).menu).toBeVisible()
  expect(service.requests('Tickets').at(-1)).toMatchObject({
    headers: { userid: String(teachers.maryam.userID) },
    body: { PageName: 'Parent.Survey', Title: 'survey_teacher_app_bug', Description: 'نمره‌ها دیر می‌آیند' },
  })
})

test('a code that didn’t come is sent again after a minute, and then told by telephone', async ({ page, service }) => {
  await page.clock.install()
  await page.reload()
  await presentation(page).enter()
  await home(page).signIn.click()
  await loginForm(page).send(teachers.maryam.cellphone)
  await loginConfirm(page).code.waitFor()

  const { button } = onView(page)
  await page.clock.fastForward(50_000)
  await expect(button(fa.login_requestResendMessage)).toBeHidden()
  await page.clock.fastForward(15_000)
  await button(fa.login_requestResendMessage).click()
  await expect(onView(page).text(fa.login_requestTextCall_success)).toBeVisible()
  await page.clock.fastForward(125_000)
  await button(fa.login_requestVoiceCall).click()
  await expect(onView(page).text(fa.login_requestVoiceCall_success)).toBeVisible()

  // Only the ids of the newest message are still good.
  await loginConfirm(page).send()
  await expect(loginConfirm(page).code).toBeHidden()
  const [first, second] = [service.requests('ResendToken'), service.requests('CheckToken')].map(([request]) => request)
  expect(second?.headers.userid).not.toBe(first?.headers.userid)
})

test('a code whose acceptance got lost is replaced by another, without the way back to the number', async ({
  page,
  service,
}) => {
  await presentation(page).enter()
  await home(page).signIn.click()
  await loginForm(page).send(teachers.maryam.cellphone)
  const form = loginConfirm(page)
  service.misbehave({ path: 'CheckToken', loseAnswer: true, times: 1 })
  await form.send()
  await expect(onView(page).text(fa.global_Error_Fa)).toBeVisible()
  await form.send()
  service.misbehave({ path: 'Login', loseAnswer: true, times: 1 })
  await onView(page).button(fa.login_requestResendMessage).click()
  await expect(onView(page).text(fa.global_Error_Fa)).toBeVisible()
  await onView(page).button(fa.login_requestResendMessage).click()
  await expect(onView(page).text(fa.login_requestTextCall_success)).toBeVisible()
  await form.send()
  await expect(form.code).toBeHidden()
})
