/*
 * A push message is turned into a place to go: a screen, a conversation or an outside link. The
 * kind arrives as text in the message's data, is parsed to a number and picks a function from one
 * table. Asking whether a message leads somewhere and opening it share that lookup, so both judge
 * the kind alike.
 */
import { screensKey } from '../config/routes'
import { menu_types, type SessionTab } from '../database/tables/capability'
import { navigate } from '../navigation/navigation'
import type { PushMessage } from '../platform/pushMessage'
import { isSignedIn } from '../state/store'
import { global_link_error } from '../texts/keys'
import { Alerts } from '../utils/alerts'
import { openLink } from '../utils/links'
import { text } from '../utils/reading'
import { chatMessageOf } from './chatMessage'
import { NotificationType } from './notificationType'

/**
 * A message from which no chat message can be made opens nothing, although its kind has an opener.
 */
function openConversation(message: PushMessage) {
  const messengerMessage = chatMessageOf(message)
  if (messengerMessage) navigate(screensKey.MessageDetail, { messengerMessage, isFromNotif: true })
}

/**
 * Missing StringData still reaches openLink, as '', and a falsy answer ends in the alert.
 */
async function openLinkOf({ data }: PushMessage) {
  if (!(await openLink(text(data?.StringData) ?? ''))) Alerts.show(global_link_error)
}

const openClassBook = (currentProcess: SessionTab) => () => navigate(screensKey.Process, { currentProcess })
const openOnlineExam = () => navigate(screensKey.OnlineExam, { isTestWebApp: false })

/** What a message leads to. Kinds that aren't named here only inform. */
const openers: { readonly [kind: number]: ((message: PushMessage) => void) | undefined } = {
  [NotificationType.Message]: openConversation,
  [NotificationType.Subject]: () => navigate(screensKey.NewsPage),
  [NotificationType.Grade]: openClassBook(menu_types.GRADE),
  [NotificationType.NewOnlineExam]: openOnlineExam,
  [NotificationType.Attendance]: openClassBook(menu_types.ATTENDANCE),
  [NotificationType.Assignment]: () => navigate(screensKey.Assignment),
  [NotificationType.Disciplinary]: openClassBook(menu_types.DISCIPLINARY),
  [NotificationType.Gallery]: () => navigate(screensKey.Gallery),
  [NotificationType.AssignmentPlus]: () => navigate(screensKey.AssignmentProfessional),
  [NotificationType.OnlineExamPlus]: openOnlineExam,
  [NotificationType.OpenLink]: (message) => void openLinkOf(message),
}

/**
 * Absent or non-numeric text parses to NaN, which has no entry, so the result is undefined.
 */
const openerOf = ({ data }: PushMessage) => openers[Number.parseInt(text(data?.MessageType) ?? '', 10)]

/**
 * Tells only that the kind has an opener; the sign-in is checked in openNotif.
 */
export const leadsSomewhere = (message: PushMessage) => openerOf(message) !== undefined

/** Opens what a tapped message is about; without a signed-in teacher, nothing. */
export function openNotif(message: PushMessage) {
  if (isSignedIn()) openerOf(message)?.(message)
}
