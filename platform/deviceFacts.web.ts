/** Facts about this device that requests and screens ask for. A browser gives no serial number. */
export const deviceFacts = {
  userAgent: () => navigator.userAgent,
  /** What the support desk is told about the device. */
  device: {
    brand: navigator.vendor,
    model: navigator.userAgent,
    systemName: navigator.platform,
    systemVersion: '',
    isTablet: false,
  },
  serialNumber: async (): Promise<string | undefined> => undefined,
  apiLevel: undefined as number | undefined,
  totalMemory: undefined as number | undefined,
  largestMemory: async (): Promise<number | undefined> => undefined,
}
