import { View } from 'react-native'

import type { PlayerProps } from './playerProps'

/** Plays films and sounds with the browser's own controls, fitted whole. */
export const MediaPlayer = ({ address, title, onLoading, style }: PlayerProps) => (
  <View style={style}>
    <video
      controls
      playsInline
      src={address}
      aria-label={title}
      onLoadStart={() => onLoading?.(true)}
      onLoadedData={() => onLoading?.(false)}
      onError={() => onLoading?.(false)}
      style={{ width: '100%', height: '100%', objectFit: 'contain' }}
    />
  </View>
)
