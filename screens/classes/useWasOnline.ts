import { useEffect, useState } from 'react'

import { onConnectivity } from '../../platform/connectivity'

/** Whether the device has had a connection since the screen opened. The first one begins what needs it; later ones don't. */
export function useWasOnline() {
  const [wasOnline, setWasOnline] = useState(false)
  useEffect(() => onConnectivity(({ isConnected }) => void (isConnected && setWasOnline(true))), [])
  return wasOnline
}
