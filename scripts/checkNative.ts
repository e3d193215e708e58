/*
 * Lets Expo generate the Android and iOS projects in a temporary folder and searches the generated
 * files for the settings that the application relies on. Each entry of the list pairs a file with
 * a pattern, and an entry without a match is reported by its description. The steps depend on
 * their order: copy, link, generate, read, delete, and only then exit.
 */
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
  [
    'push packages that compile there',
    'ios/Podfile.properties.json',
    /"ios.forceStaticLinking": .*RNFBApp.*RNFBMessaging/,
  ],
  [
    'our start picture',
    `${androidMain}/res/values/colors.xml`,
    new RegExp(`"splashscreen_background">${colors.colorPrimary}<`),
  ],
  [
    'no drawing over other applications',
    `${androidMain}/AndroidManifest.xml`,
    /SYSTEM_ALERT_WINDOW" tools:node="remove"/,
  ],
  ['no advertising id on Android', `${androidMain}/AndroidManifest.xml`, /AD_ID" tools:node="remove"/],
  ['no advertising id on iPhones', 'ios/Podfile', /^\$RNFirebaseAnalyticsWithoutAdIdSupport = true$/m],
  [
    'no right to read the photos of the phone',
    `${androidMain}/AndroidManifest.xml`,
    /^(?![^]*READ_MEDIA_(IMAGES|VIDEO|AUDIO))[^]*READ_MEDIA_VISUAL_USER_SELECTED" tools:node="remove"/,
  ],
  [
    'upright screens on tablets',
    `${androidMain}/AndroidManifest.xml`,
    /ALLOW_RESTRICTED_RESIZABILITY" android:value="true"/,
  ],
  [
    'our sign beside push messages',
    `${androidMain}/AndroidManifest.xml`,
    /default_notification_icon" android:resource="@drawable\/push"/,
  ],
  ['our sign itself', `${androidMain}/res/drawable-xxxhdpi/push.png`, /PNG/],
  ['an icon that Android may cut', `${androidMain}/res/mipmap-anydpi-v26/ic_launcher.xml`, /ic_launcher_foreground/],
  ['scenes, which an iPhone asks for at the start', 'ios/app/Info.plist', /EXExpoAppSceneDelegate/],
  ['the question before a picture is saved on an iPhone', 'ios/app/Info.plist', /NSPhotoLibraryAddUsageDescription/],
  ['no mirrored screens', `${androidMain}/AndroidManifest.xml`, /android:supportsRtl="false"/],
]

/** Generates the native projects in a copy, so that a phone build never starts from a broken configuration. */
const copy = mkdtempSync(join(tmpdir(), 'native-'))
// Expo writes the projects into its working folder, so the copy keeps them out of the repository.
// A file that the configuration comes to need has to be added to this list.
for (const name of ['app.config.ts', 'package.json', 'tsconfig.json', 'config', 'assets', 'index.ts']) {
  cpSync(join(root, name), join(copy, name), { recursive: true })
}
// A link is enough for the packages. Deleting the copy later removes the link and not the packages
// behind it.
symlinkSync(join(root, 'node_modules'), join(copy, 'node_modules'))
const { status } = spawnSync(join(root, 'node_modules/.bin/expo'), ['prebuild', '--no-install'], {
  cwd: copy,
  stdio: 'inherit',
  // An iPhone's folder is called after the application.
  env: {
    ...process.env,
    ...standinSettings('http://localhost'),
    APP_NAME: 'app',
    CI: '1',
    EXPO_OFFLINE: '1',
    EXPO_NO_TELEMETRY: '1',
  },
})
/**
 * After a failed generation the files may not be there to read, so nothing is searched and the
 * exit code alone tells of the failure. A pattern sees the whole file: the one for photos fails if
 * READ_MEDIA_IMAGES stands anywhere in the manifest, even when the wanted line is there.
 */
const missing =
  status === 0 ? expected.filter(([, file, words]) => !words.test(readFileSync(join(copy, file), 'utf8'))) : []
// This has to come before process.exit, after which nothing more runs.
rmSync(copy, { recursive: true, force: true })
for (const [what, file] of missing) console.error(`✖ ${what}: missing in ${file}`)
// Two missing settings give 1, a complete project gives 0, a failed generation passes on its own
// code, and a null status, as after a signal, becomes 1.
process.exit(missing.length > 0 ? 1 : (status ?? 1))
