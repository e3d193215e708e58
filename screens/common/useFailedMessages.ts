import { useSyncExternalStore } from 'react'

import { failedMessages, subscribeToUnsent } from '../../server/messenger/unsent'
import { isSignedIn, useAppState } from '../../state/store'

/** The last message of each conversation that couldn't be sent, newest first. What a rejected session has left shows to nobody. */
export function useFailedMessages() {
  const messages = useSyncExternalStore(subscribeToUnsent, failedMessages)
  return useAppState(isSignedIn) ? messages : nothing
}

const nothing: ReturnType<typeof failedMessages> = []
