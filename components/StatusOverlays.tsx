import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { colors } from '../config/colors'
import { HeaderModel } from '../server/header'
import type { TextKey } from '../texts/fa'
import { global_back, global_NoInternet, global_offVpn } from '../texts/keys'
import { t } from '../texts/translator'
import { inkOn } from '../utils/contrast'
import { Button } from './Button'
import { Icon, iconsName } from './Icon'
import { space, tint } from './styles'
import { TextComponent } from './Text'

/** Lies over a page that needs the network while there is none. */
export const NoInternet = ({ onPress, buttonText }: { onPress?: () => void; buttonText?: TextKey }) => (
  <View role="alert" style={styles.cover}>
    <Icon name={iconsName.wonder} width={56} height={56} fill={colors.text_White} />
    <TextComponent type="description_large" color={colors.text_White}>
      {global_NoInternet}
    </TextComponent>
    {onPress && (
      <Button type="submitOrSave" onPress={onPress} style={styles.button}>
        {buttonText ?? global_back}
      </Button>
    )}
  </View>
)

interface IsDebugModeProps {
  isVpn?: boolean
  /** Shows the banner also before the hidden mode itself is on. */
  isDebugMode?: boolean
  children?: string
  style?: StyleProp<ViewStyle>
}

/** Says that the application isn't talking to the usual server, or that a VPN stands between. */
export function IsDebugMode({ isVpn, isDebugMode, children, style }: IsDebugModeProps) {
  if (isVpn) return banner(children ?? t(global_offVpn), colors.button_Yellow, style)
  if (!isDebugMode && !HeaderModel.getIsDebugMode()) return null
  const label = children ?? HeaderModel.getTypeOfTesting()?.title ?? HeaderModel.getHostUrl()
  const text = `mode: ${label} \n currentHostUrl:${HeaderModel.getCurrentUrl() ?? ''}`
  return banner(text, HeaderModel.getSecretCodeColor() ?? colors.text_green, style)
}

const banner = (text: string, backgroundColor: string, style: StyleProp<ViewStyle>) => (
  <View style={[styles.banner, style, { backgroundColor }]}>
    <TextComponent type="switchText" color={inkOn(backgroundColor)} isTranslate={false}>
      {text}
    </TextComponent>
  </View>
)

/** Takes the place of something that must not be drawn. */
export const ErrorHandler = (_: { children?: ReactNode }) => null

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.l,
    padding: space.xl,
    // The words of the page below don't shine through these.
    backgroundColor: tint(colors.colorBlack, 0.94),
  },
  button: { minWidth: 180, marginTop: space.l },
  banner: { alignSelf: 'stretch', minHeight: 20, paddingHorizontal: space.s, paddingVertical: space.xs },
})
