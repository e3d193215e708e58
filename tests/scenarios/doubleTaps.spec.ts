import { teachers } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { box } from '../pages/box'
import { classBook } from '../pages/classBook'
import { drawer } from '../pages/drawer'
import { home } from '../pages/home'
import { chat, familyOf, openChat } from '../pages/messenger'
import { onView } from '../pages/onView'
import { profile } from '../pages/profile'
import { discipline } from '../pages/records'
import { loginConfirm, loginForm, presentation, surveyBox } from '../pages/start'
import { syncBox } from '../pages/sync'
import { closeBox, doubleTap, expectOneEffectEach, gaps } from '../support/doubleTap'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'
import { storesOf } from '../support/stores'

const className = 'هفتم الف'

// Called outside a test with a condition, skip applies to all tests of the file.
test.skip(!!process.env.PICTURES, 'Pictures are taken too slowly for a double tap.')

test('what neither opens nor closes anything counts every tap, however quick', async ({ page }) => {
  await signInToHome(page)
  const lesson = classBook(page)
  const tab = discipline(page)
  await home(page).tile(fa.disciplinary).click()
  // The list that follows the choice of a class takes no second tap for the class.
  await doubleTap(onView(page).button(className))
  await tab.fast.click()
  const punish = page.getByRole('button', { name: new RegExp(`^${fa.negative} `) })
  // Every gap adds two taps on the same button, so three gaps would have to show 6. A guard
  // against double taps that also covered this button would show fewer.
  for (const gap of gaps) await doubleTap(punish.nth(1), { gap })
  // The \b ends the number: an expected 6 is not found in 60.
  await expect(page.getByRole('button', { name: new RegExp(`${fa.negative}: ${gaps.length * 2}\\b`) })).toBeVisible()

  // The function given to evaluate runs in the page, so only the resulting number comes back to
  // the test. It confirms that the taps were stored and not merely shown.
  const stored = async () => (await storesOf(page)).evaluate(({ Disciplinary }) => Disciplinary.GetNotSynced().length)
  expect(await stored()).toBe(gaps.length * 2)
  await lesson.date.click()
  const month = box(page).dialog.getByRole('heading').last()
  // Two taps back and two forward have to end at the month they started from. If one tap forward
  // were swallowed, the heading would stay a month early.
  const before = await month.textContent()
  await doubleTap(box(page).button(fa.calendar_last_month))
  await doubleTap(box(page).button(fa.calendar_next_month))
  await expect(month).toHaveText(String(before))
})

test('the sign-out question, the download box and the profile lead home, and to nothing that stands there', async ({
  page,
  service,
}) => {
  await signInToHome(page)
  const menu = drawer(page)
  const { button } = box(page)
  await expectOneEffectEach(page, {
    'end of a download': {
      // This case has no count: reaching the menu button at home is what it is judged by.
      open: async () => {
        await menu.open()
        await menu.getBaseData.click()
        await syncBox(page).done.waitFor()
        return syncBox(page).done
      },
      leavesAt: home(page).menu,
    },
    profile: {
      open: async (round) => {
        await home(page).profile.click()
        // The round number makes the name a new one each time, so that every save has a change to
        // send.
        await profile(page).firstName.fill(`مریم ${round}`)
        return profile(page).save
      },
      // Only PATCH requests count as saving; others to the same path would blur the number.
      count: () =>
        service.requests(`Users/Profiles/${teachers.maryam.userID}`).filter(({ method }) => method === 'PATCH').length,
      leavesAt: home(page).menu,
    },
    help: {
      open: async () => {
        // Help leaves one box open, as boxes: 1 says, and from the second round on it would stand
        // in the way of the menu.
        await closeBox(page)
        await menu.open()
        return onView(page).button(fa.global_help)
      },
      leavesAt: onView(page).button(fa.global_guideQuestion),
      boxes: 1,
    },
    'question before signing out': {
      open: async () => {
        // The last round of the help case has left its box open, so this case too begins by
        // closing it.
        await closeBox(page)
        await menu.open()
        await menu.exit.click()
        return button(fa.global_no)
      },
      leavesAt: home(page).menu,
    },
  })
  // Agreeing to sign out ends the session that the rounds above depend on, so it is tried once,
  // after them.
  await menu.open()
  await menu.exit.click()
  await doubleTap(button(fa.global_yes))
  await expect(loginForm(page).number).toBeVisible()
})

