import { TOKEN_PUBLIC, USERID_PUBLIC } from '../config/constants'
import { db } from '../database/db'
import { CATEGORY } from '../database/tables/category'
import { SCHOOL, type SchoolModel } from '../database/tables/school'
import { userType } from '../database/tables/user'
import { downloadedKind } from './common/kinds'
import { live, orNothing } from './common/lists'

/** What the application's state keeps of a school. */
export type SchoolEntry = Pick<
  SchoolModel,
  'SchoolID' | 'Name' | 'FK_CurrentSemesterID' | 'CurrentSemesterName' | 'Type'
>

const isPublic = (school: { readonly Type?: number | null }) => school.Type === SCHOOL.SCHOOL_TYPE.PUBLIC_SCHOOL

export const School = {
  ...downloadedKind('School'),

  Get: () => orNothing(db.live('School')),
  GetBySchoolID: (schoolID?: number | null) => live(db.get('School', schoolID)),
  GetBySemesterID: (semesterID: number) => db.live('School', { FK_CurrentSemesterID: semesterID })[0],

  /** The school to work in: the one chosen before, else an ordinary one. A school that is gone stays as it was chosen. */
  getCurrentSchool(
    chosen?: Partial<SchoolEntry>,
    schools: readonly SchoolModel[] = [],
  ): Partial<SchoolEntry> | undefined {
    if (schools.length === 0) return chosen
    if (!chosen?.SchoolID) return schools.find((school) => !isPublic(school)) ?? schools[0]
    return schools.find(({ SchoolID }) => SchoolID === chosen.SchoolID) ?? chosen
  },

  GetCurrentSchoolList: (schools: readonly SchoolModel[] = []): SchoolEntry[] =>
    schools.map(({ SchoolID, Name, FK_CurrentSemesterID, CurrentSemesterName, Type }) => ({
      SchoolID,
      Name,
      FK_CurrentSemesterID,
      CurrentSemesterName,
      Type,
    })),

  /** In the public school teachers make classes and students of their own. */
  GetPublicSchool: <Entry extends { readonly Type?: number | null }>(schools: readonly Entry[] = []) =>
    schools.find(isPublic),
  IsPublicSchool: (school?: { readonly Type?: number | null } | null) => Boolean(school && isPublic(school)),
}

const demoSchoolID = 30

const demoCategories: readonly (readonly [id: number, name: string, newsCount: number, created: string])[] = [
  [140, 'General', 8, '2020-09-27 11:48:32.313'],
  [144, 'Sport & Leisure', 0, '2020-09-27 11:50:14.500'],
  [146, ' Science & Technology', 0, '2020-09-27 11:51:43.720'],
  [145, 'Entertainment, Art & Culture', 0, '2020-09-27 11:50:59.797'],
  [147, ' Finance & Economics', 0, '2020-09-27 11:52:01.267'],
  [143, 'Professional', 0, '2020-09-27 11:49:22.673'],
  [142, 'Lifestyle', 0, '2020-09-27 11:48:55.890'],
  [141, 'Health', 0, '2020-09-27 11:48:46.220'],
]
/** The one category whose news lead out of the demonstration. */
const wayOut = 142

/** What the news screens show in the demonstration of the iOS version, in place of a signed-in teacher's school. */
export const getEnglishSchool = () => ({
  currentSchool: { Name: 'ravEveduzive', SchoolID: demoSchoolID },
  currentSemesterID: 24,
  currentClass: { ClassID: 0, Name: 'همه کلاس ها' },
  data: {
    UserID: USERID_PUBLIC,
    Token: TOKEN_PUBLIC,
    Type: userType.Personal,
    DefaultLocale: 'DARI',
    IsDeleted: false,
    CreateDate: '2020-09-27 11:14:08.637',
    UpdateDate: '2020-09-27 11:14:08.637',
  },
  categories: demoCategories.map(([CategoryID, Name, NewsCount, created]) => ({
    CategoryID,
    Name,
    NewsCount,
    FK_SchoolID: demoSchoolID,
    Section: CATEGORY.CATEGORY_SECTIONS.NEWS,
    Status: CATEGORY.CATEGORY_STATUS.ACTIVE,
    Type: CATEGORY.CATEGORY_TYPE.TEXT,
    IsExam: false,
    IsDeleted: false,
    CreateDate: created,
    UpdateDate: created,
    ...(CategoryID === wayOut ? { [CATEGORY.FOR_LOGIN_IN_IOS]: true } : {}),
  })),
})
