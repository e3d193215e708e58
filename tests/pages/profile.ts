import type { Page } from '@playwright/test'

import { fa } from '../../texts/fa'
import { onView } from './onView'

/** The teacher's own name and picture. */
export const profile = (page: Page) => {
  const { button, field } = onView(page)
  return {
    firstName: field(fa.profile_firstName),
    save: button(fa.global_edit),
    retry: button(fa.global_retry),
    back: button(fa.global_back),
    async choosePicture(file: string) {
      const chooser = page.waitForEvent('filechooser')
      await button(fa.spoken_changePicture).click()
      await button(fa.chooseImageDialog_gallery).click()
      await (await chooser).setFiles(file)
    },
  }
}
