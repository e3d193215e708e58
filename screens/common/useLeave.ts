import { useClose } from '../../navigation/navigation'
import { useHardwareBack } from '../../utils/useHardwareBack'

/** The way out of a screen whose opener waits to hear of it: for the arrow, and for the back button by itself. */
export function useLeave(onGoBack?: () => void) {
  const close = useClose()
  function leave() {
    onGoBack?.()
    close()
  }
  useHardwareBack(leave)
  return leave
}
