import { fa } from '../../texts/fa'
import { assignmentEditor, assignmentList, assignmentPage } from '../pages/assignments'
import { box } from '../pages/box'
import { examEditor, examList } from '../pages/exams'
import { gallery } from '../pages/gallery'
import { newsEditor, newsPage, newsPager } from '../pages/news'
import { onView } from '../pages/onView'
import { expectOneEffectEach, gaps } from '../support/doubleTap'
import { test } from '../support/scenario'
import { signInToHome } from '../support/signIn'
import { storesOf } from '../support/stores'

const className = 'هفتم الف'

test.skip(!!process.env.PICTURES, 'Pictures are taken too slowly for a double tap.')

test('an exam is planned once, at the time that was chosen, and homework is given and deleted once', async ({
  page,
}) => {
  await signInToHome(page)
  const stores = await storesOf(page)
  const [list, editor] = [examList(page), examEditor(page)]
  const { button } = box(page)
  await list.open(className)
  await list.add.click()
  const times = new Set<string | null>()
  // The label is matched by its beginning only, because the rest changes with the chosen time, and
  // the count below relies on that change.
  const start = page.getByRole('button', { name: new RegExp(`^${fa.exam_add_dateHour}`) })
  await expectOneEffectEach(page, {
    time: {
      open: async (round) => {
        await start.click()
        // Round 0 picks hour 9, round 1 hour 10, so each choice gives the start button a label it
        // hasn't had before.
        await page.getByRole('radio', { name: `${fa.time_hour} ${9 + round}`, exact: true }).click()
        return button(fa.modal_button_choose)
      },
      // Adding a label that is already in the set doesn't change its size, so the count rises only
      // when a time not seen before has been taken over.
      count: async () => times.add(await start.getAttribute('aria-label')).size,
      leavesAt: editor.title,
    },
  })
  // Leaves the editor that was opened for the time, since each round of the next case begins with
  // the add button of the list.
  await page.keyboard.press('Escape')
  await expectOneEffectEach(page, {
    exam: {
      open: async (round) => {
        await list.add.click()
        await editor.title.fill(`آزمون ${round}`)
        await editor.chooseCourse('ریاضی')
        await editor.chooseType('میان‌ترم')
        // The exam gets a start and a later end, 10:00 to 11:00, along with the other fields, so
        // that nothing in the form holds back the save.
        await editor.chooseTime('start', 10, 0)
        await editor.chooseTime('end', 11, 0)
        await editor.tickClasses(className)
        return editor.save
      },
      count: () => stores.evaluate(({ Exam }) => Exam.GetNotSynced().length),
      leavesAt: list.add,
    },
  })

  await list.back.click()
  const [tasks, task] = [assignmentList(page), assignmentEditor(page)]
  // The function is called for each count and reads the store afresh; both the making and the
  // deleting of homework use it.
  const storedTasks = () => stores.evaluate(({ Assignment }) => Assignment.GetNotSynced().length)
  await tasks.open()
  await tasks.add.click()
  // One file is attached for each gap and named after it, so every round has a file of its own to
  // take away.
  for (const gap of gaps) await task.attach({ name: `${gap}.txt`, mimeType: 'text/plain', buffer: Buffer.from('۱') })
  const files = page.getByRole('button', { name: new RegExp(`^${fa.global_delete}: `) })
  await expectOneEffectEach(page, {
    'file that is taken away': {
      open: async () => files.first(),
      // Counts the files that are gone: with three attached it is 0 at first and 1 after one
      // removal. A second tap that hit the next file would make it 2.
      count: async () => gaps.length - (await files.count()),
      leavesAt: task.title,
    },
  })
  // The editor with its files is left unsaved, because the homework case opens a new one from the
  // list in each round.
  await tasks.back.last().click()
  await expectOneEffectEach(page, {
    homework: {
      open: async (round) => {
        await tasks.add.click()
        await task.title.fill(`تکلیف ${round}`)
        await task.description.fill('تا شنبه')
        await task.chooseCourse('ریاضی')
        await task.tickClasses(className)
        return task.save
      },
      count: storedTasks,
      leavesAt: tasks.add,
    },
  })
  // The homework made above is listed under its course, which has to be opened before a single
  // title can be clicked.
  await tasks.course('ریاضی').click()
  await expectOneEffectEach(page, {
    'deletion of homework': {
      open: async (round) => {
        await tasks.assignment(`تکلیف ${round}`).click()
        await assignmentPage(page).remove()
        return button(fa.global_yes)
      },
      // One piece of homework was made for each gap, so this starts at 0 and rises by one with
      // each deletion.
      count: async () => gaps.length - (await storedTasks()),
      leavesAt: tasks.back.last(),
    },
  })
})

test('news, albums and their categories are published and deleted once', async ({ page, service }) => {
  await signInToHome(page)
  const [news, editor, pager, album] = [newsPage(page), newsEditor(page), newsPager(page), gallery(page)]
  const { button, field } = box(page)
  // A deleted item keeps its row with IsDeleted set, so only rows without that mark are counted.
  // The outer call picks the table and the inner one counts at the moment it is called.
  const live = (table: 'News' | 'Gallery') => () => service.rows(table, { IsDeleted: false }).length
  await news.open()
  await expectOneEffectEach(page, {
    category: {
      open: async (round) => {
        await news.addCategory.click()
        await field(fa.category_name).fill(`دسته ${round}`)
        return button(fa.category_createButton)
      },
      count: () => service.rows('Category').length,
      leavesAt: news.add,
    },
    'news item': {
      open: async (round) => {
        await news.add.click()
        // The category is one that exists from the start, so the news items don't depend on the
        // categories made in the case above.
        await editor.chooseCategory('اطلاعیه‌ها')
        await editor.title.fill(`خبر ${round}`)
        await editor.tickClasses('هفتم الف')
        await editor.write('همین')
        return editor.save
      },
      count: live('News'),
      leavesAt: news.add,
    },
  })
  // Opens the item of round 2, so the case above must have run at least three rounds.
  await news.item('خبر 2').click()
  await expectOneEffectEach(page, {
    'deletion of news': {
      // No item is opened here: after a deletion the pager is still on show, and the next round
      // deletes the item it has moved to.
      open: async () => {
        await onView(page).button(fa.spoken_options).click()
        await page.getByRole('menuitem', { name: fa.dropDawn_delete }).click()
        return button(fa.global_yes)
      },
      // Deleting lowers the number of live items, and the minus sign turns that into a rise of
      // one.
      count: () => -live('News')(),
      leavesAt: pager.whole,
    },
  })
  // Two steps back are needed, from the single item to the list and from the list to where the
  // gallery can be opened.
  await pager.back.click()
  await news.back.click()
  await album.open()
  await expectOneEffectEach(page, {
    album: {
      open: async (round) => {
        await album.add.click()
        await album.chooseCategory('اردوها')
        await album.name.fill(`آلبوم ${round}`)
        await album.chooseClasses('هفتم الف')
        await album.choosePhotos(1)
        return album.save
      },
      count: live('Gallery'),
      leavesAt: album.add,
    },
  })
})
