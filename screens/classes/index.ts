import { screensKey } from '../../config/routes'
import { AddEditClass } from './AddEditClass'
import { AssignStudentsToClass } from './AssignStudentsToClass'
import { Classes } from './Classes'
import { ClassStudents } from './ClassStudents'
import { ImageLightBox } from './ImageLightBox'
import { InviteParentLightBox } from './InviteParentLightBox'
import { IsExistStudentLightBox } from './IsExistStudentLightBox'
import { StudentProfile } from './StudentProfile'

const { ClassesManagePages } = screensKey

export const classesScreens = {
  [ClassesManagePages.Classes]: Classes,
  [ClassesManagePages.AddEditClass]: AddEditClass,
  [ClassesManagePages.ClassStudents]: ClassStudents,
  [ClassesManagePages.AssignStudentsToClass]: AssignStudentsToClass,
  [ClassesManagePages.StudentProfile]: StudentProfile,
  [screensKey.ChooseClassImageLightBox]: ImageLightBox,
  [screensKey.InviteParentLightBox]: InviteParentLightBox,
  [screensKey.IsExistStudentLightBox]: IsExistStudentLightBox,
}
