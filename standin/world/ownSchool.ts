import type { Data } from '../data'
import { numberOf } from '../json'
import { penOf } from './pen'
import { writeSchool } from './setting'

/** The school of a teacher who has just registered: still without classes. */
export function addOwnSchool(data: Data, userID: number) {
  const schoolID = Math.max(...data.all('School').map((school) => numberOf(school.SchoolID))) + 1
  const semesterID = Math.max(...data.all('Semester').map((semester) => numberOf(semester.SemesterID))) + 1
  writeSchool(penOf(data), { schoolID, semesterID, name: 'کلاس‌های من', type: 1, teachers: [userID] })
}
