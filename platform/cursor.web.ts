/** In this time a press is over: until then its button stays where it was. */
const pressTime = 300

/** Tells whether a text field has the cursor, now and after each move. */
export function onCursor(heard: (hasCursor: boolean) => void) {
  let timer: ReturnType<typeof setTimeout> | undefined
  const look = () => {
    clearTimeout(timer)
    timer = setTimeout(() => heard(document.activeElement?.matches('input, textarea') ?? false), pressTime)
  }
  look()
  document.addEventListener('focusin', look)
  document.addEventListener('focusout', look)
  return () => {
    clearTimeout(timer)
    document.removeEventListener('focusin', look)
    document.removeEventListener('focusout', look)
  }
}

/** Selects what stands in a field that has just got the cursor, before anything can be typed. */
export const selectOnFocus: ((field: unknown) => void) | undefined = (field) => {
  if (!(field instanceof HTMLInputElement)) return
  field.select()
  // A click that is still under way places the cursor afterwards.
  if (field.matches(':active')) field.addEventListener('click', () => field.select(), { once: true })
}

/**
 * Keeps the cursor where it is while a field makes something else of what was typed, such as digits of another script: a
 * browser would put it behind all of it.
 */
export const keepCursor: ((event: { readonly target: unknown }) => void) | undefined = ({ target }) => {
  if (!(target instanceof HTMLInputElement) || target.selectionEnd === null) return
  const { value: typed, selectionEnd: end } = target
  const behind = typed.slice(end)
  queueMicrotask(() => {
    const { value } = target
    if (value === typed || document.activeElement !== target) return
    // A number that has got too long has lost its last digits instead.
    const at = value.endsWith(behind) ? value.length - behind.length : end
    target.setSelectionRange(at, at)
  })
}
