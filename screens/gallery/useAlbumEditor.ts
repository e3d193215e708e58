import { useCallback, useEffect, useRef, useState } from 'react'
import { Keyboard } from 'react-native'

import { screensKey } from '../../config/routes'
import { CATEGORY } from '../../database/tables/category'
import { navigate, useClose, useIsOpen, useParams } from '../../navigation/navigation'
import { categoryLightBoxType, pageType } from '../../navigation/params/common'
import { getConnectivity } from '../../platform/connectivity'
import { files } from '../../platform/files'
import { UploadProgressListener, type UploadProgress } from '../../server/sync/progress'
import { useAppState } from '../../state/store'
import { Class, type ClassEntry } from '../../stores/class'
import { Gallery } from '../../stores/gallery'
import { GalleryClass } from '../../stores/galleryClass'
import { GalleryImage } from '../../stores/galleryImage'
import * as keys from '../../texts/keys'
import type { TextKey } from '../../texts/fa'
import { allowedFiles, type FileRecord } from '../../utils/files'
import { RequestPermissionStorage } from '../../utils/permissions'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { useHardwareBack } from '../../utils/useHardwareBack'
import { createAlbumSender, type AlbumPhoto } from './albumSender'

const mostPhotos = 10

const refuse = (reason: TextKey) => SnackBars.show(snackBarTypes.error, reason)

/** The copies of picked files only serve the editor. One that stays costs room, no more. */
const forget = (photos: readonly AlbumPhoto[]) =>
  photos.forEach(({ picked }) => picked && void files.remove(picked.res.uri).catch(() => undefined))

