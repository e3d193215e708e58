import type { QualitativeGradeType } from './qualitativeScale'

/**
 * One student's row while grades are being entered, for a class or for an exam. "Old" is what was stored when the row
 * was built, "new" what has been typed or chosen since.
 */
export interface StudentClassGrade {
  StudentID: number
  GradeID?: number | null
  ClientGradeID?: number | null
  FirstName?: string | null
  LastName?: string | null
  ImageUrl?: string | null
  /** The average on the scale of 20 and the latest grade; only in a class's list. */
  Avg?: number | null
  LastGrade?: number | null
  /** The score to be saved; a typed 0 is a score, empty is none. */
  Grade?: number | string | null
  OldGrade?: number | null
  NewGrade?: number | string | null
  GradeType?: QualitativeGradeType | null
  OldGradeType?: QualitativeGradeType | null
  NewGradeType?: QualitativeGradeType | null
  IsAbsent?: number | null
  OldIsAbsent?: number | null
  IsDeleted?: boolean | null
  MaxScore?: number | null
  ScoreInputType?: number | null
  ScoreOutputType?: number | null
  IsNegatived?: boolean | null
  FK_SchoolID?: number | null
  IsSync?: boolean | null
  Status?: number | null
  FirstNameNumberOrder?: string | null
  LastNameNumberOrder?: string | null
  /** The row opens the box with a description instead of choosing at once. */
  isDescriptionRecord?: boolean
  isFastRecord?: boolean
}
