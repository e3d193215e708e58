import { useRef, useState } from 'react'

/** One request at a time about each subject, whichever button or key sends it; a second one meanwhile is left out. */
export function useSending(subject = '') {
  const [underWay, setUnderWay] = useState<readonly string[]>([])
  const busy = useRef(new Set<string>())
  async function send(request: () => Promise<void>) {
    if (busy.current.has(subject)) return
    busy.current.add(subject)
    setUnderWay([...busy.current])
    try {
      await request()
    } finally {
      busy.current.delete(subject)
      setUnderWay([...busy.current])
    }
  }
  return { isSending: underWay.includes(subject), send: (request: () => Promise<void>) => void send(request) }
}
