import { LoadingView, loadingStatus } from '../../components'
import type { LoadingViewProps } from '../../components/LoadingView'
import { currentSession } from '../../server/session'
import { global_retry, login_label, login_pleaseLogin } from '../../texts/keys'
import { t } from '../../texts/translator'
import { signInAgain } from './openSignIn'

interface FailedViewProps extends Pick<LoadingViewProps, 'message' | 'isTranslate'> {
  /** Leaves room for what this device has of its own. */
  isCard?: boolean
  onRetry: () => void
}

/**
 * Stands where the service gave nothing to show. It can be tried again; after the service has ended the session only a new
 * sign-in helps, and its own words say so.
 */
export function FailedView({ isCard, onRetry, ...words }: FailedViewProps) {
  const { isRejected, rejection } = currentSession()
  const status = isCard ? loadingStatus.NO_DATA.card : loadingStatus.RETRY.fullScreen
  if (!isRejected) return <LoadingView {...words} status={status} buttonText={global_retry} onPress={onRetry} />
  return (
    <LoadingView
      status={status}
      isTranslate={false}
      message={rejection || t(login_pleaseLogin)}
      buttonText={login_label}
      onPress={() => void signInAgain()}
    />
  )
}
