/*
 * Hands out access tokens and answers the calls that need one. `giveToken` writes a fresh token
 * into the caller's session row, and the calls of the `core` host compare the Authorization header
 * with that same row before they touch any data. A device therefore has to fetch a token first,
 * and each new token takes the place of the one before.
 */
import { plainAnswer, type Call, type Context } from '../call'
import { newToken } from '../callers'
import { pagesAddress } from '../hosts'
import { isObject, numberOf, textOf } from '../json'

const sessionOf = ({ data, caller }: Context) =>
  data.present('Session', { UserID: caller.userID, Token: caller.token })[0]

/** Gives the tokens with which the newer services and the web sections know a teacher. */
function giveToken(context: Context) {
  const { data, caller, request } = context
  const body = isObject(request.body) ? request.body : {}
  const session = sessionOf(context)
  // The body must repeat the token and the user id under which the caller is already known; a
  // mismatch in either ends the call before a token is made.
  if (!session || body.key !== caller.token || numberOf(body.userId) !== caller.userID) {
    return plainAnswer(false, 'شناسایی انجام نشد.')
  }
  if (!caller.schools.has(numberOf(body.schoolId))) return plainAnswer(false, 'شما به این مدرسه دسترسی ندارید.')
  const tokens = { accessToken: newToken(), refreshToken: newToken() }
  // A device that sends an endpoint id keeps it; otherwise it gets the first 12 characters of a
  // new token.
  const endpointId = textOf(body.userEndpointId) || newToken().slice(0, 12)
  data.change('Session', session.SessionID, { AccessToken: tokens.accessToken })
  return plainAnswer(true, 'انجام شد.', { ...tokens, endpointId, callBackUrl: `${pagesAddress}/site` })
}

/**
 * The texts must match exactly: "bearer" in lower case, then one space, then the token.
 */
const isAuthorised = (context: Context) =>
  context.request.headers.authorization === `bearer ${textOf(sessionOf(context)?.AccessToken)}`

/** The path ends with the school and the semester: "…/101/1101"; only the last part comes as an id. */
function confirmAttendances(context: Context, schoolID: number) {
  const { data, request, id, caller } = context
  if (!isAuthorised(context)) return plainAnswer(false, 'اجازهٔ دسترسی ندارید.')
  const place = data.placeOf('Semester', data.get('Semester', id))
  // The school in the path must be the one the semester belongs to, and also one of the caller's.
  if (place?.school !== schoolID || !caller.schools.has(schoolID)) return plainAnswer(false, 'مدرسه پیدا نشد.')
  const { fK_ClassId, fK_BellId, dayDate } = isObject(request.body) ? request.body : {}
  if (!data.get('Class', fK_ClassId)) return plainAnswer(false, 'کلاس را انتخاب کنید.')
  data.insert('ConfirmedAttendance', {
    FK_SemesterID: Number(id),
    FK_ClassID: fK_ClassId,
    BellId: fK_BellId,
    Date: dayDate,
  })
  return plainAnswer(true, 'پایان حضور و غیاب ثبت شد.')
}

const confirmPath = 'Api/Teacher/v1/SchoolClassAttendance/AddOrUpdate/'

export const coreCalls: readonly Call[] = [
  { host: 'sso', method: 'POST', path: 'Api/sso/v1.0/Authentication/GetToken', answer: giveToken },
  {
    host: 'core',
    method: 'POST',
    path: 'api/common/v1/UserAppActivity/InsertOrUpdate',
    answer(context) {
      if (!isAuthorised(context)) return plainAnswer(false, 'اجازهٔ دسترسی ندارید.')
      context.data.insert('UserAppActivity', isObject(context.request.body) ? context.request.body : {})
      return plainAnswer(true, 'انجام شد.')
    },
  },
  {
    host: 'core',
    method: 'POST',
    path: `${confirmPath}:school/:id`,
    // For "…/101/1101" the last part, 1101, arrives as the id and the part before it gives school
    // 101. A part that is no number becomes NaN, which equals no school and is refused.
    answer: (context) => confirmAttendances(context, Number(context.request.path.split('/').at(-2))),
  },
]
