import type { Locator, Page } from '@playwright/test'

import type { Standin } from '../../standin/server'
import type { TableName } from '../../standin/tables'
import { fa } from '../../texts/fa'
import { assignmentEditor, assignmentList, assignmentPage } from '../pages/assignments'
import { box } from '../pages/box'
import { examEditor, examList } from '../pages/exams'
import { gallery } from '../pages/gallery'
import { newsEditor, newsPage, newsPager } from '../pages/news'
import { onView } from '../pages/onView'
import { loginForm } from '../pages/start'
import { synchronise } from '../pages/sync'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'

interface Editor {
  /** What the service holds, and of which class it hears at first. */
  table: TableName
  links: TableName
  title: string
  /** From the home screen to the open editor; at first by a class. */
  open: (className?: string) => Promise<unknown>
  name: Locator
  tickClass: () => Promise<unknown>
  save: Locator
  /** Exams and homework wait for the synchronisation. */
  isSent: boolean
}

const editorsOf = (page: Page): Record<string, Editor> => {
  const [exam, homework, news, album] = [examEditor(page), assignmentEditor(page), newsEditor(page), gallery(page)]
  return {
    'an exam': {
      table: 'Exam',
      links: 'ExamClass',
      title: 'آزمون فصل دوم',
      async open(className) {
        await examList(page).open(className)
        await examList(page).edit('آزمون فصل دوم').click()
      },
      name: exam.title,
      tickClass: () => exam.tickClasses('هفتم ب'),
      save: exam.saveChange,
      isSent: false,
    },
    homework: {
      table: 'Assignment',
      links: 'AssignmentClass',
      title: 'مرور درس',
      async open(className) {
        await assignmentList(page).open(className)
        await assignmentList(page).course('ریاضی').click()
        await assignmentList(page).assignment('مرور درس').click()
        await assignmentPage(page).edit()
      },
      name: homework.title,
      tickClass: () => homework.tickClasses('هفتم ب'),
      save: homework.saveChange,
      isSent: false,
    },
    'a news item': {
      table: 'News',
      links: 'NewsClass',
      title: 'مسابقهٔ کتاب‌خوانی',
      async open() {
        await newsPage(page).open()
        await newsPage(page).item('مسابقهٔ کتاب‌خوانی').click()
        await newsPager(page).edit()
      },
      name: news.title,
      tickClass: () => news.tickClasses('هفتم ب'),
      save: news.saveChange,
      isSent: true,
    },
    'an album': {
      table: 'Gallery',
      links: 'GalleryClass',
      title: 'اردوی باغ گیاه‌شناسی',
      async open() {
        await album.open()
        await album.album('اردوی باغ گیاه‌شناسی').click()
        await album.edit.click()
      },
      name: album.name,
      tickClass: () => album.chooseClasses('هفتم ب'),
      save: album.saveChange,
      isSent: true,
    },
  }
}

const classesOf = (service: Standin, { links, table }: Editor, id: unknown) =>
  service.rows(links, { [`FK_${table}ID`]: Number(id), IsDeleted: false }).map(({ FK_ClassID }) => FK_ClassID)

for (const what of ['an exam', 'homework', 'a news item', 'an album']) {
  test(`what was changed about ${what} and given up stays given up; after an accident it is there again`, async ({
    page,
    service,
    picture,
  }) => {
    await signInToHome(page)
    const editor = editorsOf(page)[what]
    if (!editor) throw new Error('There is no such editor.')
    const { table, title, open, name, tickClass, save, isSent } = editor
    const id =
      service.rows(table, { Title: title })[0]?.[`${table}ID`] ??
      service.rows(table, { Name: title })[0]?.[`${table}ID`]
    const before = classesOf(service, editor, id)
    await open('هفتم الف')
    await tickClass()
    await onView(page).button(fa.global_back).click()
    await expect(box(page).text(fa.editor_giveUp)).toBeVisible()
    await picture('editor-giveUp')
    await box(page).button(fa.global_no).click()
    await name.fill('بی‌خود')
    await onView(page).button(fa.global_back).click()
    await box(page).button(fa.global_yes).click()
    await expect(name).toBeHidden()

    await page.reload()
    await open()
    await expect(name).toHaveValue(title)
    await name.fill('نام تازه')
    await page.reload()
    await open()
    await expect(name).toHaveValue('نام تازه')
    const ended = { message: 'دوباره وارد شوید.', code: 3 }
    if (isSent) {
      service.misbehave({ path: '', ...ended })
      await save.click()
      await expect(onView(page).text(ended.message).last()).toBeVisible() // Also said below the editor.
      await picture('editor-session-ended')
      service.behave()
      await onView(page).button(fa.login_label).click()
      await loginForm(page).number.waitFor()
    } else service.misbehave({ path: 'AppVariable/GetAll', ...ended, times: 1 })
    await page.reload()
    await signInToHome(page)
    await open('هفتم الف')
    await expect(name).toHaveValue('نام تازه')
    await save.click()
    await expect(name).toBeHidden()
    if (!isSent) await synchronise(page)
    const nameThere = () => {
      const row = service.rows(table, { [`${table}ID`]: Number(id) })[0]
      return row?.Title ?? row?.Name
    }
    await expect.poll(nameThere).toBe('نام تازه') // While a news item is on its way its form is hidden already.
    expect(classesOf(service, editor, id)).toEqual(before)
  })
}

