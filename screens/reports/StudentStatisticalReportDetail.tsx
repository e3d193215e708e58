import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { Header, LoadingView, loadingStatus, NoInternet, Page } from '../../components'
import { colors } from '../../config/colors'
import { GetTeacherPlatformType } from '../../config/constants'
import { screensKey } from '../../config/routes'
import { useClose, useParams } from '../../navigation/navigation'
import { WebFrame } from '../../platform/WebFrame'
import { useAppState } from '../../state/store'
import { AppVariable } from '../../stores/appVariable'
import { global_pleaseWaite } from '../../texts/keys'
import { staysInFrame } from '../../utils/links'
import { useConnected } from '../../utils/useConnected'

/** The service's own page about one student. */
export function StudentStatisticalReportDetail() {
  const { studentID, studentName } = useParams(screensKey.StudentStatisticalReportDetail)
  const close = useClose()
  const { userID, token } = useAppState((state) => state.userData)
  const isConnected = useConnected(true)
  const [state, setState] = useState<'waiting' | 'shown' | 'failed'>('waiting')

  const host = AppVariable.GetHostReportAppUrl()
  const values = { IosToken: token, ID: userID, stdID: studentID, pt: GetTeacherPlatformType() }
  const query = Object.entries(values).map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
  // A page that found no network is asked for again when there is one.
  const isMissing = state === 'failed' && !isConnected
  return (
    <Page>
      <Header type="Header" isTranslate={false} onPressBackIcon={close}>
        {studentName}
      </Header>
      {host && (
        <View style={styles.page}>
          {!isMissing && (
            <WebFrame
              address={`${host}MobileStudentReport.aspx?${query.join('&')}`}
              title={studentName}
              teacher={userID}
              mayLoad={staysInFrame}
              onLoad={() => setState('shown')}
              onError={() => setState('failed')}
            />
          )}
          {state === 'waiting' && (
            <View style={styles.waiting}>
              <LoadingView status={loadingStatus.LOADING.normal} message={global_pleaseWaite} onPress={close} />
            </View>
          )}
          {!isConnected && <NoInternet onPress={close} />}
        </View>
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  waiting: { ...StyleSheet.absoluteFill, backgroundColor: colors.colorBackground },
})
