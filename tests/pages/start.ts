import type { Page } from '@playwright/test'

import { confirmationCode } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { onView } from './onView'

/** The slides for whoever isn't signed in. */
export const presentation = (page: Page) => ({
  enter: () => onView(page).button(fa.presentation_enter_kelvora).click(),
})

/** The first sign-in screen: the mobile number. */
export const loginForm = (page: Page) => {
  const { field, button } = onView(page)
  return {
    number: field(fa.mobileNumberString),
    async send(cellphone: string) {
      await field(fa.mobileNumberString).fill(cellphone)
      await button(fa.login_continue).click()
    },
  }
}

/** The second one: the code that came by text message. */
export const loginConfirm = (page: Page) => {
  const { field, button } = onView(page)
  return {
    code: field(fa.login_accessToken),
    async send(code: string = confirmationCode) {
      await field(fa.login_accessToken).fill(code)
      await button(fa.login_continue).click()
    },
  }
}

/** Where a new number gives its name. */
export const register = (page: Page) => {
  const { field, button } = onView(page)
  return {
    async send(firstName: string, lastName: string) {
      await field(fa.login_enter_firstName).fill(firstName)
      await field(fa.login_enter_lastName).fill(lastName)
      await button(fa.login_continue).click()
    },
  }
}

export const loginEmailForm = (page: Page) => {
  const { field, button } = onView(page)
  return {
    password: field(fa.passwordString),
    async send(email: string, password: string) {
      await field(fa.emailString).fill(email)
      await field(fa.passwordString).fill(password)
      await button(fa.login_continue).click()
    },
  }
}

/** Where a teacher without an account opens one by e-mail. */
export const registerEmailForm = (page: Page) => {
  const { field, button } = onView(page)
  return {
    open: () => button(fa.login_register_label).click(),
    firstName: field(fa.login_enter_firstName),
    lastName: field(fa.login_enter_lastName),
    email: field(fa.emailString),
    password: field(fa.passwordString),
    send: () => button(fa.login_continue).click(),
  }
}

/** The boxes that the start-up may open before the next screen. */
export const updateBox = (page: Page) => ({
  title: onView(page).text(fa.AppUpdate_Title),
  yes: onView(page).button(fa.global_yes),
  no: onView(page).button(fa.global_no),
})

export const surveyBox = (page: Page) => ({
  yes: onView(page).button(fa.global_yes),
  no: onView(page).button(fa.global_no),
  problems: onView(page).field(fa.SurveyLightBox_Description),
  send: onView(page).button(fa.global_sendTicket),
})

/** Help and requests to the support desk. */
export const guideBox = (page: Page) => ({
  film: page.getByRole('dialog').locator('video'),
  question: onView(page).button(fa.global_guideQuestion),
  description: onView(page).field(fa.global_description),
  contact: (title: string) => onView(page).button(title),
})
