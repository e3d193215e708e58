import { db } from '../database/db'
import type { ToStore } from '../database/tables'
import { Class } from './class'
import { classLinkKind, withClass } from './common/classLinks'
import { writtenKind } from './common/kinds'
import { storeOwn } from './common/ownRecords'

const linksOf = (examDeviceID: number) => db.live('ExamClass', { FK_ClientExamID: examDeviceID })

/** Which classes sit an exam. */
export const ExamClass = {
  ...writtenKind('ExamClass'),
  ...classLinkKind('ExamClass'),

  /** A new link, ready to be stored. */
  addExamClass: (
    fields: Pick<ToStore<'ExamClass'>, 'FK_ClientExamID' | 'FK_ExamID' | 'FK_ClassID'>,
  ): ToStore<'ExamClass'> => ({ ...fields, IsDeleted: false }),

  /** Stores new links, and known ones as they are now: a class is taken back by marking its link as deleted. */
  InsertClientExamClass: (links: readonly ToStore<'ExamClass'>[]) => void storeOwn('ExamClass', links),

  /** The classes of an exam. */
  GetByClientExamID: (examDeviceID: number) =>
    linksOf(examDeviceID).flatMap(({ FK_ClassID }) => Class.GetByClassID(FK_ClassID) ?? []),

  /** The links of an exam, as copies for the editor. */
  GetExamClassByClientExamID: (examDeviceID: number) => withClass(linksOf(examDeviceID)),

  GetLastClientExamClassID: () => db.greatestKey('ExamClass'),
  // These two give the record itself, also a deleted one.
  IsExistByClientExamClassID: (deviceID: number) => db.get('ExamClass', deviceID),
  IsExistByExamClassID: (serverID: number) => db.with('ExamClass', 'ExamClassID', serverID)[0],
}
