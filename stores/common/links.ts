import type { AnyRow } from '../../database/filter'
import type { ToStore, WrittenTable } from '../../database/tables'
import { anyTable, write } from '../../database/transactions'
import { GetCurrentDate } from '../../utils/dates'
import { broughtBack } from './changes'
import { chosenIDs, type ClassChoices } from './classLinks'
import { toTheSecond } from './lists'
import { storedRow, storeOwn, takeBack } from './ownRecords'

/** What an editor has decided about the links of its record. */
interface LinkChanges<Name extends WrittenTable> {
  /** The column that names the record, and the device id of the record. */
  of: keyof ToStore<Name> & string
  id: number | undefined
  /** The column that names what is linked, and what was decided: with it, or not any more. All others stay as they are. */
  column: keyof ToStore<Name> & string
  choices: ClassChoices
  /** A new link for one of them. */
  create: (id: number) => ToStore<Name>
  /** The links that were on view. If somebody has deleted the record meanwhile, those that went with it come back. */
  seen?: readonly AnyRow[]
  deletedOn?: string
}

/**
 * Stores what was linked and unlinked. Links that stay are sent again, as the service has them: what a colleague has done
 * to them meanwhile holds.
 */
export const storeLinks = <Name extends WrittenTable>(name: Name, changes: LinkChanges<Name>) =>
  write(() => {
    const { of, id, column, choices, create, seen = [], deletedOn } = changes
    const table = anyTable(name)
    for (const link of deletedOn === undefined ? [] : seen) {
      const stored = storedRow(name, link)
      const wentWithIt = stored?.IsDeleted && String(toTheSecond(stored.UpdateDate)) >= String(deletedOn)
      if (wentWithIt) table.change(stored, { IsDeleted: false })
    }
    const linked = table.with(of, id).filter(({ IsDeleted }) => !IsDeleted)
    const isTaken = (link: AnyRow) => choices[Number(link[column])] === false
    takeBack(name, linked.filter(isTaken))
    for (const link of linked.filter((other) => !isTaken(other))) {
      const asTheServiceHasIt = { IsSync: false, Changed: link.Changed ?? (link.IsSync === false ? undefined : '') }
      const again = deletedOn === undefined ? asTheServiceHasIt : broughtBack(name, link, deletedOn)
      table.change(link, { UpdateDate: GetCurrentDate(), ...again })
    }
    const known = linked.map((link) => Number(link[column]))
    storeOwn(
      name,
      chosenIDs([], choices)
        .filter((chosen) => !known.includes(chosen))
        .map(create),
    )
  })
