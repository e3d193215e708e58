import { fa } from '../../texts/fa'
import { teachers } from '../../standin/world/accounts'
import { assignmentEditor, assignmentList } from '../pages/assignments'
import { box } from '../pages/box'
import { classBook } from '../pages/classBook'
import { examEditor, examList } from '../pages/exams'
import { gallery } from '../pages/kit'
import { onView } from '../pages/onView'
import { discipline } from '../pages/records'
import { doubleTap } from '../support/doubleTap'
import { overlap } from '../support/overlap'
import { openedRoutes } from '../support/routes'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'

const className = 'هفتم الف'

test('a message hides no title and no button, goes with a tap that does nothing else, and before the next try', async ({
  page,
  picture,
}) => {
  await signInToHome(page)
  const [list, editor] = [assignmentList(page), assignmentEditor(page)]
  await list.open(className)
  await list.add.click()
  await editor.save.click()
  const message = page.getByRole('alert')
  await expect(message).toBeVisible()
  await picture('message-above-button')
  // The measurement is repeated until it holds, since the message may still be moving when it
  // first becomes visible.
  for (const kept of [editor.save, list.back.last()]) await expect.poll(() => overlap(message, kept)).toBe(false)

  // The second tap may land where the message has just been. No box may open from it, and the
  // title below must still be empty.
  await doubleTap(message)
  await expect(message).toBeHidden()
  await expect(box(page).dialog).toBeHidden()
  await expect(editor.title).toHaveValue('')

  await editor.save.click()
  // The old words are kept for comparison: with a title filled in, the next save fails for another
  // reason, and the first message must not be what is still read then.
  const old = await message.textContent()
  await editor.title.fill('تکلیف')
  await editor.save.click()
  await expect(message).not.toHaveText(String(old))

  // In a box, too.
  await page.keyboard.press('Escape')
  await page.keyboard.press('Escape')
  await discipline(page).open()
  await page
    .getByRole('button', { name: new RegExp(`^${fa.positive} `) })
    .first()
    .click()
  const save = box(page).button(fa.disciplinary_submit_single)
  // Saving without a score leaves the box open, so the message and both buttons can be measured
  // together.
  await save.click()
  await expect(message).toHaveText(fa.disciplinary_enterScore)
  await picture('message-at-box')
  for (const kept of [save, box(page).button(fa.global_cancel)])
    await expect.poll(() => overlap(message, kept)).toBe(false)
  // With a score the same button succeeds, and the message has to go without being tapped.
  await discipline(page).score.fill('2')
  await save.click()
  await expect(message).toBeHidden()
})

test('a message about a field hides no button either once the form has scrolled there', async ({ page }) => {
  // The place of the message depends on the size of the screen, so it is fixed here; after the
  // reload the page is laid out at this size from the start.
  await page.setViewportSize({ width: 412, height: 915 })
  await page.reload()
  await signInToHome(page)
  const [list, editor] = [examList(page), examEditor(page)]
  await list.open(className)
  await list.add.click()
  await editor.title.fill('آزمون هفتگی')
  await editor.chooseCourse('ریاضی')
  await editor.save.click()
  const message = page.getByRole('alert').filter({ hasText: fa.exam_add_alert_examType }).last()
  await page.waitForTimeout(1000) // The form stands still.
  await expect(message).toBeVisible()
  // Measured once, after the wait above. A repeated measurement would already pass if the two were
  // apart for a moment during the scrolling.
  expect(await overlap(message, editor.save)).toBe(false)
})

