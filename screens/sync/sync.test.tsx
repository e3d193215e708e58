/*
 * Tests the step list, the download box and the sending page against the real progress listeners,
 * with navigation, download, sending and connectivity mocked. A test plays a run itself: `begin`
 * opens it on a listener and the function it returns ends it. What the screens do is read from
 * `mockSteps` and `mockRun`, which are emptied before each test. `mockParams` and
 * `mockIsConnected` are not reset, so a test that depends on them sets them before rendering.
 */
import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native'
import type { ReactElement } from 'react'
import { ScrollView } from 'react-native'

import { Type_Sync } from '../../config/constants'
import { screensKey } from '../../config/routes'
import type { SyncLightBoxParams } from '../../navigation/params/sync'
import { currentSession } from '../../server/session'
import * as kinds from '../../server/sync/progress'
import { store } from '../../state/store'
import { Attendance } from '../../stores/attendance'
import { Note } from '../../stores/note'
import { openTestDatabase } from '../../tests/support/database'
import { InStore } from '../../tests/support/InStore'
import * as keys from '../../texts/keys'
import { t } from '../../texts/translator'
import { StepList } from './StepList'
import { SyncData } from './SyncData'
import { SyncLightBox } from './SyncLightBox'

/**
 * Jest lifts `jest.mock` above the other statements and lets its factories use outer variables
 * only if their names begin with "mock". They are read inside functions, thus after they have got
 * their values.
 */
let mockParams: SyncLightBoxParams = {}
/**
 * Routes, parameter names, 'closed' and the answer to `onGoBack` land in one array, so a single
 * comparison also checks their order.
 */
const mockSteps: unknown[] = []
const mockRun = jest.fn()
let mockIsConnected = true
let mockReport = (_now: object) => {}
jest.mock('../../navigation/navigation', () => ({
  useParams: () => mockParams,
  useClose: () => () => mockSteps.push('closed'),
  // Only the names of the parameters are kept, since `refresh` is a random number and differs on
  // each call.
  navigate: (name: string, params: object) => mockSteps.push(name, Object.keys(params)),
}))
jest.mock('../../server/sync/download', () => ({ getBaseData: () => mockRun() }))
jest.mock('../../server/sync/upload', () => ({
  ...jest.requireActual<object>('../../server/sync/upload'),
  // User and token are dropped, so the recorded calls show just the type that was asked for.
  synchronise: (_userID: number, _token: string, type: number) => mockRun(type),
}))
jest.mock('../../platform/connectivity', () => ({
  // Tells the present state at once, as the page needs it on opening, and keeps the listener so
  // that a test can report a change later.
  onConnectivity(listener: (now: object) => void) {
    mockReport = listener
    listener({ isConnected: mockIsConnected, isVpn: false })
    return () => {}
  },
}))

const show = (content: ReactElement) => render(content, { wrapper: InStore })
const press = (key: string) => userEvent.press(screen.getByRole('button', { name: t(key) }))

beforeEach(() => {
  openTestDatabase()
  mockSteps.length = 0
  // Unlike a mere clearing of calls, a reset also drops the implementation that an earlier test
  // gave it.
  mockRun.mockReset()
})

test('the list of steps follows what comes, and stays where it is when a row goes', async () => {
  const follow = jest.spyOn(ScrollView.prototype, 'scrollToEnd')
  await render(<StepList rows={[]} isRunning={false} hasEnded renderRow={() => null} />)
  const follows: number[] = []
  // Each height is compared with the one just before, not with the greatest: 100 and 200 scroll,
  // 150 and 120 shrink and don't, 160 scrolls again because it exceeds 120, though not 200.
  for (const height of [100, 200, 150, 120, 160]) {
    if (screen.root) await fireEvent(screen.root, 'contentSizeChange', 300, height)
    follows.push(follow.mock.calls.length)
  }
  expect(follows).toEqual([1, 2, 2, 2, 3])
})

const onGoBack = (isRefresh: true) => mockSteps.push(isRefresh)

// The new teacher's case has no `true`, because `onGoBack` is handed on to the classes instead of
// being called. In the last case coming from the drawer outweighs being new.
test.each<[string, SyncLightBoxParams, unknown[]]>([
  ['home', { onGoBack, isSync: true }, [true, screensKey.Dashboard, ['refresh', 'isFromLogin']]],
  ['home without anybody to tell', {}, [screensKey.Dashboard, ['refresh', 'isFromLogin']]],
  [
    'to the classes of a new teacher',
    { onGoBack, isNewTeacher: true },
    [screensKey.ClassesManagePages.Classes, ['isNewTeacher', 'onGoBack']],
  ],
  ['back to whoever opened it', { onGoBack, isNewTeacher: true, isComeFromDrawer: true }, [true, 'closed']],
])('the finished download leads %s', async (_case, params, steps) => {
  mockParams = params
  // The second pair of parentheses ends the run as soon as it has begun, so the box finds a
  // finished one without failed rows.
  mockRun.mockImplementation(() => kinds.GetProgressListener.begin(currentSession())())
  await show(<SyncLightBox />)
  expect(screen.queryByText(t(keys.global_retry))).toBeNull()
  await press(keys.global_done)
  expect(mockSteps).toEqual(steps)
  expect(store.getState().userData.isFirstLogin).toBe(false)
})

