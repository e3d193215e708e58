import { Image } from 'expo-image'
import { StyleSheet } from 'react-native'

import type { PhotoProps } from './photoProps'

/** A photo in the whole room that it is given, kept on the device once it was shown. */
export const Photo = ({ address, fit, name, onLoad, onError }: PhotoProps) => (
  <Image
    source={{ uri: address }}
    contentFit={fit}
    accessibilityLabel={name}
    style={StyleSheet.absoluteFill}
    onLoad={({ source }) => onLoad?.(source)}
    onError={onError}
  />
)
