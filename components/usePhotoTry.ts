import { useEffect, useState } from 'react'

import { onConnectivity } from '../platform/connectivity'

/** A photo that doesn't load gives way to a placeholder, and is asked for anew once the network is back. */
export function usePhotoTry(address: unknown) {
  const [failed, setFailed] = useState<unknown>()
  useEffect(() => {
    if (failed === undefined) return
    let wasAway = false
    return onConnectivity(({ isConnected }) => {
      if (!isConnected) wasAway = true
      else if (wasAway) setFailed(undefined)
    })
  }, [failed])
  return { isFailed: failed !== undefined && failed === address, fail: () => setFailed(address) }
}
