import { StyleSheet, View } from 'react-native'

import { Icon, iconsName, TextComponent, Touchable } from '../../components'
import { corner, space, touch } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { navigate } from '../../navigation/navigation'
import { sending_data, sending_notSync } from '../../texts/keys'
import { side } from './look'
import type { OnGoBack } from './features'

/** Something entered here hasn't reached the service yet. A press leads to where it is sent. */
export const UnsentBar = ({ onGoBack }: { onGoBack: OnGoBack }) => (
  <Touchable onPress={() => navigate(screensKey.Sync, { onGoBack })} style={styles.bar}>
    <TextComponent type="item" color={colors.text_White} style={styles.text}>
      {sending_notSync}
    </TextComponent>
    <View style={styles.divider} />
    <Icon name={iconsName.refresh} width={18} height={18} fill={colors.colorWhite} />
    <TextComponent type="label" color={colors.text_White}>
      {sending_data}
    </TextComponent>
  </Touchable>
)

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    gap: space.s,
    minHeight: touch.least,
    marginHorizontal: side,
    marginBottom: space.s,
    paddingHorizontal: space.l,
    paddingVertical: space.xs,
    borderRadius: corner.round,
    backgroundColor: colors.colorRed,
  },
  divider: { width: 1, height: 20, marginHorizontal: space.xs, backgroundColor: colors.colorWhite, opacity: 0.5 },
  text: { flex: 1, textAlign: 'right' },
})
