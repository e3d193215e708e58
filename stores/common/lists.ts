/** A row unless it is marked as deleted; an empty mark counts as not deleted. */
export const live = <Row extends { readonly IsDeleted?: boolean | null }>(row: Row | undefined) =>
  row?.IsDeleted ? undefined : row

/** Stored dates differ in their form and in what follows the seconds. */
export const toTheSecond = (date: unknown) =>
  typeof date === 'string' ? date.slice(0, 19).replace('T', ' ') : undefined

/** The row that was made at this moment: who made it finds it again, whatever id the service has given it. */
export const madeAt = <Row extends { readonly CreateDate?: string }>(rows: readonly Row[], date: unknown) =>
  rows.find(({ CreateDate }) => toTheSecond(CreateDate) === toTheSecond(date))

/** Keeps the first item for each value of a field. */
export function DistinctByProp<Item>(items: readonly Item[], field: keyof Item) {
  const seen = new Set<unknown>()
  return items.filter((item) => !seen.has(item[field]) && seen.add(item[field]))
}

/** Some operations tell "nothing" from an empty list. */
export const orNothing = <Item>(items: readonly Item[]) => (items.length > 0 ? items : undefined)

/** Sorts by a stored date, which compares as a text; items of the same date keep their order. */
export const newestFirst = <Item>(items: readonly Item[], dateOf: (item: Item) => string | undefined) =>
  [...items].sort((a, b) => {
    const first = dateOf(a) ?? ''
    const second = dateOf(b) ?? ''
    return Number(first < second) - Number(first > second)
  })

/** By their ids: the service counts upwards, while dates come from the phones that wrote them. */
export const lastMadeFirst = <Item>(items: readonly Item[], idOf: (item: Item) => number) =>
  [...items].sort((a, b) => idOf(b) - idOf(a))

/** Plain copies for screens that change what they show; only filled fields are in them. */
export const ConvertRealmToArray = <Row extends object>(rows: readonly Row[]) =>
  rows.map((row): { -readonly [Field in keyof Row]: Row[Field] } => ({ ...row }))
