import { readBuildSettings } from '../../config/buildSettings'
import { standinSettings } from '../../scripts/standinSettings'
import { sqliteOf, type Kept } from './sqlite'

/**
 * Plays what lies below the packages on a phone, where Jest's presets play nothing or too little. What a phone keeps and
 * what a test changes rests in one global object, since each start of the application loads all modules anew.
 */
declare global {
  var phoneParts: Kept & {
    ofNode: Pick<typeof globalThis, 'fetch' | 'structuredClone'>
    /** Where the service listens; known before the application starts. */
    serviceUrl: string
    isOnline: boolean
    /** What the application has added to the phone's photos. */
    gallery: string[]
    /** What the teacher has answered an iPhone that asked for the right to add photos. */
    mayAddPhotos: boolean
    /** Each tells the application how the network is. */
    networkListeners: Set<() => void>
    timers: Set<NodeJS.Timeout>
    /** What keeps the display on. */
    awake: Set<string>
  }
}

/** Expo puts a phone's functions in the place of Node's own, which are those that work here. */
const { originalfetch = fetch, originalstructuredClone = structuredClone } = globalThis as {
  originalfetch?: typeof fetch
  originalstructuredClone?: typeof structuredClone
}

globalThis.phoneParts = {
  ofNode: { fetch: originalfetch, structuredClone: originalstructuredClone },
  databases: new Map(),
  secrets: new Map(),
  serviceUrl: '',
  isOnline: true,
  gallery: [],
  mayAddPhotos: true,
  networkListeners: new Set(),
  timers: new Set(),
  awake: new Set(),
}
const mockParts = globalThis.phoneParts

/** What the application waits for ends with it. The service beside it waits for nothing in these tests. */
for (const name of ['setTimeout', 'setInterval'] as const) {
  const begin: (run: () => void, after?: number, ...details: unknown[]) => NodeJS.Timeout = globalThis[name]
  const follow: typeof begin = (...details) => {
    const timer = begin(...details)
    mockParts.timers.add(timer)
    return timer
  }
  Object.assign(globalThis, { [name]: follow })
}

jest.mock('expo-constants', () => ({
  __esModule: true,
  default: { expoConfig: { extra: { settings: mockSettings() } } },
}))
const mockSettings = () => readBuildSettings(standinSettings(mockParts.serviceUrl))

jest.mock('@react-native-community/netinfo', () => {
  const state = () => ({ type: mockParts.isOnline ? 'wifi' : 'none', isConnected: mockParts.isOnline })
  return {
    __esModule: true,
    default: {
      configure: () => undefined,
      refresh: async () => state(),
      addEventListener(listener: (now: object) => void) {
        const tell = () => listener(state())
        mockParts.networkListeners.add(tell)
        queueMicrotask(tell)
        return () => void mockParts.networkListeners.delete(tell)
      },
    },
  }
})

// Their own mocks, or a view with the same properties.
jest.mock('react-native-gesture-handler', () => {
  jest.requireActual('react-native-gesture-handler/jestSetup')
  return jest.requireActual('react-native-gesture-handler')
})
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }))

// Everything is allowed.
jest.mock('react-native/Libraries/PermissionsAndroid/NativePermissionsAndroid', () => ({
  __esModule: true,
  default: { requestPermission: async () => 'granted' },
}))

jest.mock('expo-media-library', () => ({
  Album: {
    create: async (name: string, [address]: string[]) => void mockParts.gallery.push(`${name}: ${address}`),
  },
  Asset: { create: async (address: string) => void mockParts.gallery.push(address) },
  requestPermissionsAsync: async (isOnlyToAdd: boolean) => ({ granted: isOnlyToAdd && mockParts.mayAddPhotos }),
}))

// A build without a push project.
jest.mock('@react-native-firebase/app', () => ({ getApps: () => [] }))
jest.mock('@react-native-firebase/messaging', () => ({}))
jest.mock('@react-native-firebase/analytics', () => ({}))

const isIos = process.env.EXPO_OS === 'ios'
const { modules, SharedObject } = globalThis.expo

/** Sounds and films: nothing is heard, and nothing ends. */
class Player extends SharedObject {
  replace() {}
  play() {}
  pause() {}
  remove() {}
}
class Recorder extends SharedObject {
  prepareToRecordAsync = async () => undefined
  record() {}
  stop() {}
  getStatus() {
    return { isRecording: false, durationMillis: 0 }
  }
}

Object.assign(modules, {
  ExpoSQLite: sqliteOf(mockParts),
  ExpoSecureStore: {
    getValueWithKeySync: (key: string) => mockParts.secrets.get(key) ?? null,
    setValueWithKeySync: (value: string, key: string) => void mockParts.secrets.set(key, value),
    deleteValueWithKeyAsync: async (key: string) => void mockParts.secrets.delete(key),
  },
  ExpoAudio: { AudioPlayer: Player, AudioRecorder: Recorder, AudioPlaylist: Player },
  ExpoVideo: { VideoPlayer: Player, VideoThumbnail: Player },
  ExpoKeepAwake: {
    activate: async (tag: string) => void mockParts.awake.add(tag),
    deactivate: async (tag: string) => void mockParts.awake.delete(tag),
  },
  ExpoIntentLauncher: { startActivity: async () => ({ resultCode: -1 }) },
  ExpoApplication: isIos ? { getIosIdForVendorAsync: async () => 'ios-1' } : { getAndroidId: () => 'android-1' },
  ExpoDevice: {
    manufacturer: 'Maker',
    modelName: 'Phone 1',
    osName: isIos ? 'iOS' : 'Maker build 7', // Many Android phones name something of their maker's.
    osVersion: isIos ? '17' : '8',
    platformApiLevel: isIos ? undefined : 26,
    totalMemory: 4e9,
    getMaxMemoryAsync: async () => 5e8,
  },
})
