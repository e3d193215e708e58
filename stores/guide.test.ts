import { DateOfOrigin2 } from '../config/constants'
import { db } from '../database/db'
import { GUIDE } from '../database/tables/guide'
import { openTestDatabase } from '../tests/support/database'
import { Guide } from './guide'
import { UserChannel } from './userChannel'

beforeEach(openTestDatabase)

test('a closed help button stays closed over downloads and a sign-out, until the teacher brings all back', () => {
  const page = GUIDE.GUIDE_TYPES.Dashboard
  const fromServer = () =>
    Guide.Insert([1, 2, 3].map((GuideID) => ({ GuideID, PageName: page, IsClosed: false, IsDelete: GuideID === 1 })))
  fromServer()
  Guide.Close(1)
  Guide.Close(2)
  fromServer()
  db.DeleteAllTable({ unsentToo: true })
  expect(Guide.GetByGuideName(page)).toMatchObject({ GuideID: 2, IsClosed: true })
  Guide.ReopenAll()
  expect(db.query('Guide').map(({ IsClosed }) => IsClosed)).toEqual([false, false, false])
  expect(Guide.GetByGuideName(GUIDE.GUIDE_TYPES.Gallery)).toBeUndefined()
})

test('channels are asked for from the latest one on, and from the beginning after a sign-out', () => {
  expect(UserChannel.GetLastDate()).toBe(DateOfOrigin2)
  UserChannel.Insert([
    { ChannelId: 1, UpdateDate: '2024-03-20 10:11:12' },
    { ChannelId: 2, UpdateDate: '2024-03-19 10:11:12', IsDelete: true },
  ])
  expect(UserChannel.GetLastDate()).toBe('2024-03-20T10:11:12')
  db.DeleteAllTable()
  expect(UserChannel.GetLastDate()).toBe(DateOfOrigin2)
  expect(UserChannel.GetChannels().map(({ ChannelId }) => ChannelId)).toEqual([1])
})
