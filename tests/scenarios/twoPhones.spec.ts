import type { Page } from '@playwright/test'

import { teachers } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { attendance } from '../pages/attendance'
import { box } from '../pages/box'
import { examEditor, examList } from '../pages/exams'
import { examSheet } from '../pages/examSheet'
import { synchronise, syncScreen } from '../pages/sync'
import { expect, test } from '../support/scenario'
import { openSecondPhone } from '../support/secondPhone'
import { count, first, markOthersAbsent, openSheet, second, signInToClass, turnTo } from '../support/sheets'

// What exists once at the school stands there once, whoever writes it.

const [past, common] = ['آزمون فصل دوم', 'آزمون مشترک']

async function grade(page: Page, exam: string, score: string) {
  const sheet = await openSheet(page, exam)
  await page.keyboard.type(score)
  await markOthersAbsent(page)
  await sheet.submit.click()
  await sheet.finish.click()
  await sheet.back.last().click()
}

test('an exam that is graded on two phones and by a colleague keeps one grade for each student', async ({
  page,
  service,
  browser,
  picture,
}) => {
  test.slow()
  await signInToClass(page, service)
  const other = await openSecondPhone(browser)
  await turnTo(other, first)
  const link = service
    .rows('ExamClass', { FK_ClassID: 201 })
    .find(({ FK_ExamID }) => service.rows('Exam', { ExamID: FK_ExamID ?? 0, Name: past }).length > 0)
  const grades = () => service.rows('Grade', { FK_ExamID: link?.FK_ExamID ?? 0, IsDeleted: false })
  await grade(page, past, '12')
  await grade(other, past, '15')
  await synchronise(page)
  await synchronise(other)
  expect(grades().map(({ Score }) => Score)).toEqual([15, ...Array<number>(count - 1).fill(0)])
  await page.reload()
  await openSheet(page, past)
  await expect(examSheet(page).result('15')).toBeVisible()
  await examSheet(page).back.last().click()
  await examList(page).back.click()

  // Another exam is graded by a colleague, too, and nobody else may change what she wrote.
  const [taken] = grades()
  const [planned] = service.rows('Exam', { ExamID: link?.FK_ExamID ?? 0 })
  const { ExamID } = service.insert('Exam', { ...planned, ExamID: undefined, Name: common })
  service.change('Exam', Number(ExamID), { Status: 3 }) // Stamped with the present time, it arrives.
  service.insert('ExamClass', { FK_ExamID: ExamID, FK_ClassID: 201 })
  await openSheet(other, common)
  await other.keyboard.type('11') // And left so.
  await grade(page, common, '18')
  const theirs = service.insert('Grade', {
    ...taken,
    GradeID: undefined,
    FK_ExamID: ExamID,
    FK_CreatorUserID: teachers.sara.userID,
  })
  service.change('Grade', Number(theirs.GradeID), { Score: 9 })
  service.misbehave({
    path: 'PostGrades',
    body: `"GradeID":${Number(theirs.GradeID)}`,
    message: 'این نمره را همکارتان ثبت کرده است.',
  })
  const sync = syncScreen(page)
  await sync.open()
  await sync.isSent()
  await sync.reason('syncDialog_PostGrade').click()
  await expect(page.getByRole('alertdialog')).toContainText('این نمره را همکارتان ثبت کرده است.')
  await picture('sync-of-colleague')
  await page.getByRole('alertdialog').getByRole('button').click()
  await sync.discard.click()
  await box(page).button(fa.global_yes).click()
  await expect(sync.discard).toBeHidden()
  await sync.again.click()
  await sync.again.waitFor()
  await sync.back.click()
  expect(
    service
      .rows('Grade', { FK_ExamID: ExamID, IsDeleted: false })
      .map(({ Score }) => Score)
      .sort(),
  ).toEqual([...Array<number>(count - 1).fill(0), 9])
  await openSheet(page, common)
  await expect(examSheet(page).result('9')).toBeVisible()

  // What was left typed on the other phone would replace a grade that is final now.
  await examSheet(other).back.last().click()
  await examList(other).back.click()
  await examList(other).open()
  await examList(other).discardGrades(common).click()
  await box(other).button(fa.global_yes).click()
  await examList(other).grades(common).click()
  await expect(examSheet(other).result('9')).toBeVisible()
  await other.close()
})

test('a lesson that is marked and an exam that gets a class on two phones are there once', async ({
  page,
  service,
  browser,
}) => {
  test.slow()
  for (const { AttendanceID } of service.rows('Attendance')) service.remove('Attendance', Number(AttendanceID))
  await signInToClass(page, service)
  const other = await openSecondPhone(browser)
  await turnTo(other, first)
  for (const phone of [page, other]) {
    const [tab, list, editor] = [attendance(phone), examList(phone), examEditor(phone)]
    await tab.open()
    await tab.absent.first().click()
    await examSheet(phone).back.last().click()
    await list.open()
    await list.edit(past).click()
    await editor.tickClasses(second)
    await editor.saveChange.click()
    await list.back.click()
  }
  for (const phone of [page, other]) {
    await synchronise(phone)
    const marks = service.rows('Attendance', { IsDeleted: false })
    expect(marks).toMatchObject([{ Type: 0 }])
    const added = service.rows('ExamClass', { FK_ClassID: 202, IsDeleted: false })
    expect(new Set(added.map(({ FK_ExamID }) => FK_ExamID)).size).toBe(added.length)
  }
  // What one phone sends stands on the other one as soon as the lesson opens there.
  await attendance(page).open()
  await attendance(page).absent.nth(1).click()
  await examSheet(page).back.last().click()
  await synchronise(page)
  await attendance(other).open()
  for (const place of [0, 1]) await expect(attendance(other).absent.nth(place)).toBeChecked()
  await other.close()
})
