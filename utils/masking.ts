import { isRelease } from '../config/constants'
import { parseJson } from './reading'

/** Fields that open something: credentials and codes. Case doesn't count, nor does the place where they stand. */
const secrets = ['key', String.raw`\w*token`, String.raw`\w*password`, 'smsCode', 'authorization', 'application']
/** Fields that name a person. */
const personal = ['firstName', 'lastName', 'studentName', 'cellphone', 'cellphoneFather', 'cellphoneMother', 'email']

const names = [...secrets, ...personal].join('|')
const hidden = new RegExp(`^(?:${names})$`, 'i')

const MASK = '***'

/** `name=value` of an address, `"name": "value"` of JSON inside a longer text (its quotes escaped or not). */
const pairs = new RegExp(
  String.raw`(?<![\w.])((?:${names})\\*["']?\s*[=:]\s*)(?:(\\*["'])(?:(?!\2)[\s\S])*\2|[^\s&,;"'}\])]+)`,
  'gi',
)
const bearers = /\bbearer\s+[^\s"',;\\]+/gi

function maskText(text: string): string {
  const json = /^\s*[[{]/.test(text) ? parseJson(text) : undefined
  return json ? JSON.stringify(mask(json)) : text.replace(bearers, MASK).replace(pairs, `$1${MASK}`)
}

/** Plain data only: an instance of a class belongs to whoever made it and passes untouched. */
const isPlain = (value: object) => {
  const prototype: unknown = Object.getPrototypeOf(value)
  return prototype === null || Object.getPrototypeOf(prototype) === null
}

function maskRecord(record: object, above: ReadonlySet<object>) {
  // A setting that the service sends as a row carries its name in `Key`, and its value beside it.
  const setting = 'Key' in record && 'Value' in record ? String(record.Key).replace(/.*\./, '') : undefined
  return Object.fromEntries(
    Object.entries(record).map(([name, value]) => {
      const isSecret = setting ? name === 'Value' && hidden.test(setting) : hidden.test(name)
      return [name, isSecret && value != null ? MASK : maskValue(value, above)]
    }),
  )
}

function maskValue(value: unknown, above: ReadonlySet<object>): unknown {
  if (typeof value === 'string') return maskText(value)
  if (typeof value !== 'object' || value === null || above.has(value)) return value
  if (value instanceof Error) return maskText(String(value))
  const inside = new Set(above).add(value)
  if (Array.isArray(value)) return value.map((entry) => maskValue(entry, inside))
  return isPlain(value) ? maskRecord(value, inside) : value
}

/**
 * The same value without credentials, codes and names of people, by the names of its fields: headers, queries, bodies,
 * answers and reports. Whatever leaves the application for a log, an error report or a crash report passes here.
 */
export function mask<Value>(value: Value): Value {
  // The copy has the fields of the original; only texts in it differ.
  return maskValue(value, new Set()) as Value
}

/** A line for the developer at the console. Release builds write none. */
export function debugLog(label: string, ...details: unknown[]) {
  // eslint-disable-next-line no-console -- the one place that writes to the console
  if (!isRelease) console.log(label, ...details.map(mask))
}
