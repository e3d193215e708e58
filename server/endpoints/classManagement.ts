/*
 * Lists and changes classes, courses, students, class bases and image packs directly on the
 * server. Lists go through `onlineList` and changes through `singleWrite`; each call brings its
 * response words, its request and a reader that gives the untyped answer a type. Deletions,
 * invitations and links need no record back and read with `anything`. Several exported types are
 * derived from the readers, so a change to a reader also changes what the screens can use.
 */
import { API_TYPE, ApiLabel, ApiVersions, constants } from '../../config/constants'
import { ImagePack_Section, type ClassBase, type ImagePack, type NewClassRecord } from '../../stores/class'
import { getStudentIDsStringForApi } from '../../stores/students'
import { anything, flag, listOf, number, record, text, type Reader } from '../../utils/reading'
import type { Query } from '../request'
import { onlineList, singleWrite } from '../wrappers'

/** The classes and students of the teacher's own school. All of it works online; the screens update what is stored. */

const teacher = ApiLabel(ApiVersions.VersionTwo)

/** These lists come whole: the paging keys go out empty. */
const whole = { PageSize: '', PageOffset: '', UpdateDate: '' } satisfies Query

/**
 * These words, like those for courses and students, also serve the semester downloads in
 * `classes`. The `type` alone doesn't tell which of the two has answered.
 */
export const school_class_response = {
  schoolClassSuccess: 'schoolClassSuccess',
  schoolClassError: 'schoolClassError',
} as const
export const course_response = { courseSuccess: 'courseSuccess', courseError: 'courseError' } as const
export const student_response = { studentSuccess: 'studentSuccess', studentError: 'studentError' } as const
export const classBase_response = { classBaseSuccess: 'classBaseSuccess', classBaseError: 'classBaseError' } as const
export const imagePack_response = { imagePackSuccess: 'imagePackSuccess', imagePackError: 'imagePackError' } as const
export const inviteUser_response = {
  inviteUserSuccess: 'inviteUserSuccess',
  inviteUserError: 'inviteUserError',
} as const
export const schoolClassStudent_response = {
  schoolClassStudentSuccess: 'schoolClassStudentSuccess',
  schoolClassStudentError: 'schoolClassStudentError',
} as const

/**
 * Has to stand above `schoolClass`, which uses it while the module loads. It reads the separate
 * course list as well.
 */
const course = record({ CourseID: number, FK_SchoolID: number, FK_ClassBaseID: number, Name: text }, 'CourseID')

/**
 * Reads the items of the class list and also the single class with which creating and editing
 * answer.
 */
const schoolClass = record(
  {
    ClassID: number,
    Name: text,
    ClassBaseName: text,
    FK_BaseID: number,
    CourseList: listOf(course),
    FK_ImageID: number,
    ImageUrl: text,
    FK_SchoolID: number,
    FK_SemesterID: number,
    IsDeleted: flag,
  },
  'ClassID',
)
/**
 * Follows the reader: a field added there appears here without further work.
 */
export type OnlineClass = NonNullable<ReturnType<typeof schoolClass>>

/**
 * Kept apart from `student` because `StudentToSend` takes its names from here. A field added here
 * can be both read and sent, whereas `ClassList`, added only in the reader, can't be sent with a
 * student.
 */
const studentFields = {
  StudentID: number,
  FirstName: text,
  LastName: text,
  FirstNameNumberOrder: text,
  LastNameNumberOrder: text,
  ImageUrl: text,
  HasParents: flag,
  CellphoneMother: text,
  CellphoneFather: text,
  FK_SchoolID: number,
  FK_CurrentSemesterID: number,
  FK_CurrentBaseID: number,
  FK_ProfileImageID: number,
}
/** Students also come with their classes. */
const student = record({ ...studentFields, ClassList: listOf(record({ ClassID: number, Name: text })) }, 'StudentID')
export type OnlineStudent = NonNullable<ReturnType<typeof student>>
/** What the editors send: a new student has no id yet. */
type StudentToSend = { readonly [name in keyof typeof studentFields]?: OnlineStudent[name] | null }

/**
 * The declared type makes the compiler compare the reader with the store's `ClassBase`. If that
 * type gains a required field, this line fails to compile until the reader supplies it.
 */
const classBase: Reader<ClassBase> = record({ ClassBaseID: number, FK_SchoolID: number, Name: text }, 'ClassBaseID')
const imagePack: Reader<ImagePack> = record(
  { ImagePackID: number, FK_ImageID: number, FK_SchoolID: number, ImageUrl: text },
  'ImagePackID',
)

// Classes

export const callGetOnlineSchoolClasses = (userID: number, token: string, semesterID: number) =>
  onlineList(
    school_class_response,
    { userID, token, path: `${teacher}SchoolClasses`, query: { semesterID } },
    schoolClass,
  )

/**
 * Creating, editing and deleting a class share one path, and the method tells them apart.
 */
export const callPostSchoolClass = (userID: number, token: string, body: NewClassRecord) =>
  singleWrite(
    school_class_response,
    { userID, token, method: 'POST', path: `${teacher}SchoolClasses`, body },
    schoolClass,
  )

/**
 * Neither the path nor the query names a class, so only `body` can say which one is meant.
 */
