/*
 * Lets teachers read, add, change, invite and remove the students of their own schools. Every call
 * checks that the student or class belongs to one of the caller's schools before it changes
 * anything, and a foreign one gets the same refusal as one that doesn't exist. A student carries
 * the list of class ids in its own row, so joining or leaving a class is a change to the student,
 * and the students of a class are found by looking through these lists.
 */
import { accept, refuse, type Call, type Context } from '../call'
import { isCellphone } from '../clock'
import { isObject, numberOf, textOf, type Row } from '../json'
import { classIDsOf, recordOf } from '../records'
import { orderOf } from '../world/names'
import { ownClass } from './classes'

const v2 = 'Api/Teacher/v2/'

const notYours = refuse('این دانش‌آموز یا کلاس در مدرسهٔ شما نیست.')
const withClasses = ({ data }: Context, rows: Row[]) => rows.map((row) => recordOf('Student', row, data))

function ownStudent({ data, caller }: Context, id: number) {
  const found = data.present('Student', { StudentID: id })[0]
  return found && caller.schools.has(numberOf(found.FK_SchoolID)) ? found : undefined
}

/**
 * Names and their order numbers are made together from the trimmed texts. Whoever stores a name
 * should go through here, or the order numbers would still belong to the old one.
 */
const namesOf = ({ FirstName, LastName }: Row) => {
  const names = { FirstName: textOf(FirstName).trim(), LastName: textOf(LastName).trim() }
  return { ...names, FirstNameNumberOrder: orderOf(names.FirstName), LastNameNumberOrder: orderOf(names.LastName) }
}

function addStudent(context: Context) {
  const { data, request } = context
  const body = isObject(request.body) ? request.body : {}
  const target = ownClass(context, numberOf(request.query.get('classID')))
  // The school in the body must be that of the class, so a student can't be stored in one school
  // and sit in a class of another.
  if (!target || target.FK_SchoolID !== body.FK_SchoolID) return notYours
  const names = namesOf(body)
  if (!names.FirstName || !names.LastName) return refuse('نام و نام خانوادگی را وارد کنید.')

  const alike = data
    .present('Student', { FK_SchoolID: body.FK_SchoolID })
    .filter((row) => row.FirstName === names.FirstName && row.LastName === names.LastName)
  // The first attempt with a name already in the school is refused with code 2 and the students
  // who bear it, so that the teacher can compare. Sending the same request with
  // isForceRegister=true stores the namesake as a student of its own.
  if (alike.length > 0 && request.query.get('isForceRegister') !== 'true') {
    return refuse('دانش‌آموزی با این نام ثبت شده است.', 2, withClasses(context, alike))
  }
  // Only these three fields and the names come from the body; the rest starts with fixed values,
  // and the class of the query becomes the first in the list.
  const { FK_SchoolID, FK_CurrentSemesterID, FK_CurrentBaseID } = body
  const student = data.insert('Student', {
    FK_SchoolID,
    FK_CurrentSemesterID,
    FK_CurrentBaseID,
    ...names,
    ImageUrl: null,
    HasParents: false,
    ClassIDs: [numberOf(target.ClassID)],
  })
  return accept(recordOf('Student', student, data), 'دانش‌آموز ثبت شد.')
}

function editStudent(context: Context) {
  const { data, request } = context
  const body = isObject(request.body) ? request.body : {}
  const student = ownStudent(context, numberOf(body.StudentID))
  if (!student) return notYours
  const { CellphoneMother, CellphoneFather, FK_ProfileImageID } = body
  // The picture is taken over only if its image is found; otherwise the student keeps the present
  // one and the other changes are still saved.
  const picture = data.find('ImagePack', { FK_ImageID: FK_ProfileImageID ?? 0 })[0]
  // Stored names fill in for those not sent: a body with just a new last name keeps the first
  // name, and both order numbers are made again. A phone number that isn't sent stays as it is,
  // while a null or an empty text replaces it.
  const saved = data.change('Student', student.StudentID, {
    ...namesOf({ ...student, ...body }),
    ...(CellphoneMother === undefined ? {} : { CellphoneMother }),
    ...(CellphoneFather === undefined ? {} : { CellphoneFather }),
    ...(picture ? { FK_ProfileImageID, ImageUrl: picture.ImageUrl } : {}),
  })
  return accept(saved && recordOf('Student', saved, data), 'تغییرها ذخیره شد.')
}

