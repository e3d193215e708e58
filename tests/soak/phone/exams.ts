import { db } from '../../../database/db'
import { fieldsOf, formOf } from '../../../screens/exams/examForm'
import type { ClassChoices } from '../../../stores/common/classLinks'
import { live } from '../../../stores/common/lists'
import { Exam } from '../../../stores/exam'
import { ExamClass } from '../../../stores/examClass'
import { Grade } from '../../../stores/grade'
import { differences } from '../../../utils/differences'

const find = (examID: number) => live(db.with('Exam', 'ExamID', examID)[0])

/** The planned exams of one phone, and their grade sheets. */
export const examsOn = (userID: number) => ({
  /** The sheet of a class as it opens; nothing where the phone has no such exam. */
  openSheet(examID: number, classID: number, semesterID: number) {
    const exam = find(examID)
    const sheet = exam && Exam.GetExamStudents(exam.ClientExamID, classID, semesterID)
    if (!sheet?.Exam) return undefined
    const { Exam: shown, StudentList } = sheet
    return {
      isClosed: shown.isClosed,
      students: StudentList.map(({ StudentID }) => StudentID),
      graded: StudentList.filter(({ ClientGradeID }) => ClientGradeID).length,
      /** False when the device is full. */
      grade: (studentID: number, score: number) =>
        Grade.InsertExamGrade(
          StudentList.filter(({ StudentID }) => StudentID === studentID).map((row) => ({
            ...row,
            Grade: score,
            IsAbsent: 0,
          })),
          shown,
          semesterID,
          userID,
        ) === 1,
    }
  },

  /** The exam in its editor; what this gives saves it, and tells whether it could. Graded exams have no editor. */
  edit(examID: number) {
    const exam = find(examID)
    if (!exam || exam.Status === 4) return undefined
    const links = ExamClass.GetExamClassByClientExamID(exam.ClientExamID)
    const form = formOf(exam, links, 0)
    return (title: string, choices: ClassChoices) => {
      const fields = differences(fieldsOf(form), fieldsOf({ ...form, title }))
      return Exam.saveExam(fields, choices, { exam, links })
    }
  },

  isUnsent: (examID: number) => db.notSynced('Exam').some(({ ExamID }) => ExamID === examID),
  isClassUnsent: (examID: number, classID: number) =>
    db.notSynced('ExamClass').some(({ FK_ExamID, FK_ClassID }) => FK_ExamID === examID && FK_ClassID === classID),
  isGradeUnsent: (examID: number, studentID: number) =>
    db.notSynced('Grade').some(({ FK_ExamID, FK_StudentID }) => FK_ExamID === examID && FK_StudentID === studentID),
})
