import { hostUrlHttps, isDebugCode, isTestHostUrl, TypesOfTesting } from '../config/constants'
import { settings as build } from '../config/settings'
import { APPVARIABLE } from '../database/tables/appVariable'
import { AppVariable } from '../stores/appVariable'
import { openTestDatabase } from '../tests/support/database'
import { ConfigVariableInfo, getUrlWithHttpsOrHttp, HeaderModel, isCheckIsEmptyAppVariableTable } from './header'

const { Keys_HostUrl, Keys_HostFileUrl, Keys_LoginType } = APPVARIABLE.KEYS
let settings = 0
const set = (Key: string, Value: string) => AppVariable.InsertList([{ AppVariableID: ++settings, Key, Value }])

beforeEach(() => {
  openTestDatabase()
  HeaderModel.setHostUrl()
})

test.each([
  ['HTTP://Host.IR/Api/', 'https://host.ir/api/'],
  ['https://Host.ir/', 'https://host.ir/'],
  ['http://localhost:8081/api-host/', 'http://localhost:8081/api-host/'],
  [undefined, undefined],
])('%s is reached as %s', (address, reached) => expect(getUrlWithHttpsOrHttp(address)).toBe(reached))

test('the hosts are those of the service’s settings, never over plain http, else those of the build', () => {
  expect(HeaderModel.getHostUrl()).toBe(hostUrlHttps)
  expect(isCheckIsEmptyAppVariableTable()).toBe(true)
  set(Keys_HostUrl, 'http://Api.ir/')
  set(Keys_HostFileUrl, 'http://Files.ir/')
  set(Keys_LoginType, 'Email')
  expect(ConfigVariableInfo()).toBe(false)
  expect(HeaderModel.getHostUrl()).toBe('https://api.ir/')
  expect(HeaderModel.getFileHostUrl()).toBe('https://Files.ir/GetFile.aspx')
  expect(isCheckIsEmptyAppVariableTable()).toBe(false)
  expect(HeaderModel.getIsLoginCellphone()).toBe(false)
  // A build that is made for mobile numbers stays with them.
  const replaced = jest.replaceProperty(build, 'LOGIN_BY_CELLPHONE', 1)
  ConfigVariableInfo()
  expect(HeaderModel.getIsLoginCellphone()).toBe(true)
  replaced.restore()
})

test('an access code switches its mode on and off; anything else does nothing', () => {
  const heard: boolean[] = []
  const type = (typed: string) =>
    HeaderModel.setConfigSecretCode(typed, (isOn) => void heard.push(isOn), TypesOfTesting[1])
  type('')
  type('12345')
  expect(heard).toEqual([])
  type(isTestHostUrl)
  expect(HeaderModel.getTypeOfTesting()).toBe(TypesOfTesting[1])
  type(isDebugCode)
  expect(HeaderModel.getTypeOfTesting()).toBeUndefined()
  expect(heard).toEqual([true, false])
})

test('the device is named in a form that fits into addresses', () => {
  HeaderModel.setUserAgent('Mozilla/5.0 (Linux; Android 10)')
  expect(HeaderModel.getUserAgent()).toBe('Mozilla_5.0_(Linux__Android_10)_appv_4.00_platformapp_teacher_pt=0')
})
