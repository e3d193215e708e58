import { HeaderModel } from '../../server/header'
import { startNewSession } from '../../server/session'
import { publicToken } from '../../standin/hosts'
import { hostsOf, startStandin, type Standin } from '../../standin/server'
import { teachers } from '../../standin/world/accounts'
import { openTestDatabase } from './database'

interface Service extends Standin {
  /** Maryam's session. */
  maryam: { userID: number; token: string }
  /** All that was written to the console since the beginning. */
  log: string[]
  /** What the log must not hold; looked for after the last test. */
  secrets: string[]
}

/**
 * A stand-in of the test's own, which the application's requests reach. Each test begins signed out and without stored
 * records.
 */
export function startService(): Service {
  const service = { log: [] as string[], secrets: [publicToken] } as Service // Complete before the first test.
  beforeAll(async () => {
    jest.spyOn(console, 'log').mockImplementation((...details) => void service.log.push(JSON.stringify(details)))
    Object.assign(service, await startStandin())
    const { userID, token } = service.signIn(teachers.maryam.userID)
    service.maryam = { userID, token }
    service.secrets.push(token, teachers.maryam.cellphone)
  })
  afterAll(async () => {
    await service.stop()
    const log = service.log.join('\n')
    expect(service.secrets.filter((secret) => log.includes(secret))).toEqual([])
  })
  beforeEach(() => {
    service.behave()
    service.forgetRequests()
    openTestDatabase()
    startNewSession()
    HeaderModel.setHostUrl(hostsOf(service.url).api)
    HeaderModel.setHeader()
  })
  return service
}
