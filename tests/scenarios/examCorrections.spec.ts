import type { Standin } from '../../standin/server'
import { fa } from '../../texts/fa'
import { box } from '../pages/box'
import { drawer } from '../pages/drawer'
import { examEditor, examList } from '../pages/exams'
import { examSheet } from '../pages/examSheet'
import { fetchAll, syncBox, synchronise, syncScreen } from '../pages/sync'
import { planExam } from '../support/exams'
import { expect, test } from '../support/scenario'
import { count, first, markOthersAbsent, openSheet, second, signInToClass, turnTo } from '../support/sheets'

const exam = 'امتحان امروز'

const examGrades = (service: Standin) =>
  service.rows('Grade', { FK_ExamID: service.rows('Exam', { Name: exam })[0]?.ExamID })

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
  const alert = page.getByRole('alertdialog')
  await expect(alert).toContainText(
    `${fa.examPreview_gradesNotSubmited}: ${exam} - ${first}\n${fa.examPreview_gradesWait}`,
  )
  await picture('sync-examGrades')
  await alert.getByRole('button').click()
  await sync.again.waitFor()
  expect(examGrades(service)[0]).toMatchObject({ Score: 17 })
  await sync.back.click()
  await examList(page).open()
  await expect(examList(page).discardGrades(exam)).toBeHidden()
  await examList(page).grades(exam).click()
  await expect(sheet.whole).toHaveValue('18')
  await sheet.submit.click()
  await sheet.finish.click()

  // The sheet is open once more when the service gets them: from then on they are final.
  await sheet.back.click()
  service.forgetRequests()
  const answer = service.hold({ path: 'PostGrades' })
  await sync.open()
  await expect.poll(() => service.requests('PostGrades').length).toBe(1)
  await sync.back.click()
  await openSheet(page, exam)
  await expect(sheet.whole).toBeEditable()
  answer()
  await expect(sheet.whole).not.toBeEditable()
  await sheet.absent.click()
  await expect(page.getByText(fa.exam_timeout)).toBeVisible()
  await sheet.back.last().click()
  await examList(page).grades(exam).click()
  await expect(sheet.result('18')).toBeVisible()
  const sent = examGrades(service)
  expect(sent[0]).toMatchObject({ Score: 18 })
  expect(new Set(sent.map(({ FK_StudentID }) => FK_StudentID)).size).toBe(sent.length)
})

test('grades that were typed before a new semester began can still be submitted, and go to the old one', async ({
  page,
  service,
  picture,
}) => {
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
  await turnTo(page, second)
  await examList(page).open()
  await examList(page).grades(exam).click()
  await expect(page.getByText(first, { exact: true }).last()).toBeVisible()
  await picture('examSheet-ofOldSemester')
  await sheet.submit.click()
  await sheet.finish.click()
  await expect(page.getByText(fa.examPreview_gradesNotSubmited)).toBeHidden()
  await sheet.back.click()
  await synchronise(page)
  expect(examGrades(service)).toMatchObject([{ Score: 17, FK_SemesterID: semesterID }])
})

test('grades typed for a class that has left the exam can be submitted or discarded, those of a deleted exam only discarded', async ({
  page,
  service,
  picture,
}) => {
  const deleted = 'امتحان لغوشده'
  await signInToClass(page, service)
  await planExam(page, { name: exam, classes: [first, second] })
  await planExam(page, { name: deleted, classes: [first] })
  await synchronise(page)
  const [list, sheet] = [examList(page), examSheet(page)]
  await list.open()
  for (const name of [exam, deleted]) {
    await list.grades(name).click()
    await page.keyboard.type('17')
    await sheet.back.last().click()
  }
  await list.back.click()
  const idOf = (Name: string) => Number(service.rows('Exam', { Name })[0]?.ExamID)
  const [link] = service.rows('ExamClass', { FK_ExamID: idOf(exam), FK_ClassID: 201 })
  service.remove('ExamClass', Number(link?.ExamClassID))
  service.remove('Exam', idOf(deleted))
  await fetchAll(page)

  await list.open()
  await expect(page.getByText(fa.examPreview_gradesOfDeleted)).toBeVisible()
  await expect(list.grades(deleted)).toBeHidden()
  await picture('exams-leftSheets')
  const size = page.viewportSize() ?? { width: 360, height: 640 }
  await page.setViewportSize({ ...size, height: 420 }) // As with more of them.
  await expect(list.add).toBeInViewport({ ratio: 1 })
  await page.setViewportSize(size)
  await list.grades(exam).click()
  await expect(sheet.whole).toHaveValue('17')
  await sheet.back.last().click()
  await list.back.click()

  for (const { ClassID } of service.rows('Class')) service.remove('Class', Number(ClassID))
  await fetchAll(page)
  await list.open()
  await picture('exams-withoutClass')
  for (const name of [exam, deleted]) {
    await list.discardGrades(name).click()
    await box(page).button(fa.global_yes).click()
    await expect(list.discardGrades(name)).toBeHidden()
  }
  await list.back.click()
  await drawer(page).open()
  await drawer(page).exit.click()
  await expect(box(page).dialog).toContainText(fa.global_exit_ask)
  await expect(box(page).dialog).not.toContainText(fa.examPreview_gradesNotSubmited)
})

