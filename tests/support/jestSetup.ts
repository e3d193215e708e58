import { readBuildSettings } from '../../config/buildSettings'
import { standinSettings } from '../../scripts/standinSettings'

/** Expo puts a phone's functions in the place of Node's own, which are those that work here. */
const { originalfetch = fetch, originalstructuredClone = structuredClone } = globalThis as {
  originalfetch?: typeof fetch
  originalstructuredClone?: typeof structuredClone
}
Object.assign(globalThis, { fetch: originalfetch, structuredClone: originalstructuredClone })

/** Unit tests run with the settings of the stand-in, at an address where nothing listens. */
jest.mock('expo-constants', () => ({
  __esModule: true,
  default: {
    expoConfig: { extra: { settings: mockSettings } },
  },
}))

const mockSettings = readBuildSettings(standinSettings('http://localhost:9'))

/** The device's small stores, empty at the start of each test file. */
jest.mock('expo-sqlite/kv-store', () => {
  const kept = new Map<string, string>()
  return {
    __esModule: true,
    default: {
      getItemSync: (key: string) => kept.get(key) ?? null,
      setItemSync: (key: string, value: string) => void kept.set(key, value),
      removeItemSync: (key: string) => kept.delete(key),
    },
  }
})
jest.mock('expo-secure-store', () => {
  const kept = new Map<string, string>()
  return {
    getItem: (key: string) => kept.get(key) ?? null,
    setItem: (key: string, value: string) => void kept.set(key, value),
    deleteItemAsync: async (key: string) => void kept.delete(key),
  }
})

/** They look for their native part as soon as they are imported. */
jest.mock('expo-media-library', () => ({}))
jest.mock('expo-intent-launcher', () => ({ startActivityAsync: jest.fn(async () => ({ resultCode: -1 })) }))

/** A build without a push project, which looks for its native part in the same way. */
jest.mock('@react-native-firebase/app', () => ({ getApps: () => [] }))
jest.mock('@react-native-firebase/messaging', () => ({}))
