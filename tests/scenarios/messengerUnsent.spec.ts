import { writeFile } from 'node:fs/promises'

import type { Page } from '@playwright/test'

import type { Standin } from '../../standin/server'
import { teachers } from '../../standin/world/accounts'
import { sampleFile } from '../../standin/world/samples'
import { fa } from '../../texts/fa'
import { box } from '../pages/box'
import { drawer } from '../pages/drawer'
import { home } from '../pages/home'
import { chat, familyOf, messenger, openChat } from '../pages/messenger'
import { loginConfirm, loginForm } from '../pages/start'
import { syncBox } from '../pages/sync'
import { waitForOfflineCopy } from '../support/offline'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'
import { storedOnDevice } from '../support/storedOnDevice'

/** What the teacher has sent since. */
function newMessages(service: Standin) {
  // The count is taken once, when this is called, and includes received and deleted rows, because
  // the slice comes before the filter. The returned function reads the rows afresh each time, so a
  // message deleted later drops out: two sent and one taken back gives a list of one.
  const known = service.rows('Message').length
  return () =>
    service
      .rows('Message')
      .slice(known)
      .filter(({ IsUserSender, IsDelete }) => IsUserSender && !IsDelete)
}

/**
 * Returns only when the dialog has closed, so that the next step doesn't meet it still open.
 */
async function attachFile(page: Page, offer: string, path: string) {
  await chat(page).attach.click()
  // Waiting must begin before the click that opens the chooser, or the event could pass unnoticed.
  const choosing = page.waitForEvent('filechooser')
  await box(page).button(offer).click()
  await (await choosing).setFiles(path)
  await expect(box(page).dialog).toBeHidden()
}

async function recordVoice(page: Page) {
  await chat(page).attach.click()
  const { dialog, button } = box(page)
  await button(fa.recordVoice_gallery).click()
  // The same button is pressed twice. Waiting for the send button in between makes sure that the
  // first press has taken effect.
  await button(fa.send_files).waitFor()
  await button(fa.recordVoice_gallery).click()
  // The counter must have reached a full second before the recording stops: 00:00:80 doesn't
  // match, 00:01:20 does.
  await expect(dialog.getByText(/00:0[1-9]:/)).toBeVisible()
  await button(fa.stopTheRecord).click()
  await button(fa.send_files).click()
  await expect(dialog).toBeHidden()
}

test('what was written without a connection is there after a restart, and each goes once', async ({
  page,
  service,
  picture,
}, info) => {
  const { name } = familyOf(service)
  const { bubbles, retry, back } = chat(page)
  const [photo, letter] = [info.outputPath('photo.png'), info.outputPath('letter.pdf')]
  await writeFile(photo, sampleFile('landscape-1.png') ?? '')
  await writeFile(letter, sampleFile('paper-1.pdf') ?? '')
  await signInToHome(page)
  // The reload further down happens without a connection, so the application must be stored on the
  // device before the network goes.
  await waitForOfflineCopy(page)
  await openChat(page, name)
  await bubbles.first().waitFor()
  // Taken once the chat shows its earlier messages and before anything is written, so that only
  // the four below count as new.
  const sent = newMessages(service)

  await page.context().setOffline(true)
  await chat(page).write('فردا امتحان داریم.')
  await attachFile(page, fa.chooseImageDialog_gallery, photo)
  await attachFile(page, fa.global_chooseFile, letter)
  await recordVoice(page)
  // One each for the text, the photo, the document and the voice recording.
  await expect(retry).toHaveCount(4)
  await picture('unsent-chat')
  // Still offline, so whatever shows from here on can only come from what the device kept.
  await page.reload()

  await expect(home(page).messenger).toHaveAccessibleName(new RegExp(fa.message_notSent))
  await picture('unsent-home')
  await home(page).messenger.click()
  await picture('unsent-lists-offline')
  await messenger(page).conversation(name).click()
  // Together with the next check this says that the four unsent messages are the only bubbles; no
  // earlier message stands among them.
  await expect(bubbles).toHaveCount(4)
  await expect(bubbles.filter({ hasText: fa.message_notSent })).toHaveCount(4)
  await picture('unsent-chat-offline')
  await back.click()
  await page.context().setOffline(false)
  // Picks buttons whose name ends in a digit. In JavaScript \d matches only 0 to 9, not Persian
  // digits.
  const rows = page.getByRole('button', { name: /\d$/ })
  await expect(rows.first()).toContainText(`${name}${fa.message_notSent}`)
  await picture('unsent-lists')
  await rows.first().click()

  // A lost answer means that the service stores the message but the phone never hears of it. Each
  // of the four may meet this once, so a second try must not leave a second row.
  service.misbehave({ path: 'PostPersonalMessage', loseAnswer: true, times: 4 })
  // A retry may fail again, so the whole round is repeated until nothing is left to retry. The
  // count is checked on both sides of the wait for the progress bar, because a message still on
  // its way may yet come back as unsent. The short inner timeout ends a stuck round early and
  // leaves time for further ones.
  await expect(async () => {
    if (await retry.first().isVisible()) await retry.first().click()
    expect(await retry.count()).toBe(0)
    await expect(page.getByRole('progressbar')).toBeHidden({ timeout: 2000 })
    expect(await retry.count()).toBe(0)
  }).toPass({ timeout: 60_000 })
  // A message stored twice would make a fifth entry. The default sort compares as text, which is
  // right here only because the types have one digit.
  expect(
    sent()
      .map(({ ExtensionType }) => ExtensionType)
      .sort(),
  ).toEqual([3, 4, 5, 7])
  await back.click()
  await back.click()
  // A string must match the whole name, so this also proves that the mark for unsent messages is
  // gone.
  await expect(home(page).messenger).toHaveAccessibleName('پیام رسان')
})

