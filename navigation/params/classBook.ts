import { screensKey } from '../../config/routes'

/** What the screens of this group are opened with. */
export interface ClassBookParams {
  [screensKey.Process]: object | undefined
  [screensKey.StudentGrade]: object | undefined
  [screensKey.StudentAttendances]: object | undefined
  [screensKey.StudentDisciplinary]: object | undefined
  [screensKey.StudentOrClassNotes]: object | undefined
  [screensKey.Dialog_choose_class]: object | undefined
  [screensKey.Dialog_calendar]: object | undefined
  [screensKey.WarningLightBox]: object | undefined
  [screensKey.DelayTimeLightBox]: object | undefined
  [screensKey.AttendanceLightBox]: object | undefined
  [screensKey.EditQuantitativeGradeLightBox]: object | undefined
  [screensKey.EditQualitativeGradeLightBox]: object | undefined
  [screensKey.QualitativeGradeLightBox]: object | undefined
  [screensKey.DisciplinaryLightBox]: object | undefined
  [screensKey.NoteLightBox]: object | undefined
}
