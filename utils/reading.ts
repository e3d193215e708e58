/** Reads what came from outside as what the application expects; nothing when it is something else. */
export type Reader<Value> = (value: unknown) => Value | undefined

/** What a JSON text says; nothing where it is none. */
export function parseJson(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}

type Read<Field> = Field extends Reader<infer Value> ? Value : never

export const isRecord = (value: unknown): value is Readonly<Record<string, unknown>> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

// Services of different age write the same value in different forms: an id as text, a mark as 1, "1" or "True".

export const text: Reader<string> = (value) =>
  typeof value === 'string' ? value : typeof value === 'number' ? String(value) : undefined

export const number: Reader<number> = (value) => {
  const found = typeof value === 'string' && value.trim() !== '' ? Number(value) : value
  return typeof found === 'number' && Number.isFinite(found) ? found : undefined
}

export const flag: Reader<boolean> = (value) => {
  if (typeof value === 'boolean') return value
  const word = text(value)?.trim().toLowerCase()
  return word === 'true' || word === '1' ? true : word === 'false' || word === '0' ? false : undefined
}

/** A mark that goes back to the service as a number where it came as one. */
export const mark: Reader<boolean | number> = (value) => number(value) ?? flag(value)

/** What is typed or comes in either form, as it is. */
export const textOrNumber: Reader<string | number> = (value) => (typeof value === 'string' ? value : number(value))

export const oneOf =
  <const Value extends string>(values: readonly Value[]): Reader<Value> =>
  (value) =>
    values.find((known) => known === value)

/** Null stays what it is: it says that something is empty. */
export const orNull =
  <Value>(read: Reader<Value>): Reader<Value | null> =>
  (value) =>
    value === null ? null : read(value)

/** Ids of other records, all or none of them. */
export const ids: Reader<readonly number[]> = (value) =>
  Array.isArray(value) && value.every(Number.isFinite) ? value : undefined

export const texts: Reader<readonly string[]> = (value) =>
  Array.isArray(value) && value.every((entry) => typeof entry === 'string') ? value : undefined

/** Whatever it is; only its absence counts as nothing. */
export const anything: Reader<unknown> = (value) => value ?? undefined

/** The entries that can be read, in their order. */
export const listOf =
  <Entry extends object>(read: Reader<Entry>): Reader<Entry[]> =>
  (value) =>
    Array.isArray(value) ? value.flatMap((entry) => read(entry) ?? []) : undefined

type Fields = Readonly<Record<string, Reader<unknown>>>
type RecordOf<F extends Fields, Needed extends keyof F> = { [name in Needed]: Read<F[name]> } & {
  [name in Exclude<keyof F, Needed>]?: Read<F[name]>
}

/**
 * A record whose named fields are what they should be, or absent; without those that are needed there is no record.
 * Fields that nobody named stay as they came.
 */
export const record =
  <F extends Fields, Needed extends keyof F & string = never>(
    fields: F,
    ...needed: Needed[]
  ): Reader<RecordOf<F, Needed>> =>
  (value) => {
    if (!isRecord(value)) return undefined
    const named = Object.fromEntries(Object.entries(fields).map(([name, read]) => [name, read(value[name])]))
    if (needed.some((name) => named[name] === undefined)) return undefined
    return { ...value, ...named } as RecordOf<F, Needed> // The type of `fromEntries` loses the names.
  }
