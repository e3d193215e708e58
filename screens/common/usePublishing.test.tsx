/*
 * Checks how a save ends when its second step throws, returns false or returns words of its own.
 * The first step succeeds, so the loop in publish has gone on once before it stops.
 */
import { act, renderHook } from '@testing-library/react-native'

import { news_errorNewsImage } from '../../texts/keys'
import { t } from '../../texts/translator'
import { SnackBars } from '../../utils/snackBars'
import { usePublishing } from './usePublishing'

jest.mock('../../platform/crashReports', () => ({ reportCrash: jest.fn() }))
// Offline, publish would show its own message before running a step.
jest.mock('../../utils/useConnected', () => ({ useConnected: () => true }))

test.each([
  ['breaks', () => Promise.reject(new Error('The files can’t be read.')), t(news_errorNewsImage)],
  ['is refused', () => false, t(news_errorNewsImage)],
  ['fails for a reason', () => 'جا نیست.', 'جا نیست.'],
])('a step that %s ends the save, and the teacher reads why', async (_, step, message) => {
  const { result } = await renderHook(() => usePublishing('editor', jest.fn()))
  const onSaved = jest.fn()
  await act(() =>
    result.current.publish({
      steps: [
        [() => true, news_errorNewsImage],
        [step, news_errorNewsImage],
      ],
      onSaved,
    }),
  )
  expect(result.current.isSending).toBe(false)
  expect(SnackBars.current()?.text).toBe(message)
  // The callback belongs after the last step, which this save never completes.
  expect(onSaved).not.toHaveBeenCalled()
})
