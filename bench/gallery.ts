/*
 * Puts an album of 500 photos into the stores of the running page, then times opening the album
 * and opening a photo in the viewer. The rows go in before the gallery screen opens, and every
 * later round first undoes the step of the round before.
 */
import { gallery, photoViewer } from '../tests/pages/gallery'
import { onView } from '../tests/pages/onView'
import { storesOf } from '../tests/support/stores'
import { fa } from '../texts/fa'
import { onSlowPhone } from './common/slowPhone'

const title = 'جشن پایان سال'

void onSlowPhone(async ({ page, timeTaps }) => {
  const stores = await storesOf(page)
  // The callback runs inside the page and can't reach this module's variables, so the title is
  // handed over as an argument.
  await stores.evaluate(({ Class, Gallery, GalleryClass, GalleryImage, School }, Title) => {
    const GalleryID = 900_000
    // The 500 photos share 40 image files: photo 41 shows `landscape-1.png` again.
    const address = (number: number) => `${location.origin}/files/landscape-${number % 40}.png`
    // Each school gets an album with this title, but only the first, 900,000, is linked to the
    // classes and photos below.
    Gallery.Insert(
      (School.Get() ?? []).map(({ SchoolID }, at) => ({ GalleryID: GalleryID + at, FK_SchoolID: SchoolID, Title })),
    )
    GalleryClass.Insert(
      (Class.getClassList() ?? []).map(({ ClassID }, at) => ({
        GalleryClassID: GalleryID + at,
        FK_GalleryID: GalleryID,
        FK_ClassID: ClassID,
      })),
    )
    GalleryImage.Insert(
      Array.from({ length: 500 }, (_, at) => ({
        GalleryImageID: GalleryID + at,
        FK_ImageID: GalleryID + at,
        FK_GalleryID: GalleryID,
        ImageUrl: address(at),
      })),
    )
  }, title)
  const screen = gallery(page)
  await screen.open()
  await page.getByText(fa.gallery_update).waitFor({ state: 'hidden' })

  const back = () => onView(page).button(fa.global_back).click()
  await timeTaps('from the tap on an album of 500 photos to the first of them', async (round) => {
    if (round > 0) await back()
    await page.waitForTimeout(600) // The screen comes to rest.
    return screen.album(title)
  })
  const nextPhoto = async (round: number) => {
    if (round > 0) {
      await page.keyboard.press('Escape')
      await photoViewer(page).next.waitFor({ state: 'hidden' })
      await page.waitForTimeout(600) // It has faded away.
    }
    // Goes through the first nine photos in turn, so round 10 taps the second.
    return screen.photo(1 + (round % 9))
  }
  await timeTaps('from the tap on a photo to the viewer', nextPhoto, 'box')
})
