import { readFileSync } from 'node:fs'
import { join } from 'node:path'

import type { Page } from '@playwright/test'

import { fa } from '../../texts/fa'
import { box } from './box'
import { home } from './home'
import { onView } from './onView'

/** The albums, from the home screen's tile to the editor. */
export const gallery = (page: Page) => {
  const { button, field } = onView(page)
  return {
    async open() {
      await home(page).tile(fa.gallery_gallery).click()
      await page.getByText(fa.gallery_update).waitFor()
    },
    /** By its title, or by the title and what stands below it. */
    album: (title: string) => page.getByRole('button', { name: new RegExp(`^${title}`) }).first(),
    category: (name: string) => page.getByRole('button', { name: new RegExp(`^${name} .*${fa.gallery_photo}`) }),
    photo: (number: number) => button(`${fa.gallery_photo} ${number}`),
    title: (name: string) => page.getByRole('heading', { name: `${fa.gallery_album} ${name}` }),

    add: button(fa.gallery_submitNewAlbum),
    edit: button(fa.gallery_editAlbum),
    name: field(fa.gallery_albumTitle),
    async chooseCategory(name: string) {
      await page.getByRole('button', { name: new RegExp(`^${fa.gallery_allGalleryCategory}: `) }).click()
      await box(page).button(name).click()
    },
    async chooseClasses(...names: string[]) {
      await button(fa.global_appointmentClass).click()
      for (const name of names) await box(page).dialog.getByRole('checkbox', { name, exact: true }).click()
      await box(page).button(fa.modal_button_choose).click()
      await box(page).dialog.waitFor({ state: 'hidden' })
    },
    /** Copies of one picture, under names of their own. */
    async choosePhotos(count: number) {
      const buffer = readFileSync(join(__dirname, '../../assets/images/png/pic.png'))
      const photos = Array.from({ length: count }, (_, at) => ({
        name: `${at + 1}.png`,
        mimeType: 'image/png',
        buffer,
      }))
      await button(fa.global_choosePhoto).or(button(fa.gallery_addPhoto)).click()
      const choosing = page.waitForEvent('filechooser')
      await box(page).button(fa.chooseImageDialog_gallery).click()
      await (await choosing).setFiles(photos)
    },
    chosen: page.getByRole('checkbox', { name: new RegExp(`^${fa.gallery_photo} `) }),
    save: button(fa.gallery_submitAlbum),
    /** Its editor has a button of the same name as the page that opens it. */
    saveChange: button(fa.gallery_editAlbum),
  }
}

/** Photos in full size. */
export const photoViewer = (page: Page) => {
  const { button } = onView(page)
  return {
    photo: (position: string) => page.getByRole('img', { name: `${fa.gallery_photo} ${position}` }),
    download: button(fa.global_download),
    next: button(fa.spoken_nextPhoto),
    previous: button(fa.spoken_previousPhoto),
  }
}
