/** @jest-environment node */
import { global_Error, global_Error_Fa } from '../texts/keys'
import { t } from '../texts/translator'
import { startService } from '../tests/support/service'
import { anything } from './reading'
import { onlineRead, passThrough, resultHolder, singleWrite, type Call } from './wrappers'

const service = startService()

const types = { success: 'good', error: 'bad' } as const
const refusal = 'سرور این درخواست را نمی‌پذیرد.'

type Shape = (call: Call) => Promise<unknown>

const failed = { type: 'bad', result: global_Error_Fa }

/** For each shape: its good result, and what it makes of a refusal, of another status and of no answer. */
const shapes: [name: string, shape: Shape, good: object, refused: object, status: object, silence: object][] = [
  [
    'an online read',
    (call) => onlineRead(types, call, anything),
    { type: 'good', result: expect.anything() },
    { type: 'bad', result: refusal },
    failed,
    failed,
  ],
  [
    'a single write',
    (call) => singleWrite(types, call, anything),
    { type: 'good', result: expect.anything() },
    { type: 'bad', message: refusal, code: 6 },
    { type: 'bad', message: global_Error_Fa },
    { type: 'bad', message: t(global_Error) },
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
    (call) => resultHolder(types, call, anything),
    { Type: 'good', IsError: false, Value: expect.anything() },
    { Type: 'bad', IsError: true, Message: refusal, Code: 6 },
    { Type: 'bad', IsError: true, Message: global_Error_Fa },
    { Type: 'bad', IsError: true, Message: t(global_Error) },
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
