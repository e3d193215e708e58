import { hostsOf } from '../standin/hosts'
import { startService } from '../tests/support/service'
import { global_Error, global_Error_Fa } from '../texts/keys'
import { t } from '../texts/translator'
import { anything } from '../utils/reading'
import { askCoreService } from './coreService'
import { upload_code } from './fileHost'
import { onlineRead, passThrough, resultHolder, singleWrite, type Call } from './wrappers'

const service = startService()

const words = { good: 'taskSuccess', bad: 'taskError' } as const
const refusal = 'سرور این درخواست را نمی‌پذیرد.'

type Shape = (call: Call) => Promise<unknown>

const failed = { ok: false, type: words.bad, result: global_Error_Fa }

/** For each shape: its good result, and what it makes of a refusal, of another status and of no answer. */
const shapes: [name: string, shape: Shape, good: object, refused: object, status: object, silence: object][] = [
  [
    'an online read',
    (call) => onlineRead(words, call, anything),
    { ok: true, type: words.good, result: expect.anything() },
    { ok: false, type: words.bad, result: refusal },
    failed,
    failed,
  ],
  [
    'a single write',
    (call) => singleWrite(words, call, anything),
    { ok: true, type: words.good, result: expect.anything() },
    { ok: false, type: words.bad, message: refusal, code: 6, isLost: false },
    { ok: false, type: words.bad, message: global_Error_Fa, isLost: true },
    { ok: false, type: words.bad, message: t(global_Error), isLost: true },
  ],
  [
    'a pass-through',
    (call) => passThrough(call, anything),
    { IsError: false, Value: expect.anything() },
    { IsError: true, Message: refusal, Code: 6 },
    { IsError: true, Message: global_Error_Fa, Status: 500 },
    { IsError: true, Message: global_Error_Fa },
  ],
  [
    'a result holder',
    (call) => resultHolder(words, call, anything),
    { ok: true, Type: words.good, IsError: false, Value: expect.anything() },
    { ok: false, Type: words.bad, IsError: true, Message: refusal, Code: 6 },
    { ok: false, Type: words.bad, IsError: true, Message: global_Error_Fa },
    { ok: false, Type: words.bad, IsError: true, Message: t(global_Error) },
  ],
]

test.each(shapes)('%s tells every outcome as a result', async (_name, shape, good, refused, status, silence) => {
  const path = 'Api/Teacher/v2/UserAuthentications/GetInfo'
  const call = (more?: Partial<Call>) => shape({ ...service.maryam, path, ...more })
  expect(await call()).toMatchObject(good)

  service.misbehave({ path, message: refusal, code: 6, times: 1 })
  expect(await call()).toMatchObject(refused)
  service.misbehave({ path, status: 500, times: 1 })
  expect(await call()).toMatchObject(status)

  service.misbehave({ path, wait: 200, times: 1 })
  expect(await call({ timeLimit: 20 })).toMatchObject(silence)
  expect(await call({ host: `${service.url}files/`, path: 'landscape-1.png' })).toMatchObject(silence)
  expect(await call({ host: 'http://localhost:9/' })).toMatchObject(silence)
})

/** Lets the service answer with any text: files come back as they were sent. */
async function answering(text: string): Promise<Call> {
  const { files } = hostsOf(service.url)
  const { userID, token } = service.maryam
  const body = new FormData()
  body.append('file', new Blob([text]), 'answer.json')
  const headers = { userID: String(userID), key: token, code: upload_code.attachment }
  const response = await fetch(`${files}GetFile.aspx`, { method: 'POST', headers, body })
  const [stored] = service.rows('Attachment', { AttachmentID: Number(await response.text()) })
  return { userID, token, host: files, path: String(stored?.Url).split('/').at(-1) ?? '' }
}

test.each([
  'null',
  '7',
  '"text"',
  '[]',
  '{}',
  '{"Value": [{}]}',
  '{"IsError": null, "Message": {}, "Value": 5, "Code": []}',
])('the answer %s is an error in every shape', async (text) => {
  const call = await answering(text)
  for (const [, shape] of shapes) expect(JSON.stringify(await shape(call))).toMatch(/taskError|"IsError":true/)
})

test.each(['False', 0])('an answer whose `IsError` is %j is a good one in every shape', async (IsError) => {
  const call = await answering(JSON.stringify({ IsError, Value: [] }))
  for (const [, shape, good] of shapes) expect(await shape(call)).toMatchObject(good)
  const core = await answering(JSON.stringify({ isSuccess: IsError ? 'True' : 1 }))
  expect(await askCoreService({ ...core, host: core.host }, anything)).toMatchObject({ isSuccess: true })
})

test('a refusal keeps its sentence, whatever it comes with', async () => {
  const call = await answering(JSON.stringify({ IsError: true, Message: refusal, Value: 'not JSON' }))
  expect(await resultHolder(words, call, anything, 'json')).toMatchObject({ IsError: true, Message: refusal })
})
