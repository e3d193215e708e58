/*
 * Measures the assignment screens on the slowed phone in one continuous session: opening a course,
 * opening the sheet of students, ticking one of them, and attaching a large file. Each part starts
 * from the screen the one before has left, so their order matters. The first three time a tap,
 * while the last looks for the longest gap between frames.
 */
import { mkdtemp, rm, truncate, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'

import { assignmentEditor, assignmentList } from '../tests/pages/assignments'
import { box } from '../tests/pages/box'
import { fa } from '../texts/fa'
import { report } from './common/report'
import { onSlowPhone } from './common/slowPhone'

const course = 'ریاضی'

/** Runs in the page: keeps the longest time between two frames. */
function followPauses() {
  // Starts at the current time, so that a block before the first frame counts as well.
  let last = performance.now()
  let longest = 0
  const follow = (now: number) => {
    longest = Math.max(longest, now - last)
    last = now
    Reflect.set(globalThis, 'longestPause', longest)
    requestAnimationFrame(follow)
  }
  requestAnimationFrame(follow)
}

void onSlowPhone(async ({ page, timeTaps }) => {
  const [list, editor] = [assignmentList(page), assignmentEditor(page)]
  await list.open('هفتم 1')
  await timeTaps('from the tap on a course to its 200 assignments', async (round) => {
    // From the second round on, the course is open and has to be left before it can be tapped
    // again.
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
  // Four rows take turns, so a row is tapped again only after three others and each tap changes a
  // tick.
  await timeTaps(
    'from the tap on one of 1,200 students to the tick',
    (round) =>
      box(page)
        .dialog.getByRole('checkbox')
        .nth(round % 4),
    'box',
  )
  await page.keyboard.press('Escape')
  await box(page).dialog.waitFor({ state: 'hidden' })

  const file = join(await mkdtemp(join(tmpdir(), 'homework-')), 'film.mp4')
  await writeFile(file, '')
  // Gives the file its length of 104,857,600 bytes without writing them.
  await truncate(file, 100 * 1024 * 1024)
  page.once('filechooser', () => void page.evaluate(`(${followPauses.toString()})()`))
  await editor.attach(file)
  const pause = await page.evaluate<number>('longestPause')
  report(
    'the longest pause of the screen while a file of 100 MB is taken over',
    `${pause.toFixed(0)} ms (goal 100 ms)`,
    pause < 100,
  )
  await rm(dirname(file), { recursive: true })
})
