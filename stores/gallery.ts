import { db } from '../database/db'
import type { ToStore } from '../database/tables'
import { CATEGORY, type CategoryModel } from '../database/tables/category'
import type { GalleryModel } from '../database/tables/gallery'
import { newestCategories } from './category'
import { downloadedKind } from './common/kinds'
import { DistinctByProp, lastMadeFirst, live, madeAt, orNothing } from './common/lists'
import { photosOf } from './galleryImage'

/** `Image` is the address of the cover. */
export type Album = GalleryModel & { readonly Image?: string }
export type GalleryCategory = CategoryModel & {
  readonly Image?: string
  readonly GalleryCount: number
  readonly ImagesCount: number
}

/** In the order of publishing, each once, also where two phones have linked an album to the class. */
const albumsOfClass = (classID: number) =>
  DistinctByProp(db.live('GalleryClass', { FK_ClassID: classID }), 'FK_GalleryID').flatMap(
    ({ FK_GalleryID }) => live(db.get('Gallery', FK_GalleryID)) ?? [],
  )

/** The albums of a category: those of a class, else of all schools. */
const albumsOfCategory = (categoryID: number, classID?: number | null) =>
  (classID ? albumsOfClass(classID) : db.live('Gallery')).filter(({ FK_CategoryID }) => FK_CategoryID === categoryID)

/** The newest first. The cover of an album is its latest photo. */
const withCover = (albums: readonly GalleryModel[]): Album[] | undefined =>
  albums.length > 0
    ? lastMadeFirst(albums, ({ GalleryID }) => GalleryID).map((album) => ({
        ...album,
        Image: photosOf(album.GalleryID).at(-1)?.ImageUrl,
      }))
    : undefined

function withCounts(category: CategoryModel, schoolID: number, classID?: number | null): GalleryCategory {
  const albums = albumsOfCategory(category.CategoryID, classID)
  const photos = albums.flatMap(({ GalleryID }) => photosOf(GalleryID))
  const GalleryCount = classID ? albums.length : albums.filter(({ FK_SchoolID }) => FK_SchoolID === schoolID).length
  const ImagesCount = GalleryCount > 0 ? photos.length : 0 // Other schools may have albums in the category.
  return { ...category, Image: photos.at(-1)?.ImageUrl, GalleryCount, ImagesCount }
}

/** The photo albums of a school. */
export const Gallery = {
  ...downloadedKind('Gallery'),

  GetByGalleryID: (galleryID?: number | null) => live(db.get('Gallery', galleryID)),
  /** Also an album that was deleted. */
  GetKept: (galleryID?: number | null) => db.get('Gallery', galleryID),

  GetByCategoryID: (categoryID: number, schoolID?: number | null, classID?: number | null) =>
    withCover(
      albumsOfCategory(categoryID, classID).filter(
        ({ FK_SchoolID }) => classID || schoolID == null || FK_SchoolID === schoolID,
      ),
    ),

  /** The latest albums of a class, or of the whole school for the class id 0. */
  GetLastGallery(
    _semesterID: number | null | undefined,
    schoolID?: number | null,
    classID?: number | null,
    count?: number,
  ) {
    if (!classID && schoolID == null) return undefined
    const albums = classID ? albumsOfClass(classID) : db.live('Gallery', { FK_SchoolID: schoolID })
    return withCover(albums)?.slice(0, count)
  },

  /** The categories of a school with their cover and counts, for a class or for the whole school. */
  GetGalleryCategory: (schoolID: number, classID?: number | null) =>
    orNothing(
      newestCategories(schoolID, CATEGORY.CATEGORY_SECTIONS.GALLERY).map((category) =>
        withCounts(category, schoolID, classID),
      ),
    ),

  GetGalleryCategoryByCategoryID: (schoolID: number, classID: number | null | undefined, categoryID: number) =>
    orNothing(
      newestCategories(schoolID, CATEGORY.CATEGORY_SECTIONS.GALLERY)
        .filter(({ CategoryID }) => CategoryID === categoryID)
        .map((category) => withCounts(category, schoolID, classID)),
    ),

  GetCreated: ({ CreateDate, FK_SchoolID, FK_CreatorUserID }: ToStore<'Gallery'>) =>
    madeAt(db.query('Gallery', { FK_SchoolID, FK_CreatorUserID }), CreateDate),

  /** A new album, ready to be sent. */
  addGallery: (
    fields: Pick<
      ToStore<'Gallery'>,
      'FK_CategoryID' | 'FK_SchoolID' | 'FK_CreatorUserID' | 'FK_SemesterID' | 'CategoryName' | 'Title' | 'CreateDate'
    >,
  ): ToStore<'Gallery'> => ({
    GalleryID: null,
    Description: null,
    Type: null,
    Status: null,
    UpdateDate: null,
    ...fields,
    IsDeleted: false,
  }),
}
