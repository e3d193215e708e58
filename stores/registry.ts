/** Every kind of record under its name. */
export { Authentication } from '../database/tables/authentication'
export { Assignment } from './assignment'
export { AssignmentAttachment } from './assignmentAttachment'
export { AssignmentClass } from './assignmentClass'
export { AssignmentStudent } from './assignmentStudent'
export { Attachment } from './attachment'
export { Attendance } from './attendance'
export { Class } from './class'
export { ClassCourse } from './classCourse'
export { Course } from './course'
export { Disciplinary } from './disciplinary'
export {
  EducationalContent,
  EducationalContentCollection,
  EducationalContentCollectionItem,
} from './educationalContent'
export { Exam } from './exam'
export { ExamClass } from './examClass'
export { ExamType } from './examType'
export { Grade } from './grade'
export { Note } from './note'
export { School } from './school'
export { Students } from './students'
export { User } from './user'
