import { API_TYPE, appVersionName, constants } from '../../config/constants'
import { AppVariable } from '../../stores/appVariable'
import { global_whatsApp_emptyMessage, global_whatsAppError } from '../../texts/keys'
import { Alerts } from '../../utils/alerts'
import { openLink } from '../../utils/links'
import { anything } from '../reading'
import type { UserID } from '../request'
import { singleWrite } from '../wrappers'

export const ticket_response = { ticketSuccess: 'ticketSuccess', ticketError: 'ticketError' } as const

export interface Ticket {
  FK_SchoolID?: number
  /** Where it was raised, such as "Teacher.ReportError". */
  PageName: string
  Title: string
  Description: string
}

export const callPostTickets = (userID: UserID, token: string, ticket: Ticket, isGuestUser = false) =>
  singleWrite(
    { success: ticket_response.ticketSuccess, error: ticket_response.ticketError },
    {
      userID,
      token,
      method: 'POST',
      path: `${constants.RestApiPostfixUrl(API_TYPE.Common)}/Tickets`,
      query: { isGuestUser },
      body: ticket,
    },
    anything,
  )

/** Opens a chat with the service's support; its number is stored without the country code. */
export async function openWhatsApp(message?: string) {
  if (!message) return Alerts.show(global_whatsApp_emptyMessage)
  const text = encodeURIComponent(`ورژن اپ دبیر: ${appVersionName} \n ${message}`)
  const opened = await openLink(`whatsapp://send?text=${text}&phone=98${AppVariable.GetSupportCellKey()}`)
  if (!opened) Alerts.show(global_whatsAppError)
}
