/*
 * Checks how `readBuildSettings` treats missing settings and flags, and that the example file and
 * `settingKinds` name the same settings.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'

import { readBuildSettings, settingKinds } from './buildSettings'

/**
 * Just the settings without a default. A new one of these belongs here too, or the flag cases
 * throw.
 */
const given = {
  APP_NAME: 'a',
  PACKAGE_NAME: 'b',
  DEFAULT_LOCALE: 'fa',
  API_URL: 'c',
  API_HTTPS_URL: 'd',
  UPLOAD_URL: 'e',
  USERID_PUBLIC: '7',
  TOKEN_PUBLIC: 'f',
  NEWS_TEXT_CLASS: 'g',
}

test('a build without a required setting stops with its name', () => {
  // Undefined and empty both count as missing, and the names follow the order of `settingKinds`.
  expect(() => readBuildSettings({ ...given, TOKEN_PUBLIC: undefined, API_URL: '' })).toThrow(/API_URL, TOKEN_PUBLIC/)
})

test.each([
  ['1', 1],
  ['2', 2],
  ['0', 0],
  ['true', 0],
  [undefined, 0],
])('the flag %p reads as %p', (text, value) => {
  expect(readBuildSettings({ ...given, IS_KELVORA_APP: text }).IS_KELVORA_APP).toBe(value)
})

test('the example names every setting once', () => {
  const example = readFileSync(join(__dirname, '../.env.example'), 'utf8')
  const named = [...example.matchAll(/^([A-Z_\d]+)=/gm)].map(([, name]) => name)
  // Sorted lists are compared, not sets, so a name written twice fails as well.
  expect(named.filter((name) => !name?.startsWith('GOOGLE_')).sort()).toEqual(Object.keys(settingKinds).sort())
})
