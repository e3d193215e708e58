import { LoadingView, loadingStatus } from '../../components'
import { currentSession } from '../../server/session'
import type { TextKey } from '../../texts/fa'
import { login_label, login_pleaseLogin } from '../../texts/keys'
import { t } from '../../texts/translator'
import { signInAgain } from './openSignIn'

interface FailedViewProps {
  message?: TextKey
  onRetry: () => void
}

/**
 * Stands where the service gave nothing to show. It can be tried again; after the service has ended the session only a new
 * sign-in helps, and its own words say so.
 */
export function FailedView({ message, onRetry }: FailedViewProps) {
  const { isRejected, rejection } = currentSession()
  if (!isRejected) return <LoadingView status={loadingStatus.RETRY.fullScreen} message={message} onPress={onRetry} />
  return (
    <LoadingView
      status={loadingStatus.RETRY.fullScreen}
      isTranslate={false}
      message={rejection || t(login_pleaseLogin)}
      buttonText={login_label}
      onPress={() => void signInAgain()}
    />
  )
}
