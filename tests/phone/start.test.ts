import { fa } from '../../texts/fa'
import { usePhone } from './phone'

const phone = usePhone()

test('a teacher whose session has ended finds the way back in at every later start', async () => {
  await phone.start()
  await phone.signIn()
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
