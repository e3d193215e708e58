/** Neighbours have dates and names in common. Kept once, they leave less memory to be tidied up while a screen waits. */
export function shareTexts(rows: readonly (Record<string, unknown> | null)[]) {
  const texts = new Map<unknown, string>()
  for (const row of rows) {
    for (const column in row) {
      const value = row[column]
      if (typeof value !== 'string') continue
      const known = texts.get(value)
      if (known === undefined) texts.set(value, value)
      else row[column] = known
    }
  }
}
