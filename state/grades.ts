import type { ExamModel } from '../database/tables/exam'
import type { ExamTypeModel } from '../database/tables/examType'
import type { CourseEntry } from '../stores/course'
import type { StudentClassGrade } from '../stores/studentClassGrade'
import { flag, text } from '../utils/reading'
import { types } from './actionTypes'
import * as read from './readers'
import { sliceReducer } from './slice'
import type { CurrentBell, CurrentClass, CurrentDate, CurrentSchool } from './userData'

type ChosenCourse = Partial<CourseEntry>
type ChosenExamType = Partial<Pick<ExamTypeModel, 'ExamTypeID' | 'Name' | 'ScoreInputType'>>

/** What a list of grades belongs to. */
export interface GradeListOwner {
  school?: CurrentSchool
  semesterID?: number
  schoolClass?: CurrentClass
  bell?: CurrentBell
  course?: ChosenCourse
  examType?: ChosenExamType
  date?: CurrentDate
}

/** What is being typed on the quick-grade tab: it outlives the screen and the process until it is saved. */
export interface ClassGrade {
  classGradeStudentSearchText?: string
  classGradeExamType?: ChosenExamType
  classGradeMaxScore?: string
  classGradeCourse?: ChosenCourse
  classGradeStudentList?: readonly StudentClassGrade[]
  /** The choice for which the list was read: typed grades go there, whatever is chosen by now. */
  classGradeListOf?: GradeListOwner
  /** What the teacher had chosen when kept grades came back into view: it returns once they are stored or thrown away. */
  classGradeInsteadOf?: GradeListOwner
  classGradeStudentSearchList?: readonly StudentClassGrade[]
  /** The type, the course or the date changed: the rows must be read again. */
  isChangeFields: boolean
}

export const classGrade = sliceReducer<ClassGrade>('classGrade', {
  defaults: { isChangeFields: true },
  clear: types.CLASS_GRADE_CLEAR,
  stored: {
    classGradeStudentSearchText: text,
    classGradeExamType: read.examType,
    classGradeMaxScore: text,
    classGradeCourse: read.course,
    classGradeStudentList: read.gradeRows,
    classGradeListOf: read.listOwner,
    classGradeInsteadOf: read.listOwner,
    classGradeStudentSearchList: read.gradeRows,
    isChangeFields: flag,
  },
  fields: {
    [types.CLASS_GRADE_STUDENT_SEARCH_TEXT]: 'classGradeStudentSearchText',
    [types.CLASS_GRADE_TYPE]: 'classGradeExamType',
    [types.CLASS_GRADE_MAX_SCORE]: 'classGradeMaxScore',
    [types.CLASS_GRADE_COURSE]: 'classGradeCourse',
    [types.CLASS_GRADE_STUDENT_LIST]: 'classGradeStudentList',
    [types.CLASS_GRADE_LIST_OF]: 'classGradeListOf',
    [types.CLASS_GRADE_INSTEAD_OF]: 'classGradeInsteadOf',
    [types.CLASS_GRADE_STUDENT_SEARCH_LIST]: 'classGradeStudentSearchList',
    [types.CLASS_GRADE_IS_CHANGE_FIELDS]: 'isChangeFields',
  },
  along: (written) => ({ isChangeFields: written === 'classGradeExamType' || written === 'classGradeCourse' }),
})

/** What is typed for one student of an exam. */
export type ExamEntry = Pick<StudentClassGrade, 'StudentID' | 'Grade' | 'GradeType' | 'IsAbsent' | 'IsNegatived'> & {
  ClientExamID: number
  ExamID?: number | null
  ClassID: number
  /** A new semester takes the exam, its class and its students away: they are kept here until the grades are submitted. */
  exam?: KeptExam
  className?: string
  student?: StudentClassGrade
}

/** What submitting grades needs to know about their exam. */
export type KeptExam = Pick<
  ExamModel,
  'ClientExamID' | 'ExamID' | 'Name' | 'FK_SemesterID' | 'FK_CourseID' | 'FK_ExamType' | 'MaxScore' | 'Status'
> & { readonly ExamType?: Pick<ExamTypeModel, 'ScoreInputType' | 'ScoreOutputType'> }

/** What is typed in the grade sheets of exams, until each is submitted. */
interface ExamGrade {
  examGradeStudentList?: readonly ExamEntry[]
}

export const examGrade = sliceReducer<ExamGrade>('examGrade', {
  defaults: {},
  clear: types.EXAM_GRADE_CLEAR,
  stored: { examGradeStudentList: read.examEntries },
  fields: { [types.EXAM_GRADE_STUDENT_LIST]: 'examGradeStudentList' },
})
