import { db } from '../database/db'
import { where } from '../database/filter'
import type { ExamModel } from '../database/tables/exam'
import { GRADE, type GradeModel } from '../database/tables/grade'
import type { StudentModel } from '../database/tables/student'
import { ExamType } from './examType'
import { GetQualitativeTypeByScore } from './qualitativeScale'
import type { StudentClassGrade } from './studentClassGrade'
import { findStudents, inNameOrder } from './students'

const absent = 1
const recentGrades = 3

/** A student's latest grades in other exams of the course, to compare with. */
const otherGrades = (exam: ExamModel, semesterID: number, studentID: number) =>
  db
    .QueryByMultiFilter(
      'Grade',
      [
        where`FK_StudentID = ${studentID} and FK_SemesterID = ${semesterID} and FK_CourseID = ${exam.FK_CourseID}
          and IsExam = true and IsDeleted != true and IsAbsent != ${absent}
          and FK_ClientExamID != ${exam.ClientExamID} and ScoreInputType = ${GRADE.SCORETYPE.QUANTITATIVE}`,
      ],
      'ClientGradeID',
      recentGrades,
    )
    .map((grade) => ({ ...grade, ExamType: ExamType.GetByExamTypeID(grade.FK_ExamType) }))

function sheetRow(
  student: StudentModel,
  grade: GradeModel | undefined,
  GradeList: readonly object[],
): StudentClassGrade {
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
    IsNegatived: grade?.IsNegatived ?? false,
    Grade: score,
    OldGrade: score,
    NewGrade: score,
    GradeType: scoreType,
    OldGradeType: scoreType,
    NewGradeType: scoreType,
    GradeList,
    IsDeleted: false,
  }
}

/** The grade sheet of an exam for one of its classes: every student who has ever been in it, also without a grade. */
export function examSheet<Exam extends ExamModel>(exam: Exam | undefined, classID: number, semesterID: number) {
  if (!exam) return { Exam: undefined, StudentList: [] }
  const ofExam = db.query(
    'Grade',
    where`FK_ClientExamID = ${exam.ClientExamID} and FK_SemesterID = ${semesterID}
      and IsExam = true and IsDeleted != true`,
  )
  const students = (classID && findStudents(classID)) || []
  return {
    Exam: exam,
    StudentList: inNameOrder(students).map((student) =>
      sheetRow(
        student,
        ofExam.find(({ FK_StudentID }) => FK_StudentID === student.StudentID),
        otherGrades(exam, semesterID, student.StudentID),
      ),
    ),
  }
}
