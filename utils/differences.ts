/** Of some values those that differ from others, by their names. An empty text is none. */
export const differences = <Values extends object>(before: Values, now: Values): Partial<Values> =>
  Object.fromEntries(
    Object.entries(now).filter(([name, value]) => (value ?? '') !== (Reflect.get(before, name) ?? '')),
  ) as Partial<Values> // The type of `fromEntries` loses the names.