test('a save goes on when its editor is left, shows itself to who returns, and publishes once; its item can’t be deleted meanwhile', async ({
  page,
  service,
  picture,
}) => {
  await signInToHome(page)
  const editor = newsEditor(page)
  await newsPage(page).open()
  await newsPage(page).add.click()
  await editor.chooseCategory('اطلاعیه‌ها')
  await editor.title.fill('یک بار')
  await editor.tickClasses('هفتم الف')
  await editor.write('همین')
  const answer = service.hold({ path: 'PostSubjects' })
  await editor.save.click()
  await expect(editor.save).toBeHidden()
  await onView(page).button(fa.global_back).click()
  await newsPage(page).add.click()
  await expect(page.getByText(fa.news_sending.trim())).toBeVisible()
  await picture('news-stillSending')
  answer()
  await expect(newsPage(page).item('یک بار')).toBeVisible()
  await newsPage(page).add.click()
  await expect(editor.title).toHaveValue('')
  expect(service.rows('News', { Title: 'یک بار' })).toHaveLength(1)

  const pager = newsPager(page)
  await onView(page).button(fa.global_back).click()
  await newsPage(page).item('یک بار').click()
  await pager.edit()
  await editor.title.fill('دو بار')
  const list = service.hold({ path: 'GetSubjectsBySemesterID' })
  await editor.saveChange.click()
  await expect(editor.saveChange).toBeHidden()
  await onView(page).button(fa.global_back).click()
  await pager.askToRemove()
  await expect(page.getByRole('alert').getByText(fa.news_editing)).toBeVisible()
  list()
  await expect(pager.title('دو بار')).toBeVisible()
  await pager.remove()
  await expect(newsPage(page).item('دو بار')).toBeHidden()
  expect(service.rows('News', { Title: 'دو بار' })).toMatchObject([{ IsDeleted: true }])
})

/** Fills in what a new item needs, and saves it. */
const publishing = (page: Page) => {
  const [item, album] = [newsEditor(page), gallery(page)]
  return {
    'a news item': {
      table: 'News',
      links: 'PostSubjectSchoolClass',
      open: () => newsPage(page).open(),
      add: newsPage(page).add,
      inList: newsPage(page).item,
      name: item.title,
      async write(title: string) {
        await item.chooseCategory('اطلاعیه‌ها')
        await item.title.fill(title)
        await item.tickClasses('هفتم الف')
        await item.write('همین')
      },
      tickClass: () => item.tickClasses('هفتم ب'),
      save: item.save,
    },
    'an album': {
      table: 'Gallery',
      links: 'PostGalleryImages',
      open: () => album.open(),
      add: album.add,
      inList: album.album,
      name: album.name,
      async write(title: string) {
        await album.chooseCategory('اردوها')
        await album.name.fill(title)
        await album.chooseClasses('هفتم الف')
        await album.choosePhotos(1)
      },
      tickClass: () => album.chooseClasses('هفتم ب'),
      save: album.save,
    },
  } as const
}

for (const what of ['a news item', 'an album'] as const) {
  test(`the next new one begins empty once ${what} has been published without an answer, or its half was deleted`, async ({
    page,
    service,
    context,
  }) => {
    await signInToHome(page)
    const { table, links, open, add, inList, name, write, tickClass, save } = publishing(page)[what]
    const back = onView(page).button(fa.global_back)
    const rows = (Title: string) => service.rows(table, { Title })
    const returnToNew = async () => {
      await back.last().click()
      await add.click()
    }
    const fail = async (fault: object) => {
      service.misbehave({ path: links, times: 1, ...fault })
      await save.click()
      await expect(page.getByRole('alert')).toBeVisible()
      await expect(save).toBeVisible()
    }
    await open()
    await add.click()
    await write('یک')
    await fail({ loseAnswer: true })
    await returnToNew()
    await expect(name).toHaveValue('')
    expect(rows('یک')).toHaveLength(1)

    await write('دو')
    await fail({ message: 'پذیرفته نشد.' })
    service.remove(table, Number(rows('دو')[0]?.[`${table}ID`]))
    await returnToNew()
    await expect(name).toHaveValue('')

    // What is typed over it without a connection is another one.
    await write('پیش')
    await fail({ loseAnswer: true })
    await context.setOffline(true)
    await returnToNew()
    await name.fill('پس')
    await tickClass()
    await context.setOffline(false)
    await expect(name).toBeHidden()
    await expect(name).toHaveValue('پس')
    await save.click()
    await expect(page.getByRole('alert')).toBeVisible()
    expect([rows('پیش'), rows('پس')]).toMatchObject([[{ Title: 'پیش' }], []])
    await name.fill('')

    // The answer with the id gets lost, and the service writes dates in its own way.
    await write('سه')
    service.misbehave({ path: table === 'News' ? 'PostSubjects' : 'PostGalleries', loseAnswer: true, times: 1 })
    await save.click()
    await expect(page.getByRole('alert')).toBeVisible()
    await expect(save).toBeVisible()
    const [made] = rows('سه')
    service.change(table, Number(made?.[`${table}ID`]), {
      CreateDate: String(made?.CreateDate).slice(0, 19).replace(' ', 'T'),
    })
    await save.click()
    await expect(inList('سه')).toBeVisible()
    expect(rows('سه')).toHaveLength(1)
    await add.click()
    await expect(name).toHaveValue('')
  })
}
