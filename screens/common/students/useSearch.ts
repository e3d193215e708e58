import { useEffect, useMemo, useState } from 'react'

import { useKeyboardShown } from '../../../utils/useKeyboardShown'

/** The search field of a tab: it opens on a tap, and is gone when the teacher leaves the tab. */
export function useSearch() {
  const [isOpen, setIsOpen] = useState(false)
  const [hasCursor, setHasCursor] = useState(false)
  const isKeyboardShown = useKeyboardShown()
  const field = useMemo(() => {
    const close = () => {
      setIsOpen(false)
      setHasCursor(false)
    }
    return { open: () => setIsOpen(true), close, onFocus: () => setHasCursor(true), onBlur: () => setHasCursor(false) }
  }, [])
  useEffect(() => field.close, [field])
  return {
    field,
    isOpen,
    isKeyboardShown,
    /** A keyboard covers half of a small phone: whatever is neither the search nor a student gives its room away. */
    isSearching: hasCursor && isKeyboardShown,
  }
}
