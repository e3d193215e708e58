import { StyleSheet, View } from 'react-native'

import { colors } from '../config/colors'
import { ICON } from '../config/sizes'
import { Icon, iconsName } from './Icon'

/** The box of something that can be ticked; the row around it takes the press. */
export const CheckMark = ({ isTicked }: { isTicked: boolean }) => (
  <View style={[styles.box, isTicked && styles.ticked]}>
    {isTicked && <Icon name={iconsName.tik} width={14} height={14} fill={colors.colorWhite} />}
  </View>
)

const styles = StyleSheet.create({
  box: {
    width: ICON.HEIGHT.checkbox,
    height: ICON.HEIGHT.checkbox,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 4,
    borderColor: colors.colorPrimary,
  },
  ticked: { backgroundColor: colors.colorPrimary },
})
