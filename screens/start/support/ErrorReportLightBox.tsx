import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { Spinner, TextComponent } from '../../../components'
import { BaseLightBox } from '../../../components/lightBoxes/BaseLightBox'
import { space } from '../../../components/styles'
import { screensKey } from '../../../config/routes'
import { useClose, useParams } from '../../../navigation/navigation'
import { sendErrorReport } from '../../../server/errorReport'
import { useAppState } from '../../../state/store'
import {
  ErrorReportLightBox_sendTicketsTitle,
  ErrorReportLightBox_sendTicketSuccess,
  global_Error,
  global_fillFields,
} from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { Alerts } from '../../../utils/alerts'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { useHardwareBack } from '../../../utils/useHardwareBack'

/** Tells the support desk at once what went wrong with a file, and closes when the report has gone. */
export function ErrorReportLightBox() {
  const { text, onPressBack } = useParams(screensKey.errorReportLightBox)
  const hasSchool = useAppState((state) => !!state.userData.currentSchool?.SchoolID)
  const close = useClose()
  const back = onPressBack ?? close
  useHardwareBack(back)

  const [canSend] = useState(!!text && hasSchool)
  const send = useEffectEvent(async () => {
    if (!text || !hasSchool) return Alerts.show(global_fillFields)
    const { ok, message } = await sendErrorReport(text)
    if (!ok) {
      return Alerts.show(message || t(global_Error), { translate: false })
    }
    // Something has failed, whatever became of the report: what said so stays, and no green tick takes it back.
    if (SnackBars.current()?.type !== snackBarTypes.error) {
      SnackBars.show(snackBarTypes.warning, ErrorReportLightBox_sendTicketSuccess)
    }
    back()
  })
  useEffect(() => void send(), [])

  return (
    <BaseLightBox verticalPercent={0.8} onPressBack={back}>
      <View style={styles.content}>
        <TextComponent type="label">{ErrorReportLightBox_sendTicketsTitle}</TextComponent>
        {canSend && <Spinner style={styles.spinner} />}
      </View>
    </BaseLightBox>
  )
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: space.xl, padding: space.xl },
  spinner: { flex: 0 },
})
