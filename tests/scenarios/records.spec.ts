/*
 * Covers the records kept about students, praise and punishment above all, from the typed score to
 * the row at the service. The first scenario corrects and deletes records, synchronises, and reads
 * the result on a second phone. The second leaves forms half filled and checks which drafts
 * return, for whom, and what ends them. The last takes a right away from the school before signing
 * in, as the page is to meet the lack of it from the start. Sums are read from the accessible name
 * of a student in the list.
 */
import { menu_types } from '../../database/tables/capability'
import { schools } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { box } from '../pages/box'
import { classBook } from '../pages/classBook'
import { onView } from '../pages/onView'
import { discipline, notes } from '../pages/records'
import { synchronise } from '../pages/sync'
import { className, newcomers } from '../support/newcomers'
import { expect, test } from '../support/scenario'
import { openSecondPhone } from '../support/secondPhone'
import { signInToHome } from '../support/signIn'

const { schoolID, semesterID } = schools.ordinary

/** What is heard of a student in the list: the name first, then what the day has brought. */
const sums = (name: string, positive: number, negative: number) =>
  [name, negative && `${fa.negative}: ${negative}`, positive && `${fa.positive}: ${positive}`].filter(Boolean).join(' ')

test('praise and punishment count at once, are corrected and taken back, and reach a second phone', async ({
  page,
  service,
  browser,
  picture,
}) => {
  const [first, second] = newcomers(service)
  // The day is borrowed from the last record that the service holds, so the inserted one has a
  // date in the service's own form.
  const today = String(service.rows('Disciplinary').at(-1)?.Date)
  // The fraction has to be inserted at the service, since the box refuses half a point when it is
  // typed.
  const written = { FK_SemesterID: semesterID, FK_StudentID: second.id, Date: today, Type: 1, Score: 1.5, Title: 'نظم' }
  const { DisciplinaryID } = service.insert('Disciplinary', written)
  await signInToHome(page)
  const tab = discipline(page)
  await tab.open(className)

  // With a reason and a typed score; none, or half a point, is no score.
  await tab.praise(first.name).click()
  await expect(tab.score).toBeFocused()
  await box(page).button(fa.disciplinary_submit_single).click()
  await expect(page.getByText(fa.disciplinary_enterScore)).toBeVisible()
  // Persian digits become Latin ones while the decimal sign stays. The refused score leaves the
  // box open, and the next one is typed into the same box.
  await tab.score.fill('۱۲٫۵')
  await expect(tab.score).toHaveValue('12٫5')
  await box(page).button(fa.disciplinary_submit_single).click()
  await tab.score.fill('۱۲')
  await tab.title.fill('کمک به هم‌کلاسی')
  await picture('DisciplinaryLightBox-typed')
  await box(page).button(fa.disciplinary_submit_single).click()
  // A sum of 0 is left out of the name, so only the 12 points of praise are heard after the
  // student's name.
  await expect(tab.student(first.name)).toHaveAccessibleName(sums(first.name, 12, 0))

  // One point with each press, on a day that the teacher has chosen.
  await tab.fast.click()
  await tab.punish(first.name).click()
  await tab.punish(first.name).click()
  await expect(tab.student(first.name)).toHaveAccessibleName(sums(first.name, 12, 2))
  await picture('Process-discipline')
  // Going to another tab and back must not switch off the quick entry.
  await classBook(page).tab(fa.note_text).click()
  await classBook(page).tab(fa.disciplinary).click()
  await expect(tab.fast).toBeChecked()

  await tab.student(first.name).click()
  // Two equal punishments stand in the list; either will do, as long as exactly one remains.
  await tab.record(`${fa.global_delete} 1 ${fa.score}`).first().click()
  await picture('DisciplinaryLightBox-delete')
  await box(page).button(fa.disciplinary_delete_button).click()
  await expect(tab.record(`1 ${fa.score}`)).toHaveCount(1)
  await tab.record(`12 ${fa.score}`).click()
  // Unlike in a new record, 0 is accepted in a correction, and the record keeps its title.
  await tab.score.fill('0')
  await box(page).button(fa.disciplinary_edit).click()
  await expect(tab.record(`0 ${fa.score}`)).toHaveText(/کمک به هم‌کلاسی/)
  await onView(page).button(fa.global_back).last().click()

  // A score that nobody has touched keeps its fraction, and one that was left with back doesn't return with the next change.
  await tab.student(second.name).click()
  await tab.record(`${fa.global_edit} 1.5`).click()
  // The 5 is left with back. Had it been kept, the saving of the description below would send it
  // along, and the row would no longer hold 1.5.
  await tab.score.fill('5')
  await box(page).button(fa.global_back).click()
  await tab.record(`${fa.global_edit} 1.5`).click()
  await tab.description.fill('در کلاس و حیاط')
  await box(page).button(fa.disciplinary_edit).click()
  await expect(page.getByText('نظم : در کلاس و حیاط')).toBeVisible()

  await synchronise(page)
  const sent = service.rows('Disciplinary', { FK_StudentID: first.id })
  // Sorting makes the order of arrival irrelevant: the triples are compared as text, "0,1,false"
  // before "1,0,false" before "1,0,true". The 12 arrives as the corrected 0, and the deleted
  // punishment arrives too, marked as deleted.
  expect(sent.map(({ Score, Type, IsDeleted }) => [Score, Type, IsDeleted]).sort()).toEqual([
    [0, 1, false],
    [1, 0, false],
    [1, 0, true],
  ])
  expect(service.rows('Disciplinary', { DisciplinaryID })).toMatchObject([
    { Score: 1.5, Description: 'در کلاس و حیاط', Type: 1 },
  ])

  const other = await openSecondPhone(browser)
  const otherTab = discipline(other)
  await otherTab.open(className)
  // The praise is worth 0 and drops out of the name; of the two punishments one is left.
  await expect(otherTab.student(first.name)).toHaveAccessibleName(sums(first.name, 0, 1))
  await otherTab.student(second.name).click()
  await expect(otherTab.record(`1.5 ${fa.score}`)).toHaveText(/نظم : در کلاس و حیاط/)
})

