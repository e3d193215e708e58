import { openTestDatabase } from '../tests/support/database'
import { Category } from './category'
import { Gallery } from './gallery'
import { GalleryClass } from './galleryClass'
import { GalleryImage } from './galleryImage'

const [nature, sport, empty] = [20, 21, 22]
const photo = (GalleryImageID: number, FK_GalleryID: number, more = {}) => ({
  GalleryImageID,
  FK_GalleryID,
  FK_ImageID: GalleryImageID,
  ImageUrl: `${GalleryImageID}.png`,
  ...more,
})

beforeEach(() => {
  openTestDatabase()
  Category.Insert([nature, sport, empty].map((CategoryID) => ({ CategoryID, FK_SchoolID: 1, Section: 1 })))
  const album = (GalleryID: number, FK_CategoryID: number, more = {}) => ({
    GalleryID,
    FK_CategoryID,
    CreateDate: `2024-01-0${9 - GalleryID}`,
    FK_SchoolID: 1,
    ...more,
  })
  Gallery.Insert([album(3, nature), album(1, nature), album(2, sport), album(4, nature, { IsDeleted: true })])
  GalleryClass.Insert(
    [1, 2, 3, 4, 3].map((FK_GalleryID, at) => ({ GalleryClassID: at + 1, FK_GalleryID, FK_ClassID: 7 })),
  )
  GalleryImage.Insert([photo(9, 3), photo(5, 3), photo(6, 3, { IsDeleted: true }), photo(7, 4)])
})

const covers = (albums?: readonly { GalleryID: number; Image?: string }[]) =>
  albums?.map(({ GalleryID, Image }) => [GalleryID, Image])

test('albums carry their latest photo; the newest come first', () => {
  const [first, second, third] = [
    [3, '5.png'],
    [2, undefined],
    [1, undefined],
  ]
  expect(covers(Gallery.GetLastGallery(5, 1, 7))).toEqual([first, second, third])
  expect(covers(Gallery.GetLastGallery(5, 1, 7, 2))).toEqual([first, second])
  expect(covers(Gallery.GetLastGallery(5, 1, 7, 0))).toEqual([])
  expect(covers(Gallery.GetLastGallery(5, 1, 0, 2))).toEqual([first, second])
  expect([Gallery.GetLastGallery(5, undefined, 0), Gallery.GetLastGallery(5, 1, 8)]).toEqual([undefined, undefined])

  expect(covers(Gallery.GetByCategoryID(nature, 1))).toEqual([first, third])
  expect(covers(Gallery.GetByCategoryID(nature, 1, 7))).toEqual([first, third])
  expect([Gallery.GetByCategoryID(nature, 2), Gallery.GetByCategoryID(empty)]).toEqual([undefined, undefined])
})

test('categories carry a cover and count what is not deleted', () => {
  const counts = (classID?: number) =>
    Gallery.GetGalleryCategory(1, classID)?.map((one) => [one.CategoryID, one.Image, one.GalleryCount, one.ImagesCount])
  expect(counts()).toEqual([
    [empty, undefined, 0, 0],
    [sport, undefined, 1, 0],
    [nature, '5.png', 2, 2],
  ])
  expect(counts(7)?.at(-1)).toEqual([nature, '5.png', 2, 2])
  expect(Gallery.GetGalleryCategoryByCategoryID(1, 7, nature)).toMatchObject([{ CategoryID: nature, ImagesCount: 2 }])
  expect(Gallery.GetGalleryCategoryByCategoryID(1, 7, 99)).toBeUndefined()
})

test('the photos of an album come with their pictures, chosen ones have no id yet', () => {
  GalleryImage.Insert([photo(9, 3, { Image: { ImageID: 9, Url: 'large.png' } }), photo(8, 3, { Image: null })])
  const photos = GalleryImage.GetByGalleryID(3)
  expect(photos.map(({ GalleryImageID, Image }) => [GalleryImageID, Image?.Url])).toEqual([
    [9, 'large.png'],
    [5, undefined],
    [8, undefined],
  ])
  expect(GalleryImage.GetByGalleryID(1)).toEqual([])
  const chosen = GalleryImage.addGalleryImageForSelect({ Name: 'a.jpg', Url: 'file:///a.jpg', fileSize: 12 })
  expect(chosen.Image).toMatchObject({ ThumbUrl: 'file:///a.jpg', fileSize: 12, IsDeleted: false })
  expect(chosen.Image).not.toHaveProperty('ImageID')
})
