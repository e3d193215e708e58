/*
 * Tests uploads to the file host and through the relay against a local service, with jsdom's
 * XMLHttpRequest doing the sending. Navigation, file access and the keep-awake call are mocked, so
 * a test can see whether an error report was opened and what it said. Most failures are arranged
 * with `service.misbehave` just before the upload that should meet them, and `times` says how many
 * requests it affects. The order of these steps within a test therefore matters.
 */
import { JSDOM } from 'jsdom'

import { screensKey } from '../config/routes'
import { hostsOf } from '../standin/hosts'
import { schools } from '../standin/world/accounts'
import { relayToken } from '../standin/world/variables'
import { global_NoInternet, global_uploadError } from '../texts/keys'
import { t } from '../texts/translator'
import { startService } from '../tests/support/service'
import { callGetAccessToken } from './endpoints/accessToken'
import { callGetAppVariable } from './endpoints/account'
import { upload_code, uploadFile, uploadFileHortel, type UploadOptions } from './fileHost'
import { HeaderModel } from './header'
import { startNewSession } from './session'
import { UploadProgressListener, type UploadProgress } from './sync/progress'

const mockNavigate = jest.fn()
// Jest lifts this call above the imports, where mockNavigate has no value yet; the arrow function
// puts off reading it until navigate is called.
jest.mock('../navigation/navigation', () => ({ navigate: (...target: unknown[]) => mockNavigate(...target) }))
const mockAppendTo = jest.fn(async (form: FormData, field: string, { name, type }: { name: string; type: string }) => {
  // The part is 300,000 bytes long, the same as `Length` in the options below.
  form.append(field, new Blob(['x'.repeat(300_000)], { type }), name)
  return true
})
jest.mock('../platform/files', () => ({
  folders: {},
  files: { appendTo: (...part: Parameters<typeof mockAppendTo>) => mockAppendTo(...part) },
}))
const mockKept: Promise<unknown>[] = []
jest.mock('../platform/keepAwake', () => ({ keepAwake: (work: Promise<unknown>) => (mockKept.push(work), work) }))

const service = startService()
const photo = { uri: '/documents/a1/photo.JPG' }
const options: UploadOptions = { Length: 300_000, SendType: 4 }

beforeAll(() => {
  // A browser's own client and forms, at the service's address.
  const { XMLHttpRequest, FormData, Blob } = new JSDOM('', { url: service.url }).window
  // These become globals because the upload code looks them up when it runs. They come from one
  // window, as jsdom's form accepts only its own Blob.
  Object.assign(globalThis, { XMLHttpRequest, FormData, Blob })
})
beforeEach(() => {
  HeaderModel.setFileHostUrl(hostsOf(service.url).files)
  mockNavigate.mockClear()
})

const upload = (more?: UploadOptions) =>
  uploadFile(photo, { ...options, ...more }, upload_code.attachment, service.maryam.userID, service.maryam.token)

test('each purpose of a file has its answer', async () => {
  const { userID, token } = service.maryam
  expect(await upload()).toEqual({ type: 'completed', result: expect.any(Number) })
  // The recorded header names are in lower case: `fileSize` is found as `filesize`.
  expect(service.requests('GetFile.aspx').at(-1)?.headers).toMatchObject({
    code: '84',
    filesize: '300000',
    sendtype: '4',
    userid: String(userID),
    platformtype: '0',
  })
  // News shares code 59 with the gallery, so its answer is read as a picture record.
  expect(await uploadFile(photo, options, upload_code.news, userID, token)).toMatchObject({
    type: 'completed',
    result: { ImageID: expect.any(Number), Url: expect.stringMatching(/\.jpg$/) },
  })
  expect(await uploadFile(photo, options, upload_code.ProfileImage, userID, token)).toEqual({
    type: 'completed',
    result: expect.stringMatching(/^http.*\.jpg$/),
  })
})

// parseInt takes the leading digits, so 512 followed by a page still gives 512. An id of 0 fails
// the check for being above 0, and so does the NaN from text that opens with a tag.
test.each([
  ['512', 512],
  ['512\r\n<!DOCTYPE html>', 512],
  ['0', undefined],
  ['<html>512</html>', undefined],
])('after the answer "%s" the id of the file is %s', async (answer, result) => {
  const read = jest.spyOn(XMLHttpRequest.prototype, 'responseText', 'get').mockReturnValue(answer)
  expect(await upload()).toEqual(result ? { type: 'completed', result } : { type: 'error' })
  read.mockRestore()
})

test('a file that can’t be read isn’t sent', async () => {
  // `attach` turns this rejection into false, and uploadFile then returns before it posts the
  // form.
  mockAppendTo.mockRejectedValueOnce(new Error('The browser refuses.'))
  expect(await upload()).toEqual({ type: 'error' })
})

test('an answer without a picture is no stored picture', async () => {
  const { userID, token } = service.maryam
  service.misbehave({ path: 'GetFile.aspx', message: 'جا نیست.', times: 1 })
  expect(await uploadFile(photo, options, upload_code.gallery, userID, token)).toEqual({ type: 'error' })
})

test('tells how much is sent, and of which file, while the display stays on', async () => {
  // beforeEach doesn't empty this list, so it is emptied here to count this upload alone.
  mockKept.length = 0
  const heard: UploadProgress[] = []
  const stop = UploadProgressListener.listen((progress) => void heard.push(progress))
  await upload({ fileIndex: 1, fileNumber: 3 })
  stop()
  expect(heard.at(-1)).toEqual({ Progress: 100, Message: 'فایل 2 از 3' })
  expect(mockKept).toHaveLength(1)
})

