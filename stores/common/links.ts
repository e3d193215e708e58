import type { AnyRow } from '../../database/filter'
import type { Draft, WrittenTable } from '../../database/tables'
import { anyTable, write } from '../../database/transactions'
import { GetCurrentDate } from '../../utils/dates'
import { storedRow, storeOwn, takeBack } from './ownRecords'
import type { Fields } from './parents'

/** What an editor has changed about the links of its record. */
interface LinkChoice<Name extends WrittenTable> {
  /** The links that were there when the editor opened. */
  seen?: readonly AnyRow[]
  /** The column that names what is linked, and the ids that are chosen now. */
  column: keyof Draft<Name> & string
  chosen: readonly number[]
  /** A new link for one of them. */
  create: (id: number) => Draft<Name>
  /** What changes in the links that stay. */
  change?: Fields
}

/**
 * Stores what was linked and unlinked since the editor opened. Links that stay are sent again, but written by their key
 * alone: what a colleague has done to them meanwhile holds.
 */
export const storeLinks = <Name extends WrittenTable>(name: Name, choice: LinkChoice<Name>) =>
  write(() => {
    const { seen = [], column, chosen, create, change } = choice
    const table = anyTable(name)
    const { key = '' } = table.description
    const isChosen = (link: AnyRow) => chosen.some((id) => id === link[column])
    const stored = seen.map((link) => storedRow(name, link)).filter((link) => link !== undefined)
    takeBack(name, stored.filter((link) => !isChosen(link)))
    for (const link of stored.filter(isChosen)) {
      table.put({ ...change, [key]: link[key], IsSync: false, UpdateDate: GetCurrentDate() })
    }
    storeOwn(name, chosen.filter((id) => !seen.some((link) => link[column] === id)).map(create))
  })
