import { db } from '../database/db'
import type { ToStore } from '../database/tables'
import { menu_types } from '../database/tables/capability'
import { hasArrived } from './common/arrivals'
import { downloadedKind } from './common/kinds'

export type CapabilityCode = (typeof menu_types)[keyof typeof menu_types]

/** A tile of the home screen. It is open where the school has the capability of its type. */
export interface MenuItem {
  readonly type: CapabilityCode
  readonly isNew: boolean
}

const persianMenu = [
  menu_types.ATTENDANCE,
  menu_types.GRADE,
  menu_types.ASSIGNMENT_PROFESSIONAL,
  menu_types.ONLINE_EXAM,
  menu_types.DISCIPLINARY,
  menu_types.EXAM,
  menu_types.SUBMIT_NOTE,
  menu_types.GALLERY,
  menu_types.NEWS,
  menu_types.ASSIGNMENT,
  menu_types.TAMRIK_TEACHER,
]

const otherMenu = [
  menu_types.ATTENDANCE,
  menu_types.GRADE,
  menu_types.ASSIGNMENT,
  menu_types.EXAM,
  menu_types.SUBMIT_ASSIGNMENT,
  menu_types.DISCIPLINARY,
  menu_types.GALLERY,
  menu_types.NEWS,
]

/** What a school allows its teachers. */
export const Capability = {
  ...downloadedKind('Capability'),

  DeleteBySchoolID: (schoolID: number) => db.DeleteRow('Capability', { FK_SchoolID: schoolID }),

  /** The server sends a school's whole list. An empty one means that nothing has changed. */
  ReplaceBySchoolID(schoolID: number, records: readonly ToStore<'Capability'>[]) {
    if (records.length === 0) return
    db.write(() => {
      Capability.DeleteBySchoolID(schoolID)
      Capability.Insert(records)
    })
  },

  IsExist: (school: { readonly SchoolID?: number | null } | null | undefined, code: CapabilityCode): boolean =>
    db.live('Capability', { CapabilityID: Number(code), FK_SchoolID: school?.SchoolID ?? 0 })[0] !== undefined,

  /** As long as a school's rights haven't arrived, nobody is kept from working: the service has the last word. */
  IsAllowed: (school: { readonly SchoolID?: number | null } | null | undefined, code: CapabilityCode) =>
    Capability.IsExist(school, code) || (!!school?.SchoolID && !hasArrived('Capability', school.SchoolID)),

  /** The tiles of the home screen in their order, by the language that the build was made for. */
  MENU_ITEMS: (locale: string): readonly MenuItem[] =>
    (locale === 'fa' ? persianMenu : otherMenu).map((type) => ({ type, isNew: false })),
}
