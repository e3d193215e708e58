import type { Row } from '../../../standin/json'
import type { Standin } from '../../../standin/server'
import type { TableName } from '../../../standin/tables'
import { teachers } from '../../../standin/world/accounts'
import type { Device } from '../device'
import type { Found, Meant } from '../meant'
import type { Place } from '../places'

/** With whom and with what a kind of thing is played. */
export interface Scene {
  readonly service: Standin
  readonly places: readonly Place[]
  readonly devices: readonly Device[]
  readonly meant: Meant
  readonly problems: string[]
  /** Whether the school's semester has ended: phones hear nothing more of its records. */
  readonly isLeft: (place: Place) => boolean
  /** A phone hears what others have changed. */
  readonly refresh: (device: Device) => Promise<unknown>
}

export interface Play<Step> {
  take(step: Step): unknown
  /** What stands at the service now. */
  found(): Found
}

export const teacherID = teachers.maryam.userID
export const colleagueID = teachers.sara.userID

export const pick = <Item>(items: readonly Item[], at: number) => items[at % items.length] as Item

/** The records of a table that aren't deleted; of two for one thing the later one comes last. */
export const presentRows = (service: Standin, table: TableName, isMeant: (row: Row) => boolean) =>
  service
    .rows(table)
    .filter((row) => !row.IsDeleted && isMeant(row))
    .sort((a, b) => String(a.UpdateDate).localeCompare(String(b.UpdateDate)))

/** An earlier version of the application has left a second record about the same thing, with something else in it. */
export function double(service: Standin, table: TableName, row: Row, values: Row) {
  const { [`${table}ID`]: _, CreateDate: __, UpdateDate: ___, ...same } = row
  service.insert(table, { ...same, ...values })
}

/** Texts by the name of what they are about. */
export function collect(entries: readonly (readonly [name: string, value: string])[]): Found {
  const found = new Map<string, string[]>()
  for (const [name, value] of entries) found.set(name, [...(found.get(name) ?? []), value])
  return found
}
