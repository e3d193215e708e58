import type { ToStore } from '../../database/tables'
import type { NewsModel } from '../../database/tables/news'
import {
  callGetSubjectClassBySemesterID,
  callGetSubjectsBySemesterID,
  callPostSubjectClass,
  callPostSubjects,
} from '../../server/endpoints/news'
import { fetchAll, publishedRecord, sendMissing, type Attempt } from '../../server/publishing'
import { store } from '../../state/store'
import { Class } from '../../stores/class'
import { changedLinks, chosenClassIDs, type ClassChoices, type ClassLink } from '../../stores/common/classLinks'
import { News } from '../../stores/news'
import { NewsClass } from '../../stores/newsClass'
import { GetCurrentDate } from '../../utils/dates'

/** What an editor says about an item: all of a new one; of a stored one what the teacher has changed. */
export type NewsValues = Pick<
  ToStore<'News'>,
  'Title' | 'Content' | 'FK_CategoryID' | 'CategoryName' | 'FK_ImagesID' | 'ImageUrl'
>

interface Sending {
  /** The item to change; none for a new one. */
  news?: NewsModel
  /** What earlier tries to send a new one have left. */
  attempt?: Attempt
  onAttempt?: (attempt: Attempt) => void
}

/** Sends an item and its links to classes, each once, on top of what colleagues have made of them by now. */
export function createNewsSender({ news, attempt, onAttempt }: Sending) {
  const { userID, currentSchool, currentSemesterID } = store.getState().userData
  const place = { FK_SchoolID: currentSchool?.SchoolID, FK_CreatorUserId: userID }
  const semesterID = news?.FK_SemesterID ?? currentSemesterID ?? 0
  const fetchItems = (user: number, token: string) => callGetSubjectsBySemesterID(user, token, semesterID)
  const fetchLinks = (user: number, token: string) => callGetSubjectClassBySemesterID(user, token, semesterID)
  const { stored, send } = publishedRecord({
    edited: news,
    attempt,
    onAttempt,
    fetch: fetchItems,
    post: callPostSubjects,
    idOf: ({ NewsID }: ToStore<'News'>) => NewsID,
    find: News.GetKept,
    findBegun: (CreateDate) => News.GetCreated({ ...place, CreateDate }),
  })
  const missingLinks = (choices: ClassChoices, shown: readonly ClassLink[] = []) => {
    const FK_NewsID = stored()?.NewsID ?? 0
    const links = NewsClass.GetClassesByNewsID(FK_NewsID)
    return changedLinks('FK_ClassID', { links, shown }, choices, (FK_ClassID) =>
      NewsClass.addNewsClass({
        FK_NewsID,
        FK_ClassID,
        CreateDate: GetCurrentDate(),
        Class: Class.entriesOf([FK_ClassID])[0],
      }),
    )
  }

  return {
    /** Whether the item stands at the service with all its classes, or was deleted there; nothing if that can't be read. */
    async isSettled(choices: ClassChoices) {
      if (!(await fetchAll(fetchItems, fetchLinks))) return undefined
      const made = stored()
      return !!made && (made.IsDeleted === true || missingLinks(choices).length === 0)
    },

    sendRecord: (values: NewsValues, choices: ClassChoices) =>
      send(values, (CreateDate) => {
        const ClassList = Class.entriesOf(chosenClassIDs([], choices))
        return News.addNews({
          ...place,
          CreateDate,
          ...values,
          FK_SemesterID: semesterID,
          Name: values.Title,
          ClassList,
        })
      }),

    /** `shown` are the links that the editor shows as stored. */
    sendLinks: (choices: ClassChoices, shown?: readonly ClassLink[]) =>
      sendMissing({ fetch: fetchLinks, post: callPostSubjectClass }, () => missingLinks(choices, shown)),
  }
}
