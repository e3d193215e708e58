/*
 * Plans an exam for one class, opens its grade sheet from the list and times the opening, the
 * steps between students and the typing of a grade. The later timings go on in the sheet that the
 * first one leaves open.
 */
import { examList } from '../tests/pages/exams'
import { examSheet } from '../tests/pages/examSheet'
import { planExam } from '../tests/support/exams'
import { onSlowPhone } from './common/slowPhone'

const name = 'امتحان امروز'
const className = 'هفتم 1'

void onSlowPhone(async ({ page, timeTaps, timeLetters }) => {
  await planExam(page, { name, classes: [className] })
  const [list, sheet] = [examList(page), examSheet(page)]
  await list.open(className)

  await timeTaps("from the tap on an exam's grades to the first student", async (round) => {
    if (round > 0) await sheet.back.last().click()
    await sheet.whole.waitFor({ state: 'hidden' })
    return list.grades(name)
  })

  // Ten steps forward are followed by ten back, so the walk keeps returning to its first student.
  await timeTaps('from the arrow to the next student', async (round) => (round % 20 < 10 ? sheet.next : sheet.previous))

  await timeLetters('from a digit of a grade to its drawing', sheet.whole, '15')
})
