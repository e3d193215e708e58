import type { Draft } from '../../database/tables'
import type { NewsModel } from '../../database/tables/news'
import {
  callGetSubjectClassBySemesterID,
  callGetSubjectsBySemesterID,
  callPostSubjectClass,
  callPostSubjects,
} from '../../server/endpoints/news'
import { createRecordSender } from '../../server/publishing'
import { store } from '../../state/store'
import { Class } from '../../stores/class'
import { changedLinks, chosenClassIDs, type ClassChoices } from '../../stores/common/classLinks'
import { News } from '../../stores/news'
import { NewsClass } from '../../stores/newsClass'
import { GetCurrentDate } from '../../utils/dates'

/** What an editor says about an item. */
export type NewsValues = Pick<
  Draft<'News'>,
  'Title' | 'Content' | 'FK_CategoryID' | 'CategoryName' | 'FK_ImagesID' | 'ImageUrl'
>

interface Sending {
  /** The item to change; none for a new one. */
  news?: NewsModel
  /** When the first attempt began: by it a new item is known, whatever id the service gives it. */
  begun: string
  /** An earlier editor may have sent something whose answer was lost. */
  isUncertain: boolean
  /** Called before something goes out. */
  onSend: () => void
}

const entriesOf = (classIDs: readonly number[]) => {
  const classes = classIDs.flatMap((classID) => Class.GetByClassID(classID) ?? [])
  return Class.addIsCheckedToClassList(classes, classes)
}

/** Sends an item and its links to classes, each once. What has changed since an attempt is sent as a change. */
export function createNewsSender({ news, begun, isUncertain, onSend }: Sending) {
  const { userID, currentSchool, currentSemesterID } = store.getState().userData
  const place = { FK_SchoolID: currentSchool?.SchoolID, FK_CreatorUserId: userID, CreateDate: begun }
  const semesterID = news?.FK_SemesterID ?? currentSemesterID ?? 0
  const stored = () => (news ? (News.GetByNewsID(news.NewsID) ?? news) : News.GetCreated(place))

  const told = <Row>(rows: Row[]) => {
    if (rows.length > 0) onSend()
    return rows
  }
  const sendRecord = createRecordSender({
    post: callPostSubjects,
    fetch: (user, token) => callGetSubjectsBySemesterID(user, token, semesterID),
    isUncertain,
  })
  const sendLinks = createRecordSender({
    post: callPostSubjectClass,
    fetch: (user, token) => callGetSubjectClassBySemesterID(user, token, semesterID),
    isUncertain,
  })

  return {
    sendRecord: (values: NewsValues, choices: ClassChoices) =>
      sendRecord(() => {
        const known = stored()
        if (!known) {
          const ClassList = entriesOf(chosenClassIDs([], choices))
          return told([News.addNews({ ...place, ...values, FK_SemesterID: semesterID, Name: values.Title, ClassList })])
        }
        const isSame = (Object.keys(values) as (keyof NewsValues)[]).every((name) => (known[name] ?? null) === (values[name] ?? null))
        return told(isSame ? [] : [{ ...known, ...values }])
      }),

    sendLinks: (choices: ClassChoices) =>
      sendLinks(() => {
        const FK_NewsID = stored()?.NewsID ?? 0
        return told(
          changedLinks(NewsClass.GetClassesByNewsID(FK_NewsID), choices, (FK_ClassID) =>
            NewsClass.addNewsClass({ FK_NewsID, FK_ClassID, CreateDate: GetCurrentDate(), Class: entriesOf([FK_ClassID])[0] }),
          ),
        )
      }),
  }
}
