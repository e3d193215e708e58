import { render, screen, userEvent } from '@testing-library/react-native'

import type { EditGradeParams, GradeChange } from '../../../navigation/params/classBook'
import { openTestDatabase } from '../../../tests/support/database'
import { InStore } from '../../../tests/support/InStore'
import { change_grade_weight, grade_insertNewGrade, grade_submit, spoken_negativeGrade } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { SnackBars } from '../../../utils/snackBars'
import { EditQuantitativeGrade } from './EditQuantitativeGrade'

const mockClose = jest.fn()
let mockParams: EditGradeParams & { isAccessAllowNegativeScore: boolean }
jest.mock('../../../navigation/navigation', () => ({ useParams: () => mockParams, useClose: () => mockClose }))

const dates = { CreateDate: '2024-01-10 08:00:00.000', UpdateDate: '2024-01-10 08:00:00.000' }
const flags = { IsDeleted: false, IsExam: false, IsParentSee: false, IsStudentSee: false, IsSync: true }

interface Steps {
  stored: { Score?: number; MaxScore?: number; IsNegatived?: boolean }
  score?: string
  maximum?: string
  flips?: boolean
}

/** Opens the box on a stored grade, types, and presses the button that stores. */
async function correct({ stored, score, maximum, flips }: Steps, isStored = true) {
  const changes: GradeChange[] = []
  mockParams = {
    grade: { ClientGradeID: 1, ...dates, ...flags, IsNegatived: false, ...stored },
    isAccessAllowNegativeScore: true,
    onPressSubmit: (change) => changes.push(change) > 0 && isStored,
  }
  await render(<EditQuantitativeGrade />, { wrapper: InStore })
  const user = userEvent.setup()
  const type = async (key: string, text?: string) => {
    if (text === undefined) return
    await user.clear(screen.getByLabelText(t(key)))
    await user.type(screen.getByLabelText(t(key)), text)
  }
  if (flips) await user.press(screen.getByRole('switch', { name: t(spoken_negativeGrade) }))
  await type(change_grade_weight, maximum)
  await type(grade_insertNewGrade, score)
  await user.press(screen.getByRole('button', { name: t(grade_submit) }))
  return changes
}

beforeEach(() => {
  openTestDatabase()
  SnackBars.dismiss()
  mockClose.mockClear()
})

test.each<[string, Steps, GradeChange]>([
  [
    'numbers, not texts, are compared',
    { stored: { Score: 5, MaxScore: 20 }, score: '9' },
    { Score: 9, MaxScore: 20, IsNegatived: false },
  ],
  [
    'Persian digits',
    { stored: { Score: 5, MaxScore: 20 }, score: '۷٫۵', maximum: '۱۰' },
    { Score: 7.5, MaxScore: 10, IsNegatived: false },
  ],
  [
    'the sign is turned',
    { stored: { Score: 7, MaxScore: 20 }, flips: true },
    { Score: -7, MaxScore: 20, IsNegatived: true },
  ],
  [
    'a grade below zero stays there',
    { stored: { Score: -5, MaxScore: 20, IsNegatived: true } },
    { Score: -5, MaxScore: 20, IsNegatived: true },
  ],
  [
    'a zero has no sign',
    { stored: { Score: 7, MaxScore: 20 }, score: '0', flips: true },
    { Score: 0, MaxScore: 20, IsNegatived: true },
  ],
])('%s', async (_, steps, change) => {
  expect(await correct(steps)).toEqual([change])
  expect([SnackBars.current()?.text, mockClose.mock.calls.length]).toEqual(['global_insertSuccessfully', 1])
})

test.each<[string, Steps]>([
  ['global_fillFields', { stored: { Score: 5, MaxScore: 20 }, score: '' }],
  ['grade_fillMaxScore', { stored: { Score: 18, MaxScore: 20 }, maximum: '' }],
  ['grade_maxScoreWarning', { stored: { Score: 18, MaxScore: 20 }, maximum: '15' }],
  ['grade_maxScoreWarning', { stored: { Score: 5, MaxScore: 20 }, score: '25', flips: true }],
  ['grade_maxScoreWarning', { stored: { Score: 5, MaxScore: 20 }, score: '1-8' }],
  ['grade_maxScoreWarning', { stored: { Score: 0, MaxScore: 20 }, maximum: '1.2.3' }],
])('%s: nothing is handed back, and the box stays open', async (warning, steps) => {
  expect(await correct(steps)).toEqual([])
  expect([SnackBars.current()?.text, mockClose.mock.calls.length]).toEqual([warning, 0])
})

test('a correction that could not be stored stays in the open box', async () => {
  await correct({ stored: { Score: 5, MaxScore: 20 }, score: '9' }, false)
  expect([SnackBars.current(), mockClose.mock.calls.length]).toEqual([undefined, 0])
})
