import { teachers } from '../../standin/world/accounts'
import { home } from '../pages/home'
import { onView } from '../pages/onView'
import { openedRoutes } from '../support/routes'
import { expect, test } from '../support/scenario'
import { signInByPhone, signInToHome } from '../support/signIn'

const { userID } = teachers.maryam

test('a chat message is announced, and its notice opens the conversation', async ({ page, service, picture }) => {
  await signInToHome(page)
  const [conversation] = service.rows('Conversation', { UserID: userID })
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
  await onView(page).button('نمایش').click()
  await expect(notice).toBeHidden()
  await expect.poll(() => openedRoutes(service).at(-1)).toBe('MessageDetail')
})

test('the message whose tap starts the application opens once, for a signed-in teacher', async ({ page, service }) => {
  const tapped = `/?push=${encodeURIComponent(JSON.stringify({ data: { MessageType: '4' } }))}`
  await page.goto(tapped)
  await signInByPhone(page)
  expect(openedRoutes(service)).not.toContain('Process')

  await page.goto(tapped)
  await expect.poll(() => openedRoutes(service).at(-1)).toBe('Process')
  await page.reload()
  await home(page).menu.waitFor()
  await expect.poll(() => openedRoutes(service).at(-1)).toBe('dashboard')
})
