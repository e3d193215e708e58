import { arabic } from './arabic'
import { dari } from './dari'
import { en } from './en'
import { fa, type TextKey, type Texts } from './fa'

/** The texts by language code. A code that a server names may be missing here. */
export const languages: ReadonlyMap<string, Texts> = new Map([
  ['fa', fa],
  ['en', en],
  ['dari', dari],
  ['arabic', arabic],
])

// Maps hold their own entries only: a pupil called "constructor" is no key.
const entriesOf = (texts: Texts): ReadonlyMap<string, string | readonly string[]> => new Map(Object.entries(texts))
const persian = entriesOf(fa)
const lookUps = new Map([...languages].map(([code, texts]) => [code, entriesOf(texts)]))

let current = 'fa'

export const translator = {
  /** The code of the current language. What is drawn already keeps its words until its screen draws again. */
  get locale() {
    return current
  },
  set locale(code: string) {
    current = code
    translator.onChange(code)
  },
  /** Replaced by whoever has to hear of each new language. */
  onChange: (_code: string) => {},
  t,
}

/**
 * The text of a key in the current language, in Persian where the language has no texts. Words that are no key, such as
 * a message that was looked up before, come back as they are; but a key written out must exist.
 */
export function t(key: 'login_welcome'): readonly string[]
export function t(key: TextKey): string
export function t<Words extends string>(words: string extends Words ? Words : never): string
export function t(key: string): string | readonly string[] {
  return (lookUps.get(translator.locale) ?? persian).get(key) ?? key
}

/** A text in which names stand in braces, with their values: "File {at} of {count}". */
export const filled = (key: TextKey, values: Readonly<Record<string, string | number>>) =>
  t(key).replace(/\{(\w+)\}/g, (_, name: string) => String(values[name] ?? ''))

/** The words of a control: a text key is looked up, and a finished text stays as it is where the control says so. */
export function wordsOf(text: string, isTranslate?: boolean): string
export function wordsOf(text?: string, isTranslate?: boolean): string | undefined
export function wordsOf(text?: string, isTranslate = true) {
  return isTranslate && text ? t(text) : text
}
