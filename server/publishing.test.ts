/*
 * Runs sendMissing and sendPictures against the service that startService provides, signed in as
 * maryam before each test. One test sends the same record twice through a single fault and counts
 * rows and posts at the service. The other replaces the token between two sends of a picture, with
 * the upload itself stubbed.
 */
import type { ToStore } from '../database/tables'
import { setToken, setUserID } from '../state/actions'
import { store } from '../state/store'
import { News } from '../stores/news'
import { startService } from '../tests/support/service'
import { global_Error } from '../texts/keys'
import { t } from '../texts/translator'
import { callGetSubjectsBySemesterID, callPostSubjects } from './endpoints/news'
import { upload_code } from './fileHost'
import { sendMissing, sendPictures, type PictureToSend } from './publishing'
import { currentSession } from './session'

// The other exports stay real, as sendPictures compares the stub's answer with upload_response.
jest.mock('./fileHost', () => ({
  ...jest.requireActual<object>('./fileHost'),
  uploadFile: async () => ({ type: 'completed' }),
}))

const service = startService()

beforeEach(() => {
  store.dispatch(setUserID(service.maryam.userID))
  store.dispatch(setToken(service.maryam.token))
})

// The last column counts posts. A lost answer needs just one: the row is stored already, so the
// second send fetches it, unlessStored gives an empty list and sendMissing returns true without
// posting.
test.each([
  ['refused', 1, { message: 'نه' }, 2],
  ['lost on its way', 2, { drop: true }, 2],
  ['taken, but the answer is lost', 3, { loseAnswer: true }, 1],
])('a record that is %s arrives once in the end', async (_, day, fault, posts) => {
  const [known] = service.rows('News', { FK_SchoolID: 101 })
  const [semesterID, categoryID] = [Number(known?.FK_SemesterID), Number(known?.FK_CategoryID)]
  // The day gives each case its own title, so the row count below can't take in another case's
  // record.
  const item: ToStore<'News'> = {
    Title: `اردو ${day}`,
    FK_SchoolID: 101,
    FK_SemesterID: semesterID,
    FK_CategoryID: categoryID,
    CreateDate: `2026-01-0${day} 08:00:00.000`,
  }
  /** Nothing, once the records hold the item. */
  const unlessStored = () => (News.GetCreated(item) ? [] : [item])
  const fetch = (userID: number, token: string) => callGetSubjectsBySemesterID(userID, token, semesterID)
  const send = () => sendMissing({ fetch, post: callPostSubjects }, unlessStored)
  service.misbehave({ path: 'PostSubjects', times: 1, ...fault })
  expect(await send()).toBe(false)
  expect(await send()).toBe(true)
  expect(service.rows('News', { Title: item.Title })).toHaveLength(1)
  expect(service.requests('PostSubjects')).toHaveLength(posts)
})

test('no picture leaves once the session has ended, and the teacher can hear of that', async () => {
  const picture = { fileInfo: {}, res: { uri: '' } } as PictureToSend
  const send = () => sendPictures(upload_code.news, { pictures: [picture], onStored: jest.fn() })
  expect([await send(), currentSession().isRejected]).toEqual([true, false])
  // With this token callGetCategories gets the session rejected, and sendPictures returns before
  // it reaches uploadFile.
  store.dispatch(setToken('of another time'))
  expect([await send(), currentSession().isRejected]).toEqual([t(global_Error), true])
})
