import { fa } from '../../texts/fa'
import { usePhone } from './phone'

const phone = usePhone()
const className = 'هفتم الف'
const absent = new RegExp(`^${fa.attendance_absent} `)

test('absences marked without a network outlive the end of the application and reach the school once', async () => {
  const { service } = phone
  for (const { AttendanceID } of service.rows('Attendance')) service.remove('Attendance', Number(AttendanceID))
  await phone.start()
  await phone.signIn()

  phone.setOnline(false)
  await phone.tap(fa.attendance_label)
  await phone.tap(className)
  const marked: string[] = []
  for (const place of [1, 2]) marked.push(await phone.tap(absent, 'checkbox', place))
  await phone.seeTicked(marked)

  await phone.start()
  await phone.tap(fa.attendance_label)
  await phone.seeTicked(marked)

  phone.setOnline(true)
  await phone.tap(fa.global_back)
  await phone.tap(new RegExp(fa.sending_notSync))
  await phone.see(fa.global_sync_again)
  const names = service.rows('Attendance', { IsDeleted: false }).map(({ FK_StudentID }) => {
    const [student] = service.rows('Student', { StudentID: Number(FK_StudentID) })
    return `${fa.attendance_absent} ${String(student?.FirstName)} ${String(student?.LastName)}`
  })
  expect(names.sort()).toEqual(marked.sort())
  expect(phone.errors).toEqual([])
})

if (process.env.EXPO_OS === 'android') {
  test('after a change of the text size a tap still opens the class book', async () => {
    await phone.start()
    await phone.renewWindow()
    await phone.tap(fa.attendance_label)
    await phone.see(absent, 'checkbox')
    expect(phone.errors).toEqual([])
  })
}
