/** Phones select the text of a field by themselves. */
export const selectOnFocus: ((field: unknown) => void) | undefined = undefined
