import { callEditSchoolClass, callPostSchoolClass, type OnlineClass } from '../../server/endpoints/classManagement'
import type { NewClassRecord, OfferedCourse } from '../../stores/class'
import { asker, classesOfSemester } from './requests'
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

const idsOf = (courses: readonly OfferedCourse[] | null = []) => courses?.map(({ CourseID }) => CourseID).sort().join()

const isSaved = ({ Name, FK_BaseID, FK_ImageID, CourseList }: NewClassRecord, row: OnlineClass) =>
  isAsSent({ Name, FK_BaseID, FK_ImageID: FK_ImageID ?? undefined }, row) && idsOf(CourseList) === idsOf(row.CourseList)

/**
 * Makes a class, or changes the one whose id the record has. `sent` is what earlier tries have left, `onSend` keeps it for the
 * next one. A class that was made without an answer takes over what has been changed since.
 */
export function saveClass(record: NewClassRecord, sent: SentClass | undefined, onSend: (sent: SentClass) => void) {
  let latest = sent
  const isMeant = (row: OnlineClass) => (record.ClassID ? row.ClassID === record.ClassID : isMadeBy(latest)(row))
  // What is there before the first try can't be the new class.
  return sendOnce(!record.ClassID || sent !== undefined, {
    list: () => classesOfSemester(record.FK_SemesterID),
    find: (rows) => rows.find((row) => isMeant(row) && isSaved(record, row)),
    send(rows = []) {
      const ClassID = record.ClassID ?? rows.find(isMeant)?.ClassID
      latest = {
        names: [...(sent?.names ?? []), record.Name ?? ''],
        others: sent?.others ?? rows.map((row) => row.ClassID),
      }
      onSend(latest)
      return ClassID ? callEditSchoolClass(...asker(), { ...record, ClassID }) : callPostSchoolClass(...asker(), record)
    },
  })
}
