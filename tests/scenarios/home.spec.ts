import { NOTE } from '../../database/tables/note'
import { phones } from '../../playwright.config'
import { schools, teachers } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { box } from '../pages/box'
import { classEditor } from '../pages/classes'
import { drawer } from '../pages/drawer'
import { home } from '../pages/home'
import { onView } from '../pages/onView'
import { profile } from '../pages/profile'
import { loginConfirm, loginForm } from '../pages/start'
import { syncBox } from '../pages/sync'
import { doubleTap } from '../support/doubleTap'
import { isWhole } from '../support/isWhole'
import { overlap } from '../support/overlap'
import { expect, test } from '../support/scenario'
import { writeNotes } from '../support/notes'
import { signInToHome } from '../support/signIn'
import { storedOnDevice } from '../support/storedOnDevice'

const { semesterID } = schools.ordinary

const usual = [
  fa.attendance_label,
  fa.global_score,
  fa.assignmentProfessional_label,
  fa.onlineExam_label,
  fa.disciplinary,
  fa.exam_label,
  fa.note_submit,
  fa.gallery_gallery,
]
const others = [fa.news_label.trim(), fa.assignment_label, fa.tamrik_label]

test('the home screen shows school, class and what the school has opened for the teacher', async ({
  page,
  service,
  picture,
}) => {
  const className = 'ریاضی و آمار، هشتم یک، گروه دوم'
  service.change('Class', 221, { Name: className })
  await signInToHome(page, teachers.omid)
  const view = home(page)
  const size = page.viewportSize() ?? phones.small
  await page.setViewportSize({ width: 360, height: 612 }) // Where the greeting stands close to "more".
  await view.more.click({ trial: true })
  await page.setViewportSize(size)
  await view.closeGreeting()
  await picture('home-locked')

  await expect(view.connection(true)).toBeVisible()
  await expect(view.current('دبیرستان کوشش سال تحصیلی ۱۴۰۵-۱۴۰۶')).toBeVisible()
  await expect(view.current(fa.allClasses)).toBeVisible()
  for (const name of usual) await expect(view.tile(name)).toBeVisible()
  for (const button of [view.support, view.reports, view.classes, view.messenger]) await expect(button).toBeVisible()

  for (const name of others) await expect(view.tile(name)).toBeHidden()
  await view.more.click()
  for (const name of others) await expect(view.tile(name)).toBeVisible()

  const albums = view.tile(fa.gallery_gallery)
  await expect(albums).toBeDisabled()
  await albums.click({ force: true })
  await expect(view.menu).toBeVisible()

  await view.classes.click()
  await picture('chooseClass-longName')
  expect(await isWhole(box(page).text(className))).toBe(true)
  await page.keyboard.press('Escape')
  await view.current(fa.allClasses).click()
  await box(page).button(className).click()
  for (const school of ['دبیرستان کوشش', 'کلاس‌های امید']) {
    await expect(view.current(className)).toBeVisible()
    await doubleTap(view.current(/^دبیرستان کوشش/), { by: 'mouse' })
    await box(page).button(school).click()
    await expect(box(page).button(school)).toBeHidden()
  }
  await expect(view.current('کلاس‌های امید سال تحصیلی ۱۴۰۵-۱۴۰۶')).toBeVisible()
  await picture('home-publicSchool')
  await albums.click()
  await expect(view.menu).toBeHidden()
})

test('in a school of their own, teachers are led to a first class, and asked whether it is the school they mean', async ({
  page,
  service,
  picture,
}) => {
  for (const { ClassID } of service.rows('Class', { FK_SchoolID: schools.omidsOwn.schoolID }))
    service.remove('Class', Number(ClassID))
  await signInToHome(page, teachers.omid)
  const view = home(page)
  await view.closeGreeting()
  await view.current(/^دبیرستان کوشش/).click()
  await box(page).button('کلاس‌های امید').click()

  await view.tile(fa.attendance_label).click()
  await expect(page.getByRole('alert')).toHaveText(fa.class_notExistClass)
  await expect.poll(() => overlap(page.getByRole('alert'), onView(page).text(fa.newClass_Description2))).toBe(false)
  await expect(page.getByRole('alert')).toBeVisible()
  await picture('home-noClass')
  await onView(page).text(fa.newClass_Description2).click()
  await expect(classEditor(page).name).toBeVisible()

  await page.reload()
  await expect(box(page).dialog).toContainText(fa.global_errorHasMainSchool)
  await picture('home-mainSchool')
  await box(page).button(fa.school_change).click()
  await box(page).button('دبیرستان کوشش').click()
  await expect(view.current(fa.allClasses)).toBeVisible()
})

test('without a school, or without a class, a teacher reads why instead of meeting errors and empty lists', async ({
  page,
  service,
  picture,
}) => {
  for (const { ClassID } of service.rows('Class')) service.remove('Class', Number(ClassID))
  await signInToHome(page, teachers.omid)
  const view = home(page)
  await view.closeGreeting()
  await expect(onView(page).text(fa.class_noneYet)).toBeVisible()
  await picture('home-noClassYet')
  await view.classes.click()
  await expect(box(page).text(fa.class_noneYet)).toBeVisible()
  await picture('chooseClass-none')
  await page.goto(`/?push=${encodeURIComponent(JSON.stringify({ data: { MessageType: '7' } }))}`)
  await expect(onView(page).text(fa.class_noneYet).last()).toBeVisible()
  await expect(view.menu).toBeHidden()
  await picture('classBook-noClass')

  for (const { SchoolID } of service.rows('School')) service.remove('School', Number(SchoolID))
  await onView(page).button(fa.global_back).click()
  await drawer(page).open()
  await drawer(page).exit.click()
  await box(page).button(fa.global_yes).click()
  await loginForm(page).send(teachers.omid.cellphone)
  await loginConfirm(page).send()
  await expect(syncBox(page).done).toBeVisible()
  await expect(box(page).button(fa.global_retry)).toBeHidden()
  await picture('sync-noSchool')
  await syncBox(page).done.click()
  await view.closeGreeting()
  await expect(onView(page).text(fa.school_noneYet)).toBeVisible()
  await picture('home-noSchool')
})

