import { PostPageSize } from '../../config/constants'
import type { ExamStep } from './played/exams'
import type { HomeworkStep } from './played/homework'
import type { MarkStep } from './played/marks'
import type { PublishingStep } from './played/publishing'
import type { SchoolStep } from './played/schools'
import type { Step } from './steps'

// What is said is about the first phone, school, exam and pupil, unless it names others.

const exam = (act: ExamStep['act'], step: Partial<ExamStep> = {}): ExamStep => ({
  do: 'exam',
  device: 0,
  school: 0,
  exam: 0,
  pupil: 0,
  ...step,
  act,
})
const mark = (act: MarkStep['act'], step: Partial<MarkStep> = {}): Step => ({
  do: 'mark',
  device: 0,
  school: 0,
  pupil: 0,
  bell: 0,
  ...step,
  act,
})
const homework = (act: HomeworkStep['act'], step: Partial<HomeworkStep> = {}): Step => ({
  do: 'homework',
  device: 0,
  school: 0,
  ...step,
  act,
})
const edit = (kind: PublishingStep['kind'], meanwhile: PublishingStep['meanwhile'], school = 0): Step => ({
  do: 'publish',
  kind,
  act: 'edit',
  device: 0,
  school,
  isForAll: true,
  meanwhile,
})
const office = (act: SchoolStep['act'], school: number, pupil = 0): Step => ({ do: 'office', act, school, pupil })
const synchronise = (device = 0) => ({ do: 'synchronise', device }) as const
const fail = (path: string): Step => ({ do: 'trouble', path, kind: 'error 500', after: 0, times: 2 })

