/*
 * Runs NoteLightBox against a test database, with only the navigation mocked. The helper write
 * stores a record, opens the box on it, types, presses a button and returns what the table holds
 * then. The tests compare those rows and count how often the box closed.
 */
import { render, screen, userEvent } from '@testing-library/react-native'

import { db } from '../../../database/db'
import type { NoteLightBoxParams } from '../../../navigation/params/classBook'
import { Disciplinary } from '../../../stores/disciplinary'
import { openTestDatabase } from '../../../tests/support/database'
import { InStore } from '../../../tests/support/InStore'
import { disciplinary_enterText, global_cancel, note_submit } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { NoteLightBox } from './NoteLightBox'

/**
 * Jest lifts the mock factory above the imports and lets it refer only to outer variables whose
 * names begin with mock. The arrow functions read the value when called, so write can set it
 * later.
 */
let mockParams: NoteLightBoxParams
const mockClose = jest.fn()
jest.mock('../../../navigation/navigation', () => ({ useParams: () => mockParams, useClose: () => mockClose }))

beforeEach(() => {
  openTestDatabase()
  mockClose.mockClear()
})

/** Opens the box on a record, types and presses a button; meanwhile the stored records may change. */
async function write(score: string, button: string, { isAccess = true, meanwhile = () => {} } = {}) {
  Disciplinary.Insert([{ DisciplinaryID: 70, FK_StudentID: 1, Score: score ? Number(score) : null, Title: 'title' }])
  // The box gets the row as the store gives it back, with its client key.
  mockParams = { student: { StudentID: 1 }, isAccess, disciplinary: db.get('Disciplinary', 1) }
  await render(<NoteLightBox />, { wrapper: InStore })
  const user = userEvent.setup()
  await user.type(screen.getByLabelText(t(disciplinary_enterText)), 'words')
  // Runs after typing and before the press, so the box still holds a record that the table may
  // have lost.
  meanwhile()
  await user.press(screen.getByRole('button', { name: t(button) }))
  return db.query('Disciplinary')
}

test.each([note_submit, global_cancel])(
  '%s keeps the words, also when the records were cleared meanwhile',
  async (button) => {
    const record = { DisciplinaryID: 70, Score: 1.5, Title: 'title', Description: 'words', IsSync: false }
    expect(await write('1.5', button, { meanwhile: () => db.DeleteAllTable() })).toMatchObject([record])
    expect(mockClose).toHaveBeenCalledTimes(1)
  },
)

test('a record without a score, or without the right to write, stays as it is', async () => {
  expect(await write('', note_submit)).toMatchObject([{ IsSync: true }])
  expect(await write('2', note_submit, { isAccess: false })).toMatchObject([{ IsSync: true }])
  // The mock is not cleared between the two writes, so this covers both.
  expect(mockClose).not.toHaveBeenCalled()
})
