import { Keyboard } from 'react-native'

import { screensKey } from '../../config/routes'
import { CATEGORY } from '../../database/tables/category'
import { navigate, useClose, useIsOpen, useParams } from '../../navigation/navigation'
import { categoryLightBoxType } from '../../navigation/params/common'
import { callPostGallery, gallery_response } from '../../server/endpoints/gallery'
import { sendPictures } from '../../server/publishing'
import { upload_code } from '../../server/uploads'
import { store, useAppState } from '../../state/store'
import { useDraft } from '../../state/useDraft'
import { chosenClassIDs, type ClassChoices } from '../../stores/common/classLinks'
import { Gallery } from '../../stores/gallery'
import { GalleryClass } from '../../stores/galleryClass'
import { GalleryImage } from '../../stores/galleryImage'
import { useRows } from '../../stores/useRows'
import * as keys from '../../texts/keys'
import { GetCurrentDate } from '../../utils/dates'
import { forgetFile } from '../../utils/files'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { useHardwareBack } from '../../utils/useHardwareBack'
import { useLastLinks, usePublishing } from '../common/usePublishing'
import { createAlbumSender } from './albumSender'
import { useAlbumPhotos, type PhotoFields } from './useAlbumPhotos'

interface Fields extends PhotoFields {
  title?: string | null
  categoryID?: number | null
  categoryName?: string | null
  classes?: ClassChoices
  /** When the first attempt to send began. */
  begun?: string
}

const noChoices: ClassChoices = {}

/** What is said about an album, and its way to the service. */
export function useAlbumEditor() {
  const { album, category } = useParams(screensKey.AlbumEditAdd)
  const close = useClose()
  const isOpen = useIsOpen()
  const found = useRows(
    ['Gallery', 'GalleryClass', 'GalleryImage', 'Class', 'Image'],
    () => ({
      stored: album && (Gallery.GetByGalleryID(album.GalleryID) ?? album),
      links: album ? GalleryClass.GetByGalleryID(album.GalleryID) : [],
      photos: album ? GalleryImage.GetByGalleryID(album.GalleryID) : [],
    }),
    [album],
  )
  const { stored } = found
  const links = useLastLinks(found.links)
  const storedPhotos = useLastLinks(found.photos)
  const schoolID = useAppState((state) => state.userData.currentSchool?.SchoolID)
  const newKey = `of school ${schoolID}, category ${category?.CategoryID}`
  const draft = useDraft<Fields>(`AlbumEditAdd ${album?.GalleryID ?? newKey}`, {
    title: stored?.Title,
    categoryID: stored ? stored.FK_CategoryID : category?.CategoryID,
    categoryName: stored ? stored.CategoryName : category?.Name,
    classes: undefined,
    added: undefined,
    removed: undefined,
    begun: undefined,
  })
  const { fields, typed, change } = draft
  const { title, classes = noChoices } = fields

  const photos = useAlbumPhotos(storedPhotos, fields, change)
  const { isConnected, isSending, publish, signal, cancel } = usePublishing()

  function refusal() {
    if (!fields.categoryID || !fields.categoryName) return keys.snackBar_noCategory
    if (!title) return keys.snackBar_noTitle
    if (chosenClassIDs(links, classes).length === 0) return keys.snackBar_noClasses
    return photos.all.length === 0 ? keys.snackBar_noImage : undefined
  }

  async function save() {
    const begun = fields.begun ?? GetCurrentDate()
    let added = fields.added ?? []
    const { sendRecord, sendLinks, sendPhotos } = createAlbumSender({ album, begun })
    const said = album ? typed : fields
    const values = {
      Title: said.title,
      ...(said.categoryID && { FK_CategoryID: fields.categoryID, CategoryName: fields.categoryName }),
    }
    const sendPicked = () =>
      sendPictures(upload_code.gallery, {
        pictures: photos.all.map(({ picked }) => picked),
        signal,
        onStored(image, place) {
          const picked = photos.all[place]?.picked
          const stored = { FK_ImageID: image.ImageID, ImageUrl: image.Url, Image: image }
          added = added.map((photo) => (photo.picked === picked ? stored : photo))
          change({ added })
          if (picked) forgetFile(picked.res)
        },
      })

    const sendAlbum = () => {
      change({ begun }) // From now on the service may know the album.
      return sendRecord(values)
    }
    const isSaved = await publish(refusal(), [
      [() => !album || Object.keys(typed).length > 0, keys.gallery_dontEdit, snackBarTypes.warning],
      [sendPicked, keys.gallery_errorImage],
      [sendAlbum, keys.gallery_errorSending],
      [() => sendLinks(classes, links), keys.gallery_errorSending],
      [() => sendPhotos(added, fields.removed ?? [], storedPhotos), keys.gallery_errorSending],
    ])
    if (!isSaved) return
    draft.drop()
    SnackBars.show(snackBarTypes.success, album ? keys.gallery_editSuccess : keys.gallery_addSuccess)
    close()
  }

  async function remove() {
    const removal = async () => {
      const { userID, token } = store.getState().userData
      const { type } = await callPostGallery(userID, token, [{ ...stored, IsDeleted: true }])
      return type === gallery_response.gallerySuccess
    }
    if (!(await publish(undefined, [[removal, keys.gallery_errorSending]], true))) return
    photos.forget()
    draft.drop()
    SnackBars.show(snackBarTypes.success, keys.gallery_deleteSuccess)
    if (isOpen()) navigate(screensKey.Gallery)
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
  useHardwareBack(() => {
    if (photos.selected === 0) cancel()
    back()
  })

  return {
    isEdit: album !== undefined,
    fields,
    change,
    links,
    classes,
    photos,
    isSending,
    save: () => void save(),
    askToRemove,
    chooseCategory,
    back,
  }
}
