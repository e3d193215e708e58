import { ownAddress } from '../hosts'
import { some, type Row } from '../json'
import { schools } from './accounts'
import { boys, families, girls, orderOf } from './names'
import type { Pen } from './pen'
import { pick } from './random'
import { idOf, type SchoolPlan, type Setting } from './setting'

export interface ClassPlan {
  /** Well-known ids; large worlds leave them to the stand-in. */
  classID?: number
  name: string
  students: number
  teacherID: number
  /** How many of the school's courses the teacher gives here, from this one on. */
  courses: readonly number[]
}

export interface WrittenClass {
  row: Row
  students: Row[]
  courses: Row[]
  teacherID: number
}

export function writeClass(
  pen: Pen,
  school: SchoolPlan,
  setting: Setting,
  plan: ClassPlan,
  next: () => number,
): WrittenClass {
  const { write } = pen
  const { schoolID: FK_SchoolID, semesterID } = school
  const base = setting.bases[/هشتم/.test(plan.name) ? 1 : /نهم/.test(plan.name) ? 2 : 0]
  const row = write('Class', {
    ClassID: plan.classID,
    Name: plan.name,
    FK_SchoolID,
    FK_SemesterID: semesterID,
    FK_BaseID: idOf(base, 'ClassBaseID'),
    ClassBaseName: base?.Name,
    FK_ImageID: null,
    ImageUrl: school.type === 1 ? `${ownAddress}/files/landscape-${idOf(base, 'ClassBaseID') % 8}.png` : null,
  })
  const offered = setting.courses.filter(({ FK_ClassBaseID }) => !FK_ClassBaseID || FK_ClassBaseID === row.FK_BaseID)
  const courses = plan.courses.flatMap((index) => some(offered[index]))
  for (const course of courses) {
    write('ClassCourse', {
      Title: null,
      FK_ClassID: row.ClassID,
      FK_CourseID: course.CourseID,
      FK_TeacherID: plan.teacherID,
      Type: 0,
      IsCancel: false,
      Status: 1,
    })
  }

  const taken = new Set<string>()
  const students = Array.from({ length: plan.students }, (_, index) => {
    let names = ['', '']
    do names = [pick(school.schoolID >= schools.withoutAlbums.schoolID ? boys : girls, next), pick(families, next)]
    while (taken.has(names.join(' ')))
    taken.add(names.join(' '))
    const [FirstName = '', LastName = ''] = names
    return write('Student', {
      FK_SchoolID,
      FK_CurrentBaseID: idOf(base, 'ClassBaseID'),
      FK_CurrentSemesterID: semesterID,
      CurrentBaseName: base?.Name,
      FirstName,
      LastName,
      FirstNameNumberOrder: orderOf(FirstName),
      LastNameNumberOrder: orderOf(LastName),
      ImageUrl: index % 3 === 0 ? `${ownAddress}/files/person-${Math.floor(next() * 40)}.png` : null,
      Cellphone: null,
      CellphoneMother: `0912${String(Math.floor(next() * 1e7)).padStart(7, '0')}`,
      CellphoneFather: null,
      HasParents: index % 4 !== 0,
      ClassIDs: [idOf(row, 'ClassID')],
    })
  })
  return { row, students, courses, teacherID: plan.teacherID }
}
