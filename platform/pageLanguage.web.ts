import { languages } from '../texts/translator'

const tags: Readonly<Record<string, string>> = { dari: 'fa-AF', arabic: 'ar' }

/** Tells screen readers in which language to read the page. One without texts of its own is read in Persian. */
export function tellPageLanguage(code: string) {
  document.documentElement.lang = tags[code] ?? (languages.has(code) ? code : 'fa')
}
