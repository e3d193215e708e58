import { translator } from '../texts/translator'
import * as dates from './dates'
import {
  ConvertNumbers2English,
  convertNumberFormatPersianToEnglish,
  onlyNumber,
  readNumber,
  readWholeNumber,
} from './digits'

const at = (...time: [number, number, number, number?, number?, number?]) => jest.setSystemTime(new Date(...time))

beforeEach(() => jest.useFakeTimers())
afterEach(() => {
  jest.useRealTimers()
  translator.locale = 'fa'
})

test('stamps are local time in ASCII digits', () => {
  at(2023, 6, 5, 9, 5, 3)
  expect([1, 2, 3, 4, 5, 6].map((kind) => dates.GetCurrentDate(kind))).toEqual([
    '05-07-2023',
    '2023-07-05',
    '05/07/2023',
    '2023-07-05 09:05:03.000',
    '2023-07-05 00:00:00.000',
    undefined,
  ])
  expect(dates.GetCurrentMiladiDate()).toBe('2023-07-05 09:05:03')
  expect(dates.addCurrentTimeToDate('2023-07-25 00:00:00.000')).toBe('2023-07-25 09:05:00.000')
  expect(dates.addCurrentTimeToDate('')).toBe('2023-07-05 09:05:00.000')
  at(2024, 0, 1)
  expect(dates.GetCurrentDate()).toBe('2024-01-01 00:00:00.000')
})

test('days before keep the time of day', () => {
  at(2023, 6, 25, 15, 20, 5)
  expect(dates.GetSomeDayBefore()).toBe('2023-06-25 15:20:05')
  expect(dates.GetSomeDayBefore('2023-07-25 00:00:00.000', 1)).toBe('2023-07-24 00:00:00')
})

test('a chosen Persian day becomes the Gregorian day at the present minute', () => {
  at(2023, 6, 25, 14, 7, 41)
  expect(dates.convertShamsiDateToMiladi('1402/05/03')).toBe('2023-07-25 14:07:00.000')
  expect(dates.convertShamsiDateToMiladi('1402/5/3')).toBe('2023-07-25 14:07:00.000')
  expect(dates.convertShamsiDateToMiladi('1403/1/1')).toBe('2024-03-20 14:07:00.000')
})

test('which date is earlier', () => {
  at(2023, 6, 25)
  expect(dates.IsBeforeDate('2023-07-24 10:00:00', '2023-07-24T10:00:00.001')).toBe(true)
  expect(dates.IsBeforeDate('2023-07-24', '2023-07-24 00:00:00')).toBe(false)
  expect(dates.IsBeforeDate('2023-07-24')).toBe(true)
  expect([dates.IsBeforeDate('nothing', '2023-07-24'), dates.IsBeforeDate('2023-07-24', null)]).toEqual([false, false])
  expect(dates.IsBeforeDate('2023-07-24T00:00:00Z', '2023-07-24T00:00:00-01:00')).toBe(true)
})

test('Persian dates for the screen', () => {
  const day = '2023-07-25 10:30:00'
  expect(dates.GetShamsDate8(day)).toBe('3 مرداد 02')
  expect(dates.GetShamsDate10(day)).toBe('02/5/3')
  expect(dates.GetShamsiDate3(day)).toBe('5-3')
  expect(dates.GetShamsiDate4(day)).toBe('سه شنبه, 3 مرداد 02')
  expect(dates.GetShamsDate12(day)).toEqual(['سه شنبه 3 مرداد 02', ' 10:30'])
  expect(dates.GetShamsDate12('2023-07-25T10:30:00')[1]).toBe(' 10:30')
  expect(dates.GetShamsDate5(day)).toBe('سه شنبه 3 مرداد 02  10:30')
  expect(dates.GetShamsiDate(day)).toBe('1402-05-03 10:30:00')
  expect(dates.GetShamsiDate2(day)).toBe('1402-05-03')
  expect(['2021-03-21', '2030-03-21'].map((date) => dates.GetShamsDate10(date))).toEqual(['00/1/1', '09/1/1'])
  const lastOfSummer = dates.GetShamsDateSeparated('2024-09-21')
  expect([lastOfSummer[0], lastOfSummer[1], lastOfSummer[3], lastOfSummer[6]]).toEqual(['31', 'شنبه', '6', '1403'])
  expect(lastOfSummer[4]).not.toBe('')
  expect([dates.GetShamsDate10(null), dates.GetShamsDate10(''), dates.GetShamsDate8(undefined)]).toEqual(['', '', ''])
  at(2024, 2, 20)
  expect(dates.GetShamsDate8()).toBe('1 فروردین 03')
  expect([dates.GetDayOfWeekIndex(6), dates.GetDayOfWeekIndex(5)]).toEqual([1, 7])
  translator.locale = 'en'
  expect(dates.GetDayOfWeek(0)).toBe('Sun')
})

test.each(['9999-12-31 00:00:00', '9999-12-31T23:59:59.999Z', '0001-01-01 00:00:00', '2023-13-45', 'soon'])(
  'a date like %j, which no calendar holds, has no text',
  (input) => {
    const texts = [
      dates.GetShamsDate5,
      dates.GetShamsDate8,
      dates.GetShamsDate10,
      dates.GetShamsiDate,
      dates.GetShamsiDate2,
    ]
    const more = [dates.GetShamsiDate3, dates.GetShamsiDate4, (value: string) => dates.GetShamsDate12(value).join('')]
    expect([...texts, ...more].map((textOf) => textOf(input))).toEqual(['', '', '', '', '', '', '', ''])
  },
)

test('typed digits', () => {
  expect(ConvertNumbers2English('۱۲.۵ x')).toBe('12.5 x')
  expect(ConvertNumbers2English('٣۴')).toBe('34')
  expect(convertNumberFormatPersianToEnglish('۱۵')).toBe('۱۵') // Unit tests run as on Android.
  expect(onlyNumber(' -۱۸/۵ غ')).toBe('-18/5')
  for (const text of ['۱۸٫۵', '۱۸،۵', '18,5', '۱۸/۵', ' 18.5']) expect(readNumber(onlyNumber(text))).toBe(18.5)
  for (const text of ['', '-', '.', 'x5', '5 x', '1-8', '1.2.3']) expect(readNumber(text)).toBeUndefined()
  expect(['۱۲', '-3', '0.5', '12.0'].map(readWholeNumber)).toEqual([12, -3, undefined, 12])
})