test('a failure is reported without credentials; a lost connection and a cancelled upload are not', async () => {
  const path = 'GetFile.aspx'
  service.misbehave({ path, status: 500, times: 1 })
  expect(await upload()).toEqual({ type: 'error' })
  const reports = mockNavigate.mock.calls.map(([route, { text }]) => [route, text])
  expect(reports).toEqual([[screensKey.errorReportLightBox, expect.stringContaining('status 500')]])
  expect(JSON.stringify(reports)).not.toContain(service.maryam.token)

  service.misbehave({ path, status: 500, times: 1 })
  await upload({ isQuiet: true })
  // A quiet upload doesn't wait for its ticket, so the test polls until the service has received
  // it.
  while (service.requests('Tickets').length === 0) await new Promise((resolve) => setTimeout(resolve, 5))
  expect(service.requests('Tickets')).toMatchObject([{ body: { Description: expect.stringContaining('status 500') } }])

  service.misbehave({ path, drop: true, times: 1 })
  expect(await upload()).toEqual({ type: 'error', isCutOff: true })
  // The answer takes 300 ms and the limit is 30, so the timer ends the first upload. The second
  // slow answer is for the upload below, which is aborted after 30 ms.
  service.misbehave({ path, wait: 300, times: 2 })
  expect(await upload({ timeLimit: 30 })).toEqual({ type: 'error', isCutOff: true })

  const leaving = new AbortController()
  setTimeout(() => leaving.abort(), 30)
  expect(await upload({ signal: leaving.signal })).toEqual({ type: 'cancelled' })
  service.misbehave({ path, status: 500, wait: 50, times: 1 })
  const leftBehind = upload()
  // The session ends at 30 ms and the status 500 is held back for 50, so the failure arrives in an
  // ended session and counts as cancelled.
  setTimeout(startNewSession, 30)
  expect(await leftBehind).toEqual({ type: 'cancelled' })
  // The one call comes from the first failure; the quiet, cut off and cancelled uploads added
  // none.
  expect(mockNavigate).toHaveBeenCalledTimes(1)
})

test('a large file on a slow line has the time that it needs, as long as it gets on', async () => {
  service.misbehave({ path: 'GetFile.aspx', wait: 600, times: 1 })
  const sent = jest.spyOn(XMLHttpRequest.prototype, 'send')
  const sending = upload({ timeLimit: 300 })
  // The file is attached asynchronously before the request is sent, so the request object has to
  // be waited for.
  while (sent.mock.contexts.length === 0) await new Promise((resolve) => setTimeout(resolve, 5))
  const [request] = sent.mock.contexts as [XMLHttpRequest]
  const half = { loaded: 1, total: 2 } as ProgressEvent
  // The answer takes 600 ms against a limit of 300. Each progress event restarts the timer, so one
  // every 50 ms keeps the upload alive.
  const moving = setInterval(() => request.upload.onprogress?.call(request, half), 50)
  expect(await sending).toMatchObject({ type: 'completed' })
  clearInterval(moving)
  sent.mockRestore()
})

test('an upload that the phone itself ends after a silence has ended', async () => {
  service.misbehave({ path: 'GetFile.aspx', wait: 300, times: 1 })
  // The real `send` is taken before the spy replaces it; calling the spied one inside the mock
  // would call the spy again.
  const { send } = XMLHttpRequest.prototype
  jest.spyOn(XMLHttpRequest.prototype, 'send').mockImplementationOnce(function (this: XMLHttpRequest, form) {
    // The request now times out by itself after 50 ms. `send` sets no timeout handler, so
    // `onloadend` settles it as a lost connection.
    this.timeout = 50
    send.call(this, form)
  })
  expect(await upload()).toEqual({ type: 'error', isCutOff: true })
})

test('a recording reaches the web sections through the relay, and its tokens no report', async () => {
  const { userID, token } = service.maryam
  // The relay's address and token come from these variables; without an address uploadFileHortel
  // fails before sending.
  await callGetAppVariable(userID, token, 'Teacher')
  const request = { key: token, userId: userID, schoolId: schools.ordinary.schoolID }
  const accessToken = (await callGetAccessToken(userID, token, request)).result?.accessToken ?? ''
  const send = (bearer: string) => uploadFileHortel({ uri: '/documents/sound.mp3' }, {}, bearer)
  expect(await send(accessToken)).toMatchObject({
    isError: false,
    value: { name: 'sound.mp3', mimeType: 'audio/mpeg' },
  })
  expect(await send('another')).toEqual({ isError: true, message: 'اجازهٔ بارگذاری ندارید.' })
  service.misbehave({ path: 'relay/', drop: true, times: 1 })
  expect(await send(accessToken)).toEqual({ isError: true, message: t(global_NoInternet) })
  expect(mockNavigate).not.toHaveBeenCalled()

  service.misbehave({ path: 'relay/', status: 500, times: 1 })
  expect(await send(accessToken)).toEqual({ isError: true, message: t(global_uploadError) })
  // A header can't carry this one.
  service.setVariable('HortelToken', `${relayToken}\u06f1`)
  await callGetAppVariable(userID, token, 'Teacher')
  expect(await send(accessToken)).toEqual({ isError: true, message: t(global_uploadError) })
  // Two reports: the status 500 and the invalid header. The refused token and the dropped
  // connection opened none.
  expect(mockNavigate).toHaveBeenCalledTimes(2)
  const reports = JSON.stringify(mockNavigate.mock.calls)
  for (const secret of [accessToken, relayToken, token]) expect(reports).not.toContain(secret)
})
