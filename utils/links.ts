import { Linking } from 'react-native'

import { secureAddress } from './secureAddress'
import { SnackBars, snackBarTypes } from './snackBars'

/** The web, a call, a mail, and the messengers that the service's contact lists use. */
const schemes = ['http:', 'https:', 'tel:', 'mailto:', 'tg:', 'whatsapp:', 'eitaa:', 'instagram:']

const isOpenable = (address: string) => schemes.some((scheme) => address.toLowerCase().startsWith(scheme))

/**
 * Opens an address in the application that serves it. Messages and pages name addresses freely, so only the schemes
 * above are opened; false means that nothing was.
 */
export async function openLink(address: string): Promise<boolean> {
  if (!isOpenable(address.trim())) return false
  try {
    await Linking.openURL(address.trim())
    return true
  } catch {
    return false // No application serves the address.
  }
}

/** The same for a press on an address: where nothing opens, the teacher is told. */
export async function openOutside(address: string) {
  if (!(await openLink(address))) SnackBars.show(snackBarTypes.error, "can't open the site", { translate: false })
}

const links = /(?:(?:https?|tel|mailto|tg|whatsapp|eitaa|instagram):|www\.)[^\s<>"«»]+/gi

/** What closes a sentence or a bracket around a link isn't part of it. */
function withoutEnd(link: string): string {
  const last = link.at(-1) ?? ''
  const isAround =
    ".,:;!?؟،؛'*_".includes(last) || (last === ')' && !link.includes('(')) || (last === ']' && !link.includes('['))
  return isAround ? withoutEnd(link.slice(0, -1)) : link
}

/** A written text in pieces, in their order; a link among them carries the address that it leads to. */
export function piecesOf(text: string) {
  const pieces: { text: string; address?: string }[] = []
  let end = 0
  for (const { 0: found, index } of text.matchAll(links)) {
    const link = withoutEnd(found)
    if (index > end) pieces.push({ text: text.slice(end, index) })
    pieces.push({ text: link, address: /^www\./i.test(link) ? `https://${link}` : link })
    end = index + link.length
  }
  if (end < text.length) pieces.push({ text: text.slice(end) })
  return pieces
}

/** What a frame inside the application may show: the secure web, and a development build's own host. */
export const isPage = (address: string) => /^https?:/i.test(address) && secureAddress(address) === address

/**
 * Decides where an address is opened that a page inside the application leads to. True: in its own frame. Everything but
 * pages leaves the application, if it may open at all.
 */
export function staysInFrame(address: string): boolean {
  if (isPage(address)) return true
  void openLink(address)
  return false
}
