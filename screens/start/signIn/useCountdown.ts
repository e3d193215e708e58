import { useEffect, useState } from 'react'

/** Seconds left, by the clock: an application that slept meanwhile has not stopped it. */
export function useCountdown(seconds: number) {
  const [endsAt, setEndsAt] = useState(() => Date.now() + seconds * 1000)
  const [now, setNow] = useState(Date.now)
  const remainTime = Math.max(0, Math.ceil((endsAt - now) / 1000))

  const isRunning = remainTime > 0
  useEffect(() => {
    if (!isRunning) return
    const timer = setInterval(() => setNow(Date.now()), 1000)
    return () => clearInterval(timer)
  }, [isRunning, endsAt])

  return {
    remainTime,
    restart(next: number) {
      setNow(Date.now())
      setEndsAt(Date.now() + next * 1000)
    },
  }
}
