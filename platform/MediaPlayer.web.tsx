/*
 * Plays one address in a video element, whose events drive the caller's loading signal and the
 * change to `fallback`.
 */
import { useState } from 'react'
import { View } from 'react-native'

import type { PlayerProps } from './playerProps'

/** Plays films and sounds with the browser's own controls, fitted whole. */
export function MediaPlayer({ address, isPlaying, title, onLoading, fallback, style }: PlayerProps) {
  const [failed, setFailed] = useState<string>()
  // Without the middle test, a missing address would equal the unset `failed` and bring up the
  // fallback before any error.
  if (fallback && failed && failed === address) return fallback
  return (
    <View style={style}>
      <video
        controls
        playsInline
        autoPlay={isPlaying}
        src={address}
        aria-label={title}
        onLoadStart={() => onLoading?.(true)}
        onLoadedData={() => onLoading?.(false)}
        onError={() => {
          onLoading?.(false)
          setFailed(address)
        }}
        style={{ width: '100%', height: '100%', objectFit: 'contain' }}
      />
    </View>
  )
}