test('a notice stands above an open sheet, which goes with its screen', async ({ page, service, picture }) => {
  const { userID } = teachers.maryam
  const [conversation] = service.rows('Conversation', { UserID: userID })
  // The record points to a conversation that the teacher really has, because the notice is to open
  // it further down.
  const record = { MessengerID: conversation?.MessengerID, Type: conversation?.Type, Content: 'فردا می‌آیم.' }
  await signInToHome(page)
  await discipline(page).open(className)
  await classBook(page).class.click()
  const { dialog } = box(page)
  await expect(dialog).toBeVisible()
  const data = { MessageType: '2', JsonData: JSON.stringify(record) }
  // Eight repetitions make the text too long for a small notice. The same body serves both halves:
  // with a way to its conversation the notice stays under 120 pixels, as an announcement it grows
  // beyond them.
  const body = 'جلسهٔ شورای دبیران فردا ساعت ده در کتابخانه است. '.repeat(8)
  // The push is tried again until it reaches one device, as the sign-in may be over before the
  // device is registered. The later announcement needs no repetition.
  await expect.poll(() => service.push({ userID }, { notification: { title: 'نادر طاهری', body }, data })).toBe(1)
  await expect(page.getByRole('alert')).toBeVisible()
  expect((await page.getByRole('alert').boundingBox())?.height).toBeLessThan(120)
  await picture('notice-above-sheet')
  // Following the notice leaves the screen that the sheet belongs to, so the sheet must not stay
  // behind over the conversation.
  await onView(page).button(fa.notice_show).click()
  await expect.poll(() => openedRoutes(service).at(-1)).toBe('MessageDetail')
  await expect(dialog).toBeHidden()

  // What leads nowhere can only be read here.
  const announcement = { notification: { title: 'دبیرستان نمونه', body }, data: { MessageType: '0' } }
  expect(service.push({ userID }, announcement)).toBe(1)
  await expect(page.getByRole('alert')).toContainText('دبیرستان نمونه')
  expect((await page.getByRole('alert').boundingBox())?.height).toBeGreaterThan(120)
  await picture('notice-announcement')
  await expect(onView(page).button(fa.notice_show)).toBeHidden()
  await onView(page).button(fa.spoken_close).click()
  await expect(page.getByRole('alert')).toBeHidden()
})

test('the space bar and the return key press ticks, tabs and choices; the cursor moves into a menu, and returns after a box with a field', async ({
  page,
}) => {
  const press = (key: string) => page.keyboard.press(key)
  await signInToHome(page)
  await discipline(page).open(className)
  const praise = page.getByRole('button', { name: new RegExp(`^${fa.positive} `) }).first()
  await praise.focus()
  // The key opens the box and the cursor goes straight to the score. Escape must give the focus
  // back to the very button that opened it.
  await press('Enter')
  await expect(discipline(page).score).toBeFocused()
  await press('Escape')
  await expect(praise).toBeFocused()

  const kit = gallery(page)
  await kit.open('dialogs')
  await kit.opener('CheckListForm').focus()
  await press('Space')
  const tick = box(page).dialog.getByRole('checkbox').first()
  await tick.focus()
  // Both keys act on the same tick: the space bar sets it, the return key takes it back without
  // closing the box.
  await press('Space')
  await expect(tick).toBeChecked()
  await press('Enter')
  await expect(tick).not.toBeChecked()
  await press('Escape')
  await expect(kit.opener('CheckListForm')).toBeFocused()
  await kit.opener('BellListModal').focus()
  await press('Space')
  await box(page).dialog.getByRole('radio').first().focus()
  // Choosing here also closes the box, unlike the ticks above.
  await press('Enter')
  await expect(box(page).dialog).toBeHidden()

  await kit.open('headers')
  const files = page.getByRole('tab', { name: fa.global_files })
  await files.focus()
  await press('Space')
  await expect(files).toHaveAttribute('aria-selected', 'true')
  const information = page.getByRole('tab', { name: fa.global_information })
  await information.focus()
  await press('Enter')
  await expect(information).toHaveAttribute('aria-selected', 'true')
  const menu = onView(page).button(fa.spoken_options).first()
  await menu.focus()
  await press('Enter')
  // Opening the menu may leave the focus on its button; after one Tab it has to be on the first
  // item, not on whatever follows the button in the page.
  await press('Tab')
  await expect(page.getByRole('menuitem').first()).toBeFocused()
  await press('Escape')
  await expect(menu).toBeFocused()
})
