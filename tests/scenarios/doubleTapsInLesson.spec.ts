/*
 * Taps twice on the buttons of a lesson's boxes for grades, attendance, discipline and notes, and
 * checks in the page's stores that one entry is made for each round. All of it happens in one
 * class, with the tabs visited in turn; a student's name read from the grades is used again for
 * discipline and notes. The second test covers the opposite rule: buttons that open and close
 * nothing, such as the fast marks and the calendar's arrows, must count both taps.
 */
import { fa } from '../../texts/fa'
import { attendance } from '../pages/attendance'
import { box } from '../pages/box'
import { classBook } from '../pages/classBook'
import { grades, studentGrades } from '../pages/grades'
import { home } from '../pages/home'
import { onView } from '../pages/onView'
import { discipline, notes } from '../pages/records'
import { doubleTap, expectOneEffectEach, gaps } from '../support/doubleTap'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'
import { storesOf } from '../support/stores'

const className = 'هفتم الف'

test.skip(!!process.env.PICTURES, 'Pictures are taken too slowly for a double tap.')

test('a lesson’s boxes store once what is tapped twice', async ({ page, service }) => {
  for (const { GradeID } of service.rows('Grade')) service.remove('Grade', Number(GradeID))
  await signInToHome(page)
  // Fetched once and used for all counts below, which works as long as the page isn't loaded anew
  // during the test.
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
        // A level has to be chosen in each round before the submit button stands for a grade to
        // store.
        await good.click()
        return button(fa.grade_submit)
      },
      count: storedGrades,
      leavesAt: good,
    },
  })

  // The button's label is the level followed by the student's name, so taking the level and its
  // space away leaves the name. A missing label would give an empty name.
  const name = ((await good.getAttribute('aria-label')) ?? '').replace(`${fa.grade_qualitative_good} `, '')
  await levels.student(name).click()
  const list = studentGrades(page)
  await expectOneEffectEach(page, {
    'question before a deletion': {
      open: async () => {
        // The first remaining grade is taken in each round. If a second tap took effect on the
        // grade that moves up, the count would rise by two.
        await list.remove.first().click()
        return button(fa.global_yes)
      },
      // One grade was stored for each gap, so with three gaps the list goes from 3 to 2 and the
      // count from 0 to 1.
      count: async () => gaps.length - (await list.remove.count()),
      leavesAt: list.back.last(),
    },
  })
  // The tabs used from here on belong to the lesson, so the student's own page is left first.
  await list.back.last().click()

  const marks = attendance(page)
  const praise = discipline(page)
  const days = new Set<string | null>()
  await lesson.tab(fa.attendance_label).click()
  await expectOneEffectEach(page, {
    'minutes of a delay': {
      open: async (round) => {
        // Each round marks another student late, since a second delay for the same one might
        // change an entry instead of adding one.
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
        // Round 0 picks day 10, round 1 day 11. The space after the number makes sure that the
        // whole number is matched.
        return page.getByRole('radio', { name: new RegExp(`^${10 + round} `) })
      },
      // The lesson's date text is collected in a set, so the count rises by one when a day not
      // seen before is shown.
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
      // Entries are counted in the store, where a score saved twice would show as two, even though
      // the box closes only once.
      count: () => stores.evaluate(({ Disciplinary }) => Disciplinary.GetNotSynced().length),
      leavesAt: praise.praise(name),
    },
  })
  await lesson.tab(fa.note_text).click()
  const note = notes(page)
  // The student's notes are opened once, before the rounds, because saving leaves the field on
  // show for the next text.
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
  // Two taps for each gap go to the same button, so the total has to be twice the number of gaps;
  // none may be taken for an accidental repeat.
  for (const gap of gaps) await doubleTap(punish.nth(1), { gap })
  // The space after the number ends it, so that an expected 6 can't be found in 60.
  await expect(page.getByRole('button', { name: new RegExp(`${fa.negative}: ${gaps.length * 2} `) })).toBeVisible()

  const stored = async () => (await storesOf(page)).evaluate(({ Disciplinary }) => Disciplinary.GetNotSynced().length)
  // The label could count taps that were never stored, so the store is asked for the same total.
  expect(await stored()).toBe(gaps.length * 2)
  await lesson.date.click()
  const month = box(page).dialog.getByRole('heading').last()
  // Kept for the comparison after two months back and two forward. textContent may be null by its
  // type, hence the String around it below.
  const before = await month.textContent()
  await doubleTap(box(page).button(fa.calendar_last_month))
  await doubleTap(box(page).button(fa.calendar_next_month))
  await expect(month).toHaveText(String(before))
})
