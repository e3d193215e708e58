/*
 * Checks what a push message leads to, from its data to a screen, a link, a notice or nothing.
 * Messages go either straight to openNotif, as a tap would send them, or through
 * onMessageReceived, whose notices are read back from SnackBars and pressed. Navigation, links and
 * the push module are mocked, while the store, the alerts and the snack bars keep their state from
 * one test to the next.
 */
import { screensKey } from '../config/routes'
import { navigate, navigationRef } from '../navigation/navigation'
import type { PushMessage } from '../platform/pushMessage'
import { loginStep, setLoginStep } from '../state/actions'
import { store } from '../state/store'
import { Alerts } from '../utils/alerts'
import { openLink } from '../utils/links'
import { SnackBars } from '../utils/snackBars'
import { listenToPush, openStartingMessage } from './listenToPush'
import { onMessageReceived } from './onMessageReceived'
import { openNotif } from './openNotif'

// Until a test sets a route, getCurrentRoute gives undefined: no conversation counts as open, and
// the application isn't at its home screen.
jest.mock('../navigation/navigation', () => ({
  navigate: jest.fn(),
  navigationRef: { isReady: () => true, getCurrentRoute: jest.fn() },
}))
jest.mock('../utils/links', () => ({ openLink: jest.fn(async (address: string) => address.startsWith('https:')) }))

/**
 * The record travels as JSON text inside the data, so chatMessageOf has to parse it before it can
 * compare the MessengerID.
 */
const chat = (MessengerID: number) => ({
  MessageType: '2',
  JsonData: JSON.stringify({ MessengerID, Type: 3, Content: 'سلام' }),
})
// The listeners never fire; only startedBy delivers something, a news message. The helper sits
// inside the factory because Jest lifts this call above the imports.
jest.mock('../platform/push', () => {
  const listen = () => () => undefined
  return { push: { onOpened: listen, onMessage: listen, startedBy: async () => ({ data: { MessageType: '3' } }) } }
})

// Signs in anew because one test signs out, and onMessageReceived drops everything then.
// clearAllMocks forgets calls but keeps return values, so a route set by one test still holds in
// the next.
beforeEach(() => {
  store.dispatch(setLoginStep(loginStep.LoginConfirmSuccess))
  jest.clearAllMocks()
  SnackBars.dismiss()
})

test.each<[string, PushMessage['data'], string, object | undefined]>([
  [
    'a chat message',
    chat(7),
    'MessageDetail',
    { messengerMessage: expect.objectContaining({ MessengerID: 7, Type: 3 }), isFromNotif: true },
  ],
  ['news', { MessageType: '3' }, 'newsPage', undefined],
  ['a grade', { MessageType: '4' }, 'Process', { currentProcess: '89' }],
  ['an online exam', { MessageType: '6' }, 'OnlineExam', { isTestWebApp: false }],
  ['an absence', { MessageType: '7' }, 'Process', { currentProcess: '90' }],
  ['homework', { MessageType: '11' }, 'Assignment', undefined],
  ['a disciplinary record', { MessageType: '15' }, 'Process', { currentProcess: '91' }],
  ['an album', { MessageType: '16' }, 'gallery', undefined],
  ['homework of the web section', { MessageType: '19' }, 'AssignmentProfessional', undefined],
  ['an online exam of the newer kind', { MessageType: '20' }, 'OnlineExam', { isTestWebApp: false }],
])('%s opens its screen', (_, data, route, params) => {
  openNotif({ data })
  // Without params the spread adds nothing, so the route has to be the only argument. With them,
  // further params are allowed.
  expect(navigate).toHaveBeenCalledWith(route, ...(params ? [expect.objectContaining(params)] : []))
})

test.each<[string, PushMessage['data']]>([
  ['a chat message without its record', { MessageType: '2' }],
  ['a chat message with a broken record', { MessageType: '2', JsonData: '{"MessengerID":' }],
  ['an exam', { MessageType: '5' }],
  ['a refusal', { MessageType: '9' }],
  ['a messenger', { MessageType: '18' }],
  ['an unknown kind', { MessageType: '22' }],
  ['no kind', {}],
  ['nothing at all', undefined],
])('%s opens nothing', (_, data) => {
  openNotif({ data })
  expect(navigate).not.toHaveBeenCalled()
})

