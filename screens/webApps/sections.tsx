import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { Button } from '../../components'
import { space, touch } from '../../components/styles'
import { WEB_APP_KEYS } from '../../config/constants'
import { screensKey } from '../../config/routes'
import { navigate } from '../../navigation/navigation'
import type { WebFrameHandle } from '../../platform/webFrameProps'
import { store } from '../../state/store'
import { AppVariable } from '../../stores/appVariable'
import {
  assignment_label,
  managment_report_label,
  spoken_banner,
  tamrik_label,
  tamrik_openChrome,
} from '../../texts/keys'
import { t } from '../../texts/translator'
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
  // The service's pages tell their own steps, too. A mark that stands in a token there is mere chance.
  const plain = AppVariable.isOfService(text) ? text.replace(/=[^&#]*/g, '=') : text
  if (marks.some((mark) => mark && plain.includes(mark))) void openOrTell(text, plain)
  return false
}

/** What the school's managers see of the teacher's classes. */
export const ManagementReport = () => (
  <WebSection name={t(managment_report_label)} address={useAddress(managementReport_WebAppUrl)} />
)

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
      renderTop={(isWaiting) => (
        <View style={styles.top}>
          {!isWaiting && (
            <Button
              type="transparent_boldText_withBorder"
              onPress={() => void openOrTell(address.full ?? '', address.copyForm)}
            >
              {tamrik_openChrome}
            </Button>
          )}
        </View>
      )}
    />
  )
}

/** The page behind the picture on the home screen. */
export function ContentWebApp() {
  const [banner] = useState(() => AppVariable.GetSliderTchrDataList()?.[0])
  return (
    <WebSection
      name={banner?.Title || t(spoken_banner)}
      address={plainAddress(banner?.Link || undefined)}
      onMessage={openMarked}
    />
  )
}

const styles = StyleSheet.create({
  /** Keeps its room while the button is away, so that the page doesn't jump. */
  top: { alignItems: 'center', minHeight: touch.least + 2 * space.s, padding: space.s },
})
