/** Phones tell of their keyboard themselves. */
export const onCursor = (_heard: (hasCursor: boolean) => void) => () => undefined

/** Phones select the text of a field by themselves. */
export const selectOnFocus: ((field: unknown) => void) | undefined = undefined

/** Phones keep it by themselves, too. */
export const keepCursor: ((event: { readonly target: unknown }) => void) | undefined = undefined
