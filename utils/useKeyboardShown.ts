import { useEffect, useState } from 'react'
import { Keyboard } from 'react-native'

/** Whether the on-screen keyboard is up. A browser never tells: there it counts as hidden. */
export function useKeyboardShown() {
  const [isShown, setIsShown] = useState(false)
  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', () => setIsShown(true))
    const hidden = Keyboard.addListener('keyboardDidHide', () => setIsShown(false))
    return () => {
      shown.remove()
      hidden.remove()
    }
  }, [])
  return isShown
}
