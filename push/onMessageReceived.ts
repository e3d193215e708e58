import { screensKey } from '../config/routes'
import { navigationRef } from '../navigation/navigation'
import type { PushMessage } from '../platform/pushMessage'
import { isSignedIn } from '../state/store'
import { notice_show } from '../texts/keys'
import { t } from '../texts/translator'
import { number, record } from '../utils/reading'
import { SNACKBAR_TIME, SnackBars, snackBarTypes } from '../utils/snackBars'
import { chatMessageOf } from './chatMessage'
import { leadsSomewhere, openNotif } from './openNotif'

const noticeTime = 10_000

const noticeText = ({ title = '', body }: NonNullable<PushMessage['notification']> = {}) =>
  ` ${title} ${body ? `\t " ${body}" \t ` : ''} `

const chatParams = record({ message: record({ MessengerID: number }) })

/** The conversation on view, if it was opened from the list. */
function openConversation() {
  const route = navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined
  return route?.name === screensKey.MessageDetail ? chatParams(route.params)?.message?.MessengerID : undefined
}

/**
 * Tells a signed-in teacher of a message that arrives while the application is in use, unless the open chat shows it
 * anyway. To nobody else: it may still be for the teacher before. What leads nowhere can only be read here, and stays.
 */
export function onMessageReceived(message: PushMessage) {
  if (!isSignedIn()) return
  const conversation = openConversation()
  if (conversation !== undefined && conversation === chatMessageOf(message)?.MessengerID) return
  const text = noticeText(message.notification)
  if (!leadsSomewhere(message) && text.trim() === '') return
  SnackBars.show(snackBarTypes.notification, text, {
    translate: false,
    aboveFooter: true,
    ...(leadsSomewhere(message)
      ? { actionText: t(notice_show), onPress: () => openNotif(message), duration: noticeTime }
      : { isNews: true, duration: SNACKBAR_TIME.LENGTH_INDEFINITE }),
  })
}
