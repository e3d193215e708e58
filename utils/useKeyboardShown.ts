import { useEffect, useState } from 'react'
import { Keyboard, useWindowDimensions } from 'react-native'

import { isBrowser } from '../config/platform'
import { SCREEN } from '../config/sizes'

/** The height of the on-screen keyboard; nothing while it is hidden. A browser never reports one. */
export function useKeyboardHeight() {
  const [keyboardHeight, setKeyboardHeight] = useState<number>()
  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) => setKeyboardHeight(endCoordinates.height))
    const hidden = Keyboard.addListener('keyboardDidHide', () => setKeyboardHeight(undefined))
    return () => {
      shown.remove()
      hidden.remove()
    }
  }, [])
  return keyboardHeight
}

/** Whether the on-screen keyboard is up; in a browser, whether the window got much lower. */
export function useKeyboardShown() {
  const { height } = useWindowDimensions()
  const keyboardHeight = useKeyboardHeight()
  return isBrowser ? height < SCREEN.HEIGHT * 0.75 : keyboardHeight !== undefined
}
