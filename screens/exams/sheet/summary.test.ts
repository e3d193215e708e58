import type { StudentClassGrade } from '../../../stores/studentClassGrade'
import { fa } from '../../../texts/fa'
import { summaryOf } from './summary'

const row = (more: Partial<StudentClassGrade>): StudentClassGrade => ({
  StudentID: 1,
  IsAbsent: 0,
  OldIsAbsent: 0,
  ...more,
})
const scores = (...all: (number | string)[]) => all.map((Grade) => row({ Grade }))
const absent = row({ IsAbsent: 1 })
const empty = row({})
const [number, words] = [1, 0]

test.each<[string, StudentClassGrade[], number, ReturnType<typeof summaryOf>['average'], number]>([
  ['absentees count nowhere', [...scores(15, '16'), absent], number, '15.50', 0],
  ['a zero counts, an empty field does not', [...scores('0', 20), empty], number, '10.00', 1],
  ['scores below zero', scores('-3', '-1'), number, '-2.00', 0],
  ['nobody came', [absent, absent], number, '-', 0],
  ['levels', scores(18, 15), words, fa.grade_qualitative_good, 0],
  ['a stored grade without a score', [...scores(12), row({ IsSync: true, Status: 4 })], number, '12.00', 0],
  [
    'one whose score was taken away',
    [...scores(12), row({ IsSync: true, Status: 4, OldGrade: 7 })],
    number,
    '12.00',
    1,
  ],
])('%s', (_, rows, output, average, missing) => {
  const summary = summaryOf(rows, output)
  expect([summary.average, summary.missing.length, summary.results.length]).toEqual([
    average,
    missing,
    rows.length - missing,
  ])
})
