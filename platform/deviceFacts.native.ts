import * as Application from 'expo-application'
import * as Device from 'expo-device'

/** Facts about this device that requests and screens ask for. */
export const deviceFacts = {
  userAgent: () => `${Device.manufacturer ?? ''} ${Device.modelName ?? ''} (${Device.osName} ${Device.osVersion})`.trim(),
  /** What the support desk is told about the device. */
  device: {
    brand: Device.brand ?? '',
    model: Device.modelName ?? '',
    systemName: Device.osName ?? '',
    systemVersion: Device.osVersion ?? '',
    isTablet: Device.deviceType === Device.DeviceType.TABLET,
  },
  serialNumber: async (): Promise<string | undefined> =>
    Device.osName === 'Android' ? Application.getAndroidId() : ((await Application.getIosIdForVendorAsync()) ?? undefined),
  /** The Android API level; nothing elsewhere. */
  apiLevel: Device.platformApiLevel ?? undefined,
  totalMemory: Device.totalMemory ?? undefined,
  /** How much memory, in bytes, the system gives the application at most; nothing where it doesn't tell. */
  largestMemory: async (): Promise<number | undefined> =>
    Device.osName === 'Android' ? Device.getMaxMemoryAsync() : undefined,
}
