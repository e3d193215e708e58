/*
 * Maps the screen keys of the class book's records to their components, so the navigation can take
 * them as one object.
 */
import { screensKey } from '../../../config/routes'
import { DisciplinaryLightBox } from './DisciplinaryLightBox'
import { NoteLightBox } from './NoteLightBox'
import { StudentDisciplinary } from './StudentDisciplinary'
import { StudentOrClassNotes } from './StudentOrClassNotes'

export const recordScreens = {
  [screensKey.StudentDisciplinary]: StudentDisciplinary,
  [screensKey.DisciplinaryLightBox]: DisciplinaryLightBox,
  [screensKey.StudentOrClassNotes]: StudentOrClassNotes,
  [screensKey.NoteLightBox]: NoteLightBox,
}
