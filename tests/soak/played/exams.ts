import fc from 'fast-check'

import type { Device } from '../device'
import { nothing, type Subject } from '../meant'
import type { Place } from '../places'
import { collect, colleagueID, double, pick, presentRows, teacherID, type Scene } from './scene'

const byTeacher = ['grade', 'grade', 'grade', 'rename', 'add class'] as const
const byOthers = [
  'colleague grades',
  'colleague locks',
  'colleague moves',
  'colleague deletes',
  'refuse grade',
  'double grade',
] as const

/** Exams that the service has from the beginning, two in each school: the teacher's own and a colleague's. Class A sits them. */
export interface ExamStep {
  do: 'exam'
  act: (typeof byTeacher)[number] | (typeof byOthers)[number]
  device: number
  school: number
  exam: number
  pupil: number
  /** What a colleague does while the editor is open. */
  meanwhile?: 'colleague moves' | 'colleague deletes'
  /** The phone hears of that before the editor saves. */
  isHeard?: boolean
}

const common = {
  do: fc.constant('exam' as const),
  device: fc.nat(1),
  school: fc.nat(1),
  exam: fc.nat(1),
  pupil: fc.nat(5),
}
const meanwhile = fc.option(fc.constantFrom('colleague moves' as const, 'colleague deletes' as const), {
  nil: undefined,
})
export const examByTeacher: fc.Arbitrary<ExamStep> = fc.record({
  ...common,
  act: fc.constantFrom(...byTeacher),
  meanwhile,
  isHeard: fc.boolean(),
})
export const examByOthers: fc.Arbitrary<ExamStep> = fc.record({ ...common, act: fc.constantFrom(...byOthers) })

interface PlayedExam {
  examID: number
  place: Place
  isColleagues: boolean
}