test('what is half written is there again after the back button and a closed page, until it is saved or cancelled', async ({
  page,
  service,
  picture,
}) => {
  const [student, other] = newcomers(service)
  const [stored, half, changed] = ['دفترش را ببینم', 'با مادرش', 'دفترش را ببینم و']
  await signInToHome(page)
  const back = onView(page).button(fa.global_back).last()
  const note = notes(page)
  await note.open(className)
  await note.of(student.name).click()
  await note.field.fill(stored)
  await note.save.click()
  await expect(note.field).toHaveValue('')

  // Other work on the page leaves the words alone; a change of another note stands above them.
  await note.field.fill(half)
  await note.tick(stored).click()
  await expect(note.field).toHaveValue(half)
  await note.note(stored).click()
  await note.field.fill(changed)
  // Two drafts are open at this moment, the new note with its half sentence and the change of the
  // stored one. Both must outlive the reload.
  await page.reload()
  await note.open()
  // Drafts belong to their student: another one's field is empty.
  await note.of(other.name).click()
  await expect(note.field).toHaveValue('')
  await back.click()
  await note.of(student.name).click()
  await expect(note.field).toHaveValue(changed)
  await picture('studentOrClassNotes-again')
  // The change lies above the new note. Once it is saved, the half sentence appears again below
  // it, and cancelling ends that draft as well.
  await note.saveChange.click()
  await expect(note.note(changed)).toBeVisible()
  await expect(note.field).toHaveValue(half)
  await note.cancel.click()

  // A change that was left with back is given up: words typed later would take the place of the changed note.
  await note.note(changed).click()
  await note.field.fill(half)
  await back.click()
  await expect(box(page).text(fa.editor_giveUp)).toBeVisible()
  // Confirming gives the change up, so the student's field is empty when it is opened again.
  await box(page).button(fa.global_yes).click()
  await note.of(student.name).click()
  await expect(note.field).toHaveValue('')
  await back.click()

  const tab = discipline(page)
  await classBook(page).tab(fa.disciplinary).click()
  await tab.praise(student.name).click()
  await tab.score.fill('3')
  await tab.title.fill('کمک')
  await page.reload()
  await tab.open()
  // Praise and punishment keep separate drafts, so the title typed for the one doesn't show up in
  // the other. Closing the empty punishment leaves the praise untouched.
  await tab.punish(student.name).click()
  await expect(tab.title).toHaveValue('')
  await page.keyboard.press('Escape')
  await tab.praise(student.name).click()
  await expect(tab.score).toHaveValue('3')
  await expect(tab.title).toHaveValue('کمک')
  await picture('DisciplinaryLightBox-again')
  // Cancelling drops the draft, in contrast to the reload before.
  await box(page).button(fa.global_cancel).click()
  await tab.praise(student.name).click()
  await expect(tab.title).toHaveValue('')
})

test('without the right to write, records open to be read and refuse every change', async ({
  page,
  service,
  picture,
}) => {
  const [{ id, name }] = newcomers(service)
  // A record has to exist beforehand, since none can be written once the right is gone.
  service.insert('Disciplinary', { FK_SemesterID: semesterID, FK_StudentID: id, Type: 0, Score: 2, Title: 'بی‌نظمی' })
  // Rights are rows of the school. Only the one for submitting discipline is removed, so the
  // teacher can still open the tab and read.
  for (const { CapabilityID, GrantID } of service.rows('Capability', { FK_SchoolID: schoolID })) {
    if (CapabilityID === Number(menu_types.SUBMIT_DISCIPLINARY)) service.remove('Capability', Number(GrantID))
  }
  await signInToHome(page)
  const tab = discipline(page)
  await tab.open(className)
  await tab.praise(name).click()
  await expect(page.getByText(fa.capability_dontAccess)).toBeVisible()
  await expect(box(page).dialog).toBeHidden()

  await tab.student(name).click()
  // The pattern covers every button whose name begins with the word for deleting, whatever the
  // score.
  await expect(page.getByRole('button', { name: new RegExp(`^${fa.global_delete}`) })).toBeHidden()
  await tab.record(`2 ${fa.score}`).click()
  await expect(tab.title).toHaveValue('بی‌نظمی')
  await expect(tab.title).not.toBeEditable()
  await picture('DisciplinaryLightBox-read')
  // The button can still be pressed, but the box stays open instead of closing as it does after a
  // saved change.
  await box(page).button(fa.disciplinary_edit).click()
  await expect(box(page).dialog).toBeVisible()
})
