/*
 * Reads each value as text, number and flag, and expects undefined where a form doesn't fit.
 */
import { flag, mark, number, text } from './reading'

test.each([
  ['7', '7', 7, undefined],
  [' 12 ', ' 12 ', 12, undefined],
  [1, '1', 1, true],
  [true, undefined, undefined, true],
  ['False', 'False', undefined, false],
  ['0', '0', 0, false],
  ['soon', 'soon', undefined, undefined],
  ['', '', undefined, undefined],
  [null, undefined, undefined, undefined],
  [[3], undefined, undefined, undefined],
])('%j is read as a text, a number and a mark where it can be one', (value, asText, asNumber, asFlag) => {
  expect([text(value), number(value), flag(value)]).toEqual([asText, asNumber, asFlag])
  // The number goes first: '0' gives 0, not false, while `true` is no number and falls to the
  // flag.
  expect(mark(value)).toBe(asNumber ?? asFlag)
})
