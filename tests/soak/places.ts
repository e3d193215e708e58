import { PostPageSize } from '../../config/constants'
import type { Standin } from '../../standin/server'
import { schools } from '../../standin/world/accounts'

export interface Place {
  schoolID: number
  semesterID: number
  courseID: number
  /** Two classes of three pupils each. */
  classIDs: readonly number[]
  pupilIDs: readonly number[]
  /** Enough students for lists that leave in several requests. */
  studentIDs: readonly number[]
}

/** Two small schools of one teacher: her own, and one in which others make the classes. */
export function prepareSchools(service: Standin, userID: number) {
  service.reset()
  for (const { TeachingID } of service.rows('Teaching', { UserID: userID }))
    service.remove('Teaching', Number(TeachingID))
  service.change('School', schools.omidsOwn.schoolID, { Type: 0 })
  return [schools.maryamsOwn, schools.omidsOwn].map((school) => prepareSchool(service, userID, school))
}

function prepareSchool(service: Standin, userID: number, school: Pick<Place, 'schoolID' | 'semesterID'>): Place {
  const { schoolID: FK_SchoolID, semesterID } = school
  service.insert('Teaching', { UserID: userID, FK_SchoolID })
  const enrol = (ClassIDs: number[]) =>
    Number(service.insert('Student', { FK_SchoolID, FK_CurrentSemesterID: semesterID, ClassIDs }).StudentID)
  const classIDs = ['A', 'B'].map((Name) =>
    Number(service.insert('Class', { Name, FK_SchoolID, FK_SemesterID: semesterID }).ClassID),
  )
  return {
    ...school,
    courseID: Number(service.rows('Course', { FK_SchoolID })[0]?.CourseID),
    classIDs,
    pupilIDs: classIDs.flatMap((classID) => [enrol([classID]), enrol([classID]), enrol([classID])]),
    studentIDs: Array.from({ length: PostPageSize + 5 }, () => enrol([])),
  }
}
