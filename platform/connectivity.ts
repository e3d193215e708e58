import NetInfo, { type NetInfoState } from '@react-native-community/netinfo'

export interface Connectivity {
  isConnected: boolean
  isVpn: boolean
}

// The system's own word is enough; no test addresses of others are called.
NetInfo.configure({ reachabilityShouldRun: () => false })

const read = ({ isConnected, type }: NetInfoState): Connectivity => ({
  isConnected: isConnected === true,
  isVpn: type === 'vpn',
})

/** Reports the connection now and at every change. */
export const onConnectivity = (listener: (connectivity: Connectivity) => void) =>
  NetInfo.addEventListener((state) => listener(read(state)))

/** Asks the system anew; all listeners hear the answer, too. */
export const getConnectivity = async () => read(await NetInfo.refresh())