test('a document goes on its way when its chat is left, and a message taken back is gone for the parents too', async ({
  page,
  service,
}, info) => {
  const { name } = familyOf(service)
  const { bubble, bubbles, back, openMenu, choose } = chat(page)
  const letter = info.outputPath('letter.pdf')
  await writeFile(letter, sampleFile('paper-1.pdf') ?? '')
  await signInToHome(page)
  await openChat(page, name)
  await bubbles.first().waitFor()
  const sent = newMessages(service)
  // Set before the file is chosen, so that the upload is surely unfinished when the chat is left.
  const release = service.hold({ path: 'GetFile.aspx' })
  await attachFile(page, fa.global_chooseFile, letter)
  // Leaving before the request has arrived would not test an upload that is under way.
  await expect.poll(() => service.requests('GetFile.aspx').length).toBe(1)
  await back.click()
  await expect(messenger(page).conversation(name)).toBeVisible()
  release()
  // An array here must also match in length: exactly one message, the document.
  await expect.poll(sent).toMatchObject([{ ExtensionType: 3 }])

  await messenger(page).conversation(name).click()
  const sendWrong = service.hold({ path: 'GetFile.aspx' })
  await attachFile(page, fa.global_chooseFile, letter)
  await openMenu('letter.pdf')
  await choose(fa.message_delete)
  await box(page).button(fa.global_yes).click()
  await expect(page.getByRole('progressbar')).toBeHidden()
  // The held upload gets its answer only after its message was deleted, and must no longer lead to
  // a sent message.
  sendWrong()
  service.misbehave({ path: 'PostPersonalMessage', loseAnswer: true, times: 1 })
  await chat(page).write('برای کلاس دیگر بود.')
  await expect(bubble('برای کلاس دیگر بود.')).toContainText(fa.message_notSent)
  // The first document and the text. The deleted document would have made it three, and the text
  // counts although its answer was lost.
  expect(sent()).toHaveLength(2)
  const remove = async () => {
    await openMenu('برای کلاس دیگر بود.')
    await choose(fa.message_delete)
    await box(page).button(fa.global_yes).click()
  }
  // The phone shows the message as unsent, yet the service has it. Without a connection the
  // deletion is therefore refused and the bubble stays, as otherwise the parents would keep a
  // message that the teacher believes gone.
  await page.context().setOffline(true)
  await remove()
  await expect(page.getByRole('alert')).toContainText(fa.global_NoInternet)
  await expect(bubble('برای کلاس دیگر بود.')).toContainText(fa.message_notSent)
  await page.context().setOffline(false)
  // The chat is left while this answer is held; the deletion must still be carried through, which
  // brings the list from two to one.
  const answer = service.hold({ path: 'GetDetails' })
  await remove()
  await back.click()
  answer()
  await expect.poll(sent).toHaveLength(1)
  await messenger(page).conversation(name).click()
  // In a chat that is still loading the deleted bubble would be hidden as well, so the others must
  // be there first.
  await bubbles.first().waitFor()
  await expect(bubble('برای کلاس دیگر بود.')).toBeHidden()
})

