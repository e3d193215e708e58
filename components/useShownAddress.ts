import { useEffect, useState } from 'react'

import { files } from '../platform/files'
import { mimeTypeOf } from '../utils/mimeTypes'

/**
 * The address under which a picture, a player or a frame finds what `source` names: a file on the device or a page of
 * the web. Nothing until it is known, and nothing for a file that is gone.
 */
export function useShownAddress(source?: string) {
  const [found, setFound] = useState<{ source: string; shown?: string }>()
  useEffect(() => {
    if (!source) return
    let taken: string | undefined
    let isLeft = false
    const look = async () => {
      const shown = await files.shownAddress(source, mimeTypeOf(source)).catch(() => undefined)
      if (isLeft) {
        if (shown) files.release(shown)
        return
      }
      taken = shown
      setFound({ source, shown })
    }
    void look()
    return () => {
      isLeft = true
      if (taken) files.release(taken)
    }
  }, [source])
  return found?.source === source ? found?.shown : undefined
}
