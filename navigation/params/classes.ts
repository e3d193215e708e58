import { screensKey } from '../../config/routes'

/** What the screens of this group are opened with. */
export interface ClassesParams {
  [screensKey.ClassesManagePages.Classes]: object | undefined
  [screensKey.ClassesManagePages.StudentProfile]: object | undefined
  [screensKey.ClassesManagePages.AddEditClass]: object | undefined
  [screensKey.ClassesManagePages.ClassStudents]: object | undefined
  [screensKey.ClassesManagePages.AssignStudentsToClass]: object | undefined
  [screensKey.ChooseClassImageLightBox]: object | undefined
  [screensKey.InviteParentLightBox]: object | undefined
  [screensKey.IsExistStudentLightBox]: object | undefined
}
