import { fa } from '../../texts/fa'
import { attendance } from '../pages/attendance'
import { box } from '../pages/box'
import { classBook } from '../pages/classBook'
import { drawer } from '../pages/drawer'
import { examEditor, examList } from '../pages/exams'
import { grades, studentGrades } from '../pages/grades'
import { home } from '../pages/home'
import { chat, familyOf, openChat } from '../pages/messenger'
import { newsPage } from '../pages/news'
import { onView } from '../pages/onView'
import { discipline, notes } from '../pages/records'
import { loginForm } from '../pages/start'
import { syncBox } from '../pages/sync'
import { closeBox, doubleTap, expectOneEffectEach, gaps } from '../support/doubleTap'
import { isIn, nameOf, openClass, own, seventhID } from '../support/ownClasses'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'
import { storesOf } from '../support/stores'

const className = 'هفتم الف'

test.skip(!!process.env.PICTURES, 'Pictures are taken too slowly for a double tap.')
test('a lesson’s boxes store once what is tapped twice', async ({ page, service }) => {
  for (const { GradeID } of service.rows('Grade')) service.remove('Grade', Number(GradeID))
  await signInToHome(page)
  const stores = await storesOf(page)
  const { button } = box(page)
  const lesson = classBook(page)

  const levels = grades(page)
  await levels.open(className)
  await levels.choose({ type: 'ارزشیابی توصیفی', course: 'ریاضی' })
  await page.getByRole('switch').click()
  const good = levels.level(fa.grade_qualitative_good).first()
  const storedGrades = () => stores.evaluate(({ Grade }) => Grade.GetNotSynced().length)
  await expectOneEffectEach(page, {
    level: {
      open: async () => {
        await good.click()
        return button(fa.grade_submit)
      },
      count: storedGrades,
      leavesAt: good,
    },
  })

  const name = ((await good.getAttribute('aria-label')) ?? '').replace(`${fa.grade_qualitative_good} `, '')
  await levels.student(name).click()
  const list = studentGrades(page)
  await expectOneEffectEach(page, {
    'question before a deletion': {
      open: async () => {
        await list.remove.first().click()
        return button(fa.global_yes)
      },
      count: async () => gaps.length - (await list.remove.count()),
      leavesAt: list.back.last(),
    },
  })
  await list.back.last().click()

  const marks = attendance(page)
  const praise = discipline(page)
  const days = new Set<string | null>()
  await lesson.tab(fa.attendance_label).click()
  await expectOneEffectEach(page, {
    'minutes of a delay': {
      open: async (round) => {
        await marks.late.nth(round).click()
        await marks.minutes.fill('12')
        return marks.submit
      },
      count: () => stores.evaluate(({ Attendance }) => Attendance.GetNotSynced().length),
      leavesAt: marks.late.first(),
    },
    day: {
      open: async (round) => {
        await lesson.date.click()
        await button(fa.calendar_last_month).click()
        return page.getByRole('radio', { name: new RegExp(`^${10 + round} `) })
      },
      count: async () => days.add(await lesson.date.textContent()).size,
      leavesAt: marks.late.first(),
    },
  })
  await lesson.tab(fa.disciplinary).click()
  await expectOneEffectEach(page, {
    discipline: {
      open: async () => {
        await praise.praise(name).click()
        await praise.score.fill('3')
        return button(fa.disciplinary_submit_single)
      },
      count: () => stores.evaluate(({ Disciplinary }) => Disciplinary.GetNotSynced().length),
      leavesAt: praise.praise(name),
    },
  })
  await lesson.tab(fa.note_text).click()
  const note = notes(page)
  await note.of(name).click()
  await expectOneEffectEach(page, {
    note: {
      open: async (round) => {
        await note.field.fill(`یادداشت ${round}`)
        return note.save
      },
      count: () => stores.evaluate(({ Note }) => Note.GetNotSynced().length),
      leavesAt: note.field,
    },
  })
})

test('what neither opens nor closes anything counts every tap, however quick', async ({ page }) => {
  await signInToHome(page)
  const lesson = classBook(page)
  const tab = discipline(page)
  await home(page).tile(fa.disciplinary).click()
  // The list that follows the choice of a class takes no second tap for the class.
  await doubleTap(onView(page).button(className))
  await tab.fast.click()
  const punish = page.getByRole('button', { name: new RegExp(`^${fa.negative} `) })
  for (const gap of gaps) await doubleTap(punish.nth(1), { gap })
  await expect(page.getByRole('button', { name: new RegExp(`${fa.negative}: ${gaps.length * 2} `) })).toBeVisible()

  const stored = async () => (await storesOf(page)).evaluate(({ Disciplinary }) => Disciplinary.GetNotSynced().length)
  expect(await stored()).toBe(gaps.length * 2)
  await lesson.date.click()
  const month = box(page).dialog.getByRole('heading').last()
  const before = await month.textContent()
  await doubleTap(box(page).button(fa.calendar_last_month))
  await doubleTap(box(page).button(fa.calendar_next_month))
  await expect(month).toHaveText(String(before))
})

