import { useEffect, useEffectEvent, useRef, useState } from 'react'

import { Offset, PageSize_message } from '../../../config/constants'
import { callMessages } from '../../../server/endpoints/messages'
import { store } from '../../../state/store'
import type { MessagePreviewModel } from '../../../utils/chatRecords'
import { markOfPage } from '../../../utils/pageMark'

type View = 'loading' | 'failed' | 'shown'
/** What is on its way while the list stays: its beginning anew, or the next page. */
type Busy = 'head' | 'foot' | undefined

/** The conversations of one kind, page by page. `classID` 0 means all classes. */
export function useConversations(userType: number, classID: number, refresh: number) {
  const [view, setView] = useState<View>('loading')
  const [busy, setBusy] = useState<Busy>()
  const [list, setList] = useState<readonly MessagePreviewModel[]>([])
  const [searchText, setSearchText] = useState('')
  /** How the list on view goes on, whatever has been typed since. */
  const next = useRef({ offset: Offset, hasMore: false, searchText: '', last: '' })
  /** The newest search, filter or refresh wins: what an older one brings is ignored. */
  const request = useRef(0)

  async function read(offset: number, search: string) {
    const turn = ++request.current
    const { userID, token, currentSchool } = store.getState().userData
    const place = classID ? { schoolID: currentSchool?.SchoolID, classID } : {}
    const { ok, Value } = await callMessages(userID, token, { offset, type: userType, searchText: search, ...place })
    if (turn !== request.current) return
    setBusy(undefined)
    setView(ok ? 'shown' : 'failed')
    if (!ok) return setList([])
    const page = Value.MessageList ?? [] // A search without a hit may come without a list.
    const last = markOfPage(page)
    const isRepeated = offset !== Offset && last === next.current.last
    const hasMore = page.length >= PageSize_message && !isRepeated
    next.current = { offset: offset + PageSize_message, hasMore, searchText: search, last }
    // A conversation that something has arrived in moves up, and with it others onto the next page.
    setList((shown) => {
      const before = offset === Offset ? [] : shown
      const known = new Set(before.map(({ MessengerID }) => MessengerID))
      return [...before, ...page.filter(({ MessengerID }) => !known.has(MessengerID))]
    })
  }

  function reload() {
    if (view === 'shown') setBusy('head')
    else setView('loading')
    void read(Offset, searchText)
  }
  function loadMore() {
    if (busy || !next.current.hasMore) return
    setBusy('foot')
    void read(next.current.offset, next.current.searchText)
  }

  const begin = useEffectEvent(reload)
  useEffect(() => begin(), [classID, refresh])
  useEffect(() => () => void (request.current = -1), [])

  return { view, busy, list, searchText, setSearchText, reload, loadMore }
}
