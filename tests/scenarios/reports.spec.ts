/*
 * Follows the reports from the entries they are made of to what they show: the day of a class or
 * of all classes, the management report and the report of a single student. Entries come from two
 * sides, through the pages as the teacher's own and straight into the service's tables as those of
 * colleagues. The tests steer the network and the answers of the service to see the reports
 * offline, refused or failing. For the two reports that the server draws, the address they were
 * opened with is checked as well.
 */
import { menu_types } from '../../database/tables/capability'
import { schools } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { attendance } from '../pages/attendance'
import { box } from '../pages/box'
import { classBook } from '../pages/classBook'
import { onView } from '../pages/onView'
import { discipline } from '../pages/records'
import { dailyReport, reports, section } from '../pages/reports'
import { waitForOfflineCopy } from '../support/offline'
import { nameOf } from '../support/ownClasses'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'

const { schoolID, semesterID } = schools.ordinary
const { maryamsOwn } = schools
const className = 'هفتم الف'

test('the day of a class is read without a network, and grows with what colleagues write', async ({
  page,
  context,
  service,
  picture,
}) => {
  // Takes the day from a row that the service dates itself, so that the rows inserted below fall
  // on its today. The first ten characters of a date such as 2026-12-01 08:00:00 are 2026-12-01.
  const today = String(service.insert('Note', { FK_SemesterID: semesterID }).CreateDate).slice(0, 10)
  const [elsewhere = {}] = service.rows('Student', { FK_SchoolID: maryamsOwn.schoolID })
  // A record of the same day in the teacher's other school. It must stay out of the report even
  // when all classes are chosen.
  service.insert('Disciplinary', {
    FK_SemesterID: maryamsOwn.semesterID,
    FK_StudentID: elsewhere.StudentID ?? 0,
    Type: 1,
    Score: 1,
    Date: `${today} 00:00:00.000`,
  })
  await signInToHome(page)
  // The copy has to be complete before the network goes, or the pages opened from here on might
  // not load.
  await waitForOfflineCopy(page)
  await context.setOffline(true)
  const tab = attendance(page)
  await tab.open(className)
  // The label consists of a fixed word and the name. Cutting the word and the space after it
  // leaves the name, and a missing label gives an empty text.
  const nameAt = async (place: number) =>
    ((await tab.absent.nth(place).getAttribute('aria-label')) ?? '').replace(`${fa.attendance_absent} `, '')
  // The names are kept because the report is searched by name, not by place in the list.
  const [missing, praised, third, fourth] = [await nameAt(0), await nameAt(1), await nameAt(2), await nameAt(3)]
  await tab.absentOf(missing).click()
  await classBook(page).tab(fa.disciplinary).click()
  await discipline(page).fast.click()
  await discipline(page).praise(praised).click()
  await classBook(page).back.click()

  await reports(page).open()
  await picture('reports')
  await reports(page).daily.click()
  const report = dailyReport(page)
  await expect(report.text(praised)).toBeVisible()
  // One praise was given, so the sum reads 1.
  await expect(report.text(fa.disciplinary_score_positive)).toHaveText(`1 ${fa.disciplinary_score_positive}`)
  // This student was marked absent but has no disciplinary record, so this tab doesn't list them.
  await expect(report.text(missing)).toBeHidden()
  await picture('dailyReport-discipline')
  await report.tab(fa.attendance_label).click()
  await expect(report.absent(missing)).toBeChecked()
  await expect(report.absent(praised)).toBeHidden()
  await picture('dailyReport-attendance')

  await report.choose(fa.allClasses)
  await expect(report.absent(missing)).toBeChecked()
  // With all classes chosen a name alone doesn't tell where the student belongs, so the class is
  // expected beside it.
  await expect(tab.student(missing)).toContainText(className)
  await picture('dailyReport-attendanceOfAll')
  await tab.student(missing).click()
  await expect(page.getByRole('heading', { name: missing }).locator('..')).toContainText(className)
  await report.back.last().click()
  await report.tab(fa.disciplinary).click()
  await expect(report.text(praised)).toBeVisible()
  await expect(report.text(nameOf(elsewhere))).toBeHidden()
  await picture('dailyReport-allClasses')
  // Swiping leads from the disciplinary tab back to attendance, where the absence is shown again.
  await report.swipe(170)
  await expect(report.absent(missing)).toBeChecked()

  const { SchoolBellID } = service.rows('SchoolBell', { FK_SchoolID: schoolID })[0] ?? {}
  // Writes an absence into the service's own table, past the application. The student is found by
  // full name, as the page gave it.
  const missedByColleague = (name: string) =>
    service.insert('Attendance', {
      FK_SemesterID: semesterID,
      SchoolId: schoolID,
      FK_StudentID: service.rows('Student').find((student) => nameOf(student) === name)?.StudentID ?? 0,
      BellId: SchoolBellID ?? 0,
      Type: 0,
      Date: `${today} 00:00:00.000`,
    })
  // Written while the page is still offline. The open report has to pick it up by itself once the
  // network is back, since nothing is clicked before the check.
  missedByColleague(third)
  await context.setOffline(false)
  await expect(report.absent(third)).toBeChecked()
  await picture('dailyReport-colleague')
  await report.back.click()
  // This one is written while the report is closed, so it shows that opening the report again also
  // brings what is new.
  missedByColleague(fourth)
  await reports(page).daily.click()
  await report.tab(fa.attendance_label).click()
  await expect(report.absent(fourth)).toBeChecked()
  await report.bell.click()
  await box(page)
    .button(/^زنگ چهارم/)
    .click()
  // No absence was entered for the fourth bell, so the report says that it has no data instead of
  // showing an empty list.
  await expect(report.text(`زنگ چهارم: ${fa.attendance_noData}`)).toBeVisible()
  await picture('dailyReport-otherBell')
})

