import type { Page } from '@playwright/test'

import type { Standin } from '../../standin/server'
import { schools } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { box } from '../pages/box'
import { classBook } from '../pages/classBook'
import { examEditor, examList, reportCard } from '../pages/exams'
import { grades } from '../pages/grades'
import { onView } from '../pages/onView'
import { loginForm } from '../pages/start'
import { synchronise } from '../pages/sync'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'
import { storesOf } from '../support/stores'

const first = { name: 'هفتم الف', id: 201 }
const second = { name: 'هفتم ب', id: 202 }
const ofColleague = 204
const course = 'ریاضی'
const graded = 'آزمون فصل اول'
const past = 'آزمون فصل دوم'

const alert = (page: Page, words: string) => page.getByRole('alert').getByText(words.trim())
const examNamed = (service: Standin, name: string, classID: number) =>
  service
    .rows('ExamClass', { FK_ClassID: classID })
    .flatMap(({ FK_ExamID }) => service.rows('Exam', { ExamID: FK_ExamID ?? 0, Name: name }))[0]
const classesOf = (service: Standin, exam: ReturnType<typeof examNamed>) =>
  service.rows('ExamClass', { FK_ExamID: exam?.ExamID ?? 0, IsDeleted: false }).map(({ FK_ClassID }) => FK_ClassID)

test('an exam for two classes is planned without a connection; what is missing is shown where it belongs', async ({
  page,
  service,
  context,
  picture,
}) => {
  await signInToHome(page)
  await context.setOffline(true)
  const [list, editor] = [examList(page), examEditor(page)]
  await list.open(first.name)
  await expect(list.grades(graded)).toBeVisible()
  await picture('exams')
  await list.search.fill('فصل "اول')
  await expect(page.getByText(fa.examPreview_empty)).toBeVisible()
  await picture('exams-none')
  await list.add.click()
  await picture('exam-new')

  await editor.save.click()
  await expect(alert(page, fa.exam_add_alert_title)).toBeVisible()
  await expect(editor.title).toBeFocused()
  await picture('exam-without-title')
  await page.keyboard.insertText('آزمون هفتگی')
  await page.goBack()
  await list.add.click()
  await expect(editor.title).toHaveValue('آزمون هفتگی') // What is half written waits.
  await editor.assign.click()
  await expect(alert(page, fa.exam_add_alert_course)).toBeVisible()
  await editor.chooseCourse(course)
  await editor.save.click()
  await expect(alert(page, fa.exam_add_alert_examType)).toBeVisible()
  await picture('exam-without-type')
  await editor.chooseType('میان‌ترم')
  await editor.maxScore.fill('-')
  await editor.save.click()
  await expect(editor.maxScore).toBeFocused()
  await editor.maxScore.fill('۱۲/۵')
  await editor.start.click()
  await expect(box(page).dialog.getByText(/^\d\d:00$/)).toBeVisible()
  await box(page).button(fa.global_back).click()
  await editor.chooseTime('start', 10, 30)
  await editor.chooseTime('end', 9, 45)
  await editor.save.click()
  await expect(alert(page, fa.exam_add_alert_duration_isBigger)).toBeVisible()
  await editor.chooseTime('end', 11, 45)
  await editor.tickClasses(first.name, second.name)
  await picture('exam-complete')
  await editor.save.click()
  await expect(alert(page, fa.exam_add_alert_success)).toBeVisible()
  await expect(list.grades('آزمون هفتگی')).toBeVisible()

  await context.setOffline(false)
  await synchronise(page)
  const [exam, ...others] = service.rows('Exam', { Name: 'آزمون هفتگی' })
  expect(others).toEqual([])
  const day = String(exam?.CreateDate).slice(0, 10)
  expect(exam).toMatchObject({
    MaxScore: 12.5,
    Status: 3,
    StartDate: `${day} 10:30:00.000`,
    FinishDate: `${day} 11:45:00.000`,
  })
  expect(classesOf(service, exam)).toEqual([first.id, second.id])
})

test('a colleague’s class stays in an exam that gets another one, and the class book keeps its day', async ({
  page,
  service,
}) => {
  const exam = examNamed(service, past, first.id)
  service.insert('ExamClass', { FK_ExamID: exam?.ExamID ?? 0, FK_ClassID: ofColleague, Status: 0 })
  await signInToHome(page)
  const lesson = classBook(page)
  await lesson.open(fa.global_score, first.name)
  const today = await lesson.date.innerText()
  await lesson.date.click()
  await box(page).button(fa.calendar_last_month).click()
  await box(page).button(/^15 /).click()
  await expect(lesson.date).not.toHaveText(today)
  const chosen = await lesson.date.innerText()

  await grades(page).newExam.click()
  await examList(page).edit(past).click()
  const editor = examEditor(page)
  await expect(editor.class(first.name)).toBeVisible()
  await editor.tickClasses(second.name)
  await editor.saveChange.click()
  await examList(page).back.click()
  await expect(lesson.date).toHaveText(chosen)

  await synchronise(page)
  expect(classesOf(service, exam)).toEqual([first.id, ofColleague, second.id])
})