test('an exam that the service refuses can still be changed after it was graded, and its grades leave with it', async ({
  page,
  service,
  picture,
}) => {
  const renamed = 'آزمون هفته'
  await signInToClass(page, service)
  await planExam(page, { name: exam, classes: [first] })
  const [list, editor, sync] = [examList(page), examEditor(page), syncScreen(page)]
  const sheet = await openSheet(page, exam)
  await page.keyboard.type('15')
  await markOthersAbsent(page)
  await sheet.submit.click()
  await sheet.finish.click()
  await list.back.click()
  service.misbehave({ path: 'PostExams', body: exam, message: 'عنوان پذیرفته نشد.' })
  await sync.open()
  await sync.isSent()
  await sync.back.click()
  expect(service.rows('Exam', { Name: exam })).toEqual([])

  await list.open()
  await list.edit(exam).click()
  await editor.title.fill(renamed)
  await editor.chooseTime('end', 9, 30)
  await editor.maxScore.fill('10')
  await editor.saveChange.click()
  await expect(page.getByRole('alert').getByText(fa.exam_add_alert_maxScoreTooLow)).toBeVisible()
  await expect(editor.maxScore).toBeFocused()
  await picture('exam-maximum-too-low')
  await editor.maxScore.fill('15')
  await editor.saveChange.click()
  await list.grades(renamed).click()
  await expect(sheet.whole).toHaveValue('15')
  await synchronise(page)
  const [sent] = service.rows('Exam', { Name: renamed })
  expect(sent).toMatchObject({ Status: 4, MaxScore: 15 })
  const grades = service.rows('Grade', { FK_ExamID: sent?.ExamID }).map(({ Score, MaxScore }) => [Score, MaxScore])
  expect(grades).toEqual([[15, 15], ...Array<number[]>(count - 1).fill([0, 15])])

  await list.open()
  await list.edit(renamed).click()
  await expect(page.getByText(fa.examPreview_alert_close)).toBeVisible()
})

test('grades typed for an exam that is then cancelled can be discarded, or wait until it takes place again', async ({
  page,
  service,
  picture,
}) => {
  await signInToClass(page, service)
  await planExam(page, { name: exam, classes: [first] })
  const list = examList(page)
  const sheet = await openSheet(page, exam)
  await page.keyboard.type('17')
  await sheet.back.last().click()
  await list.search.fill(exam)
  const flip = async () => {
    await list.switches.click()
    await box(page).button(fa.global_yes).click()
  }
  await expect(list.discardGrades(exam)).toBeHidden()
  await flip()
  await expect(page.getByText(fa.exam_add_alert_examCancel)).toBeVisible()
  await expect(list.grades(exam)).toHaveCount(1) // The exam's own, which says the same.
  await picture('exams-typedForCancelled')
  await flip()
  await expect(list.discardGrades(exam)).toBeHidden()
  await list.grades(exam).click()
  await expect(sheet.whole).toHaveValue('17')
  await sheet.back.last().click()

  await list.search.fill(exam)
  await flip()
  await list.discardGrades(exam).click()
  await box(page).button(fa.global_yes).click()
  await expect(list.discardGrades(exam)).toBeHidden()
})
