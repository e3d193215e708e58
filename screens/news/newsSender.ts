import type { Draft } from '../../database/tables'
import type { NewsModel } from '../../database/tables/news'
import {
  callGetSubjectClassBySemesterID,
  callGetSubjectsBySemesterID,
  callPostSubjectClass,
  callPostSubjects,
} from '../../server/endpoints/news'
import { changedRecord, sendMissing } from '../../server/publishing'
import { store } from '../../state/store'
import { Class } from '../../stores/class'
import { changedLinks, chosenClassIDs, isUndecided, type ClassChoices } from '../../stores/common/classLinks'
import { News } from '../../stores/news'
import { NewsClass } from '../../stores/newsClass'
import { GetCurrentDate } from '../../utils/dates'

/** What an editor says about an item: all of a new one; of a stored one what the teacher has changed. */
export type NewsValues = Pick<
  Draft<'News'>,
  'Title' | 'Content' | 'FK_CategoryID' | 'CategoryName' | 'FK_ImagesID' | 'ImageUrl'
>

interface Sending {
  /** The item to change; none for a new one. */
  news?: NewsModel
  /** When a new one was sent first: by it the item is known, whatever id the service gives it. */
  begun: string
  /** Called when a colleague has deleted the item, which comes back now: its links may have gone with it. */
  onRestore?: () => void
}

const entriesOf = (classIDs: readonly number[]) => {
  const classes = classIDs.flatMap((classID) => Class.GetByClassID(classID) ?? [])
  return Class.addIsCheckedToClassList(classes, classes)
}

/** Sends an item and its links to classes, each once, on top of what colleagues have made of them by now. */
export function createNewsSender({ news, begun, onRestore }: Sending) {
  const { userID, currentSchool, currentSemesterID } = store.getState().userData
  const place = { FK_SchoolID: currentSchool?.SchoolID, FK_CreatorUserId: userID, CreateDate: begun }
  const semesterID = news?.FK_SemesterID ?? currentSemesterID ?? 0
  const stored = () => (news ? (News.GetKept(news.NewsID) ?? news) : News.GetCreated(place))

  return {
    sendRecord: (values: NewsValues, choices: ClassChoices) =>
      sendMissing(
        { fetch: (user, token) => callGetSubjectsBySemesterID(user, token, semesterID), post: callPostSubjects },
        () => {
          const known = stored()
          if (known?.IsDeleted) onRestore?.()
          if (known) return changedRecord<Draft<'News'>>(known, values)
          const ClassList = entriesOf(chosenClassIDs([], choices))
          return [News.addNews({ ...place, ...values, FK_SemesterID: semesterID, Name: values.Title, ClassList })]
        },
      ),

    sendLinks: async (choices: ClassChoices) =>
      isUndecided(choices) ||
      sendMissing(
        { fetch: (user, token) => callGetSubjectClassBySemesterID(user, token, semesterID), post: callPostSubjectClass },
        () => {
          const FK_NewsID = stored()?.NewsID ?? 0
          return changedLinks('FK_ClassID', NewsClass.GetClassesByNewsID(FK_NewsID), choices, (FK_ClassID) =>
            NewsClass.addNewsClass({ FK_NewsID, FK_ClassID, CreateDate: GetCurrentDate(), Class: entriesOf([FK_ClassID])[0] }),
          )
        },
      ),
  }
}