test('a cancelled exam can’t be graded or changed until it takes place again', async ({ page, service, picture }) => {
  service.insert('ExamClass', { FK_ExamID: examNamed(service, past, first.id)?.ExamID, FK_ClassID: second.id })
  await signInToHome(page)
  const list = examList(page)
  await list.open(first.name)
  await list.search.fill(past)
  await expect(list.switches).toHaveCount(1)
  await list.switches.click()
  await expect(box(page).dialog).toContainText(`${first.name}، ${second.name}\n${fa.examPreview_cancelTitle}`)
  await picture('exam-cancel')
  await box(page).button(fa.global_yes).click()
  await expect(list.switches).not.toBeChecked()
  await picture('exam-cancelled')
  for (const action of [list.reportCard(past), list.edit(past), list.grades(past)]) {
    await action.click()
    await expect(alert(page, fa.exam_add_alert_examCancel)).toBeVisible()
  }
  await list.switches.click()
  await box(page).button(fa.global_yes).click()
  await expect(list.switches).toBeChecked()
  await expect(list.search).toHaveValue(past)
  await list.reportCard(past).click()
  await expect(alert(page, fa.grade_noGradeExist)).toBeVisible()
  await list.grades(past).click()
  await list.back.last().click()
  await expect(list.search).toHaveValue('')
  await synchronise(page)
  expect(examNamed(service, past, first.id)).toMatchObject({ IsCancel: 0, Status: 0 })
})

test('grades move into a column of the report card once everything is sent, and replace others only when asked to', async ({
  page,
  service,
  picture,
}) => {
  const { schoolID: FK_SchoolID, semesterID: FK_SemesterID } = schools.ordinary
  const FK_ExamID = examNamed(service, graded, first.id)?.ExamID ?? 0
  const own = service.rows('Grade', { FK_ExamID })
  // The exam was held in another class too.
  const guest = service.rows('Student').find(({ ClassIDs }) => Array.isArray(ClassIDs) && ClassIDs.includes(second.id))
  service.insert('Grade', { FK_ExamID, FK_SemesterID, FK_StudentID: guest?.StudentID ?? 0, IsExam: true, Score: 3 })
  const Parts = [{ WorkPartID: 9, Title: 'بخش تازه', Coulmns: [{ WorkPartCoulmnID: 'c-91', Title: 'ستون تازه' }] }]
  service.insert('WorkBook', { FK_SchoolID, Name: 'کارنامهٔ تازه', Parts })
  await signInToHome(page)
  await (
    await storesOf(page)
  ).evaluate(({ Grade }, serverID) => {
    const { ClientGradeID } = Grade.IsExistByGradeID(serverID) ?? {}
    Grade.InsertClientGrades([{ ClientGradeID, Score: 17.5 }])
  }, Number(own[0]?.GradeID))

  const [list, card] = [examList(page), reportCard(page)]
  await list.open(first.name)
  await list.reportCard(graded).click()
  await expect(box(page).button(fa.sending_data)).toBeVisible()
  await picture('reportCard-unsent')
  await box(page).button(fa.sending_data).click()

  await expect(page.getByText(`${graded} ( ${course} - ${first.name} )`)).toBeVisible()

  // The columns of the first choice arrive after the second one has been made.
  const answerFirst = service.hold({ path: 'GetPartAndCoulmns', times: 1 })
  await card.choose({ workBook: 'کارنامهٔ نوبت اول' })
  await card.choose({ workBook: 'کارنامهٔ تازه' })
  answerFirst()
  await page.waitForTimeout(500)
  await card.choose({ part: 'بخش تازه', column: 'ستون تازه' })
  await picture('reportCard-chosen')
  await card.move.click()
  await expect(box(page).text(fa.examWorkBookSuccessMoveTitle)).toBeVisible()
  await picture('reportCard-moved')
  await page.goBack() // Only the box closes.

  await card.move.click()
  await expect(box(page).text(fa.examWorkBookrReplaceGradesTitle)).toBeVisible()
  await picture('reportCard-replace')
  await box(page).button(fa.global_yes).click()
  await box(page).button(fa.examWorkBookSuccessButton).click()
  const moved = service.rows('WorkBookScore', { WorkPartCoulmnID: 'c-91', IsDeleted: false }).map(({ Score }) => Score)
  expect(moved).toEqual([17.5, ...own.slice(1).map(({ Score }) => Score)])

  // Who has left meanwhile hears why the grades weren't moved.
  const told = page.getByRole('alertdialog')
  for (const message of [undefined, 'کارنامه بسته است.']) {
    const answer = service.hold({ path: 'ExportScoreToWorkbookScore', message, times: 1 })
    await list.reportCard(graded).click()
    await card.choose({ workBook: 'کارنامهٔ تازه' })
    await card.choose({ part: 'بخش تازه', column: 'ستون تازه' })
    await card.move.click()
    await onView(page).button(fa.global_back).click()
    answer()
    await expect(told).toContainText(`${graded}: ${message ?? fa.message_notSent}`)
    await told.getByRole('button').click()
  }

  service.misbehave({ path: 'GetForUser', status: 500, times: 1 })
  await list.reportCard(graded).click()
  await expect(page.getByText(fa.global_Error_Fa)).toBeVisible()
  await picture('reportCard-failed')
  await onView(page).button(fa.global_retry).click()
  await card.choose({ workBook: 'کارنامهٔ نوبت اول' })
  await expect(card.picker('part')).toBeVisible()

  await onView(page).button(fa.global_back).click()
  service.misbehave({ path: 'GetForUser', message: 'دوباره وارد شوید.', code: 3, times: 1 })
  await list.reportCard(graded).click()
  await onView(page).button(fa.login_label).click()
  await expect(loginForm(page).number).toBeVisible()
})
