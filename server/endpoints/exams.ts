/*
 * Builds the calls that download and upload exams, their links to classes and grades, and the
 * download of exam types. The factories from `common` return functions that take the user id and
 * the token, followed by a semester id for a download or by the unsent rows for an upload.
 * Downloads hand their records to the `Insert` of a store; uploads are given no such function.
 */
import { ApiLabel } from '../../config/constants'
import { Exam } from '../../stores/exam'
import { ExamClass } from '../../stores/examClass'
import { ExamType } from '../../stores/examType'
import { Grade } from '../../stores/grade'
import { pagedDownload } from '../records'
import { rowsUpload, semesterDownload } from './common'

export const exam_response = { examSuccess: 'examSuccess', examError: 'examError' } as const
export const examClass_response = { examClassSuccess: 'examClassSuccess', examClassError: 'examClassError' } as const
export const examType_response = { examTypeSuccess: 'examTypeSuccess', examTypeError: 'examTypeError' } as const
export const grade_response = { gradeSuccess: 'gradeSuccess', gradeError: 'gradeError' } as const

/**
 * Evaluated once, when the module loads.
 */
const v1 = ApiLabel()

export const callGetExam = semesterDownload(exam_response, 'Exam', `${v1}Exam/GetExamsBySemesterID`, Exam.Insert)
export const callPostExams = rowsUpload(exam_response, 'Exam', `${v1}Exam/PostExams`)

/** The links between exams and classes. */
export const callGetExamClass = semesterDownload(
  examClass_response,
  'ExamClass',
  `${v1}ExamSchoolClass/GetExamSchoolClassBySemesterID`,
  ExamClass.Insert,
)
export const callPostExamClass = rowsUpload(
  examClass_response,
  'ExamClass',
  `${v1}ExamSchoolClass/PostExamSchoolClasses`,
)

export const callGetGrade = semesterDownload(grade_response, 'Grade', `${v1}Grade/GetGradesBySemesterID`, Grade.Insert)
export const callPostGrades = rowsUpload(grade_response, 'Grade', `${v1}Grade/PostGrades`)

/**
 * Exam types are asked for without a semester, hence `pagedDownload` directly.
 */
export const callGetExamType = (userID: number, token: string) =>
  pagedDownload(examType_response, {
    table: 'ExamType',
    call: { userID, token, path: `${v1}ExamType/GetExamTypes` },
    store: ExamType.Insert,
  })