/** Adds the students of the query to a class, or takes them out of it. */
function setClass(context: Context) {
  const { data, request } = context
  const classID = numberOf(request.query.get('classID'))
  // Empty parts are dropped before the conversion, since Number('') would give 0: "12,,15" becomes
  // 12 and 15.
  const ids = (request.query.get('studentIDs') ?? '').split(',').filter(Boolean).map(Number)
  // All students are checked before the first is changed, so one foreign id leaves the whole class
  // as it was.
  if (!ownClass(context, classID) || ids.some((id) => !ownStudent(context, id))) return notYours
  for (const id of ids) {
    // The class is taken out in both cases and put back only for POST, which keeps it from
    // appearing twice. With classes 3 and 5 and class 5 in the query, POST gives 3, 5 and DELETE
    // gives 3.
    const others = classIDsOf(data.get('Student', id) ?? {}).filter((known) => known !== classID)
    data.change('Student', id, { ClassIDs: request.method === 'POST' ? [...others, classID] : others })
  }
  return accept(null, 'انجام شد.')
}

function invite(context: Context) {
  const { data, request } = context
  const { StudentID, CellphoneFather, CellphoneMother } = isObject(request.body) ? request.body : {}
  const student = ownStudent(context, numberOf(StudentID))
  if (!student) return notYours
  // One parent's number is enough, but every number that is given must be a valid one.
  const numbers = [CellphoneFather, CellphoneMother].map(textOf).filter(Boolean)
  if (numbers.length === 0 || !numbers.every(isCellphone)) return refuse('شماره موبایل درست نیست.')
  data.insert('Invitation', { StudentID, CellphoneFather, CellphoneMother })
  // An empty number leaves the stored one in place, so inviting one parent doesn't erase the
  // other.
  data.change('Student', student.StudentID, {
    CellphoneFather: CellphoneFather || student.CellphoneFather,
    CellphoneMother: CellphoneMother || student.CellphoneMother,
    HasParents: true, // Parents accept at once here.
  })
  return accept(null, 'دعوت‌نامه فرستاده شد.')
}

function studentsOfClass(context: Context) {
  const { data, caller, request } = context
  const found = data.present('Class', { ClassID: numberOf(request.query.get('classID')) })[0]
  if (!found || !caller.schools.has(numberOf(found.FK_SchoolID))) return notYours
  // Classes hold no list of their students, so all students are looked through.
  const students = data.present('Student').filter((row) => classIDsOf(row).includes(numberOf(found.ClassID)))
  return accept(withClasses(context, students))
}

export const studentCalls: readonly Call[] = [
  { host: 'api', method: 'GET', path: `${v2}Students/Classes`, answer: studentsOfClass },
  {
    host: 'api',
    method: 'GET',
    path: `${v2}Students/Semesters`,
    answer(context) {
      const wanted = { FK_CurrentSemesterID: numberOf(context.request.query.get('semesterID')) }
      const students = context.data.present('Student', wanted)
      // A semester of a foreign school gives an empty list, not a refusal, because the students
      // are filtered and the semester itself is not checked.
      return accept(
        withClasses(
          context,
          students.filter((row) => context.caller.schools.has(numberOf(row.FK_SchoolID))),
        ),
      )
    },
  },
  { host: 'api', method: 'POST', path: `${v2}Students`, answer: addStudent },
  { host: 'api', method: 'PATCH', path: `${v2}Students`, answer: editStudent },
  {
    host: 'api',
    method: 'DELETE',
    path: `${v2}Students/:id`,
    answer(context) {
      const student = ownStudent(context, numberOf(context.id))
      // Removal also depends on the school: unless its `Type` is 1, the caller's own student is
      // refused just like a foreign one.
      if (!student || context.data.get('School', student.FK_SchoolID)?.Type !== 1) return notYours
      context.data.remove('Student', student.StudentID)
      return accept(null, 'دانش‌آموز حذف شد.')
    },
  },
  { host: 'api', method: 'POST', path: `${v2}SchoolClassStudents`, answer: setClass },
  { host: 'api', method: 'DELETE', path: `${v2}SchoolClassStudents`, answer: setClass },
  { host: 'api', method: 'POST', path: `${v2}InviteUsers/InviteStudent`, answer: invite },
]
