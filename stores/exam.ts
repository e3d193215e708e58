import { db } from '../database/db'
import { not } from '../database/filter'
import type { ToStore } from '../database/tables'
import { EXAM, type ExamModel } from '../database/tables/exam'
import type { ExamClassModel } from '../database/tables/examClass'
import type { ExamTypeModel } from '../database/tables/examType'
import type { TextKey } from '../texts/fa'
import { exam_add_alert_examCancel, exam_add_alert_futureExam, examPreview_gradesOfDeleted } from '../texts/keys'
import { GetCurrentDate } from '../utils/dates'
import { createFinder } from '../utils/finder'
import { ownChange } from './common/changes'
import type { ClassChoices } from './common/classLinks'
import { storeDownloaded } from './common/downloads'
import { writtenKind } from './common/kinds'
import { storeLinks } from './common/links'
import { live, orNothing } from './common/lists'
import { changeOf, deletionOf, takeBack, storeOwn } from './common/ownRecords'
import { tryToStore } from './common/saving'
import { Course } from './course'
import {
  examSheet,
  gradeOf,
  hasGrades,
  hasHigherGrades,
  hasUnsentGrades,
  isGradedIn,
  otherGrades,
  updateUnsentGrades,
} from './examSheet'

const { CancellExam, Done, FutureExam, None, PastExam } = EXAM.EXAM_STATUS

/** An exam as the server sends it, with its type. */
type ExamRecord = ToStore<'Exam'> & { ExamType?: ToStore<'ExamType'> | null }

/** An exam with its type, also with one that the school has dropped since. */
type ExamWithType = ExamModel & { readonly ExamType?: ExamTypeModel }

/** An exam as it stands today: from its day on it counts as past, without anything being written for that. */
function asOfToday(exam: ExamModel): ExamWithType {
  const hasCome = exam.Status === FutureExam && exam.StartDate && exam.StartDate.slice(0, 10) <= GetCurrentDate(2)
  const Status = hasCome ? PastExam : exam.Status
  return { ...exam, Status, ExamType: db.get('ExamType', exam.FK_ExamType) }
}

/** The exams that a class sits, the latest day first. */
function examsOfClass(classID: number, searchText = '') {
  const links = db.live('ExamClass', { FK_ClassID: classID })
  const ids = links.flatMap(({ FK_ClientExamID }) => FK_ClientExamID ?? [])
  const exams = db.QueryByMultiFilter('Exam', [{ ClientExamID: ids, IsDeleted: not(true) }], 'StartDate')
  const isFound = createFinder(searchText)
  return exams.filter(({ Name }) => isFound(Name)).map(asOfToday)
}

/**
 * An exam as one of its classes sees it. Its grades are final once the server has all of them; a class that was never
 * graded can still be, also after another one.
 */
const forClass = (exam: ExamWithType, classID: number) => {
  const isGraded = exam.Status === Done && isGradedIn(exam, classID)
  return { ...exam, isGraded, isClosed: isGraded && exam.IsSync === true && !hasUnsentGrades(exam, classID) }
}

/** An exam in the editor: the record and its links as they were when it opened. */
interface EditedExam {
  exam: ExamModel
  links: readonly ExamClassModel[]
}

/** Changes a stored exam, deleted or not; false when there is none. */
const change = (deviceID: number, fields: Pick<ToStore<'Exam'>, 'IsCancel' | 'Status'>) =>
  storeOwn('Exam', db.get('Exam', deviceID) ? [{ ClientExamID: deviceID, ...fields }] : []).length > 0

export const Exam = {
  ...writtenKind('Exam'),

  Insert: (exams: readonly ExamRecord[]) =>
    db.write(() => {
      const types = exams.flatMap(({ ExamType }) => (ExamType?.ExamTypeID ? [ExamType] : []))
      db.InsertItems('ExamType', types)
      storeDownloaded('Exam', exams)
    }),

  InsertClientExams: (exams: readonly ToStore<'Exam'>[]) => void storeOwn('Exam', exams),

  GetBySearchAndClassID: (classID: number, searchText?: string) =>
    examsOfClass(classID, searchText).map((exam) => ({
      ...forClass(exam, classID),
      CourseName: Course.GetByCourseID(exam.FK_CourseID)?.Name ?? '',
    })),
  GetByClassID: (classID: number) => orNothing(examsOfClass(classID)),
  GetBySemesterID: (semesterID: number) => orNothing(db.live('Exam', { FK_SemesterID: semesterID }).map(asOfToday)),

  /** An exam with a row for each student of a class, in which the grades are entered. */
  GetExamStudents(deviceID: number, classID: number, semesterID: number) {
    const exam = live(db.get('Exam', deviceID))
    return examSheet(exam && forClass(asOfToday(exam), classID), classID, semesterID)
  },
  GetOtherGrades: otherGrades,
  hasGrades,
  gradeOf,

  /** Why nobody takes grades for an exam at present. */
  obstacleToGrades(exam: ExamModel): TextKey | undefined {
    const { IsDeleted, Status } = asOfToday(exam)
    if (IsDeleted) return examPreview_gradesOfDeleted
    if (Status === CancellExam) return exam_add_alert_examCancel
    return Status === FutureExam ? exam_add_alert_futureExam : undefined
  },

  /** Whether the exam, as it is going to be, leaves no room for a grade that it has got. */
  hasHigherGrades: (exam: ExamModel) => hasHigherGrades(asOfToday(exam)),

  /** Stores an exam and what was decided about its classes, all of it or nothing; false when the device is full. */
  saveExam: (fields: ToStore<'Exam'>, classes: ClassChoices, edited?: EditedExam) =>
    tryToStore(() => {
      const deletedOn = edited && deletionOf('Exam', edited.exam)
      const own = edited ? changeOf('Exam', edited.exam, fields) : fields
      const isGraded = db.get('Exam', own.ClientExamID)?.Status === Done // It stays so, whatever day is chosen now.
      const [exam] = storeOwn('Exam', [isGraded ? { ...own, Status: Done } : own])
      if (exam) updateUnsentGrades(asOfToday(exam))
      storeLinks('ExamClass', {
        of: 'FK_ClientExamID',
        id: exam?.ClientExamID,
        column: 'FK_ClassID',
        choices: classes,
        create: (FK_ClassID) => ({ FK_ClientExamID: exam?.ClientExamID, FK_ClassID }),
        seen: edited?.links,
        deletedOn,
      })
    }),

  /** Leaves the date of the last change as it is. */
  ChangeStatus: (ClientExamID: number, Status: number) =>
    db.get('Exam', ClientExamID) &&
    db.InsertItem('Exam', { ClientExamID, ...ownChange('Exam', db.get('Exam', ClientExamID), { Status }) }),
  CancelExam: (deviceID: number) => change(deviceID, { IsCancel: EXAM.EXAM_ISCANCEL.True, Status: CancellExam }),
  CancelNotExam: (deviceID: number) => change(deviceID, { IsCancel: EXAM.EXAM_ISCANCEL.False, Status: None }),
  DeleteExam: (deviceID: number) => takeBack('Exam', db.query('Exam', { ClientExamID: deviceID })),

  GetLastClientExamID: () => db.greatestKey('Exam'),
  // These two give the record itself, also a deleted one.
  IsExistByClientExamID: (deviceID: number) => db.get('Exam', deviceID),
  IsExistByExamID: (serverID: number) => db.with('Exam', 'ExamID', serverID)[0],
}
