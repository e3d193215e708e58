import { hostUrlHttps } from '../../../config/constants'
import { HeaderModel } from '../../../server/header'
import { signOut } from '../../../server/signOut'
import { hostsOf } from '../../../standin/hosts'
import { AppVariable } from '../../../stores/appVariable'
import { startService } from '../../../tests/support/service'
import { startEmailSession } from './emailSession'

jest.mock('../../../platform/files', () => ({ folders: {}, files: { clear: async () => undefined } }))

const service = startService()

test('an account on a host of its own is still looked for there at the next start, the next account isn’t', async () => {
  const { api, files } = hostsOf(service.url)
  AppVariable.InsertList([{ AppVariableID: 1, Key: 'Environment.HostUrl', Value: 'https://all.example.com/' }])
  const { userID, token } = service.maryam
  await startEmailSession({ UserID: userID, Token: token, CurrentHostUrl: api, CurrentHostFileUrl: files })
  while (!service.log.some((line) => line.includes('*apiResponse') && line.includes('AppVariable'))) {
    await new Promise((resolve) => setTimeout(resolve, 5))
  }
  expect(AppVariable.GetHostUrl()).toBe(api)

  signOut()
  expect(AppVariable.GetHostUrl()).toBeUndefined()
  expect(HeaderModel.getHostUrl()).toBe(hostUrlHttps)
})
