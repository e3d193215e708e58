import { useEffect, useEffectEvent } from 'react'

import { onHardwareBack } from '../platform/hardwareBack'

/** Answers the back button (in a browser also Escape) while the calling component is on view; nobody below hears it. */
export function useHardwareBack(handler: () => void) {
  const handle = useEffectEvent(handler)
  useEffect(
    () =>
      onHardwareBack(() => {
        handle()
        return true
      }),
    [],
  )
}
