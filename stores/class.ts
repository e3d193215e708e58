import { db } from '../database/db'
import type { ToStore } from '../database/tables'
import type { ClassModel } from '../database/tables/class'
import { allClasses } from '../texts/keys'
import { t } from '../texts/translator'
import { downloadedKind } from './common/kinds'
import { live, orNothing } from './common/lists'
import { School } from './school'

/** What the application's state keeps of a class; the id 0 stands for all classes of the school. */
export type ClassEntry = Pick<ClassModel, 'ClassID' | 'Name'>

/** A class to be ticked. The capital names go to the server with the links that editors build from these entries. */
export interface ClassCheckEntry extends ClassEntry {
  FK_SCHOOLID?: number
  FK_SEMESTERID?: number
  isChecked: boolean
}

const allClassesEntry = () => ({ ClassID: 0, Name: t(allClasses) })

export const Class = {
  ...downloadedKind('Class'),

  GetByClassID: (classID?: number | null) => live(db.get('Class', classID)),
  /** A class of the teacher's: of others only the names are here, since something is linked to them. */
  GetOwn: (classID?: number | null) => {
    const found = Class.GetByClassID(classID)
    return found?.FK_SchoolID ? found : undefined
  },
  GetBySchoolID: (schoolID: number) => orNothing(db.live('Class', { FK_SchoolID: schoolID })),

  /** Writes what the record carries, such as the students who are left in the class. */
  UpdateClass: (record: ToStore<'Class'>) => db.InsertItem('Class', record),

  /** The classes of the school, or of the first school; on request headed by an entry for all of them. */
  getClassList(schoolID?: number | null, hasAllClasses = false): readonly ClassModel[] | undefined {
    const school = schoolID || School.Get()?.[0]?.SchoolID
    const classes = school ? Class.GetBySchoolID(school) : undefined
    return hasAllClasses ? [{ ...allClassesEntry(), FK_SchoolID: 0 }, ...(classes ?? [])] : classes
  },

  getCurrentClassList(schoolID?: number | null, hasAllClasses = true): ClassEntry[] | undefined {
    const entries = Class.getClassList(schoolID)?.map(({ ClassID, Name }) => ({ ClassID, Name }))
    return entries && (hasAllClasses ? [allClassesEntry(), ...entries] : entries)
  },

  getCurrentClass: <Entry extends ClassEntry>(
    entries: readonly Entry[] | undefined,
    _schoolID?: number | null,
    classID?: number | '' | null,
  ): Entry | ClassModel | undefined => (classID ? Class.GetByClassID(classID) : entries?.[0]),

  addIsCheckedToClassList(
    classes: readonly ClassModel[] = [],
    chosen: readonly Pick<ClassModel, 'ClassID'>[] = [],
  ): ClassCheckEntry[] {
    const ids = new Set(chosen.map(({ ClassID }) => ClassID))
    return classes.map(({ ClassID, Name, FK_SchoolID, FK_SemesterID }) => ({
      ClassID,
      Name,
      FK_SCHOOLID: FK_SchoolID,
      FK_SEMESTERID: FK_SemesterID,
      isChecked: ids.has(ClassID),
    }))
  },

  /** As the service gets the classes that something is published for. */
  entriesOf(classIDs: readonly number[]) {
    const classes = classIDs.flatMap((classID) => Class.GetByClassID(classID) ?? [])
    return Class.addIsCheckedToClassList(classes, classes)
  },
}

// Records of the server for classes that teachers make themselves

/** A grade level that a class can belong to. */
export interface ClassBase {
  ClassBaseID: number
  FK_SchoolID?: number | null
  Name?: string | null
  CreateDate?: string | null
  UpdateDate?: string | null
}

export const CLASSBASE = {
  ClassBaseID: 'ClassBaseID',
  FK_SchoolID: 'FK_SchoolID',
  Name: 'Name',
  CreateDate: 'CreateDate',
  UpdateDate: 'UpdateDate',
} as const

/** A ready-made picture. */
export interface ImagePack {
  ImagePackID: number
  FK_ImageID?: number | null
  FK_SchoolID?: number | null
  ImageUrl?: string | null
}

export const IMAGE_PACK = {
  ImagePackID: 'ImagePackID',
  FK_ImageID: 'FK_ImageID',
  FK_SchoolID: 'FK_SchoolID',
  ImageUrl: 'ImageUrl',
} as const

export const ImagePack_Section = { classImage: 1, userImage: 2 } as const

/** A course that a class can have. */
export interface OfferedCourse {
  readonly CourseID?: number | null
  readonly Name?: string | null
  readonly FK_SchoolID?: number | null
  readonly FK_ClassBaseID?: number | null
}

/** A class as class management sends it. */
export interface NewClassRecord {
  ClassBaseName?: string | null
  ClassID?: number | null
  CourseList?: readonly OfferedCourse[] | null
  FK_BaseID?: number | null
  FK_ImageID?: number | null
  FK_SchoolID?: number | null
  FK_SemesterID?: number | null
  ImageUrl?: string | null
  Name?: string | null
}

export const getSchoolClassTmpObject = (
  name: string,
  base: ClassBase,
  courses: readonly OfferedCourse[],
  picture: Partial<ImagePack> | undefined,
  schoolID: number,
  semesterID: number,
  classID?: number,
): NewClassRecord => ({
  ClassBaseName: base.Name,
  ClassID: classID,
  CourseList: courses,
  FK_BaseID: base.ClassBaseID,
  FK_ImageID: picture?.FK_ImageID,
  FK_SchoolID: schoolID,
  FK_SemesterID: semesterID,
  ImageUrl: picture?.ImageUrl,
  Name: name,
})
