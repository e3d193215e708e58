/*
 * Tests the web sections and their addresses with the web view replaced by a mock that draws
 * nothing. The mock keeps its latest props in `mockFrame`, and the tests play the phone by calling
 * the handlers in them; `mockReport` does the same for the connection. Before each test the
 * database gets the hosts of the service and the store gets teacher 7 with a token, on which the
 * expected headers and addresses rest.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ReactElement } from 'react'
import type { WebViewProps } from 'react-native-webview'

import { setToken, setUserID } from '../../state/actions'
import { store } from '../../state/store'
import { AppVariable } from '../../stores/appVariable'
import { openTestDatabase } from '../../tests/support/database'
import { InStore } from '../../tests/support/InStore'
import { fa } from '../../texts/fa'
import { openLink } from '../../utils/links'
import { addressFor, managementReport_WebAppUrl, onlineExam_WebAppUrl, plainAddress } from './addresses'
import { Tamrik } from './sections'
import { WebSection } from './WebSection'

let mockFrame: WebViewProps
const mockReload = jest.fn()
jest.mock('react-native-webview', () => ({
  // Filling the ref during render lets the section's reload reach `mockReload`.
  WebView: ({ ref, ...props }: WebViewProps & { ref: { current: unknown } }) => {
    mockFrame = props
    ref.current = { reload: mockReload }
    return null
  },
}))
let mockReport: (now: { isConnected: boolean }) => void
jest.mock('../../platform/connectivity', () => ({
  getConnectivity: async () => ({ isConnected: true }),
  // Only keeps the listener: nothing is reported until a test does so.
  onConnectivity: (listener: typeof mockReport) => {
    mockReport = listener
    return () => undefined
  },
}))
jest.mock('../../platform/clipboard', () => ({ copyText: jest.fn() }))
jest.mock('../../utils/permissions', () => ({ RequestPermissionStorage: async () => true }))
jest.mock('../../utils/links', () => ({
  ...jest.requireActual('../../utils/links'),
  openLink: jest.fn(async () => true),
}))
jest.mock('../../utils/useHardwareBack', () => ({ useHardwareBack: () => undefined }))
jest.mock('../../navigation/navigation', () => ({ useClose: () => jest.fn(), useIsOpen: () => () => true }))

const exams = 'https://exams.example/app'
const exercises = 'https://exercises.example/app'

beforeEach(() => {
  openTestDatabase()
  // Clears the calls but keeps the implementations, so `openLink` goes on answering true.
  jest.clearAllMocks()
  // These settings decide which hosts belong to the service; an address elsewhere gets no headers.
  AppVariable.InsertList([
    { AppVariableID: 1, Key: 'Environment.HostOnlineExamUrl', Value: exams },
    { AppVariableID: 2, Key: 'Environment.HostTamrikTeacherUrl', Value: exercises },
    { AppVariableID: 3, Key: 'Environment.ReportPanelTeacherUrl', Value: exams },
  ])
  store.dispatch(setUserID(7))
  store.dispatch(setToken('secret'))
})
// Stands here and not in the tests, so that real timers return even after one has failed.
afterEach(() => jest.useRealTimers())

const show = (section: ReactElement) => render(section, { wrapper: InStore })
const open = (address: string) => show(<WebSection address={plainAddress(address)} />)

/**
 * Load events read `url` and messages read `data`; holding the same text in both, one event serves
 * either handler.
 */
const event = (url: string) => ({ nativeEvent: { url, data: url } }) as never
/** A phone calls a failed page loaded first. */
function fail() {
  mockFrame.onLoad?.(event(exams))
  mockFrame.onLoadEnd?.(event(exams))
  mockFrame.onError?.(event(exams))
  mockFrame.onLoadEnd?.(event(exams))
}

// Hosts are compared whole and without regard to case. In the last address 'exams.example' is only
// the user name before the @, and the host is 'elsewhere.example'.
test.each([
  ['a section', exams, true],
  ['another page of its host', 'https://EXAMS.example/other', true],
  ['an open line', 'http://exams.example/app', false],
  ['another host', 'https://elsewhere.example/app', false],
  ['a host that only looks like it', 'https://exams.example.elsewhere.example/', false],
  ['a host behind a name', 'https://exams.example@elsewhere.example/', false],
])('%s hears who the teacher is only where that is safe', async (_, address, isTold) => {
  await open(address)
  expect(mockFrame.source).toEqual({ uri: address, headers: isTold ? { userId: '7', key: 'secret' } : undefined })
})

