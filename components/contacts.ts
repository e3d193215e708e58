import { colors, type ColorName } from '../config/colors'
import { CALL_CENTER_APP_PARAMS, callCenterDefaultList } from '../database/tables/appVariable'
import { AppVariable } from '../stores/appVariable'
import type { IconName } from './Icon'

/** A way to reach the service's people: a messenger's channel or chat. */
export interface Contact {
  name: string
  url: string
  /** This word in the address gives way to the message. */
  textKey?: string
  picture?: string
  icon: IconName
  color: string
}

/** Who is meant: everybody, or whoever needs help. */
export const contactType = CALL_CENTER_APP_PARAMS.TYPEVALUES
export type ContactType = (typeof contactType)[keyof typeof contactType]

const builtIn = callCenterDefaultList.map((item) => ({
  name: item.iconName,
  url: item.url,
  type: item.type,
  icon: item.iconName satisfies IconName,
  color: colors[item.iconBackgroundColor satisfies ColorName],
}))

/** The contacts of one kind. The service may name others than the built-in ones; then none of those shows. */
export function contactsOf(wanted: ContactType): Contact[] {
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
  return contacts.filter(({ type }) => type === wanted)
}

/** The address with the message in it, or without any; only the first occurrence of the word counts. */
export const addressFor = ({ url, textKey }: Contact, message = '') =>
  textKey ? url.replace(textKey, () => message) : url
