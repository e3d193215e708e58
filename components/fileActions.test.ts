/*
 * Runs downloads from end to end: a small local server sends the files, and the browser's way of
 * storing them works on a database in memory. The web versions of the platform modules stand in
 * for the native ones; connectivity and navigation are faked. The database has to be imported
 * first, so that its globals exist before other modules load. Stored files outlast a test, so each
 * test uses addresses of its own.
 */
import 'fake-indexeddb/auto'

import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'

import { forceCloseDatabase } from 'fake-indexeddb'

import { navigate } from '../navigation/navigation'
import { getConnectivity } from '../platform/connectivity'
import { files } from '../platform/files'
import { global_link_error, global_NoInternet } from '../texts/keys'
import { FILE_TYPES, filesPath, isExistFile } from '../utils/files'
import { downloadFile } from './fileActions'

// Jest lifts these calls above the imports, so the code under test is already loaded with the
// replacements.
jest.mock('../platform/files', () => jest.requireActual('../platform/files.web'))
// Connected unless a test says otherwise for a single call.
jest.mock('../platform/connectivity', () => ({ getConnectivity: jest.fn(async () => ({ isConnected: true })) }))
jest.mock('../platform/permissions', () => jest.requireActual('../platform/permissions.web'))
jest.mock('../navigation/navigation', () => ({ navigate: jest.fn() }))

const { IMAGE, VIDEO } = FILE_TYPES

let server: Server
let host: string

// The body of each answer is the requested path itself, query included, so a test knows the size
// of a file from its address.
beforeAll(async () => {
  server = createServer(({ url = '' }, response) => {
    const isCut = url.startsWith('/cut/')
    // The length counts characters, which equals bytes here because a path arrives
    // percent-encoded, in plain ASCII. For /cut/ it promises 10 bytes more than will come.
    response.writeHead(url.startsWith('/gone/') ? 404 : 200, { 'Content-Length': url.length + (isCut ? 10 : 0) })
    // Waits until the bytes are written before it breaks the connection, so the client sees an
    // answer that began and then stopped.
    response.write(url, () => (isCut ? response.destroy() : response.end()))
  })
  // Port 0 lets the system pick a free one, which can be read only once the server listens.
  await new Promise<void>((resolve) => server.listen(0, resolve))
  host = `http://localhost:${(server.address() as AddressInfo).port}`
})
afterAll(() => server.close())

test('a file that was brought is found by its address, its type and its size', async () => {
  const address = `${host}/a/photo.jpg?size=1`
  expect(await isExistFile(address, IMAGE)).toBe(false)
  expect(await downloadFile(address, IMAGE)).toEqual({ IsError: false })
  expect(await isExistFile(address, IMAGE)).toBe(true)
  // The path with its query has 19 characters, so 19 is the size that fits; with 3 the stored copy
  // doesn't count as the file.
  expect(await isExistFile(address, IMAGE, '/a/photo.jpg?size=1'.length)).toBe(true)
  expect(await isExistFile(address, IMAGE, 3)).toBe(false)
})

test('two addresses that end in the same name have a copy each', async () => {
  await downloadFile(`${host}/one/photo.jpg`, IMAGE)
  // Asked before the second download, this shows that the first copy isn't taken for the second
  // file.
  expect(await isExistFile(`${host}/two/photo.jpg`, IMAGE)).toBe(false)
  await downloadFile(`${host}/two/photo.jpg`, IMAGE)
  expect(await isExistFile(`${host}/one/photo.jpg`, IMAGE, '/one/photo.jpg'.length)).toBe(true)
})

test.each([
  ['cut', global_NoInternet, []],
  [
    'gone',
    global_link_error,
    [
      [
        'errorReportLightBox',
        { text: expect.stringMatching(/^Download \n url:.*film\.mp4 \n type:6 \n catch error: ./) },
      ],
    ],
  ],
])(
  'a download that fails (%s) leaves nothing, and is reported unless the connection was lost',
  async (way, Message, reports) => {
    // Drops the calls of earlier cases; otherwise the exact comparison below would include their
    // reports.
    jest.mocked(navigate).mockClear()
    const address = `${host}/${way}/film.mp4`
    expect(await downloadFile(address, VIDEO)).toEqual({ IsError: true, Message })
    // Half a file left at this path could later be taken for the whole one.
    expect(await files.look(filesPath(address, VIDEO))).toEqual({ exists: false })
    expect(jest.mocked(navigate).mock.calls).toEqual(reports)
  },
)