test.each([
  ['a first page opens outside after a second', 0],
  ['a deeper one waits for the connection', 2],
])('of the pages that fail online, %s', async (_, steps) => {
  await open(exams)
  jest.useFakeTimers()
  await act(async () => {
    // Each message names the same page with another hash, which the section takes for a step
    // within it.
    for (let step = 1; step <= steps; step += 1) mockFrame.onMessage?.(event(`${exams}#${step}`))
    fail()
    // 999 ms must not open anything yet; the single millisecond further down completes the second.
    await jest.advanceTimersByTimeAsync(999)
  })
  expect(openLink).not.toHaveBeenCalled()
  await act(() => jest.advanceTimersByTimeAsync(1))
  expect(jest.mocked(openLink).mock.calls).toEqual(steps === 0 ? [[exams]] : [])
  await act(async () => mockReport({ isConnected: true }))
  // A page handed to the browser isn't loaded again, while the deeper one reloads once when the
  // connection is reported.
  expect(mockReload).toHaveBeenCalledTimes(steps === 0 ? 0 : 1)
})

test('a page that has failed can be asked for again', async () => {
  await open(exams)
  await act(async () => fail())
  await fireEvent.press(screen.getByText(fa.global_retry))
  expect(mockReload).toHaveBeenCalledTimes(1)
  expect(screen.queryByText(fa.global_retry)).toBeNull()
})

test('a page that was asked for again at once stays as it is, whatever its first try would have led to', async () => {
  await open(exams)
  jest.useFakeTimers()
  await act(async () => fail())
  await fireEvent.press(screen.getByText(fa.global_retry))
  // The second try loads and goes two steps deep while the first failure's second runs out.
  // Neither that nor the connection reported afterwards may act on the old failure, so the one
  // reload is that of the button.
  await act(async () => {
    mockFrame.onLoad?.(event(exams))
    for (const step of [1, 2]) mockFrame.onMessage?.(event(`${exams}#${step}`))
    await jest.advanceTimersByTimeAsync(1000)
  })
  await act(async () => mockReport({ isConnected: true }))
  expect(openLink).not.toHaveBeenCalled()
  expect(mockReload).toHaveBeenCalledTimes(1)
})

// The mark is 'bbb': it counts in the path or at the start of the `server` value, but not inside a
// token such as 'xbbbx'.
test.each([
  ['a class on another server', 'https://classes.example/join?server=bbb2', true],
  ['a marked page of the service', `${exercises}/bbb?t=secret`, true],
  ['a step whose token holds the mark by chance', `${exercises}?sci=101&t=xbbbx#2`, false],
])('%s opens outside if it is marked', async (_, address, isOutside) => {
  await show(<Tamrik />)
  await act(async () => mockFrame.onMessage?.(event(address)))
  expect(jest.mocked(openLink).mock.calls).toEqual(isOutside ? [[address]] : [])
})

// The copy form keeps the names of all parameters and empties the values of user and tokens;
// school 101, semester 39 and endpoint 5 stay.
test('an address names caller, school and tokens; its copy form only where it leads', () => {
  const authenticationResultModel = { accessToken: 'a', refreshToken: 'r', endpointId: 5 }
  const caller = { userID: 7, currentSchool: { SchoolID: 101 }, currentSemesterID: 39, authenticationResultModel }
  expect(addressFor(onlineExam_WebAppUrl, caller)).toEqual({
    full: `${exams}?sci=101&sei=39&ui=7&ei=5&pt=0&t=a&r=r`,
    copyForm: `${exams}?sci=101&sei=39&ui=&ei=5&pt=0&t=&r=`,
  })
})

test('half a pictogram at the end of a name leaves the report its address', () => {
  // The flower takes two UTF-16 units, so the text has four, and cutting after three leaves half a
  // pair. `encodeURIComponent` throws on such a half, so it has to be replaced before encoding.
  const half = 'گل🌹'.slice(0, 3)
  const { full } = addressFor(managementReport_WebAppUrl, {
    data: { UserID: 7, LastName: half },
    currentSchool: { Name: half },
  })
  // Parsing decodes the names again: the letters survive and the half arrives as the replacement
  // character U+FFFD.
  const { searchParams } = new URL(full ?? '')
  expect([searchParams.get('userName'), searchParams.get('schoolName')]).toEqual(['گل\ufffd', 'گل\ufffd'])
})
