import { hostUrl, isRelease } from '../config/constants'

const hostNameOf = (address: string) => /^[a-z]+:\/\/([^/:?#]+)/i.exec(address)?.[1]?.toLowerCase()

/** Only a development build that names a plain http service itself may speak http, and only with that host. */
const developmentHost = !isRelease && /^http:/i.test(hostUrl) ? hostNameOf(hostUrl) : undefined

/** For pages that load by themselves what their texts name. */
export const securePolicy = developmentHost ? '' : 'upgrade-insecure-requests'

/** The address with https in place of http, whoever named it. */
export const secureAddress = (address: string) =>
  /^http:/i.test(address) && (!developmentHost || hostNameOf(address) !== developmentHost)
    ? address.replace(/^http:/i, 'https:')
    : address
