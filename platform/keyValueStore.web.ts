/** A browser that keeps nothing throws at every touch. Nothing is stored then, which the first page tells. */
function read(key: string) {
  try {
    return localStorage.getItem(key)
  } catch {
    return null
  }
}

/** Small texts that must be there before the first screen: read and written at once. */
export const keyValueStore = {
  get: read,
  set: (key: string, value: string) => localStorage.setItem(key, value),
  remove: (key: string) => localStorage.removeItem(key),
}