test.each<[string, SyncLightBoxParams, boolean]>([
  ['started from the menu can be left: the records from before go on serving', { isComeFromDrawer: true }, true],
  ['is the first one stays: there is nothing to work with', { isSync: true }, false],
])('a download under way that %s', async (_case, params, canLeave) => {
  mockParams = params
  let end = () => {}
  // The box starts the download on opening; this keeps the run open and hands its end to the test.
  mockRun.mockImplementation(() => void (end = kinds.GetProgressListener.begin(currentSession())))
  await show(<SyncLightBox />)
  expect(screen.queryByRole('button', { name: t(keys.global_back) }) !== null).toBe(canLeave)
  if (canLeave) await press(keys.global_back)
  expect(mockSteps).toEqual(canLeave ? ['closed'] : [])
  // The listener is shared by the whole file: a run left open would still be under way in the next
  // test.
  await act(() => end())
})

test('before the end of attendance only attendance is listed; the page stays while some of it is left, and no longer', async () => {
  // A note waits beside the attendance record, to show that the page lists only the type it was
  // opened for.
  Attendance.InsertStudentAttendance([{ FK_StudentID: 1, Date: '2026-12-23', Type: 1 }])
  const [absence] = Attendance.GetNotSynced()
  Note.InsertClientNotes([{ FK_StudentID: 1, Description: 'a' }])
  const onPressBack = jest.fn()
  const open = () => show(<SyncData type={Type_Sync.attendance} onPressBack={onPressBack} />)
  mockIsConnected = false
  const { unmount } = await open()
  expect(screen.getByText(t(keys.syncDialog_PostAttendance))).toBeVisible()
  expect(screen.queryByText(t(keys.syncDialog_PostNote))).toBeNull()
  expect(screen.queryByRole('progressbar')).toBeNull()
  expect(mockRun).not.toHaveBeenCalled()
  await unmount()

  mockIsConnected = true
  await open()
  // Opening online starts the sending by itself, whereas offline the record was listed and nothing
  // was sent.
  expect(mockRun.mock.calls).toEqual([[Type_Sync.attendance]])
  let end = () => {}
  await act(() => void (end = kinds.SyncDataListener.begin(currentSession())))
  expect(screen.queryByRole('button')).toBeNull()
  await act(() => end())
  // The run has ended but the record is still unsent in the database, so the page stays until back
  // is pressed.
  expect(onPressBack).not.toHaveBeenCalled()
  await press(keys.global_back)
  expect(onPressBack).toHaveBeenCalledTimes(1)

  await act(() => void (end = kinds.SyncDataListener.begin(currentSession())))
  // Marking the only waiting record as deleted leaves no attendance to send, and the page goes at
  // once, in the middle of the run: the count rises from 1 to 2.
  await act(() => void Attendance.InsertStudentAttendance([{ ...absence, IsDeleted: true }], true))
  expect(onPressBack).toHaveBeenCalledTimes(2) // The notes and files of the same run go on.
  await act(() => end())
  expect(onPressBack).toHaveBeenCalledTimes(2)
  // The one call comes from opening online; both runs above were begun by the test itself.
  expect(mockRun).toHaveBeenCalledTimes(1)
})

test('what the end of attendance waits for goes with the run under way, which may have left it behind', async () => {
  mockIsConnected = true
  Attendance.InsertStudentAttendance([{ FK_StudentID: 1, Date: '2026-12-23', Type: 1 }])
  // Begun before the page opens, so the page meets a run it didn't start and must ask for its own
  // type all the same.
  const end = kinds.SyncDataListener.begin(currentSession())
  await show(<SyncData type={Type_Sync.attendance} onPressBack={() => {}} />)
  expect(mockRun.mock.calls).toEqual([[Type_Sync.attendance]])
  await act(() => end())
})

test.each([
  ['the run under way also sends what a lost connection has left behind', kinds.SyncDataListener, 2],
  ['files that are sent alone go on: their run sends nothing else', kinds.SyncAttachmentListener, 1],
])('back online, %s', async (_case, listener, runs) => {
  mockIsConnected = true
  await show(<SyncData type={Type_Sync.all} onPressBack={() => {}} />)
  let end = () => {}
  await act(() => void (end = listener.begin(currentSession())))
  // The connection goes and returns while the run is open. Opening made the first call; the return
  // adds a second for the data run and none for the attachments.
  await act(() => [false, true].forEach((isConnected) => mockReport({ isConnected })))
  expect(mockRun).toHaveBeenCalledTimes(runs)
  await act(() => end())
})
