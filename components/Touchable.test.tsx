/*
 * Pins down which of two quick presses on a `Touchable` reaches its handler. `tap` sends a press
 * with a place and a time, and `viewChanged()` reports that something on the screen has opened or
 * closed. A second press is expected to be dropped when it follows such a change soon and at the
 * same place. The tests share one fake clock and the state behind `viewChanged()`, so they run in
 * sequence on the same timeline.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'

import { viewChanged } from '../utils/taps'
import { Touchable } from './Touchable'

const here = { pageX: 180, pageY: 300 }
const beside = { pageX: 180, pageY: 360 }
const nowhere = { pageX: 0, pageY: 0 }
/**
 * `detail` is the browser's click count: 2 marks the second half of a double click, 1 a click of
 * its own.
 */
const click = (detail: number) => ({ ...here, pointerType: 'mouse', detail })

/**
 * The default time is read at each call, so it follows the fake clock unless a test passes its
 * own.
 */
const tap = (event: object, timestamp = Date.now()) =>
  fireEvent.press(screen.getByRole('button'), { nativeEvent: { ...event, timestamp } })

beforeAll(() => void jest.useFakeTimers())
afterAll(() => void jest.useRealTimers())

test.each([
  ['the view stays as it is', false, 90, here, 2],
  ['something has opened or closed', true, 90, here, 1],
  ['that, a quarter of a second later', true, 250, here, 1],
  ['that, later than a double tap', true, 600, here, 2],
  ['that, at another place', true, 90, beside, 2],
  ['that, by keyboard or screen reader', true, 90, nowhere, 2],
  ['that, by the second click of a double click', true, 90, click(2), 1],
  ['that, by a click of its own', true, 90, click(1), 2],
])('a second tap: %s', async (_, hasChanged, gap, second, expected) => {
  // Takes the taps and changes of the test before out of reach; 600 ms is already enough in the
  // table above.
  jest.advanceTimersByTime(1000)
  const onPress = jest.fn()
  await render(<Touchable name="button" onPress={onPress} />)
  await tap(here)
  if (hasChanged) viewChanged()
  jest.advanceTimersByTime(gap)
  await tap(second)
  expect(onPress).toHaveBeenCalledTimes(expected)
})

test('what takes the place of a removed row takes no second tap, and quick marks in one row after another all count', async () => {
  jest.advanceTimersByTime(1000)
  const presses: string[] = []
  const rows = (names: string[]) =>
    names.map((name) => <Touchable key={name} name={name} onPress={() => presses.push(name)} />)
  const { rerender } = await render(<>{rows(['first', 'second', 'third'])}</>)
  const tapRow = (name: string, pageY: number) =>
    fireEvent.press(screen.getByRole('button', { name }), { nativeEvent: { pageX: 180, pageY, timestamp: Date.now() } })
  for (const [at, name] of ['first', 'second', 'third'].entries()) {
    jest.advanceTimersByTime(90)
    await tapRow(name, 300 + at * 44)
  }
  // `splice(0)` also empties the list, so the last expectation sees only the second half.
  expect(presses.splice(0)).toEqual(['first', 'second', 'third'])

  jest.advanceTimersByTime(1000)
  await tapRow('first', 300)
  await rerender(<>{rows(['second', 'third'])}</>)
  // Taps come 90, 340 and 590 ms after the removal, 5 points from the first one; just one may
  // count.
  for (const gap of [90, 250, 250]) {
    jest.advanceTimersByTime(gap)
    await tapRow('second', 305)
  }
  expect(presses).toEqual(['first', 'second'])
})

test('two quick taps elsewhere on what has just opened both count', async () => {
  const onPress = jest.fn()
  await render(<Touchable name="button" onPress={onPress} />)
  viewChanged()
  for (const gap of [90, 90]) {
    jest.advanceTimersByTime(gap)
    await tap({ pageX: 40, pageY: 500 })
  }
  expect(onPress).toHaveBeenCalledTimes(2)
})

test('a second tap that had to wait for a busy phone is still one', async () => {
  jest.advanceTimersByTime(1000)
  const onPress = jest.fn()
  await render(<Touchable name="button" onPress={onPress} />)
  await tap(here)
  viewChanged()
  // The finger touched after 90 ms, but the press is handled after 800: the event's own time has
  // to decide.
  const made = Date.now() + 90
  jest.advanceTimersByTime(800)
  await tap(here, made)
  expect(onPress).toHaveBeenCalledTimes(1)
})

test('after a phone has slept a tap counts, though something has changed meanwhile', async () => {
  jest.advanceTimersByTime(1000)
  const onPress = jest.fn()
  await render(<Touchable name="button" onPress={onPress} />)
  const made = Date.now()
  await tap(here, made)
  jest.advanceTimersByTime(8 * 3_600_000)
  viewChanged()
  jest.advanceTimersByTime(600)
  // The event's clock stood still during the sleep: it moved on by 800 ms while `Date.now()` moved
  // by over eight hours.
  await tap(here, made + 800)
  expect(onPress).toHaveBeenCalledTimes(2)
})
