import { menu_types } from '../../database/tables/capability'
import { schools } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { attendance } from '../pages/attendance'
import { box } from '../pages/box'
import { classBook } from '../pages/classBook'
import { home } from '../pages/home'
import { onView } from '../pages/onView'
import { discipline } from '../pages/records'
import { dailyReport, reports, section } from '../pages/reports'
import { waitForOfflineCopy } from '../support/offline'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'
import { storesOf } from '../support/stores'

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

test('the management report waits for its token, and for the right to it', async ({ page, service, picture }) => {
  service.misbehave({ path: 'GetToken', status: 500, times: 1 })
  service.misbehave({ path: 'GetToken', status: 500, after: 1, times: 1, wait: 1500 })
  await signInToHome(page)
  await reports(page).open()
  const { management } = reports(page)
  const message = (words: string) => page.getByRole('alert').filter({ hasText: words })
  await management.click()
  await expect(message(fa.global_waitingForGetAccessToken)).toBeVisible()
  await expect(message(fa.global_error_accessToken)).toBeVisible()
  await management.click()
  await expect.poll(() => service.requests('GetToken').length).toBe(3)
  await expect(async () => {
    await management.click()
    await expect(section(page).text('گزارش مدیریتی')).toBeVisible({ timeout: 2000 })
  }).toPass()
  const { searchParams } = await section(page).address()
  expect([searchParams.get('schoolId'), searchParams.get('semesterId')]).toEqual([String(schoolID), String(semesterID)])
  await picture('ManagementReport')

  for (const { CapabilityID, GrantID } of service.rows('Capability', { FK_SchoolID: schoolID })) {
    if (CapabilityID === Number(menu_types.MANAGEMENT_REPORTS)) service.remove('Capability', Number(GrantID))
  }
  await page.reload()
  await reports(page).open()
  await expect(async () => {
    await management.click()
    await expect(message(fa.capability_dontAccess)).toBeVisible({ timeout: 1000 })
  }).toPass()
  await picture('StatisticalReport-locked')
})

test('an online exam goes back step by step, waits for the network, and hears a recording that has arrived', async ({ page, context, service, picture }) => {
  await signInToHome(page)
  const exam = section(page)
  const open = async () => {
    if (await home(page).more.isVisible()) await home(page).more.click()
    await home(page).tile(fa.onlineExam_label).click()
  }
  await open()
  await exam.button('ادامه').click()
  await exam.button('ادامه').click()
  await expect(exam.text('گام سوم')).toBeVisible()
  await picture('OnlineExam')
  await context.setOffline(true)
  await expect(exam.offline).toBeVisible()
  await picture('OnlineExam-offline')
  await context.setOffline(false)
  await expect(exam.offline).toBeHidden()
  await exam.back.click()
  await expect(exam.text('گام دوم')).toBeVisible()

  await exam.button('ضبط صدا').click()
  const { button, dialog } = box(page)
  await button(fa.recordVoice_gallery).click()
  await expect(dialog.getByText('00:01:')).toBeVisible()
  await button(fa.stopTheRecord).click()
  service.misbehave({ path: 'relay/', status: 500, times: 1 })
  await button(fa.send_files).click()
  await expect(page.getByRole('alert').first()).toBeVisible()
  await expect(dialog).toBeVisible()
  await expect(exam.text('صدای شما رسید')).toBeHidden()
  await button(fa.send_files).click()
  await expect(exam.text('صدای شما رسید')).toBeVisible()

  await exam.back.click()
  await expect(page.locator('iframe')).toHaveCount(0)
  const [setting] = service.rows('AppVariable', { Key: 'Environment.HostOnlineExamUrl' })
  await (await storesOf(page)).evaluate(
    ({ AppVariable }, id) => AppVariable.InsertList([{ AppVariableID: id, IsDelete: true }]),
    Number(setting?.AppVariableID),
  )
  await open()
  await expect(page.getByRole('alert').filter({ hasText: fa.global_Error })).toBeVisible()
  await expect(home(page).menu).toBeVisible()
})

test('marked links of a page leave the application, if they lead to the web', async ({ page, picture }) => {
  await signInToHome(page)
  if (await home(page).more.isVisible()) await home(page).more.click()
  await home(page).tile(fa.tamrik_label).click()
  const opened = page.waitForEvent('popup')
  await section(page).button('کلاس آنلاین').click()
  expect((await opened).url()).toContain('site?bbb')
  await expect(onView(page).button(fa.tamrik_openChrome)).toBeVisible()
  await picture('Tamrik')
  await section(page).post('javascript:alert("bbb")')
  await expect(page.getByText(`Don't know how to open URI: javascript:alert("bbb")`)).toBeVisible()
})

test("a student's report opens from the list of a class", async ({ page, picture }) => {
  await signInToHome(page)
  await reports(page).open()
  await reports(page).daily.click()
  await dailyReport(page).choose(fa.allClasses)
  await dailyReport(page).back.click()
  await reports(page).ofStudents.click()
  await expect(onView(page).text(fa.student_noData)).toBeVisible()
  await picture('StudentStatisticalReport-none')
  await page.getByRole('button', { name: `${fa.class_label}: ${fa.reports_choose_class}` }).click()
  await box(page).button(className).click()
  await picture('StudentStatisticalReport')
  await page.getByRole('button', { name: /ابراهیمی/ }).first().click()
  await expect(section(page).text('کارنامهٔ دانش‌آموز')).toBeVisible()
  await picture('StudentStatisticalReportDetail')
  expect([...(await section(page).address()).searchParams.keys()]).toEqual(['IosToken', 'ID', 'stdID', 'pt'])
})
