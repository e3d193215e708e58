/*
 * Opens one class's attendance and times four actions of a lesson on a slowed phone: changing the
 * class, marking a student absent, searching a name and changing tabs. They share one page, so
 * each starts from the state the one before has left.
 */
import { attendance } from '../tests/pages/attendance'
import { box } from '../tests/pages/box'
import { classBook } from '../tests/pages/classBook'
import { grades } from '../tests/pages/grades'
import { fa } from '../texts/fa'
import { onSlowPhone } from './common/slowPhone'

void onSlowPhone(async ({ page, timeTaps, timeLetters }) => {
  const [tab, lesson] = [attendance(page), classBook(page)]
  const names = ['هفتم 1', 'هفتم 2', 'هشتم 1', 'نهم 1', 'هشتم 2', 'نهم 3', 'هفتم 4']
  const className = (round: number) => names[round % names.length] ?? ''
  await tab.open(className(0))

  await timeTaps('from the tap on a class to its attendance', async (round) => {
    await lesson.class.click()
    // Round 0 starts in the first class, so the choice is one ahead of the round and differs from
    // the open class. Round 6 wraps round to the first name.
    const choice = box(page).button(className(round + 1))
    await choice.waitFor()
    await page.waitForTimeout(600) // The sheet comes to rest.
    return choice
  })

  await timeTaps('from the tap on "absent" to the marked row', (round) => tab.absent.nth(round % 4))

  await lesson.search('')
  await timeLetters('from a letter of a name to the students who have it', lesson.searchField, 'محمد')
  await lesson.endSearch.click()

  await lesson.tab(fa.global_score).click()
  await grades(page).choose({ type: 'فعالیت کلاسی', course: 'ریاضی' })
  const titles = [fa.disciplinary, fa.attendance_label, fa.note_text, fa.global_score]
  // The grades tab is open at the start and stands last in the list, so each tap moves to a
  // different tab, even when the list begins again.
  await timeTaps('from the tap on a tab to its content', (round) => lesson.tab(titles[round % titles.length] ?? ''))
})