test('the report of all classes names a class whole, also on a narrow phone', async ({ page, service, picture }) => {
  const longName = 'یازدهم تجربی الف'
  // Renamed before the sign-in, so that the application gets the long name with its first
  // download.
  service.change('Class', Number(service.rows('Class', { Name: className })[0]?.ClassID), { Name: longName })
  await signInToHome(page)
  await attendance(page).open(longName)
  await attendance(page).absent.first().click()
  await classBook(page).back.click()
  // Narrowed after the absence has been entered, so that the small width concerns the reports
  // alone.
  await page.setViewportSize({ width: 280, height: 640 })
  await reports(page).open()
  await reports(page).daily.click()
  const report = dailyReport(page)
  // An absence is no disciplinary record, so the first tab has nobody to show.
  await expect(report.text(fa.disciplinary_noData)).toBeVisible()
  await picture('dailyReport-nobody')
  await report.tab(fa.attendance_label).click()
  await report.choose(fa.allClasses)
  await expect(report.class.last()).toContainText(fa.allClasses)
  // Runs in the browser. Text that is cut off needs more room than its box has, so its scroll size
  // exceeds the client size. The height may differ by 4 pixels: a box of 20 passes with 24, not
  // with 25.
  const isWhole = (line: Element) => line.scrollWidth <= line.clientWidth && line.scrollHeight <= line.clientHeight + 4
  expect(await report.text(longName).first().evaluate(isWhole)).toBe(true)
})

