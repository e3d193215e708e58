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
const find = <Name extends TableName>(table: Name) => records().query(table).find(isOfSchool) ?? records().query(table)[0]

async function open<Name extends RouteName>(name: Name, params: RouteParams[Name]) {
  const show: (name: RouteName, params: RouteParams[RouteName]) => void = navigation().navigate
  show(name, params)
  await phone.until(() => navigation().navigationRef.getCurrentRoute()?.name === name, name)
}

beforeAll(async () => {
  await phone.start()
  await phone.signIn()
  await phone.tap(fa.attendance_label)
  await phone.tap('هفتم الف')
})

test('every screen opens with its records and closes again, without an error', async () => {
  // News and albums come with their first page.
  await open(screensKey.NewsPage, undefined)
  await phone.until(() => find('News'), 'News')
  await open(screensKey.Gallery, undefined)
  await phone.until(() => find('GalleryImage'), 'GalleryImage')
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

test('an attached file arrives on the phone', async () => {
  await open(screensKey.AssignmentDetail, { assignmentID: find('Assignment')!.ClientAssignmentID })
  const file = await phone.tap(new RegExp(`^${fa.assignmentDetail_file_download}: `), 'button', 0)
  await phone.see(file.replace(fa.assignmentDetail_file_download, fa.assignmentDetail_file_show))
  expect(phone.errors).toEqual([])
})
