import { useEffect, useState } from 'react'

import { LoadingView, loadingStatus } from '../../components'
import { UploadProgressListener } from '../../server/sync/progress'
import type { TextKey } from '../../texts/fa'
import { global_waiting } from '../../texts/keys'
import { t } from '../../texts/translator'
import { FailedView } from './FailedView'

/** Stands in place of a form while what it says is sent, and follows its files. */
export function SendingPanel({ message }: { message: TextKey }) {
  const [{ Progress, Message }, setProgress] = useState({ Progress: 0, Message: '' })
  useEffect(() => UploadProgressListener.listen(setProgress), [])
  return (
    <LoadingView
      status={loadingStatus.SENDING.normal}
      progress={Progress}
      message={`${t(message)}\n${Message || t(global_waiting)}`}
    />
  )
}

/** Stands in place of a form that waits for the service, or can't go on without it. */
export const WaitingView = ({ onRetry }: { onRetry?: () => void }) =>
  onRetry ? <FailedView onRetry={onRetry} /> : <LoadingView status={loadingStatus.LOADING.normal} />
