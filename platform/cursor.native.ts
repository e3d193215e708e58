/** Phones tell of their keyboard themselves. */
export const onCursor = (_heard: (hasCursor: boolean) => void) => () => undefined
