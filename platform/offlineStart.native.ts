/** A phone starts without a network by itself. */
export const keepForOfflineStart = () => undefined