test('the number, its code and the answer to the survey are sent once', async ({ page, service }) => {
  await presentation(page).enter()
  await home(page).signIn.click()
  const [form, confirm, survey] = [loginForm(page), loginConfirm(page), surveyBox(page)]
  const next = onView(page).button(fa.login_continue).last()
  // Returns a function and not a number, because the requests have to be counted anew at each
  // call.
  const received = (path: string) => () => service.requests(path).length
  await expectOneEffectEach(page, {
    number: {
      open: async (round) => {
        // After round 0 the page stands at the code, so later rounds go back to the form before
        // filling in the number again.
        if (round > 0) await page.goBack()
        await form.number.fill(teachers.maryam.cellphone)
        return next
      },
      count: received('Login'),
      leavesAt: confirm.code,
    },
  })
  // The code is sent only after all rounds for the number, since signing in leaves the form
  // behind.
  await confirm.send()
  await page.getByRole('button', { name: fa.global_done }).click()
  await home(page).menu.waitFor()
  await expectOneEffectEach(page, {
    survey: {
      open: async (round) => {
        // Each round writes the count again and keeps the other stored fields; a missing entry is
        // read as an empty object. The reload makes the app start from the changed value.
        await page.evaluate(() => {
          const stored = JSON.parse(localStorage.getItem('primary.userData') ?? '{}') as object
          localStorage.setItem('primary.userData', JSON.stringify({ ...stored, userUsesAppCount: 30 }))
        })
        await page.reload()
        await survey.no.click()
        await survey.problems.fill(`دیر می‌آید ${round}`)
        return survey.send
      },
      count: received('Tickets'),
      leavesAt: home(page).menu,
    },
  })
})

test('a message leaves once, is corrected and taken back once, and a chat’s chooser opens nothing by itself', async ({
  page,
  service,
}) => {
  const { name, MessengerID } = familyOf(service)
  await signInToHome(page)
  await openChat(page, name)
  const { dialog, button } = box(page)
  const view = chat(page)
  const record = button(fa.recordVoice_gallery)
  const posts = () => service.requests('PostPersonalMessage').length
  // The order of the first three cases matters: the message sent in round 0 is the one corrected
  // in round 0, and its corrected text is how the deletion finds it. The three share one count, as
  // sending, correcting and deleting each make a PostPersonalMessage request.
  await expectOneEffectEach(page, {
    message: {
      open: async (round) => {
        await view.field.fill(`سلام ${round}`)
        return view.send
      },
      count: posts,
      leavesAt: view.field,
    },
    correction: {
      open: async (round) => {
        await view.openMenu(`سلام ${round}`)
        await view.choose(fa.message_edit)
        await view.field.fill(`درود ${round}`)
        return view.saveEdit
      },
      count: posts,
      leavesAt: view.field,
    },
    deletion: {
      open: async (round) => {
        await view.openMenu(`درود ${round}`)
        await view.choose(fa.message_delete)
        return button(fa.global_yes)
      },
      count: posts,
      leavesAt: view.field,
    },
    'chooser of files': {
      open: async () => {
        // The chooser is still open after each round, so it is closed before the attach button is
        // offered again.
        await closeBox(page)
        return view.attach
      },
      leavesAt: button(fa.chooseImageDialog_camera),
      boxes: 1,
    },
    'voice note': {
      open: async () => {
        // In the first round the chooser is still open from the case before; in later rounds the
        // sent note has closed it, and it has to be opened again.
        if (!(await dialog.isVisible())) await view.attach.click()
        // A double tap on the record button has to leave the box usable: the send button must
        // appear, and one more tap must start a recording that runs.
        await doubleTap(record)
        await button(fa.send_files).waitFor()
        await record.click()
        // Waiting for the first full second makes sure that the note has some length before it is
        // stopped.
        await expect(dialog.getByText(/00:01:/)).toBeVisible()
        await button(fa.stopTheRecord).click()
        return button(fa.send_files)
      },
      // Rows are counted for this conversation alone, so messages in others don't matter.
      count: () => service.rows('Message', { MessengerID, ExtensionType: 4 }).length,
      leavesAt: view.field,
    },
  })
})
