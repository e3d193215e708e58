import type { Page } from '@playwright/test'

import type { Standin } from '../../standin/server'
import { schools } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { attendance, studentAttendances } from '../pages/attendance'
import { box } from '../pages/box'
import { classBook } from '../pages/classBook'
import { home } from '../pages/home'
import { onView } from '../pages/onView'
import { synchronise, syncScreen } from '../pages/sync'
import { waitForOfflineCopy } from '../support/offline'
import { expect, test } from '../support/scenario'
import { openSecondPhone } from '../support/secondPhone'
import { signInToHome } from '../support/signIn'

const { schoolID, semesterID } = schools.ordinary
const className = 'هفتم الف'

/** A school year without a single absence, so that each test counts its own. */
const forgetAbsences = (service: Standin, kept: readonly number[] = []) => {
  const ids = service.rows('Attendance').map(({ AttendanceID }) => Number(AttendanceID))
  for (const id of ids) if (!kept.includes(id)) service.remove('Attendance', id)
}

/** What the school knows, deletions left out. */
const known = (service: Standin) =>
  service
    .rows('Attendance')
    .filter(({ IsDeleted }) => !IsDeleted)
    .map(({ FK_StudentID, Type, DelayTime, BellId }) => ({
      FK_StudentID,
      Type,
      DelayTime: DelayTime ?? 0,
      isForBell: Boolean(BellId),
    }))

/** The student behind a row of the list. */
async function studentOf(page: Page, service: Standin, place: number) {
  const name = ((await attendance(page).absent.nth(place).getAttribute('aria-label')) ?? '').replace(
    `${fa.attendance_absent} `,
    '',
  )
  const row = service
    .rows('Student')
    .find(({ FirstName, LastName }) => `${String(FirstName)} ${String(LastName)}` === name)
  return { id: Number(row?.StudentID), name }
}

test('marks set without a network outlive a restart and reach the school once', async ({
  page,
  context,
  service,
  picture,
}) => {
  forgetAbsences(service)
  await signInToHome(page)
  await waitForOfflineCopy(page)
  await context.setOffline(true)
  const tab = attendance(page)
  await tab.open(className)
  await picture('Process-attendance')
  for (const place of [0, 1, 2]) await tab.absent.nth(place).click()
  await tab.late.nth(3).click()
  await expect(tab.minutes).toBeFocused()
  await tab.minutes.fill('12')
  await picture('DelayTimeLightBox-typed')
  await tab.submit.click()
  await expect(tab.late.nth(3)).toBeChecked()
  await picture('Process-attendance-marked')
  const marked = [0, 1, 2, 3].map((place) => studentOf(page, service, place))
  const [first, second, third, fourth] = (await Promise.all(marked)).map(({ id }) => id)

  await page.reload()
  await tab.open()
  await expect(tab.late.nth(3)).toBeChecked()
  for (const place of [0, 1, 2]) await expect(tab.absent.nth(place)).toBeChecked()
  await expect(tab.absent.nth(3)).not.toBeChecked()

  await context.setOffline(false)
  await synchronise(page)
  expect(known(service)).toEqual([
    ...[first, second, third].map((FK_StudentID) => ({ FK_StudentID, Type: 0, DelayTime: 0, isForBell: true })),
    { FK_StudentID: fourth, Type: 1, DelayTime: 12, isForBell: true },
  ])
})

test('the end of attendance waits until every mark is sent, also one that was taken back', async ({
  page,
  service,
  picture,
}) => {
  forgetAbsences(service)
  await signInToHome(page)
  const tab = attendance(page)
  await tab.open(className)
  const { id, name } = await studentOf(page, service, 0)
  const endIt = async () => {
    await tab.end.click()
    await onView(page).button(fa.sending_data).click()
    await expect(page.getByText('پایان حضور و غیاب ثبت شد.')).toBeVisible()
  }
  await tab.absentOf(name).click()
  await endIt()
  await picture('Process-attendance-ended')
  expect(known(service)).toMatchObject([{ FK_StudentID: id, Type: 0 }])

  await tab.absentOf(name).click()
  await expect(tab.absentOf(name)).not.toBeChecked()
  await endIt()
  expect(known(service)).toEqual([])
})

