import { StyleSheet } from 'react-native'

import { LoadingView, loadingStatus } from '../../components'
import type { LoadingViewProps } from '../../components/LoadingView'
import { space } from '../../components/styles'
import { currentSession } from '../../server/session'
import { global_retry, login_label, login_pleaseLogin } from '../../texts/keys'
import { t } from '../../texts/translator'
import { signInAgain } from './openSignIn'
import { useIsRejected } from './useIsRejected'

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
  const status = isCard ? loadingStatus.NO_DATA.card : loadingStatus.RETRY.fullScreen
  if (useIsRejected()) return <SignInView status={status} />
  return <LoadingView {...words} status={status} buttonText={global_retry} onPress={onRetry} />
}

/** Heads what this device has stored, once the service has ended the session: nothing newer comes before a new sign-in. */
export const EndedSession = () =>
  useIsRejected() && <SignInView status={loadingStatus.NO_DATA.card} style={styles.head} />

const SignInView = (props: Pick<LoadingViewProps, 'status' | 'style'>) => (
  <LoadingView
    {...props}
    isTranslate={false}
    message={currentSession().rejection || t(login_pleaseLogin)}
    buttonText={login_label}
    onPress={() => void signInAgain()}
  />
)

const styles = StyleSheet.create({ head: { marginVertical: space.m } })
