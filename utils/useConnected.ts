import { useEffect, useState } from 'react'

import { onConnectivity } from '../platform/connectivity'

/** Whether the device has a connection. Until the system has answered, `atFirst` counts. */
export function useConnected(atFirst = false) {
  const [isConnected, setIsConnected] = useState(atFirst)
  useEffect(() => onConnectivity((now) => setIsConnected(now.isConnected)), [])
  return isConnected
}
