import { teachers } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { home } from '../pages/home'
import { loginForm } from '../pages/start'
import { chat, familyOf, messenger, openChat, receive } from '../pages/messenger'
import { onView } from '../pages/onView'
import { look } from '../support/look'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'

test('what a parent wrote while the phone slept or had no connection shows on return', async ({ page, service }) => {
  const { name, MessengerID } = familyOf(service)
  const { bubble, field } = chat(page)
  const write = (Content: string) =>
    service.insert('Message', { MessengerID, Content, IsUserSender: false, ExtensionType: 7 })
  await signInToHome(page)
  await openChat(page, name)
  await expect(bubble('خیلی ممنون').first()).toBeVisible()

  await look(page, 'hidden')
  write('امروز دیر می‌رسیم.')
  await look(page, 'visible')
  await expect(bubble('امروز دیر می‌رسیم.')).toBeInViewport()
  await field.fill('نیمه‌کاره')
  await page.context().setOffline(true)
  // A chat opens with ten bubbles, so twelve new messages are more than one such page can bring;
  // none may be lost in between.
  for (let count = 1; count <= 12; count++) write(`پرسش ${count} از دوازده`)
  await page.context().setOffline(false)
  await expect(bubble('از دوازده')).toHaveCount(12)
  await expect(bubble('پرسش 12 از دوازده')).toBeInViewport()
  // The messages come in while the field holds a half-written text, and they must not take the
  // focus from it.
  await expect(field).toBeFocused()
  // A screen reader tells them in the order in which they were written.
  await expect(chat(page).bubbles.last()).toContainText('پرسش 12 از دوازده')
})

test('who reads older messages hears of a new one, also without a push, and who leaves without seeing it finds it unread', async ({
  page,
  service,
  picture,
}) => {
  const { name, MessengerID } = familyOf(service)
  const { bubble, bubbles, older, news, back, field } = chat(page)
  /** Nothing tells this browser of it. */
  const write = (Content: string, to = MessengerID) =>
    service.insert('Message', { MessengerID: to, Content, IsUserSender: false, ExtensionType: 7 })
  /** Up to the beginning: each page that is asked for also tells the service that everything was seen. */
  const readOlder = () =>
    expect(async () => {
      // Showing the first bubble asks for the page before it, so this is repeated until neither
      // the mark for older messages nor a progress bar is left.
      await bubbles.first().scrollIntoViewIfNeeded()
      await expect(older.or(page.getByRole('progressbar'))).toHaveCount(0, { timeout: 500 })
      // The end of the chat must be out of view, or a new message would be seen at once and never
      // announced.
      await expect(bubbles.last()).not.toBeInViewport({ timeout: 500 })
    }).toPass()
  // The clock is replaced before the reload so that the timers which the app starts already run on
  // it.
  await page.clock.install()
  await page.reload()
  await signInToHome(page)
  await openChat(page, name)
  await expect(bubbles).toHaveCount(10)
  await readOlder()
  // One message comes with a push and the next without; the count of 2 is reached only once the
  // timed look has found the second.
  await receive(service, MessengerID, 'خبر تازه')
  write('خبر تازه‌تر')
  await field.fill('نیمه‌کاره')
  await page.clock.fastForward(20_000)
  await expect(news(2)).toBeVisible()
  await expect(field).toBeFocused()
  await expect(field).toHaveValue('نیمه‌کاره')
  await picture('chat-new-messages')
  await news(2).click()
  await expect(bubble('خبر تازه‌تر')).toBeInViewport()
  await expect(news(2)).toBeHidden()

  // Where nobody is there nothing is fetched: the service would count it as read.
  const lastLook = page.waitForResponse(/GetDetails/)
  // After three minutes without a sign of the reader the looks must have ended. The last one is
  // awaited before the requests are forgotten, so that it is not taken for a new one.
  await page.clock.fastForward(180_000)
  await lastLook
  service.forgetRequests()
  write('کسی هست؟')
  await page.clock.fastForward(60_000)
  expect(service.requests('GetDetails')).toEqual([])
  // A movement of the mouse is sign enough that somebody is there, and the chat fetches again.
  await page.mouse.move(100, 100)
  await expect(bubble('کسی هست؟')).toBeInViewport()

  await readOlder()
  write('نادیده')
  await page.clock.fastForward(20_000)
  // The message is announced but never scrolled to, so on leaving it has to count as unread.
  await expect(news(1)).toBeVisible()
  await back.click()
  await expect(messenger(page).unread(name)).toHaveText('1')
  // A second family shows that the list, too, finds messages by its timed looks when no push
  // comes.
  const other = service.rows('Conversation', { UserID: teachers.maryam.userID, Type: 6 })[1]
  write('جلسه کی است؟', Number(other?.MessengerID))
  await page.clock.fastForward(60_000)
  await expect(messenger(page).unread(String(other?.Name))).toHaveText('1')
})

