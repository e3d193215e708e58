import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { join } from 'node:path'

import { root } from './build'

const folder = join(root, 'bench')
const run = (command: string, args: readonly string[], cwd: string) => {
  const { status } = spawnSync(command, args, { cwd, stdio: 'inherit' })
  if (status !== 0) process.exit(status ?? 1)
}

/** `npm run bench`: the database against plain SQLite, and the first download of a school. The first run compiles that, which takes a minute. */
if (!existsSync(join(folder, 'node_modules'))) run('npm', ['install', '--no-audit', '--no-fund'], folder)
for (const script of ['bench/run.ts', 'bench/firstDownload.ts']) {
  run(join(root, 'node_modules/.bin/tsx'), ['--require', './bench/withoutPhone.cjs', script], root)
}
