/*
 * Drives sending, retrying, taking back and batches against a test service, while connectivity,
 * file removal and upload are mocked. Before each test the teacher signs in and `to` is pointed at
 * the family conversation. A test that calls `open` first lets the chat read the conversation,
 * which also sets `before`, the id above which `own` counts what has arrived. Sending starts from
 * a timer and runs on in promises, so the tests wait with `until` and compare two sides: `unsent`,
 * what the device still holds, and `own`, what the service has.
 */
import { setToken, setUserID } from '../../state/actions'
import { store } from '../../state/store'
import { startService } from '../../tests/support/service'
import { FILE_TYPES, sendType } from '../../utils/files'
import { SnackBars } from '../../utils/snackBars'
import { forgetTeacher } from '../owner'
import { isBatchOpen } from './batch'
import { openChat } from './chat'
import { giveUpFiles, sendAgain, sendMessages, sendText, takeBack } from './sending'
import { conversationOf, failedMessages, forgetUnsentMessages, SEND_STATUS_ITEMS } from './unsent'

/**
 * Jest lifts the mocks above the imports and lets their factories name outer variables only if
 * these begin with `mock`. It is read at each call, so a test can cut the connection midway.
 */
let mockIsConnected = true
jest.mock('../../platform/connectivity', () => ({
  getConnectivity: async () => ({ isConnected: mockIsConnected }),
  onConnectivity: () => () => undefined,
}))
jest.mock('../../platform/files', () => ({
  folders: { documents: '/documents' },
  files: { remove: (uri: string) => mockRemove(uri), clear: async () => undefined },
}))
jest.mock('../fileHost', () => ({
  upload_code: {},
  // The arrow puts off the lookup: the factory runs while the imports load, before `mockUpload`
  // has its value.
  uploadFile: (...given: Parameters<typeof mockUpload>) => mockUpload(...given),
}))
const mockRemove = jest.fn(async (_uri: string) => undefined)
async function upload({ uri }: { uri: string }): Promise<object> {
  // `delete` is true only for a name that was in the set, so a file fails once and its retry goes
  // through.
  if (failing.delete(uri)) return { type: 'error' }
  const { AttachmentID } = service.insert('Attachment', {
    Url: `https://files.example.com/${uri}`,
    ExtensionType: 4,
    Length: 9,
  })
  return { type: 'completed', result: AttachmentID }
}
const mockUpload = jest.fn((file: { uri: string }, _: { signal: AbortSignal }) => upload(file))
const failing = new Set<string>()

const service = startService()
let to = { MessengerID: 0, Type: 6, isChannel: false, Name: 'خانواده' }

beforeEach(() => {
  service.reset()
  forgetTeacher()
  mockRemove.mockClear()
  mockUpload.mockClear()
  mockIsConnected = true
  const { userID, token } = service.signIn(service.maryam.userID)
  service.secrets.push(token)
  store.dispatch(setUserID(userID))
  store.dispatch(setToken(token))
  const [family] = service.rows('Conversation', { UserID: userID, Type: 6 })
  to = { ...to, MessengerID: Number(family?.MessengerID) }
})

const unsent = () => conversationOf(to.MessengerID).unsent
/**
 * The teacher's own messages that the service got during the test; what was there before has an id
 * up to `before` and is left out.
 */
const own = () =>
  service
    .rows('Message', { MessengerID: to.MessengerID, IsRead: true })
    .filter(({ IsUserSender, MessageID }) => IsUserSender && Number(MessageID) > before)
let before = 0

/**
 * Looks again after 10 ms, at most 300 times, so about three seconds. The closing `expect` makes a
 * condition that never comes true fail here and not in a later line.
 */
async function until(isSo: () => boolean) {
  for (let turn = 0; turn < 300 && !isSo(); turn++) await new Promise((resolve) => setTimeout(resolve, 10))
  expect(isSo()).toBe(true)
}
/**
 * At rest means that nothing is on its way: failed messages may be left, and an empty list counts,
 * too.
 */
const isAtRest = () => unsent().every(({ SendStatus }) => SendStatus !== SEND_STATUS_ITEMS.IS_SENDING)
const isSent = () => unsent().length === 0

