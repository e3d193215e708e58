import { useEffect, useEffectEvent, useRef, useState } from 'react'

import { Offset, PageSize_message } from '../../../config/constants'
import { callMessages } from '../../../server/endpoints/messages'
import { currentSession } from '../../../server/session'
import { credentials, store } from '../../../state/store'
import type { MessagePreviewModel } from '../../../utils/chatRecords'
import { markOfPage } from '../../../utils/pageMark'
import { processFlags } from '../../../utils/processFlags'
import { useQuietLook } from '../useQuietLook'

type View = 'loading' | 'failed' | 'shown'
/** What is on its way while the list stays: its beginning anew, or the next page. */
type Busy = 'head' | 'foot' | undefined

/** Milliseconds from one look at what has changed to the next. */
const untilNextLook = 60_000

/** What comes from now on wasn't seen in the chat that was left last. */
export const expectNews = () => void (processFlags.MessengerIDForDontShowUnreadMessage = undefined)

/** How a list goes on behind what has been read of it. */
const beginning = { offset: Offset, hasMore: true, last: '' }

/** The same behind one more page. A service may give the same page again and again. */
function behind({ offset, last: before }: typeof beginning, page: readonly MessagePreviewModel[]) {
  const last = markOfPage(page)
  return { offset: offset + PageSize_message, hasMore: page.length >= PageSize_message && last !== before, last }
}

/** Each once: a conversation that something has arrived in moves up, and with it others onto the next page. */
function joined(first: readonly MessagePreviewModel[], then: readonly MessagePreviewModel[]) {
  const known = new Set(first.map(({ MessengerID }) => MessengerID))
  return [...first, ...then.filter(({ MessengerID }) => !known.has(MessengerID))]
}

/**
 * The conversations of one kind, page by page. `classID` 0 means all classes. Another `refresh` reads what has changed; none
 * stands for a list that isn't on view.
 */
export function useConversations(userType: number, classID: number, refresh: number | undefined) {
  const [view, setView] = useState<View>('loading')
  const [busy, setBusy] = useState<Busy>()
  const [list, setList] = useState<readonly MessagePreviewModel[]>([])
  const [searchText, setSearchText] = useState('')
  /** The words that were searched for, whatever has been typed since. */
  const asked = useRef('')
  const next = useRef(beginning)
  /** The newest search or filter wins: what was asked before it is ignored. */
  const request = useRef(0)
  /** So does the newest refresh. */
  const refreshing = useRef(0)

  async function call(offset: number) {
    const { currentSchool } = store.getState().userData
    const place = classID ? { schoolID: currentSchool?.SchoolID, classID } : {}
    const filter = { offset, type: userType, searchText: asked.current, ...place }
    const { ok, Value } = await callMessages(...credentials(), filter)
    return ok ? (Value.MessageList ?? []) : undefined // A search without a hit may come without a list.
  }

  async function read(offset: number) {
    const turn = offset === Offset ? ++request.current : request.current
    const page = await call(offset)
    if (turn !== request.current) return
    setBusy(undefined)
    setView(page ? 'shown' : 'failed')
    if (!page) return setList([])
    next.current = behind(offset === Offset ? beginning : { ...next.current, offset }, page)
    setList((shown) => joined(offset === Offset ? [] : shown, page))
  }

  function search(words: string) {
    asked.current = words
    if (view === 'shown') setBusy('head')
    else setView('loading')
    void read(Offset)
  }
  const reload = () => search(searchText)
  function loadMore() {
    if (busy || !next.current.hasMore) return
    setBusy('foot')
    void read(next.current.offset)
  }

  /** As far as the list on view goes, so that the teacher keeps the place in it. Nobody has asked: a failure changes nothing. */
  async function readAgain() {
    if (view !== 'shown') return
    const [turn, mine] = [request.current, ++refreshing.current]
    let fresh: readonly MessagePreviewModel[] = []
    let end = beginning
    do {
      const page = await call(end.offset)
      if (turn !== request.current || mine !== refreshing.current) return
      if (currentSession().isRejected) setView('failed')
      if (!page) return
      fresh = joined(fresh, page)
      end = behind(end, page)
    } while (end.hasMore && end.offset < next.current.offset)
    next.current = end
    setList(fresh)
  }

  const begin = useEffectEvent(reload)
  useEffect(() => begin(), [classID])
  const follow = useEffectEvent(() => (view === 'failed' ? reload() : void readAgain()))
  useEffect(() => {
    if (refresh !== undefined) follow()
  }, [refresh])
  useQuietLook(untilNextLook, async () => {
    if (refresh === undefined) return
    expectNews()
    await readAgain()
  })
  useEffect(() => () => void (request.current = -1), [])

  return { view, busy, list, searchText, setSearchText, search, reload, loadMore }
}
