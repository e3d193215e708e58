/*
 * Chooses three pictures at once, one of them a byte over the limit, and checks that only that one
 * is turned away.
 */
import { truncate, writeFile } from 'node:fs/promises'

import { sampleFile } from '../../standin/world/samples'
import { fa } from '../../texts/fa'
import { maxFileSize } from '../../utils/fileTypes'
import { box } from '../pages/box'
import { gallery } from '../pages/kit'
import { expect, test } from '../support/scenario'

test.use({ trace: 'off' }) // A recording would hold it too, and the message is gone before that is written.

test('of three chosen pictures the one that is too large is refused', async ({ page, picture }, info) => {
  const kit = gallery(page)
  const paths = ['a.png', 'b.png', 'c.png'].map((name) => info.outputPath(name))
  for (const path of paths) await writeFile(path, sampleFile('landscape-1.png') ?? '')
  // Truncating upwards lengthens the file to one byte past the limit without composing its
  // content.
  await truncate(paths[1] ?? '', maxFileSize + 1)

  await kit.open('files')
  await kit.chooseFiles.click()
  const choosing = page.waitForEvent('filechooser')
  await box(page).button(fa.chooseImageDialog_gallery).click()
  await (await choosing).setFiles(paths)
  await expect(page.getByText(fa.maxFileSize)).toBeVisible()
  // A list of patterns fixes number and order, so b.png showing up would fail too.
  await expect(page.getByText(/[abc]\.png/)).toHaveText([/a\.png/, /c\.png/])
  await picture('kit-too-large')
})
