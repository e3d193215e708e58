import { fa } from '../../texts/fa'
import { box } from '../pages/box'
import { drawer } from '../pages/drawer'
import { examEditor, examList } from '../pages/exams'
import { home } from '../pages/home'
import { chat, familyOf, openChat } from '../pages/messenger'
import { newsPage } from '../pages/news'
import { onView } from '../pages/onView'
import { loginForm } from '../pages/start'
import { syncBox } from '../pages/sync'
import { closeBox, doubleTap, expectOneEffectEach } from '../support/doubleTap'
import { isIn, nameOf, openClass, own, seventhID } from '../support/ownClasses'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'
import { storesOf } from '../support/stores'

const className = 'هفتم الف'

test.skip(!!process.env.PICTURES, 'Pictures are taken too slowly for a double tap.')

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
