import { credentials } from '../../state/store'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { callPostChannelMessage, callPostPersonalMessage, type MessageToSend } from '../endpoints/messages'
import { currentSession } from '../session'

/** Posts a message, new or changed. What the service refuses, it refuses with a reason, which the teacher hears. */
export async function postMessage(isToChannel: boolean, message: MessageToSend) {
  const call = isToChannel ? callPostChannelMessage : callPostPersonalMessage
  const answer = await call(...credentials(), message)
  // That the session has ended stands on the screens themselves.
  if (answer.isRefused && !currentSession().isRejected)
    SnackBars.show(snackBarTypes.error, answer.Message, { translate: false, aboveFooter: true })
  return answer
}
