import { spawnSync } from 'node:child_process'
import { existsSync, readdirSync } from 'node:fs'
import { join } from 'node:path'

import { root, tool } from './build'

const folder = join(root, 'bench')

/**
 * `npm run bench`: how large the application is and how fast. Each file in `bench/` is a measurement; `npm run bench --
 * lesson database` runs only those two. The first run compiles SQLite, which takes a minute.
 */
const measurements = readdirSync(folder).flatMap((file) => (file.endsWith('.ts') ? [file.slice(0, -'.ts'.length)] : []))
const chosen = process.argv.slice(2)
const unknown = chosen.filter((name) => !measurements.includes(name))
if (unknown.length > 0) {
  console.error(`There is no measurement ${unknown.join(', ')}, only: ${measurements.join(', ')}.`)
  process.exit(1)
}

if (!existsSync(join(folder, 'node_modules'))) {
  const { status } = spawnSync('npm', ['install', '--no-audit', '--no-fund'], { cwd: folder, stdio: 'inherit' })
  if (status !== 0) process.exit(status ?? 1)
}
if (chosen.length === 0) tool('tsx', ['scripts/bundles.ts'])
for (const name of chosen.length > 0 ? chosen : measurements) {
  tool('tsx', ['--require', './bench/withoutPhone.cjs', `bench/${name}.ts`])
}
