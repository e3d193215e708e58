import { GradeQuery } from './gradeQuery'
import { gradeRules } from './gradeRules'
import * as qualitativeScale from './qualitativeScale'

const {
  GetQualitativeScoreByType,
  GetQualitativeTypeByScore,
  GetQualitativeNameByScore,
  GetQualitativeNameByType,
  GetQualitativeColorByType,
} = qualitativeScale

export const Grade = {
  ...GradeQuery,
  ...gradeRules,
  GetQualitativeScoreByType,
  GetQualitativeTypeByScore,
  GetQualitativeNameByScore,
  GetQualitativeNameByType,
  GetQualitativeColorByType,
}
