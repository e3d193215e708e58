import type { Connectivity } from '../platform/connectivity'
import { watchConnection, type Connection } from './connectionWatch'
import { SnackBars } from './snackBars'

let report: (connectivity: Connectivity) => void = () => undefined

jest.mock('../platform/connectivity', () => ({
  onConnectivity: (listener: typeof report) => {
    report = listener
    return () => undefined
  },
}))

const [offline, online, vpn] = [
  { isConnected: false, isVpn: false },
  { isConnected: true, isVpn: false },
  { isConnected: true, isVpn: true },
]

test('a VPN is pointed out once in a while, and its strip stays until the device is back on a plain connection', () => {
  jest.useFakeTimers()
  const warn = jest.spyOn(SnackBars, 'show')
  let now: Connection | undefined
  const stop = watchConnection((connection) => (now = connection))

  const steps = [
    [online, online, 0],
    [vpn, vpn, 1],
    [offline, { isConnected: false, isVpn: true }, 1],
    [online, online, 1],
    [vpn, online, 1], // too early for another warning
    [offline, offline, 1],
  ] as const
  for (const [reported, shown, warnings] of steps) {
    report(reported)
    expect([now, warn.mock.calls.length]).toEqual([shown, warnings])
  }
  jest.advanceTimersByTime(100_000)
  report(vpn)
  expect([now, warn.mock.calls.length]).toEqual([vpn, 2])
  stop()
})
