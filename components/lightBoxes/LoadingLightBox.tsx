/*
 * Shows a waiting message, a spinner and a cancel button in the common frame. It works both inside
 * another screen, which passes the callback as a prop, and as a route, where the callback is read
 * from the parameters. It doesn't close by itself when the work ends; whoever opened it has to
 * take it away.
 */
import { StyleSheet, View } from 'react-native'

import { BUTTON } from '../../config/sizes'
import { screensKey } from '../../config/routes'
import { useClose, useParams } from '../../navigation/navigation'
import { global_cancel, global_waiting } from '../../texts/keys'
import { Button } from '../Button'
import { Spinner } from '../Spinner'
import { space } from '../styles'
import { TextComponent } from '../Text'
import { BaseLightBox } from './BaseLightBox'

/** Asks for patience. Stopping the work is up to `onPressBack`; without it the cancel button closes the screen. */
export function LoadingLightBox({ onPressBack }: { onPressBack?: () => void }) {
  const close = useClose()
  // Without the header there is no back arrow either, so the cancel button is the one way out
  // drawn here.
  return (
    <BaseLightBox isShowHeader={false} verticalPercent={0.9}>
      <View style={styles.content}>
        <TextComponent type="description">{global_waiting}</TextComponent>
        <Spinner />
        <Button type="transparent_boldText" onPress={onPressBack ?? close} style={styles.button}>
          {global_cancel}
        </Button>
      </View>
    </BaseLightBox>
  )
}

/** The same as a route of its own. */
export const LoadingLightBoxScreen = () => (
  <LoadingLightBox onPressBack={useParams(screensKey.LoadingLightBox).onPressBack} />
)

/**
 * The content centres its children, so the button has to stretch itself to the full width.
 */
const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: space.l, padding: space.l, paddingTop: space.xl },
  button: { alignSelf: 'stretch', height: BUTTON.HEIGHT.medium },
})
