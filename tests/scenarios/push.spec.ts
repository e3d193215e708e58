import { teachers } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { classBook } from '../pages/classBook'
import { home } from '../pages/home'
import { onView } from '../pages/onView'
import { discipline } from '../pages/records'
import { presentation } from '../pages/start'
import { openedRoutes } from '../support/routes'
import { expect, test } from '../support/scenario'
import { signInByPhone, signInToHome } from '../support/signIn'

const { userID } = teachers.maryam

test('a chat message is announced, and its notice opens the conversation', async ({ page, service, picture }) => {
  await signInToHome(page)
  const [conversation] = service.rows('Conversation', { UserID: userID })
  // The conversation is one that the service holds for this teacher, so the notice has somewhere
  // to lead. The record travels as a string inside the data.
  const record = { MessengerID: conversation?.MessengerID, Type: conversation?.Type, Content: 'فردا می‌آیم.' }
  const message = {
    notification: { title: 'نادر طاهری', body: record.Content },
    data: { MessageType: '2', JsonData: JSON.stringify(record) },
  }
  // The device is known to the service as soon as its token has arrived there.
  await expect.poll(() => service.push({ userID }, message)).toBe(1)

  const notice = page.getByRole('alert')
  await expect(notice).toContainText('نادر طاهری')
  await expect(notice).toContainText(record.Content)
  await picture('push-notice')
  await onView(page).button(fa.notice_show).click()
  await expect(notice).toBeHidden()
  await expect.poll(() => openedRoutes(service).at(-1)).toBe('MessageDetail')
})

test('a message about an absence turns the open class book to its own tab', async ({ page, service }) => {
  await signInToHome(page)
  // The class book is already open, on the tab of discipline, so the notice has to change the tab
  // of a screen that is in view.
  await discipline(page).open('هفتم الف')
  const data = { MessageType: '7' }
  await expect
    .poll(() => service.push({ userID }, { notification: { title: 'غیبت', body: 'غیبت تازه' }, data }))
    .toBe(1)
  await onView(page).button(fa.notice_show).click()
  await expect(classBook(page).tab(fa.attendance_label)).toHaveAttribute('aria-selected', 'true')
})

test('after a rejected session the device hears nothing more of its teacher', async ({ page, service }) => {
  const message = { notification: { title: 'نادر طاهری', body: 'فردا می‌آیم.' }, data: { MessageType: '7' } }
  await signInToHome(page)
  await expect.poll(() => service.push({ userID }, message)).toBe(1)
  // The first request is refused once, which rejects the session at the reload. The second refusal
  // has no limit: the device can't be struck off at the service.
  service.misbehave({ path: 'AppVariable/GetAll', message: 'دوباره وارد شوید.', code: 3, times: 1 })
  service.misbehave({ path: 'UserTokens', method: 'DELETE', message: 'دوباره وارد شوید.', code: 3 })
  await page.reload()
  await presentation(page).enter()
  await home(page).signIn.waitFor()
  expect(service.rows('UserToken', { UserID: userID, IsDeleted: false })).toHaveLength(1) // The service hasn't noticed.
  // The service still holds the token, yet nobody is reached: the device itself has to stop
  // receiving.
  await expect.poll(() => service.push({ userID }, message)).toBe(0)
  await expect(page.getByRole('alert')).toBeHidden()
})

test('the message whose tap starts the application opens once, for a signed-in teacher', async ({ page, service }) => {
  // The tapped message is handed over in the address, as encoded JSON.
  const tapped = `/?push=${encodeURIComponent(JSON.stringify({ data: { MessageType: '4' } }))}`
  // At this start nobody is signed in. The message must not wait for the sign-in and open
  // afterwards.
  await page.goto(tapped)
  await signInByPhone(page)
  expect(openedRoutes(service)).not.toContain('Process')

  await page.goto(tapped)
  await expect.poll(() => openedRoutes(service).at(-1)).toBe('Process')
  // The message was used up by the start before, so this one has to end at the dashboard.
  await page.reload()
  await home(page).menu.waitFor()
  await expect.poll(() => openedRoutes(service).at(-1)).toBe('dashboard')
})
