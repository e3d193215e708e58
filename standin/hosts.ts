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
    /** Web pages for builds, which can't know the second port: they are sent on to it. */
    pages: `${base}pages/`,
  }
}

export type HostName = keyof ReturnType<typeof hostsOf>

/** The credentials of builds for the stand-in, before anybody has signed in. */
export const publicUserID = 100_000_001
export const publicToken = 'StandinPublicToken0000000000001'

/** Stored rows name these addresses instead of those under which the stand-in and its pages are reached today. */
export const ownAddress = 'https://standin.invalid'
export const pagesAddress = 'https://pages.standin.invalid'
