/**
 * Loads the sizes afresh for each pair of window and screen and checks the `SCREEN` that results.
 * The module measures once, on import, so the dimensions must be set after the registry is reset
 * and before that import.
 */
const upright = { width: 360, height: 640 }
const sideways = { width: 640, height: 360 }
const half = { width: 360, height: 300 }

test.each([
  ['an upright phone', upright, upright, upright],
  ['a phone held sideways, started by a push message', sideways, sideways, upright],
  ['half of an upright screen', half, upright, half],
])('%s', (_, window, screen, { width, height }) => {
  jest.resetModules()
  const { Dimensions } = jest.requireActual<typeof import('react-native')>('react-native')
  const scales = { scale: 2, fontScale: 1 }
  Dimensions.set({ window: { ...window, ...scales }, screen: { ...screen, ...scales } })
  const { SCREEN } = jest.requireActual<typeof import('./sizes')>('./sizes')
  expect(SCREEN).toEqual({ WIDTH: width, HEIGHT: height })
})
