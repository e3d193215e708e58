import * as Application from 'expo-application'
import * as Device from 'expo-device'
import { Platform } from 'react-native'

/** Not from the device, which may name its maker's build there, or nothing. */
const systemName = Platform.OS === 'android' ? 'Android' : 'iOS'

/** Facts about this device that requests and screens ask for. */
export const deviceFacts = {
  userAgent: () => `${Device.manufacturer ?? ''} ${Device.modelName ?? ''} (${systemName} ${Device.osVersion})`.trim(),
  /** What the support desk is told about the device. */
  device: {
    brand: Device.brand ?? '',
    model: Device.modelName ?? '',
    systemName,
    systemVersion: Device.osVersion ?? '',
    isTablet: Device.deviceType === Device.DeviceType.TABLET,
  },
  serialNumber: async (): Promise<string | undefined> =>
    Platform.OS === 'android'
      ? Application.getAndroidId()
      : ((await Application.getIosIdForVendorAsync()) ?? undefined),
  /** The Android API level; nothing elsewhere. */
  apiLevel: Device.platformApiLevel ?? undefined,
  totalMemory: Device.totalMemory ?? undefined,
  /** How much memory, in bytes, the system gives the application at most; nothing where it doesn't tell. */
  largestMemory: async (): Promise<number | undefined> =>
    Platform.OS === 'android' ? Device.getMaxMemoryAsync() : undefined,
}
