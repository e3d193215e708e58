import { schools } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { attendance } from '../pages/attendance'
import { classBook } from '../pages/classBook'
import { discipline } from '../pages/records'
import { dailyReport, reports } from '../pages/reports'
import { waitForOfflineCopy } from '../support/offline'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'

const { schoolID, semesterID } = schools.ordinary
const className = 'هفتم الف'

test('the day of a class is read without a network, and grows with what colleagues write', async ({ page, context, service, picture }) => {
  await signInToHome(page)
  await waitForOfflineCopy(page)
  await context.setOffline(true)
  const tab = attendance(page)
  await tab.open(className)
  const nameAt = async (place: number) =>
    ((await tab.absent.nth(place).getAttribute('aria-label')) ?? '').replace(`${fa.attendance_absent} `, '')
  const [missing, praised, third] = [await nameAt(0), await nameAt(1), await nameAt(2)]
  await tab.absentOf(missing).click()
  await classBook(page).tab(fa.disciplinary).click()
  await discipline(page).fast.click()
  await discipline(page).praise(praised).click()
  await classBook(page).back.click()

  await reports(page).open()
  await picture('StatisticalReport')
  await reports(page).daily.click()
  const report = dailyReport(page)
  await expect(report.text(praised)).toBeVisible()
  await expect(report.text(fa.disciplinary_score_positive)).toHaveText(`1 ${fa.disciplinary_score_positive}`)
  await expect(report.text(missing)).toBeHidden()
  await picture('DailyReport')
  await report.tab(fa.attendance_label).click()
  await expect(report.absent(missing)).toBeChecked()
  await expect(report.absent(praised)).toBeHidden()
  await picture('DailyReport-attendance')
  await report.choose(fa.allClasses)
  await expect(report.absent(missing)).toBeChecked()
  await picture('DailyReport-allClasses')

  await context.setOffline(false)
  const student = service.rows('Student').find(({ FirstName, LastName }) => `${String(FirstName)} ${String(LastName)}` === third)
  const today = String(service.insert('Note', { FK_SemesterID: semesterID }).CreateDate).slice(0, 10)
  service.insert('Disciplinary', {
    FK_SemesterID: semesterID,
    SchoolID: schoolID,
    FK_StudentID: student?.StudentID ?? 0,
    Type: 0,
    Score: 2,
    Title: 'بی‌نظمی',
    Date: `${today} 00:00:00.000`,
  })
  await report.tab(fa.disciplinary).click()
  await expect(report.text(third)).toBeVisible()
  await picture('DailyReport-disciplinary')
})
