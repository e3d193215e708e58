import type { Standin } from '../../standin/server'
import { teachers } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { box } from '../pages/box'
import { classBook } from '../pages/classBook'
import { drawer } from '../pages/drawer'
import { examEditor, examList } from '../pages/exams'
import { examSheet } from '../pages/examSheet'
import { grades } from '../pages/grades'
import { onView } from '../pages/onView'
import { synchronise } from '../pages/sync'
import { planExam } from '../support/exams'
import { expect, test } from '../support/scenario'
import { count, first, markOthersAbsent, openSheet, second, signInToClass, turnTo } from '../support/sheets'
import { storesOf } from '../support/stores'

const [exam, inWords] = ['امتحان امروز', 'امتحان دیگر']

const examGrades = (service: Standin) =>
  service.rows('Grade', { FK_ExamID: service.rows('Exam', { Name: exam })[0]?.ExamID })

test('an exam of two classes is graded offline, one class after the other', async ({
  page,
  context,
  service,
  picture,
}) => {
  await signInToClass(page, service)
  await context.setOffline(true)
  const [list, editor, sheet] = [examList(page), examEditor(page), examSheet(page)]
  await list.open()
  await list.add.click()
  await editor.title.fill(exam)
  await editor.chooseCourse('ریاضی')
  await editor.chooseType('میان‌ترم')
  await editor.chooseTime('start', 8, 0)
  await editor.chooseTime('end', 9, 30)
  await editor.tickClasses(first, second)
  await editor.save.click()

  await list.grades(exam).click()
  await expect(sheet.whole).toBeFocused()
  await expect(sheet.previous).toBeHidden()
  await page.keyboard.type('15')
  await sheet.next.click()
  await page.keyboard.type('10')
  await page.keyboard.type('5') // Behind the point.
  await sheet.submit.click()
  await expect(page.getByText(`${fa.examPreview_gradesNotSubmited} (${count - 2})`)).toBeVisible()
  await picture('examSheet-incomplete')
  await sheet.finish.click()
  for (const _ of ['another student', 'the one on view already']) {
    await sheet.ungraded.last().click()
    await expect(sheet.next).toBeHidden()
    await expect(sheet.whole).toBeFocused()
    await sheet.submit.click()
  }
  await sheet.edit.click()
  await sheet.submit.click()
  await sheet.graded('10.5').click()
  await expect(sheet.whole).toHaveValue('10')
  await page.keyboard.type('16')
  await expect(sheet.whole).toHaveValue('16')
  await sheet.submit.click()
  await sheet.ungraded.first().click()
  await sheet.absent.click()
  await markOthersAbsent(page)
  await picture('examSheet-absent')
  await sheet.submit.click()
  await expect(page.getByText('15.50')).toBeVisible()
  await picture('examSheet-complete')
  await sheet.finish.click()
  await expect(page.getByRole('alert').getByText(fa.global_insertSuccessfully)).toBeVisible()
  await list.search.fill(exam)
  await expect(page.getByText(fa.examPreview_closed)).toBeVisible()

  await context.setOffline(false)
  await synchronise(page)
  const ofFirst = examGrades(service)
  expect(ofFirst.map(({ Score, IsAbsent }) => (IsAbsent ? 'absent' : Score))).toEqual([
    15,
    16,
    ...Array(count - 2).fill('absent'),
  ])
  expect([
    service.rows('Exam', { Name: exam }).length,
    new Set(ofFirst.map(({ FK_StudentID }) => FK_StudentID)).size,
  ]).toEqual([1, count])
  expect(service.rows('ExamClass', { FK_ExamID: service.rows('Exam', { Name: exam })[0]?.ExamID })).toHaveLength(2)

  // The first class is closed now; the second one isn't.
  await openSheet(page, exam)
  await expect(sheet.result('15.50')).toBeVisible()
  const preview = page.getByText(fa.previewExamScore_title)
  for (const control of [preview, sheet.finish, sheet.edit]) await expect(control).toBeHidden()
  await picture('examSheet-closed')
  await sheet.graded('16').click()
  await expect(sheet.whole).toHaveValue('16')
  await expect(sheet.whole).not.toBeEditable()
  await sheet.back.last().click()
  await sheet.back.last().click()
  await sheet.back.last().click()
  await turnTo(page, second)
  await list.open()
  await list.search.fill(exam)
  await expect(page.getByText(fa.examPreview_enabled, { exact: true })).toBeVisible()
  await expect(list.switches).toBeHidden()
  await list.edit(exam).click()
  await expect(page.getByText(fa.examPreview_alert_close)).toBeVisible()
  await list.grades(exam).click()
  await page.keyboard.type('12')
  await markOthersAbsent(page)
  await sheet.submit.click()
  await sheet.finish.click()
  await synchronise(page)
  const all = examGrades(service)
  expect(all.slice(0, count)).toEqual(ofFirst)
  expect(all[count]).toMatchObject({ Score: 12, IsAbsent: 0 })
})

