/**
 * The base addresses of the service's hosts at one address. Each ends with "/"; paths follow directly, as in
 * `hosts.api + 'Api/Teacher/v1/School/GetSchools'`.
 */
export const hostsOf = (url: string) => {
  const base = url.endsWith('/') ? url : `${url}/`
  return {
    api: `${base}api-host/`,
    files: `${base}files/`,
    core: `${base}core/`,
    sso: `${base}sso/`,
    relay: `${base}relay/`,
    brisko: `${base}brisko/`,
    /** Web pages that the application shows; they are sent on to the second port. */
    pages: `${base}pages/`,
  }
}

export type HostName = keyof ReturnType<typeof hostsOf>

/** The credentials of builds for the stand-in, before anybody has signed in. */
export const publicUserID = 100_000_001
export const publicToken = 'StandinPublicToken0000000000001'

/** Stored rows name this address instead of the one under which the stand-in is reached today. */
export const ownAddress = 'https://standin.invalid'
