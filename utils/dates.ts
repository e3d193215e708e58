import { isValidJalaaliDate, toGregorian, toJalaali } from 'jalaali-js'

import { getDayArray, getMonthArray, getWeekArray } from '../texts/keys'

/**
 * Dates are stored and sent as Gregorian texts in local time ("2023-07-25 09:05:03"), always with ASCII digits; the
 * Persian calendar exists only on the screen.
 */
type DateInput = Date | number | string | null | undefined

export const DateFormatString = 'jYYYY-jM-jD hh:mm:ss'
export const DateFormatString2 = 'YYYY-MM-DD hh:mm:ss'
export const ShortTimeFormatString = 'kk:mm'
export const DayStartTime = '00:00:00'
export const DayEndTime = '23:59:00'

const two = (number: number) => String(number).padStart(2, '0')
const four = (number: number) => String(number).padStart(4, '0')

const dayOf = (date: Date) => `${four(date.getFullYear())}-${two(date.getMonth() + 1)}-${two(date.getDate())}`
const minuteOf = (date: Date) => `${two(date.getHours())}:${two(date.getMinutes())}`
const timeOf = (date: Date) => `${minuteOf(date)}:${two(date.getSeconds())}`

const storedForm = /^(\d{4})-(\d{1,2})-(\d{1,2})(?:[ T](\d{1,2}):(\d{2})(?::(\d{2})(?:\.(\d+))?)?)?$/

/** Reads a stored text by hand: platforms disagree about texts with a blank, and about the zone of texts without a time. */
export function readDate(input: DateInput): Date | undefined {
  if (input == null || input === '') return undefined
  const match = typeof input === 'string' ? storedForm.exec(input) : null
  if (!match) {
    const date = new Date(input)
    return Number.isNaN(date.getTime()) ? undefined : date
  }
  const [year = 0, month = 1, day = 1, hour = 0, minute = 0, second = 0] = match
    .slice(1, 7)
    .map((part) => Number(part ?? 0))
  const date = new Date(year, month - 1, day, hour, minute, second, Number((match[7] ?? '').padEnd(3, '0').slice(0, 3)))
  date.setFullYear(year, month - 1, day) // The constructor takes the year 1 for 1901.
  return date.getMonth() === month - 1 && date.getDate() === day ? date : undefined
}

// Stamps

/** Now, in one of five forms; the fourth is the stamp of every record. */
export function GetCurrentDate(kind?: 1 | 2 | 3 | 4 | 5): string
export function GetCurrentDate(kind: number): string | undefined
export function GetCurrentDate(kind = 4) {
  const now = new Date()
  const day = dayOf(now)
  switch (kind) {
    case 1:
      return day.split('-').reverse().join('-')
    case 2:
      return day
    case 3:
      return day.split('-').reverse().join('/')
    case 4:
      return `${day} ${timeOf(now)}.000`
    case 5:
      return `${day} ${DayStartTime}.000`
    default:
      return undefined
  }
}

export function GetCurrentMiladiDate() {
  const now = new Date()
  return `${dayOf(now)} ${timeOf(now)}`
}

/** The day of the text, or today, at the present minute. */
export function addCurrentTimeToDate(date?: string | null) {
  const now = new Date()
  return `${date ? date.slice(0, 10) : dayOf(now)} ${minuteOf(now)}:00.000`
}

/** "1402/5/3" as the Gregorian day that it is, at the present minute. */
export function convertShamsiDateToMiladi(text: string) {
  const [year = 0, month = 0, day = 0] = text.split('/').map(Number)
  if (!isValidJalaaliDate(year, month, day)) throw new Error(`"${text}" is no day of the Persian calendar.`)
  const { gy, gm, gd } = toGregorian(year, month, day)
  return addCurrentTimeToDate(`${four(gy)}-${two(gm)}-${two(gd)}`)
}