export const callEditSchoolClass = (userID: number, token: string, body: NewClassRecord) =>
  singleWrite(
    school_class_response,
    { userID, token, method: 'PATCH', path: `${teacher}SchoolClasses`, body },
    schoolClass,
  )

/**
 * The id travels in the query here, while `callDeleteStudent` puts it into the path.
 */
export const callDeleteSchoolClass = (userID: number, token: string, classID: number) =>
  singleWrite(
    school_class_response,
    { userID, token, method: 'DELETE', path: `${teacher}SchoolClasses`, query: { classID } },
    anything,
  )

export const callGetOnlineClassBasees = (userID: number, token: string, schoolID: number) =>
  onlineList(
    classBase_response,
    { userID, token, path: `${teacher}ClassBases`, query: { schoolID, ...whole } },
    classBase,
  )

/** The courses of a class base; without one, those of the semester. */
export const callGetOnlineCourses = (userID: number, token: string, semesterID: number, classBaseID?: number) =>
  onlineList(
    course_response,
    { userID, token, path: `${teacher}Courses`, query: { semesterID, classBaseID, ...whole } },
    course,
  )

/** What the pictures of a pack are for. */
type ImagePackSection = (typeof ImagePack_Section)[keyof typeof ImagePack_Section]

/**
 * Without a `section` it asks for class pictures. `schoolID` may be undefined but has to be
 * passed, because it stands before the optional argument. The path belongs to the common service
 * and not to the teacher's prefix.
 */
export const callGetImagePackes = (
  userID: number,
  token: string,
  schoolID: number | undefined,
  section: ImagePackSection = ImagePack_Section.classImage,
) =>
  onlineList(
    imagePack_response,
    { userID, token, path: `${constants.RestApiPostfixUrl(API_TYPE.Common)}/ImagePacks`, query: { schoolID, section } },
    imagePack,
  )

// Students

export const callGetOnlineStudentsByClassID = (userID: number, token: string, classID: number) =>
  onlineList(
    student_response,
    { userID, token, path: `${teacher}Students/Classes`, query: { classID, ...whole } },
    student,
  )

/**
 * Reads with the same reader as the list by class, so both give students of the same shape, with
 * their classes.
 */
export const callGetOnlineStudentsBySemesterID = (userID: number, token: string, semesterID: number) =>
  onlineList(
    student_response,
    { userID, token, path: `${teacher}Students/Semesters`, query: { semesterID, ...whole } },
    student,
  )

/** Why the service refuses a new student: `isList` comes with registered students who may be the same person. */
export const code_post = { isObject: 1, isList: 2 } as const

/** A refusal's `result` holds the possible duplicates; `isForceRegister` registers the student all the same. */
export async function callPostStudent(
  userID: number,
  token: string,
  classID: number,
  body: StudentToSend,
  isForceRegister = false,
) {
  // The flag goes out even when it is false. A first attempt leaves it so; after a refusal with
  // possible duplicates the same call can be repeated with true.
  const query = { isForceRegister, classID }
  const answer = await singleWrite(
    student_response,
    { userID, token, method: 'POST', path: `${teacher}Students`, query, body },
    student,
  )
  // `refused` is still unread, so it passes through the student reader here. Two possible
  // duplicates give a `result` of two students; where the reader finds no list, `result` is empty
  // and can still be looped over. It has to follow the spread, or a `result` from `answer` would
  // win.
  return answer.ok ? answer : { ...answer, result: listOf(student)(answer.refused) ?? [] }
}

/**
 * All fields of `body` are optional for the compiler. The caller has to include `StudentID`, since
 * nothing else in the request names the student.
 */
export const callEditStudent = (userID: number, token: string, body: StudentToSend) =>
  singleWrite(student_response, { userID, token, method: 'PATCH', path: `${teacher}Students`, body }, student)

/**
 * The answer is read with `anything`: no student comes back to be read.
 */
export const callDeleteStudent = (userID: number, token: string, studentID: number) =>
  singleWrite(student_response, { userID, token, method: 'DELETE', path: `${teacher}Students/${studentID}` }, anything)

/**
 * Either number may be null or left out, but the student's id is required.
 */
export interface Invitation {
  StudentID: number
  CellphoneFather?: string | null
  CellphoneMother?: string | null
}

export const callPostInviteUser = (userID: number, token: string, body: Invitation) =>
  singleWrite(
    inviteUser_response,
    { userID, token, method: 'POST', path: `${teacher}InviteUsers/InviteStudent`, body },
    anything,
  )

/**
 * Builds both directions of the link from one body, so that adding and removing can't drift apart
 * in path or parameters.
 */
const link =
  (method: 'POST' | 'DELETE') =>
  (userID: number, token: string, classID: number, students: readonly { StudentID?: number | null }[]) => {
    // Accepts whole student records, even those whose id is null or absent, and leaves it to the
    // helper to make one string of them.
    const studentIDs = getStudentIDsStringForApi(students)
    const path = `${teacher}SchoolClassStudents`
    // Both methods carry the class and the students in the query, and neither sends a body.
    return singleWrite(
      schoolClassStudent_response,
      { userID, token, method, path, query: { classID, studentIDs } },
      anything,
    )
  }

/**
 * One request covers the whole list: class 9 with three students makes a single POST, not three.
 */
export const callAssignStudentToClass = link('POST')
export const callDeleteAssignStudentToClass = link('DELETE')
