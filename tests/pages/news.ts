import type { Page } from '@playwright/test'

import { fa } from '../../texts/fa'
import { box } from './box'
import { home } from './home'
import { onView } from './onView'

/** The latest news, and the categories of all. */
export const newsPage = (page: Page) => {
  const { button } = onView(page)
  return {
    open: () => home(page).open(fa.news_label),
    add: button(fa.news_submitNewNews),
    addCategory: button(fa.global_newCategory),
    /** A card, on this page or in the list of a category. */
    item: (title: string) => page.getByRole('button', { name: new RegExp(`^${title}`) }),
    category: (name: string) => page.getByRole('button', { name: new RegExp(`^${name} ?${fa.news_label}`) }),
    back: button(fa.global_back),
  }
}

/** The news one by one. */
export const newsPager = (page: Page) => {
  const { button } = onView(page)
  const choose = async (entry: string) => {
    await button(fa.spoken_options).click()
    await page.getByRole('menuitem', { name: entry }).click()
  }
  const askToRemove = () => choose(fa.dropDawn_delete)
  return {
    title: (title: string) => page.getByRole('heading', { name: title, exact: true }),
    /** The text on view, as a reader finds it. */
    text: page.frameLocator('iframe').last().locator('body'),
    whole: button(fa.news_allTextNews),
    edit: () => choose(fa.dropDawn_edit),
    askToRemove,
    async remove() {
      await askToRemove()
      await box(page).button(fa.global_yes).click()
    },
    back: button(fa.global_back),
  }
}

/** Writes a news item. */
export const newsEditor = (page: Page) => {
  const { button, field } = onView(page)
  const words = field(fa.news_enterNewsExplain)
  return {
    title: field(fa.news_enterNewsTitle),
    async chooseCategory(name: string) {
      await page.getByRole('button', { name: new RegExp(`^${fa.news_newsCategory}:`) }).click()
      await box(page).button(name).click()
    },
    async tickClasses(...names: string[]) {
      await button(fa.global_appointmentClass).click()
      const sheet = box(page)
      for (const name of names) await sheet.dialog.getByRole('checkbox', { name }).click()
      await sheet.button(fa.modal_button_choose).click()
      await sheet.dialog.waitFor({ state: 'hidden' })
    },
    async choosePicture(path: string) {
      await button(fa.global_choosePhoto).click()
      const choosing = page.waitForEvent('filechooser')
      await box(page).button(fa.chooseImageDialog_gallery).click()
      await (await choosing).setFiles(path)
      await button(fa.global_deleteImage).waitFor()
    },
    openText: button(fa.news_editTextNews),
    words,
    endText: button(fa.news_continue),
    async write(text: string) {
      await button(fa.news_editTextNews).click()
      await words.fill(text)
      await button(fa.news_continue).click()
    },
    save: button(fa.news_submitNews),
    saveChange: button(fa.news_newsEdit),
  }
}
