import { screensKey } from '../../config/routes'
import type { ImagePack, ImagePack_Section, NewClassRecord } from '../../stores/class'
import type { getStudentTmpObject } from '../../stores/students'
import type { TextKey } from '../../texts/fa'
import type { EditorParams } from './common'

/** A class of the teacher's own, as the service sends it. */
export type OwnClass = NewClassRecord & { readonly ClassID: number }

/** A student of such a class. */
export interface OwnStudent {
  readonly StudentID: number
  readonly FirstName?: string | null
  readonly LastName?: string | null
  readonly ImageUrl?: string | null
  readonly HasParents?: boolean | null
  readonly CellphoneMother?: string | null
  readonly CellphoneFather?: string | null
  readonly ClassList?: readonly { readonly Name?: string | null }[] | null
}

/** The chosen picture, and all that were offered: handed back, they needn't be fetched again. */
interface PictureAnswer {
  image?: ImagePack
  imageList?: readonly ImagePack[]
}

/** What the screens of this group are opened with. */
export interface ClassesParams {
  /** A new teacher begins here, before the home screen. */
  [screensKey.ClassesManagePages.Classes]: { isNewTeacher?: boolean; onGoBack?: (isChanged: true) => void } | undefined
  [screensKey.ClassesManagePages.AddEditClass]: EditorParams<{ schoolClass: OwnClass }> & {
    onGoBack?: (edited?: { schoolClass: OwnClass }) => void
  }
  [screensKey.ClassesManagePages.ClassStudents]: { schoolClass: OwnClass; onGoBack?: () => void }
  [screensKey.ClassesManagePages.AssignStudentsToClass]: { schoolClass: OwnClass }
  [screensKey.ClassesManagePages.StudentProfile]: { student: OwnStudent }
  [screensKey.ChooseClassImageLightBox]: {
    title: TextKey
    imageType?: (typeof ImagePack_Section)[keyof typeof ImagePack_Section]
    imageList?: readonly ImagePack[]
    onGoBack: (answer: PictureAnswer) => void
  }
  [screensKey.InviteParentLightBox]: {
    student: OwnStudent
    /** The numbers are new, and were typed where the box was opened. */
    isDisableTextInput?: boolean
    /** After the invitation. */
    onGoBack?: () => void
  }
  [screensKey.IsExistStudentLightBox]: {
    newStudent: ReturnType<typeof getStudentTmpObject>
    /** Who is registered already and may be the same person. */
    studentList?: readonly OwnStudent[]
    schoolClass: OwnClass
    onGoBack: () => void
  }
}
