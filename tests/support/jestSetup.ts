import { readBuildSettings } from '../../config/buildSettings'
import { standinSettings } from '../../scripts/standinSettings'

/** Unit tests run with the settings of the stand-in, at an address where nothing listens. */
jest.mock('expo-constants', () => ({
  __esModule: true,
  default: {
    expoConfig: { extra: { settings: mockSettings } },
  },
}))

const mockSettings = readBuildSettings(standinSettings('http://localhost:9'))
