import { timeText } from './clock'
import { isObject, matches, numberOf, objectsOf, textOf, type Json, type Row } from './json'
import { definitionOf, isTableName, tableNames, type TableName } from './tables'

/** Ids given by the stand-in start here; the world's schools and classes have well-known ones below, users above. */
const firstFreeID = 10_001
const firstUserID = 100_000_000

/** All stored rows. A change replaces a row, so that a row once read stays as it was. */
export class Data {
  private rows = new Map<TableName, Map<number, Row>>()
  /** Sorted and chosen rows, until the next change. */
  private lists = new Map<string, readonly Row[]>()
  private nextID = firstFreeID
  /** Which row each upload of a device became: the same one again after a lost answer. */
  uploads = new Map<string, number>()
  /** Called after each change. */
  onChange: () => void = () => undefined

  constructor(readonly now: () => Date) {}

  private table(name: TableName) {
    const found = this.rows.get(name)
    if (found) return found
    const created = new Map<number, Row>()
    this.rows.set(name, created)
    return created
  }

  private put(name: TableName, id: number, row: Row) {
    this.table(name).set(id, row)
    if (this.lists.size > 0) this.lists.clear()
    this.onChange()
    return row
  }

  get(name: TableName, id: Json | undefined): Row | undefined {
    return this.table(name).get(numberOf(id))
  }

  all(name: TableName): Row[] {
    return [...this.table(name).values()]
  }

  find(name: TableName, wanted: Row): Row[] {
    return this.all(name).filter((row) => matches(row, wanted))
  }

  /** Rows as downloads walk through them: oldest change first. */
  byUpdateDate(name: TableName): readonly Row[] {
    return this.list(name, () =>
      this.all(name)
        .map((row) => ({ row, date: textOf(row.UpdateDate) }))
        .sort((a, b) => (a.date < b.date ? -1 : a.date > b.date ? 1 : 0))
        .map(({ row }) => row),
    )
  }

  /** A list that is made once and kept under its name until something changes. */
  list(name: string, make: () => readonly Row[]): readonly Row[] {
    const known = this.lists.get(name) ?? make()
    this.lists.set(name, known)
    return known
  }

  isDeleted(name: TableName, row: Row) {
    const { deleted } = definitionOf(name)
    return deleted !== undefined && Boolean(row[deleted])
  }

  present(name: TableName, wanted: Row = {}): Row[] {
    return this.find(name, wanted).filter((row) => !this.isDeleted(name, row))
  }

  /** Stores a new row. Its id, its dates and the mark of deletion are filled in where they are missing. */
  insert(name: TableName, values: Row): Row {
    const { id: key, deleted } = definitionOf(name)
    const id = numberOf(values[key]) || this.nextID++
    if (id < firstUserID) this.nextID = Math.max(this.nextID, id + 1)
    const now = timeText(this.now())
    const row: Row = {
      ...(deleted ? { [deleted]: false } : {}),
      CreateDate: now,
      UpdateDate: now,
      ...values,
      [key]: id,
    }
    return this.put(name, id, row)
  }

  /** Changes a row and stamps it with the present time. */
  change(name: TableName, id: Json | undefined, values: Row): Row | undefined {
    const known = this.get(name, id)
    if (!known) return undefined
    const { id: key } = definitionOf(name)
    return this.put(name, numberOf(id), {
      ...known,
      UpdateDate: timeText(this.now()),
      ...values,
      [key]: known[key],
    })
  }

  /** Marks a row as deleted; it stays, so that devices hear of it. */
  remove(name: TableName, id: Json | undefined): Row | undefined {
    return this.change(name, id, { [definitionOf(name).deleted ?? 'IsDeleted']: true })
  }

  /** The school and, where there is one, the semester to which a row belongs. */
  placeOf(name: TableName, row: Row | undefined): { school: number; semester?: number } | undefined {
    if (!row) return undefined
    if (name === 'School') return { school: numberOf(row.SchoolID) }
    const { belongs } = definitionOf(name)
    if (!belongs || !isTableName(belongs[1])) return undefined
    const place = this.placeOf(belongs[1], this.get(belongs[1], row[belongs[0]]))
    return place && name === 'Semester' ? { ...place, semester: numberOf(row.SemesterID) } : place
  }

  toJson(): Row {
    return {
      nextID: this.nextID,
      uploads: [...this.uploads],
      tables: Object.fromEntries(tableNames.map((name) => [name, this.all(name)])),
    }
  }

  load(stored: Json | undefined) {
    this.clear()
    if (!isObject(stored) || !isObject(stored.tables)) return false
    for (const name of tableNames) {
      const { id } = definitionOf(name)
      for (const row of objectsOf(stored.tables[name])) this.table(name).set(numberOf(row[id]), row)
    }
    this.nextID = Math.max(numberOf(stored.nextID), firstFreeID)
    const uploads = Array.isArray(stored.uploads) ? stored.uploads : []
    this.uploads = new Map(
      uploads.flatMap((entry) => (Array.isArray(entry) ? [[textOf(entry[0]), numberOf(entry[1])]] : [])),
    )
    return true
  }

  clear() {
    this.rows.clear()
    this.lists.clear()
    this.uploads.clear()
    this.nextID = firstFreeID
  }
}
