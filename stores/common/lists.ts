/** A row unless it is marked as deleted; an empty mark counts as not deleted. */
export const live = <Row extends { readonly IsDeleted?: boolean | null }>(row: Row | undefined) =>
  row?.IsDeleted ? undefined : row

/** Keeps the first item for each value of a field. */
export function DistinctByProp<Item>(items: readonly Item[], field: keyof Item) {
  const seen = new Set<unknown>()
  return items.filter((item) => !seen.has(item[field]) && seen.add(item[field]))
}

/** Some operations tell "nothing" from an empty list. */
export const orNothing = <Item>(items: readonly Item[]) => (items.length > 0 ? items : undefined)

/** The day of a stored date, as a pattern for `like`. */
export const onDay = (date: string) => `${date.slice(0, 10)}*`

/** Plain copies for screens that change what they show; only filled fields are in them. */
export const ConvertRealmToArray = <Row extends object>(rows: readonly Row[]) =>
  rows.map((row): { -readonly [Field in keyof Row]: Row[Field] } => ({ ...row }))