test('the management report waits for its token, and for the right to it', async ({ page, service, picture }) => {
  // Three requests for the token are planned. The first fails at once, the second is held until
  // refuse() lets it fail, and the third is answered normally.
  service.misbehave({ path: 'GetToken', status: 500, times: 1 })
  const refuse = service.hold({ path: 'GetToken', status: 500, after: 1, times: 1 })
  await signInToHome(page)
  await reports(page).open()
  const { management, lockedManagement } = reports(page)
  const message = (words: string) => page.getByRole('alert').filter({ hasText: words })
  // The token is still on its way because its request is held, so the click brings the message
  // about waiting.
  await management.click()
  await expect(message(fa.global_waitingForGetAccessToken)).toBeVisible()
  refuse()
  await expect(message(fa.global_error_accessToken)).toBeVisible()
  // Starts listening before the click, as a quick answer could otherwise pass unnoticed.
  const answered = page.waitForResponse(/GetToken/)
  await management.click()
  // A response is reported when its headers are there; finished() also waits for the body.
  await (await answered).finished()
  await page.waitForTimeout(100) // The application reads it.
  // The failed, the held and the successful request.
  expect(service.requests('GetToken')).toHaveLength(3)
  await management.click()
  await expect(section(page).text('گزارش مدیریتی')).toBeVisible()
  const { searchParams } = await section(page).address()
  // The report has to open for the school and semester at hand. Address parameters are text, hence
  // the conversion of the numbers.
  expect([searchParams.get('schoolId'), searchParams.get('semesterId')]).toEqual([String(schoolID), String(semesterID)])
  await picture('managementReport')

  for (const { CapabilityID, GrantID } of service.rows('Capability', { FK_SchoolID: schoolID })) {
    // CapabilityID tells which right it is, GrantID which row grants it, so the one is compared
    // and the other removed.
    if (CapabilityID === Number(menu_types.MANAGEMENT_REPORTS)) service.remove('Capability', Number(GrantID))
  }
  // Starts the application anew, so that it learns that the right is gone.
  await page.reload()
  await reports(page).open()
  await lockedManagement.click()
  await expect(message(fa.capability_dontAccess)).toBeVisible()
  await picture('reports-locked')
})

test("a student's report opens from the list of a class, and again after it has failed", async ({
  page,
  context,
  service,
  picture,
}) => {
  await signInToHome(page)
  await reports(page).open()
  await reports(page).daily.click()
  // The choice carries over to the students' report, which needs one particular class and
  // therefore asks for it.
  await dailyReport(page).choose(fa.allClasses)
  await dailyReport(page).back.click()
  await reports(page).ofStudents.click()
  await expect(onView(page).text(fa.grade_fillClass)).toBeVisible()
  await picture('studentReport-noClass')
  await page.getByRole('button', { name: `${fa.class_label}: ${fa.reports_choose_class}` }).click()
  await box(page).button(className).click()
  await picture('studentReport-class')
  const firstStudent = onView(page).button('زهرا ابراهیمی')
  await firstStudent.hover()
  // Scrolls the list until its first student is out of sight. Without this the check after the
  // change of class would pass even if the position were kept.
  await page.mouse.wheel(0, 2000)
  await expect(firstStudent).not.toBeInViewport()
  for (const name of ['هفتم ب', className]) await dailyReport(page).choose(name)
  await expect(firstStudent).toBeInViewport() // Another class begins at its top.
  const [student] = service.rows('Student', { FirstName: 'زهرا', LastName: 'ابراهیمی' })
  // Kept in a constant because unroute has to be given the same function that route got.
  const isReport = (url: URL) => url.pathname.endsWith('/MobileStudentReport.aspx')
  // Breaks just the page of the report; the rest of the application keeps its network.
  await context.route(isReport, (route) => route.abort())
  await firstStudent.click()
  const retry = onView(page).button(fa.global_retry)
  await expect(retry).toBeVisible()
  await picture('studentReport-failed')
  await context.unroute(isReport)
  await retry.click()
  await expect(section(page).text('کارنامهٔ دانش‌آموز')).toBeVisible()
  await picture('studentReport')
  const { searchParams } = await section(page).address()
  // The last session is the newest one, which belongs to the sign-in of this test.
  const { Token, UserID } = service.rows('Session').at(-1) ?? {}
  // Compares names, values and order at once, so an additional parameter would fail too.
  expect([...searchParams]).toEqual([
    ['IosToken', String(Token)],
    ['ID', String(UserID)],
    ['stdID', String(student?.StudentID)],
    ['pt', '0'],
  ])
})
