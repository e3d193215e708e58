/*
 * Serves the tables that devices copy, all through one function driven by a list of paths. A
 * request is first checked for its paging keys, then `scopeOf` turns its query into a test for
 * rows, or into nothing when the caller has no right to them. The matching rows, in order of their
 * update date, are cut at the date the device sends, then cut to a page, and only that page is
 * turned into records. A new download normally needs just a new entry in the list.
 */
import { accept, notYourSchool, refuse, type Call, type Context } from '../call'
import { numberOf, textOf, type Row } from '../json'
import { recordOf } from '../records'
import type { TableName } from '../tables'

interface Download {
  path: string
  table: TableName
  /** The query key that names a semester or a school; without one the rows of all the teacher's schools are meant. */
  scope?: 'semesterID' | 'semesterId' | 'schoolID'
  /** Any change brings the complete list, since devices replace theirs by it. */
  whole?: true
}

const v1 = 'Api/Teacher/v1/'

const downloads: readonly Download[] = [
  { path: `${v1}School/GetSchools`, table: 'School' },
  { path: 'Api/Common/v1/Appearances', table: 'SchoolAppearance', scope: 'schoolID' },
  {
    path: 'Api/Teacher/v2/Capability/GetCapabilitiesBySemesterID',
    table: 'Capability',
    scope: 'semesterID',
    whole: true,
  },
  { path: `${v1}SchoolBells/Get`, table: 'SchoolBell', scope: 'semesterId' },
  { path: `${v1}SchoolClass/GetSchoolClassBySemesterID`, table: 'Class', scope: 'semesterID' },
  { path: `${v1}ClassCourse/GetClassCoursesBySemesterID`, table: 'ClassCourse', scope: 'semesterID' },
  { path: `${v1}Course/GetCoursesBySemesterID`, table: 'Course', scope: 'semesterID' },
  { path: `${v1}Student/GetStudentsBySemesterID`, table: 'Student', scope: 'semesterID' },
  { path: `${v1}Category/GetCategories`, table: 'Category' },
  { path: `${v1}Attendance/GetAttendancesBySemesterID`, table: 'Attendance', scope: 'semesterID' },
  { path: `${v1}Disciplinary/GetDisciplinariesBySemesterID`, table: 'Disciplinary', scope: 'semesterID' },
  { path: `${v1}ExamType/GetExamTypes`, table: 'ExamType' },
  { path: `${v1}Exam/GetExamsBySemesterID`, table: 'Exam', scope: 'semesterID' },
  { path: `${v1}ExamSchoolClass/GetExamSchoolClassBySemesterID`, table: 'ExamClass', scope: 'semesterID' },
  { path: `${v1}Grade/GetGradesBySemesterID`, table: 'Grade', scope: 'semesterID' },
  { path: `${v1}Attachment/GetAttachmentsForAssignmentBySemesterID`, table: 'Attachment', scope: 'semesterID' },
  { path: `${v1}Assignment/GetAssignmentsBySemesterID`, table: 'Assignment', scope: 'semesterID' },
  {
    path: `${v1}AssignmentAttachment/GetAssignmentAttachmentsBySemesterID`,
    table: 'AssignmentAttachment',
    scope: 'semesterID',
  },
  {
    path: `${v1}AssignmentSchoolClass/GetAssignmentSchoolClassesBySemesterID`,
    table: 'AssignmentClass',
    scope: 'semesterID',
  },
  { path: `${v1}AssignmentStudent/GetAssignmentStudentsBySemesterID`, table: 'AssignmentStudent', scope: 'semesterID' },
  { path: `${v1}Note/GetNotesBySemesterID`, table: 'Note', scope: 'semesterID' },
  { path: `${v1}Subjects/GetSubjectsBySemesterID`, table: 'News', scope: 'semesterID' },
  { path: `${v1}SubjectSchoolClass/GetSubjectSchoolClassBySemesterID`, table: 'NewsClass', scope: 'semesterID' },
  { path: `${v1}Gallery/GetGalleriesBySemesterID`, table: 'Gallery', scope: 'semesterID' },
  { path: `${v1}GallerySchoolClass/GetGallerySchoolClassesBySemesterID`, table: 'GalleryClass', scope: 'semesterID' },
  { path: `${v1}GalleryImage/GetGalleryImagesBySemesterID`, table: 'GalleryImage', scope: 'semesterID' },
]

