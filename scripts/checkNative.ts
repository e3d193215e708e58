import { spawnSync } from 'node:child_process'
import { cpSync, mkdtempSync, rmSync, symlinkSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

import { root } from './build'
import { standinSettings } from './standinSettings'

/** Generates the native projects in a copy, so that a phone build never starts from a broken configuration. */
const copy = mkdtempSync(join(tmpdir(), 'native-'))
for (const name of ['app.config.ts', 'package.json', 'tsconfig.json', 'config', 'assets', 'index.ts']) {
  cpSync(join(root, name), join(copy, name), { recursive: true })
}
symlinkSync(join(root, 'node_modules'), join(copy, 'node_modules'))
const { status } = spawnSync(join(root, 'node_modules/.bin/expo'), ['prebuild', '--no-install'], {
  cwd: copy,
  stdio: 'inherit',
  env: { ...process.env, ...standinSettings('http://localhost'), CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
})
rmSync(copy, { recursive: true, force: true })
process.exit(status ?? 1)
