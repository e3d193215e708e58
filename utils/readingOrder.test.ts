/*
 * Checks when a text gets the leading right-to-left sign.
 */
import { translator } from '../texts/translator'
import { inReadingOrder } from './readingOrder'

// The locale is shared, so the English row would otherwise leak into later tests.
afterEach(() => void (translator.locale = 'fa'))

// Digits don't count as letters: "۸: Google" begins Latin.
test.each([
  ['Google Meet ساعت ۸ شروع می‌شود.', 'fa', true],
  ['۸: Google Meet شروع می‌شود.', 'fa', true],
  ['کلاس در Google Meet است.', 'fa', false],
  ['Google Meet', 'fa', false],
  ['۱۸', 'fa', false],
  ['Class هفتم ۱ is empty.', 'en', false],
])('%s begins at the right in %s only with help: %s', (text, locale, isHelped) => {
  translator.locale = locale
  expect(inReadingOrder(text)).toBe(isHelped ? `\u200f${text}` : text)
})
