/*
 * Renders the stored rows of one table as an HTML page for looking into the data, with links to
 * the other tables and their row counts. The query names the table, the newest rows are cut to a
 * fixed number, and the columns are derived from just those rows.
 */
import type { Data } from './data'
import type { Answer } from './http'
import type { Json } from './json'
import { isTableName, tableNames } from './tables'

/**
 * `<` becomes `&#60;`, so that stored text shows as text instead of being read as markup.
 */
const safe = (text: string) => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`)
const cell = (value: Json | undefined) =>
  safe(value == null ? '' : typeof value === 'object' ? JSON.stringify(value) : String(value))

/** Columns that nobody needs to see on a screen. */
const secret = new Set(['Token', 'Password'])
const shownRows = 200

/** The stored rows of one table, the latest changes first. */
export function rowsPage(data: Data, query: URLSearchParams): Answer {
  const wanted = query.get('table') ?? ''
  // A missing or unknown name falls back to a table that exists.
  const name = isTableName(wanted) ? wanted : 'School'
  // `reverse` works in place, so it gets a copy and leaves the list from `data` in its order.
  const rows = [...data.byUpdateDate(name)].reverse()
  const shown = rows.slice(0, shownRows)
  // Rows of one table can differ in their keys, hence the union, in order of first appearance.
  const columns = [...new Set(shown.flatMap((row) => Object.keys(row)))].filter((column) => !secret.has(column))
  const links = tableNames.map(
    (table) =>
      `<a href="?table=${table}"${table === name ? ' aria-current="page"' : ''}>${table} <b>${data.all(table).length}</b></a>`,
  )
  const body = shown.map((row) => `<tr>${columns.map((column) => `<td>${cell(row[column])}</td>`).join('')}</tr>`)
  return {
    type: 'text/html; charset=utf-8',
    body: `<!doctype html><html lang="en"><meta charset="utf-8"><title>${name}</title>
<style>
body{font:14px system-ui,sans-serif;margin:24px;color:#222}nav a{display:inline-block;margin:0 12px 6px 0;color:#2a2aa0;text-decoration:none}
nav a[aria-current]{font-weight:bold;text-decoration:underline}nav b{color:#888;font-weight:normal}
table{border-collapse:collapse;margin-top:12px}th,td{border:1px solid #ddd;padding:4px 8px;text-align:start;white-space:nowrap;max-width:340px;overflow:hidden;text-overflow:ellipsis}
th{background:#f4f4fa;position:sticky;top:0}
</style><nav>${links.join('')}</nav><h1>${name}</h1>
<p>${rows.length} rows${rows.length > shownRows ? `, the latest ${shownRows} shown` : ''}</p>
<table><tr>${columns.map((column) => `<th>${safe(column)}</th>`).join('')}</tr>${body.join('')}</table></html>`,
  }
}
