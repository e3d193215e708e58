import { teachers } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { box } from '../pages/box'
import { chat, familyOf, messenger, openChat, receive } from '../pages/messenger'
import { onView } from '../pages/onView'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'

const { userID } = teachers.maryam

test('a message without a connection waits for its second attempt, and arrives once', async ({
  page,
  service,
  picture,
}) => {
  const { name, MessengerID } = familyOf(service)
  const { bubble, retry, back } = chat(page)
  // This asks the service for its rows, so it shows what has arrived there and not what the page
  // claims.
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
  // Leaving the chat and coming back through the list proves that the unsent message outlives the
  // view in which it was written.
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
  // The rows below are counted once, without polling, so the sending has to be over first.
  await expect(page.getByRole('progressbar')).toBeHidden()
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
  // Each message gets an automatic answer in one of these four wordings. Waiting for both settles
  // the total: 2 written and 2 answers leave 27 earlier messages of the 31 expected below.
  await expect(bubbles.filter({ hasText: /سپاس از پیام شما|در جریان هستم|خبر دادید|به مدرسه می‌آیم/ })).toHaveCount(2)
  // Scrolled to the top, the list loads what is before it; a page as high as this holds all of it.
  await older.scrollIntoViewIfNeeded()
  await page.setViewportSize({ width: 360, height: 3600 })
  await expect(bubbles).toHaveCount(31)
  await expect(bubbles.first()).toHaveText(/\d\d:\d\d$/)
  await expect(older).toBeHidden()
  const shown = await page.getByText(/^\d{4}-\d{2}-\d{2}$/).allTextContents()
  // A set drops repeats, so a day whose heading appeared twice would make it smaller than the
  // list.
  expect(new Set(shown).size).toBe(shown.length)
})

test('what is being read stays in its place while older messages are loaded and new ones arrive', async ({
  page,
  service,
}) => {
  const { name, MessengerID } = familyOf(service)
  const { bubble, bubbles } = chat(page)
  // The eighth from the end lies among the ten messages that a chat shows first, so it can be
  // found before older ones are loaded.
  const eighth = service.rows('Message', { MessengerID }).at(-8)
  service.change('Message', Number(eighth?.MessageID), { Content: 'این را می‌خوانم.' })
  await signInToHome(page)
  await openChat(page, name)
  // Whole pixels keep a fraction from layout or scrolling from counting as movement.
  const placeOf = async () => Math.round((await bubble('این را می‌خوانم.').boundingBox())?.y ?? 0)
  await expect(bubbles).toHaveCount(10)
  // The answer is held back so that the place can be measured after the scrolling but before the
  // older messages are put in above.
  const letOlderCome = service.hold({ path: 'GetDetails' })
  await chat(page).older.scrollIntoViewIfNeeded()
  const place = await placeOf()
  letOlderCome()
  await expect(bubbles).toHaveCount(20)
  expect(await placeOf()).toBe(place)
  await receive(service, MessengerID, 'خبر تازه')
  // Attached is all that can be asked: the new message lies below what is being read, and
  // scrolling to it would be the very fault looked for.
  await expect(bubble('خبر تازه')).toBeAttached()
  expect(await placeOf()).toBe(place)
  await onView(page).button(fa.global_userInfo).click()
  await expect(page.getByText(fa.message_parentOf)).toBeVisible()
  await chat(page).back.click()
  await expect(bubble('این را می‌خوانم.')).toBeInViewport()
  // Two pages of ten and the new message make 21; the visit to the contact must neither drop nor
  // reload them.
  await expect(bubbles).toHaveCount(21)
  expect(await placeOf()).toBe(place)
  await chat(page).write('همین الان دیدم.')
  // One's own message is the exception: writing it does bring the end of the chat into view.
  await expect(bubble('همین الان دیدم.')).toBeInViewport()
})

