import type { AnyRow } from '../../database/filter'
import type { Draft, WrittenTable } from '../../database/tables'
import { anyTable, write } from '../../database/transactions'
import { GetCurrentDate } from '../../utils/dates'
import { chosenIDs, type ClassChoices } from './classLinks'
import { storedRow, storeOwn, takeBack } from './ownRecords'

/** What an editor has decided about the links of its record. */
interface LinkChanges<Name extends WrittenTable> {
  /** The column that names the record, and the device id of the record. */
  of: keyof Draft<Name> & string
  id: number | undefined
  /** The column that names what is linked, and what was decided: with it, or not any more. All others stay as they are. */
  column: keyof Draft<Name> & string
  choices: ClassChoices
  /** A new link for one of them. */
  create: (id: number) => Draft<Name>
  /** Links that were on view, for a record that somebody has deleted meanwhile: they come back with it. */
  lost?: readonly AnyRow[]
}

/**
 * Stores what was linked and unlinked. Links that stay are sent again, as the service has them: what a colleague has done
 * to them meanwhile holds.
 */
export const storeLinks = <Name extends WrittenTable>(name: Name, changes: LinkChanges<Name>) =>
  write(() => {
    const { of, id, column, choices, create, lost = [] } = changes
    const table = anyTable(name)
    const { key = '' } = table.description
    for (const link of lost) {
      const stored = storedRow(name, link)
      if (stored) table.put({ [key]: stored[key], IsDeleted: false })
    }
    const linked = table.with(of, id).filter(({ IsDeleted }) => !IsDeleted)
    const isTaken = (link: AnyRow) => choices[Number(link[column])] === false
    takeBack(name, linked.filter(isTaken))
    for (const link of linked.filter((other) => !isTaken(other))) {
      const Changed = lost.length > 0 ? 'IsDeleted' : (link.Changed ?? (link.IsSync === false ? undefined : ''))
      table.put({ [key]: link[key], IsSync: false, UpdateDate: GetCurrentDate(), Changed })
    }
    const known = linked.map((link) => Number(link[column]))
    storeOwn(name, chosenIDs([], choices).filter((chosen) => !known.includes(chosen)).map(create))
  })
