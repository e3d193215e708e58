/** Small texts that must be there before the first screen: read and written at once. */
export const keyValueStore = {
  get: (key: string) => localStorage.getItem(key),
  set: (key: string, value: string) => localStorage.setItem(key, value),
  remove: (key: string) => localStorage.removeItem(key),
}
