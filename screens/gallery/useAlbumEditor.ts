import { useCallback } from 'react'
import { Keyboard } from 'react-native'

import { screensKey } from '../../config/routes'
import { CATEGORY } from '../../database/tables/category'
import { navigate, useClose, useIsOpen, useParams } from '../../navigation/navigation'
import { categoryLightBoxType } from '../../navigation/params/common'
import { callPostGallery } from '../../server/endpoints/gallery'
import { upload_code } from '../../server/fileHost'
import { sendPictures, type Attempt } from '../../server/publishing'
import { credentials, useAppState } from '../../state/store'
import { useDraft } from '../../state/useDraft'
import { chosenClassIDs, type ClassChoices } from '../../stores/common/classLinks'
import { Gallery } from '../../stores/gallery'
import { GalleryClass } from '../../stores/galleryClass'
import { GalleryImage } from '../../stores/galleryImage'
import { useRows } from '../../stores/useRows'
import * as keys from '../../texts/keys'
import { forgetFile } from '../../utils/files'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { useHardwareBack } from '../../utils/useHardwareBack'
import { useGivingUp } from '../common/useGivingUp'
import { isBeingSaved, useLastLinks, usePublishing, useSettled } from '../common/usePublishing'
import { createAlbumSender } from './albumSender'
import { useAlbumPhotos, type PhotoFields } from './useAlbumPhotos'

interface Fields extends PhotoFields, Attempt {
  title?: string | null
  categoryID?: number | null
  categoryName?: string | null
  classes: ClassChoices
}

const noChoices: ClassChoices = {}
const noPhotos: readonly never[] = []

/** What is said about an album, and its way to the service. */
export function useAlbumEditor() {
  const { album, category } = useParams(screensKey.AlbumEditAdd)
  const close = useClose()
  const isOpen = useIsOpen()
  const found = useRows(
    ['Gallery', 'GalleryClass', 'GalleryImage', 'Class', 'Image'],
    useCallback(
      () => ({
        stored: album && (Gallery.GetByGalleryID(album.GalleryID) ?? album),
        links: album ? GalleryClass.GetByGalleryID(album.GalleryID) : [],
        photos: album ? GalleryImage.GetByGalleryID(album.GalleryID) : [],
      }),
      [album],
    ),
  )
  const { stored } = found
  const links = useLastLinks(found.links)
  const storedPhotos = useLastLinks(found.photos)
  const schoolID = useAppState((state) => state.userData.currentSchool?.SchoolID)
  const newKey = `of school ${schoolID}, category ${category?.CategoryID}`
  const key = `AlbumEditAdd ${album?.GalleryID ?? newKey}`
  const draft = useDraft<Fields>(key, {
    title: stored?.Title ?? '',
    categoryID: stored ? stored.FK_CategoryID : category?.CategoryID,
    categoryName: stored ? stored.CategoryName : category?.Name,
    classes: noChoices,
    added: noPhotos,
    removed: noPhotos,
    begun: undefined,
    sentID: undefined,
  })
  const { fields, typed, change } = draft
  const { title, classes, added, removed } = fields

  const photos = useAlbumPhotos(storedPhotos, fields, change)
  const { isConnected, isSending, isRejected, publish } = usePublishing(key, close)
  useGivingUp({
    draft,
    asksAbout: ['title', 'classes', 'added', 'removed'],
    isStored: !!album,
    isSaving: () => isBeingSaved(key),
    onLeft: photos.forget,
  })

  const openSender = () => createAlbumSender({ album, attempt: fields, onAttempt: change })
  const waiting = useSettled({ ...draft, key, begun: fields.begun }, (left) =>
    openSender().isSettled(left.classes ?? noChoices, left.added ?? noPhotos),
  )

  function refusal() {
    if (!fields.categoryID || !fields.categoryName) return keys.snackBar_noCategory
    if (!title) return keys.snackBar_noTitle
    if (chosenClassIDs(links, classes).length === 0) return keys.snackBar_noClasses
    return photos.all.length === 0 ? keys.snackBar_noImage : undefined
  }

  async function save() {
    let toAdd = added
    const { sendRecord, sendLinks, sendPhotos } = openSender()
    const said = album ? typed : fields
    const values = {
      Title: said.title,
      ...(said.categoryID && { FK_CategoryID: fields.categoryID, CategoryName: fields.categoryName }),
    }
    const sendPicked = () =>
      sendPictures(upload_code.gallery, {
        pictures: photos.all.map(({ picked }) => picked),
        onStored(image, place) {
          const picked = photos.all[place]?.picked
          const stored = { FK_ImageID: image.ImageID, ImageUrl: image.Url, Image: image }
          toAdd = toAdd.map((photo) => (photo.picked === picked ? stored : photo))
          change({ added: toAdd })
          if (picked) forgetFile(picked.res)
        },
      })
    const steps = [
      [() => !album || Object.keys(typed).length > 0, keys.gallery_dontEdit, snackBarTypes.warning],
      [sendPicked, keys.gallery_errorImage],
      [() => sendRecord(values), keys.gallery_errorSending],
      [() => sendLinks(classes, links), keys.gallery_errorSending],
      [() => sendPhotos(toAdd, removed, storedPhotos), keys.gallery_errorSending],
    ] as const
    await publish({
      refusal: refusal(),
      steps,
      onSaved() {
        draft.drop()
        SnackBars.show(snackBarTypes.success, album ? keys.gallery_editSuccess : keys.gallery_addSuccess)
      },
    })
  }

  async function remove() {
    const removal = async () => {
      const { ok } = await callPostGallery(...credentials(), [{ ...stored, IsDeleted: true }])
      return ok
    }
    const onSaved = () => {
      photos.forget()
      draft.drop()
      SnackBars.show(snackBarTypes.success, keys.gallery_deleteSuccess)
      if (isOpen()) navigate(screensKey.Gallery)
    }
    await publish({ steps: [[removal, keys.gallery_errorSending]], onSaved }, true)
  }
  const askToRemove = () => {
    if (!isConnected) SnackBars.show(snackBarTypes.error, keys.global_NoInternet)
    else navigate(screensKey.Dialog_alert, { title: keys.gallery_deleteTitle, onPressSubmit: () => void remove() })
  }

  const chooseCategory = () => {
    Keyboard.dismiss()
    navigate(screensKey.CategoryLightBox, {
      displayType: categoryLightBoxType.showCategories,
      categorySection: CATEGORY.CATEGORY_SECTIONS.GALLERY,
      onGoBack: ({ CategoryID, Name }) => change({ categoryID: CategoryID, categoryName: Name }),
    })
  }

  const back = () => {
    if (photos.selected > 0) photos.unmark()
    else close()
  }
  useHardwareBack(back)

  return {
    isEdit: album !== undefined,
    fields,
    change,
    links,
    classes,
    photos,
    isSending,
    waiting: isRejected ? { onRetry: () => void save() } : waiting,
    save: () => void save(),
    askToRemove,
    chooseCategory,
    back,
  }
}
