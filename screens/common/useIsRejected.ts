import { useSyncExternalStore } from 'react'

import { currentSession, rejections } from '../../server/session'

/** Whether the service has ended the session: it gives and takes nothing more before a new sign-in. */
export const useIsRejected = () => useSyncExternalStore(rejections.listen, () => currentSession().isRejected)
