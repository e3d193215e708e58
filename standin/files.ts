/*
 * Keeps uploaded files and gives them back by name, together with a content type derived from the
 * name's extension. What add returns is the key that get expects. A lookup tries the folder, then
 * memory, then the samples of the world, so those samples are still found after clear.
 */
import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { basename, extname, join } from 'node:path'

import { sampleFile } from './world/samples'

export interface StoredFile {
  type: string
  bytes: Buffer
}

const types: Readonly<Record<string, string>> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.txt': 'text/plain; charset=utf-8',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.jpeg': 'image/jpeg',
  '.gif': 'image/gif',
  '.webp': 'image/webp',
  '.svg': 'image/svg+xml',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.woff': 'font/woff',
  '.woff2': 'font/woff2',
  '.wasm': 'application/wasm',
  '.webmanifest': 'application/manifest+json',
  '.pdf': 'application/pdf',
  '.mp3': 'audio/mpeg',
  '.m4a': 'audio/mp4',
  '.wav': 'audio/wav',
  '.mp4': 'video/mp4',
  '.webm': 'video/webm',
}

/**
 * The case of the extension doesn't matter: "Photo.JPG" gives image/jpeg. An unknown or absent one
 * counts as plain bytes.
 */
export const typeOf = (name: string) => types[extname(name).toLowerCase()] ?? 'application/octet-stream'

/** What teachers have uploaded, under names that nobody guesses; in a folder when one is given, else in memory. */
export class Files {
  /**
   * Filled only when there is no folder.
   */
  private inMemory = new Map<string, StoredFile>()

  constructor(private readonly folder?: string) {}

  /** Stores a file and gives the last part of its address. */
  add(name: string, bytes: Buffer): string {
    // Time and a random number go into the hash along with the bytes, so the same file uploaded
    // twice gets two names.
    const mark = createHash('sha256').update(`${Date.now()}${Math.random()}`).update(bytes).digest('hex').slice(0, 24)
    // The extension is kept, since get derives the type from it: "Plan.PDF" ends in ".pdf".
    const stored = `${mark}${extname(name)
      .toLowerCase()
      .replace(/[^.a-z0-9]/g, '')}`
    if (this.folder) {
      // Made at each upload, because clear removes the folder itself.
      mkdirSync(this.folder, { recursive: true })
      writeFileSync(join(this.folder, stored), bytes)
    } else this.inMemory.set(stored, { type: typeOf(name), bytes })
    return stored
  }

  /** An uploaded file, or one of those that belong to the world from the start ("landscape-7.png"). */
  get(name: string): StoredFile | undefined {
    // Only the last part of a path counts: "a/b.png" is looked up as "b.png".
    const safe = basename(name)
    const path = this.folder && join(this.folder, safe)
    // With an empty name the path would be the folder itself, which can't be read as a file.
    if (path && safe !== '' && existsSync(path)) return { type: typeOf(safe), bytes: readFileSync(path) }
    const known = this.inMemory.get(safe)
    if (known) return known
    const sample = sampleFile(safe)
    return sample && { type: typeOf(safe), bytes: sample }
  }

  clear() {
    this.inMemory.clear()
    // With force, a folder that was never made is no error.
    if (this.folder) rmSync(this.folder, { recursive: true, force: true })
  }
}
