import type { TableDescription } from '../database/describe'
import { db } from '../database/db'
import type { AnyRow } from '../database/filter'
import { tables, writtenTables, type WrittenTable } from '../database/tables'
import { useRows } from '../stores/useRows'
import type { Reader } from '../utils/reading'
import { setDrafts } from './actions'
import { choiceTables, stillHere } from './stillHere'
import { store, useAppState } from './store'

const all = () => store.getState().drafts.byKey

/**
 * The names under which the draft of a stored record can stand: the service's id outlives a download from scratch, the
 * device's was there first.
 */
export function draftKeysOf(table: WrittenTable, row: AnyRow): readonly [string, ...string[]] {
  const { key = '', serverId = '' }: TableDescription = tables[table]
  const ofDevice = `${table} ${String(row[key])}`
  return row[serverId] ? [`${table} #${String(row[serverId])}`, ofDevice] : [ofDevice]
}

type DraftKey = string | readonly [string, ...string[]]
const namesOf = (key: DraftKey): readonly string[] => (typeof key === 'string' ? [key] : key)

export const hasDraft = (key: DraftKey) => namesOf(key).some((name) => name in all())

export const hasDrafts = () => Object.keys(all()).length > 0

const typedIn = (drafts: ReturnType<typeof all>, key: DraftKey) =>
  drafts[namesOf(key).find((name) => name in drafts) ?? '']

function put(key: DraftKey, typed: object) {
  const names = namesOf(key)
  const others = Object.fromEntries(Object.entries(all()).filter(([name]) => !names.includes(name)))
  const isBegun = Object.keys(typed).length > 0
  if (isBegun || hasDraft(key)) store.dispatch(setDrafts(isBegun ? { ...others, [names[0] ?? '']: typed } : others))
}

/** Before the stored records go, which the next download brings again under other ids of the device. */
export function keepDraftNames() {
  for (const [name, typed] of Object.entries(all())) {
    const table = writtenTables.find((written) => name.startsWith(`${written} `))
    const row = table && db.get(table, Number(name.slice(table.length + 1)))
    if (row) put(draftKeysOf(table, row), typed)
  }
}

/** For fields whose form `stored` doesn't show: records and lists that aren't always there. */
type Readers<Fields> = { readonly [name in keyof Fields]?: Reader<unknown> }

const kindOf = (value: unknown) => (Array.isArray(value) ? 'list' : typeof value)
const isPlain = (value: unknown) => value === null || typeof value !== 'object'

/** Without the fields that another version has stored in another form: they would break their editor at each opening. */
function readFields<Fields extends object>(typed: object | undefined, stored: Fields, readers: Readers<Fields>) {
  const examples = new Map<string, unknown>(Object.entries(stored))
  const reads = new Map<string, Reader<unknown>>(Object.entries(readers))
  const readField = (name: string, value: unknown) => {
    const [example, read] = [examples.get(name), reads.get(name)]
    if (read) return read(value)
    const isExpected =
      value === null || example == null ? isPlain(value) && isPlain(example) : kindOf(value) === kindOf(example)
    return isExpected ? value : undefined
  }
  const fields = Object.entries(typed ?? {}).flatMap(([name, value]: [string, unknown]) => {
    const found = readField(name, value)
    return found === undefined && value !== undefined ? [] : [[name, found] as const] // An emptied field stays empty.
  })
  return Object.fromEntries(fields) as Partial<Fields> // Written below, from these very fields.
}

/**
 * The fields of an editor. What a teacher changes in them is there again after a closed page or a restart, until `drop`: call
 * it when the fields have been saved or given up. `key` names the editor and its record (`draftKeysOf`); `stored` is what the
 * fields say while nothing is typed; `typed` holds only what the teacher has changed. A chosen class, student, course, type
 * or category that has gone meanwhile counts as not chosen.
 */
export function useDraft<Fields extends object>(key: DraftKey, stored: Fields, readers: Readers<Fields> = {}) {
  const draft = useAppState((state) => typedIn(state.drafts.byKey, key))
  const typed = useRows(choiceTables, () => readFields(stillHere(draft), stored, readers))
  const typedNow = () => readFields(typedIn(all(), key), stored, readers)
  return {
    fields: { ...stored, ...typed },
    typed,
    /** What the fields say by now, for whoever has waited for an answer. */
    latest: () => ({ ...stored, ...typedNow() }),
    change(changes: Partial<Fields>) {
      const next = { ...typedNow(), ...changes }
      for (const field in stored) if ((next[field] ?? '') === (stored[field] ?? '')) delete next[field]
      put(key, next)
    },
    drop: () => put(key, {}),
    /** Drops what has been saved since it was read, but not what was typed over it. */
    dropSaved(saved: Partial<Fields>) {
      const now = typedNow()
      for (const field in saved) if (JSON.stringify(now[field]) === JSON.stringify(saved[field])) delete now[field]
      put(key, now)
    },
  }
}
