/** Facts about this device that requests and screens ask for. A browser gives no serial number. */
export const deviceFacts = {
  userAgent: () => navigator.userAgent,
  serialNumber: async (): Promise<string | undefined> => undefined,
  apiLevel: undefined as number | undefined,
  totalMemory: undefined as number | undefined,
  largestMemory: async (): Promise<number | undefined> => undefined,
}
