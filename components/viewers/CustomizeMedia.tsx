/*
 * Shows one file by its kind: films and sounds play in place over a gradient, and anything else
 * becomes a cropped picture that opens the `Images` screen when pressed. The source is first
 * turned into an address that can be shown, which for a file on the device arrives only after a
 * first drawing without it.
 */
import { Image } from 'expo-image'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { CARD, IMAGE_SIZE } from '../../config/sizes'
import { navigate } from '../../navigation/navigation'
import { MediaPlayer } from '../../platform/MediaPlayer'
import { pathOf } from '../../platform/storedFile'
import { FILE_TYPES, nameOfFile } from '../../utils/files'
import { Gradient } from '../Gradient'
import { corner } from '../styles'
import { Touchable } from '../Touchable'
import { useShownAddress } from '../useShownAddress'

interface CustomizeMediaProps {
  /** One of `FILE_TYPES`; everything but films and sounds is a picture. */
  type?: number
  source?: string
  /** Only its background colour counts: it takes the place of the green. */
  style?: StyleProp<ViewStyle>
  /** Hears when a film begins to load, and when it has loaded or can't. */
  loading?: (isLoading: boolean) => void
}

/** One film, sound or picture inside a screen. */
export function CustomizeMedia({ type, source, style, loading }: CustomizeMediaProps) {
  // Flattening merges nested styles, so the last background colour wins. One colour is given twice
  // to make the gradient even; a colour that isn't a string falls back to the greens.
  const own = StyleSheet.flatten(style)?.backgroundColor
  const shades = typeof own === 'string' ? [own, own] : [colors.colorGreen, colors.colorDarkGreen]
  // Has to stay above the early return, because React needs the same hooks in the same order at
  // every drawing.
  const address = useShownAddress(source)
  if (!source) return null
  const title = nameOfFile(source)
  switch (type) {
    case FILE_TYPES.VIDEO:
      return (
        <View style={styles.media}>
          <Gradient shades={shades} />
          <MediaPlayer address={address} title={title} onLoading={loading} style={styles.video} />
        </View>
      )
    // `loading` isn't passed on here, so a screen hears nothing from it for sounds, nor for
    // pictures.
    case FILE_TYPES.AUDIO:
      return (
        <View style={styles.media}>
          <View style={styles.soundCard}>
            <Gradient shades={shades} />
            <MediaPlayer address={address} title={title} style={styles.sound} />
          </View>
        </View>
      )
    // A missing or unknown type ends here too. The route gets the path and not `address`: `Images`
    // looks up its own, while the one for a device file is released when this component leaves.
    default:
      return (
        <Touchable
          name={title}
          onPress={() => navigate(screensKey.Images, { res: pathOf(source) })}
          style={styles.media}
        >
          <Image accessibilityLabel="" source={{ uri: address }} contentFit="cover" style={StyleSheet.absoluteFill} />
        </Touchable>
      )
  }
}

/**
 * Hidden overflow cuts the gradient and the picture to the round corners, and the transparent
 * players let the gradient show through.
 */
const styles = StyleSheet.create({
  media: {
    width: '100%',
    height: IMAGE_SIZE.HEIGHT.BIG,
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: corner.m,
  },
  video: { flex: 1, backgroundColor: 'transparent' },
  soundCard: { height: CARD.height.normal, justifyContent: 'center', overflow: 'hidden', borderRadius: corner.m },
  sound: { height: 100, marginVertical: 10, backgroundColor: 'transparent' },
})
