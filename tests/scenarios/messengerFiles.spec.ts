import { truncate, writeFile } from 'node:fs/promises'

import { sampleFile } from '../../standin/world/samples'
import { fa } from '../../texts/fa'
import { maxFileSize } from '../../utils/fileTypes'
import { box } from '../pages/box'
import { drawer } from '../pages/drawer'
import { chat, familyOf, openChat } from '../pages/messenger'
import { onView } from '../pages/onView'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'

test.use({ trace: 'off' }) // A recording would hold the large picture, too.

test('of three pictures the two that are small enough arrive, and so does the next choice', async ({
  page,
  service,
  picture,
}, info) => {
  const { name, MessengerID } = familyOf(service)
  const paths = ['a.png', 'b.png', 'c.png'].map((file) => info.outputPath(file))
  for (const path of paths) await writeFile(path, sampleFile('landscape-1.png') ?? '')
  await truncate(paths[1] ?? '', maxFileSize + 1)
  const choose = async (files: readonly string[]) => {
    await chat(page).attach.click()
    // The wait for the file chooser starts before the click that opens it, since an event that has
    // already passed would be missed.
    const choosing = page.waitForEvent('filechooser')
    await box(page).button(fa.chooseImageDialog_gallery).click()
    await (await choosing).setFiles(files)
  }

  await signInToHome(page)
  await drawer(page).open()
  await drawer(page).aboutUs.click()
  await page.getByText(fa.infoKelvora_kelvora, { exact: true }).first().click({ clickCount: 3 })
  await onView(page).button(fa.global_confirm).click()
  await onView(page).button(fa.global_back).click()
  await openChat(page, name)
  await choose(paths)
  await expect(page.getByText(fa.maxFileSize)).toBeVisible()
  await expect(page.getByText('( 2 ) فایل با موفقیت ارسال شد')).toBeVisible()
  await picture('chat-pictures')
  // The same a.png is chosen again on purpose: a refusal in the previous choice must not block the
  // next, nor a repeated path.
  await choose(paths.slice(0, 1))
  await expect(page.getByText('( 1 ) فایل با موفقیت ارسال شد')).toBeVisible()
  // Two pictures from the first choice and one from the second make three rows.
  expect(service.rows('Message', { MessengerID, ExtensionType: 5, IsRead: true, IsReceived: 0 })).toHaveLength(3)
})

test('two voice notes: the one whose upload has failed is sent again, each plays its own, and a broken one says so', async ({
  page,
  service,
  picture,
}) => {
  const { name, MessengerID } = familyOf(service)
  const { attach, retry } = chat(page)
  const record = async (seconds: number) => {
    await attach.click()
    const { dialog, button } = box(page)
    await button(fa.recordVoice_gallery).click()
    await button(fa.send_files).waitFor()
    await button(fa.recordVoice_gallery).click()
    // The digit sets the least duration: 1 gives the pattern 00:0[1-9]: and 2 gives 00:0[2-9]:, so
    // a slow machine may overshoot. It works for 1 to 9 seconds.
    await expect(dialog.getByText(new RegExp(`00:0[${seconds}-9]:`))).toBeVisible()
    await button(fa.stopTheRecord).click()
    await button(fa.send_files).click()
    await expect(dialog).toBeHidden()
  }
  await signInToHome(page)
  await openChat(page, name)
  // Only one upload is refused, so the first note fails and the second goes through.
  service.misbehave({ path: 'GetFile.aspx', status: 500, times: 1 })
  await record(1)
  await expect(retry).toBeVisible()
  await expect(box(page).dialog).toBeHidden() // The bubble itself tells of the failed upload.
  await record(2)
  const notes = chat(page).bubbles.filter({ hasText: fa.message_file_size.trim() })
  const arrived = notes.getByRole('button', { name: fa.global_download })
  // Of the two notes only the one that was uploaded offers a download; the other still waits for
  // its retry.
  await expect(arrived).toHaveCount(1)
  await picture('chat-voice')
  await retry.click()
  await expect(arrived).toHaveCount(2)
  await expect(retry).toBeHidden()

  const played = []
  for (const place of [0, 1]) {
    await notes.nth(place).getByRole('button', { name: fa.global_download }).click()
    await notes.nth(place).getByRole('button', { name: fa.global_see }).click()
    const player = page.locator('video, audio').last()
    await expect.poll(() => player.evaluate((media: HTMLMediaElement) => media.currentTime)).toBeGreaterThan(0)
    // The size of the data behind the player identifies the note, since two recordings look alike
    // on the page.
    played.push(
      await player.evaluate(async (media: HTMLMediaElement) => (await (await fetch(media.currentSrc)).blob()).size),
    )
    await onView(page).button(fa.global_back).click()
  }
  // Rows come in order of arrival. The second note arrived first, as the first had to be sent
  // again, hence the reversed names.
  const [second = 0, first = 0] = service
    .rows('Message', { MessengerID, ExtensionType: 4 })
    .map(({ Length }) => Number(Length))
  expect(first).toBeLessThan(second)
  // The bubbles follow the same order, so place 0 must play the longer note and place 1 the
  // shorter.
  expect(played).toEqual([second, first])

  await notes.last().getByRole('button', { name: fa.global_see }).click()
  // An empty source makes the browser raise a media error, upon which the view has to offer other
  // applications. The void keeps the assigned text from being returned.
  await page
    .locator('video')
    .last()
    .evaluate((media: HTMLMediaElement) => void (media.src = 'data:video/x-msvideo,'))
  await expect(onView(page).button(fa.file_otherApplications)).toBeVisible()
  await picture('file-not-shown')
})
