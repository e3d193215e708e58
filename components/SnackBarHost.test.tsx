/*
 * Checks how long a bar stays: its own time, until its action is pressed, or until another button
 * is pressed. The bars come from `SnackBars`, which lives outside React, so showing one and moving
 * the clock are wrapped in `act` to let the host render. Time is faked throughout, and user events
 * advance the same fake clock.
 */
import { act, render, screen, userEvent } from '@testing-library/react-native'

import { global_fillFields } from '../texts/keys'
import { t } from '../texts/translator'
import { SnackBars } from '../utils/snackBars'
import { SnackBarHost } from './SnackBarHost'
import { Touchable } from './Touchable'

beforeEach(() => jest.useFakeTimers())
// The store outlives a test, so a bar left standing would show up in the next one.
afterEach(() => {
  SnackBars.dismiss()
  jest.useRealTimers()
})

test('a bar leaves after its time, and a second one is not cut short by the first', async () => {
  await render(<SnackBarHost />)
  await act(() => SnackBars.show('warning', global_fillFields))
  expect(screen.getByText(t(global_fillFields))).toBeTruthy()

  await act(() => jest.advanceTimersByTime(4000))
  await act(() => SnackBars.show('error', 'پاسخ سرور', { translate: false }))
  // Eight seconds after the first bar, but only four after the second: a timer left over from the
  // first would have struck by now.
  await act(() => jest.advanceTimersByTime(4000))
  expect(screen.getByText('پاسخ سرور')).toBeTruthy()
  await act(() => jest.advanceTimersByTime(1100))
  expect(screen.queryByText('پاسخ سرور')).toBeNull()
})

test('a notification with an action waits for it', async () => {
  const onPress = jest.fn()
  await render(<SnackBarHost />)
  await act(() => SnackBars.show('notification', 'پیام', { translate: false, actionText: 'نمایش', onPress }))
  // A whole minute passes; `getByRole` throws if the bar has gone by then.
  await act(() => jest.advanceTimersByTime(60_000))
  await userEvent
    .setup({ advanceTimers: jest.advanceTimersByTime })
    .press(screen.getByRole('button', { name: 'نمایش' }))
  expect(onPress).toHaveBeenCalledTimes(1)
  expect(screen.queryByText('پیام')).toBeNull()
})

// The last column tells whether the bar is still there after the press. The two warnings differ
// only in `isNews`.
test.each([
  ['an error', 'error', {}, false],
  ['a warning', 'warning', {}, false],
  ['a success', 'success', {}, true],
  ['news that nobody has asked for', 'warning', { isNews: true }, true],
] as const)('when a button is pressed, %s stays or makes room for the answer', async (_, type, options, stays) => {
  await render(
    <>
      <Touchable name="again" onPress={() => undefined} />
      <SnackBarHost />
    </>,
  )
  await act(() => SnackBars.show(type, 'پیام', { translate: false, ...options }))
  await userEvent
    .setup({ advanceTimers: jest.advanceTimersByTime })
    .press(screen.getByRole('button', { name: 'again' }))
  expect(screen.queryByText('پیام') !== null).toBe(stays)
})