test('a file whose address names an open line comes over a secure one, and is found by either', async () => {
  // Answers a single request in place of the network, as the host is only an example.
  const ask = jest.spyOn(globalThis, 'fetch').mockResolvedValueOnce(new Response('film'))
  expect(await downloadFile('http://files.example/film.mp4', VIDEO)).toEqual({ IsError: false })
  expect(ask.mock.lastCall?.[0]).toBe('https://files.example/film.mp4')
  expect(await isExistFile('https://files.example/film.mp4', VIDEO)).toBe(true)
  ask.mockRestore()
})

test('what is still on its way when all files are taken away is not kept', async () => {
  const [kept, late] = [`${host}/kept/photo.jpg`, `${host}/late/photo.jpg`]
  await downloadFile(kept, IMAGE)
  // Started but not awaited, so that clearing overtakes it. With an await here the file would
  // already be stored, and the case wouldn't arise.
  const download = files.download(late, filesPath(late, IMAGE), {})
  await files.clear()
  expect(await download).toBe(false)
  expect([await isExistFile(kept, IMAGE), await isExistFile(late, IMAGE)]).toEqual([false, false])
})

test('files are there again after the browser has dropped its database', async () => {
  const address = `${host}/lasting/photo.jpg`
  await downloadFile(address, IMAGE)
  // The spy lets calls through and records the object they were made on. That is how the test gets
  // hold of the open connection, which it then closes by force.
  const asked = jest.spyOn(IDBDatabase.prototype, 'transaction')
  await isExistFile(address, IMAGE)
  forceCloseDatabase(asked.mock.contexts[0])
  // Gives the closing time to be noticed; the next look then needs a new connection.
  await new Promise((resolve) => setTimeout(resolve, 10))
  expect(await isExistFile(address, IMAGE)).toBe(true)
})

test('what the browser refuses to read counts as not there, until it can be read again', async () => {
  const path = '/documents/voice.aac'
  // The data address carries the five letters of "voice", hence the size 5 below.
  await files.keep('data:,voice', path)
  const refuse = () => {
    throw new DOMException('Internal error.', 'UnknownError')
  }
  // Only the next transaction fails. The first look must turn that into an answer instead of an
  // error, and the second must not remember it.
  const asked = jest.spyOn(IDBDatabase.prototype, 'transaction').mockImplementationOnce(refuse)
  expect(await files.look(path)).toEqual({ exists: false })
  expect(await files.look(path)).toEqual({ exists: true, size: 5 })
  asked.mockRestore()
})

test('files of a kind that nobody knows come, too', async () => {
  const address = `${host}/a/مسابقه.unknown`
  expect(await downloadFile(address, FILE_TYPES.OTHER)).toEqual({ IsError: false })
  expect(await isExistFile(address, FILE_TYPES.OTHER)).toBe(true)
})

test('without a network nothing is asked for, and nothing reported', async () => {
  jest.mocked(getConnectivity).mockResolvedValueOnce({ isConnected: false, isVpn: false })
  jest.mocked(navigate).mockClear()
  // The message is the same as for a broken connection, and here too no report is opened.
  expect(await downloadFile(`${host}/b/photo.jpg`, IMAGE)).toEqual({ IsError: true, Message: global_NoInternet })
  expect(navigate).not.toHaveBeenCalled()
})

// Either one missing is enough to fail, and no message comes with the error.
test('without an address or a type nothing is asked for', async () => {
  expect(await downloadFile('', IMAGE)).toEqual({ IsError: true })
  expect(await downloadFile(`${host}/a.jpg`)).toEqual({ IsError: true })
})
