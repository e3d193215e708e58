/** Node has no phone around it: the modules that ask for one get a plain answer. */
const Module = require('node:module')

const load = Module._load
const answers = {
  'react-native': { Platform: { OS: 'android' } },
  '../../platform/keyValueStore': { keyValueStore: { get: () => null, set: () => undefined } },
  'expo-constants': { __esModule: true, default: { expoConfig: { extra: { settings: {} } } } },
}
Module._load = (name, ...more) => answers[name] ?? load(name, ...more)
