import { accept, refuse, type Call, type Context } from '../call'
import { hashOf, isPassword, newToken, openSession } from '../callers'
import { isCellphone, plainDigits } from '../clock'
import { confirmationCode } from '../world/accounts'
import { addOwnSchool } from '../world/ownSchool'
import { isObject, numberOf, textOf, type Row } from '../json'

const v2 = 'Api/Teacher/v2/UserAuthentications/'
const common = 'Api/Common/v1/'

const phoneOf = ({ request }: Context) => plainDigits(request.query.get('cellphone') ?? '')

/** Gives a phone number temporary credentials; older ones of the number end. */
function startWaiting(context: Context) {
  const { data } = context
  const Cellphone = phoneOf(context)
  if (!isCellphone(Cellphone)) return refuse('شماره موبایل درست نیست.')
  for (const old of data.present('Session', { Cellphone, IsPending: true })) data.remove('Session', old.SessionID)
  const session = { UserID: 900_000_000 + Math.floor(Math.random() * 99_999_999), Token: newToken(), Cellphone }
  data.insert('Session', { ...session, IsPending: true })
  return accept(session, 'کد تایید برای شما فرستاده شد.')
}

function checkCode(context: Context) {
  const { data, caller, request } = context
  const Cellphone = phoneOf(context)
  if (caller.kind !== 'pending' || caller.cellphone !== Cellphone) return refuse('درخواست کد تازه‌ای بفرستید.')
  if (plainDigits(request.query.get('smsCode') ?? '') !== confirmationCode) return refuse('کد وارد شده درست نیست.')
  const [account] = data.present('Account', { Cellphone })
  const [session] = data.present('Session', { UserID: caller.userID, Token: caller.token })
  if (!account) {
    data.change('Session', session?.SessionID, { IsConfirmed: true })
    return accept(null, 'حسابی با این شماره پیدا نشد.', 10)
  }
  data.remove('Session', session?.SessionID)
  return accept(openSession(data, numberOf(account.UserID)), 'خوش آمدید.')
}

/** A new teacher begins with a school of their own, in which they make classes. */
function register({ data }: Context, names: Row, account: Row) {
  const UserID = Math.max(...data.all('User').map((user) => numberOf(user.UserID))) + 1
  const { FirstName, LastName } = names
  data.insert('User', {
    UserID,
    FirstName,
    LastName,
    Cellphone: account.Cellphone ?? null,
    Email: account.Email ?? null,
    ImageUrl: null,
  })
  data.insert('Account', { ...account, UserID })
  addOwnSchool(data, UserID)
  return accept(openSession(data, UserID), 'ثبت نام انجام شد.')
}

function registerByPhone(context: Context) {
  const { data, caller, request } = context
  const names = isObject(request.body) ? request.body : {}
  const Cellphone = plainDigits(textOf(names.Cellphone))
  const [session] = data.present('Session', { UserID: caller.userID, Token: caller.token })
  if (!session?.IsConfirmed || caller.cellphone !== Cellphone) return refuse('نخست شماره موبایل خود را تایید کنید.')
  if (!textOf(names.FirstName).trim() || !textOf(names.LastName).trim()) return refuse('نام و نام خانوادگی لازم است.')
  if (data.present('Account', { Cellphone }).length > 0) return refuse('این شماره پیش از این ثبت شده است.')
  data.remove('Session', session.SessionID)
  return register(context, names, { Cellphone })
}

function registerByEmail(context: Context) {
  const names = isObject(context.request.body) ? context.request.body : {}
  const Email = textOf(names.Email).trim().toLowerCase()
  const password = textOf(names.Password)
  if (!/^\S+@\S+\.\S+$/.test(Email)) return refuse('نشانی ایمیل درست نیست.')
  if (password.length < 6) return refuse('رمز عبور دست کم شش نویسه دارد.')
  if (context.data.present('Account', { Email }).length > 0) return refuse('این ایمیل پیش از این ثبت شده است.')
  return register(context, names, { Email, Password: hashOf(password) })
}

function signInByEmail({ data, request }: Context) {
  const Email = (request.query.get('email') ?? '').trim().toLowerCase()
  const [account] = data.present('Account', { Email })
  if (!account || !isPassword(request.query.get('password') ?? '', textOf(account.Password))) {
    return refuse('ایمیل یا رمز عبور درست نیست.')
  }
  // An account may name hosts and a language of its own.
  const { CurrentHostUrl, CurrentHostFileUrl, DefaultLocale } = account
  return accept({ ...openSession(data, numberOf(account.UserID)), CurrentHostUrl, CurrentHostFileUrl, DefaultLocale })
}

function pushToken({ data, request, caller }: Context) {
  const { Token, Package } = isObject(request.body) ? request.body : {}
  if (!textOf(Token)) return refuse('شناسهٔ دستگاه لازم است.')
  for (const old of data.present('UserToken', { Token })) data.remove('UserToken', old.UserTokenID)
  if (request.method === 'POST') data.insert('UserToken', { UserID: caller.userID, Token, Package })
  return accept()
}

function profile({ data, request, caller, id }: Context) {
  if (Number(id) !== caller.userID) return refuse('این نمایه از آن شما نیست.')
  if (request.method === 'PATCH' && isObject(request.body)) {
    const { FirstName, LastName, ImageUrl } = request.body
    data.change('User', caller.userID, { FirstName, LastName, ImageUrl })
  }
  return accept(data.get('User', caller.userID), 'نمایهٔ شما ذخیره شد.')
}

const update = ({ data, request }: Context) => {
  const OsType = numberOf(request.query.get('OsType'))
  const [found] = data.present('AppUpdate', { OsType, AppType: numberOf(request.query.get('appType')) })
  return accept(found ? JSON.stringify(found) : null)
}

type Rest = Pick<Call, 'method' | 'path' | 'answer' | 'for'>

const anyone: readonly Rest[] = [
  {
    method: 'GET',
    path: `${common}AppVariable/GetAll`,
    answer: ({ data }) => accept(data.present('AppVariable')),
  },
  { method: 'GET', path: 'api/User/AppUpdate', answer: update },
  {
    method: 'GET',
    path: `${v2}Login`,
    answer: (context) => (context.request.query.has('email') ? signInByEmail(context) : startWaiting(context)),
  },
  { method: 'GET', path: `${v2}CheckToken`, answer: checkCode },
  { method: 'GET', path: `${v2}ResendToken`, answer: startWaiting },
  { method: 'GET', path: `${v2}RequestVoiceCode`, answer: () => accept(null, 'به زودی با شما تماس می‌گیریم.') },
  { method: 'POST', path: `${v2}UserRegister`, answer: registerByPhone },
  { method: 'POST', path: `${v2}UserRegisterByEmail`, answer: registerByEmail },
]

const teachers: readonly Rest[] = [
  { method: 'GET', path: `${v2}GetInfo`, answer: ({ data, caller }) => accept(data.get('User', caller.userID)) },
  { method: 'POST', path: `${common}UserTokens`, answer: pushToken },
  { method: 'DELETE', path: `${common}UserTokens`, answer: pushToken },
  { method: 'GET', path: `${common}Users/Profiles/:id`, answer: profile },
  { method: 'PATCH', path: `${common}Users/Profiles/:id`, answer: profile },
]

export const accountCalls: readonly Call[] = [
  ...anyone.map((call): Call => ({ host: 'api', for: 'anyone', ...call })),
  ...teachers.map((call): Call => ({ host: 'api', ...call })),
]