test('what is typed for an exam waits in its sheet until it is submitted, and signing out names it', async ({
  page,
  service,
  picture,
}) => {
  await signInToClass(page, service)
  await planExam(page, { name: exam, classes: [first] })
  await planExam(page, { name: inWords, classes: [first], isInWords: true })
  const sheet = await openSheet(page, exam)
  for (const grade of ['18', '7', '19', '20', '12']) {
    if (grade === '19') {
      await page.keyboard.type('18')
      await page.keyboard.press('Backspace') // It led into the fraction.
    }
    await page.keyboard.type(grade === '19' ? '9' : grade)
    if (grade === '7') {
      await page.keyboard.type('5') // After a 7 nothing but a fraction can follow.
      await sheet.previous.click()
      await sheet.next.click()
      await page.keyboard.type('725')
    }
    if (grade !== '12') await sheet.next.click()
  }

  // A message leads to the class book, where the other class is chosen. The sheet below it keeps its own.
  const notice = { notification: { title: 'حضور و غیاب', body: '' }, data: { MessageType: '7' } }
  await expect.poll(() => service.push({ userID: teachers.maryam.userID }, notice)).toBe(1)
  await onView(page).button(fa.notice_show).click()
  await classBook(page).class.click()
  await box(page).button(second).click()
  await classBook(page).back.last().click()
  await expect(sheet.whole).toHaveValue('12')
  await sheet.back.last().click()
  await sheet.back.last().click()
  await turnTo(page, first)
  await examList(page).open()
  await examList(page).reportCard(exam).click()
  await expect(page.getByRole('alert').getByText(fa.examPreview_gradesWait)).toBeVisible()

  await examList(page).grades(inWords).click()
  await sheet.level(fa.grade_qualitative_good).click()
  await picture('examSheet-levels')
  await expect(sheet.level(fa.grade_qualitative_good)).toBeChecked()
  await page.reload()

  await openSheet(page, exam)
  const seen: string[] = []
  for (let at = 0; at < 5; at += 1) {
    if (at > 0) await sheet.next.click()
    seen.push(`${await sheet.whole.inputValue()}.${await sheet.fraction.inputValue()}`)
  }
  expect(seen).toEqual(['18.', '7.25', '19.', '20.', '12.'])
  await sheet.back.last().click()
  await sheet.back.last().click()
  await drawer(page).open()
  await drawer(page).exit.click()
  await expect(box(page).dialog).toContainText(
    `${fa.examPreview_gradesNotSubmited}: ${exam} - ${first}، ${inWords} - ${first}`,
  )
  await picture('signOut-examGrades')
})

test('no score leaves its maximum, and where a school knows grades below zero the sign has a button', async ({
  page,
  service,
  picture,
}) => {
  for (const { SchoolAppearanceID } of service.rows('SchoolAppearance', { FK_AppearanceID: 15 })) {
    service.change('SchoolAppearance', Number(SchoolAppearanceID), { IsShow: true })
  }
  await signInToClass(page, service)
  await planExam(page, { name: exam, classes: [first] })
  const sheet = await openSheet(page, exam)
  await expect(sheet.whole).toBeFocused()

  // The keyboard of a phone leaves this much.
  const size = page.viewportSize() ?? { width: 360, height: 640 }
  await page.setViewportSize({ ...size, height: 350 })
  await page.keyboard.type('2')
  await page.keyboard.type('0')
  await page.keyboard.type('5')
  await picture('examSheet-keyboard')
  for (const control of [sheet.whole, sheet.fraction, sheet.next]) await expect(control).toBeInViewport({ ratio: 1 })
  await page.setViewportSize(size)
  await sheet.next.click()
  await page.keyboard.type('2')
  await sheet.whole.pressSequentially('5')
  await expect(sheet.whole).toHaveValue('2')

  await sheet.submit.click()
  await expect(page.getByText(fa.grade_maxScoreWarning)).toBeVisible()
  await expect(sheet.whole).toHaveValue('20') // The page that is wrong.
  await picture('examSheet-wrong')
  await sheet.sign.click()
  await sheet.whole.click()
  await page.keyboard.type('15')
  await expect(sheet.whole).toHaveValue('-15')
  for (const width of [320, 280]) {
    await page.setViewportSize({ ...size, width })
    await expect.poll(() => sheet.whole.evaluate(({ clientWidth, scrollWidth }) => scrollWidth - clientWidth)).toBe(0)
    await picture(`examSheet-${width}`)
  }
  await page.setViewportSize(size)
  await markOthersAbsent(page)
  await sheet.submit.click()
  await sheet.finish.click()
  const stored = await (await storesOf(page)).evaluate(({ Grade }) => Grade.GetNotSynced().map(({ Score }) => Score))
  expect(stored[0]).toBe(-15)
})

test('grades typed one by one stand in the grades tab', async ({ page, service, picture }) => {
  await signInToClass(page, service)
  const tab = grades(page)
  await tab.open()
  await tab.choose({ type: 'پرسش شفاهی', course: 'ریاضی' })
  await tab.maximum.fill('20')
  await tab.fields.first().fill('11')
  await tab.oneByOne.click()
  const sheet = examSheet(page)
  await expect(sheet.whole).toHaveValue('11')
  await expect(sheet.absent).toBeHidden()
  await picture('examSheet-class')
  await page.evaluate(() => {
    // On a busy phone whatever was put off comes while the next grade is being typed.
    const begin = window.setTimeout.bind(window)
    Object.assign(window, { setTimeout: (run: () => void, after = 0) => begin(run, after + 200) })
  })
  for (const grade of ['12', '13', '14']) {
    await page.keyboard.type(grade)
    await page.waitForTimeout(300)
    await page.keyboard.press('Enter')
  }
  await sheet.back.last().click()
  const values = () => Promise.all([0, 1, 2, 3].map((at) => tab.fields.nth(at).inputValue()))
  await expect.poll(values).toEqual(['12', '13', '14', ''])

  await tab.oneByOne.click()
  await sheet.submit.click()
  await expect(page.getByText(fa.global_insertSuccessfully)).toBeVisible()
  await expect.poll(values).toEqual(['', '', '', ''])
  expect(await (await storesOf(page)).evaluate(({ Grade }) => Grade.GetNotSynced().map(({ Score }) => Score))).toEqual([
    12, 13, 14,
  ])
  await expect(onView(page).button(fa.global_submit)).toBeHidden()
})
