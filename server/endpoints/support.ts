/*
 * Covers the teacher's ways to help: downloading guide texts, posting a ticket and opening a
 * WhatsApp chat. Guides go through pagedDownload into their store, a ticket is a single write, and
 * the chat leaves the application through a link and shows an alert when that fails.
 */
import { API_TYPE, APPTYPE_MANAGEMENT, appVersionName, constants, Offset } from '../../config/constants'
import { AppVariable } from '../../stores/appVariable'
import { Guide } from '../../stores/guide'
import { global_whatsApp_emptyMessage, global_whatsAppError } from '../../texts/keys'
import { Alerts } from '../../utils/alerts'
import { inAddress } from '../../utils/inAddress'
import { openLink } from '../../utils/links'
import { anything } from '../../utils/reading'
import { pagedDownload } from '../records'
import { singleWrite } from '../wrappers'

const common = constants.RestApiPostfixUrl(API_TYPE.Common)

export const guide_response = { guideSuccess: 'guideSuccess', guideError: 'guideError' } as const
export const ticket_response = { ticketSuccess: 'ticketSuccess', ticketError: 'ticketError' } as const

/** The help texts of the application's pages. */
export const callGetGuides = (userID: number, token: string, appType = APPTYPE_MANAGEMENT, offset = Offset) =>
  pagedDownload(guide_response, {
    table: 'Guide',
    call: { userID, token, path: `${common}/Guides`, query: { appType } },
    store: Guide.Insert,
    dateKey: 'updateDate',
    offset,
  })

export interface Ticket {
  /**
   * Undefined when no school is chosen, as sendErrorReport passes `currentSchool?.SchoolID`.
   */
  FK_SchoolID?: number
  /** Where it was raised, such as "Teacher.ReportError". */
  PageName: string
  Title: string
  Description: string
}

export const callPostTickets = (userID: number, token: string, ticket: Ticket, isGuestUser = false) =>
  singleWrite(
    ticket_response,
    { userID, token, method: 'POST', path: `${common}/Tickets`, query: { isGuestUser }, body: ticket },
    anything,
  )

/** Opens a chat with the service's support; its number is stored without the country code. */
export async function openWhatsApp(message?: string) {
  // An empty message ends here with an alert, before a link is built.
  if (!message) return Alerts.show(global_whatsApp_emptyMessage)
  // The text becomes part of a link's query, where a raw & would end it early, so version and
  // message go through inAddress together.
  const text = inAddress(`ورژن اپ دبیر: ${appVersionName} \n ${message}`)
  const opened = await openLink(`whatsapp://send?text=${text}&phone=98${AppVariable.GetSupportCellKey()}`)
  if (!opened) Alerts.show(global_whatsAppError)
}
