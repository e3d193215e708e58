import { useEffect, useState } from 'react'
import { Keyboard, useWindowDimensions } from 'react-native'

import { isBrowser } from '../config/platform'
import { SCREEN } from '../config/sizes'
import { onCursor } from '../platform/cursor'

/** The height of the on-screen keyboard; nothing while it is hidden. A browser never reports one. */
export function useKeyboardHeight() {
  const [keyboardHeight, setKeyboardHeight] = useState<number>()
  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) =>
      setKeyboardHeight(endCoordinates.height),
    )
    const hidden = Keyboard.addListener('keyboardDidHide', () => setKeyboardHeight(undefined))
    return () => {
      shown.remove()
      hidden.remove()
    }
  }, [])
  return keyboardHeight
}

/** Whether the on-screen keyboard is up; in a browser, whether the window is much lower while a field has the cursor. */
export function useKeyboardShown() {
  const { height } = useWindowDimensions()
  const keyboardHeight = useKeyboardHeight()
  const [hasCursor, setHasCursor] = useState(false)
  useEffect(() => onCursor(setHasCursor), [])
  return isBrowser ? hasCursor && height < SCREEN.HEIGHT * 0.75 : keyboardHeight !== undefined
}
