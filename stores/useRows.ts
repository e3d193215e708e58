import { useCallback, useRef, useSyncExternalStore } from 'react'

import { db } from '../database/db'
import type { TableName } from '../database/tables'

interface Answer<T> {
  readonly version: number
  readonly read: () => T
  readonly value: T
}

const isSameList = (a: readonly unknown[], b: readonly unknown[]) =>
  a.length === b.length && a.every((item, at) => Object.is(item, b[at]))

/**
 * What a screen shows of the stored records, read again after each commit to the tables that it names. Parts of the
 * answer that haven't changed stay the same objects, so that only what has changed is drawn again.
 *
 * `read` runs with each drawing; where that is too much, `useCallback` names the values that it depends on.
 */
export function useRows<T>(tables: readonly TableName[], read: () => T): T {
  const last = useRef<Answer<T>>(undefined)
  // A list that is written out in the call is a new one with each drawing; its names stay the same.
  const names = useUnchanged(tables)
  const subscribe = useCallback((onChange: () => void) => db.subscribe(names, onChange), [names])

  return useSyncExternalStore(subscribe, () => {
    const version = db.versionOf(tables)
    const before = last.current
    if (before && before.version === version && before.read === read) return before.value
    const value = read()
    last.current = { version, read, value: before ? keepUnchanged(before.value, value) : value }
    return last.current.value
  })
}

/** The same object as long as it says the same. */
export function useUnchanged<T>(value: T): T {
  const last = useRef(value)
  return (last.current = keepUnchanged(last.current, value))
}

const isPlain = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype

/** The new answer with every unchanged part taken from the one before. Stored rows are frozen and compared as they are. */
function keepUnchanged<T>(before: unknown, now: T): T
function keepUnchanged(before: unknown, now: unknown): unknown {
  if (Object.is(before, now) || Object.isFrozen(now)) return now
  if (Array.isArray(before) && Array.isArray(now)) {
    const kept = now.map((item, at) => keepUnchanged(before[at], item))
    return isSameList(before, kept) ? before : kept
  }
  if (isPlain(before) && isPlain(now)) {
    const kept = Object.fromEntries(Object.keys(now).map((field) => [field, keepUnchanged(before[field], now[field])]))
    const isSame =
      isSameList(Object.keys(before), Object.keys(now)) && isSameList(Object.values(before), Object.values(kept))
    return isSame ? before : kept
  }
  return now
}