test('a link, a document and a date without an end leave a chat and the lists as they should be', async ({
  page,
  context,
  service,
  picture,
}) => {
  const { name, MessengerID } = familyOf(service)
  // The repeated part is 32 characters long, so four of them make 128 without a space, far wider
  // than a phone.
  const link = `https://example.com/forms/${'registration-of-the-second-term-'.repeat(4)}?id=1234567890`
  // The given values are spread last and win over the defaults: the document's ExtensionType 3
  // replaces the 7.
  const say = (values: object) =>
    service.insert('Message', { MessengerID, IsUserSender: false, ExtensionType: 7, ...values })
  say({ Content: `فرم را اینجا پر کنید: ${link}` })
  say({
    ExtensionType: 3,
    Length: 20480,
    MessageUrl: `${service.url}/files/${encodeURIComponent('برنامه هفته 12.pdf')}`,
  })
  say({ Content: 'بی‌پایان', CreateDate: '9999-12-31 00:00:00' })
  say({ Content: 'Google Meet ساعت ۸ شروع می‌شود.' })
  // Requests to the linked site are answered here, so the test does not depend on a network.
  await context.route('https://example.com/**', (route) => route.fulfill({ body: 'form' }))
  await signInToHome(page)
  await messenger(page).open()
  await expect(messenger(page).contact(name)).toBeVisible()
  await messenger(page).contact(name).click()
  await expect(chat(page).bubble('بی‌پایان')).toBeVisible()
  await expect(chat(page).bubble('برنامه هفته 12.pdf')).toBeVisible()
  await picture('chat-link-document')
  // The text begins with Latin letters; a direction taken from its first letter would turn the
  // line left to right.
  await expect(page.getByText('Google Meet').last()).toHaveCSS('direction', 'rtl')
  const found = page.getByRole('link', { name: link })
  await found.scrollIntoViewIfNeeded()
  // Without a box the defaults make the next check fail, as -1 is not greater than 0.
  const { x = -1, width = 999 } = (await found.boundingBox()) ?? {}
  expect(x).toBeGreaterThan(0)
  expect(x + width).toBeLessThan(page.viewportSize()?.width ?? 0)
  // The wait begins before the click, or the new page could open unnoticed.
  const opened = context.waitForEvent('page')
  await found.click()
  expect((await opened).url()).toBe(link)
})

test('after the service has ended the session, lists and chats say so and lead to the sign-in', async ({
  page,
  service,
  picture,
}) => {
  const { name } = familyOf(service)
  const words = 'نشست شما پایان یافته است.'
  const { button, text } = onView(page)
  await signInToHome(page)
  await openChat(page, name)
  await expect(chat(page).bubbles.first()).toBeVisible()
  // No number of times is given, as an ended session has to stay ended for every later request of
  // both kinds.
  service.misbehave({ path: 'GetDetails', message: words, code: 3 })
  service.misbehave({ path: 'GetMessage', message: words, code: 3 })
  await look(page, 'hidden')
  // Returning to view makes the chat ask the service again, and that is how it learns of the end.
  await look(page, 'visible')
  await expect(text(words).last()).toBeVisible() // The list below the chat may say the same already.
  await picture('chat-session-ended')
  await chat(page).back.click()
  await expect(text(words)).toHaveCount(1) // The chat has gone, which says the same.
  // Trying again cannot revive a session, so only the way to the sign-in may be offered.
  await expect(button(fa.global_retry)).toBeHidden()
  await expect(button(fa.login_label)).toBeVisible()
  await picture('messenger-session-ended')
  await button(fa.global_back).click()
  service.misbehave({ path: '', message: words, code: 3 })
  await home(page).profile.click()
  await expect(text(words)).toBeVisible()
  await button(fa.login_label).click()
  await loginForm(page).number.waitFor()
})

test('lists without a connection say so and load once it is back; the keyboard stays in the tab on view', async ({
  page,
  picture,
}) => {
  const { open, tab, families, search } = messenger(page)
  await signInToHome(page)
  await open()
  await tab(fa.message_parent).click()
  await expect(families).toHaveCount(10)
  await tab(fa.message_new).click()
  await expect(search).toBeVisible()
  // An input that cannot take the focus leaves document.activeElement elsewhere, which tells the
  // field on view from the one in the other tab.
  const reachable = await page.locator('input').evaluateAll((fields) =>
    fields.map((field) => {
      field.focus()
      return document.activeElement === field
    }),
  )
  // Sorting puts false before true, so the result says that there are two fields and exactly one
  // is reachable, whichever comes first.
  expect(reachable.toSorted()).toEqual([false, true])

  await page.context().setOffline(true)
  await expect(page.getByText(fa.global_NoInternet).first()).toBeVisible()
  // A list that could not be loaded must not pass itself off as an empty one.
  await expect(page.getByText(fa.noData)).toBeHidden()
  await picture('messenger-offline')
  await page.context().setOffline(false)
  await expect(families.first()).toBeVisible()
})

test('who writes in a chat that was opened without a connection keeps the field when the rest comes', async ({
  page,
  service,
}) => {
  const { name } = familyOf(service)
  const { bubble, bubbles, back, field } = chat(page)
  await signInToHome(page)
  await openChat(page, name)
  await bubbles.first().waitFor()
  // The message reaches the service but its answer is lost, so the page has to take it for unsent.
  service.misbehave({ path: 'PostPersonalMessage', loseAnswer: true, times: 1 })
  await chat(page).write('فردا امتحان داریم.')
  await expect(bubble('فردا امتحان داریم.')).toContainText(fa.message_notSent)
  await page.context().setOffline(true)
  await back.click()
  await messenger(page).contact(name).click()
  await field.fill('کتاب را')
  // A handle stays with this very element, whereas a locator would look it up anew and accept a
  // replacement.
  const first = await field.elementHandle()
  await page.context().setOffline(false)
  await expect(bubbles.nth(3)).toBeVisible()
  // Nobody has pressed retry: the mark goes because the loaded messages show that this one had
  // arrived.
  await expect(bubble('فردا امتحان داریم.')).not.toContainText(fa.message_notSent)
  // If the field had been built anew, the old element would be cut off from the document, and the
  // keyboard and the half-written text would be lost.
  expect(await first?.evaluate((element) => element.isConnected)).toBe(true)
})
