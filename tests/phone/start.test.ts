import { fa } from '../../texts/fa'
import { usePhone } from './phone'

const phone = usePhone()

/** The next start can't read the teacher's token. */
const lockOnce = () =>
  jest.spyOn(globalThis.phoneParts.secrets, 'get').mockImplementationOnce(() => {
    throw new Error('The key store has no such key.')
  })

test('a token that can’t be read once costs nothing; an ended session leads to the sign-in at every later start', async () => {
  await phone.start()
  await phone.signIn()
  const restart = jest.spyOn(globalThis.expo, 'reloadAppAsync').mockResolvedValue()
  const restarted = (times: number) => phone.until(() => restart.mock.calls.length === times, 'a new start')
  lockOnce()
  await phone.start()
  await restarted(1)

  // Without a network the service can't refuse the teacher before the home screen is there.
  lockOnce()
  phone.setOnline(false)
  await phone.start()
  await phone.see(fa.attendance_label)
  phone.setOnline(true)
  await phone.tap(fa.global_profile)
  await phone.tap(fa.login_label)
  await restarted(2)

  await phone.start()
  await phone.see(fa.attendance_label)
  phone.service.misbehave({ path: 'AppVariable/GetAll', message: 'دوباره وارد شوید.', code: 3, times: 1 })
  for (const _ of ['the one that ends it', 'a later one']) {
    await phone.start()
    await phone.tap(fa.presentation_enter_kelvora)
    await phone.see(fa.login_label)
  }
  expect(phone.errors).toEqual([])
})

if (process.env.EXPO_OS === 'android') {
  test('an update whose address nothing opens can still be declined', async () => {
    const update = {
      AppType: 2,
      OsType: 1,
      VersionNumber: 999,
      MinimumVersion: 1,
      LinkDownload: 'market:app',
      IsDirectLink: true,
    }
    phone.service.insert('AppUpdate', update)
    await phone.start()
    await phone.tap(fa.global_yes)
    await phone.see(fa.drawer_error_opening, 'text')
    await phone.tap(fa.global_no)
    await phone.see(fa.presentation_enter_kelvora)
  })
}
