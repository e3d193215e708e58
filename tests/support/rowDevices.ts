import 'fake-indexeddb/auto'

import initSqlJs from 'sql.js'

import type { RowStorage } from '../../platform/rowStorageContract'
import { openRowStorage } from '../../platform/rowStorage.web'
import { sqlRowStorage } from '../../platform/sqlRowStorage'

/** Hears when the browser can't store, and when it can again. */
export const onTrouble = jest.fn()

/** Something that keeps rows from one run to the next. */
interface Device {
  /** Opens what the last run has left. */
  open(): Promise<RowStorage>
}

export async function phone() {
  const { Database } = await initSqlJs()
  const sqlite = new Database()
  const database = {
    exec: (sql: string) => void sqlite.run(sql),
    run: (sql: string, ...values: (string | number)[]) => void sqlite.run(sql, values),
    all(sql: string, ...values: (string | number)[]) {
      const statement = sqlite.prepare(sql, values)
      const rows = []
      while (statement.step()) rows.push(statement.getAsObject())
      statement.free()
      return rows
    },
  }
  const fill = (isFull: boolean) => {
    const [pages] = database.all('PRAGMA page_count')
    database.exec(`PRAGMA max_page_count = ${isFull ? Number(pages?.page_count) : 1e6}`)
  }
  return { open: () => Promise.resolve(sqlRowStorage(database, ['A', 'B'])), fill }
}

const memory = new Map<string, string>()
export const localStorage = {
  getItem: (key: string) => memory.get(key) ?? null,
  setItem: (key: string, value: string) => void memory.set(key, value),
  removeItem: (key: string) => void memory.delete(key),
}
/** The entries that wait in the browser's journal. */
export const journal = () => [...memory.keys()]
Object.defineProperty(globalThis, 'localStorage', {
  value: new Proxy(localStorage, {
    ownKeys: journal,
    getOwnPropertyDescriptor: () => ({ enumerable: true, configurable: true }),
  }),
})

/** Only the first to ask holds the lock, until it is set free. */
let holder: (() => void) | undefined
export const closeTab = () => holder?.()
const request = (_: string, options: { signal?: AbortSignal } | (() => void), hold?: () => Promise<void>) => {
  if (typeof options === 'function') return new Promise<void>((resolve) => (holder = resolve)).then(options)
  if (holder) return Promise.reject(new DOMException('Too late', 'AbortError'))
  holder = () => undefined
  return hold?.()
}
Object.defineProperty(globalThis, 'navigator', { value: { locks: { request } } })

/** Opens the browser's storage as its only tab. */
async function open() {
  holder = undefined
  const opened = await openRowStorage([], onTrouble)
  if (!('storage' in opened)) throw new Error('The data is held elsewhere.')
  return opened.storage
}

export const browser = (): Promise<Device> => {
  Object.assign(globalThis, { indexedDB: new IDBFactory() })
  memory.clear()
  return Promise.resolve({ open })
}
