import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto'
import type { IncomingHttpHeaders } from 'node:http'

import type { Caller } from './call'
import type { Data } from './data'
import { publicToken, publicUserID } from './hosts'
import { numberOf, textOf, type Row } from './json'

/** What strangers may read: the news of the school that stands for all others. */
export const openSchool = 30

const letters = 'ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz23456789'
export const newToken = () => [...randomBytes(31)].map((byte) => letters[byte % letters.length]).join('')

export const schoolsOf = (data: Data, userID: number) =>
  new Set(data.present('Teaching', { UserID: userID }).map((row) => numberOf(row.FK_SchoolID)))

/** Who stands behind the credentials in a request's header; nothing when they are wrong. */
export function callerOf(headers: IncomingHttpHeaders, data: Data): Caller | undefined {
  const userID = Number(headers.userid)
  const token = String(headers.key ?? '')
  if (userID === publicUserID && token === publicToken) {
    return { kind: 'public', userID, token, schools: new Set([openSchool]) }
  }
  const [session] = data.present('Session', { UserID: userID, Token: token })
  if (!session) return undefined
  return session.IsPending
    ? { kind: 'pending', userID, token, cellphone: textOf(session.Cellphone), schools: new Set() }
    : { kind: 'teacher', userID, token, schools: schoolsOf(data, userID) }
}

/** Starts a session. One teacher may have several, on as many devices. */
export function openSession(data: Data, userID: number): Row {
  const Token = newToken()
  data.insert('Session', { UserID: userID, Token })
  return { ...data.get('User', userID), Token }
}

export const hashOf = (password: string, salt = randomBytes(12).toString('hex')) =>
  `${salt}:${scryptSync(password, salt, 24, { N: 1024 }).toString('hex')}`

export function isPassword(password: string, hash: string) {
  const [salt = '', expected = ''] = hash.split(':')
  const given = hashOf(password, salt).slice(salt.length + 1)
  return given.length === expected.length && timingSafeEqual(Buffer.from(given), Buffer.from(expected))
}
