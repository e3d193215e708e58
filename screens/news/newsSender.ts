import type { Draft } from '../../database/tables'
import type { NewsModel } from '../../database/tables/news'
import {
  callGetSubjectClassBySemesterID,
  callGetSubjectsBySemesterID,
  callPostSubjectClass,
  callPostSubjects,
} from '../../server/endpoints/news'
import { changedRecord, createRecordSender } from '../../server/publishing'
import { store } from '../../state/store'
import { Class } from '../../stores/class'
import { changedLinks, chosenClassIDs, type ClassChoices } from '../../stores/common/classLinks'
import { News } from '../../stores/news'
import { NewsClass } from '../../stores/newsClass'
import { GetCurrentDate } from '../../utils/dates'
import type { Attempt } from '../common/usePublishing'

/** What an editor says about an item. */
export type NewsValues = Pick<
  Draft<'News'>,
  'Title' | 'Content' | 'FK_CategoryID' | 'CategoryName' | 'FK_ImagesID' | 'ImageUrl'
>

interface Sending extends Attempt {
  /** The item to change; none for a new one. */
  news?: NewsModel
}

const entriesOf = (classIDs: readonly number[]) => {
  const classes = classIDs.flatMap((classID) => Class.GetByClassID(classID) ?? [])
  return Class.addIsCheckedToClassList(classes, classes)
}

/** Sends an item and its links to classes, each once. What has changed since an attempt is sent as a change. */
export function createNewsSender({ news, begun, ...attempt }: Sending) {
  const { userID, currentSchool, currentSemesterID } = store.getState().userData
  const place = { FK_SchoolID: currentSchool?.SchoolID, FK_CreatorUserId: userID, CreateDate: begun }
  const semesterID = news?.FK_SemesterID ?? currentSemesterID ?? 0
  const stored = () => (news ? (News.GetByNewsID(news.NewsID) ?? news) : News.GetCreated(place))

  const sendRecord = createRecordSender({
    post: callPostSubjects,
    fetch: (user, token) => callGetSubjectsBySemesterID(user, token, semesterID),
    ...attempt,
  })
  const sendLinks = createRecordSender({
    post: callPostSubjectClass,
    fetch: (user, token) => callGetSubjectClassBySemesterID(user, token, semesterID),
    ...attempt,
  })

  return {
    sendRecord: (values: NewsValues, choices: ClassChoices) =>
      sendRecord(() => {
        const known = stored()
        if (known) return changedRecord(known, values)
        const ClassList = entriesOf(chosenClassIDs([], choices))
        return [News.addNews({ ...place, ...values, FK_SemesterID: semesterID, Name: values.Title, ClassList })]
      }),

    sendLinks: (choices: ClassChoices) =>
      sendLinks(() => {
        const FK_NewsID = stored()?.NewsID ?? 0
        return changedLinks('FK_ClassID', NewsClass.GetClassesByNewsID(FK_NewsID), choices, (FK_ClassID) =>
          NewsClass.addNewsClass({ FK_NewsID, FK_ClassID, CreateDate: GetCurrentDate(), Class: entriesOf([FK_ClassID])[0] }),
        )
      }),
  }
}
