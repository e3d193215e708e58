/** Reads what the service sent as what the application expects; nothing when it is something else. */
export type Reader<Value> = (value: unknown) => Value | undefined

type Read<Field> = Field extends Reader<infer Value> ? Value : never

export const isRecord = (value: unknown): value is Readonly<Record<string, unknown>> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

export const text: Reader<string> = (value) => (typeof value === 'string' ? value : undefined)
export const number: Reader<number> = (value) => (typeof value === 'number' ? value : undefined)
export const flag: Reader<boolean> = (value) => (typeof value === 'boolean' ? value : undefined)
/** Some marks come as true and false, some as 1 and 0. */
export const mark: Reader<boolean | number> = (value) => flag(value) ?? number(value)
/** Whatever it is; only its absence counts as nothing. */
export const anything: Reader<unknown> = (value) => value ?? undefined

/** The entries that can be read, in their order. */
export const listOf =
  <Entry extends object>(read: Reader<Entry>): Reader<Entry[]> =>
  (value) =>
    Array.isArray(value) ? value.map(read).filter((entry) => entry !== undefined) : undefined

/** A record whose named fields are what they should be, or absent. Fields that nobody named stay as they came. */
export const record =
  <Fields extends Readonly<Record<string, Reader<unknown>>>>(
    fields: Fields,
  ): Reader<{ [name in keyof Fields]?: Read<Fields[name]> }> =>
  (value) => {
    if (!isRecord(value)) return undefined
    const named = Object.entries(fields).map(([name, read]) => [name, read(value[name])])
    return { ...value, ...Object.fromEntries(named) }
  }