/** The chat is read before anybody writes. */
async function open() {
  // Reading first gives the conversation its `newestID`. While that is 0, an attempt has to look
  // through the service's messages before it may post.
  const conversation = { MessengerID: to.MessengerID, Type: to.Type }
  const chat = openChat(conversation, undefined)
  const stop = chat.start()
  await until(() => chat.state().view === 'shown')
  before = conversationOf(to.MessengerID).newestID
  return { chat, stop }
}
const retryAll = () => unsent().forEach(({ RandomSaveID }) => sendAgain(to.MessengerID, RandomSaveID))
const file = (uri: string) => ({ uri, name: uri, size: 9, type: 'audio/mp3', sendType: sendType.sendVoice })

test('messages arrive in the order of writing, and one whose answer was lost arrives once', async () => {
  const { chat, stop } = await open()
  // The slow second message would be overtaken by the later ones if posts didn't wait for each
  // other in `inTurn`.
  service.misbehave({ path: 'PostPersonalMessage', body: 'دو', wait: 100 })
  service.misbehave({ path: 'PostPersonalMessage', body: 'بله', loseAnswer: true, times: 2 })
  for (const text of ['یک', 'دو', 'بله', 'سه', 'بله']) sendText(to, text)
  expect(unsent()).toHaveLength(5)
  await until(isAtRest)
  // Both are on the service already, but without an answer the device can't know it and keeps them
  // as failed.
  expect(unsent().map(({ Content }) => Content)).toEqual(['بله', 'بله'])

  retryAll()
  retryAll() // A second tap changes nothing.
  await until(isSent)
  // Still five: the retries post nothing. Say the five got the ids 11 to 15: the first lost one
  // was posted above 12 and takes 13, the second above 14 and takes 15.
  expect(own().map(({ Content }) => Content)).toEqual(['یک', 'دو', 'بله', 'سه', 'بله'])
  const shown = chat.state().history.messages.slice(0, 5)
  expect(shown.map(({ record }) => record.Content)).toEqual(['بله', 'سه', 'بله', 'دو', 'یک'])
  stop()
})

test('of two with the same words one record confirms only one', async () => {
  const { chat, stop } = await open()
  // Dropped, unlike a lost answer, means that the service never gets the message. It still counts
  // as posted, since that is noted before it leaves.
  service.misbehave({ path: 'PostPersonalMessage', drop: true, times: 1 })
  sendText(to, 'بله')
  await until(isAtRest)
  const answer = service.hold({ path: 'PostPersonalMessage', times: 1 })
  sendText(to, 'بله')
  await until(() => own().length === 1)
  void chat.catchUp()
  // The record belongs to the second message, but the first is older, has the same words and was
  // posted, too, so `compareWithService` confirms that one. `confirm` then enters the record's id
  // in the `others` of the second.
  await until(() => unsent().length === 1)
  answer()
  await until(isAtRest)
  // The answer brings the second message a record that is already in its `others`, so `send` marks
  // it as failed instead of confirming it. Its retry posts it anew, which makes two on the service
  // for two written.
  expect(unsent()).toHaveLength(1)
  retryAll()
  await until(isSent)
  expect(own()).toHaveLength(2)
  stop()
})

test('one whose answer was lost is found behind many newer ones, also with a date without an end among them', async () => {
  // Written by the other side, so these neither count in `own` nor can be taken for the lost
  // message, which needs `IsUserSender`.
  const write = (Content: string, more = {}) =>
    service.insert('Message', { MessengerID: to.MessengerID, Content, IsUserSender: false, ExtensionType: 7, ...more })
  write('بی‌پایان', { CreateDate: '9999-12-31 00:00:00' })
  ;(await open()).stop()
  service.misbehave({ path: 'PostPersonalMessage', loseAnswer: true, times: 1 })
  sendText(to, ' سلام\nفردا می‌آیید؟')
  await until(isAtRest)
  // Both forms become the same words in `wordsOf`, which trims the ends and turns each run of
  // white space, `\r\n` included, into one space.
  service.change('Message', Number(own()[0]?.MessageID), { Content: 'سلام\r\nفردا می‌آیید؟' }) // As the service keeps it.
  for (let at = 0; at < 12; at++) write(`پیام ${at}`)
  // The search reads page after page until the last id of a page is no higher than `posted.above`.
  // The first id wouldn't do, as the message with the endless date leads the list.
  retryAll()
  await until(isSent)
  expect(own()).toHaveLength(1)
})