/** Tells which rows a request is about; nothing when the caller may not see them. */
function scopeOf({ table, scope }: Download, { data, caller, request }: Context) {
  // Without a scope each row is judged by its own place. A row that has no place counts as school
  // 0, and so stays out as long as the caller has no such school.
  if (!scope) return (row: Row) => caller.schools.has(data.placeOf(table, row)?.school ?? 0)
  const id = numberOf(request.query.get(scope))
  // The right to the school is settled once here, so the returned test has only to compare ids.
  if (scope === 'schoolID') return caller.schools.has(id) ? (row: Row) => row.FK_SchoolID === id : undefined

  // An unknown semester ends up as school 0 and is refused in the same way as one of a foreign
  // school.
  const school = data.placeOf('Semester', data.get('Semester', id))?.school ?? 0
  if (!caller.schools.has(school)) return undefined
  return (row: Row) => {
    const place = data.placeOf(table, row)
    // A row that has a school but no semester goes with every semester of that school. For
    // semester 1101 of school 101, a row placed only in school 101 passes, while one placed in
    // semester 1102 does not.
    return place?.school === school && (place.semester ?? id) === id
  }
}

function answer(download: Download, context: Context) {
  const { data, caller, request } = context
  // This tests whether the keys are there, not what they hold: "PageSize=" passes.
  const missing = ['PageSize', 'PageOffset', 'UpdateDate'].filter((key) => !request.query.has(key))
  if (missing.length > 0) return refuse(`در درخواست نیامده است: ${missing.join('، ')}`)
  const inScope = scopeOf(download, context)
  if (!inScope) return notYourSchool

  // Dates are compared as texts: "0001-01-01 24:00:00", the beginning of all downloads, is no time.
  const since = textOf(request.query.get('UpdateDate')).slice(0, 19)
  // The key names what the filter depends on: the path, and either the id asked for or, without a
  // scope, the caller's schools, as in "… 101,102". If `scopeOf` comes to depend on anything else,
  // that has to go into the key too, or two different lists would share one name.
  const scope = `${download.path} ${request.query.get(download.scope ?? '') ?? [...caller.schools].join()}`
  const rows = data.list(scope, () => data.byUpdateDate(download.table).filter(inScope))
  // This relies on the rows rising by update date: everything from the first hit onwards is taken
  // without another look. Because of ">=", rows of the very second the device names are sent again
  // rather than lost. With since at 08:00:00 and rows of 07:59:59, 08:00:00 and 09:10:00 on that
  // day, the index is 1 and two rows go out.
  const first = rows.findIndex((row) => textOf(row.UpdateDate) >= since)
  // With `whole`, one changed row among twelve brings all twelve, but no change still brings an
  // empty list.
  const found = first < 0 ? [] : download.whole ? rows : rows.slice(first)

  // The offset counts rows, not pages: offset 50 with size 25 gives the rows at 50 to 74, and an
  // offset past the end gives an empty page.
  const offset = numberOf(request.query.get('PageOffset'))
  // A size of 0 means no limit.
  const size = numberOf(request.query.get('PageSize')) || found.length
  return accept(found.slice(offset, offset + size).map((row) => recordOf(download.table, row, data)))
}

export const downloadCalls: readonly Call[] = downloads.map((download) => ({
  host: 'api',
  method: 'GET',
  path: download.path,
  for: 'reader',
  answer: (context) => answer(download, context),
}))
