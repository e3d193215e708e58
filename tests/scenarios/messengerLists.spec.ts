import { teachers } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { box } from '../pages/box'
import { chat, familyOf, messenger, receive } from '../pages/messenger'
import { onView } from '../pages/onView'
import { look } from '../support/look'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'

test('lists follow what arrives, families are found by class and by name, and a contact is shown with the children', async ({
  page,
  service,
  picture,
}) => {
  const { name, MessengerID } = familyOf(service)
  const [{ FK_ClassID, Children } = {}] = service.rows('Conversation', { MessengerID })
  const [{ Name: className } = {}] = service.rows('Class', { ClassID: FK_ClassID ?? 0 })
  const { open, tab, families, conversation, unread, profile, searchField } = messenger(page)
  await signInToHome(page)
  await open()
  await tab(fa.message_parent).click()
  await expect(families).toHaveCount(10)
  // Ten families are loaded at first; reaching the last one has to bring more.
  await families.last().scrollIntoViewIfNeeded()
  await expect(families).not.toHaveCount(10)

  // What arrives shows at once, and the list keeps its place, also when a family on view writes.
  const count = await families.count()
  // This locator stands for a position, not a family: once its family has written and moved to the
  // top, it points to whoever took that place.
  const lowest = families.nth(count - 1)
  await lowest.scrollIntoViewIfNeeded()
  const Name = (await lowest.innerText()).split('\n')[0] ?? ''
  // A name need not be unique, so each conversation that bears it gets the message.
  for (const row of service.rows('Conversation', { UserID: teachers.maryam.userID, Name }))
    await receive(service, Number(row.MessengerID), 'سلام')
  await expect(families.first()).toContainText(Name)
  // If the list had jumped to the top along with the writer, this position would be out of view.
  await expect(lowest).toBeInViewport()
  await receive(service, MessengerID, 'امروز دیر می‌رسیم.')
  await expect(unread(name)).toHaveText('1')
  await expect(families).toHaveCount(count)
  await look(page, 'hidden')
  for (const family of service.rows('Conversation', { UserID: teachers.maryam.userID, Type: 6 })) {
    const { MessengerID } = family
    // Inserted directly and not through receive, these rows are found only when the page is shown
    // again.
    service.insert('Message', { MessengerID, Content: 'رسیدیم.', IsUserSender: false, ExtensionType: 7 })
  }
  await look(page, 'visible')
  // One message came by push and one while the page was hidden, which makes 2.
  await expect(unread(name)).toHaveText('2')
  // Either number is right here: 1 for a family that had nothing unread, 2 for one that wrote
  // before.
  await expect(families.last().getByText(/^[12]$/)).toBeVisible()
  await onView(page).button(fa.notice_show).click()
  await expect(chat(page).bubble('رسیدیم.')).toBeVisible()
  await receive(service, MessengerID, 'تا فردا.')
  await expect(chat(page).bubble('تا فردا.')).toBeInViewport()
  await chat(page).back.click()
  await expect(unread(name)).toBeHidden()
  await look(page, 'hidden')
  service.insert('Message', { MessengerID, Content: 'راستی!', IsUserSender: false, ExtensionType: 7 })
  await look(page, 'visible')
  await expect(unread(name)).toHaveText('1')

  await page.getByRole('button', { name: new RegExp(`${fa.message_noClassFilter}$`) }).click()
  await box(page).button(String(className)).click()
  await expect(page.getByRole('heading', { name: `- ${String(className)})` })).toBeVisible()
  await expect(families).toHaveCount(5)
  await picture('messenger-class')
  await searchField.fill('هیچ‌کس')
  await searchField.press('Enter')
  await expect(page.getByText(fa.noData)).toBeVisible()
  await picture('messenger-nobody')
  await searchField.fill(name)
  await searchField.press('Enter')
  await expect(families).toHaveCount(1)
  // Emptying the field is enough, without Enter, and it returns to the five families of the class,
  // not to all.
  await searchField.fill('')
  await expect(families).toHaveCount(5)
  await tab(fa.message_new).click()
  await expect(page.getByRole('heading', { name: fa.message_title, exact: true })).toBeVisible()
  await tab(fa.message_parent).click()
  // The heading drops the class on another tab and shows it again here, so the filter belongs to
  // its tab and is remembered.
  await expect(page.getByRole('heading', { name: `- ${String(className)})` })).toBeVisible()

  // It fails once only, so that the retry button leads to the real details.
  service.misbehave({ path: 'GetMessangerDetails', status: 500, times: 1 })
  await profile(name).click()
  await onView(page).button(fa.global_retry).click()
  await expect(page.getByText(fa.message_parentOf)).toBeVisible()
  const [{ FullName }] = Children as [{ FullName: string }]
  await expect(page.getByText(FullName)).toBeVisible()
  await expect(page.getByText(fa.message_schoolName)).toBeHidden() // It may be either of the teacher's two.
  await picture('contact')
  await onView(page).button(fa.global_back).click()
  await expect(conversation(name)).toBeVisible()
})
