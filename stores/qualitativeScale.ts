import { colors } from '../config/colors'
import type { TextKey } from '../texts/fa'
import { t } from '../texts/translator'

export const qualitativeGradeTypes = {
  BEST: 'best',
  GOOD: 'good',
  WEAK: 'weak',
  NEED_MORE_TRY: 'needMoreTry',
} as const

export type QualitativeGradeType = (typeof qualitativeGradeTypes)[keyof typeof qualitativeGradeTypes]

interface Band {
  type: QualitativeGradeType
  /** The score that choosing the band writes; scores from here up to the next band read as this band. */
  score: number
  name: TextKey
  color: string
}

/** The bands' scores stand on this scale, whatever maximum an exam has. */
export const qualitativeMaxScore = 20

/** The best band first. */
export const qualitativeBands: readonly Band[] = [
  { type: 'best', score: 18, name: 'grade_qualitative_best', color: colors.color_qualitativeGrade_best },
  { type: 'good', score: 15, name: 'grade_qualitative_good', color: colors.color_qualitativeGrade_good },
  { type: 'weak', score: 10, name: 'grade_qualitative_weak', color: colors.color_qualitativeGrade_weak },
  {
    type: 'needMoreTry',
    score: 0,
    name: 'grade_qualitative_needTryMore',
    color: colors.color_qualitativeGrade_needTryMore,
  },
]

const bandOfType = (type?: string | null) => qualitativeBands.find((band) => band.type === type)

function bandOfScore(score?: number | null) {
  if (score == null || Number.isNaN(score)) return undefined
  return qualitativeBands.find((band) => score >= band.score) ?? qualitativeBands.at(-1)
}

export const GetQualitativeScoreByType = (type?: string | null) => bandOfType(type)?.score
export const GetQualitativeTypeByScore = (score?: number | null) => bandOfScore(score)?.type
export const GetQualitativeNameByType = (type?: string | null) => bandOfType(type)?.name
export const GetQualitativeColorByType = (type?: string | null) => bandOfType(type)?.color

/** The band's name in the current language. */
export function GetQualitativeNameByScore(score?: number | null) {
  const band = bandOfScore(score)
  return band && t(band.name)
}
