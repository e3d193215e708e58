import { useState } from 'react'

import { isAndroid, isiOS } from '../config/platform'
import { LayoutSize, LayoutType } from '../config/sizes'
import { debugLog } from './masking'

/** A record is about people: of its fields only the ids are written, of a list only its length. */
function outline(value: unknown) {
  if (Array.isArray(value)) return { rows: value.length }
  if (typeof value !== 'object' || value === null) return value
  return Object.fromEntries(Object.entries(value).filter(([name]) => /id$/i.test(name)))
}

/** A line at a developer's console; release builds write none. */
const consoles = (value: unknown, label = 'text') => debugLog(label, outline(value))

/** A list at a developer's console, row by row. */
function consoleRealmList(list: readonly unknown[] | undefined, label = 'text') {
  consoles(list, ` ${label}`)
  if (!list) consoles('emptyList')
  else list.forEach((row, at) => consoles(row, `${label}${at}:`))
}

/** A screen tells that it is open. Nobody counts that yet, so nothing happens. */
const sendReport = (_tag: string, _value?: unknown) => undefined

/** What a screen knows of its phone, and its lines for the developer. It keeps the size that it was opened with. */
export function useScreenBase() {
  const [isSmallSize] = useState(() => LayoutType() === LayoutSize.small)
  return { isAndroid, isiOS, isSmallSize, sendReport, consoles, consoleRealmList }
}
