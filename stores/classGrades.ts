import { db } from '../database/db'
import { not } from '../database/filter'
import { GRADE, grade_compare, type GradeModel } from '../database/tables/grade'

const scale = 20

/** Two decimals, halves away from zero. */
const rounded = (number: number) =>
  (Math.sign(number) * Math.round(Number((Math.abs(number) * 100).toPrecision(12)))) / 100

type Question = [studentID: number, courseID: number, semesterID: number, examTypeID: number]

/** A student's grades outside exams, the newest first. */
export const GetAllGrade = (...[studentID, courseID, semesterID, examTypeID]: Question) =>
  db.QueryByMultiFilter(
    'Grade',
    [
      {
        FK_StudentID: studentID,
        FK_CourseID: courseID,
        FK_SemesterID: semesterID,
        FK_ExamType: examTypeID,
        IsExam: false,
        IsDeleted: not(true),
      },
    ],
    'CreateDate',
  )

const quantitative = (...question: Question) =>
  GetAllGrade(...question).filter(({ ScoreInputType }) => ScoreInputType === GRADE.SCORETYPE.QUANTITATIVE)

export function GetCreateDateLastGrade(...question: Question) {
  const score = quantitative(...question)[0]?.Score
  return score === undefined ? undefined : rounded(score)
}

const onScale = ({ Score, MaxScore }: GradeModel) =>
  Score === undefined || !MaxScore ? [] : [(Score * scale) / MaxScore]

/** How a grade stands against an average; without an average, or as good as it, it counts as above. */
export function CompareWithAvg(grade: GradeModel, average: number | undefined) {
  const [score] = onScale(grade)
  const isBelow = score !== undefined && average !== undefined && rounded(score) < average
  return isBelow ? grade_compare.Smaller : grade_compare.Bigger
}

/** The average on the scale of 20. A grade without a maximum can't be compared and stays out. */
export function GetGradeAvg(...question: Question) {
  const scores = quantitative(...question).flatMap(onScale)
  return scores.length === 0 ? undefined : rounded(scores.reduce((sum, score) => sum + score, 0) / scores.length)
}
