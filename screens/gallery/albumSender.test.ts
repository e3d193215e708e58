import { callGetSchools } from '../../server/endpoints/schools'
import { setCurrentSchool, setCurrentSemesterID, setToken, setUserID } from '../../state/actions'
import { store } from '../../state/store'
import { startService } from '../../tests/support/service'
import { createAlbumSender } from './albumSender'

const service = startService()

test('an album whose answers are lost exists once, takes what was changed meanwhile, and keeps the classes of colleagues', async () => {
  const { userID, token } = service.maryam
  store.dispatch(setUserID(userID))
  store.dispatch(setToken(token))
  store.dispatch(setCurrentSchool(101, ''))
  const [known] = service.rows('Gallery', { FK_SchoolID: 101 })
  store.dispatch(setCurrentSemesterID(Number(known?.FK_SemesterID)))
  await callGetSchools(userID, token)
  const values = { Title: 'روز آب', FK_CategoryID: Number(known?.FK_CategoryID), CategoryName: '' }
  const image = (ImageID: number) => ({
    FK_ImageID: ImageID,
    ImageUrl: `${ImageID}.png`,
    Image: { ImageID, Url: `${ImageID}.png` },
  })

  const { sendRecord, sendLinks, sendPhotos } = createAlbumSender({ attempt: { begun: '2026-01-05 08:00:00.000' } })
  service.misbehave({ path: 'PostGalleries', loseAnswer: true, times: 1 })
  expect(await sendRecord(values)).toBe(false)
  expect(await sendRecord({ ...values, Title: 'روز باران' })).toBe(true)
  const [album, ...others] = service.rows('Gallery').filter(({ Title }) => String(Title).startsWith('روز'))
  expect([album?.Title, others]).toEqual(['روز باران', []])

  const FK_GalleryID = Number(album?.GalleryID)
  service.misbehave({ path: 'PostGallerySchoolClasses', loseAnswer: true, times: 1 })
  expect(await sendLinks({ 201: true, 202: true })).toBe(false)
  service.insert('GalleryClass', { FK_GalleryID, FK_ClassID: 204 })
  expect(await sendLinks({ 201: true, 202: false })).toBe(true)
  const links = service.rows('GalleryClass', { FK_GalleryID }).map((link) => [link.FK_ClassID, link.IsDeleted === true])
  expect(links).toEqual([
    [201, false],
    [202, true],
    [204, false],
  ])

  service.misbehave({ path: 'PostGalleryImages', loseAnswer: true, times: 1 })
  expect(await sendPhotos([image(7), image(8)], [])).toBe(false)
  expect(await sendPhotos([image(7), image(9)], [8])).toBe(true)
  const photos = service
    .rows('GalleryImage', { FK_GalleryID })
    .map((photo) => [photo.FK_ImageID, photo.IsDeleted === true])
  expect(photos).toEqual([
    [7, false],
    [8, true],
    [9, false],
  ])
})
