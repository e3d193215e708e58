import type { Page } from '@playwright/test'

import { confirmationCode, freeCellphone, teachers } from '../../standin/world/accounts'
import { en } from '../../texts/en'
import { fa } from '../../texts/fa'
import { classList } from '../pages/classes'
import { home } from '../pages/home'
import { onView } from '../pages/onView'
import { loginConfirm, loginEmailForm, loginForm, presentation, register, registerEmailForm } from '../pages/start'
import { syncBox } from '../pages/sync'
import { expect, test } from '../support/scenario'
import { storedOnDevice } from '../support/storedOnDevice'

/** Whoever is signed in still is so after the next start. */
async function expectSignedInForGood(page: Page) {
  await page.reload()
  await expect(home(page).menu).toBeVisible()
  await expect(home(page).signIn).toBeHidden()
}

test('a first start introduces the application, and a mobile number and its code sign in for good', async ({
  page,
  service,
  picture,
}) => {
  await presentation(page).enter()
  await home(page).signIn.click()

  const number = loginForm(page)
  await number.send('0912123456')
  await expect(onView(page).text(fa.loginMobileEnterError)).toBeVisible()
  await picture('loginForm-error')
  expect(service.requests('UserAuthentications/Login')).toEqual([])
  await number.send(teachers.maryam.cellphone.replace(/^0/, '+98 ')) // As phones suggest their owner's.
  await expect
    .poll(() => service.requests('UserAuthentications/Login'))
    .toMatchObject([{ query: { cellphone: teachers.maryam.cellphone } }])

  const code = loginConfirm(page)
  await code.send('9999')
  await expect(onView(page).text('کد وارد شده درست نیست.')).toBeVisible()
  await picture('loginConfirm-error')
  const letStudentsCome = service.hold({ path: 'GetStudentsBySemesterID' })
  await code.code.fill('')
  await page.keyboard.insertText(` ${confirmationCode}`) // As it is pasted from the message.
  await onView(page).button(fa.login_continue).click()
  await expect(code.code).toBeHidden()
  await page.keyboard.press('Escape') // What arrives can't be left half way.
  letStudentsCome()
  await syncBox(page).done.waitFor()
  await page.keyboard.press('Escape')
  await expect(home(page).current(fa.allClasses)).toBeVisible()
  await expectSignedInForGood(page)
})

test('whoever leaves a form isn’t signed in by its late answer', async ({ page, service }) => {
  await presentation(page).enter()
  await home(page).signIn.click()
  const answerNumber = service.hold({ path: 'UserAuthentications/Login' })
  await loginForm(page).send(teachers.maryam.cellphone)
  await onView(page).button(fa.global_back).click()
  await home(page).signIn.click()
  answerNumber()
  await page.waitForTimeout(500)
  await loginForm(page).send(teachers.omid.cellphone)

  const answerCode = service.hold({ path: 'UserAuthentications/CheckToken' })
  await loginConfirm(page).send()
  await page.keyboard.press('Escape')
  await expect(loginForm(page).number).toBeVisible()
  answerCode()
  await page.waitForTimeout(500)
  await expect(loginForm(page).number).toBeVisible()
  expect(service.requests('Students/GetStudentsBySemesterID')).toEqual([])
})

test('a new number leads to the names, which open an account', async ({ page, service }) => {
  await presentation(page).enter()
  await home(page).signIn.click()
  await loginForm(page).send(freeCellphone)
  await loginConfirm(page).send()

  await register(page).send('   ', 'رضایی')
  await expect(onView(page).text(fa.registerFiledsEnterError)).toBeVisible()
  expect(service.requests('UserRegister')).toEqual([])
  await register(page).send('زهرا سادات', 'رضایی')
  await expect(onView(page).text(fa.registerFiledsEnterError)).toBeHidden()
  await expect
    .poll(() => service.rows('User', { Cellphone: freeCellphone }))
    .toMatchObject([{ FirstName: 'زهرا سادات' }])

  // From the first download the way leads to class management, and from there home.
  await syncBox(page).done.click()
  await expect(classList(page).new).toBeVisible()
  await page.goBack()
  await expect(home(page).current(/^کلاس‌های من/)).toBeVisible()
  await expectSignedInForGood(page)
})

