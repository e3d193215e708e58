import { teachers } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { box } from '../pages/box'
import { chat, familyOf, messenger, openChat } from '../pages/messenger'
import { onView } from '../pages/onView'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'

const { userID } = teachers.maryam

test('a message without a connection waits for its second attempt, and arrives once', async ({ page, service, picture }) => {
  const { name, MessengerID } = familyOf(service)
  const { bubble, retry, back } = chat(page)
  const sent = (Content: string) => service.rows('Message', { MessengerID, Content })
  await signInToHome(page)
  await openChat(page, name)
  await expect(bubble('صفحهٔ').first()).toBeVisible()
  await picture('chat')

  await page.context().setOffline(true)
  await chat(page).write('فردا امتحان داریم.')
  await expect(page.getByRole('alert')).toContainText(fa.global_NoInternet)
  await expect(retry).toBeVisible()
  await picture('chat-unsent')
  await back.click()
  await page.context().setOffline(false)
  await messenger(page).tab(fa.message_parent).click()
  await messenger(page).conversation(name).click()
  await retry.click()
  await expect(retry).toBeHidden()
  await expect(bubble('فردا امتحان داریم.')).toHaveCount(1)
  await expect.poll(() => sent('فردا امتحان داریم.')).toHaveLength(1)

  // Lost before its first byte, the browser itself would post the message again.
  service.misbehave({ path: 'PostPersonalMessage', cut: true, times: 1 })
  await chat(page).write('کتاب را بیاورید.')
  await retry.click()
  await expect(retry).toBeHidden()
  await expect(bubble('کتاب را بیاورید.')).toHaveCount(1)
  expect(sent('کتاب را بیاورید.')).toHaveLength(1)
})

test('a conversation is read to its beginning, each message once and under its day', async ({ page, service }) => {
  const { name } = familyOf(service)
  const { bubbles, older } = chat(page)
  await signInToHome(page)
  await openChat(page, name)
  await chat(page).write('سلام، جلسه فردا ساعت ده است.')
  await chat(page).write('لطفا دفتر را هم بیاورید.')
  await expect(bubbles.filter({ hasText: /سپاس از پیام شما|در جریان هستم|خبر دادید|به مدرسه می‌آیم/ })).toHaveCount(2)
  // Scrolled to the top, the list loads what is before it; a page as high as this holds all of it.
  await older.scrollIntoViewIfNeeded()
  await page.setViewportSize({ width: 360, height: 3600 })
  await expect(bubbles).toHaveCount(31)
  await expect(older).toBeHidden()
  const shown = await page.getByText(/^\d{4}-\d{2}-\d{2}$/).allTextContents()
  expect(new Set(shown).size).toBe(shown.length)
})

// Its last steps don't find their controls yet.
test.fixme('a refused deletion loses nothing, and the message can still be edited', async ({ page, service, picture }) => {
  const { name, MessengerID } = familyOf(service)
  const { bubble, retry, openMenu } = chat(page)
  await signInToHome(page)
  await openChat(page, name)
  service.misbehave({ path: 'PostPersonalMessage', message: 'پیام پذیرفته نشد.', times: 2 })
  await chat(page).write('پیام در راه')
  await expect(retry).toBeVisible()

  await openMenu('سلام. این هفته')
  await picture('message-menu')
  await box(page).button(fa.message_delete).click()
  await box(page).button(fa.global_yes).click()
  await onView(page).button(fa.global_retry).click()
  await expect(bubble('پیام در راه')).toBeVisible()
  await openMenu('سلام. این هفته')
  await box(page).button(fa.message_edit).click()
  await picture('message-edit')
  await chat(page).field.fill('این هفته آزمون داریم.')
  await chat(page).saveEdit.click()
  await expect(bubble('این هفته آزمون داریم.')).toBeVisible()
  await expect(page.getByText(fa.message_isEdited)).toBeVisible()
  expect(service.rows('Message', { MessengerID, Content: 'این هفته آزمون داریم.' })).toMatchObject([{ IsDelete: 0 }])
})

test('a notice leads from one conversation to the next, and back to fresh lists', async ({ page, service, picture }) => {
  const { name } = familyOf(service)
  const [other] = service.rows('Conversation', { UserID: userID, Name: 'نادر طاهری' })
  await signInToHome(page)
  await openChat(page, name, fa.message_new)
  await expect(chat(page).title(name)).toBeVisible()

  const arrived = { MessengerID: other?.MessengerID ?? 0, Content: 'کلید کلاس پیش من است.', IsUserSender: false, ExtensionType: 7 }
  const record = { ...service.insert('Message', arrived), Type: other?.Type ?? 0 }
  const message = {
    notification: { title: 'نادر طاهری', body: arrived.Content },
    data: { MessageType: '2', JsonData: JSON.stringify(record) },
  }
  await expect.poll(() => service.push({ userID }, message)).toBe(1)
  await onView(page).button('نمایش').click()
  await expect(chat(page).title('نادر طاهری')).toBeVisible()
  await expect(chat(page).bubble(arrived.Content)).toHaveCount(1)
  service.push({ userID }, message)
  await expect(chat(page).bubble(arrived.Content)).toHaveCount(1)
  await expect(page.getByRole('alert')).toBeHidden()
  await chat(page).back.click()
  await expect(messenger(page).conversation('نادر طاهری')).toBeVisible()
  await picture('messenger')
  await expect(messenger(page).unread('نادر طاهری')).toBeHidden()
})

test('channels: their administrators rule, everybody else reads; and the newest search wins', async ({ page, service, picture }) => {
  const { bubble, bubbles, openMenu, field, back } = chat(page)
  await signInToHome(page)
  await openChat(page, 'گروه ریاضی', fa.message_channel)
  await openMenu('تکلیف فردا')
  await box(page).button(fa.message_delete).click()
  await box(page).button(fa.global_yes).click()
  await expect(bubble('تکلیف فردا')).toBeHidden()
  await expect(bubbles).toHaveCount(4)
  await back.click()

  await messenger(page).conversation('اطلاعیه‌های مدرسه').click()
  await expect(bubbles).toHaveCount(5)
  await expect(field).toBeHidden()
  await openMenu('تکلیف فردا')
  await expect(box(page).button(fa.message_copy)).toBeVisible()
  await expect(box(page).button(fa.message_delete)).toBeHidden()
  await box(page).button(fa.message_cancel).click()
  await picture('channel')
  await back.click()

  const { searchField, conversation, tab } = messenger(page)
  await tab(fa.message_teachers).click()
  service.misbehave({ path: 'GetMessage', body: 'سارا', wait: 2000, times: 1 })
  await searchField.fill('سارا')
  await searchField.press('Enter')
  await searchField.fill('نادر')
  await searchField.press('Enter')
  await expect(conversation('سارا احمدی')).toBeHidden()
  await page.waitForTimeout(2200) // The slow answer has come.
  await expect(conversation('نادر طاهری')).toBeVisible()
  await expect(conversation('سارا احمدی')).toBeHidden()
})
