import { useDeferredValue } from 'react'

/** False in the first drawing: what nobody sees at once can wait until the rest of a screen is on view. */
export const useDrawnOnce = () => useDeferredValue(true, false)
