import { callGalleryClassOfSchools } from '../../server/endpoints/gallery'
import { callGetSchools } from '../../server/endpoints/schools'
import { setToken, setUserID } from '../../state/actions'
import { store } from '../../state/store'
import { Gallery } from '../../stores/gallery'
import { startService } from '../../tests/support/service'
import { createAlbumSender } from './albumSender'

const service = startService()
const { signal } = new AbortController()

test('an album whose answers are lost exists once, takes what was changed meanwhile, and keeps the classes of colleagues', async () => {
  const { userID, token } = service.maryam
  store.dispatch(setUserID(userID))
  store.dispatch(setToken(token))
  await callGetSchools(userID, token)
  const [known] = service.rows('Gallery', { FK_SchoolID: 101 })
  const FK_SemesterID = Number(known?.FK_SemesterID)
  const [first, second, third] = service.rows('Class', { FK_SemesterID }).map((row) => ({ ClassID: Number(row.ClassID), Name: '' }))
  if (!first || !second || !third) throw new Error('The school has too few classes.')
  const form = { Title: 'روز آب', FK_CategoryID: Number(known?.FK_CategoryID), classes: [first, second], photos: [] }

  const sender = createAlbumSender({ FK_SchoolID: 101, FK_CreatorUserID: userID, FK_SemesterID })
  service.misbehave({ path: 'PostGalleries', loseAnswer: true, times: 1 })
  service.misbehave({ path: 'PostGallerySchoolClasses', loseAnswer: true, times: 1 })
  expect(await sender.save(form, signal)).toBe('records')
  expect(await sender.save({ ...form, Title: 'روز باران' }, signal)).toBe('records')
  const [album, ...others] = service.rows('Gallery').filter(({ Title }) => String(Title).startsWith('روز'))
  expect([album?.Title, others]).toEqual(['روز باران', []])

  const FK_GalleryID = Number(album?.GalleryID)
  service.insert('GalleryClass', { FK_GalleryID, FK_ClassID: third.ClassID })
  await callGalleryClassOfSchools(userID, token)
  expect(await sender.save({ ...form, Title: 'روز باران', classes: [first] }, signal)).toBeUndefined()
  const links = service.rows('GalleryClass', { FK_GalleryID }).map((link) => [link.FK_ClassID, link.IsDeleted === true])
  expect(links).toEqual([[first.ClassID, false], [second.ClassID, true], [third.ClassID, false]])
  expect(Gallery.GetByGalleryID(FK_GalleryID)?.Title).toBe('روز باران')
})
