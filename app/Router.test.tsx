/*
 * Tests what an iPhone's swipe from the edge does in the real Router, with the real store and
 * navigators. Gesture handlers, push messages, analytics, the drawer and the screens are replaced,
 * so that only the navigation is left to judge. Each test opens routes by name, plays the end of a
 * swipe on the topmost card and looks at the route or page then on view. Time is faked, and pass()
 * has to run after each step for animations and timers to finish.
 */
import 'react-native-gesture-handler/jestSetup'

import { act, render, screen } from '@testing-library/react-native'
import { useState, type ReactNode } from 'react'
import { Text, type ViewProps } from 'react-native'
import { State } from 'react-native-gesture-handler'

import { screensKey } from '../config/routes'
import { navigate, navigationRef, useClose } from '../navigation/navigation'
import type { RouteName } from '../navigation/routes'
import { setSettingDisplayPresentation, setSettingSplashLoadFinish } from '../state/actions'
import { store } from '../state/store'
import { InStore } from '../tests/support/InStore'
import { processFlags } from '../utils/processFlags'
import { useHardwareBack } from '../utils/useHardwareBack'
import { Router } from './Router'

// An iPhone, as far as the navigators ask for it. They load before the application's own modules.
jest.mock('../config/platform', () => {
  jest.requireActual<typeof import('react-native')>('react-native').Platform.OS = 'ios'
  return jest.requireActual<object>('../config/platform')
})
jest.mock('react-native-worklets', () => jest.requireActual<object>('react-native-worklets/src/mock'))
jest.mock('react-native-gesture-handler', () => ({
  ...jest.requireActual<object>('react-native-gesture-handler'),
  // Becomes a plain view that keeps the props it was given, so swipe() can find it by its test ID,
  // read "enabled" and call its handler directly.
  PanGestureHandler: (props: ViewProps) => {
    const { View } = jest.requireActual<typeof import('react-native')>('react-native')
    return <View testID="card" {...props} />
  },
}))
jest.mock('../push/PushController', () => ({ PushController: () => null }))
jest.mock('../push/listenToPush', () => ({ listenToPush: () => undefined }))
jest.mock('./screenAnalytics', () => ({ useScreenAnalytics: () => ({}) }))
jest.mock('./DrawerLayout', () => ({
  DrawerLayout: () => null,
  BesideDrawer: ({ children }: { children: ReactNode }) => children,
}))
jest.mock('./KitScreen', () => ({ showsKit: false }))
// The name of MockPage matters: Jest lifts this call above the imports and lets its factory use
// outside names only if they begin with "mock", in any case of letters.
jest.mock('./registry', () => ({ screenOf: (name: string) => (name === 'ShowWebView' ? MockPage : () => null) }))

/** A page two steps deep. */
function MockPage() {
  const [step, setStep] = useState(2)
  const close = useClose()
  // Starting at step 2, the first back leads to step 1 and the second closes the page.
  useHardwareBack(() => (step > 1 ? setStep(step - 1) : close()))
  return <Text>{`step ${step}`}</Text>
}

const onView = () => navigationRef.getCurrentRoute()?.name
/**
 * Two seconds also cover the timer after which the Router looks at its start-up flag again.
 */
const pass = () => act(() => jest.advanceTimersByTimeAsync(2000))

async function open(...names: RouteName[]) {
  for (const name of names) {
    await act(async () => navigate(name, {}))
    await pass()
  }
}

/** A finger goes across whatever lies on top. */
async function swipe() {
  const card = screen.getAllByTestId('card').at(-1)?.props
  // Far and fast enough on both axes, so it counts whether the card closes sideways or downwards.
  const end = { state: State.END, translationX: 300, velocityX: 500, translationY: 600, velocityY: 500 }
  // A card with gestures switched off gets no event, just as a finger would move nothing there.
  if (card?.enabled) await act(async () => card.onHandlerStateChange({ nativeEvent: end }))
  await pass()
}

beforeEach(async () => {
  jest.useFakeTimers()
  await render(<Router />, { wrapper: InStore })
  await pass()
})
afterEach(() => jest.useRealTimers())

test('in the demo school a swipe leads back to its first page, and no further', async () => {
  await open(screensKey.NewsPage, screensKey.NewsList)
  await swipe()
  expect(onView()).toBe(screensKey.NewsPage)
  await swipe()
  expect(onView()).toBe(screensKey.NewsPage)
})

describe('in the working application', () => {
  beforeEach(async () => {
    // Set before the dispatch: this flag tells nobody of its change, and the Router reads it when
    // the store changes. Nothing here sets it back, so the test of the demo school, which needs
    // the start-up stack, relies on running before this block.
    processFlags.splashLoadFinish = true
    await act(async () => {
      store.dispatch(setSettingDisplayPresentation(false))
      store.dispatch(setSettingSplashLoadFinish(true))
    })
    await pass()
  })

  test('a swipe is one step back within a page, then closes it', async () => {
    await open(screensKey.ShowWebView)
    await swipe()
    expect(screen.getByText('step 1')).toBeOnTheScreen()
    await swipe()
    expect(onView()).toBe(screensKey.Dashboard)
  })

  test('no swipe takes the first download away', async () => {
    await open(screensKey.Dialog_sync)
    await swipe()
    expect(onView()).toBe(screensKey.Dialog_sync)
  })
})
