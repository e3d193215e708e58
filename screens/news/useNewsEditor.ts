import { screensKey } from '../../config/routes'
import type { CategoryModel } from '../../database/tables/category'
import { navigate, useClose, useParams } from '../../navigation/navigation'
import { sendPictures, type PictureToSend } from '../../server/publishing'
import { upload_code } from '../../server/uploads'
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
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { usePublishing, useSender } from '../common/usePublishing'
import { createNewsSender } from './newsSender'
import { isBlank } from './newsText'

interface Fields {
  title?: string | null
  content?: string | null
  categoryID?: number | null
  categoryName?: string | null
  /** What the service keeps as the item's picture. */
  imageID?: number | null
  imageUrl?: string | null
  /** A picture that the service doesn't have yet. */
  picture?: PictureToSend
  classes?: ClassChoices
  /** When the first attempt to save began. */
  begun?: string
}

const noChoices: ClassChoices = {}

/** What is written about a news item, and its way to the service. */
export function useNewsEditor() {
  const { news } = useParams(screensKey.NewsAddOrEdit)
  const close = useClose()
  const { stored, links } = useRows(
    ['News', 'NewsClass', 'Class'],
    () => ({
      stored: news && (News.GetByNewsID(news.NewsID) ?? news),
      links: news ? NewsClass.GetClassesByNewsID(news.NewsID) : [],
    }),
    [news],
  )
  const schoolID = useAppState((state) => state.userData.currentSchool?.SchoolID)
  const key = `NewsAddOrEdit ${news?.NewsID ?? `of school ${schoolID}`}`
  const draft = useDraft<Fields>(key, {
    title: stored?.Title,
    content: stored?.Content,
    categoryID: stored?.FK_CategoryID,
    categoryName: stored?.CategoryName,
    imageID: stored?.FK_ImagesID,
    imageUrl: stored?.ImageUrl,
    picture: undefined,
    classes: undefined,
    begun: undefined,
  })
  const textKey = `${key} text`
  const typedText = useDraft(textKey, {})
  const { fields, change } = draft
  const { classes = noChoices } = fields

  const { sender, hasSent } = useSender(draft, (attempt) => createNewsSender({ news, ...attempt }))
  const { isSending, publish, signal, cancel } = usePublishing()

  function refusal() {
    if (!fields.categoryID || !fields.categoryName) return snackBar_noCategory
    if (!fields.title) return snackBar_noTitle
    if (chosenClassIDs(links, classes).length === 0) return snackBar_noClasses
    return isBlank(fields.content) ? snackBar_noDescription : undefined
  }

  async function save() {
    const { sendRecord, sendLinks } = sender()
    const { picture } = fields
    let { imageID, imageUrl } = fields

    const sendPicture = () =>
      sendPictures(upload_code.news, {
        pictures: [picture],
        signal,
        onStored({ ImageID, Url }) {
          ;[imageID, imageUrl] = [ImageID, Url]
          change({ imageID, imageUrl, picture: undefined })
          if (picture) forgetFile(picture.res)
        },
      })
    const values = () => ({
      Title: fields.title,
      Content: fields.content,
      FK_CategoryID: fields.categoryID,
      CategoryName: fields.categoryName,
      FK_ImagesID: imageID || null,
      ImageUrl: imageUrl || null,
    })
    const isSaved = await publish(refusal(), [
      [sendPicture, news_errorNewsImage],
      [() => sendRecord(values(), classes), news_errorNews],
      [() => sendLinks(classes), news_errorNews],
      [hasSent, news_dontEdit, snackBarTypes.warning],
    ])
    if (!isSaved) return
    draft.drop()
    typedText.drop()
    SnackBars.show(snackBarTypes.success, news ? news_editSuccess : news_addSuccess)
    close()
  }

  function removePicture() {
    if (fields.picture) forgetFile(fields.picture.res)
    change({ picture: undefined, imageID: 0, imageUrl: '' })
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
    textKey,
    isSending,
    save: () => void save(),
    choosePicture: () => void choosePicture(),
    removePicture,
    chooseCategory: ({ CategoryID, Name }: CategoryModel) => change({ categoryID: CategoryID, categoryName: Name }),
    close,
    /** Leaving by the phone's own button also ends an upload. */
    leave() {
      cancel()
      close()
    },
  }
}
