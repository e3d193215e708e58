import { useSyncExternalStore } from 'react'
import { Dimensions } from 'react-native'

function follow(onChange: () => void) {
  const subscription = Dimensions.addEventListener('change', onChange)
  return () => subscription.remove()
}

/** Whether the window is narrower than that many points, now that it may have been turned or split. */
export const useIsNarrower = (width: number) =>
  useSyncExternalStore(follow, () => Dimensions.get('window').width < width)
