/*
 * Pairs four screen keys with their components for the class book's table to spread in;
 * StudentGrades opens two of them through the same keys.
 */
import { screensKey } from '../../../config/routes'
import { EditQualitativeGrade } from './EditQualitativeGrade'
import { EditQuantitativeGrade } from './EditQuantitativeGrade'
import { QualitativeGradeLightBox } from './QualitativeGradeLightBox'
import { StudentGrades } from './StudentGrades'

export const gradeScreens = {
  [screensKey.StudentGrade]: StudentGrades,
  [screensKey.EditQuantitativeGradeLightBox]: EditQuantitativeGrade,
  [screensKey.EditQualitativeGradeLightBox]: EditQualitativeGrade,
  [screensKey.QualitativeGradeLightBox]: QualitativeGradeLightBox,
}