test('where the service fails, what was not sent is there all the same, and the rest with the next try', async ({
  page,
  service,
  picture,
}) => {
  const { name } = familyOf(service)
  const { bubble, bubbles, back } = chat(page)
  const again = page.getByRole('button', { name: fa.global_retry, exact: true }).first()
  await signInToHome(page)
  await openChat(page, name)
  service.misbehave({ path: 'PostPersonalMessage', status: 500 })
  await chat(page).write('فردا تعطیل است.')
  await expect(bubble('فردا تعطیل است.')).toContainText(fa.message_notSent)
  await back.click()
  await messenger(page).conversation(name).waitFor()
  // The history cannot be fetched now, so the single bubble is the unsent one from the device.
  service.misbehave({ path: 'GetDetails', status: 500 })
  await messenger(page).conversation(name).click()
  await expect(bubbles).toHaveCount(1)
  await expect(bubble('فردا تعطیل است.')).toContainText(fa.message_notSent)
  await picture('unsent-chat-failed')
  await back.click()

  // After the reload the lists fail too, and the chat is reached through the contact instead of
  // the conversation.
  service.misbehave({ path: 'GetMessage', status: 500 })
  await page.reload()
  await messenger(page).open()
  await messenger(page).contact(name).waitFor()
  await picture('unsent-lists-failed')
  await messenger(page).contact(name).click()
  await expect(bubbles).toHaveCount(1)
  service.behave()
  await again.click()
  // The fourth bubble proves that the history has arrived next to the unsent message, which is
  // still marked as not sent.
  await expect(bubbles.nth(3)).toBeVisible()
  await expect(bubble('فردا تعطیل است.')).toContainText(fa.message_notSent)
})

test('signing out names whose messages wait, and the next teacher finds none of them', async ({
  page,
  service,
  picture,
}) => {
  const { name } = familyOf(service)
  await signInToHome(page)
  await openChat(page, name)
  // The service answers but refuses, so the message waits although the connection is fine.
  service.misbehave({ path: 'PostPersonalMessage', message: 'نه' })
  await chat(page).write('هنوز نرفته است.')
  await expect(chat(page).retry).toBeVisible()
  await chat(page).back.click()
  await chat(page).back.click()
  await drawer(page).open()
  await drawer(page).exit.click()
  await expect(box(page).text(`${fa.message_unsentMessages}: ${name}`)).toBeVisible()
  await picture('unsent-signOut')
  await box(page).button(fa.global_yes).click()
  await loginForm(page).send(teachers.omid.cellphone)
  await loginConfirm(page).send()
  await syncBox(page).done.click()
  await expect(home(page).messenger).toHaveAccessibleName('پیام رسان')
  // Reads the device's storage itself, since words that are merely not shown to the next teacher
  // could still lie there.
  expect(await storedOnDevice(page)).not.toContain('هنوز نرفته است.')
})

test('a half-written edit belongs to its message, also after a restart, until it is given up', async ({
  page,
  service,
  picture,
}) => {
  const { name } = familyOf(service)
  const { bubble, bubbles, field, openMenu, choose } = chat(page)
  // The progress bar must be gone before the menu opens, so that the edit concerns a message that
  // has finished sending.
  const writeAndEdit = async (text: string) => {
    await chat(page).write(text)
    await expect(bubble(text).first()).toBeVisible()
    await expect(page.getByRole('progressbar')).toBeHidden()
    await openMenu(text)
    await choose(fa.message_edit)
  }
  await signInToHome(page)
  await openChat(page, name)
  await bubbles.first().waitFor()
  await writeAndEdit('جلسه ساعت نه است.')
  await field.fill('جلسه ساعت ده')
  // Nothing was saved: the changed words were only typed, and must survive the restart as a draft.
  await page.reload()
  await openChat(page, name)
  await writeAndEdit('دفتر را بیاورید.')
  // The field holds this message's own words, not the draft that belongs to the other one.
  await expect(field).toHaveValue('دفتر را بیاورید.')
  await page.getByRole('button', { name: fa.global_cancel, exact: true }).click()
  await openMenu('جلسه ساعت نه است.')
  await choose(fa.message_edit)
  await expect(field).toHaveValue('جلسه ساعت ده')
  const { button, text } = box(page)
  // Escape asks first. No returns to the draft untouched; yes drops it and leaves the chat, which
  // is why the conversation is opened again below.
  await page.keyboard.press('Escape')
  await expect(text(fa.editor_giveUp)).toBeVisible()
  await picture('message-giveUp')
  await button(fa.global_no).click()
  await expect(field).toHaveValue('جلسه ساعت ده')
  await page.keyboard.press('Escape')
  await button(fa.global_yes).click()
  await messenger(page).conversation(name).click()
  await openMenu('جلسه ساعت نه است.')
  await choose(fa.message_edit)
  await expect(field).toHaveValue('جلسه ساعت نه است.')
})
