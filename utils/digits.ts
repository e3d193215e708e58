import { isiOS } from '../config/platform'

const arabicIndicZero = 0x660
const persianZero = 0x6f0

const replaceDigits = (text: string, digits: RegExp, zero: number) =>
  text.replace(digits, (digit) => String(digit.charCodeAt(0) - zero))

const fromPersian = (text: string) => replaceDigits(text, /[\u06f0-\u06f9]/g, persianZero)

/** Typed digits as numbers understand them, from a Persian or an Arabic keyboard. */
export const ConvertNumbers2English = (text: string) =>
  fromPersian(replaceDigits(text, /[\u0660-\u0669]/g, arabicIndicZero))

/** For number inputs of iOS, whose Persian keyboard types Persian digits only. */
export const convertNumberFormatPersianToEnglish = (text: string) => (isiOS ? fromPersian(text) : text)
