import { setToken, setUserID } from '../../state/actions'
import { store } from '../../state/store'
import { startService } from '../../tests/support/service'
import { SnackBars } from '../../utils/snackBars'
import { forgetTeacher } from '../owner'
import { currentSession } from '../session'
import { openChat } from './chat'
import { emptyHistory, withNews, withPage } from './history'
import { conversationOf } from './unsent'

const service = startService()
let conversation = { MessengerID: 0, Type: 6 }

beforeEach(() => {
  service.reset()
  forgetTeacher()
  const { userID, token } = service.signIn(service.maryam.userID)
  service.secrets.push(token)
  store.dispatch(setUserID(userID))
  store.dispatch(setToken(token))
  const [family] = service.rows('Conversation', { UserID: userID, Type: 6 })
  conversation = { ...conversation, MessengerID: Number(family?.MessengerID) }
})

const write = (Content: string, more = {}) =>
  service.insert('Message', {
    MessengerID: conversation.MessengerID,
    Content,
    IsUserSender: false,
    ExtensionType: 7,
    ...more,
  })
const asked = () => service.requests('GetDetails').map(({ query }) => Number(query.offset))

async function until(isSo: () => boolean) {
  for (let turn = 0; turn < 300 && !isSo(); turn++) await new Promise((resolve) => setTimeout(resolve, 10))
  expect(isSo()).toBe(true)
}

async function open() {
  const chat = openChat(conversation, undefined)
  const stop = chat.start()
  await until(() => chat.state().view === 'shown')
  const texts = () => chat.state().history.messages.map(({ record }) => record.Content)
  /** A push tells of the message. */
  const receive = (Content: string) =>
    chat.arrive({ ...conversation, MessageID: Number(write(Content).MessageID), Content })
  return { chat, stop, texts, receive }
}

test('what came while the phone slept is read back to the newest known message, also behind one that a push has told', async () => {
  const { chat, stop, texts, receive } = await open()
  chat.loseTouch()
  const missed = Array.from({ length: 12 }, (_, at) => `پیام ${at}`)
  for (const text of missed) write(text)
  receive('تازه‌ترین')
  expect(chat.leave()).toBe(false) // Leaving now would make them read unseen.
  service.forgetRequests()
  await chat.catchUp()
  expect(texts()).toHaveLength(23)
  expect(texts().slice(0, 13)).toEqual([...missed, 'تازه‌ترین'].toReversed())
  expect(asked()).toEqual([0, 10])
  expect(chat.leave()).toBe(true)
  stop()
})

test('a look that finds nothing new changes nothing, so that nothing is drawn again', async () => {
  const { chat, stop } = await open()
  const before = chat.state()
  await chat.catchUp()
  expect(chat.state()).toBe(before)
  stop()
})

test('messages that come out of sight are counted until they are seen', async () => {
  const { chat, stop, receive } = await open()
  chat.look(false)
  for (const { record } of chat.state().history.messages.slice(0, 5))
    service.change('Message', record.MessageID, { IsDelete: 1 })
  await chat.catchUp() // Older ones have moved up.
  expect(chat.state().unseen).toBe(0)
  chat.look(true)
  receive('یک')
  expect(chat.state().unseen).toBe(0)
  chat.look(false)
  receive('دو')
  write('سه')
  await chat.catchUp()
  expect(chat.state().unseen).toBe(2)
  expect(chat.leave()).toBe(false)
  expect(conversationOf(conversation.MessengerID).unseen).toBe(2) // The service counts them as read.
  chat.look(true)
  expect(chat.state().unseen).toBe(0)
  expect(chat.leave()).toBe(true)
  expect(conversationOf(conversation.MessengerID).unseen).toBe(0)
  stop()
})

test('what comes while the teacher reads unsent messages further up is counted, too', async () => {
  const chat = openChat(conversation, undefined)
  const stop = chat.start()
  chat.look(false)
  await until(() => chat.state().view === 'shown')
  chat.arrive({ ...conversation, MessageID: Number(write('یک').MessageID), Content: 'یک' })
  expect(chat.state().unseen).toBe(1)
  expect(chat.leave()).toBe(false)
  stop()
})

test('what nobody has told of is heard with the older messages, which the service counts as read together', async () => {
  const { chat, stop } = await open()
  chat.look(false)
  write('کی می‌رسید؟')
  chat.loadOlder()
  await until(() => chat.state().unseen === 1)
  stop()
})

test('what is deleted or changed on another device follows, and none of the older ones is passed over', async () => {
  const { chat, stop, texts, receive } = await open()
  const [newest, changed, gone, same] = chat.state().history.messages
  const idOf = (message = newest) => Number(message?.record.MessageID)
  const all = service.rows('Message', { MessengerID: conversation.MessengerID }).length
  for (const id of [idOf(newest), idOf(gone)]) service.change('Message', id, { IsDelete: 1 })
  service.change('Message', idOf(changed), { Content: 'ساعت نه', IsEdited: true })
  const answer = service.hold({ path: 'GetDetails' })
  const looking = chat.catchUp()
  await until(() => asked().length === 2)
  receive('در راه')
  answer()
  await looking
  expect(texts().slice(0, 2)).toEqual(['در راه', 'ساعت نه'])
  expect(chat.state().history.messages[2]).toBe(same) // Its bubble isn't drawn again.
  while (chat.state().history.hasOlder) {
    chat.loadOlder()
    await until(() => chat.state().older === 'waiting')
  }
  expect(texts()).toHaveLength(all - 1)
  stop()
})