/** The form of a new album, or of one as it is stored now. */
export function useAlbumEditor() {
  const params = useParams(screensKey.AlbumEditAdd)
  const isEdit = params.pageType === pageType.edit
  const { currentSchool, currentSemesterID, userID } = useAppState((state) => state.userData)
  const close = useClose()
  const isOpen = useIsOpen()

  const [opened] = useState(() => (isEdit ? (Gallery.GetByGalleryID(params.album.GalleryID) ?? params.album) : undefined))
  const [title, setTitle] = useState(opened?.Title ?? '')
  const [category, setCategory] = useState<{ CategoryID?: number; Name?: string | null } | undefined>(
    opened ? { CategoryID: opened.FK_CategoryID, Name: opened.CategoryName } : params.category,
  )
  const [classes, setClasses] = useState<readonly ClassEntry[]>(() =>
    ((opened && GalleryClass.getClassesByGalleryID(opened.GalleryID)) ?? []).filter((one) => one !== undefined),
  )
  const [photos, setPhotos] = useState<readonly AlbumPhoto[]>(() => (opened ? GalleryImage.GetByGalleryID(opened.GalleryID) : []))
  const [sender] = useState(() => {
    const origin = { FK_SchoolID: currentSchool?.SchoolID, FK_CreatorUserID: userID, FK_SemesterID: currentSemesterID }
    const made = createAlbumSender(origin, opened)
    made.remember({ Title: '', FK_CategoryID: 0, classes, photos })
    return made
  })

  const [isSending, setSending] = useState(false)
  const isUnderWay = useRef(false) // Two presses can come before the button is drawn anew.
  const hasFailed = useRef(false)
  const leaving = useRef(new AbortController())
  const [progress, setProgress] = useState<UploadProgress>()
  useEffect(() => UploadProgressListener.listen(setProgress), [])

  // The copies of picked files go when the editor closes, unless they are still being sent.
  const held = useRef(photos)
  held.current = photos
  useEffect(
    () => () => {
      if (!isUnderWay.current) forget(held.current)
    },
    [],
  )

  const offered = Class.getClassList(currentSchool?.SchoolID) ?? []
  /** The sheet decides about the classes that it offers; the others stay. */
  const chooseClasses = (ticked: readonly ClassEntry[]) => {
    const isOffered = ({ ClassID }: ClassEntry) => offered.some((one) => one.ClassID === ClassID)
    setClasses([...classes.filter((one) => !isOffered(one)), ...ticked.map(({ ClassID, Name }) => ({ ClassID, Name }))])
  }

  const chooseCategory = () =>
    navigate(screensKey.CategoryLightBox, {
      displayType: categoryLightBoxType.showCategories,
      categorySection: CATEGORY.CATEGORY_SECTIONS.GALLERY,
      onGoBack: setCategory,
    })

  const take = (chosen: readonly FileRecord[]) => {
    const allowed = allowedFiles(chosen).map((picked): AlbumPhoto => {
      const { name, uri, sendType, mimeType, fileSize } = picked.fileInfo
      return { ...GalleryImage.addGalleryImageForSelect({ Name: name, Url: uri, sendType, mimeType, fileSize }), picked }
    })
    const room = Math.max(0, mostPhotos - photos.length)
    const refused = allowed.slice(room)
    refused.forEach(() => refuse(keys.gallery_mostChosenPhoto))
    forget(refused)
    setPhotos([...photos, ...allowed.slice(0, room)])
  }

  const addPhotos = async () => {
    Keyboard.dismiss()
    if (!(await RequestPermissionStorage())) return refuse(keys.global_permission_storage_error)
    if (photos.length >= mostPhotos) return refuse(keys.gallery_mostChosenPhoto)
    navigate(screensKey.ChooseFileLightBox, {
      isImage: true,
      isMultiFile: true,
      onGoBackMultiFile: take,
      onGoBack: (answer) => void (answer.isChooseFile && take([answer])),
    })
  }

  const marked = photos.filter(({ temp_isChecked }) => temp_isChecked)
  const mark = useCallback(
    (index: number) =>
      setPhotos((all) => all.map((photo, at) => (at === index ? { ...photo, temp_isChecked: !photo.temp_isChecked } : photo))),
    [],
  )
  const removeMarked = () => {
    forget(marked)
    setPhotos(photos.filter(({ temp_isChecked }) => !temp_isChecked))
  }

  const back = () => {
    if (marked.length > 0) setPhotos(photos.map((photo) => ({ ...photo, temp_isChecked: false })))
    else close()
  }
  useHardwareBack(() => {
    if (marked.length === 0) leaving.current.abort()
    back()
  })

  const run = async (work: () => Promise<void>) => {
    if (isUnderWay.current) return
    isUnderWay.current = true
    await work()
    isUnderWay.current = false
    if (!isOpen()) forget(held.current)
  }

  const save = async () => {
    if (!(await getConnectivity()).isConnected) return void refuse(keys.global_NoInternet)
    if (!category?.CategoryID || !category.Name) return void refuse(keys.snackBar_noCategory)
    if (!title) return void refuse(keys.snackBar_noTitle)
    if (classes.length === 0) return void refuse(keys.snackBar_noClasses)
    if (photos.length === 0) return void refuse(keys.snackBar_noImage)

    const form = { Title: title, FK_CategoryID: category.CategoryID, CategoryName: category.Name, classes, photos }
    if (!hasFailed.current && !sender.hasChanges(form)) {
      return void SnackBars.show(snackBarTypes.warning, keys.gallery_dontEdit)
    }
    setProgress(undefined)
    setSending(true)
    const failure = await sender.save(form, leaving.current.signal)
    setSending(false)
    hasFailed.current = failure !== undefined
    if (failure) return void refuse(failure === 'pictures' ? keys.gallery_errorImage : keys.gallery_errorSending)
    SnackBars.show(snackBarTypes.success, isEdit ? keys.gallery_editSuccess : keys.gallery_addSuccess)
    close()
  }

  const remove = async () => {
    if (!(await sender.remove())) return void refuse(keys.gallery_errorSending)
    SnackBars.show(snackBarTypes.success, keys.gallery_deleteSuccess)
    if (isOpen()) navigate(screensKey.Gallery)
  }
  const askToRemove = async () => {
    if (!(await getConnectivity()).isConnected) return void refuse(keys.global_NoInternet)
    navigate(screensKey.Dialog_alert, { title: keys.gallery_deleteTitle, onPressSubmit: () => void run(remove) })
  }

  return {
    isEdit,
    title,
    setTitle,
    category,
    chooseCategory,
    offered,
    classes,
    chooseClasses,
    removeClass: ({ ClassID }: ClassEntry) => setClasses(classes.filter((one) => one.ClassID !== ClassID)),
    photos,
    addPhotos,
    mark,
    marked,
    removeMarked,
    isSending,
    progress,
    save: () => void run(save),
    askToRemove,
    back,
  }
}
