/*
 * Plays one address through an expo-video player, turns the player's status changes into the
 * caller's loading signal, and gives way to `fallback`, if there is one, after an error.
 */
import { useEventListener } from 'expo'
import { useVideoPlayer, VideoView } from 'expo-video'
import { useState } from 'react'

import type { PlayerProps } from './playerProps'

/** Plays films and sounds with the system's own controls, fitted whole. */
export function MediaPlayer({ address, isPlaying, title, onLoading, fallback, style }: PlayerProps) {
  const player = useVideoPlayer(address ?? null, (made) => isPlaying && made.play())
  const [failed, setFailed] = useState<string>()
  useEventListener(player, 'statusChange', ({ status }) => {
    if (status === 'loading') onLoading?.(true)
    if (status === 'readyToPlay' || status === 'error') onLoading?.(false)
    // The address is kept instead of a flag, so another address gets its own try without a reset.
    if (status === 'error') setFailed(address)
  })
  if (fallback && failed && failed === address) return fallback
  return <VideoView player={player} nativeControls contentFit="contain" accessibilityLabel={title} style={style} />
}
