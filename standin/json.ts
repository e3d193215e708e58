export type Json = string | number | boolean | null | Json[] | JsonObject
export interface JsonObject {
  [name: string]: Json | undefined
}

/** A stored record: its columns by their names. */
export type Row = JsonObject

export const isObject = (value: unknown): value is JsonObject =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

export const parsed = (text: string): Json | undefined => {
  try {
    return JSON.parse(text) as Json
  } catch {
    return undefined
  }
}

/** The objects of a list; anything else in it, or no list at all, is left out. */
export const objectsOf = (value: Json | undefined): JsonObject[] => (Array.isArray(value) ? value.filter(isObject) : [])

export const textOf = (value: Json | undefined): string =>
  typeof value === 'string' ? value : typeof value === 'number' ? String(value) : ''

/** A number, also when it arrives as digits; else 0, which is no id. */
export const numberOf = (value: Json | undefined): number => {
  const number = typeof value === 'string' && value !== '' ? Number(value) : value
  return typeof number === 'number' && Number.isFinite(number) ? number : 0
}

/** Whether a record has all the given values. */
export const matches = (row: JsonObject, wanted: JsonObject) =>
  Object.entries(wanted).every(([name, value]) => JSON.stringify(row[name]) === JSON.stringify(value))

/** A list of the value, empty when there is none. */
export const some = <T>(value: T | null | undefined): T[] => (value == null ? [] : [value])
