import type { Page } from '@playwright/test'

import { fa } from '../../texts/fa'
import { onView } from './onView'

/** The gallery of the kit, which takes the place of the home screen. */
export const gallery = (page: Page) => {
  const { button } = onView(page)
  const content = page.getByTestId('kit-page')
  return {
    content,
    async open(name: string) {
      await page.goto(`/?kit=${name}`)
      await content.waitFor()
    },
    tab: (name: string) => page.getByRole('radio', { name }),
    /** From Persian to English. */
    changeLanguage: () => button('fa').click(),
    opener: button,
    chooseFiles: button('انتخاب فایل'),
    recordVoice: button(fa.recordVoice_gallery),
    download: button(fa.global_download),
    see: button(fa.global_see),
    players: page.locator('video'),
  }
}
