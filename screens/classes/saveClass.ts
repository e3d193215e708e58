import { callEditSchoolClass, callPostSchoolClass, type OnlineClass } from '../../server/endpoints/classManagement'
import type { OwnClass } from '../../navigation/params/classes'
import { credentials } from '../../state/store'
import type { NewClassRecord, OfferedCourse } from '../../stores/class'
import { classesOfSemester } from './requests'
import { isAsSent, sendOnce } from './sendOnce'

/** By this a new class is known that may have been made, though nobody heard of its id. */
export interface SentClass {
  /** All names under which it went out. */
  readonly names: readonly string[]
  /** The classes that were there before. */
  readonly others: readonly number[]
}

export const isMadeBy = (sent?: SentClass) => (schoolClass: OnlineClass) =>
  sent !== undefined &&
  !sent.others.includes(schoolClass.ClassID) &&
  sent.names.some((Name) => isAsSent({ Name }, schoolClass))

const idsOf = (courses: readonly OfferedCourse[] | null = []) =>
  courses
    ?.map(({ CourseID }) => CourseID)
    .sort()
    .join()

const isSaved = ({ Name, FK_BaseID, FK_ImageID, CourseList }: NewClassRecord, row: OnlineClass) =>
  isAsSent({ Name, FK_BaseID, FK_ImageID: FK_ImageID ?? undefined }, row) &&
  (CourseList === undefined || idsOf(CourseList) === idsOf(row.CourseList))

interface Saving {
  /** The class to change; none for a new one. */
  schoolClass?: OwnClass
  /** All about a new class; of another one what is to change. */
  values: NewClassRecord
  /** What earlier tries have left, and what keeps it for the next one. */
  sent?: SentClass
  onSend: (sent: SentClass) => void
}

/**
 * Makes a class, or changes one on top of what has become of it by now: an earlier change may still have been on its way when
 * the editor opened. A class that was made without an answer takes over what has been changed since. Gives back the class as
 * the service has it then.
 */
export async function saveClass({ schoolClass, values, sent, onSend }: Saving) {
  let latest = sent
  let saved: NewClassRecord = { ...schoolClass, ...values }
  const isMeant = (row: OnlineClass) => (schoolClass ? row.ClassID === schoolClass.ClassID : isMadeBy(latest)(row))
  // What is there before the first try can't be the new class.
  const answer = await sendOnce(`save: class ${schoolClass?.ClassID ?? 'new'}`, true, {
    list: () => classesOfSemester(saved.FK_SemesterID),
    find(rows) {
      const found = rows.find((row) => isMeant(row) && isSaved(values, row))
      saved = found ?? saved
      return found
    },
    send(rows = []) {
      const known = schoolClass ?? rows.find(isMeant)
      saved = { ...saved, ...rows.find(isMeant), ...values, ClassID: known?.ClassID }
      latest = {
        names: [...(sent?.names ?? []), values.Name ?? ''],
        others: sent?.others ?? rows.map(({ ClassID }) => ClassID),
      }
      onSend(latest)
      return known ? callEditSchoolClass(...credentials(), saved) : callPostSchoolClass(...credentials(), saved)
    },
  })
  if (!answer.ok) return answer
  return { ok: true, result: { ...saved, ClassID: saved.ClassID ?? answer.result?.ClassID } } as const
}
