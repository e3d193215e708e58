import type { ReactNode } from 'react'
import type { ViewStyle } from 'react-native'

export interface PlayerProps {
  /** Where the film or sound is found; nothing while that isn't known yet. */
  address?: string
  /** Plays without a further press. */
  isPlaying?: boolean
  /** What plays, for a screen reader. */
  title: string
  /** Hears when it begins to load, and when it has loaded or can't. */
  onLoading?: (isLoading: boolean) => void
  /** Takes the player's place when this can't be played. */
  fallback?: ReactNode
  style?: ViewStyle
}