test('without a connection nothing leaves, and a chat opened later still has the message', async () => {
  ;(await open()).stop()
  mockIsConnected = false
  sendText(to, 'سلام')
  sendMessages(to, [{ ExtensionType: FILE_TYPES.AUDIO, MediaRes: file('a') }])
  // The attempts end at the connectivity check, before anything is noted as posted, so the later
  // retries needn't search for a lost copy.
  await until(isAtRest)
  expect(mockUpload).not.toHaveBeenCalled()
  expect(SnackBars.current()?.type).toBe('noInternet')

  mockIsConnected = true
  const { stop } = await open()
  retryAll()
  await until(isSent)
  expect(own()).toHaveLength(2)
  expect(mockRemove).toHaveBeenCalledWith('a')
  stop()
})

test('of chats with a message that couldn’t be sent the newest comes first', async () => {
  mockIsConnected = false
  sendText(to, 'یک')
  sendText({ ...to, MessengerID: to.MessengerID + 1, Name: 'مدیر' }, 'دو')
  await until(() => failedMessages().length === 2)
  // Ids of unsent messages count downwards, so the later message has the lower one and sorts
  // first.
  expect(failedMessages().map((message) => message.to.Name)).toEqual(['مدیر', 'خانواده'])
})

test('what waits outlives the application, and is told from others of the same words', async () => {
  ;(await open()).stop()
  service.misbehave({ path: 'PostPersonalMessage', body: 'بله', drop: true, times: 1 })
  service.misbehave({ path: 'PostPersonalMessage', body: 'خیر', loseAnswer: true, times: 1 })
  for (const text of ['بله', 'بله', 'خیر']) sendText(to, text)
  failing.add('note.mp3')
  sendMessages(to, [{ ExtensionType: FILE_TYPES.AUDIO, MediaRes: file('note.mp3') }])
  await until(isAtRest)
  // The first of the equal two was dropped and the second arrived. When that was confirmed, its
  // record went into the stored `others` of the first, which therefore isn't taken for delivered
  // after the restart.
  expect(own().map(({ Content }) => Content)).toEqual(['بله', 'خیر'])

  // Hides the outer `before` in this test only; `own` goes on using the outer one.
  const before = unsent()
  forgetUnsentMessages() // All that the end of the application leaves.
  expect(unsent()).toMatchObject(
    before.map(({ RandomSaveID, Content, MediaRes }) => ({
      RandomSaveID,
      Content,
      MediaRes: MediaRes && { ...MediaRes, uri: 'file:///documents/note.mp3' }, // Where this folder is now.
    })),
  )
  expect(failedMessages()).toMatchObject([{ to: { Name: 'خانواده' } }])
  sendText(to, 'پس از آن')
  // Three are left from the earlier run and one is new. Reading the store lowers `lastID` to the
  // lowest stored id, so the new message can't get one that is in use.
  expect(new Set(unsent().map(({ RandomSaveID }) => RandomSaveID)).size).toBe(4)
  retryAll()
  await until(isSent)
  // Sorted on both sides, because texts don't wait for the file's upload and may pass it. The
  // `null` is the file's message, which has no text.
  expect(
    own()
      .map(({ Content }) => Content)
      .sort(),
  ).toEqual(['بله', 'بله', 'خیر', 'پس از آن', null].sort())
  forgetUnsentMessages()
  expect(unsent()).toEqual([])
})

test('a file is taken back while it uploads; of what is on its way to the service only the record can be deleted', async () => {
  const { stop } = await open()
  let isAborted = false
  // This upload ends only when it is aborted, so the second file could never follow if taking back
  // didn't stop the first.
  mockUpload.mockImplementationOnce(
    (_, { signal }) =>
      new Promise((resolve) =>
        signal.addEventListener('abort', () => {
          isAborted = true
          resolve({ type: 'cancelled' })
        }),
      ),
  )
  sendMessages(to, [{ ExtensionType: FILE_TYPES.AUDIO, MediaRes: file('wrong') }])
  sendMessages(to, [{ ExtensionType: FILE_TYPES.AUDIO, MediaRes: file('right') }])
  const [wrong] = unsent()
  await until(() => mockUpload.mock.calls.length === 1)
  await takeBack(to.MessengerID, wrong?.RandomSaveID ?? 0)
  expect(isAborted).toBe(true)
  await until(isSent)
  expect(own()).toHaveLength(1)

  const answer = service.hold({ path: 'PostPersonalMessage', times: 1 })
  sendText(to, 'اشتباه')
  const [text] = unsent()
  await until(() => own().length === 2)
  stop() // The chat may be left meanwhile.
  // Not awaited yet: its search stands in line behind the post, whose answer is still held, so
  // waiting here would never end.
  const taken = takeBack(to.MessengerID, text?.RandomSaveID ?? 0)
  answer()
  expect(await taken).toMatchObject({ MessageID: own()[1]?.MessageID })
})

