import { useEventListener } from 'expo'
import { useVideoPlayer, VideoView } from 'expo-video'

import type { PlayerProps } from './playerProps'

/** Plays films and sounds with the system's own controls, fitted whole. */
export function MediaPlayer({ address, title, onLoading, style }: PlayerProps) {
  const player = useVideoPlayer(address ?? null)
  useEventListener(player, 'statusChange', ({ status }) => {
    if (status === 'loading') onLoading?.(true)
    if (status === 'readyToPlay' || status === 'error') onLoading?.(false)
  })
  return <VideoView player={player} nativeControls contentFit="contain" accessibilityLabel={title} style={style} />
}