test('a link opens outside of the application; one that may not be opened is named', async () => {
  openNotif({ data: { MessageType: '21', StringData: 'https://example.com' } })
  await Promise.resolve()
  expect(openLink).toHaveBeenCalledWith('https://example.com')
  expect(Alerts.current()).toBeUndefined()
  // A missing address has to raise the same alert as one that openLink refuses.
  for (const StringData of ['javascript:alert(1)', undefined]) {
    openNotif({ data: { MessageType: '21', StringData } })
    // The alert waits for the answer of openLink, so pending promises get their turn first.
    await Promise.resolve()
    await Promise.resolve()
    expect(Alerts.current()).toMatchObject({ text: 'global_link_error' })
    // Otherwise the alert of the first address would still be there and satisfy the check for the
    // second.
    Alerts.close()
  }
})

// The spaces come from the template in noticeText: without title and body its three fixed spaces
// remain. Such a blank notice is still shown here, because type 4 leads somewhere.
test.each([
  [{ title: 'نادر', body: 'سلام' }, ' نادر \t " سلام" \t  '],
  [{ title: 'نادر' }, ' نادر  '],
  [undefined, '   '],
])('the notice of %j', (notification, text) => {
  onMessageReceived({ notification, data: { MessageType: '4' } })
  expect(SnackBars.current()).toMatchObject({ text, translate: false, duration: 10_000, action: { text: 'نمایش' } })
})

test('what leads nowhere stays without a button until it is closed, also while something passes; an empty one isn’t shown', () => {
  onMessageReceived({ data: { MessageType: '0' } })
  expect(SnackBars.current()).toBeUndefined()
  onMessageReceived({ notification: { body: 'فردا تعطیل است.' }, data: { MessageType: '0' } })
  const announcement = SnackBars.current()
  expect(announcement).toMatchObject({ duration: Infinity, action: undefined })
  // A passing text covers the announcement without replacing it: once dismissed, the very same
  // object is current again.
  SnackBars.beginAttempt()
  SnackBars.show('success')
  const passing = SnackBars.current()
  expect(passing).not.toBe(announcement)
  SnackBars.dismiss(passing)
  expect(SnackBars.current()).toBe(announcement)
  SnackBars.dismiss(announcement)
  expect(SnackBars.current()).toBeUndefined()
})

test('a message is announced unless the open chat shows it', () => {
  const open = (route?: { name: string; params?: object }) =>
    jest.mocked(navigationRef.getCurrentRoute).mockReturnValue(route && { key: '', ...route })
  // Dismisses first, so that a notice left by the call before doesn't count as this one's.
  const isAnnounced = (data: PushMessage['data']) => {
    SnackBars.dismiss()
    onMessageReceived({ data })
    return SnackBars.current() !== undefined
  }
  open({ name: 'MessageDetail', params: { message: { MessengerID: 7 } } })
  // Chat 7 is on view and stays silent, and chat 8 is another conversation. The broken record
  // yields no MessengerID to compare, so it is announced too.
  expect([isAnnounced(chat(7)), isAnnounced(chat(8)), isAnnounced({ MessageType: '2', JsonData: '{' })]).toEqual([
    false,
    true,
    true,
  ])
  // A chat opened from a notice carries messengerMessage instead of message. openConversation
  // reads only the latter, so even chat 7 is announced here.
  open({ name: 'MessageDetail', params: { messengerMessage: { MessengerID: 7 }, isFromNotif: true } })
  expect([isAnnounced(chat(7)), isAnnounced({ MessageType: '4' })]).toEqual([true, true])

  // The current notice is that of the last call, the grade of type 4, hence process 89.
  SnackBars.current()?.action?.onPress()
  expect(navigate).toHaveBeenCalledWith('Process', expect.objectContaining({ currentProcess: '89' }))
})

test('without a signed-in teacher there are no messages', () => {
  onMessageReceived({ data: chat(7) })
  const notice = SnackBars.current()
  store.dispatch(setLoginStep(loginStep.FistLogin))
  // The notice was made while the teacher was signed in, and its button calls openNotif directly,
  // so being signed in has to be checked again at the tap.
  notice?.action?.onPress()
  SnackBars.dismiss()
  onMessageReceived({ data: chat(7) })
  expect(SnackBars.current()).toBeUndefined()
  expect(navigate).not.toHaveBeenCalled()
})

test('a tap for which Android makes the window of the running application anew opens its screen at once', async () => {
  jest.mocked(navigationRef.getCurrentRoute).mockReturnValue({ key: '', name: screensKey.Dashboard })
  // Nothing has started the application yet, so this call waits on undefined. listenToPush then
  // sets the message before the call resumes, which finds that it has changed and gives up; the
  // call inside listenToPush opens the news, once.
  const asHomeScreen = openStartingMessage() // It is drawn first.
  listenToPush()
  await asHomeScreen
  // Runs after the pending promise callbacks, so the opening that listenToPush doesn't wait for is
  // done.
  await new Promise(setImmediate)
  expect(jest.mocked(navigate).mock.calls).toEqual([['newsPage']])
})
