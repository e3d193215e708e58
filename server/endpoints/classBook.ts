/*
 * Exchanges attendance, disciplinary records and notes with the server, and confirms finished
 * lessons. The three tables use the download and upload factories of `common`, so their rows pass
 * between the server and the stores. The confirmation takes another way: it goes through
 * `askCoreService`, needs an access token besides the session's token, and stores nothing.
 */
import { ApiLabel } from '../../config/constants'
import { AppVariable } from '../../stores/appVariable'
import { Attendance } from '../../stores/attendance'
import { Disciplinary } from '../../stores/disciplinary'
import { Note } from '../../stores/note'
import { anything } from '../../utils/reading'
import { askCoreService } from '../coreService'
import { rowsUpload, semesterDownload } from './common'

export const attendance_response = {
  attendanceSuccess: 'attendanceSuccess',
  attendanceError: 'attendanceError',
} as const
export const disciplinary_response = {
  disciplinarySuccess: 'disciplinarySuccess',
  disciplinaryError: 'disciplinaryError',
} as const
export const note_response = { noteSuccess: 'noteSuccess', noteError: 'noteError' } as const

const v1 = ApiLabel()

export const callGetAttendancesBySemesterID = semesterDownload(
  attendance_response,
  'Attendance',
  `${v1}Attendance/GetAttendancesBySemesterID`,
  Attendance.Insert,
)
export const callPostAttendances = rowsUpload(attendance_response, 'Attendance', `${v1}Attendance/PostAttendances`)

export const callGetDisciplinaryBySemesterID = semesterDownload(
  disciplinary_response,
  'Disciplinary',
  `${v1}Disciplinary/GetDisciplinariesBySemesterID`,
  Disciplinary.Insert,
)
export const callPostDisciplinary = rowsUpload(
  disciplinary_response,
  'Disciplinary',
  `${v1}Disciplinary/PostDisciplinaries`,
)

export const callGetNoteBySemesterID = semesterDownload(
  note_response,
  'Note',
  `${v1}Note/GetNotesBySemesterID`,
  Note.Insert,
)
export const callPostNotes = rowsUpload(note_response, 'Note', `${v1}Note/PostNotes`)

/**
 * The school and the semester become part of the path and are therefore required. The other three
 * go into the body and may be missing.
 */
interface DoneLesson {
  accessToken: string
  schoolID: number
  semesterID: number
  classID?: number
  bellID?: number
  dayDate?: string
}

/** Tells the school that the attendance of a lesson is complete. `Message` is shown, whatever the outcome. */
export async function callPostConfirmDoneAttendances(userID: number, token: string, lesson: DoneLesson) {
  const { accessToken, schoolID, semesterID, classID, bellID, dayDate } = lesson
  // The host is the core service's, but the path starts with the same prefix as the table
  // endpoints above.
  const answer = await askCoreService(
    {
      userID,
      token,
      accessToken,
      host: AppVariable.GetHostCoreUrl(),
      method: 'POST',
      path: `${v1}SchoolClassAttendance/AddOrUpdate/${schoolID}/${semesterID}`,
      body: { fK_ClassId: classID, fK_BellId: bellID, dayDate },
    },
    anything,
  )
  /** The access token has run out: a new one must be fetched. */
  const isTokenRefused = !answer.isSuccess && answer.status === 401
  // A status of 401 sets both `IsError` and `isTokenRefused`; a status of 500 sets `IsError`
  // alone, and a new token would not help there. After a success both are false.
  return { IsError: !answer.isSuccess, Message: answer.message, isTokenRefused }
}
