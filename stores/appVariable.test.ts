import { briskoHostUrl, supportCell } from '../config/constants'
import { db } from '../database/db'
import { openTestDatabase } from '../tests/support/database'
import { AppVariable } from './appVariable'

let device: ReturnType<typeof openTestDatabase>
beforeEach(() => (device = openTestDatabase()))

let lastID = 0
const setting = (name: string, Value: string | null, more = {}) => ({
  AppVariableID: ++lastID,
  Key: `Environment.${name}`,
  Value,
  ...more,
})

test('a setting is the first live one with exactly its key; an empty value counts as missing', () => {
  AppVariable.ReplaceAll([
    setting('LoginType', 'old', { IsDelete: true }),
    setting('logintype', 'another key'),
    setting('LoginType', 'Email'),
    setting('LoginType', 'Cellphone'),
    setting('HostUrl', ''),
    setting('SupportCell', ''),
    setting('HostCoreUrl', 'http://core.example/Path'),
    setting('HostSsoUrl', 'sso.example'),
  ])
  expect(AppVariable.GetLoginType()).toBe('Email')
  expect(AppVariable.GetByKey('Environment.HostUrl')).toBeDefined()
  expect([AppVariable.GetHostUrl(), AppVariable.GetHostSsoUrl()]).toEqual([undefined, undefined])
  expect(AppVariable.GetHostCoreUrl()).toBe('https://core.example/Path')
  expect([AppVariable.GetSupportCellKey(), AppVariable.GetHostBriskoUrl()]).toEqual([supportCell, briskoHostUrl])
})

test('only a usable list replaces the stored settings, and as a whole', () => {
  AppVariable.ReplaceAll([setting('HostUrl', 'https://one.example'), setting('HostSsoUrl', 'https://sso.example')])
  AppVariable.ReplaceAll([])
  AppVariable.ReplaceAll([{ Key: 'Environment.HostUrl', Value: 'https://no-id.example' }])
  device.whileStorageFails(() => {
    expect(() => AppVariable.ReplaceAll([setting('HostUrl', 'https://two.example')])).toThrow()
  })
  expect([AppVariable.GetHostUrl(), AppVariable.GetHostSsoUrl()]).toEqual([
    'https://one.example',
    'https://sso.example',
  ])

  AppVariable.ReplaceAll([setting('HostUrl', 'https://two.example')])
  db.DeleteAllTable({ unsentToo: true })
  device.restart()
  expect([AppVariable.GetHostUrl(), AppVariable.GetHostSsoUrl()]).toEqual(['https://two.example', undefined])
})

test.each([
  ['{"not": "a list"}', undefined],
  ['no JSON', undefined],
  ['', undefined],
  ['[]', []],
  ['[null, {"Img": "a.png", "Link": {}}]', [{ Img: 'a.png' }]],
])('banners from %j', (value, banners) => {
  AppVariable.ReplaceAll([setting('SliderTchrDataList', value)])
  expect(AppVariable.GetSliderTchrDataList()).toEqual(banners)
})
