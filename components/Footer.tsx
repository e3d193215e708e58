/*
 * Draws a bar with the number of chosen photos at one end and a red delete button at the other. It
 * holds no choice of its own: the count and the handler come from the parent. Without a handler
 * the button still stands there, and a press does nothing.
 */
import { StyleSheet, View } from 'react-native'

import { colors } from '../config/colors'
import { gallery_numberOfSelected, global_delete } from '../texts/keys'
import { t } from '../texts/translator'
import { Button } from './Button'
import { iconsName } from './Icon'
import { useKeptClear } from './keptClear'
import { shadow, space } from './styles'
import { TextComponent } from './Text'

interface FooterProps {
  /** How many photos are chosen. */
  number: number
  /** Takes the chosen photos away. */
  onPress?: () => void
}

/** The bar under an album that is being put together. */
export const Footer = ({ number, onPress }: FooterProps) => (
  <View ref={useKeptClear()} style={styles.bar}>
    <TextComponent type="label" isTranslate={false}>
      {` ${t(gallery_numberOfSelected)} ${number}`}
    </TextComponent>
    <Button
      type="transparent_icon_Text"
      icon={iconsName.removeIcon}
      fill={colors.colorRed}
      textStyle={styles.delete}
      onPress={() => onPress?.()}
    >
      {global_delete}
    </Button>
  </View>
)

/**
 * The row runs in reverse, so the count, drawn first, stands at the right and the button at the
 * left.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 64,
    paddingHorizontal: space.m,
    backgroundColor: colors.colorWhite,
    ...shadow.high,
  },
  delete: { color: colors.colorRed },
})