test('a chat’s chooser opens nothing by itself, and a voice note leaves once', async ({ page, service }) => {
  const { name, MessengerID } = familyOf(service)
  await signInToHome(page)
  await openChat(page, name)
  const { dialog, button } = box(page)
  const record = button(fa.recordVoice_gallery)
  await expectOneEffectEach(page, {
    'chooser of files': {
      open: async () => {
        await closeBox(page)
        return chat(page).attach
      },
      leavesAt: button(fa.chooseImageDialog_camera),
      boxes: 1,
    },
    'voice note': {
      open: async () => {
        if (!(await dialog.isVisible())) await chat(page).attach.click()
        await doubleTap(record)
        await button(fa.send_files).waitFor()
        await record.click()
        await expect(dialog.getByText(/00:01:/)).toBeVisible()
        await button(fa.stopTheRecord).click()
        return button(fa.send_files)
      },
      count: () => service.rows('Message', { MessengerID, ExtensionType: 4 }).length,
      leavesAt: chat(page).field,
    },
  })
})

test('an exam is planned once, at the time that was chosen', async ({ page }) => {
  await signInToHome(page)
  const stores = await storesOf(page)
  const [list, editor] = [examList(page), examEditor(page)]
  const { button } = box(page)
  await list.open(className)
  await list.add.click()
  const times = new Set<string | null>()
  const start = page.getByRole('button', { name: new RegExp(`^${fa.exam_add_dateHour}`) })
  await expectOneEffectEach(page, {
    time: {
      open: async (round) => {
        await start.click()
        await page.getByRole('radio', { name: `${fa.time_hour} ${9 + round}`, exact: true }).click()
        return button(fa.modal_button_choose)
      },
      count: async () => times.add(await start.getAttribute('aria-label')).size,
      leavesAt: editor.title,
    },
  })
  await page.keyboard.press('Escape')
  await expectOneEffectEach(page, {
    exam: {
      open: async (round) => {
        await list.add.click()
        await editor.title.fill(`آزمون ${round}`)
        await editor.chooseCourse('ریاضی')
        await editor.chooseType('میان‌ترم')
        await editor.chooseTime('start', 10, 0)
        await editor.chooseTime('end', 11, 0)
        await editor.tickClasses(className)
        return editor.save
      },
      count: () => stores.evaluate(({ Exam }) => Exam.GetNotSynced().length),
      leavesAt: list.add,
    },
  })
})

test('parents are invited and a known name joins a class once', async ({ page, service }) => {
  const students = service.rows('Student').filter(isIn(seventhID)).slice(0, 3)
  for (const { StudentID } of students) service.change('Student', Number(StudentID), { CellphoneMother: null, HasParents: false })
  const view = await openClass(page, own.seventh)
  const { button, field } = box(page)
  await expectOneEffectEach(page, {
    invitation: {
      open: async (round) => {
        await view.invite(nameOf(students[round] ?? {})).click()
        await field(`${fa.mobileNumberString}: ${fa.invite_parent_mother}`).fill('09123456789')
        return button(fa.ClassesManagement_invite_send)
      },
      count: () => service.rows('Invitation').length,
      leavesAt: view.newStudent,
    },
  })
})

test('the sign-out question and the download box lead home, and to nothing that stands there', async ({ page }) => {
  await signInToHome(page)
  const menu = drawer(page)
  const { button } = box(page)
  await expectOneEffectEach(page, {
    'end of a download': {
      open: async () => {
        await menu.open()
        await menu.getBaseData.click()
        await syncBox(page).done.waitFor()
        return syncBox(page).done
      },
      leavesAt: home(page).menu,
    },
    help: {
      open: async () => {
        await closeBox(page)
        await menu.open()
        return onView(page).button(fa.global_help)
      },
      leavesAt: onView(page).button(fa.global_guideQuestion),
      boxes: 1,
    },
    'question before signing out': {
      open: async () => {
        await closeBox(page)
        await menu.open()
        await menu.exit.click()
        return button(fa.global_no)
      },
      leavesAt: home(page).menu,
    },
  })
  await menu.open()
  await menu.exit.click()
  await doubleTap(button(fa.global_yes))
  await expect(loginForm(page).number).toBeVisible()
})

test('a new category is added once', async ({ page, service }) => {
  await signInToHome(page)
  const news = newsPage(page)
  await news.open()
  await expectOneEffectEach(page, {
    category: {
      open: async (round) => {
        await news.addCategory.click()
        await box(page).field(fa.category_name).fill(`دسته ${round}`)
        return box(page).button(fa.category_createButton)
      },
      count: () => service.rows('Category').length,
      leavesAt: news.add,
    },
  })
})