export function playExams({ service, places, devices, meant, problems, refresh, isLeft }: Scene) {
  let writings = 0
  const exams = places.map((place) => [teacherID, colleagueID].map((creatorID) => prepareExam(place, creatorID)))

  function prepareExam(place: Place, creatorID: number): PlayedExam {
    const { schoolID, semesterID, courseID, classIDs } = place
    const type = service.rows('ExamType', { FK_SchoolID: schoolID, ScoreInputType: 1, IsSingle: 0 })[0]
    const day = '2026-05-20'
    const times = { StartDate: `${day} 09:00:00.000`, FinishDate: `${day} 10:00:00.000` }
    const own = {
      FK_SemesterID: semesterID,
      FK_CourseID: courseID,
      FK_CreatorUserID: creatorID,
      FK_ExamType: type?.ExamTypeID,
    }
    const exam = service.insert('Exam', {
      ...own,
      ...times,
      Name: 'exam',
      Location: 'hall',
      MaxScore: 20,
      IsCancel: 0,
      Type: 1,
      Status: 3,
    })
    service.insert('ExamClass', { FK_ExamID: exam.ExamID, FK_ClassID: classIDs[0] })
    return { examID: Number(exam.ExamID), place, isColleagues: creatorID === colleagueID }
  }

  const aboutExam = (what: string, examID: number): Subject => ({
    name: `the ${what} of exam ${examID}`,
    isWaitingOn: ({ exams: onPhone }) => onPhone.isUnsent(examID),
  })
  const gradeOf = (examID: number, studentID: number): Subject => ({
    name: `the grade of ${studentID} in exam ${examID}`,
    isWaitingOn: ({ exams: onPhone }) => onPhone.isGradeUnsent(examID, studentID),
  })
  const linkOf = (examID: number, classID: number): Subject => ({
    name: `class ${classID} in exam ${examID}`,
    isWaitingOn: ({ exams: onPhone }) => onPhone.isClassUnsent(examID, classID),
  })
  for (const { examID, place } of exams.flat()) {
    meant.say(aboutExam('title', examID), 'exam')
    meant.say(aboutExam('room', examID), 'hall')
    meant.say(aboutExam('state', examID), '3')
    meant.say(aboutExam('presence', examID), 'there')
    meant.say(linkOf(examID, place.classIDs[0] ?? 0), 'linked')
  }

  /** A class's sheet stays open while a grade of it waits, and until more than half of its students have one. */
  function isWronglyClosed(device: Device, examID: number, sheet: { students: readonly number[]; graded: number }) {
    const waits = sheet.students.filter((student) => meant.isOutstanding(gradeOf(examID, student), device))
    return waits.length > 0 || sheet.graded * 2 <= sheet.students.length
  }

  function grade(device: Device, { examID, place, isColleagues }: PlayedExam, studentID: number) {
    const sheets = place.classIDs.map((classID) => device.exams.openSheet(examID, classID, place.semesterID))
    const sheet = sheets.find((found) => found?.students.includes(studentID))
    if (!sheet) return
    if (sheet.isClosed) {
      if (isWronglyClosed(device, examID, sheet)) problems.push(`the sheet of exam ${examID} is closed too early`)
      return
    }
    const score = ++writings / 100
    if (!sheet.grade(studentID, score)) return
    meant.say(gradeOf(examID, studentID), String(score), device)
    // That a colleague's exam is graded now is given up without a word when the service refuses it.
    if (isColleagues) return ['state', 'presence'].forEach((what) => meant.leaveOpen(aboutExam(what, examID)))
    meant.say(aboutExam('state', examID), '4', device)
    meant.say(aboutExam('presence', examID), 'there', device)
  }

  async function edit(device: Device, { examID, place }: PlayedExam, step: ExamStep) {
    const save = device.exams.edit(examID)
    if (!save) return
    if (step.meanwhile) {
      await take({ ...step, act: step.meanwhile })
      if (step.isHeard) await refresh(device)
    }
    const title = `exam ${++writings}`
    const added = place.classIDs[1] ?? 0
    if (!save(title, step.act === 'add class' ? { [added]: true } : {})) return
    meant.say(aboutExam('title', examID), title, device)
    meant.say(aboutExam('presence', examID), 'there', device)
    if (step.act === 'add class') meant.say(linkOf(examID, added), 'linked', device)
  }

  const gradesOf = (examID: number, studentID: number) =>
    presentRows(service, 'Grade', (row) => row.FK_ExamID === examID && row.FK_StudentID === studentID)

  /** A colleague sees what the service has, and corrects it. */
  function gradeAsColleague({ examID, place }: PlayedExam, studentID: number, IsOnlyCreators: boolean) {
    const Score = ++writings / 100
    const values = { Score, FK_CreatorUserID: colleagueID, IsOnlyCreators }
    const [known] = gradesOf(examID, studentID)
    if (meant.isFixed(gradeOf(examID, studentID))) return
    if (known) service.change('Grade', Number(known.GradeID), values)
    else {
      const { schoolID, semesterID, courseID } = place
      const of = {
        FK_SchoolID: schoolID,
        FK_SemesterID: semesterID,
        FK_CourseID: courseID,
        FK_ExamID: examID,
        FK_StudentID: studentID,
      }
      service.insert('Grade', { ...of, ...values, IsExam: true, IsAbsent: 0, MaxScore: 20 })
    }
    if (IsOnlyCreators) meant.fix(gradeOf(examID, studentID), String(Score))
    else meant.say(gradeOf(examID, studentID), String(Score))
  }

  function take(step: ExamStep): unknown {
    const device = pick(devices, step.device)
    const exam = pick(pick(exams, step.school), step.exam)
    const { examID } = exam
    const studentID = pick(exam.place.pupilIDs, step.pupil)
    switch (step.act) {
      case 'grade':
        return grade(device, exam, studentID)
      case 'rename':
      case 'add class':
        return edit(device, exam, step)
      case 'colleague grades':
      case 'colleague locks':
        return gradeAsColleague(exam, studentID, step.act === 'colleague locks')
      case 'colleague moves': {
        const Location = `hall ${++writings}`
        service.change('Exam', examID, { Location })
        return meant.say(aboutExam('room', examID), Location)
      }
      case 'colleague deletes':
        service.remove('Exam', examID)
        return meant.say(aboutExam('presence', examID), 'deleted')
      case 'refuse grade':
        return service.misbehave({
          path: 'PostGrades',
          row: { FK_ExamID: examID, FK_StudentID: studentID },
          message: 'نه',
        })
      case 'double grade': {
        const [known] = gradesOf(examID, studentID)
        if (known?.FK_CreatorUserID !== teacherID) return
        const Score = ++writings / 100
        double(service, 'Grade', known, { Score })
        meant.double(gradeOf(examID, studentID), () => isLeft(exam.place))
        return meant.say(gradeOf(examID, studentID), String(Score))
      }
    }
  }

  const ofExam = ['title', 'room', 'state', 'presence']
  const isPlayed = (id: unknown) => exams.flat().some(({ examID }) => examID === id)
  return {
    take,
    /** A phone sends this exam without knowing what others have just said about it. */
    overwrite: (examID: number) => ofExam.forEach((what) => meant.leaveOpen(aboutExam(what, examID))),
    found: () =>
      collect([
        ...service
          .rows('Exam')
          .filter(({ ExamID }) => isPlayed(ExamID))
          .flatMap((row): [string, string][] => [
            [aboutExam('title', Number(row.ExamID)).name, String(row.Name)],
            [aboutExam('room', Number(row.ExamID)).name, String(row.Location)],
            [aboutExam('state', Number(row.ExamID)).name, String(row.Status)],
            [aboutExam('presence', Number(row.ExamID)).name, row.IsDeleted ? 'deleted' : 'there'],
          ]),
        ...presentRows(service, 'ExamClass', (row) => isPlayed(row.FK_ExamID)).map((row): [string, string] => [
          linkOf(Number(row.FK_ExamID), Number(row.FK_ClassID)).name,
          'linked',
        ]),
        ...presentRows(service, 'Grade', (row) => isPlayed(row.FK_ExamID)).map((row): [string, string] => [
          gradeOf(Number(row.FK_ExamID), Number(row.FK_StudentID)).name,
          String(row.Score ?? nothing),
        ]),
      ]),
  }
}