test('the connection comes and goes; then everything is refreshed once, and unsent work stays as it is', async ({
  page,
  context,
  service,
  picture,
}) => {
  const day = new Intl.DateTimeFormat('en-CA', { timeZone: 'Asia/Tehran' }).format()
  const reminder = {
    FK_SemesterID: semesterID,
    FK_StudentID: 0,
    Type: NOTE.NOTE_TYPE.STUDENT,
    Status: NOTE.NOTE_STATUS.UNDONE,
  }
  const due = `${day} 08:00:00.000`
  service.insert('Note', { ...reminder, Date: due, Description: 'رضایت‌نامهٔ اردو' })
  service.insert('Note', {
    ...reminder,
    Type: NOTE.NOTE_TYPE.CLASS,
    FK_ClassID: 202,
    Date: due,
    Description: 'کتاب‌های تازه',
  })
  await signInToHome(page)
  const view = home(page)
  await view.closeGreeting()
  await expect(onView(page).button('رضایت‌نامهٔ اردو')).toBeVisible()
  await onView(page).button('کتاب‌های تازه').click()
  await expect(page.getByRole('heading', { name: 'هفتم ب' })).toBeVisible()
  await onView(page).button(fa.global_back).click()
  await expect(view.unsent).toBeHidden()

  await context.setOffline(true)
  await expect(view.connection(false)).toBeVisible()
  await writeNotes(page, service, ['هنوز نرفته'])
  await expect(view.unsent).toBeVisible()
  await picture('home-offline')
  await view.messenger.click()
  await expect(onView(page).text(fa.global_NoInternet)).toBeVisible()

  service.forgetRequests()
  await context.setOffline(false)
  await expect(view.connection(true)).toBeVisible()
  await expect.poll(() => service.requests('Note/GetNotesBySemesterID').length).toBe(2) // one for each school
  expect(service.requests('School/GetSchools')).toHaveLength(1)
  expect(service.rows('Note', { Description: 'هنوز نرفته' })).toEqual([])
  await expect(view.unsent).toBeVisible()
})

test('a teacher changes their name and picture, and hears when the service refuses it', async ({
  page,
  service,
  picture,
}) => {
  await signInToHome(page)
  const form = profile(page)
  await doubleTap(home(page).profile, { by: 'mouse' })
  await expect(form.firstName).toHaveValue('مریم')

  service.misbehave({ path: `Users/Profiles/${teachers.maryam.userID}`, message: 'نام درست نیست.', times: 1 })
  await form.firstName.fill('مریم‌سادات')
  await form.save.click()
  await form.retry.waitFor()
  await expect(onView(page).text('نام درست نیست.')).toBeVisible()
  await picture('profile-refused')
  await form.retry.click()
  await expect(form.firstName).toHaveValue('مریم')

  await form.firstName.fill('  ')
  await form.save.click()
  await expect(page.getByRole('alert')).toHaveText(fa.registerFiledsEnterError)
  await picture('profile-blank')
  await form.firstName.fill('مریم‌سادات')
  service.misbehave({ path: 'GetFile.aspx', status: 500, times: 1 })
  await form.choosePicture('assets/images/png/icon.png')
  await expect.poll(() => service.requests('Tickets').length).toBe(1)
  await expect(box(page).dialog).toBeHidden()
  await expect(page.getByRole('alert')).toHaveText(fa.global_uploadError)
  await picture('profile-notUploaded')
  service.misbehave({ path: 'GetFile.aspx', drop: true })
  await form.choosePicture('assets/images/png/icon.png')
  await expect(page.getByRole('alert')).toHaveText(fa.global_NoInternet)
  service.behave()
  const before = service.requests('GetFile.aspx').length
  await form.choosePicture('assets/images/png/icon.png')
  await expect.poll(() => service.requests('GetFile.aspx').length).toBe(before + 1)
  await expect.poll(() => storedOnDevice(page)).not.toContain('/documents/') // No copy of a picture stays.
  await form.save.click()
  await expect(onView(page).text('مریم‌سادات رضایی')).toBeVisible() // in the greeting
  await home(page).profile.click()
  await expect(form.firstName).toHaveValue('مریم‌سادات')
  const [saved] = service.rows('User', { FirstName: 'مریم‌سادات' })
  expect(saved?.ImageUrl).toMatch(/^http.+\.png$/)
  expect(saved?.ImageUrl).not.toMatch(/person-/)

  await form.back.click()
  await drawer(page).open()
  await drawer(page).exit.click()
  await box(page).button(fa.global_yes).click()
  await loginForm(page).number.waitFor()
  await onView(page).button(fa.global_back).click()
  await expect(home(page).signIn).toBeVisible()
  await expect(onView(page).text(fa.welcome_Description2)).toBeHidden()
})
