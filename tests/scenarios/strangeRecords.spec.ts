import type { Json, Row } from '../../standin/json'
import type { Standin } from '../../standin/server'
import { schools } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { assignmentList } from '../pages/assignments'
import { classList } from '../pages/classes'
import { examList } from '../pages/exams'
import { gallery } from '../pages/gallery'
import { home } from '../pages/home'
import { chat, familyOf, openChat } from '../pages/messenger'
import { newsPage } from '../pages/news'
import { onView } from '../pages/onView'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'
import { storesOf } from '../support/stores'

const { schoolID, semesterID } = schools.ordinary
const own = schools.maryamsOwn
const isDate = (value: Json) => /^\d{4}-\d\d-\d\d/.test(String(value))
const isID = (column: string) => /ID$|Id$|^FK_|^Is|^Type$/.test(column)

/** What a record can look like that nobody has thought of. Ids stay as they are, so that it reaches its screen. */
const strange: Readonly<Record<string, (value: Json, column: string) => Json>> = {
  'dates without an end': (value) => (isDate(value) ? '9999-12-31 23:59:59.000' : value),
  'dates before all time': (value) => (isDate(value) ? '0001-01-01T00:00:00' : value),
  'half a pictogram': (value) => (typeof value === 'string' && !isDate(value) ? 'گل🌹'.slice(0, 3) : value),
  'other types': (value) => (typeof value === 'string' ? { text: value } : typeof value === 'number' ? 'many' : [value ?? {}]),
  'numbers for words': (value) => (typeof value === 'string' ? 12 : value),
  'empty fields': () => null,
}

type TableName = Parameters<Standin['rows']>[0]

/** Beside the first record of a kind stands a copy for each way to be strange. Gives the ids of the copies. */
function addStrange(service: Standin, table: TableName, id: string, wanted: Row) {
  const [sample] = service.rows(table, wanted)
  expect(sample, `The world holds no ${table}.`).toBeDefined()
  return Object.values(strange).map((change, at) => {
    const columns = Object.entries(sample ?? {}).filter(([column]) => column !== id)
    const changed = columns.map(([column, value = null]): [string, Json] => {
      const other = isID(column) ? value : change(value, column)
      // The good record is the only one of its name.
      return [column, other === value && typeof other === 'string' && !isDate(other) ? `${at} ${other}` : other]
    })
    return Number(service.insert(table, Object.fromEntries(changed))[id])
  })
}

test('records that nobody expects leave every list usable', async ({ page, service, picture }) => {
  test.slow()
  const inSemester = { FK_SemesterID: semesterID }
  for (const FK_ExamID of addStrange(service, 'Exam', 'ExamID', inSemester)) service.insert('ExamClass', { FK_ExamID, FK_ClassID: 201, Status: 0 })
  for (const FK_AssignmentID of addStrange(service, 'Assignment', 'AssignmentID', inSemester)) {
    service.insert('AssignmentClass', { FK_AssignmentID, FK_ClassID: 201, Status: 0 })
  }
  addStrange(service, 'News', 'NewsID', inSemester)
  addStrange(service, 'Gallery', 'GalleryID', inSemester)
  addStrange(service, 'Category', 'CategoryID', { FK_SchoolID: schoolID })
  addStrange(service, 'Class', 'ClassID', inSemester)
  addStrange(service, 'Class', 'ClassID', { FK_SemesterID: own.semesterID })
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

  await openChat(page, family.name)
  await expect(chat(page).bubbles.last()).toBeVisible()
  await chat(page).write('پیام تازه')
  await expect(chat(page).bubble('پیام تازه')).toBeVisible()
  await picture('chat-strange')
  await chat(page).back.click()
  await picture('messenger-strange')
  await onView(page).button(fa.global_back).click()

  await classList(page).open()
  await expect(classList(page).new).toBeVisible()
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