/** The same time of day some calendar days before. */
export function GetSomeDayBefore(date?: DateInput, days = 30) {
  const from = date === undefined ? new Date() : (readDate(date) ?? new Date())
  from.setDate(from.getDate() - days)
  return `${dayOf(from)} ${timeOf(from)}`
}

/** Without a second date, whether the first has passed. */
export function IsBeforeDate(first: DateInput, second: DateInput = new Date()) {
  const [a, b] = [readDate(first), readDate(second)]
  return a !== undefined && b !== undefined && a < b
}

// The week starts on Saturday; platforms count from Sunday 0 to Saturday 6.

export const GetDayOfWeek = (weekday: number) => getWeekArray()[(weekday + 1) % 7] ?? ''
export const GetDayOfWeekIndex = (weekday: number) => ((weekday + 1) % 7) + 1

/** The day in the Persian calendar. Its arithmetic ends with dates such as 9999-12-31, by which services mean "never". */
export function persianDay(date: Date) {
  const year = date.getFullYear()
  if (year < 1000 || year > 3000) return undefined
  const { jy, jm, jd } = toJalaali(date)
  return { year: jy, month: jm, day: jd }
}

// Persian dates for the screen. Called without any argument, they tell today; an empty, unreadable or endless date gives no
// text.

type OptionalDate = [date?: DateInput]

/** Day, weekday, month name, month, day in words, two digits of the year, year; all empty for an unreadable date. */
export function GetShamsDateSeparated(...input: OptionalDate) {
  const date = input.length === 0 ? new Date() : readDate(input[0])
  const found = date && persianDay(date)
  if (!found) return ['', '', '', '', '', '', ''] as const
  const { month, day } = found
  const year = four(found.year)
  const words = [getMonthArray()[month - 1] ?? '', String(month), getDayArray()[day - 1] ?? ''] as const
  return [String(day), GetDayOfWeek(date.getDay()), ...words, year.slice(2, 4), year] as const
}

const joined = (blank: string, ...parts: readonly string[]) => (parts[0] ? parts.join(blank) : '')

/** "3 مرداد 02" */
export function GetShamsDate8(...date: OptionalDate) {
  const [day, , monthName, , , shortYear] = GetShamsDateSeparated(...date)
  return joined(' ', day, monthName, shortYear)
}

/** "02/5/3" */
export function GetShamsDate10(date?: DateInput) {
  const [day, , , month, , shortYear] = GetShamsDateSeparated(date)
  return joined('/', shortYear, month, day)
}

export const GetShamsDate11 = GetShamsDate10

/** "5-3" */
export function GetShamsiDate3(...date: OptionalDate) {
  const [day, , , month] = GetShamsDateSeparated(...date)
  return joined('-', month, day)
}

/** "سه شنبه, 3 مرداد 02" */
export function GetShamsiDate4(...date: OptionalDate) {
  const [, weekday] = GetShamsDateSeparated(...date)
  return joined(', ', weekday, GetShamsDate8(...date))
}

const timeInText = (date: DateInput) => (typeof date === 'string' ? date.slice(10, 16).replace('T', ' ') : '')

/** The day with its weekday, and a blank with the time where the text has one. */
export function GetShamsDate12(...date: OptionalDate): readonly string[] {
  const [, weekday] = GetShamsDateSeparated(...date)
  const day = joined(' ', weekday, GetShamsDate8(...date))
  return day && date[0] ? [day, timeInText(date[0])] : [day]
}

export const GetShamsDate5 = (...date: OptionalDate) => {
  const [day = ''] = GetShamsDate12(...date)
  return day && `${day} ${timeInText(date[0])}`
}

/** "1402-05-03" */
export function GetShamsiDate2(input: DateInput) {
  const date = readDate(input)
  const found = date && persianDay(date)
  return found ? `${four(found.year)}-${two(found.month)}-${two(found.day)}` : ''
}

/** "1402-05-03 10:30:00" */
export function GetShamsiDate(input: DateInput) {
  const [date, day] = [readDate(input), GetShamsiDate2(input)]
  return date && day ? `${day} ${timeOf(date)}` : ''
}
