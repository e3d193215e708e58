import { fa } from '../../texts/fa'
import { box } from '../pages/box'
import { gallery, photoViewer } from '../pages/gallery'
import { onView } from '../pages/onView'
import { overlap } from '../support/overlap'
import { expect, test } from '../support/scenario'
import { signInToHome } from '../support/signIn'

const album = 'اردوی باغ گیاه‌شناسی'
const [category, otherCategory] = ['اردوها', 'کارهای دانش‌آموزان']

test('photos open in full size, turn, zoom, close by a swipe, and stay on view when they are downloaded', async ({
  page,
  context,
  picture,
}) => {
  await signInToHome(page)
  await gallery(page).open()
  await gallery(page).album(album).click()
  await gallery(page).photo(4).click()
  const viewer = photoViewer(page)
  await expect(viewer.photo('4 / 5')).toBeVisible()

  await context.setOffline(true)
  await viewer.download.click()
  await expect(page.getByText(fa.global_NoInternet)).toBeVisible()
  await context.setOffline(false)
  await picture('photoSlider-web')
  const saved = page.waitForEvent('download')
  await viewer.download.click()
  expect((await saved).suggestedFilename()).toMatch(/\.(jpg|png|svg|webp)$/)
  await expect(viewer.download).toBeHidden()
  await expect(viewer.photo('4 / 5')).toBeVisible()

  await page.keyboard.press('ArrowLeft')
  await expect(viewer.photo('5 / 5')).toBeVisible()
  await expect(viewer.download).toBeVisible()
  await expect(viewer.next).toBeHidden()
  await viewer.previous.click()
  await expect(viewer.photo('4 / 5')).toBeVisible()
  await expect(viewer.download).toBeHidden()

  // A mouse drags the photo as a finger does: aside to another one, and down to close.
  const drag = async (x: number, y: number) => {
    await page.mouse.move(180 - x / 2, 300)
    await page.mouse.down()
    await page.mouse.move(180 + x / 2, 300 + y, { steps: 10 })
    await page.mouse.up()
  }
  await drag(-300, 0)
  const third = viewer.photo('3 / 5')
  await expect(third).toBeVisible()
  await page.waitForTimeout(300) // It comes to rest.
  const before = await third.boundingBox()
  await page.mouse.dblclick(180, 300)
  await expect.poll(async () => (await third.boundingBox())?.width).toBeGreaterThan(2 * (before?.width ?? 0))
  await picture('photoSlider-zoomed')
  await page.mouse.dblclick(180, 300)
  await expect.poll(async () => (await third.boundingBox())?.width).toBe(before?.width)
  await drag(0, 250)
  await expect(gallery(page).title(album)).toBeVisible()
  await expect(third).toBeHidden()
})

test('an album whose pictures are interrupted is saved once, with every picture sent once', async ({
  page,
  service,
  context,
  picture,
}) => {
  const title = 'روز آب'
  await signInToHome(page)
  const screen = gallery(page)
  await screen.open()
  await screen.add.click()
  await picture('albumEditAdd-new')
  await screen.chooseCategory(category)
  await screen.name.fill(title)
  await screen.chooseClasses('هفتم الف', 'هفتم ب')
  await screen.choosePhotos(9)
  await expect(screen.chosen).toHaveCount(9)
  await screen.choosePhotos(4)
  await expect(page.getByText(fa.gallery_mostChosenPhoto)).toBeVisible()
  await expect(screen.chosen).toHaveCount(10)
  await screen.chosen.nth(1).click()
  await picture('albumEditAdd-marked')
  await screen.chosen.nth(1).click()
  await onView(page).button(fa.global_back).click()
  await screen.add.click()
  await expect(screen.chosen).toHaveCount(10)

  await context.route('**/GetFile.aspx', (route) => route.abort('connectionreset'), { times: 1 })
  await screen.save.click()
  await expect(page.getByText(fa.global_NoInternet)).toBeVisible()
  await expect(box(page).dialog).toBeHidden()
  service.misbehave({ path: 'GetFile.aspx', after: 2, times: 1, message: 'جا نیست.' })
  await screen.save.click()
  await picture('albumEditAdd-sending')
  await expect(page.getByText(fa.gallery_errorImage)).toBeVisible()
  await expect(screen.name).toHaveValue(title)
  expect(service.rows('Gallery', { Title: title })).toHaveLength(0)
  await screen.save.click()
  await expect(page.getByText(fa.gallery_addSuccess)).toBeVisible()

  const [album, ...others] = service.rows('Gallery', { Title: title })
  expect(others).toEqual([])
  const FK_GalleryID = Number(album?.GalleryID)
  expect(service.rows('GalleryImage', { FK_GalleryID })).toHaveLength(10)
  expect(service.rows('GalleryClass', { FK_GalleryID })).toHaveLength(2)
  // A link names its class, and not who is in it.
  expect(JSON.stringify(service.requests('PostGallerySchoolClasses'))).not.toContain('StudentIDs')
  expect(service.requests('GetFile.aspx')).toHaveLength(11)
  await expect(screen.album(title)).toBeVisible()
})

