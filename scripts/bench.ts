import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { join } from 'node:path'

import { root, tool } from './build'

const folder = join(root, 'bench')

/**
 * `npm run bench`: sizes, the first screen, the database against plain SQLite, the first download of a school. The first
 * run compiles that SQLite, which takes a minute.
 */
if (!existsSync(join(folder, 'node_modules'))) {
  const { status } = spawnSync('npm', ['install', '--no-audit', '--no-fund'], { cwd: folder, stdio: 'inherit' })
  if (status !== 0) process.exit(status ?? 1)
}
tool('tsx', ['scripts/bundles.ts'])
for (const name of ['firstScreen', 'lesson', 'run', 'firstDownload']) {
  tool('tsx', ['--require', './bench/withoutPhone.cjs', `bench/${name}.ts`])
}
