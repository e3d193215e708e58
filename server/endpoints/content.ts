/*
 * Searches educational content and reads or updates homework. The content calls share
 * `askContent`, which passes on the service's envelope as a whole, so the caller unpacks it.
 * Homework uses the general wrappers with response words of its own.
 */
import { ApiLabel, ApiVersions, PageSize } from '../../config/constants'
import { global_Error_Fa } from '../../texts/keys'
import { anything } from '../../utils/reading'
import { ask } from '../envelope'
import type { Query } from '../request'
import { onlineRead, singleWrite, type Call } from '../wrappers'

/** Educational content and homework. Each call asks once, and nothing is stored. */

export const educationalContent_response = { success: 'success', error: 'error' } as const
export const homework_response = { homeworkSuccess: 'homeworkSuccess', homeworkError: 'homeworkError' } as const

/** `result` is the service's envelope, or a finished text when no answer came. */
async function askContent(call: Call) {
  // `failure` has to be checked before `envelope` is touched, as there is no envelope without an
  // answer.
  const { envelope, failure } = await ask(call, anything)
  if (failure) return { type: educationalContent_response.error, result: global_Error_Fa }
  // An envelope that reports an error is still handed over whole. The type `error` alone therefore
  // doesn't tell whether `result` is an envelope or a text.
  return { type: educationalContent_response[envelope.IsError ? 'error' : 'success'], result: envelope }
}

const content = 'api/EducationalContent/'

interface ContentQuery {
  studentID?: number
  offset: number
  categoryID?: number
  isFavorite?: boolean
  courseID?: number
  title?: string
}

/**
 * What is `asked` goes into the query, `filter` into the body, which is why a search is a POST.
 * The page size is fixed here; the caller only moves `offset`.
 */
export function callGetEducationalContent(userID: number, token: string, asked: ContentQuery, filter: object) {
  const { studentID, offset, categoryID, isFavorite, courseID, title } = asked
  const query = { studentID, pageSize: PageSize, offset, categoryID, isFavorite, courseID, title }
  return askContent({ userID, token, method: 'POST', path: `${content}GetEducationalContent`, query, body: filter })
}

/**
 * The user's id is needed twice: for the session, and in the query under the differently spelled
 * `userId`.
 */
export const callGetFavoriteEducationalContent = (userID: number, token: string, educationalContentID: number) =>
  askContent({
    userID,
    token,
    path: `${content}FavoriteEducationalContent`,
    query: { educationalContentID, userId: userID },
  })

/**
 * `offset` comes before `pageSize`. Both are numbers, so the compiler doesn't notice when they are
 * swapped.
 */
export const callGetEducationalContentDetail = (
  userID: number,
  token: string,
  educationalContentID: number,
  offset: number,
  pageSize: number,
) =>
  askContent({
    userID,
    token,
    path: `${content}EducationalContentDetail`,
    query: { educationalContentID, pageSize, offset },
  })

interface CourseSearch {
  studentID?: number
  offset: number
  pageSize: number
  updateDate?: string
}

export function callSearchCourse(userID: number, token: string, search: CourseSearch, filter: object) {
  const { studentID, pageSize, offset, updateDate } = search
  // The service's key is written `updatedate`, all in lower case, so the shorthand can't be used
  // for it.
  const query = { studentID, pageSize, offset, updatedate: updateDate }
  return askContent({ userID, token, method: 'POST', path: `${content}SearchCourse`, query, body: filter })
}

const homeWorks = `${ApiLabel(ApiVersions.VersionTwo)}HomeWorks`

/** The filter of the homework list, in the order and letter case in which the service knows it. */
const homeWorkQuery = [
  'semesterID',
  'SchoolClassID',
  'StudentName',
  'FromDate',
  'ToDate',
  'Status',
  'PageSize',
  'PageOffset',
  'UpdateDate',
] as const

/** An answer without any homework is an error. */
const homeworks = (value: unknown) =>
  Array.isArray(value) && value.length > 0 ? (value as readonly unknown[]) : undefined

export function callGetHomeWorks(
  userID: number,
  token: string,
  filter: Partial<Record<(typeof homeWorkQuery)[number], string | number>>,
) {
  // Walks through the fixed names and not through `filter`, so the caller's order doesn't matter.
  // `{ StudentName: 'A', semesterID: 4 }` gives `semesterID` first, `StudentName` third and
  // undefined for the other seven.
  const query: Query = Object.fromEntries(homeWorkQuery.map((name) => [name, filter[name]]))
  return onlineRead(homework_response, { userID, token, path: homeWorks, query }, homeworks)
}

/**
 * `body` is typed only as an object, so the compiler doesn't check its fields.
 */
export const callPatchUpdateHomeWorks = (userID: number, token: string, body: object) =>
  singleWrite(homework_response, { userID, token, method: 'PATCH', path: homeWorks, body }, anything)
