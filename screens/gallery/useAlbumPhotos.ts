import { useCallback, useRef, useState } from 'react'
import { Keyboard } from 'react-native'

import { screensKey } from '../../config/routes'
import { navigate } from '../../navigation/navigation'
import type { PictureToSend } from '../../server/publishing'
import { GalleryImage, type GalleryImageRecord } from '../../stores/galleryImage'
import { gallery_mostChosenPhoto, global_permission_storage_error } from '../../texts/keys'
import { allowedFiles, forgetFile, type FileRecord } from '../../utils/files'
import { RequestPermissionStorage } from '../../utils/permissions'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'

const mostPhotos = 10

/** A photo that the album has or is to get. One that the service doesn't have yet carries the picked file. */
export type AlbumPhoto = GalleryImageRecord & { picked?: PictureToSend }

/** What an editor has changed about the photos of its album. */
export interface PhotoFields {
  added: readonly AlbumPhoto[]
  /** Ids of the pictures that were taken out. */
  removed: readonly number[]
}

/** Names a photo also after others have come or gone. */
export const keyOf = ({ FK_ImageID, GalleryImageID, picked }: AlbumPhoto) =>
  picked?.res.uri ?? String(FK_ImageID ?? GalleryImageID)

const photoOf = ({ fileInfo, res }: FileRecord): AlbumPhoto => {
  const { name: Name, uri: Url, sendType, mimeType, fileSize } = fileInfo
  return {
    ...GalleryImage.addGalleryImageForSelect({ Name, Url, sendType, mimeType, fileSize }),
    picked: { fileInfo, res },
  }
}

const forget = (photos: readonly AlbumPhoto[]) => photos.forEach(({ picked }) => picked && forgetFile(picked.res))

/** The photos of an album as its editor leaves them: those that it has, then the new ones. */
export function useAlbumPhotos(
  stored: readonly GalleryImageRecord[],
  { added, removed }: PhotoFields,
  change: (fields: Partial<PhotoFields>) => void,
) {
  const [marked, setMarked] = useState<readonly string[]>([])
  const kept = stored.filter(({ FK_ImageID }) => !removed.some((id) => id === FK_ImageID))
  const all = [...kept, ...added.filter((photo) => !kept.some((one) => keyOf(one) === keyOf(photo)))].map(
    (photo): AlbumPhoto => ({ ...photo, temp_isChecked: marked.includes(keyOf(photo)) }),
  )
  const selected = all.filter(({ temp_isChecked }) => temp_isChecked)

  const shown = useRef(all)
  shown.current = all
  /** Stays the same, so that a tap draws only its own photo anew. */
  const mark = useCallback((index: number) => {
    const photo = shown.current[index]
    const key = photo && keyOf(photo)
    if (key) setMarked((keys) => (keys.includes(key) ? keys.filter((other) => other !== key) : [...keys, key]))
  }, [])
  const unmark = () => setMarked([])

  function removeSelected() {
    forget(selected)
    change({
      added: added.filter((photo) => !marked.includes(keyOf(photo))),
      removed: [...removed, ...selected.flatMap(({ FK_ImageID }) => FK_ImageID ?? [])],
    })
    unmark()
  }

  const refuse = () => SnackBars.show(snackBarTypes.error, gallery_mostChosenPhoto)
  function take(chosen: readonly FileRecord[]) {
    const allowed = allowedFiles(chosen)
    const room = Math.max(0, mostPhotos - all.length)
    for (const { res } of allowed.slice(room)) {
      refuse()
      forgetFile(res)
    }
    if (room > 0) change({ added: [...added, ...allowed.slice(0, room).map(photoOf)] })
  }
  async function choose() {
    Keyboard.dismiss()
    if (!(await RequestPermissionStorage())) return SnackBars.show(snackBarTypes.error, global_permission_storage_error)
    if (all.length >= mostPhotos) return refuse()
    navigate(screensKey.ChooseFileLightBox, {
      isImage: true,
      isMultiFile: true,
      onGoBackMultiFile: take,
      onGoBack: (answer) => void (answer.isChooseFile && take([answer])),
    })
  }

  return {
    all,
    selected: selected.length,
    mark,
    unmark,
    removeSelected,
    choose: () => void choose(),
    /** For an album that is gone, or whose changes are given up. */
    forget: () => forget(added),
  }
}
