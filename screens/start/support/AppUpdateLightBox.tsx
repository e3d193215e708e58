import { Image, StyleSheet, View } from 'react-native'

import { Button, TextComponent } from '../../../components'
import { BaseLightBox } from '../../../components/lightBoxes/BaseLightBox'
import { logo } from '../../../components/pictures'
import { space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { useClose, useParams } from '../../../navigation/navigation'
import {
  AppUpdate_Description,
  AppUpdate_Title,
  drawer_error_opening,
  global_no,
  global_yes,
} from '../../../texts/keys'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { useHardwareBack } from '../../../utils/useHardwareBack'

/** Offers a newer version. One that is needed can't be declined. */
export function AppUpdateLightBox() {
  const { isEmergency, onPressBack, onPressSubmit } = useParams(screensKey.AppUpdateLightBox)
  const close = useClose()
  // Whoever opened the box goes on from here, and closes it that way.
  const closePopUp = onPressBack ?? close
  useHardwareBack(() => {
    if (!isEmergency) closePopUp()
  })
  async function submit() {
    if (!onPressSubmit || (await onPressSubmit())) close()
    else SnackBars.show(snackBarTypes.error, drawer_error_opening)
  }

  return (
    <BaseLightBox isShowHeader={false} verticalPercent={0.84}>
      <View style={styles.message}>
        <Image source={logo} aria-hidden style={styles.logo} />
        <TextComponent type="button" role="heading" color={colors.text_Black}>
          {AppUpdate_Title}
        </TextComponent>
        <TextComponent type="description">{AppUpdate_Description}</TextComponent>
      </View>
      <View style={styles.answers}>
        {!isEmergency && (
          <>
            <Button type="transparent_boldText" onPress={closePopUp} style={styles.answer}>
              {global_no}
            </Button>
            <View style={styles.line} />
          </>
        )}
        <Button
          type={isEmergency ? 'submitOrSave' : 'transparent_boldText'}
          onPress={() => void submit()}
          style={styles.answer}
        >
          {global_yes}
        </Button>
      </View>
    </BaseLightBox>
  )
}

const styles = StyleSheet.create({
  message: { alignItems: 'center', gap: space.m, padding: space.xl },
  logo: { width: 88, height: 88, marginBottom: space.s },
  answers: { flexDirection: 'row', alignItems: 'center', padding: space.l },
  answer: { flex: 1 },
  line: { width: 1, height: 24, backgroundColor: colors.colorGray_v5 },
})
