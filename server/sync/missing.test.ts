import { schools } from '../../standin/world/accounts'
import { setToken, setUserID } from '../../state/actions'
import { credentials, store } from '../../state/store'
import { startService } from '../../tests/support/service'
import { startNewSession } from '../session'
import { getBaseData } from './download'
import { fetchChanges, type Need } from './missing'

const service = startService()
const id = schools.ordinary.semesterID
const needs: readonly Need[] = [
  { table: 'Attendance', id },
  { table: 'Note', id },
]
const [attendance, notes] = ['GetAttendancesBySemesterID', 'GetNotesBySemesterID']
const asked = () => [attendance, notes].map((path) => service.requests(path).length)
const underWay = async (count: number) => {
  while (asked()[0] !== count) await new Promise((resolve) => setTimeout(resolve, 5))
}

beforeEach(async () => {
  store.dispatch(setUserID(service.maryam.userID))
  store.dispatch(setToken(service.maryam.token))
  await getBaseData(...credentials(), false)
  service.forgetRequests()
})

test('on a slow line, screens that open one after the other ask once for what still waits, and hear how that ends', async () => {
  const answer = service.hold({ path: attendance })
  service.misbehave({ path: notes, status: 500 })
  const first = fetchChanges(needs)
  await underWay(1)
  const others = [fetchChanges(needs), fetchChanges(needs), fetchChanges(needs)]
  answer()
  expect(await Promise.all([first, ...others])).toEqual([false, false, false, false])
  expect(asked()).toEqual([2, 1])
  service.behave()
  expect(await fetchChanges(needs)).toBe(true)
})

test('who signs in anew doesn’t wait for what was asked before', async () => {
  const answer = service.hold({ path: attendance, times: 1 })
  const before = fetchChanges(needs)
  await underWay(1)
  startNewSession()
  expect(await fetchChanges(needs)).toBe(true)
  answer()
  await before
  expect(asked()).toEqual([2, 1])
})
