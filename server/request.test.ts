import { TOKEN_PUBLIC, USERID_PUBLIC } from '../config/constants'
import { hostsOf } from '../standin/hosts'
import { startService } from '../tests/support/service'
import { HeaderModel } from './header'
import { callApi, failures } from './request'
import { currentSession, startNewSession } from './session'

const standin = startService()

const path = 'Api/Teacher/v2/UserAuthentications/GetInfo'
const lastRequest = () => standin.requests().at(-1)

describe('the request header', () => {
  test('takes over ids that differ, and says so once', async () => {
    const different = () => lastRequest()?.headers.globalvalueisdifferent
    await callApi({ path, userID: standin.maryam.userID, token: standin.maryam.token })
    expect(lastRequest()?.headers).toMatchObject({
      'content-type': 'application/json',
      userid: String(standin.maryam.userID),
      key: standin.maryam.token,
      platformtype: '0',
      isdebugmode: 'true',
      globalvalueisdifferent: 'true',
    })
    await callApi({ path, userID: standin.maryam.userID, token: standin.maryam.token })
    expect(different()).toBeUndefined()
    await callApi({ path, userID: 17 })
    await callApi({ path, token: 'other' })
    expect(lastRequest()?.headers).toMatchObject({ userid: String(standin.maryam.userID), key: standin.maryam.token })
    expect(different()).toBeUndefined()
  })

  test('gives way to headers of the call', async () => {
    await callApi({ path, headers: { platformType: '7', Authorization: 'bearer x' } })
    expect(lastRequest()?.headers).toMatchObject({ platformtype: '7', authorization: 'bearer x' })
  })
})

test('dates and signs of the query arrive as they were', async () => {
  const query = { email: 'a+b&c#d@x.ir', UpdateDate: '2024-01-02 03:04:05', PageSize: undefined, title: '😀' }
  const halfPictogram = '😀'.slice(0, 1)
  await callApi({ path, query: { ...query, half: halfPictogram } })
  expect(lastRequest()?.query).toEqual({ ...query, PageSize: '', half: '\ufffd' })
})

test('a host that is named but unknown gets no request, and neither does the service', async () => {
  for (const host of ['', undefined]) {
    expect(await callApi({ path, host })).toEqual({ failure: failures.connection })
  }
  expect(standin.requests()).toEqual([])
})

test('nobody is sent on to another host', async () => {
  const answer = await callApi({ path: 'site', host: hostsOf(standin.url).pages })
  expect(answer).toEqual({ answer: expect.objectContaining({ IsError: true, Status: 302 }) })
})

test('each way of not answering has its name', async () => {
  standin.misbehave({ path: 'GetInfo', status: 204, times: 1 })
  expect(await callApi({ path })).toEqual({ answer: expect.objectContaining({ IsError: true, Status: 204 }) })
  standin.misbehave({ path: 'GetInfo', drop: true, times: 1 })
  expect(await callApi({ path })).toEqual({ failure: failures.connection })
  standin.misbehave({ path: 'GetInfo', wait: 500, times: 1 })
  const fetching = jest.spyOn(globalThis, 'fetch')
  expect(await callApi({ path, timeLimit: 50 })).toEqual({ failure: failures.timeout })
  expect(fetching.mock.lastCall?.[1]?.signal?.aborted).toBe(true) // Nothing of it comes later.
  expect(await callApi({ path: 'landscape-1.png', host: hostsOf(standin.url).files })).toEqual({
    failure: failures.unreadable,
  })
})

test('what belongs to an ended session sends nothing, learns nothing and leaves the header alone', async () => {
  const session = currentSession()
  standin.misbehave({ path: 'GetInfo', wait: 50 })
  const underWay = callApi({ path, ...standin.maryam })
  startNewSession()
  HeaderModel.setHeader()
  expect(await underWay).toEqual({ failure: failures.sessionEnded })
  expect(await callApi({ path, ...standin.maryam, session })).toEqual({ failure: failures.sessionEnded })
  expect(standin.requests()).toHaveLength(1)
  expect(HeaderModel.getHeader()).toMatchObject({ userID: String(USERID_PUBLIC), key: TOKEN_PUBLIC })
})
