import { assignmentEditor, assignmentList } from '../tests/pages/assignments'
import { box } from '../tests/pages/box'
import { fa } from '../texts/fa'
import { onSlowPhone } from './common/slowPhone'

const course = 'ریاضی'

void onSlowPhone(async ({ page, timeTaps }) => {
  const [list, editor] = [assignmentList(page), assignmentEditor(page)]
  await list.open('هفتم 1')
  await timeTaps('from the tap on a course to its 200 assignments', async (round) => {
    if (round > 0) await list.back.last().click()
    await list.older.waitFor({ state: 'hidden' })
    await page.waitForTimeout(600) // The screen comes to rest.
    return list.course(course)
  })

  await list.back.last().click()
  await list.add.click()
  await editor.chooseCourse(course)
  await timeTaps(
    'from the button to the open sheet of 1,200 students',
    async (round) => {
      if (round > 0) await page.keyboard.press('Escape')
      await box(page).dialog.waitFor({ state: 'hidden' })
      await page.waitForTimeout(600)
      return editor.chip(fa.assignment_appointmentStudent)
    },
    'box',
  )
  await timeTaps(
    'from the tap on one of 1,200 students to the tick',
    (round) => box(page).dialog.getByRole('checkbox').nth(round % 4),
    'box',
  )
})
