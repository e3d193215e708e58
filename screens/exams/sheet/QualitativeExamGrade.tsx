import { Grade } from '../../../stores/grade'
import type { QualitativeGradeType } from '../../../stores/qualitativeScale'
import { fullName } from '../../../utils/fullName'
import { LevelButtons } from '../../common/LevelButtons'
import type { PageProps } from './GradePager'

/** The levels for a student's grade; the one that is chosen already is taken back. */
export function QualitativeExamGrade({ student, enter }: PageProps) {
  const pressLevel = (level: QualitativeGradeType) => {
    const GradeType = student.GradeType === level ? undefined : level
    enter(student, { Grade: Grade.GetQualitativeScoreByType(GradeType), GradeType, IsAbsent: 0 })
  }
  return <LevelButtons selected={student.GradeType} studentName={fullName(student)} onPress={pressLevel} />
}
