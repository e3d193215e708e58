import { db } from '../database/db'
import { classesOf, classLinkKind, withClass, type ClassLinkRecord } from './common/classLinks'

type Link = ClassLinkRecord<'NewsClass'>

/** Which classes a news item is for. */
export const NewsClass = {
  ...classLinkKind('NewsClass'),

  GetClassesByNewsID: (newsID: number) => withClass(db.live('NewsClass', { FK_NewsID: newsID })),

  getClassesFromNewsClassList: classesOf,

  /** A new link, ready to be sent. */
  addNewsClass: (fields: Pick<Link, 'FK_NewsID' | 'FK_ClassID' | 'CreateDate' | 'Class'>): Link => ({
    ...fields,
    IsDeleted: false,
  }),
}
