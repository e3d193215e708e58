/*
 * Opens a new semester by copying the classes of the ended one, with their course links, instead
 * of moving them, so rows tied to the old class ids stay where they are. The map from old to new
 * ids, filled during the copying, then rewrites the students' class lists. The ended semester is
 * read from the school before the school is pointed at the new one.
 */
import type { Data } from '../data'
import { numberOf } from '../json'
import { classIDsOf } from '../records'
import { penOf } from './pen'
import { semesterNameOf, writeBells } from './setting'

/** Classes and students go on into a new semester; what was written in the old one stays there. */
export function startSemester(data: Data, schoolID: number): number {
  const name = `${semesterNameOf(data.now())} - نیم‌سال دوم`
  const semesterID = Math.max(...data.all('Semester').map((semester) => numberOf(semester.SemesterID))) + 1
  data.insert('Semester', { SemesterID: semesterID, FK_SchoolID: schoolID, Name: name })
  writeBells(penOf(data), schoolID, semesterID, 1)

  const follower = new Map<number, number>()
  const ended = data.get('School', schoolID)?.FK_CurrentSemesterID
  for (const old of data.present('Class', { FK_SchoolID: schoolID, FK_SemesterID: ended })) {
    const { ClassID, CreateDate: _, UpdateDate: __, ...values } = old
    const next = data.insert('Class', { ...values, FK_SemesterID: semesterID })
    follower.set(numberOf(ClassID), numberOf(next.ClassID))
    for (const link of data.present('ClassCourse', { FK_ClassID: ClassID })) {
      const { ClassCourseID: ___, CreateDate: ____, UpdateDate: _____, ...course } = link
      data.insert('ClassCourse', { ...course, FK_ClassID: next.ClassID })
    }
  }
  for (const student of data.present('Student', { FK_SchoolID: schoolID })) {
    // An id without a follower is kept: if 201 was copied to 301, the list 201, 150 becomes 301,
    // 150.
    const ClassIDs = classIDsOf(student).map((id) => follower.get(id) ?? id)
    data.change('Student', student.StudentID, { FK_CurrentSemesterID: semesterID, CurrentSemesterName: name, ClassIDs })
  }
  data.change('School', schoolID, { FK_CurrentSemesterID: semesterID, CurrentSemesterName: name })
  return semesterID
}
