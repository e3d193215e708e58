import { useCallback } from 'react'

import { screensKey } from '../../config/routes'
import type { CategoryModel } from '../../database/tables/category'
import type { NewsModel } from '../../database/tables/news'
import { navigate, useClose, useParams } from '../../navigation/navigation'
import { upload_code } from '../../server/fileHost'
import { sendPictures, type Attempt, type PictureToSend } from '../../server/publishing'
import { useAppState } from '../../state/store'
import { useDraft } from '../../state/useDraft'
import { chosenClassIDs, type ClassChoices } from '../../stores/common/classLinks'
import { News } from '../../stores/news'
import { NewsClass } from '../../stores/newsClass'
import { useRows } from '../../stores/useRows'
import {
  global_permission_storage_error,
  news_addSuccess,
  news_dontEdit,
  news_editSuccess,
  news_errorNews,
  news_errorNewsImage,
  snackBar_noCategory,
  snackBar_noClasses,
  snackBar_noDescription,
  snackBar_noTitle,
} from '../../texts/keys'
import { forgetFile } from '../../utils/files'
import { RequestPermissionStorage } from '../../utils/permissions'
import { orNull, record, text } from '../../utils/reading'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { useGivingUp } from '../common/useGivingUp'
import { isBeingSaved, useLastLinks, usePublishing, useSettled } from '../common/usePublishing'
import { createNewsSender } from './newsSender'
import { isBlank } from './newsText'

interface Fields extends Attempt {
  title?: string | null
  content?: string | null
  categoryID?: number | null
  categoryName?: string | null
  /** What the service keeps as the item's picture. */
  imageID?: number | null
  imageUrl?: string | null
  /** A picture that the service doesn't have yet. */
  picture?: PictureToSend
  classes: ClassChoices
}

const noChoices: ClassChoices = {}
const readers = {
  imageUrl: orNull(text),
  picture: record({ fileInfo: record({}), res: record({ uri: text }, 'uri') }, 'fileInfo', 'res'),
}

export const draftOf = ({ NewsID }: NewsModel) => `NewsAddOrEdit ${NewsID}`

/** What is written about a news item, and its way to the service. */
export function useNewsEditor() {
  const { news } = useParams(screensKey.NewsAddOrEdit)
  const close = useClose()
  const found = useRows(
    ['News', 'NewsClass', 'Class'],
    useCallback(
      () => ({
        stored: news && (News.GetByNewsID(news.NewsID) ?? news),
        links: news ? NewsClass.GetClassesByNewsID(news.NewsID) : [],
      }),
      [news],
    ),
  )
  const { stored } = found
  const links = useLastLinks(found.links)
  const schoolID = useAppState((state) => state.userData.currentSchool?.SchoolID)
  const key = news ? draftOf(news) : `NewsAddOrEdit of school ${schoolID}`
  const draft = useDraft<Fields>(
    key,
    {
      title: stored?.Title ?? '',
      content: stored?.Content ?? '',
      categoryID: stored?.FK_CategoryID,
      categoryName: stored?.CategoryName,
      imageID: stored?.FK_ImagesID ?? null,
      imageUrl: stored?.ImageUrl ?? null,
      picture: undefined,
      classes: noChoices,
      begun: undefined,
      sentID: undefined,
    },
    readers,
  )
  const { fields, typed, change, drop } = draft
  const { classes } = fields

  const { isSending, isRejected, publish } = usePublishing(key, close)
  useGivingUp({
    draft,
    asksAbout: ['title', 'content', 'classes', 'imageID', 'picture'],
    isStored: !!news,
    isSaving: () => isBeingSaved(key),
    onLeft: () => fields.picture && forgetFile(fields.picture.res),
  })

  const openSender = () => createNewsSender({ news, attempt: fields, onAttempt: change })
  const waiting = useSettled({ ...draft, key, begun: fields.begun }, (left) =>
    openSender().isSettled(left.classes ?? noChoices),
  )

  function refusal() {
    if (!fields.categoryID || !fields.categoryName) return snackBar_noCategory
    if (!fields.title) return snackBar_noTitle
    if (chosenClassIDs(links, classes).length === 0) return snackBar_noClasses
    return isBlank(fields.content) ? snackBar_noDescription : undefined
  }

  async function save() {
    const { sendRecord, sendLinks } = openSender()
    const said = news ? typed : fields
    const { picture } = fields
    let { imageID, imageUrl } = said

    const sendPicture = () =>
      sendPictures(upload_code.news, {
        pictures: [picture],
        onStored({ ImageID, Url }) {
          ;[imageID, imageUrl] = [ImageID, Url]
          change({ imageID, imageUrl, picture: undefined })
          if (picture) forgetFile(picture.res)
        },
      })
    const values = () => ({
      Title: said.title,
      Content: said.content,
      ...(said.categoryID && { FK_CategoryID: fields.categoryID, CategoryName: fields.categoryName }),
      FK_ImagesID: imageID,
      ImageUrl: imageUrl,
    })
    const steps = [
      [() => !news || Object.keys(typed).length > 0, news_dontEdit, snackBarTypes.warning],
      [sendPicture, news_errorNewsImage],
      [() => sendRecord(values(), classes), news_errorNews],
      [() => sendLinks(classes, links), news_errorNews],
    ] as const
    await publish({
      refusal: refusal(),
      steps,
      onSaved() {
        drop()
        SnackBars.show(snackBarTypes.success, news ? news_editSuccess : news_addSuccess)
      },
    })
  }

  function removePicture() {
    if (fields.picture) forgetFile(fields.picture.res)
    change({ picture: undefined, imageID: null, imageUrl: null })
  }
  async function choosePicture() {
    if (!(await RequestPermissionStorage())) return SnackBars.show(snackBarTypes.error, global_permission_storage_error)
    navigate(screensKey.ChooseFileLightBox, {
      isImage: true,
      onGoBack: (answer) => {
        if ('fileInfo' in answer) change({ picture: { fileInfo: answer.fileInfo, res: answer.res } })
      },
    })
  }

  return {
    isEdit: news !== undefined,
    fields,
    change,
    links,
    classes,
    isSending,
    waiting: isRejected ? { onRetry: () => void save() } : waiting,
    save: () => void save(),
    choosePicture: () => void choosePicture(),
    removePicture,
    chooseCategory: ({ CategoryID, Name }: CategoryModel) => change({ categoryID: CategoryID, categoryName: Name }),
    close,
  }
}
