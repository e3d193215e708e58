import type { TextKey } from '../../texts/fa'
import {
  global_waiting,
  message_filesNotSent,
  message_filesOnTheirWay,
  message_filesSent,
  message_sendingFiles,
  message_sentSoFar,
} from '../../texts/keys'
import { filled, t } from '../../texts/translator'
import { SnackBars, snackBarTypes, SNACKBAR_TIME, type SnackBar, type SnackBarType } from '../../utils/snackBars'
import { changeConversation, conversationOf } from './unsent'

/** What was last told of the files on their way. */
let progress: SnackBar | undefined

const show = (text: string, type: SnackBarType = snackBarTypes.warning) =>
  SnackBars.show(type, text, {
    translate: false,
    aboveFooter: true,
    duration: SNACKBAR_TIME.LENGTH_LONG,
  })

/** How sending goes is told in passing. It never covers an error, such as that of a picture which is too large. */
function tell(key: TextKey, counts: Parameters<typeof filled>[1] = {}) {
  if (SnackBars.current()?.type === snackBarTypes.error) return
  show(filled(key, counts) + t(global_waiting))
  progress = SnackBars.current()
}

/** How it ended is told in any case, after the error. */
function tellTheEnd(text: string, type: SnackBarType) {
  if (SnackBars.current()?.type !== snackBarTypes.error) return show(text, type)
  const stop = SnackBars.subscribe(() => {
    if (SnackBars.current()?.type === snackBarTypes.error) return
    stop()
    show(text, type)
  })
}

export const tellThatFilesAreSent = () => tell(message_filesOnTheirWay)

/** The pictures of one choice are on their way. */
export const isBatchOpen = (messengerID: number) => conversationOf(messengerID).batch !== undefined

export function beginBatch(messengerID: number, ids: readonly number[]) {
  changeConversation(messengerID, { batch: new Map(ids.map((id) => [id, 'waiting'])) })
  if (ids.length > 1) tell(message_sendingFiles, { all: ids.length })
}

/** The teacher has given up what was still on its way: nobody is to wait for it any more. */
export function endBatch(messengerID: number) {
  changeConversation(messengerID, { batch: undefined })
  if (progress) SnackBars.dismiss(progress)
}

/**
 * Notes how a picture fared; one without an outcome was taken back. A message outside of the batch changes nothing. The batch
 * ends with its last picture.
 */
export function settleInBatch(messengerID: number, id: number, outcome?: 'waiting' | 'sent' | 'failed') {
  const { batch: before } = conversationOf(messengerID)
  if (!before?.has(id) || before.get(id) === outcome) return
  const batch = new Map(before)
  if (outcome) batch.set(id, outcome)
  else batch.delete(id)
  const outcomes = [...batch.values()]
  const sent = outcomes.filter((one) => one === 'sent').length
  const failed = outcomes.filter((one) => one === 'failed').length
  const isOver = !outcomes.includes('waiting')
  changeConversation(messengerID, { batch: isOver ? undefined : batch })
  if (batch.size === 0) endBatch(messengerID)
  else if (isOver) {
    const ends = [
      sent > 0 && filled(message_filesSent, { sent }),
      failed > 0 && filled(message_filesNotSent, { failed }),
    ]
    tellTheEnd(ends.filter(Boolean).join('، '), failed > 0 ? snackBarTypes.warning : snackBarTypes.success)
  } else if (outcome === 'sent') tell(message_sentSoFar, { sent, all: batch.size })
}