/** Failures of the random run belong here, by what they are about. */
export const cases: Record<string, readonly Step[]> = {
  'a record is changed while it is being sent': [
    { do: 'enter', device: 0, school: 0, kind: 'Attendance', count: 1 },
    { do: 'synchronise', device: 0, during: { request: 1, steps: [{ do: 'change sent', at: 0 }] } },
  ],
  'the service has stored a list, but its answer is lost': [
    { do: 'trouble', path: 'PostNotes', kind: 'lost answer', after: 0, times: 1 },
    { do: 'enter', device: 0, school: 0, kind: 'Note', count: PostPageSize + 3 },
    synchronise(),
  ],
  'a forgetful service has stored a list, but its answer is lost': [
    { do: 'forgetful service' },
    { do: 'trouble', path: 'PostNotes', kind: 'lost answer', after: 0, times: 1 },
    { do: 'trouble', path: 'GetNotesBySemesterID', kind: 'error 500', after: 0, times: 1 },
    { do: 'enter', device: 0, school: 0, kind: 'Note', count: 3 },
    synchronise(),
  ],
  'the service refuses a while what was changed about a colleague’s record': [
    { do: 'trouble', path: 'PostExams', kind: 'refusal', after: 0, times: 3 },
    { do: 'trouble', path: 'PostAssignments', kind: 'refusal', after: 0, times: 3 },
    exam('rename', { exam: 1 }),
    homework('rename', { school: 1 }),
    synchronise(),
  ],
  'a record that others have changed too is not sent yet': [
    { do: 'enter', device: 0, school: 0, kind: 'Grade', count: 2 },
    synchronise(),
    { do: 'change', device: 0, at: 0 },
    { do: 'colleague changes', at: 0 },
    { do: 'colleague changes', at: 1 },
    { do: 'refresh', device: 0 },
  ],
  'the application is closed while it sends, and everything is downloaded again': [
    { do: 'enter', device: 0, school: 0, kind: 'Exam', count: 4 },
    { do: 'enter', device: 0, school: 0, kind: 'Assignment', count: 1 },
    { do: 'synchronise', device: 0, during: { request: 1, steps: [{ do: 'restart', device: 0 }] } },
    { do: 'download again', device: 0 },
  ],
  'homework with a file is written while another one is being sent': [
    { do: 'enter', device: 0, school: 0, kind: 'Assignment', count: 1 },
    {
      do: 'synchronise',
      device: 0,
      during: { request: 0, steps: [{ do: 'enter', device: 0, school: 0, kind: 'Assignment', count: 1 }] },
    },
  ],
  'another phone changes a record to which it has given the id of one that waits here': [
    { do: 'enter', device: 0, school: 0, kind: 'Note', count: 4 },
    { do: 'bad record', device: 0, at: 3 },
    { do: 'synchronise', device: 0, during: { request: 2, steps: [synchronise(1)] } },
    { do: 'change', device: 1, at: 1 },
    synchronise(1),
  ],
  'work goes on with a first download of which steps have failed': [
    exam('grade'),
    mark('late'),
    synchronise(),
    fail('GetGradesBySemesterID'),
    fail('GetAttendancesBySemesterID'),
    fail('GetAttachmentsForAssignmentBySemesterID'),
    { do: 'sign out', device: 1, isRejected: false },
    exam('grade', { device: 1 }),
    mark('absent', { device: 1 }),
    homework('rename', { device: 1 }),
  ],
  'two phones and a colleague say something about the same thing': [
    exam('grade'),
    exam('grade', { device: 1 }),
    exam('grade', { pupil: 1 }),
    exam('colleague grades', { pupil: 1 }),
    exam('grade', { pupil: 2 }),
    exam('colleague locks', { pupil: 2 }),
    exam('add class', { exam: 1 }),
    exam('add class', { exam: 1, device: 1 }),
    homework('add student'),
    homework('add student', { device: 1 }),
    mark('late'),
    mark('absent', { device: 1 }),
  ],
  'two records about one thing stand at the service already': [
    exam('grade'),
    mark('absent'),
    synchronise(),
    exam('double grade'),
    mark('double mark'),
    homework('double link'),
    homework('rename', { device: 1 }),
  ],
  'one of two such records waits on a phone that has got no id for it': [
    mark('absent'),
    { do: 'trouble', path: 'Attendances', kind: 'ids left out', after: 0, times: 1 },
    {
      do: 'synchronise',
      device: 0,
      during: { request: 0, steps: [{ do: 'enter', device: 0, school: 0, kind: 'Note', count: 1 }] },
    },
    mark('double mark'),
    { do: 'restart', device: 0 },
  ],
  'a colleague changes or deletes what an editor shows': [
    exam('grade', { exam: 1 }),
    synchronise(),
    exam('rename', { exam: 1, device: 1, meanwhile: 'colleague moves', isHeard: true }),
    exam('rename', { meanwhile: 'colleague deletes', isHeard: true }),
    homework('rename', { meanwhile: 'colleague explains', isHeard: true }),
    homework('rename', { school: 1, meanwhile: 'colleague deletes', isHeard: true }),
    edit('News', 'explains'),
    edit('Gallery', 'removes photo'),
    edit('Gallery', 'deletes', 1),
  ],
  'what was taken away comes from a phone that brings the whole record back': [
    homework('drop file'),
    synchronise(),
    homework('colleague deletes'),
    homework('rename', { device: 1 }),
    homework('drop file', { school: 1 }),
    synchronise(),
    homework('rename', { school: 1, device: 1, meanwhile: 'colleague deletes', isHeard: true }),
  ],
  'another school gets an unsent record while the first one is read': [
    exam('grade'),
    { ...synchronise(), during: { request: 0, steps: [exam('rename', { school: 1, meanwhile: 'colleague moves' })] } },
  ],
  'the service refuses single records': [
    exam('refuse grade'),
    exam('grade'),
    mark('refuse mark'),
    mark('absent'),
    mark('late', { bell: 1 }),
    synchronise(),
    exam('grade'),
    mark('absent'),
    mark('absent', { bell: 1 }),
    synchronise(),
  ],
  'a record is taken back while the service refuses its list': [
    { do: 'enter', device: 0, school: 0, kind: 'Note', count: 2 },
    { do: 'bad record', device: 0, at: 0 },
    { do: 'synchronise', device: 0, during: { request: 0, steps: [{ do: 'take back sent', at: 1 }] } },
  ],
  'a student moves to the other class of an exam': [
    exam('add class', { school: 1 }),
    exam('grade', { school: 1 }),
    exam('grade', { school: 1, pupil: 1 }),
    exam('grade', { school: 1, pupil: 2 }),
    synchronise(),
    office('moves a student', 1),
    { do: 'download again', device: 0 },
    exam('grade', { school: 1, pupil: 3 }),
  ],
  'a step of the base data fails for one school, which then begins a semester': [
    homework('add class', { school: 1 }),
    mark('late', { school: 1 }),
    synchronise(),
    { do: 'trouble', path: 'GetAttendancesBySemesterID', kind: 'error 500', after: 0, times: 1 },
    { do: 'download again', device: 0, isRecent: true },
    { do: 'refresh', device: 0 },
    office('begins a semester', 0),
    { do: 'download again', device: 0, isRecent: true },
  ],
  'a school is between two semesters': [office('ends a semester', 0), exam('colleague grades', { school: 1 })],
}
