import { useSyncExternalStore } from 'react'

import { isUnderWay, type ProgressListener } from '../../server/sync/progress'

/** What the run under way tells, and how it has ended while the calling screen was open. */
export function useProgress(listener: ProgressListener) {
  const now = useSyncExternalStore(listener.subscribe, listener.now)
  return {
    rows: now.rows,
    progress: now.progress,
    isRunning: isUnderWay(now),
    hasEnded: !now.session && now.progress >= 1,
  }
}
