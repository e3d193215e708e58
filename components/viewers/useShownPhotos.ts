import { useEffect, useEffectEvent, useState } from 'react'

import { screensKey } from '../../config/routes'
import { useParams } from '../../navigation/navigation'
import { FILE_TYPES, filesPath, isExistFile } from '../../utils/files'
import { downloadFile, tellFailedDownload } from '../fileActions'

interface ShownPhoto {
  uri: string
  /** Whether it rests on the device. */
  isExist: boolean
}

/** Which photos rested on the device when somebody last looked, by address: a first guess for the next opening. */
const lastSeen = new Map<string, boolean>()

/**
 * The photos that the viewer was opened with, each from the device where it is there, else from the web. Copies are
 * looked for only around the photo on view, since an album can hold hundreds. Until then a photo comes from the web: the
 * album has just shown it from there.
 */
export function useShownPhotos(index: number) {
  const params = useParams(screensKey.PhotoSlider)
  /** By address, as far as this viewer has looked. */
  const [copies, setCopies] = useState<Readonly<Record<string, boolean>>>({})
  const [isDownloading, setDownloading] = useState(false)
  const note = (address: string, isExist: boolean) => {
    lastSeen.set(address, isExist)
    setCopies((known) => ({ ...known, [address]: isExist }))
  }

  const addressOf = (place: number) => (params.isForShow ? undefined : params.photos[place]?.ImageUrl)

  const photoAt = (place: number): ShownPhoto | undefined => {
    if (params.isForShow) return params.photos[place]
    const address = addressOf(place)
    if (!address) return undefined
    const isExist = copies[address] ?? lastSeen.get(address) ?? false
    return { uri: isExist ? `file://${filesPath(address, FILE_TYPES.IMAGE)}` : address, isExist }
  }

  const lookAround = useEffectEvent((index: number) => {
    const lookFor = async (address?: string | null) => {
      if (address && !(address in copies)) note(address, await isExistFile(address, FILE_TYPES.IMAGE))
    }
    for (const place of [index, index + 1, index - 1]) void lookFor(addressOf(place))
  })
  useEffect(() => lookAround(index), [index])

  const download = async () => {
    const address = addressOf(index)
    if (!address || isDownloading) return
    setDownloading(true)
    const result = await downloadFile(address, FILE_TYPES.IMAGE, true)
    setDownloading(false)
    if (result.IsError) tellFailedDownload(result)
    else note(address, true)
  }

  return { photoAt, download, isDownloading }
}
