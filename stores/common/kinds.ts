import { db } from '../../database/db'
import { not } from '../../database/filter'
import type { ToStore, Row, TableName, WrittenTable } from '../../database/tables'
import type { Scope } from '../../database/transactions'
import { GetCurrentDate } from '../../utils/dates'
import { changedSince } from './arrivals'
import { storeDownloaded } from './downloads'
import { changeOf } from './ownRecords'

/** What every kind of record offers that the server sends. */
export const downloadedKind = <Name extends TableName>(name: Name) => ({
  /** Stores a page of a download. */
  Insert: (records: readonly ToStore<Name>[]) => storeDownloaded(name, records),
  /** From when on the next download asks, for one school or semester or for everything. */
  GetLastUpdateDate: (scope?: Scope) => changedSince(name, scope),
})

/** The same for kinds that this device writes itself. */
export const writtenKind = <Name extends WrittenTable>(name: Name) => ({
  ...downloadedKind(name),
  /** What waits to be sent, deleted records too. */
  GetNotSynced: (): readonly Row<Name>[] => db.notSynced(name),
  /** What to store when the teacher changes a record on view. */
  changeOf: (seen: Row<Name>, change: ToStore<Name>) => changeOf(name, seen, change),
})

/** The oldest change of a semester that is stored, or now. */
export const firstUpdateDate = (name: 'Assignment' | 'Attendance' | 'Disciplinary', semesterID: number) =>
  db.GetFirst(name, 'UpdateDate', { FK_SemesterID: semesterID, UpdateDate: not(null) })?.UpdateDate ?? GetCurrentDate()
