import { useEffect, useState } from 'react'
import { Keyboard, useWindowDimensions } from 'react-native'

import { isBrowser } from '../config/platform'
import { SCREEN } from '../config/sizes'

/** Whether the on-screen keyboard is up. A browser doesn't tell, but its window gets much lower. */
export function useKeyboardShown() {
  const { height } = useWindowDimensions()
  const [isShown, setIsShown] = useState(false)
  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', () => setIsShown(true))
    const hidden = Keyboard.addListener('keyboardDidHide', () => setIsShown(false))
    return () => {
      shown.remove()
      hidden.remove()
    }
  }, [])
  return isBrowser ? height < SCREEN.HEIGHT * 0.75 : isShown
}
