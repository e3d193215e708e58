import { accept, notYourSchool, refuse, type Call, type Context } from '../call'
import type { Data } from '../data'
import { isObject, numberOf, objectsOf, some, textOf, type Row } from '../json'
import { classIDsOf } from '../records'

const v2 = 'Api/Teacher/v2/'

/** A class as the class editor knows it: with its courses and the name of its base. */
function classRecord(row: Row, data: Data): Row {
  const links = data.present('ClassCourse', { FK_ClassID: row.ClassID })
  return { ...row, CourseList: links.flatMap((link) => some(data.get('Course', link.FK_CourseID))) }
}

const schoolOfSemester = ({ data, caller }: Context, semesterID: number) => {
  const school = data.placeOf('Semester', data.get('Semester', semesterID))?.school
  return school !== undefined && caller.schools.has(school) ? school : undefined
}

/** The class that a request names, when it is one of the teacher's own school; only those can be changed here. */
export function ownClass({ data, caller }: Context, id: number): Row | undefined {
  const found = data.present('Class', { ClassID: id })[0]
  const school = data.get('School', found?.FK_SchoolID)
  return found && school?.Type === 1 && caller.schools.has(numberOf(school.SchoolID)) ? found : undefined
}

const notOwnClass = refuse('این کلاس از کلاس‌های شما نیست.')

function setCourses(data: Data, classID: number, courses: readonly Row[], teacherID: number) {
  const wanted = new Set(courses.map((course) => numberOf(course.CourseID)))
  const links = data.present('ClassCourse', { FK_ClassID: classID })
  for (const link of links) if (!wanted.has(numberOf(link.FK_CourseID))) data.remove('ClassCourse', link.ClassCourseID)
  const known = new Set(links.map((link) => numberOf(link.FK_CourseID)))
  for (const id of wanted) {
    if (known.has(id)) continue
    data.insert('ClassCourse', {
      FK_ClassID: classID,
      FK_CourseID: id,
      FK_TeacherID: teacherID,
      IsCancel: false,
      Type: 0,
      Status: 1,
    })
  }
}

function saveClass(context: Context) {
  const { data, caller, request } = context
  const body = isObject(request.body) ? request.body : {}
  const { ClassID, CourseList, ...values } = body
  const isNew = request.method === 'POST'
  if (!textOf(body.Name).trim()) return refuse('نام کلاس را وارد کنید.')
  if (isNew && schoolOfSemester(context, numberOf(body.FK_SemesterID)) !== numberOf(body.FK_SchoolID))
    return notYourSchool
  if (isNew && data.get('School', body.FK_SchoolID)?.Type !== 1) return refuse('در این مدرسه نمی‌توانید کلاس بسازید.')
  if (!isNew && !ownClass(context, numberOf(ClassID))) return notOwnClass

  const saved = isNew ? data.insert('Class', values) : data.change('Class', ClassID, values)
  if (!saved) return notOwnClass
  if (CourseList !== undefined) setCourses(data, numberOf(saved.ClassID), objectsOf(CourseList), caller.userID)
  return accept(classRecord(saved, data), 'کلاس ذخیره شد.')
}

function deleteClass(context: Context) {
  const { data, request } = context
  const classID = numberOf(request.query.get('classID'))
  if (!ownClass(context, classID)) return notOwnClass
  for (const link of data.present('ClassCourse', { FK_ClassID: classID }))
    data.remove('ClassCourse', link.ClassCourseID)
  for (const student of data.present('Student')) {
    const classes = classIDsOf(student)
    if (classes.includes(classID)) {
      data.change('Student', student.StudentID, { ClassIDs: classes.filter((id) => id !== classID) })
    }
  }
  data.remove('Class', classID)
  return accept(null, 'کلاس حذف شد.')
}

/** A list that belongs to a semester or a school, for the teachers of that school. */
const list =
  (key: 'semesterID' | 'schoolID', rows: (school: number, context: Context) => Row[]) => (context: Context) => {
    const id = numberOf(context.request.query.get(key))
    const school =
      key === 'schoolID' ? (context.caller.schools.has(id) ? id : undefined) : schoolOfSemester(context, id)
    return school === undefined ? notYourSchool : accept(rows(school, context))
  }

export const classCalls: readonly Call[] = [
  {
    host: 'api',
    method: 'GET',
    path: `${v2}SchoolClasses`,
    answer: list('semesterID', (_, { data, request }) =>
      data
        .present('Class', { FK_SemesterID: numberOf(request.query.get('semesterID')) })
        .map((row) => classRecord(row, data)),
    ),
  },
  { host: 'api', method: 'POST', path: `${v2}SchoolClasses`, answer: saveClass },
  { host: 'api', method: 'PATCH', path: `${v2}SchoolClasses`, answer: saveClass },
  { host: 'api', method: 'DELETE', path: `${v2}SchoolClasses`, answer: deleteClass },
  {
    host: 'api',
    method: 'GET',
    path: `${v2}Courses`,
    answer: list('semesterID', (school, { data, request }) => {
      const base = numberOf(request.query.get('classBaseID'))
      const courses = data.present('Course', { FK_SchoolID: school })
      return base ? courses.filter((course) => !course.FK_ClassBaseID || course.FK_ClassBaseID === base) : courses
    }),
  },
  {
    host: 'api',
    method: 'GET',
    path: `${v2}ClassBases`,
    answer: list('schoolID', (school, { data }) => data.present('ClassBase', { FK_SchoolID: school })),
  },
  {
    host: 'api',
    method: 'GET',
    path: 'Api/Common/v1/ImagePacks',
    answer: list('schoolID', (FK_SchoolID, { data, request }) =>
      data
        .present('ImagePack', { Section: numberOf(request.query.get('section')) })
        .map((row) => ({ ...row, FK_SchoolID })),
    ),
  },
]
