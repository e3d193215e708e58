import { screensKey } from '../../config/routes'
import type { TableName } from '../../database/tables'
import { lightBoxRoutes, mainRoutes, type RouteName } from '../../navigation/routes'
import { everyScreen } from './everyScreen'
import { usePhone } from './phone'

const phone = usePhone()

test('every screen opens with its records and closes again, without an error', async () => {
  await phone.start()
  await phone.signIn()
  const { db } = jest.requireActual<typeof import('../../database/db')>('../../database/db')
  const { navigate, navigationRef } = jest.requireActual<typeof import('../../navigation/navigation')>('../../navigation/navigation')
  const onView = () => navigationRef.getCurrentRoute()?.name
  const first = <Name extends TableName>(table: Name) => phone.until(() => db.query(table)[0], table)

  // News and albums come with their first page.
  navigate(screensKey.NewsPage)
  await first('News')
  navigate(screensKey.Gallery)
  await first('GalleryImage')
  const screens = everyScreen((table) => db.query(table)[0]!, phone.service.url)
  const open: (name: RouteName, params?: unknown) => void = navigate

  const found: Record<string, string[]> = {}
  for (const name of [...mainRoutes.filter((route) => route !== screensKey.Dashboard), ...lightBoxRoutes]) {
    const before = phone.errors.length
    open(name, screens[name])
    const t = Date.now()
    await phone.until(() => onView() === name, name).catch(() => phone.errors.push('NOT OPENED'))
    await phone.settle()
    process.stderr.write(`${name} ${Date.now() - t} ${phone.words().slice(-150)}\n`)
    navigate(screensKey.Dashboard)
    await phone.until(() => onView() === screensKey.Dashboard, screensKey.Dashboard)
    if (phone.errors.length > before) found[name] = phone.errors.slice(before)
  }
  expect(found).toEqual({})
})
