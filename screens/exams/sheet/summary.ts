import { EXAM } from '../../../database/tables/exam'
import { examTypes } from '../../../stores/examType'
import { Grade } from '../../../stores/grade'
import { GetQualitativeNameByScore } from '../../../stores/qualitativeScale'
import type { StudentClassGrade } from '../../../stores/studentClassGrade'
import { readNumber } from '../../../utils/digits'

/** How the grades of an exam are shown. */
type Output = number | null | undefined

export const scoreOf = ({ Grade: typed }: StudentClassGrade) => readNumber(String(typed ?? ''))

/** A score as a number or, where the exam's type says so, in words. */
export const scoreText = (score: number | undefined, output: Output) =>
  output === examTypes.QUANTITATIVE ? String(score ?? '-') : (GetQualitativeNameByScore(score) ?? '-')

const isAbsent = (row: StudentClassGrade) => row.IsAbsent === 1

/** A stored grade without a score is final once the exam is done, unless its score has just been taken away. */
const isSettled = (row: StudentClassGrade) =>
  isAbsent(row) ||
  scoreOf(row) !== undefined ||
  (row.IsSync === true && row.Status === EXAM.EXAM_STATUS.Done && !Grade.IsExamGradeChanged(row))

/** What has been entered in a grade sheet, and for whom nothing has. */
export function summaryOf(rows: readonly StudentClassGrade[], output: Output) {
  const scores = rows.filter((row) => !isAbsent(row)).flatMap((row) => scoreOf(row) ?? [])
  const mean = scores.reduce((sum, score) => sum + score, 0) / scores.length
  const average = output === examTypes.QUANTITATIVE ? mean.toFixed(2) : scoreText(mean, output)
  return {
    results: rows.filter(isSettled),
    missing: rows.filter((row) => !isSettled(row)),
    absentees: rows.filter(isAbsent).length,
    average: scores.length > 0 ? average : '-',
  }
}
