import { screensKey } from '../../config/routes'
import type { ToStore } from '../../database/tables'
import type { AttendanceModel } from '../../database/tables/attendance'
import type { SessionTab } from '../../database/tables/capability'
import type { DISCIPLINARY, DisciplinaryModel } from '../../database/tables/disciplinary'
import type { GradeModel } from '../../database/tables/grade'
import type { NOTE } from '../../database/tables/note'
import type { StudentModel } from '../../database/tables/student'
import type { QualitativeGradeType } from '../../stores/qualitativeScale'
import type { StudentClassGrade } from '../../stores/studentClassGrade'

export interface ProcessParams {
  /** The tab to open. */
  currentProcess: SessionTab
  /** Called when the session closes; the second argument asks the home screen to read its notes again. */
  onGoBack?: (force?: undefined, notes?: true) => void
}

interface StudentAttendancesParams {
  studentID: number
  student: Partial<Pick<StudentModel, 'FirstName' | 'LastName' | 'ImageUrl'>>
}

interface AttendanceLightBoxParams {
  attendance: AttendanceModel
  studentID: number
  /** What the record says, as a finished line. */
  dateText: string
  /** Whether the teacher may answer. */
  isAccess: boolean
}

type GradedStudent = Pick<StudentClassGrade, 'StudentID' | 'FirstName' | 'LastName' | 'ImageUrl'>

interface StudentGradeParams {
  student: GradedStudent
  /** The school knows grades below zero. */
  isAccessAllowNegativeScore: boolean
}

/** A correction of a stored grade: what it doesn't name stays. */
export type GradeChange = Pick<ToStore<'Grade'>, 'Score' | 'MaxScore' | 'IsNegatived' | 'Description'>

export interface EditGradeParams {
  grade: GradeModel
  /** Stores the correction; false when that failed, and the box stays open then. */
  onPressSubmit: (change: GradeChange) => boolean
}

interface QualitativeGradeParams {
  student: GradedStudent
  /** The level that the teacher has pressed. */
  gradeType: QualitativeGradeType
}

/** A student with what the head of a page shows. */
export type StudentInHead = Pick<StudentModel, 'StudentID'> &
  Partial<Pick<StudentModel, 'FirstName' | 'LastName' | 'ImageUrl'>>

/** Praise or punishment. */
export type RemarkType = (typeof DISCIPLINARY.DISCIPLINARY_TYPE)['ENCOURAGE' | 'PUNISHMENT']

type DisciplinaryLightBoxParams = {
  student: StudentInHead
  /** Without it the record can only be read. */
  isAccess: boolean
} & (
  | { disciplinaryType: RemarkType; disciplinary?: undefined; isRemove?: undefined }
  /** The stored record to change or, with `isRemove`, to delete. */
  | { disciplinary: DisciplinaryModel; isRemove: boolean }
)

type NotesParams = {
  /** The teacher may write notes. */
  isAccess: boolean
  /** New notes are of the lesson's day; else of today. */
  isOfLesson?: boolean
  /** Called when the page is left. */
  onGoBack?: () => void
} & (
  | { pageType: typeof NOTE.NOTE_TYPE.STUDENT; student: StudentInHead }
  | { pageType: typeof NOTE.NOTE_TYPE.CLASS; classModel: { readonly ClassID: number } }
)

export interface NoteLightBoxParams {
  student: StudentInHead
  isAccess: boolean
  /** Whose description can be changed. */
  disciplinary?: DisciplinaryModel
}

/** What the screens of this group are opened with. */
export interface ClassBookParams {
  [screensKey.Process]: ProcessParams
  [screensKey.StudentGrade]: StudentGradeParams
  [screensKey.StudentAttendances]: StudentAttendancesParams
  [screensKey.StudentDisciplinary]: { student: StudentInHead }
  [screensKey.StudentOrClassNotes]: NotesParams
  /** Receives the typed minutes, and closes the box. */
  [screensKey.DelayTimeLightBox]: { onClickSubmit: (minutes: string) => void }
  [screensKey.AttendanceLightBox]: AttendanceLightBoxParams
  [screensKey.EditQuantitativeGradeLightBox]: EditGradeParams & { isAccessAllowNegativeScore: boolean }
  [screensKey.EditQualitativeGradeLightBox]: EditGradeParams
  [screensKey.QualitativeGradeLightBox]: QualitativeGradeParams
  [screensKey.DisciplinaryLightBox]: DisciplinaryLightBoxParams
  [screensKey.NoteLightBox]: NoteLightBoxParams
}
