/*
 * Runs `startCrashReports` with a mocked `init`, then hands the options it received to the
 * package's real wrapper, so the check falls on what reaches the native module.
 */
import { init } from '@sentry/react-native'
import { NATIVE } from '@sentry/react-native/dist/js/wrapper'

import { startCrashReports } from './crashReports'

/**
 * Jest lifts `jest.mock` above the imports, and its factories may name outer variables only if
 * they begin with `mock`.
 */
const mockInitNativeSdk = jest.fn(async (_options: object) => true)
jest.mock('@sentry/react-native', () => ({ init: jest.fn() }))
// The arrow around the mock puts off reading it until the call, when it has its value.
jest.mock('react-native', () => ({
  NativeModules: { RNSentry: { initNativeSdk: (options: object) => mockInitNativeSdk(options) } },
  Platform: { OS: 'ios', select: (systems: { ios?: unknown }) => systems.ios },
}))
jest.mock('../config/settings', () => ({ settings: { CRASH_REPORT_URL: 'https://key@reports.example/1' } }))

test('an iPhone keeps no trail of requests of its own: their addresses hold numbers, passwords and codes', async () => {
  startCrashReports((report) => report)
  const [{ integrations: _, stackParser: __, ...options } = {}] = jest.mocked(init).mock.lastCall ?? []
  await NATIVE.initNativeSdk({
    ...options,
    enableNative: true,
    autoInitializeNativeSdk: true,
    devServerUrl: undefined,
    defaultSidecarUrl: undefined,
    mobileReplayOptions: undefined,
  })
  expect(mockInitNativeSdk.mock.lastCall?.[0]).toMatchObject({ enableNetworkBreadcrumbs: false })
})
