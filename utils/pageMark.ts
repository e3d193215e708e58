/**
 * What tells a page of records from others: its length and its two ends. A service or a cache that gives the same page twice
 * in a row would go on like that for ever.
 */
export const markOfPage = (page: readonly unknown[]) => JSON.stringify([page.length, page[0], page.at(-1)])
