import { ApiLabel } from '../../config/constants'
import { Exam } from '../../stores/exam'
import { ExamClass } from '../../stores/examClass'
import { ExamType } from '../../stores/examType'
import { Grade } from '../../stores/grade'
import { pagedDownload } from '../records'
import type { UserID } from '../request'
import { rowsUpload, semesterDownload } from './downloads'

export const exam_response = { examSuccess: 'examSuccess', examError: 'examError' } as const
export const examClass_response = { examClassSuccess: 'examClassSuccess', examClassError: 'examClassError' } as const
export const examType_response = { examTypeSuccess: 'examTypeSuccess', examTypeError: 'examTypeError' } as const
export const grade_response = { gradeSuccess: 'gradeSuccess', gradeError: 'gradeError' } as const

const examTypes = { success: exam_response.examSuccess, error: exam_response.examError }
const linkTypes = { success: examClass_response.examClassSuccess, error: examClass_response.examClassError }
const gradeTypes = { success: grade_response.gradeSuccess, error: grade_response.gradeError }

const v1 = ApiLabel()

export const callGetExam = semesterDownload(examTypes, 'Exam', `${v1}Exam/GetExamsBySemesterID`, Exam.Insert)
export const callPostExams = rowsUpload(examTypes, 'Exam', `${v1}Exam/PostExams`)

/** The links between exams and classes. */
export const callGetExamClass = semesterDownload(
  linkTypes,
  'ExamClass',
  `${v1}ExamSchoolClass/GetExamSchoolClassBySemesterID`,
  ExamClass.Insert,
)
export const callPostExamClass = rowsUpload(linkTypes, 'ExamClass', `${v1}ExamSchoolClass/PostExamSchoolClasses`)

export const callGetGrade = semesterDownload(gradeTypes, 'Grade', `${v1}Grade/GetGradesBySemesterID`, Grade.Insert)
export const callPostGrades = rowsUpload(gradeTypes, 'Grade', `${v1}Grade/PostGrades`)

export const callGetExamType = (userID: UserID, token: string) =>
  pagedDownload(
    { success: examType_response.examTypeSuccess, error: examType_response.examTypeError },
    { table: 'ExamType', call: { userID, token, path: `${v1}ExamType/GetExamTypes` }, store: ExamType.Insert },
  )
