import { expect, type Page } from '@playwright/test'

import type { Standin } from '../../standin/server'
import { teachers } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { box } from './box'
import { home } from './home'
import { onView } from './onView'

/** A row is called by its name and its date. */
const rowOf = (name: string) => new RegExp(`^${name} .*\\d$`)

/** The lists of conversations. */
export const messenger = (page: Page) => {
  const { button, field } = onView(page)
  return {
    open: () => home(page).messenger.click(),
    tab: (title: string) => page.getByRole('tab', { name: title, exact: true }),
    families: page.getByRole('button', { name: /^خانوادهٔ / }),
    /** The newest with this name: a teacher of two schools has some of them twice. */
    conversation: (name: string) => page.getByRole('button', { name: rowOf(name) }).first(),
    /** The same by its name alone, whatever date it shows. */
    contact: (name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) }).first(),
    /** How many messages of a conversation wait to be read. */
    unread: (name: string) =>
      page
        .getByRole('button', { name: rowOf(name) })
        .first()
        .getByText(/^\d+$/),
    profile: (name: string) => button(`${fa.global_userInfo} ${name}`),
    searchField: field(fa.message_searchPlaceHolder),
    search: button(fa.global_search),
  }
}

/** The open conversation. */
export const chat = (page: Page) => {
  const { button, field } = onView(page)
  /** The oldest comes first. */
  const bubbles = page.getByRole('article')
  return {
    title: (name: string) => page.getByRole('heading', { name }),
    back: button(fa.global_back),
    bubbles,
    bubble: (text: string) => bubbles.filter({ hasText: text }),
    field: field(fa.message_enterMessage),
    send: button(fa.sending_data),
    async write(text: string) {
      await this.field.fill(text)
      await this.send.click()
    },
    attach: button(fa.assignment_choose_attachment),
    retry: button(fa.global_retry),
    older: button(fa.message_lastMessages),
    /** Tells how many messages have come below, and leads there. */
    news: (count: number) => button(`${count} ${fa.message_new}`),
    saveEdit: button(fa.message_edit),
    /** What a long press on the newest message with this text offers. */
    openMenu: (text: string) => bubbles.filter({ hasText: text }).last().click({ button: 'right' }),
    /** The menu takes a moment to leave. */
    async choose(offer: string) {
      const chosen = box(page).button(offer)
      await chosen.click()
      await expect(chosen).toBeHidden()
    },
  }
}

/** The family with 27 messages. */
export const familyOf = (service: Standin) => {
  const [{ Name = '', MessengerID = 0 } = {}] = service.rows('Conversation', {
    UserID: teachers.maryam.userID,
    Type: 6,
  })
  return { name: String(Name), MessengerID: Number(MessengerID) }
}

/** The other side writes. Gives back how the teacher's phone hears of the same message once more. */
export async function receive(service: Standin, MessengerID: number, Content: string) {
  const [{ Name = '', Type = 0 } = {}] = service.rows('Conversation', { MessengerID })
  const record = { ...service.insert('Message', { MessengerID, Content, IsUserSender: false, ExtensionType: 7 }), Type }
  const message = {
    notification: { title: String(Name), body: Content },
    data: { MessageType: '2', JsonData: JSON.stringify(record) },
  }
  const push = () => service.push({ userID: teachers.maryam.userID }, message)
  await expect.poll(push).toBe(1)
  return push
}

export async function openChat(page: Page, name: string, tab: string = fa.message_parent) {
  await messenger(page).open()
  await messenger(page).tab(tab).click()
  await messenger(page).conversation(name).click()
}
