import { useEffect, useState } from 'react'

import { files } from '../platform/files'
import { isLocalFile } from '../platform/storedFile'
import { mimeTypeOf } from '../utils/mimeTypes'
import { secureAddress } from '../utils/secureAddress'

/**
 * The address under which a picture, a player or a frame finds what `source` names: a page of the web over a secure line, a file on
 * the device once it is found. Nothing for a file that is gone.
 */
export function useShownAddress(source?: string) {
  const file = source && isLocalFile(source) ? source : undefined
  const [found, setFound] = useState<{ file: string; shown?: string }>()
  useEffect(() => {
    if (!file) return
    let taken: string | undefined
    let isLeft = false
    const look = async () => {
      const shown = await files.shownAddress(file, mimeTypeOf(file)).catch(() => undefined)
      if (isLeft) {
        if (shown) files.release(shown)
        return
      }
      taken = shown
      setFound({ file, shown })
    }
    void look()
    return () => {
      isLeft = true
      if (taken) files.release(taken)
    }
  }, [file])
  if (!file) return source && secureAddress(source)
  return found?.file === file ? found.shown : undefined
}