test('an absence for the whole day takes the place of those for single bells, here and at the school', async ({
  page,
  service,
  picture,
}) => {
  forgetAbsences(service)
  // The school counts by days and by bells.
  const [daily] = service.rows('SchoolAppearance', { FK_SchoolID: schoolID, FK_AppearanceID: 24 })
  service.change('SchoolAppearance', Number(daily?.SchoolAppearanceID), { IsShow: true })
  await signInToHome(page)
  const tab = attendance(page)
  await tab.open(className)
  const { id } = await studentOf(page, service, 0)
  await expect(tab.daily).not.toBeChecked()
  await tab.absent.first().click()
  await synchronise(page)
  expect(known(service)).toMatchObject([{ FK_StudentID: id, isForBell: true }])

  await tab.open()
  await tab.daily.click()
  await expect(tab.absent.first()).not.toBeChecked()
  await tab.absent.first().click()
  await picture('Process-attendance-daily')
  for (const next of ['هفتم ب', className]) {
    await classBook(page).class.click()
    await box(page).button(next).click()
    await expect(tab.daily).not.toBeChecked() // The next class begins with its bell.
  }
  await synchronise(page)
  expect(known(service)).toMatchObject([{ FK_StudentID: id, isForBell: false }])
})

test("a parent's reason is answered and accepted, and reaches a second phone", async ({
  page,
  service,
  browser,
  picture,
}) => {
  const ParentComment = 'به پزشک مراجعه کرده بود.'
  const [explained] = service.rows('Attendance', {
    FK_SemesterID: semesterID,
    ParentComment,
    IsTeacherSee: false,
    Status: 0,
  })
  const student = service.rows('Student', { StudentID: Number(explained?.FK_StudentID) })[0]
  const name = `${String(student?.FirstName)} ${String(student?.LastName)}`
  const [classID] = Array.isArray(student?.ClassIDs) ? student.ClassIDs : []
  const itsClass = String(service.rows('Class', { ClassID: Number(classID) })[0]?.Name)
  forgetAbsences(service, [Number(explained?.AttendanceID)])
  await signInToHome(page)
  const tab = attendance(page)
  await tab.open(itsClass)
  await classBook(page).search(`${name.replaceAll('ی', 'ي')} `)
  await picture('Process-attendance-search')
  await tab.student(name).click()
  const list = studentAttendances(page)
  await picture('StudentAttendances-unseen')
  await list.messages.click()
  await expect(page.getByText(ParentComment)).toBeVisible()
  await list.answer.fill('بلا دور باشد')
  await picture('attendanceLightBox-typed')
  await list.send.click()
  await expect(list.answer).toBeHidden()
  await picture('attendanceLightBox-answered')
  await page.keyboard.press('Escape')
  await list.justified.click()
  await expect(list.justified).toBeChecked()
  await synchronise(page)
  expect(service.rows('Attendance', { AttendanceID: Number(explained?.AttendanceID) })).toMatchObject([
    { ParentComment, TeacherComment: 'بلا دور باشد', IsTeacherSee: true, Status: 2, Type: explained?.Type },
  ])

  const other = await openSecondPhone(browser)
  const otherTab = attendance(other)
  await otherTab.open(itsClass)
  await classBook(other).search(String(student?.LastName))
  await otherTab.student(name).click()
  await expect(studentAttendances(other).justified).toBeChecked()
  await studentAttendances(other).messages.click()
  await expect(other.getByText('بلا دور باشد')).toBeVisible()
})

test('a correction empties the minutes at the school; a mark that it has refused is taken back at once', async ({
  page,
  service,
}) => {
  forgetAbsences(service)
  await signInToHome(page)
  const [tab, screen] = [attendance(page), syncScreen(page)]
  await tab.open(className)
  await tab.late.first().click()
  await tab.minutes.fill('5')
  await tab.submit.click()
  await synchronise(page)
  expect(service.rows('Attendance', { IsDeleted: false })).toMatchObject([{ Type: 1, DelayTime: 5 }])

  await tab.open()
  await tab.absent.first().click()
  const { id, name } = await studentOf(page, service, 1)
  await tab.absentOf(name).click()
  service.misbehave({ path: 'PostAttendances', body: `"FK_StudentID":${id}`, message: 'پذیرفته نشد.' })
  await onView(page).button(fa.global_back).last().click()
  await screen.open()
  await screen.isSent()
  await expect(screen.reason('syncDialog_PostAttendance')).toBeVisible()
  await screen.back.click()
  const [corrected, ...others] = service.rows('Attendance', { IsDeleted: false })
  expect([corrected?.Type, corrected?.DelayTime, others]).toEqual([0, null, []])

  await tab.open()
  await tab.absentOf(name).click()
  await expect(tab.absentOf(name)).not.toBeChecked()
  await onView(page).button(fa.global_back).last().click()
  await expect(home(page).menu).toBeVisible()
  await expect(home(page).unsent).toBeHidden()
})
