import { schools } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { box } from '../pages/box'
import { classBook } from '../pages/classBook'
import { home } from '../pages/home'
import { onView } from '../pages/onView'
import { discipline, notes } from '../pages/records'
import { synchronise } from '../pages/sync'
import { classIDOf, className, newcomers } from '../support/newcomers'
import { isWhole } from '../support/isWhole'
import { expect, test } from '../support/scenario'
import { openSecondPhone } from '../support/secondPhone'
import { signInToHome } from '../support/signIn'

const { semesterID } = schools.ordinary

test('notes are written, ticked off, changed and deleted, remind on their day, and reach a second phone', async ({
  page,
  service,
  browser,
  picture,
}) => {
  const [student] = newcomers(service)
  // The first two become notes of the student, the third one of the class.
  const [call, book, plan] = ['با مادرش دربارهٔ اردوی هفتهٔ آینده صحبت کنم', 'دفترش را ببینم', 'فردا آزمون بگیرم']
  await signInToHome(page)
  const tab = notes(page)
  await tab.open(className)
  await picture('Process-notes')

  // Two taps and the words.
  await tab.of(student.name).click()
  await expect(tab.field).toBeFocused()
  await expect(tab.save).toBeHidden()
  await page.keyboard.insertText(call)
  await tab.save.click()
  expect(await isWhole(page.getByText(call))).toBe(true)
  await tab.field.fill('دفترش')
  await tab.save.click()

  await tab.note('دفترش').click()
  // An emptied note is refused and its change stays open, so the next text goes into the same
  // change instead of a new note.
  await tab.field.fill('')
  await tab.saveChange.click()
  await expect(page.getByText(fa.note_noNote)).toBeVisible()
  await tab.field.fill(book)
  await tab.saveChange.click()
  await expect(tab.note(book)).toBeVisible()
  await tab.tick(call).click()
  await expect(tab.tick(call)).toBeChecked()
  await expect(tab.tick(book)).not.toBeChecked()
  await expect(page.getByRole('group', { name: `${fa.note_done}: 1` })).toBeVisible()
  await picture('studentOrClassNotes-done')
  await onView(page).button(fa.global_back).last().click()

  await tab.ofClass.click()
  await tab.field.fill(plan)
  await tab.save.click()
  // Half-written words have to outlast the question about deleting another note. The answer is no,
  // so the plan must still be among the rows after the synchronisation.
  await tab.field.fill('نیمه‌کاره')
  await tab.remove(plan).click()
  await box(page).button(fa.global_no).click()
  await expect(tab.field).toHaveValue('نیمه‌کاره')

  await synchronise(page)
  // The match covers length and order as well: exactly three rows, in the order of writing. Status
  // 1 is the ticked note; Type 0 comes with a student, Type 1 with a class.
  const sent = service.rows('Note').filter(({ Description }) => [call, book, plan].includes(String(Description)))
  expect(sent).toMatchObject([
    { Description: call, FK_StudentID: student.id, Type: 0, Status: 1 },
    { Description: book, FK_StudentID: student.id, Type: 0, Status: 0 },
    { Description: plan, FK_ClassID: classIDOf(service), Type: 1, Status: 0 },
  ])

  // Both that aren't done remind the teacher, there as well.
  const other = await openSecondPhone(browser)
  await home(other).closeGreeting()
  const reminder = (text: string) => onView(other).button(text)
  await expect(reminder(plan)).toBeVisible()
  await expect(reminder(call)).toBeHidden()
  // Pressing the reminder leads to the student's notes, where the ticked one stands too, although
  // it reminds nobody.
  await reminder(book).click()
  await expect(notes(other).tick(call)).toBeChecked()
  await notes(other).remove(book).click()
  await box(other).button(fa.global_yes).click()
  await expect(notes(other).note(book)).toBeHidden()
  await onView(other).button(fa.global_back).last().click()
  await expect(reminder(book)).toBeHidden()
})

test('a note from the home screen is of today, whatever day the class book was opened on', async ({
  page,
  service,
}) => {
  const [student] = newcomers(service)
  // The row is inserted only to learn which day the service takes for today: the first ten
  // characters of its CreateDate.
  const today = String(service.insert('Note', { FK_SemesterID: semesterID }).CreateDate).slice(0, 10)
  const reminder = { FK_SemesterID: semesterID, FK_StudentID: student.id, Type: 0, Status: 0, Description: 'یادآوری' }
  service.insert('Note', { ...reminder, Date: `${today} 08:00:00.000` })
  await signInToHome(page)
  await discipline(page).open(className)
  await classBook(page).date.click()
  // The first of next month is later than today on whatever day the test runs. The space in the
  // pattern keeps 10 to 19 out.
  await onView(page).button(fa.calendar_next_month).click()
  await page.getByRole('radio', { name: /^1 / }).click()
  await discipline(page).fast.click()
  await discipline(page).praise(student.name).click()
  await onView(page).button(fa.global_back).click()

  await onView(page).button('یادآوری').click()
  await notes(page).field.fill('از خانه')
  await notes(page).save.click()
  await synchronise(page)
  expect(service.rows('Note', { Description: 'از خانه' })[0]?.Date).toMatch(new RegExp(`^${today}`))
  const [praise] = service.rows('Disciplinary', { FK_StudentID: student.id })
  // Days written year first compare correctly as strings. The later praise proves that the class
  // book really stood on another day.
  expect(String(praise?.Date).slice(0, 10) > today).toBe(true)
})
