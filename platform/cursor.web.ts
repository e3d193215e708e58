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
