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
