/*
 * Each row goes through `createFinder` as typed text and name, first the pairs that must match,
 * then those that must not.
 */
import { createFinder } from './finder'

// The lone space leaves no words, and `every` over no patterns is true for whatever name.
test.each([
  ['علی کریمی', 'علي كريمي'],
  ['كريمي علي', 'علی کریمی'],
  ['علی ', 'علی کریمی'],
  ['فاطمه', 'فاطمة'],
  ['محمدرضا', 'محمد رضا کریمی'],
  ['محمد رضا', 'محمدرضا کریمی'],
  ['علی\u200cرضا', 'علی رضا'],
  ['علیرضا', 'علی\u200cرضا'],
  ['ارش', 'آرش'],
  ['آرش', 'ارش'],
  ['مومنی', 'مُؤمِنی'],
  ['مؤمنی', 'مومنی'],
  ['رییس', 'رئيس'],
  ['فصل 2', 'آزمون فصل ۲'],
  ['٢', 'Unit 2'],
  ['sara AHM', 'Sara Ahmadi'],
  ['(۱*', 'First "(1*"'],
  [' ', 'علی'],
])('"%s" finds "%s"', (typed, name) => expect(createFinder(typed)(name)).toBe(true))

// `*` and `.` are escaped, so they match only themselves.
test.each([
  ['علی احمدی', 'علی کریمی'],
  ['s*a', 'Sara'],
  ['.', 'Sara'],
  ['رضا', undefined],
])('"%s" doesn’t find "%s"', (typed, name) => expect(createFinder(typed)(name)).toBe(false))
