import { dari } from './dari'
import { en } from './en'
import { fa } from './fa'
import {
  assignmentDetail_delete,
  assignmentDetail_delete_error,
  gallery_mostChosenPhoto,
  getDayArray,
  getMonthArray,
  getWeekArray,
  global_Error,
  global_Error_Fa,
  global_back,
  global_empty_text,
  login_welcome,
} from './keys'
import { languages, t, translator } from './translator'

afterEach(() => {
  translator.locale = 'fa'
})

test('a language change holds for every later lookup, but not for the texts that are always Persian', () => {
  const said = ['fa', 'en', 'dari', 'arabic'].map((locale) => {
    translator.locale = locale
    return [t(global_Error), getMonthArray()[0], global_Error_Fa]
  })

  expect(said).toEqual([
    ['خطا در ارتباط با سرور', 'فروردین', 'خطا در ارتباط با سرور'],
    ['error from server', 'Farvardin', 'خطا در ارتباط با سرور'],
    ['خطا در ارتباط با سرور', 'حمل', 'خطا در ارتباط با سرور'],
    ['خطأ في الاتصال بالخادم', 'فروردین', 'خطا در ارتباط با سرور'],
  ])
})

test.each(['ps', 'EN', '', 'constructor'])(
  'the language "%s" has no texts: words are Persian, dates English',
  (locale) => {
    translator.locale = locale

    expect(t(global_back)).toBe('بازگشت')
    expect(getWeekArray()[1]).toBe('Sun')
  },
)

test.each(['', 'constructor', '__proto__', 'global_back.length', 'علی رضایی'])(
  'the words "%s" are no key and come back as they are',
  (words) => {
    expect(t(words)).toBe(words)
  },
)

test('English pages show no Persian words, but for what the support desk reads and two sentences that are the same everywhere', () => {
  const persian = Object.entries(en).filter(([, text]) => /[\u0600-\u06ff]/.test(String(text)))
  const forDesk = /^(guid_|guide_device|ErrorReportLightBox_Description)/

  expect(persian.map(([key]) => key).filter((key) => !forDesk.test(key))).toEqual([
    'global_Error_Fa',
    'global_fillFields_Fa',
  ])
})

test.each([
  ['Persian', fa, /شاگرد|صنف|مکتب/],
  ['Dari', dari, /دانش آموز|کلاس|بارُ?م/],
])('%s has one word for a student, one for a class and one for a maximum score', (_, texts, ofTheOther) => {
  expect(Object.entries(texts).filter(([, text]) => ofTheOther.test(String(text)))).toEqual([])
})

describe.each([...languages])('%s', (locale, texts) => {
  beforeEach(() => {
    translator.locale = locale
  })

  test('lists have a name for each month, weekday, day and part', () => {
    expect([getMonthArray(), getWeekArray(), getDayArray(), t(login_welcome)].map((list) => list.length)).toEqual([
      12, 7, 31, 3,
    ])
  })

  test('only the texts that are meant to be empty are', () => {
    const empty = Object.entries(texts).filter(([, text]) => text === '')

    expect(t(global_empty_text)).toBe('')
    expect(empty.map(([key]) => key).filter((key) => !key.startsWith('infoKelvora_product_of_tovik'))).toEqual([
      global_empty_text,
    ])
  })

  test('a failed removal does not sound like a done one, and the limit of photos is named', () => {
    expect(t(assignmentDetail_delete_error)).not.toBe(t(assignmentDetail_delete))
    expect(t(gallery_mostChosenPhoto)).toContain('10')
  })
})
