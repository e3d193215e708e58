import { readdirSync, statSync } from 'node:fs'
import { join } from 'node:path'

import { exportApp, root } from './build'

const folder = join(root, 'dist/bundles')

/** All files below a folder with their sizes. */
const filesIn = (path: string): { path: string; size: number }[] =>
  readdirSync(path, { withFileTypes: true }).flatMap((entry) => {
    const inner = join(path, entry.name)
    return entry.isDirectory() ? filesIn(inner) : [{ path: inner, size: statSync(inner).size }]
  })

/** `npm run bundles`: what goes into the phones' packages, as Hermes bytecode, and the browser version. */
exportApp(['android', 'ios', 'web'], folder)
for (const platform of ['android', 'ios', 'web']) {
  const scripts = filesIn(join(folder, '_expo/static/js', platform))
  const size = scripts.reduce((sum, file) => sum + file.size, 0)
  const isBytecode = scripts.some(({ path }) => path.endsWith('.hbc'))
  if (platform !== 'web' && !isBytecode) throw new Error(`The ${platform} bundle is no bytecode.`)
  console.log(`${platform}: ${(size / 1024 / 1024).toFixed(2)} MB${isBytecode ? ' of bytecode' : ''}`)
}
