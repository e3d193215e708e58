/** Selects what stands in a field that has just got the cursor, before anything can be typed. */
export const selectOnFocus: ((field: unknown) => void) | undefined = (field) => {
  if (!(field instanceof HTMLInputElement)) return
  field.select()
  // A click that is still under way places the cursor afterwards.
  if (field.matches(':active')) field.addEventListener('click', () => field.select(), { once: true })
}
