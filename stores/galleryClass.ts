import { db } from '../database/db'
import { classesOf, classLinkKind, withClass, type ClassLinkRecord } from './common/classLinks'

type Link = ClassLinkRecord<'GalleryClass'>

/** Which classes an album is for. */
export const GalleryClass = {
  ...classLinkKind('GalleryClass'),

  GetByGalleryID: (galleryID: number) => withClass(db.live('GalleryClass', { FK_GalleryID: galleryID })),

  getClassesFromGalleryClassList: classesOf,
  getClassesByGalleryID: (galleryID: number) => classesOf(GalleryClass.GetByGalleryID(galleryID)),

  /** A new link, ready to be sent. */
  addGalleryClass: (fields: Pick<Link, 'FK_ClassID' | 'FK_GalleryID' | 'CreateDate' | 'Class'>): Link => ({
    GalleryClassID: null,
    Status: null,
    UpdateDate: null,
    ...fields,
    IsDeleted: false,
  }),
}
