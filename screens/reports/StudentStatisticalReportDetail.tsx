/*
 * Opens a web page about one student inside the app and covers it with a waiting or a retry view
 * until it is there. The address is built from the service's host, the signed-in teacher and the
 * student from the route. The frame reports back through onLoad and onError, which set the view; a
 * retry by hand and the return of the network both go through reload.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { Header, LoadingView, loadingStatus, NoInternet, Page } from '../../components'
import { GetTeacherPlatformType } from '../../config/constants'
import { screensKey } from '../../config/routes'
import { useClose, useParams } from '../../navigation/navigation'
import { WebFrame } from '../../platform/WebFrame'
import type { WebFrameHandle } from '../../platform/webFrameProps'
import { useAppState } from '../../state/store'
import { AppVariable } from '../../stores/appVariable'
import { global_pleaseWaite } from '../../texts/keys'
import { inAddress } from '../../utils/inAddress'
import { staysInFrame } from '../../utils/links'
import { useConnected } from '../../utils/useConnected'

/** The service's own page about one student. */
export function StudentStatisticalReportDetail() {
  const { studentID, studentName } = useParams(screensKey.StudentStatisticalReportDetail)
  const close = useClose()
  const { userID, token } = useAppState((state) => state.userData)
  const isConnected = useConnected(true)
  const frame = useRef<WebFrameHandle>(null)
  // Begins as waiting; onLoad turns it to shown and onError to missing. Only reload brings it back
  // to waiting.
  const [view, setView] = useState<'waiting' | 'shown' | 'missing'>('waiting')

  // Without a host only the header is drawn. The page name is appended directly, so the host has
  // to end with its own slash.
  const host = AppVariable.GetHostReportAppUrl()
  const values = { IosToken: token, ID: userID, stdID: studentID, pt: GetTeacherPlatformType() }
  const query = Object.entries(values).map(([name, value]) => `${name}=${inAddress(String(value))}`)

  // Sets the view first, so that the waiting cover replaces the retry view while the frame loads
  // again.
  function reload() {
    setView('waiting')
    frame.current?.reload()
  }
  // A page that found no network is asked for again when there is one.
  const reconnect = useEffectEvent(() => {
    // Both conditions are needed: a page that is shown or still loading isn't disturbed when the
    // connection changes.
    if (isConnected && view === 'missing') reload()
  })
  // Runs after mounting, when the view is still waiting and nothing happens, and then at each
  // change of the connection. The effect event reads the latest view without making it a
  // dependency; otherwise an error while connected would start a reload at once, and could do so
  // again and again.
  useEffect(() => reconnect(), [isConnected])

  return (
    <Page>
      <Header type="Header" isTranslate={false} onPressBackIcon={close}>
        {studentName}
      </Header>
      {host && (
        <View style={styles.page}>
          <WebFrame
            setRef={frame}
            address={`${host}MobileStudentReport.aspx?${query.join('&')}`}
            title={studentName}
            teacher={userID}
            isOfService
            mayLoad={staysInFrame}
            onLoad={() => setView('shown')}
            onError={() => setView('missing')}
          />
          {view === 'waiting' && (
            <LoadingView
              status={loadingStatus.LOADING.normal}
              message={global_pleaseWaite}
              onPress={close}
              style={StyleSheet.absoluteFill}
            />
          )}
          {view === 'missing' && (
            <LoadingView status={loadingStatus.RETRY.fullScreen} onPress={reload} style={StyleSheet.absoluteFill} />
          )}
          {!isConnected && <NoInternet onPress={close} />}
        </View>
      )}
    </Page>
  )
}

const styles = StyleSheet.create({ page: { flex: 1 } })
