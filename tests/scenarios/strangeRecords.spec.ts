import { schools } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { assignmentList } from '../pages/assignments'
import { classList } from '../pages/classes'
import { examList } from '../pages/exams'
import { gallery } from '../pages/gallery'
import { home } from '../pages/home'
import { chat, familyOf, messenger } from '../pages/messenger'
import { newsPage } from '../pages/news'
import { onView } from '../pages/onView'
import { expect, test } from '../support/scenario'
import { own } from '../support/ownClasses'
import { signInToHome } from '../support/signIn'
import { storesOf } from '../support/stores'
import { addStrange } from '../support/strangeRecords'

const { schoolID, semesterID } = schools.ordinary

test('records that nobody expects leave every list usable', async ({ page, service, picture }) => {
  const inSemester = { FK_SemesterID: semesterID }
  for (const FK_ExamID of addStrange(service, 'Exam', 'ExamID', inSemester))
    service.insert('ExamClass', { FK_ExamID, FK_ClassID: 201, Status: 0 })
  for (const FK_AssignmentID of addStrange(service, 'Assignment', 'AssignmentID', inSemester)) {
    service.insert('AssignmentClass', { FK_AssignmentID, FK_ClassID: 201, Status: 0 })
  }
  addStrange(service, 'News', 'NewsID', inSemester)
  addStrange(service, 'Gallery', 'GalleryID', inSemester)
  addStrange(service, 'Category', 'CategoryID', { FK_SchoolID: schoolID })
  addStrange(service, 'Class', 'ClassID', inSemester)
  addStrange(service, 'Class', 'ClassID', { FK_SemesterID: schools.maryamsOwn.semesterID })
  addStrange(service, 'Student', 'StudentID', { FK_CurrentSemesterID: semesterID })
  const family = familyOf(service)
  addStrange(service, 'Message', 'MessageID', { MessengerID: family.MessengerID })
  addStrange(service, 'Conversation', 'MessengerID', { MessengerID: family.MessengerID })
  service.misbehave({ path: '', method: 'GET', add: [{}, null, 5, 'text', []] })
  await signInToHome(page)

  const exams = examList(page)
  await exams.open('هفتم الف')
  await expect(exams.grades('آزمون فصل اول')).toBeVisible()
  await picture('exams-strange')
  await exams.back.click()

  const assignments = assignmentList(page)
  await assignments.open()
  await assignments.course('ریاضی').click()
  await expect(assignments.assignment('تمرین‌های پایان فصل').first()).toBeVisible()
  await picture('assignments-strange')
  await assignments.back.click()
  if (await assignments.back.isVisible()) await assignments.back.click()

  await newsPage(page).open()
  await expect(newsPage(page).item('جلسهٔ خانواده‌ها')).toBeVisible()
  await picture('news-strange')
  await newsPage(page).back.click()

  await gallery(page).open()
  await expect(gallery(page).album('اردوی باغ گیاه‌شناسی')).toBeVisible()
  await onView(page).button(fa.global_back).click()

  await messenger(page).open()
  await messenger(page).tab(fa.message_parent).click()
  await onView(page).button(family.name).click() // Its newest message has no date to show.
  await expect(chat(page).bubbles.last()).toBeVisible()
  await chat(page).write('پیام تازه')
  await expect(chat(page).bubble('پیام تازه')).toBeVisible()
  await picture('chat-strange')
  await chat(page).back.click()
  await picture('messenger-strange')
  await onView(page).button(fa.global_back).click()

  await classList(page).open(own.school)
  await expect(classList(page).class(own.seventh)).toBeVisible()
  await picture('classes-strange')
})

test.describe('a screen that can’t be drawn', () => {
  test.use({ breaksScreens: true })

  test('says so, is tried again, and leads home', async ({ page, service, picture }) => {
    await signInToHome(page)
    const breakExams = async (isBroken: boolean) =>
      (await storesOf(page)).evaluate(({ Exam }, broken) => {
        const sound: unknown = Reflect.get(Exam, 'sound') ?? Exam.GetBySearchAndClassID
        const fail = () => {
          throw new Error('Nobody expects this.')
        }
        Object.assign(Exam, { sound, GetBySearchAndClassID: broken ? fail : sound })
      }, isBroken)
    const { button, text } = onView(page)
    const exams = examList(page)
    await breakExams(true)
    await exams.open('هفتم الف')
    await expect(text(fa.global_screenBroken)).toBeVisible()
    await picture('broken')
    await button(fa.global_retry).click()
    await expect(text(fa.global_screenBroken)).toBeVisible()
    await breakExams(false)
    await button(fa.global_retry).click()
    await expect(exams.grades('آزمون فصل اول')).toBeVisible()
    await exams.back.click()

    await breakExams(true)
    await exams.open()
    await button(fa.global_goHome).click()
    await expect(home(page).menu).toBeVisible()
    await expect(text(fa.global_screenBroken)).toBeHidden()
    await expect.poll(() => JSON.stringify(service.crashes())).toContain('Nobody expects this.')
  })
})
