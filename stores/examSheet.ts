import { db } from '../database/db'
import { not } from '../database/filter'
import type { ExamModel } from '../database/tables/exam'
import type { ExamTypeModel } from '../database/tables/examType'
import { GRADE, type GradeModel } from '../database/tables/grade'
import type { StudentModel } from '../database/tables/student'
import { storeOwn } from './common/ownRecords'
import { ExamType } from './examType'
import { GetQualitativeTypeByScore, qualitativeMaxScore } from './qualitativeScale'
import type { StudentClassGrade } from './studentClassGrade'
import { findStudents, inNameOrder, isInClass } from './students'

const absent = 1
const recentGrades = 3

/** The exam of a grade sheet. */
export type SheetExam = Pick<ExamModel, 'ClientExamID' | 'ExamID' | 'FK_ExamType' | 'FK_CourseID' | 'MaxScore'> & {
  readonly ExamType?: Pick<ExamTypeModel, 'ScoreInputType' | 'ScoreOutputType'>
}

/** An exam without a type is marked in words too, which have a scale of their own. */
export const maximumOf = ({ ExamType: type, MaxScore }: SheetExam) =>
  type?.ScoreInputType === GRADE.SCORETYPE.QUANTITATIVE ? MaxScore : qualitativeMaxScore

/** What each grade repeats of its exam. */
export const repeatedInGrades = (exam: SheetExam) => ({
  FK_CourseID: exam.FK_CourseID,
  FK_ExamType: exam.FK_ExamType,
  ScoreInputType: exam.ExamType?.ScoreInputType,
  ScoreOutputType: exam.ExamType?.ScoreOutputType,
  MaxScore: maximumOf(exam),
})

const gradesOf = (exam: SheetExam) =>
  db.with('Grade', 'FK_ClientExamID', exam.ClientExamID).filter(({ IsExam, IsDeleted }) => IsExam && !IsDeleted)

export const gradeOf = (exam: SheetExam, studentID: number) =>
  gradesOf(exam).find(({ FK_StudentID }) => FK_StudentID === studentID)

const unsentGrades = (exam: SheetExam) => gradesOf(exam).filter(({ IsSync }) => !IsSync)

/** Whether a grade that waits to be sent is above the maximum of its exam. */
export function hasHigherGrades(exam: SheetExam) {
  const maximum = maximumOf(exam) ?? Infinity
  return unsentGrades(exam).some(({ Score }) => Math.abs(Score ?? 0) > maximum)
}

/** After an exam was changed: the grades that wait to be sent say the same. */
export const updateUnsentGrades = (exam: SheetExam) =>
  storeOwn(
    'Grade',
    unsentGrades(exam).map(({ ClientGradeID }) => ({ ClientGradeID, ...repeatedInGrades(exam) })),
  )

/** Grades of those who sit an exam with a class. */
function gradesInClass(exam: ExamModel, classID: number) {
  const members = (findStudents(classID) ?? []).filter((student) => isInClass(student, classID))
  const ids = new Set(members.map(({ StudentID }) => StudentID))
  return { members, grades: gradesOf(exam).filter(({ FK_StudentID }) => ids.has(FK_StudentID ?? 0)) }
}

/** Whether a class has been graded: most of it. Single students may have brought their grades from another class. */
export function isGradedIn(exam: ExamModel, classID: number) {
  const { members, grades } = gradesInClass(exam, classID)
  return grades.length > members.length / 2
}

export const hasGrades = (exam: ExamModel, classID: number) => gradesInClass(exam, classID).grades.length > 0

/** A grade that the service hasn't taken yet can still be corrected. */
export const hasUnsentGrades = (exam: ExamModel, classID: number) =>
  gradesInClass(exam, classID).grades.some(({ IsSync }) => !IsSync)

/** A student's latest grades in other exams of the course, to compare with. */
export const otherGrades = (
  exam: Pick<ExamModel, 'ClientExamID' | 'FK_CourseID'>,
  semesterID: number,
  studentID: number,
) =>
  db
    .QueryByMultiFilter(
      'Grade',
      [
        {
          FK_StudentID: studentID,
          FK_SemesterID: semesterID,
          FK_CourseID: exam.FK_CourseID,
          IsExam: true,
          IsDeleted: not(true),
          IsAbsent: not(absent),
          FK_ClientExamID: not(exam.ClientExamID),
          ScoreInputType: GRADE.SCORETYPE.QUANTITATIVE,
        },
      ],
      'ClientGradeID',
      recentGrades,
    )
    .map((grade) => ({ ...grade, ExamType: ExamType.GetByExamTypeID(grade.FK_ExamType) }))

function sheetRow(student: StudentModel, grade: GradeModel | undefined): StudentClassGrade {
  const score = grade?.IsAbsent === absent ? undefined : grade?.Score
  const scoreType = GetQualitativeTypeByScore(score)
  const { StudentID, FK_SchoolID, FirstName, LastName, FirstNameNumberOrder, LastNameNumberOrder, ImageUrl } = student
  return {
    StudentID,
    FK_SchoolID,
    FirstName,
    LastName,
    FirstNameNumberOrder,
    LastNameNumberOrder,
    ImageUrl,
    ClientGradeID: grade?.ClientGradeID,
    IsSync: grade?.IsSync,
    Status: grade?.Status,
    IsAbsent: grade?.IsAbsent ?? 0,
    OldIsAbsent: grade?.IsAbsent ?? 0,
    IsNegatived: grade?.IsNegatived ?? false,
    Grade: score,
    OldGrade: score,
    NewGrade: score,
    GradeType: scoreType,
    OldGradeType: scoreType,
    NewGradeType: scoreType,
    IsDeleted: false,
  }
}

/**
 * The grade sheet of an exam for one of its classes: its students, also those without a grade. Who has left the class or
 * the school is on it with a grade only, and not at all when the new class sits the exam, too.
 */
export function examSheet<Exam extends ExamModel>(exam: Exam | undefined, classID: number, semesterID: number) {
  if (!exam) return { Exam: undefined, StudentList: [] }
  const grades = new Map(
    gradesOf(exam)
      .filter(({ FK_SemesterID }) => FK_SemesterID === semesterID)
      .map((grade) => [grade.FK_StudentID, grade]),
  )
  const classIDs = db
    .live('ExamClass', { FK_ClientExamID: exam.ClientExamID })
    .flatMap(({ FK_ClassID }) => FK_ClassID ?? [])
  const isGradedHere = (student: StudentModel) =>
    grades.has(student.StudentID) && !classIDs.some((id) => isInClass(student, id))
  const students = (classID && findStudents(classID)) || []
  return {
    Exam: exam,
    StudentList: inNameOrder(students)
      .filter((student) => isInClass(student, classID) || isGradedHere(student))
      .map((student) => sheetRow(student, grades.get(student.StudentID))),
  }
}
