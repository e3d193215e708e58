import { global_waiting } from '../../texts/keys'
import { t } from '../../texts/translator'
import { SnackBars, snackBarTypes, SNACKBAR_TIME } from '../../utils/snackBars'
import { changeConversation, conversationOf } from './unsent'

const show = (text: string) =>
  void SnackBars.show(snackBarTypes.warning, text, {
    translate: false,
    aboveFooter: true,
    duration: SNACKBAR_TIME.LENGTH_LONG,
  })

/** How sending goes is told in passing. It never covers an error, such as that of a picture which is too large. */
function tell(text: string) {
  if (SnackBars.current()?.type !== snackBarTypes.error) show(text)
}

/** How it ended is told in any case, after the error. */
function tellTheEnd(text: string) {
  if (SnackBars.current()?.type !== snackBarTypes.error) return show(text)
  const stop = SnackBars.subscribe(() => {
    if (SnackBars.current()) return
    stop()
    show(text)
  })
}

export const tellThatFilesAreSent = () => tell(`فایل ها در حال ارسال می باشند، ${t(global_waiting)}`)

/** The pictures of one choice are on their way. */
export const isBatchOpen = (messengerID: number) => conversationOf(messengerID).batch !== undefined

export function beginBatch(messengerID: number, ids: readonly number[]) {
  changeConversation(messengerID, { batch: new Map(ids.map((id) => [id, 'waiting'])) })
  if (ids.length > 1) tell(`در حال ارسال (${ids.length}) فایل ، ${t(global_waiting)}  `)
}

/** Notes how a picture fared; a message outside of the batch changes nothing. The batch ends with its last picture. */
export function settleInBatch(messengerID: number, id: number, outcome: 'waiting' | 'sent' | 'failed') {
  const { batch: before } = conversationOf(messengerID)
  if (!before?.has(id) || before.get(id) === outcome) return
  const batch = new Map(before).set(id, outcome)
  const outcomes = [...batch.values()]
  const sent = outcomes.filter((one) => one === 'sent').length
  const isOver = !outcomes.includes('waiting')
  changeConversation(messengerID, { batch: isOver ? undefined : batch })
  if (isOver && sent > 0) tellTheEnd(`( ${sent} ) فایل با موفقیت ارسال شد `)
  else if (!isOver && outcome === 'sent') tell(`( ${sent} از ${batch.size} ) فایل ارسال شد ، ${t(global_waiting)}`)
}
