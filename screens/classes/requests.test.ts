import { startNewSession } from '../../server/session'
import { Alerts } from '../../utils/alerts'
import { showFailure } from './requests'
import { sendOnce } from './sendOnce'

jest.mock('../../platform/connectivity', () => ({ getConnectivity: () => Promise.resolve({ isConnected: true }) }))

test.each([
  ['the teacher, who has gone on', false, 'سارا نورسیده: not now'],
  ['nobody, once the teacher has signed out', true, undefined],
])('what the service has refused about a student is told to %s', async (_case, isSignedOut, told) => {
  const answer = await sendOnce('a student', false, {
    list: () => Promise.resolve({ result: [] }),
    find: () => undefined,
    send() {
      if (isSignedOut) startNewSession()
      return Promise.resolve({ ok: false, message: 'not now' } as const)
    },
  })
  if (!answer.ok) await showFailure(answer, 'سارا نورسیده', true)
  expect(Alerts.current()?.text).toBe(told)
  Alerts.close()
})