// Each row gives the fault of the first attempt, the connection at the time of taking back, and
// what is left. No fault means that the first attempt was made offline. A refusal clears `posted`,
// so the message can go without asking the service; a failing service or a lost answer leaves it
// set.
test.each([
  ['never left goes at once', undefined, { isConnected: false }, { rest: 0, hasArrived: false }],
  ['was refused goes at once', { message: 'نه' }, { isConnected: false }, { rest: 0, hasArrived: false }],
  [
    'met a failing service stays without a connection',
    { status: 500 },
    { isConnected: false },
    { rest: 1, hasArrived: false },
  ],
  [
    'may have arrived stays without a connection',
    { loseAnswer: true },
    { isConnected: false },
    { rest: 1, hasArrived: false },
  ],
  ['did arrive is known by its record', { loseAnswer: true }, { isConnected: true }, { rest: 0, hasArrived: true }],
])('of what is taken back, a message that %s', async (_, fault, { isConnected }, { rest, hasArrived }) => {
  ;(await open()).stop()
  mockIsConnected = fault !== undefined
  service.misbehave({ path: 'PostPersonalMessage', ...fault, times: 1 })
  sendText(to, 'اشتباه')
  await until(isAtRest)
  forgetUnsentMessages() // The next run knows it, too.
  mockIsConnected = isConnected
  const record = await takeBack(to.MessengerID, unsent()[0]?.RandomSaveID ?? 0)
  expect(record?.Content).toBe(hasArrived ? 'اشتباه' : undefined)
  expect(unsent()).toHaveLength(rest)
})

test('a batch counts each picture once, closes when all have an outcome, and gives up only what is still on its way', async () => {
  ;(await open()).stop()
  const told: string[] = []
  const stopListening = SnackBars.subscribe(() => void told.push(SnackBars.current()?.text.trim() ?? ''))
  const pictures = (...names: string[]) =>
    names.map((name, fileIndex) => ({
      ExtensionType: FILE_TYPES.IMAGE,
      MediaRes: file(name),
      fileIndex,
      fileNumber: names.length,
    }))
  failing.add('b')
  // Delays only the first upload, that of `a`, to show that `c` doesn't overtake it.
  mockUpload.mockImplementationOnce(async (file) => {
    await new Promise((resolve) => setTimeout(resolve, 100))
    return upload(file)
  })
  sendMessages(to, pictures('a', 'b', 'c'))
  expect(isBatchOpen(to.MessengerID)).toBe(true)
  await until(isAtRest)
  expect(isBatchOpen(to.MessengerID)).toBe(false)
  expect(told.at(0)).toMatch(/^در حال ارسال \(3\)/)
  expect(told.at(-1)).toBe('( 2 ) فایل با موفقیت ارسال شد ، ( 1 ) فایل ارسال نشد')
  expect(SnackBars.current()?.type).toBe('warning')
  const nameOf = (id: unknown) => String(service.rows('Attachment', { AttachmentID: Number(id) })[0]?.Url).at(-1)
  expect(own().map(({ FK_AttachmentID }) => nameOf(FK_AttachmentID))).toEqual(['a', 'c']) // The large one took longest.
  expect(unsent()).toMatchObject([{ MediaRes: { uri: 'b' } }])

  sendMessages(to, pictures('d', 'e'))
  // Takes back `e` before its timer has fired. It leaves the batch without an outcome, so the
  // closing message counts `d` alone.
  await takeBack(to.MessengerID, unsent().at(-1)?.RandomSaveID ?? 0)
  await until(() => !isBatchOpen(to.MessengerID))
  expect(SnackBars.current()).toMatchObject({ type: 'success', text: '( 1 ) فایل با موفقیت ارسال شد ' })

  sendMessages(to, pictures('f', 'g'))
  // Without a `fileNumber` the letter never enters the batch, and `giveUpFiles` goes through the
  // ids of the batch only.
  sendMessages(to, [{ ExtensionType: FILE_TYPES.PDF, MediaRes: file('letter.pdf') }])
  giveUpFiles(to.MessengerID)
  expect(SnackBars.current()).toBeUndefined()
  expect(isBatchOpen(to.MessengerID)).toBe(false)
  await until(() => unsent().length === 1)
  expect(unsent()).toMatchObject([{ MediaRes: { uri: 'b' } }])
  // These are `a`, `c`, `d` and the letter.
  expect(own()).toHaveLength(4) // The letter was no part of the choice.
  stopListening()
})
