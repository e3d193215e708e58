import { db } from '../database/db'
import type { ToStore } from '../database/tables'
import { ATTENDANCE, type AttendanceModel } from '../database/tables/attendance'
import type { StudentModel } from '../database/tables/student'
import { isOwn, keptFrom } from './common/joining'
import { firstUpdateDate, writtenKind } from './common/kinds'
import { newestFirst } from './common/lists'
import { mayBeKnown, storeOwn, takeBack, writable } from './common/ownRecords'
import { findStudents, inNameOrder, studentsOfLesson } from './students'

const { ABSENT, DELAY } = ATTENDANCE.ATTENDANCE_TYPE

export type AttendanceStudent = StudentModel & { readonly Attendance?: AttendanceModel }

const ofStudentOnDay = (studentID: number | null | undefined, date: string) => db.onDay('Attendance', studentID, date)

/** A mark for the whole day has no bell; the id 0 is none. */
const sameBell = (row: { readonly BellId?: number | null }, bellID?: number | null) =>
  (row.BellId || undefined) === (bellID || undefined)

/**
 * Makes room for a mark. Marks for the day and marks for bells exclude each other, and one that was taken back for the
 * same day and bell comes back instead of leaving a second one beside it. What colleagues have set stays theirs; but what
 * parents have said to a mark that is gone goes along, whoever had set it.
 */
function makeRoom(mark: ToStore<'Attendance'>, isKnown: boolean): ToStore<'Attendance'> {
  const isOwnMark = (row: AttendanceModel) => row.FK_CreatorUserID === (mark.FK_CreatorUserID ?? undefined)
  const onDay = ofStudentOnDay(mark.FK_StudentID, mark.Date ?? '')
  const own = onDay.filter((row) => isOwnMark(row) && !row.IsDeleted)
  const ofOtherKind = own.filter((row) => Boolean(row.BellId) !== Boolean(mark.BellId))
  if (ofOtherKind.length > 0) takeBack('Attendance', ofOtherKind)
  if (isKnown) return {}
  // Of several that were taken back, parents have answered to the one that the service has got last.
  const takenBack = onDay
    .filter((row) => row.IsDeleted && sameBell(row, mark.BellId))
    .sort((a, b) => (b.AttendanceID ?? 0) - (a.AttendanceID ?? 0))
  const revived = own.find((row) => sameBell(row, mark.BellId)) ?? takenBack.find(isOwnMark)
  const gone = (mark.BellId && ofOtherKind[0]) || takenBack[0] // Whoever is excused for the day is so in each bell.
  return {
    ...(revived && { ClientAttendanceID: revived.ClientAttendanceID, Status: revived.Status }),
    ...(gone && keptFrom('Attendance', revived ?? {}, gone)),
  }
}

/** A colleague may have marked the same student otherwise: then the teacher sees what they have set themselves. */
function shownOf(marks: readonly AttendanceModel[]) {
  const live = marks.filter((row) => !row.IsDeleted)
  return live.find(isOwn) ?? live[0]
}

export const Attendance = {
  ...writtenKind('Attendance'),
  GetFirstUpdateDate: (semesterID: number) => firstUpdateDate('Attendance', semesterID),

  /** A new mark of the teacher, ready to be stored. */
  addAttendance: (
    fields: Pick<ToStore<'Attendance'>, 'SchoolId' | 'UserId' | 'FK_StudentID' | 'FK_SemesterID' | 'FK_CreatorUserID'> &
      Pick<ToStore<'Attendance'>, 'Date' | 'Type' | 'BellId' | 'BellName' | 'DelayTime'>,
  ): ToStore<'Attendance'> => ({
    ...fields,
    IsShortTime: false,
    Status: ATTENDANCE.ATTENDANCE_STATUS.None,
    IsDeliver: false,
    IsDeleted: false,
  }),

  /** Stores marks of the teacher. To take one back, the record is marked as deleted and `isDeleting` is set. */
  InsertStudentAttendance: (records: readonly ToStore<'Attendance'>[], isDeleting = false) =>
    db.write(() => {
      for (const record of records.map(writable)) {
        if (record.BellId === 0) record.BellId = null
        const stored = db.get('Attendance', record.ClientAttendanceID)
        if (isDeleting && !(stored && mayBeKnown('Attendance', stored))) {
          // The server has never heard of it, so there is nothing to send.
          if (stored) db.InsertItem('Attendance', Object.assign(record, { IsSync: true }))
          continue
        }
        const { Type = stored?.Type } = record
        const isSet = !isDeleting && !record.IsDeleted && (!stored || stored.IsDeleted || stored.Type !== Type)
        if (isSet) Object.assign(record, makeRoom({ ...stored, ...record }, Boolean(stored)))
        storeOwn('Attendance', [record])
      }
    }),

  /**
   * The students of a class, or of all for the class id 0, each with the mark of that day and bell. Or only those who have
   * one; then the class id 0 stands for all classes of a school.
   */
  GetClassAttendanceStudent(
    classID: number,
    bellID: number | null | undefined,
    date: string,
    searchText?: string,
    isOnlyMarked = false,
    schoolID?: number,
  ): AttendanceStudent[] | undefined {
    const markOf = ({ StudentID }: StudentModel) =>
      Attendance.GetAttendanceByStudentAndBellAndDate(StudentID, bellID, date)
    if (!isOnlyMarked) {
      return studentsOfLesson(classID, searchText, date)?.map((student) => ({
        ...student,
        Attendance: markOf(student),
      }))
    }
    // Of a whole school few are left, which are soon put in order.
    const marked = findStudents(classID, searchText, schoolID)?.flatMap((student) => {
      const mark = markOf(student)
      return mark ? [{ ...student, Attendance: mark }] : []
    })
    return marked && inNameOrder(marked)
  },

  GetAttendanceByStudentDate: (studentID: number, date: string) => shownOf(ofStudentOnDay(studentID, date)),

  GetAttendanceByStudentAndBellAndDate: (studentID: number, bellID: number | null | undefined, date: string) =>
    shownOf(ofStudentOnDay(studentID, date).filter((row) => sameBell(row, bellID))),

  /** A student's marks of the semester, the newest day first. */
  GetByStudentID(studentID: number, semesterID: number) {
    const ofStudent = db.with('Attendance', 'FK_StudentID', studentID)
    return newestFirst(
      ofStudent.filter((row) => row.FK_SemesterID === semesterID && !row.IsDeleted),
      (row) => row.Date,
    )
  },

  GetStudentAttendance(studentID: number, semesterID: number) {
    const rows = Attendance.GetByStudentID(studentID, semesterID)
    const absences = rows.filter((row) => row.Type === ABSENT)
    return {
      AttendanceList: rows,
      AttendanceDelayCount: rows.filter((row) => row.Type === DELAY).length,
      AttendanceDailyAbsentCount: absences.filter((row) => !row.BellId).length,
      AttendanceBellAbsentCount: absences.filter((row) => row.BellId).length,
    }
  },

  GetLastID: () => db.greatestKey('Attendance'),
  // These two give the record itself, also a deleted one.
  IsExistByClientAttendanceID: (deviceID: number) => db.get('Attendance', deviceID),
  IsExistByAttendanceID: (serverID: number) => db.with('Attendance', 'AttendanceID', serverID)[0],
}
