import { screensKey } from '../../config/routes'
import type { TableName } from '../../database/tables'
import { lightBoxRoutes, mainRoutes, type RouteName, type RouteParams } from '../../navigation/routes'
import { schools } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { everyScreen } from './everyScreen'
import { usePhone } from './phone'

const phone = usePhone()
const { schoolID, semesterID } = schools.ordinary

type Navigation = typeof import('../../navigation/navigation')
type Records = typeof import('../../database/db')

/** What the running application works with. */
const navigation = () => jest.requireActual<Navigation>('../../navigation/navigation')
const records = () => jest.requireActual<Records>('../../database/db').db

const ofSchool: Readonly<Record<string, unknown>> = { FK_SchoolID: schoolID, FK_SemesterID: semesterID }
const isOfSchool = (row: object) => Object.entries(row).some(([column, id]) => id != null && id === ofSchool[column])

/** One of the teacher's school, where the kind of record tells. */
const find = <Name extends TableName>(table: Name) =>
  records().query(table).find(isOfSchool) ?? records().query(table)[0]

const seeScreen = (name: RouteName) =>
  phone.until(() => navigation().navigationRef.getCurrentRoute()?.name === name, name)

async function open<Name extends RouteName>(name: Name, params: RouteParams[Name]) {
  const show: (name: RouteName, params: RouteParams[RouteName]) => void = navigation().navigate
  show(name, params)
  await seeScreen(name)
}

beforeAll(async () => {
  await phone.start()
  await phone.signIn()
  await phone.tap(fa.attendance_label)
  await phone.tap('هفتم الف')
  // News and albums come with their first page.
  await open(screensKey.NewsPage, undefined)
  await phone.until(() => find('News'), 'News')
  await open(screensKey.Gallery, undefined)
  await phone.until(() => find('GalleryImage'), 'GalleryImage')
})

test('every screen opens with its records and closes again, without an error', async () => {
  const screens = everyScreen({
    one: (table) => find(table)!,
    messengerID: Number(phone.service.rows('Conversation')[0]?.MessengerID),
    address: phone.service.url,
  })

  const complaints: Partial<Record<RouteName, string[]>> = {}
  for (const name of [...mainRoutes, ...lightBoxRoutes]) {
    phone.errors = []
    await open(name, screens[name])
    await phone.settle()
    await open(screensKey.Dashboard, undefined)
    if (phone.errors.length > 0) complaints[name] = phone.errors
  }
  expect(complaints).toEqual({})
})

test('an attached file arrives while the display stays on, also after a broken connection, and shows', async () => {
  const { awake } = globalThis.phoneParts
  await open(screensKey.AssignmentDetail, { assignmentID: find('Assignment')!.ClientAssignmentID })
  phone.service.misbehave({ path: '.pdf', drop: true, times: 1 })
  const file = await phone.tap(new RegExp(`^${fa.assignmentDetail_file_download}: `), 'button', 0)
  await phone.see(fa.global_NoInternet, 'text')
  phone.service.misbehave({ path: '.pdf', status: 500, times: 1 })
  await phone.tap(file)
  await seeScreen(screensKey.errorReportLightBox)
  navigation().goBack()
  const answer = phone.service.hold({ path: '.pdf' })
  expect(awake.size).toBe(0)
  await phone.tap(file)
  await phone.until(() => awake.size > 0, 'a display that stays on')
  answer()
  await phone.tap(file.replace(fa.assignmentDetail_file_download, fa.assignmentDetail_file_show))
  // An iPhone has no application that takes it over: it would only ask whom to send the file to.
  await seeScreen(process.env.EXPO_OS === 'ios' ? screensKey.Documents : screensKey.AssignmentDetail)
  expect(awake.size).toBe(0)
  expect(phone.errors).toEqual([])
})

test('a photo of an album that is downloaded stands among the photos of the phone, once an iPhone may add it', async () => {
  const isIphone = process.env.EXPO_OS === 'ios'
  const parts = globalThis.phoneParts
  const { gallery } = parts
  await open(screensKey.PhotoSlider, { photos: [find('GalleryImage')!], index: 0 })
  if (isIphone) {
    parts.mayAddPhotos = false
    await phone.tap(fa.global_download)
    await phone.see(fa.global_permission_storage_error, 'text')
    parts.mayAddPhotos = true
  }
  await phone.tap(fa.global_download)
  await phone.until(() => gallery.length > 0, 'The photo')
  const photo = isIphone ? /^file:.*\.\w+$/ : /^kelvora: file:.*\.\w+$/
  expect(gallery).toEqual([expect.stringMatching(photo)])
  expect(phone.errors).toEqual([])
})
