import { readRows } from './rows'

test('a strange value costs its own field, also in a record that travels inside another', () => {
  const photo = { GalleryImageID: '7', ImageUrl: 5, IsDeleted: 'no', Image: { ImageID: 3, Url: {}, IsDeleted: 0 } }
  const rows = readRows('GalleryImage', [photo, { GalleryImageID: 8, Image: null }, { GalleryImageID: 9, Image: 'x' }, { ImageUrl: 'no id' }, 1])
  expect(rows).toEqual([
    { GalleryImageID: 7, ImageUrl: '5', Image: { ImageID: 3, IsDeleted: false } },
    { GalleryImageID: 8 },
    { GalleryImageID: 9 },
  ])
})
