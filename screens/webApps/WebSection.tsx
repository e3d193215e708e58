import { useMemo, useRef, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { Header, IsDebugMode, LoadingView, loadingStatus, NoInternet, Page, Spinner } from '../../components'
import { isBrowser, isiOS } from '../../config/platform'
import { WebFrame } from '../../platform/WebFrame'
import type { WebFrameHandle } from '../../platform/webFrameProps'
import { useAppState } from '../../state/store'
import { AppVariable } from '../../stores/appVariable'
import type { TextKey } from '../../texts/fa'
import { global_retry } from '../../texts/keys'
import { t } from '../../texts/translator'
import { isPage, staysInFrame } from '../../utils/links'
import { useStable } from '../../utils/useStable'
import type { SectionAddress } from './addresses'
import { useWebSection } from './useWebSection'

interface WebSectionProps {
  title?: TextKey
  /** What a screen reader calls a page whose header has no title. */
  name?: string
  address: SectionAddress
  /** What a developer's hidden tap copies when the section opens, where that isn't the address itself. */
  copiedAtOpening?: SectionAddress
  isNativeApp?: boolean
  /** Hears the page's texts; true keeps one from being taken for a step within the page. */
  onMessage?: (text: string, frame: WebFrameHandle) => boolean
  /** Stands between the header and the page. */
  renderTop?: (isWaiting: boolean) => ReactNode
}

/** Only the service's own pages are told who the teacher is, and never over an open line. */
function useIdentity(address = '') {
  const { userID, token } = useAppState((state) => state.userData)
  return useMemo(
    () => (isPage(address) && AppVariable.isOfService(address) ? { userId: String(userID), key: token } : undefined),
    [address, userID, token],
  )
}

/** A section of the service: its page fills the screen, and back leads through the steps within it. */
export function WebSection({
  title,
  name,
  address,
  copiedAtOpening = address,
  isNativeApp,
  onMessage,
  renderTop,
}: WebSectionProps) {
  const frame = useRef<WebFrameHandle>(null)
  const section = useWebSection(frame, address, copiedAtOpening)
  const teacher = useAppState((state) => state.userData.userID)
  const headers = useIdentity(address.full)
  const onText = useStable((text: string, shown?: string, isByItself?: boolean) => {
    const isAnswered = frame.current && onMessage?.(text, frame.current)
    if (!isAnswered && shown) section.setStatusUrls(shown, isByItself)
  })
  const hasHeader = isiOS || isBrowser // Android has a back button of its own.

  return (
    <Page withoutHeader={!hasHeader}>
      <IsDebugMode />
      {hasHeader && (
        <Header type="Header" onPressBackIcon={section.handleBackButtonClick}>
          {title}
        </Header>
      )}
      {section.isAllowed && renderTop?.(section.view === 'waiting')}
      <View style={styles.page}>
        {section.isAllowed && address.full && (
          <WebFrame
            setRef={frame}
            address={address.full}
            title={title ? t(title) : (name ?? '')}
            headers={headers}
            isOfService={!!headers}
            teacher={teacher}
            isNativeApp={isNativeApp}
            mayLoad={staysInFrame}
            onLoad={section.hideSpinner}
            onError={section.onLoadFail}
            onMessage={onText}
            onNavigate={section.onNavigationStateChange}
          />
        )}
        {section.view === 'waiting' && (
          <View style={styles.spinner}>
            <Spinner />
          </View>
        )}
        {section.view === 'missing' && (
          <LoadingView
            status={loadingStatus.RETRY.fullScreen}
            onPress={section.onPressReload}
            style={StyleSheet.absoluteFill}
          />
        )}
        {!section.isConnected && <NoInternet onPress={section.onPressReload} buttonText={global_retry} />}
      </View>
    </Page>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  spinner: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
})
