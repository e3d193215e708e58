import { at, dayText } from '../clock'
import type { Row } from '../json'
import { teachers } from './accounts'
import type { Pen } from './pen'
import { pick } from './random'
import type { WrittenClass } from './classes'
import type { SchoolPlan, Setting } from './setting'

const nameOf = (teacherID: number) => {
  const teacher = Object.values(teachers).find(({ userID }) => userID === teacherID)
  return teacher ? `${teacher.FirstName} ${teacher.LastName}` : null
}

export interface Amount {
  days: number
  /** The share of students with a record on each day. */
  attendance: number
  /** Class grades of each student. */
  grades: number
}

/** What has been written in the class book of one class so far. */
export function writeClassBook(
  pen: Pen,
  { schoolID, semesterID, type }: SchoolPlan,
  { bells, examTypes }: Setting,
  { row, students, courses, teacherID }: WrittenClass,
  { days, attendance, grades }: Amount,
  next: () => number,
) {
  const { write } = pen
  const common = { FK_SemesterID: semesterID, FK_CreatorUserID: teacherID }
  const schoolDays = pen.schoolDays(days)

  for (const { day, daysAgo } of schoolDays) {
    for (const { StudentID } of students) {
      if (next() >= attendance) continue
      const bell = type === 1 ? undefined : pick(bells.slice(0, 4), next)
      const isLate = next() < 0.3
      const hasComment = next() < 0.1
      const record: Row = {
        ...common,
        FK_StudentID: StudentID,
        SchoolId: schoolID,
        UserId: null,
        UserCreatorFullName: nameOf(teacherID),
        DelayTime: isLate ? 5 + Math.floor(next() * 20) : null,
        BellId: bell?.SchoolBellID ?? null,
        BellName: bell?.Name ?? null,
        Date: dayText(day),
        IsShortTime: false,
        ParentComment: hasComment ? 'به پزشک مراجعه کرده بود.' : null,
        Type: isLate ? 1 : 0,
        Status: next() < 0.3 ? 2 : 0,
        IsTeacherSee: !hasComment,
      }
      write('Attendance', record, daysAgo, '08:05:00')
    }
  }

  const kinds = examTypes.filter(({ IsSingle }) => IsSingle === 1)
  for (const { StudentID } of students) {
    for (let count = 0; count < grades; count++) {
      const kind = pick(kinds, next)
      const { day, daysAgo } = pick(schoolDays, next)
      const isNumber = kind.ScoreInputType === 1
      const grade = {
        ...common,
        FK_SchoolID: schoolID,
        FK_StudentID: StudentID,
        FK_ExamType: kind.ExamTypeID,
        FK_CourseID: courses[count % courses.length]?.CourseID,
        ScoreInputType: kind.ScoreInputType,
        ScoreOutputType: kind.ScoreOutputType,
        IsExam: false,
        Score: isNumber ? 10 + Math.floor(next() * 41) / 4 : pick([18, 15, 10, 0], next),
        MaxScore: isNumber ? 20 : null,
        Weight: '1',
        Date: dayText(day),
      }
      write('Grade', grade, daysAgo, '10:20:00')
    }
  }
  writeRemarks(pen, common, row, students, next)
}

const remarks = [
  { Title: 'همکاری در کلاس', Type: 1, Score: 2 },
  { Title: 'کمک به هم‌کلاسی', Type: 1, Score: 1 },
  { Title: 'انجام ندادن تکلیف', Type: 0, Score: 1 },
  { Title: 'بی‌نظمی', Type: 0, Score: 2 },
]

function writeRemarks(pen: Pen, common: Row, row: Row, students: Row[], next: () => number) {
  for (const { day, daysAgo } of pen.schoolDays(4)) {
    const record = { ...common, FK_StudentID: pick(students, next).StudentID, Description: '', Date: dayText(day) }
    pen.write('Disciplinary', { ...record, ...pick(remarks, next), IsUpdated: false }, daysAgo, '11:00:00')
  }
  const [yesterday] = pen.schoolDays(1)
  if (!yesterday) return
  const note = { ...common, Title: null, Date: at(yesterday.day, '12:10:00.000') }
  const texts = { ofClass: 'فصل دوم را با یک پرسش کوتاه تمام کنیم.', ofStudent: 'با مادرش دربارهٔ تکلیف‌ها صحبت کنم.' }
  const ofClass = { ...note, Type: 1, FK_ClassID: row.ClassID, FK_StudentID: null, Description: texts.ofClass }
  const ofStudent = {
    ...note,
    Type: 0,
    FK_ClassID: null,
    FK_StudentID: students[0]?.StudentID,
    Description: texts.ofStudent,
  }
  pen.write('Note', { ...ofClass, Status: 0 }, yesterday.daysAgo, '12:10:00')
  pen.write('Note', { ...ofStudent, Status: 1 }, yesterday.daysAgo, '12:12:00')
}
