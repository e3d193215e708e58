/*
 * Checks that useMainSchoolQuestion judges the selection when its delay ends, not when it starts.
 */
import { act, renderHook } from '@testing-library/react-native'

import { db } from '../../database/db'
import { navigate } from '../../navigation/navigation'
import { chooseSchool, fillValues } from '../../state/selection'
import { openTestDatabase } from '../../tests/support/database'
import { InStore } from '../../tests/support/InStore'
import { processFlags } from '../../utils/processFlags'
import { useMainSchoolQuestion } from './useUpkeep'

// The screen counts as focused, without which the hook sets no timer.
jest.mock('../../navigation/navigation', () => ({ navigate: jest.fn(), useIsFocused: () => true }))

/**
 * Two schools are needed, as the hook asks nothing with a list of one.
 */
const own = { SchoolID: 1, Type: 1, Name: 'own' }
const ordinary = { SchoolID: 2, Type: 0, Name: 'ordinary' }

test.each([
  ['once', own, 1],
  ['not after the other school was chosen meanwhile', ordinary, 0],
])('whether the own school is meant is asked %s', async (_, chosen, times) => {
  jest.useFakeTimers()
  openTestDatabase()
  db.InsertItems('School', [own, ordinary])
  fillValues()
  chooseSchool(own)
  // The flag outlives a case: the first row sets it, and a later row would then stay silent for
  // the wrong reason.
  processFlags.showedErrorHasMainSchool = false
  jest.mocked(navigate).mockClear()

  await renderHook(() => useMainSchoolQuestion(() => {}), { wrapper: InStore })
  await act(() => chooseSchool(chosen))
  // 2000 is past the hook's delay of 1000.
  await act(() => jest.advanceTimersByTime(2000))
  expect(navigate).toHaveBeenCalledTimes(times)
})