test('a registration whose answer got lost ends at the first form, where the new number signs in', async ({
  page,
  service,
}) => {
  await presentation(page).enter()
  await home(page).signIn.click()
  await loginForm(page).send(freeCellphone)
  await loginConfirm(page).send()
  service.misbehave({ path: 'UserRegister', loseAnswer: true, times: 1 })
  await register(page).send('زهرا', 'رضایی')
  await expect(onView(page).text(fa.global_Error_Fa)).toBeVisible()
  await onView(page).button(fa.login_continue).click()
  await loginForm(page).send(freeCellphone)
  await loginConfirm(page).send()
  await expect(syncBox(page).done).toBeVisible()
})

test('an e-mail address signs in with any password; a wrong one is named nowhere', async ({ page, service }) => {
  const { email, password } = teachers.sara
  const told: string[] = []
  page.on('console', (message) => told.push(message.text()))
  page.on('request', (request) => {
    if (!request.url().includes('UserAuthentications/Login')) told.push(request.url(), request.postData() ?? '')
  })
  service.setVariable('LoginType', 'Email')
  await page.reload()
  await presentation(page).enter()
  await home(page).signIn.click()

  const form = loginEmailForm(page)
  await form.send(email, 'Wrong&Pass+1#')
  await expect(onView(page).text('ایمیل یا رمز عبور درست نیست.')).toBeVisible()
  await expect(page.locator('body')).not.toContainText('Wrong&Pass+1#')
  await form.send(email, password)
  await expect(form.password).toBeHidden()
  told.push(await storedOnDevice(page))
  expect(told.join('\n')).not.toMatch(/Wrong|Gol(&|%26)/)
  // The password stands in the address, which a browser would otherwise keep with the answer.
  expect(service.requests('UserAuthentications/Login').map(({ headers }) => headers['cache-control'])).toEqual([
    'no-cache',
    'no-cache',
  ])
})

test('an e-mail address opens an account; the service judges what is typed', async ({ page, service }) => {
  service.setVariable('LoginType', 'Email')
  service.setVariable('HostUrl', '') // Not every service names its host.
  await page.reload()
  await presentation(page).enter()
  const form = registerEmailForm(page)
  await form.open()

  await form.firstName.fill('زهرا')
  await form.send()
  await expect(onView(page).text(fa.registerFiledsEnterError)).toBeVisible()
  await form.lastName.fill('رضایی')
  await form.password.fill('Abc&123')
  await form.send()
  await page.setViewportSize({ width: 360, height: 360 }) // What an open keyboard leaves.
  await expect(onView(page).text('نشانی ایمیل درست نیست.')).toBeInViewport()
  await form.email.fill('zahra@example.com')
  await form.send()
  await expect(form.email).toBeHidden()
  const names = { FirstName: 'زهرا', LastName: 'رضایی', Password: 'Abc&123', Type: 3 }
  expect(service.requests('UserRegisterByEmail').map(({ body }) => body)).toEqual([
    names,
    { ...names, Email: 'zahra@example.com' },
  ])
  await expectSignedInForGood(page)
})

test('an account that names its language speaks it until the next start', async ({ page, service }) => {
  const { email, password } = teachers.sara
  const [account] = service.rows('Account', { Email: email })
  service.change('Account', Number(account?.AccountID), { DefaultLocale: 'En' })
  service.setVariable('LoginType', 'Email')
  await page.reload()
  await presentation(page).enter()
  await home(page).signIn.click()
  await loginEmailForm(page).send(email, password)
  await onView(page).button(en.global_done).click()
  await expect(onView(page).text(en.allClasses)).toBeVisible()
  await expect(page.locator('html')).toHaveAttribute('lang', 'en')
  await expectSignedInForGood(page)
  await expect(onView(page).text(fa.allClasses)).toBeVisible()
  await expect(page.locator('html')).toHaveAttribute('lang', 'fa')
})
