import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { Button } from '../../components'
import { space } from '../../components/styles'
import { WEB_APP_KEYS } from '../../config/constants'
import { screensKey } from '../../config/routes'
import { navigate } from '../../navigation/navigation'
import type { WebFrameHandle } from '../../platform/webFrameProps'
import { store } from '../../state/store'
import { AppVariable } from '../../stores/appVariable'
import { assignment_label, tamrik_label, tamrik_openChrome } from '../../texts/keys'
import { Alerts } from '../../utils/alerts'
import { openLink } from '../../utils/links'
import {
  addressFor,
  assignment_WebAppUrl,
  managementReport_WebAppUrl,
  plainAddress,
  tamrik_WebAppUrl,
  type Caller,
} from './addresses'
import { WebSection } from './WebSection'

/** An address is made when its section opens, and stays as it is. */
const useAddress = (build: (caller: Caller) => string | undefined) =>
  useState(() => addressFor(build, store.getState().userData))[0]

/** A page may ask for a recording. It hears of it once the recording has reached the service. */
export function answerRecord(text: string, frame: WebFrameHandle) {
  if (text !== WEB_APP_KEYS.Record) return false
  navigate(screensKey.recordVoiceLightBox, {
    isUploadHortel: true,
    accessToken: store.getState().userData.authenticationResultModel?.accessToken ?? '',
    onGoBack: frame.giveRecording,
  })
  return true
}

async function openOrTell(address: string, shown = address) {
  if (!(await openLink(address))) Alerts.show(`Don't know how to open URI: ${shown}`, { translate: false })
}

/** Pages mark links that have to leave the application, such as those to an online class. */
function openMarked(text: string) {
  const marks = ['bbb', AppVariable.GetBBBUrlKey()]
  if (marks.some((mark) => mark && text.includes(mark))) void openOrTell(text)
  return false
}

/** What the school's managers see of the teacher's classes. */
export const ManagementReport = () => <WebSection address={useAddress(managementReport_WebAppUrl)} />

export const AssignmentProfessional = () => (
  <WebSection
    title={assignment_label}
    address={useAddress(assignment_WebAppUrl)}
    isNativeApp
    onMessage={answerRecord}
  />
)

export function Tamrik() {
  const address = useAddress(tamrik_WebAppUrl)
  return (
    <WebSection
      title={tamrik_label}
      address={address}
      onMessage={openMarked}
      renderTop={(isWaiting) =>
        !isWaiting && (
          <View style={styles.top}>
            <Button
              type="transparent_boldText_withBorder"
              onPress={() => void openOrTell(address.full ?? '', address.copyForm)}
            >
              {tamrik_openChrome}
            </Button>
          </View>
        )
      }
    />
  )
}

/** The page behind the picture on the home screen. */
export function ContentWebApp() {
  const [address] = useState(() => plainAddress(AppVariable.GetSliderTchrDataList()?.[0]?.Link || undefined))
  return <WebSection address={address} onMessage={openMarked} />
}

const styles = StyleSheet.create({ top: { alignItems: 'center', padding: space.s } })