test('a refused deletion loses nothing, and the message can still be edited', async ({ page, service, picture }) => {
  const { name, MessengerID } = familyOf(service)
  const { bubble, bubbles, retry, openMenu, choose } = chat(page)
  await signInToHome(page)
  await openChat(page, name)
  // Both refusals concern the same path and are told apart by the request body, so each waits for
  // its own request whatever is sent in between.
  service.misbehave({ path: 'PostPersonalMessage', body: 'پیام در راه', message: 'پیام پذیرفته نشد.', times: 1 })
  service.misbehave({ path: 'PostPersonalMessage', body: '"IsDelete":1', message: 'حذف پذیرفته نشد.', times: 1 })
  await chat(page).write('پیام در راه')
  await expect(retry).toBeVisible()
  await expect(page.getByRole('alert')).toContainText('پیام پذیرفته نشد.')
  await chat(page).write('پیام بعدی')
  await expect(bubbles.last()).toContainText(/سپاس از پیام شما|در جریان هستم|خبر دادید|به مدرسه می‌آیم/)
  // Counted from the end: the answer is last, the accepted message before it and the refused one
  // third, so a refused message keeps its place instead of sinking to the end.
  await expect(bubbles.nth(-2)).toContainText('پیام بعدی')
  await expect(bubbles.nth(-3)).toContainText('پیام در راه')

  await openMenu('سلام. این هفته')
  await picture('message-menu')
  await choose(fa.message_delete)
  await box(page).button(fa.global_yes).click()
  await expect(page.getByRole('alert')).toContainText('حذف پذیرفته نشد.')
  await picture('message-refused')
  // The refused deletion of one message must not sweep away another that exists only on this
  // device.
  await expect(bubble('پیام در راه')).toBeVisible()
  await openMenu('سلام. این هفته')
  await choose(fa.message_edit)
  await picture('message-edit')
  await chat(page).field.fill('این هفته آزمون داریم.')
  await chat(page).saveEdit.click()
  await expect(bubble('این هفته آزمون داریم.')).toBeVisible()
  await expect(page.getByText(fa.message_isEdited)).toBeVisible()
  // The array form demands exactly one such row, and IsDelete 0 shows that the refused deletion
  // left no mark on it.
  expect(service.rows('Message', { MessengerID, Content: 'این هفته آزمون داریم.' })).toMatchObject([{ IsDelete: 0 }])

  await page.context().setOffline(true) // The service has refused it: nobody needs to be asked.
  await openMenu('پیام در راه')
  await choose(fa.message_delete)
  await box(page).button(fa.global_yes).click()
  await expect(bubble('پیام در راه')).toBeHidden()
})

test('a notice leads from one conversation to the next, and back to fresh lists', async ({
  page,
  service,
  picture,
}) => {
  const { name } = familyOf(service)
  const [other] = service.rows('Conversation', { UserID: userID, Name: 'نادر طاهری' })
  await signInToHome(page)
  await openChat(page, name, fa.message_new)
  await expect(chat(page).title(name)).toBeVisible()

  const news = 'کلید کلاس پیش من است.'
  const pushAgain = await receive(service, Number(other?.MessengerID), news)
  await onView(page).button(fa.notice_show).click()
  await expect(chat(page).title('نادر طاهری')).toBeVisible()
  await expect(chat(page).bubble(news)).toHaveCount(1)
  // The same push comes a second time; the count must stay at one and, with the chat on view, no
  // notice may appear.
  pushAgain()
  await expect(chat(page).bubble(news)).toHaveCount(1)
  await expect(page.getByRole('alert')).toBeHidden()
  // With earlier requests forgotten, the poll below can only be met by a list fetched on the way
  // back.
  service.forgetRequests()
  await chat(page).back.click()
  await expect.poll(() => service.requests('GetMessage').length).toBeGreaterThan(0)
  await expect(messenger(page).conversation('نادر طاهری')).toBeVisible()
  await picture('messenger')
  await expect(messenger(page).unread('نادر طاهری')).toBeHidden()
})

test('channels: their administrators rule, everybody else reads; and the newest search wins', async ({
  page,
  service,
  picture,
}) => {
  const { bubble, bubbles, openMenu, choose, field, back } = chat(page)
  await signInToHome(page)
  await openChat(page, 'گروه ریاضی', fa.message_channel)
  await openMenu('تکلیف فردا')
  await choose(fa.message_delete)
  await box(page).button(fa.global_yes).click()
  await expect(bubble('تکلیف فردا')).toBeHidden()
  await expect(bubbles).toHaveCount(4)
  await back.click()

  await messenger(page).conversation('اطلاعیه‌های مدرسه').click()
  await expect(bubbles).toHaveCount(5)
  await expect(field).toBeHidden()
  await openMenu('تکلیف فردا')
  // This check comes first because it waits for the menu; before the menu is open, a missing
  // delete button would prove nothing.
  await expect(box(page).button(fa.message_copy)).toBeVisible()
  await expect(box(page).button(fa.message_delete)).toBeHidden()
  await choose(fa.message_cancel)
  await picture('channel')
  await back.click()

  const { searchField, conversation, tab } = messenger(page)
  await tab(fa.message_teachers).click()
  // The answer to the first search is kept back until the second has been shown, which forces the
  // two to arrive in the wrong order.
  const answerFirst = service.hold({ path: 'GetMessage', body: 'سارا' })
  await searchField.fill('سارا')
  await searchField.press('Enter')
  await searchField.fill('نادر')
  await searchField.press('Enter')
  await expect(conversation('نادر طاهری')).toBeVisible()
  answerFirst()
  // The late answer needs time to do its damage; checked at once, the old result would be absent
  // in any case.
  await page.waitForTimeout(500)
  await expect(conversation('سارا احمدی')).toBeHidden()
})
