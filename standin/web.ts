import { existsSync, readFileSync, statSync } from 'node:fs'
import { join, normalize } from 'node:path'

import { typeOf } from './files'
import type { Answer } from './http'

/**
 * The exported browser version. Files with a mark of their content in the name are kept for good; the others are
 * asked for again each time, and sent again only when they have changed.
 */
export function webFile(root: string, path: string, knownMark: string | undefined): Answer | undefined {
  const wanted = join(root, normalize(`/${decodeURIComponent(path)}`))
  const isFile = existsSync(wanted) && statSync(wanted).isFile()
  // An address of the application itself, opened or reloaded: it finds its own way from the start page.
  const file = isFile ? wanted : /\.\w+$/.test(path) ? undefined : join(root, 'index.html')
  if (!file || !existsSync(file)) return undefined

  const { mtimeMs, size } = statSync(file)
  const mark = `"${Math.round(mtimeMs).toString(36)}-${size.toString(36)}"`
  const isLasting = /[.-][0-9a-f]{16,}\./.test(file)
  const headers = { ETag: mark, 'Cache-Control': isLasting ? 'public, max-age=31536000, immutable' : 'no-cache' }
  if (knownMark === mark) return { status: 304, headers }
  return { type: typeOf(file), headers, body: readFileSync(file) }
}
