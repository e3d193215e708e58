import { isiOS } from '../config/platform'

const arabicIndicZero = 0x660
const persianZero = 0x6f0

const replaceDigits = (text: string, digits: RegExp, zero: number) =>
  text.replace(digits, (digit) => String(digit.charCodeAt(0) - zero))

const fromPersian = (text: string) => replaceDigits(text, /[\u06f0-\u06f9]/g, persianZero)

/** Typed digits as numbers understand them, from a Persian or an Arabic keyboard. */
export const ConvertNumbers2English = (text: string) =>
  fromPersian(replaceDigits(text, /[\u0660-\u0669]/g, arabicIndicZero))

/**
 * A mobile number in its usual form, 09123456789 in Iran and 0701234567 in Afghanistan, while it is typed or as a phone
 * suggests it: with the country's code, with blanks, in other digits. Fields for it need no `maxLength`, which would cut
 * such a number before it comes here.
 */
export const onlyCellphone = (text: string) =>
  ConvertNumbers2English(text)
    .replace(/[^\d+]/g, '')
    .replace(/^(\+9[38]|009[38]|98(?=9\d{9}$)|93(?=7\d{8}$))/, '0')
    .replace(/^(07\d{8}|.{11}).*/, '$1')

/** Whether nothing is missing from such a number. */
export const isWholeCellphone = (number: string) => number.length >= 11 || /^07\d{8}$/.test(number)

/** For number inputs of iOS, whose Persian keyboard types Persian digits only. */
export const convertNumberFormatPersianToEnglish = (text: string) => (isiOS ? fromPersian(text) : text)

/** Keyboards differ in it, Persian ones have a comma of their own, and by hand Persian teachers write 18/5. */
export const decimalSeparator = /[.,/\u060c\u066b]/

/** What a field for numbers takes of a typed text: digits, a sign and a decimal separator. */
export const onlyNumber = (text: string) => ConvertNumbers2English(text).replace(/[^\d.,/\u060c\u066b-]/g, '')

/** The number that a typed text is, in whichever digits; nothing where it is none, like "1-8". */
export function readNumber(text: string) {
  const typed = ConvertNumbers2English(text).trim().replace(decimalSeparator, '.')
  return /^-?(\d+\.?\d*|\.\d+)$/.test(typed) ? Number(typed) : undefined
}

/** The same for what only counts in whole: half a point or half a minute is none. */
export function readWholeNumber(text: string) {
  const number = readNumber(text)
  return Number.isSafeInteger(number) ? number : undefined
}
