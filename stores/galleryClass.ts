import { db } from '../database/db'
import { where } from '../database/filter'
import { classesOf, classLinkKind, withClass, type ClassLinkRecord } from './common/classLinks'

type Link = ClassLinkRecord<'GalleryClass'>

/** Which classes an album is for. */
export const GalleryClass = {
  ...classLinkKind('GalleryClass'),

  GetByGalleryID: (galleryID: number) =>
    withClass(db.query('GalleryClass', where`FK_GalleryID = ${galleryID} and IsDeleted != true`)),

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
