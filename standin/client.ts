/*
 * Sends requests over HTTP under a given identity: credentialsOf takes the user and token out of
 * an answer, and the function that clientOf gives puts them into the headers of later requests.
 */
import { hostsOf, publicToken, publicUserID, type HostName } from './hosts'
import { isObject, numberOf, parsed, textOf, type Json, type JsonObject } from './json'

export interface Credentials {
  userID: number
  token: string
}

export const nobody: Credentials = { userID: publicUserID, token: publicToken }

/** Asks the stand-in as the application does. Gives the answer's body, or the status where it isn't 200. */
export const clientOf =
  (url: string) =>
  async (
    method: string,
    path: string,
    who: Credentials,
    body?: Json,
    { host = 'api', headers = {} }: { host?: HostName; headers?: Record<string, string> } = {},
  ): Promise<JsonObject> => {
    const response = await fetch(hostsOf(url)[host] + path, {
      method,
      headers: {
        'Content-Type': 'application/json',
        userID: String(who.userID),
        key: who.token,
        appVersion: '400',
        isDebugMode: 'true',
        Package: 'app.example',
        platformType: '0',
        ...headers,
      },
      body: body === undefined ? undefined : JSON.stringify(body),
    })
    const answer = response.status === 200 ? parsed(await response.text()) : undefined
    // A 200 answer whose body isn't a JSON object, such as a bare 5, is wrapped too: { status:
    // 200, answer: 5 }.
    return isObject(answer) ? answer : { status: response.status, answer }
  }

export const credentialsOf = (value: Json | undefined): Credentials => {
  // The empty object lets a missing value be taken apart without throwing.
  const { UserID, Token } = isObject(value) ? value : {}
  return { userID: numberOf(UserID), token: textOf(Token) }
}
