import type { IconName } from '../../../../components'
import { colors, type ColorName } from '../../../../config/colors'
import { CALL_CENTER_APP_PARAMS, callCenterDefaultList } from '../../../../database/tables/appVariable'
import { AppVariable } from '../../../../stores/appVariable'

/** A way to send a request: a messenger's channel or chat. */
export interface Contact {
  name: string
  url: string
  /** This word in the address gives way to the request. */
  textKey?: string
  picture?: string
  icon: IconName
  color: string
}

const builtIn = callCenterDefaultList.map((item) => ({
  name: item.iconName,
  url: item.url,
  type: item.type,
  icon: item.iconName satisfies IconName,
  color: colors[item.iconBackgroundColor satisfies ColorName],
}))

/** The support desk's own contacts; the service may name others than the built-in ones. */
export function supportContacts(): Contact[] {
  const named = AppVariable.GetCallCenterAppTeacher()?.map(({ title, url, textKey, iconUrl, type }) => ({
    name: title ?? '',
    url: url ?? '',
    textKey,
    picture: iconUrl?.trim(),
    type,
    icon: 'contactUs' as const,
    color: colors.colorGreen,
  }))
  const contacts: readonly (Contact & { type?: number })[] = named?.length ? named : builtIn
  return contacts.filter(({ type }) => type === CALL_CENTER_APP_PARAMS.TYPEVALUES.suppurt)
}

/** The address with the request in it; only the first occurrence of the word counts. */
export const addressFor = ({ url, textKey }: Contact, request: string) =>
  textKey ? url.replace(textKey, () => request) : url
