/*
 * Checks that `Page` pads its content by the part the keyboard covers, and drops that padding once
 * the keyboard has closed. No real layout or keyboard exists here, so the test hands in the
 * window's frame first and then emits the keyboard events by hand.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { DeviceEventEmitter, StyleSheet, Text } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'

import { Page } from './Page'

const statusBar = 24
const window = { x: 0, y: 0, width: 360, height: 780 }
const insets = { top: statusBar, bottom: 0, left: 0, right: 0 }

/** Android names the lower edge of what it leaves visible; once the keyboard has gone, its height without the status bar. */
const tell = (event: string, screenY: number) =>
  act(async () => {
    DeviceEventEmitter.emit(event, { duration: 0, endCoordinates: { screenX: 0, screenY, width: 360, height: 300 } })
  })

test('a screen ends above the keyboard, and reaches down again when it has closed', async () => {
  await render(
    <SafeAreaProvider initialMetrics={{ frame: window, insets }}>
      <Page>
        <Text testID="text" />
      </Page>
    </SafeAreaProvider>,
  )
  const area = screen.getByTestId('text').parent ?? screen.getByTestId('text')
  await fireEvent(area, 'layout', { nativeEvent: { layout: window }, persist() {} })
  const room = () => StyleSheet.flatten(area.props.style).paddingBottom
  await tell('keyboardDidShow', 480)
  // The area ends at 780 and the keyboard begins at 480, which leaves 300 to pad.
  expect(room()).toBe(300)
  await tell('keyboardDidHide', window.height - statusBar)
  // The closing event names 756, so a listener still at work would leave 780 - 756 = 24.
  expect(room()).toBe(0)
})
