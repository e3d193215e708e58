import type { Standin } from '../../standin/server'
import { fa } from '../../texts/fa'
import { box } from '../pages/box'
import { examList } from '../pages/exams'
import { syncBox, synchronise, syncScreen } from '../pages/sync'
import { planExam } from '../support/exams'
import { expect, test } from '../support/scenario'
import { first, markOthersAbsent, openSheet, signInToClass } from '../support/sheets'

const exam = 'امتحان امروز'

const examGrades = (service: Standin) => service.rows('Grade', { FK_ExamID: service.rows('Exam', { Name: exam })[0]?.ExamID })

test('a sheet can be corrected until it is sent, also on another day', async ({ page, service, picture }) => {
  await page.clock.install()
  await page.reload()
  await signInToClass(page, service)
  await planExam(page, { name: exam, classes: [first] })
  const sheet = await openSheet(page, exam)
  await page.keyboard.type('15')
  await markOthersAbsent(page)
  await sheet.submit.click()
  await sheet.finish.click()

  await page.clock.setSystemTime((await page.evaluate(() => Date.now())) + 86_400_000)
  await examList(page).grades(exam).click()
  await expect(sheet.whole).toHaveValue('15')
  await page.keyboard.type('17') // Replaces what stands there.
  await sheet.submit.click()
  await sheet.finish.click()

  // Another correction isn't submitted: sending names it, and leaves its sheet open.
  await examList(page).grades(exam).click()
  await page.keyboard.type('18')
  await sheet.back.last().click()
  await sheet.back.click()
  const sync = syncScreen(page)
  await sync.open()
  await sync.start.click()
  await expect(box(page).dialog).toContainText(`${fa.examPreview_gradesNotSubmited}: ${exam}`)
  await picture('sync-examGrades')
  await box(page).button(fa.sending_data).click()
  await sync.again.waitFor()
  expect(examGrades(service)[0]).toMatchObject({ Score: 17 })
  await sync.back.click()
  await openSheet(page, exam)
  await expect(sheet.whole).toHaveValue('18')
  await sheet.submit.click()
  await sheet.finish.click()
  await synchronise(page)
  const sent = examGrades(service)
  expect(sent[0]).toMatchObject({ Score: 18 })
  expect(new Set(sent.map(({ FK_StudentID }) => FK_StudentID)).size).toBe(sent.length)

  await openSheet(page, exam)
  await sheet.absent.click()
  await expect(page.getByText(fa.exam_timeout)).toBeVisible()
})

test('grades that were typed before a new semester began can still be submitted, and go to the old one', async ({ page, service, picture }) => {
  await signInToClass(page, service)
  await planExam(page, { name: exam, classes: [first] })
  await synchronise(page)
  const semesterID = service.rows('Exam', { Name: exam })[0]?.FK_SemesterID
  const sheet = await openSheet(page, exam)
  await page.keyboard.type('17')
  await sheet.back.click()
  await expect(page.getByText(fa.examPreview_gradesNotSubmited)).toBeVisible()
  await sheet.back.click()

  service.startSemester(101)
  await page.reload()
  await page.getByRole('alertdialog').getByRole('button').click()
  await syncBox(page).done.click()
  await examList(page).open()
  await examList(page).grades(exam).click()
  await picture('examSheet-ofOldSemester')
  await sheet.submit.click()
  await sheet.finish.click()
  await expect(page.getByText(fa.examPreview_gradesNotSubmited)).toBeHidden()
  await sheet.back.click()
  await synchronise(page)
  expect(examGrades(service)).toMatchObject([{ Score: 17, FK_SemesterID: semesterID }])
})