test('a new name, a new category and fewer photos show everywhere, and a deleted album nowhere', async ({
  page,
  service,
  picture,
}) => {
  await signInToHome(page)
  const screen = gallery(page)
  await screen.open()
  await screen.album(album).click()
  await screen.edit.click()
  await screen.saveChange.click()
  await expect(page.getByText(fa.gallery_dontEdit.trim())).toBeVisible()
  await screen.chosen.first().click()
  await onView(page).button(fa.global_delete).click()
  await onView(page).button(fa.global_back).click()
  await expect(box(page).text(fa.editor_giveUp)).toBeVisible()
  await box(page).button(fa.global_no).click()
  await screen.name.fill('باغ')
  await screen.saveChange.click()
  await expect(screen.title('باغ')).toBeVisible()
  await screen.edit.click()
  await expect(screen.name).toHaveValue('باغ')
  await screen.chosen.first().click()
  await expect
    .poll(() => overlap(page.getByRole('alert'), onView(page).button(fa.global_delete)), { timeout: 2000 })
    .toBe(false)
  await screen.chosen.first().click()
  await screen.chooseCategory(otherCategory)
  await screen.saveChange.click()
  await expect(page.getByText(fa.gallery_editSuccess)).toBeVisible()
  await expect(screen.title('باغ')).toBeVisible()
  const [row] = service.rows('Gallery', { Title: 'باغ', CategoryName: otherCategory })
  expect(service.rows('GalleryImage', { FK_GalleryID: Number(row?.GalleryID), IsDeleted: false })).toHaveLength(4)
  expect(service.requests('PostGalleries')).toHaveLength(2)

  await onView(page).button(fa.global_back).click()
  await expect(screen.album(`باغ.*${otherCategory}`)).toBeVisible()
  await screen.category(otherCategory).click()
  await picture('albums-full')
  await screen.album('باغ').click()
  await screen.edit.click()
  await onView(page).button(fa.spoken_options).click()
  await page.getByText(fa.global_delete2, { exact: true }).click()
  await box(page).button(fa.global_yes).click()
  await expect(page.getByText(fa.gallery_deleteSuccess)).toBeVisible()
  await expect(screen.category(otherCategory)).toBeVisible()
  await expect(screen.album('باغ')).toBeHidden()
})

test('what colleagues do to an album while it is edited stays, and one that they delete comes back', async ({
  page,
  service,
}) => {
  const [{ GalleryID = 0 } = {}] = service.rows('Gallery', { Title: album })
  const wanted = { FK_GalleryID: GalleryID, IsDeleted: false }
  const photos = () => service.rows('GalleryImage', wanted)
  const classes = () => service.rows('GalleryClass', wanted)
  const [first, second, ...others] = photos().map(({ GalleryImageID }) => Number(GalleryImageID))
  const [taught, ...otherClasses] = classes().map(({ GalleryClassID }) => Number(GalleryClassID))
  await signInToHome(page)
  const screen = gallery(page)
  await screen.open()
  await screen.album(album).click()
  await screen.edit.click()
  await screen.chosen.first().click()
  await onView(page).button(fa.global_delete).click()
  await screen.choosePhotos(1)
  service.change('Gallery', Number(GalleryID), { Title: 'باغ' })
  service.remove('GalleryImage', second ?? 0)
  service.remove('GalleryClass', taught ?? 0)
  await screen.saveChange.click()
  await expect(screen.title('باغ')).toBeVisible()
  expect(service.rows('GalleryImage', { GalleryImageID: first ?? 0, IsDeleted: true })).toHaveLength(1)
  expect(photos()).toHaveLength(others.length + 1)
  expect(classes()).toHaveLength(otherClasses.length)

  await screen.edit.click()
  await screen.name.fill('باغ گل')
  const pictures = photos().map(({ FK_ImageID }) => FK_ImageID)
  service.remove('Gallery', Number(GalleryID))
  for (const photo of photos()) service.remove('GalleryImage', Number(photo.GalleryImageID))
  for (const link of classes()) service.remove('GalleryClass', Number(link.GalleryClassID))
  await screen.saveChange.click()
  await expect(screen.title('باغ گل')).toBeVisible()
  expect(service.rows('Gallery', { Title: 'باغ گل' })).toMatchObject([{ GalleryID, IsDeleted: false }])
  expect(photos().map(({ FK_ImageID }) => FK_ImageID)).toEqual(pictures)
  expect(classes()).toHaveLength(otherClasses.length)
})

test('photos that failed to load come once the network is back; an album opens for changes before its school’s rights have come', async ({
  page,
  service,
  context,
  picture,
}) => {
  service.misbehave({ path: 'GetCapabilitiesBySemesterID', message: 'اکنون در دسترس نیست.' })
  const isPhoto = /\.(jpg|png|svg|webp)/
  await signInToHome(page)
  await context.route(isPhoto, (route) => route.abort())
  await gallery(page).open()
  await picture('albums-withoutPhotos')
  const photos = page.locator('img').filter({ visible: true })
  await expect(photos).toHaveCount(0)
  await context.unroute(isPhoto)
  await context.setOffline(true)
  await context.setOffline(false)
  await expect(photos.first()).toBeVisible()
  await picture('albums-photosAgain')
  await gallery(page).album(album).click()
  await gallery(page).edit.click()
  await expect(gallery(page).name).toHaveValue(album)
})
