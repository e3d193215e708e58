/** Of some values those that differ from others, by their names. */
export const differences = <Values extends object>(before: Values, now: Values): Partial<Values> =>
  Object.fromEntries(
    Object.entries(now).filter(([name, value]) => (value ?? null) !== (Reflect.get(before, name) ?? null)),
  ) as Partial<Values> // The type of `fromEntries` loses the names.
