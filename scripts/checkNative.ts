import { spawnSync } from 'node:child_process'
import { cpSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

import { colors } from '../config/colors'
import { root } from './build'
import { standinSettings } from './standinSettings'

const androidMain = 'android/app/src/main'

/** What has to stand in the generated projects. A plugin that a new version renames leaves it out without a word. */
const expected: readonly [what: string, file: string, words: RegExp][] = [
  ['static frameworks on iPhones', 'ios/Podfile.properties.json', /"ios.useFrameworks": "static"/],
  ['push packages that compile there', 'ios/Podfile.properties.json', /"ios.forceStaticLinking": .*RNFBApp.*RNFBMessaging/],
  ['our start picture', `${androidMain}/res/values/colors.xml`, new RegExp(`"splashscreen_background">${colors.colorPrimary}<`)],
  ['no drawing over other applications', `${androidMain}/AndroidManifest.xml`, /SYSTEM_ALERT_WINDOW" tools:node="remove"/],
  ['no mirrored screens', `${androidMain}/AndroidManifest.xml`, /android:supportsRtl="false"/],
]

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
const missing = status === 0 ? expected.filter(([, file, words]) => !words.test(readFileSync(join(copy, file), 'utf8'))) : []
rmSync(copy, { recursive: true, force: true })
for (const [what, file] of missing) console.error(`✖ ${what}: missing in ${file}`)
process.exit(missing.length > 0 ? 1 : (status ?? 1))
