import { GradeQuery } from './gradeQuery'
import { gradeRules } from './gradeRules'
import {
  GetQualitativeColorByType,
  GetQualitativeNameByScore,
  GetQualitativeNameByType,
  GetQualitativeScoreByType,
  GetQualitativeTypeByScore,
} from './qualitativeScale'

export const Grade = {
  ...GradeQuery,
  ...gradeRules,
  GetQualitativeColorByType,
  GetQualitativeNameByScore,
  GetQualitativeNameByType,
  GetQualitativeScoreByType,
  GetQualitativeTypeByScore,
}