test('a look that began before the teacher’s own deletion doesn’t bring the message back', async () => {
  const { chat, stop, texts } = await open()
  const own = chat.state().history.messages.find(({ record }) => record.IsUserSender)
  if (!own) throw new Error('There is none of her own.')
  service.misbehave({ path: 'GetDetails', wait: 300, times: 1 })
  const looking = chat.catchUp()
  await until(() => asked().length === 2)
  await chat.remove(own.record)
  await looking
  expect(texts()).toHaveLength(9)
  stop()
})

test('a service that repeats a page is asked twice, and what has been read stays', async () => {
  const { chat, stop, texts } = await open()
  const before = texts()
  service.forgetRequests()
  service.misbehave({ path: 'GetDetails', firstPage: true })
  chat.loadOlder()
  await until(() => chat.state().older === 'failed')
  expect(asked()).toEqual([10, 20])
  expect(texts()).toEqual(before)
  service.behave()
  chat.loadOlder()
  await until(() => chat.state().older === 'waiting')
  expect(texts()).toHaveLength(20)
  stop()
})

test('a deletion while older messages are on their way isn’t taken for a repeated page', async () => {
  const { chat, stop } = await open()
  const own = chat.state().history.messages.find(({ record }) => record.IsUserSender)
  if (!own) throw new Error('There is none of her own.')
  service.misbehave({ path: 'GetDetails', wait: 300, times: 1 })
  chat.loadOlder()
  while (asked().length < 2) await new Promise((resolve) => setTimeout(resolve, 5))
  await chat.remove(own.record)
  await until(() => chat.state().older !== 'loading')
  expect(chat.state().older).toBe('waiting')
  expect(chat.state().history.messages).toHaveLength(19)
  stop()
})

test('of messages of one second, which come in any order, none is lost at the end of a page', () => {
  const page = (...ids: number[]) =>
    ids.map((MessageID) => ({ MessageID, CreateDate: '2026-01-10 08:00:00', IsUserSender: false }))
  const { messages, ...others } = withPage(emptyHistory, page(11, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1))
  expect(withNews({ messages, ...others }, page(11, 10, 9, 8, 7, 5, 4, 3, 2, 1), messages).messages).toEqual(messages)
})

test('a message without an end doesn’t stay in front of the later ones, nor hide what came meanwhile', async () => {
  write('بی‌پایان', { CreateDate: '9999-12-31 00:00:00' })
  const { chat, stop, texts, receive } = await open()
  receive('بعدی')
  expect(texts().slice(0, 2)).toEqual(['بعدی', 'بی‌پایان'])
  const missed = Array.from({ length: 12 }, (_, at) => `پیام ${at}`)
  for (const text of missed) write(text)
  void chat.catchUp() // The service gives it first on every first page.
  await until(() => texts()[0] === missed.at(-1))
  expect(texts().slice(0, 14)).toEqual([...missed.toReversed(), 'بعدی', 'بی‌پایان'])
  stop()
})

test('a chat ends with the session, and knows the service’s words', async () => {
  const { chat, stop } = await open()
  service.misbehave({ path: 'GetDetails', message: 'دوباره وارد شوید.', code: 3, times: 1 })
  void chat.catchUp()
  await until(() => chat.state().view === 'failed')
  expect(currentSession()).toMatchObject({ isRejected: true, rejection: 'دوباره وارد شوید.' })
  stop()
})

test('a chat keeps what an older page, a late push or a refusal could spoil', async () => {
  const { chat, stop } = await open()
  const ids = () => chat.state().history.messages.map(({ record }) => record.MessageID)
  const [newest, second] = chat.state().history.messages
  if (!newest || !second) throw new Error('There are no messages.')
  chat.arrive({ ...newest.record, MessengerID: conversation.MessengerID, Content: 'کهنه', IsEdited: false })
  expect(chat.state().history.messages[0]).toEqual(newest)
  chat.arrive({ MessengerID: conversation.MessengerID, Content: 'بی‌تاریخ', CreateDate: '' })
  expect(chat.state().history.messages[0]).toMatchObject({
    record: { Content: 'بی‌تاریخ' },
    createdAt: expect.stringMatching(/^\d{4}-/),
  })

  const own = chat.state().history.messages.find(({ record }) => record.IsUserSender)
  if (!own) throw new Error('There is none of her own.')
  await chat.remove(own.record)
  chat.loadOlder()
  await until(() => chat.state().older === 'waiting')
  expect(new Set(ids()).size).toBe(20) // The deleted one has moved all others up by one, and one has arrived.

  const another = chat.state().history.messages.find(({ record }) => record.IsUserSender)
  if (!another) throw new Error('There is none of her own.')
  service.misbehave({ path: 'PostPersonalMessage', message: 'این خانواده رفته است.', times: 1 })
  await chat.remove(another.record)
  expect(SnackBars.current()).toMatchObject({ type: 'error', text: 'این خانواده رفته است.' })
  expect(ids()).toContain(another.record.MessageID)
  service.misbehave({ path: 'PostPersonalMessage', status: 500, times: 1 })
  await chat.remove(another.record)
  expect(chat.state().view).toBe('failed')
  chat.load()
  await until(() => chat.state().view === 'shown')
  expect(await chat.edit(another.record, 'درست شد')).toBe(true)
  expect(service.rows('Message', { MessageID: another.record.MessageID })).toMatchObject([
    { Content: 'درست شد', IsDelete: 0 },
  ])
  stop()
})
