import { accept, refuse, type Call, type Context } from '../call'
import { isObject, numberOf, objectsOf, textOf, type Row } from '../json'
import { recordOf } from '../records'
import { definitionOf, references, type TableName } from '../tables'

interface Upload {
  path: string
  table: TableName
  /** References without which a row is refused, because nobody could find it again. */
  parents?: readonly (keyof typeof references)[]
  /** All links of a news item or an album come as one list, however long it is. */
  isOneList?: true
}

const uploads: readonly Upload[] = [
  { path: 'Attendance/PostAttendances', table: 'Attendance' },
  { path: 'Disciplinary/PostDisciplinaries', table: 'Disciplinary' },
  { path: 'Exam/PostExams', table: 'Exam' },
  { path: 'ExamSchoolClass/PostExamSchoolClasses', table: 'ExamClass', parents: ['FK_ExamID'] },
  { path: 'Grade/PostGrades', table: 'Grade' },
  { path: 'Assignment/PostAssignments', table: 'Assignment' },
  {
    path: 'AssignmentAttachment/PostAssignmentAttachments',
    table: 'AssignmentAttachment',
    parents: ['FK_AssignmentID', 'FK_AttachmentID'],
  },
  { path: 'AssignmentSchoolClass/PostAssignmentSchoolClasses', table: 'AssignmentClass', parents: ['FK_AssignmentID'] },
  { path: 'AssignmentStudent/PostAssignmentStudents', table: 'AssignmentStudent', parents: ['FK_AssignmentID'] },
  { path: 'Note/PostNotes', table: 'Note' },
  { path: 'Subjects/PostSubjects', table: 'News' },
  { path: 'SubjectSchoolClass/PostSubjectSchoolClass', table: 'NewsClass', parents: ['FK_NewsID'], isOneList: true },
  { path: 'Gallery/PostGalleries', table: 'Gallery' },
  {
    path: 'GallerySchoolClass/PostGallerySchoolClasses',
    table: 'GalleryClass',
    parents: ['FK_GalleryID'],
    isOneList: true,
  },
  { path: 'GalleryImage/PostGalleryImages', table: 'GalleryImage', parents: ['FK_GalleryID'], isOneList: true },
]

/** Devices send at most this many rows at once. */
const mostRows = 25

/** Records that others carry inside have tables of their own; the date of a change is the service's. */
const notStored = new Set(['UpdateDate', 'IsSync', 'Class', 'ClassList', 'ExamType', 'Image'])

const isOfDevice = (column: string) => column.startsWith('Client') || column.startsWith('FK_Client')

/** Why a row can't be stored, or nothing. */
function problemOf({ table, parents = [] }: Upload, row: Row, { data, caller }: Context): string | undefined {
  const needed = table === 'Grade' && row.IsExam === true ? (['FK_ExamID'] as const) : parents
  const missing = needed.find((column) => !numberOf(row[column]))
  if (missing) return `رکورد ${missing} ندارد و پذیرفته نشد.`

  for (const [column, target] of Object.entries(references)) {
    const id = numberOf(row[column])
    if (id === 0) continue
    const referred = data.get(target, id)
    if (!referred) return `${column} برابر ${id} پیدا نشد.`
    const place = data.placeOf(target, referred)
    if (place && !caller.schools.has(place.school)) return 'رکورد به مدرسهٔ شما تعلق ندارد.'
  }
  const known = data.get(table, row[definitionOf(table).id])
  const place = data.placeOf(table, known)
  if (place && !caller.schools.has(place.school)) return 'رکورد به مدرسهٔ شما تعلق ندارد.'
  const isOthers = known?.IsOnlyCreators === true && known.FK_CreatorUserID !== caller.userID
  return isOthers ? 'این رکورد را تنها همکار شما می‌تواند تغییر دهد.' : undefined
}

/**
 * Stores a row as new, or in place of the one that it is; a repeated upload finds the row of the first one. A row that
 * comes with its id says nothing about device ids: another phone may have given it that of a record still to come.
 */
function save(table: TableName, sent: Row, { data, caller }: Context): Row {
  const { id: key } = definitionOf(table)
  const deviceID = sent[`Client${table}ID`]
  const isKnown = numberOf(sent[key]) > 0
  const mark =
    isKnown || deviceID == null ? undefined : [caller.userID, table, deviceID, textOf(sent.CreateDate)].join('|')
  const id = mark ? data.uploads.get(mark) : numberOf(sent[key])
  const known = data.get(table, id)

  const own = Object.fromEntries(
    Object.entries(sent).filter(([column]) => !isOfDevice(column) && !notStored.has(column)),
  )
  const stored = known
    ? data.change(table, id, { ...own, CreateDate: known.CreateDate })
    : data.insert(table, {
        ...own,
        ...(table === 'Attendance' ? { UserCreatorFullName: nameOf(caller.userID, data) } : {}),
      })
  const row = stored ?? own
  if (mark) data.uploads.set(mark, numberOf(row[key]))
  if (table === 'AssignmentAttachment') {
    // From now on the file belongs to a semester: other devices hear of it.
    const assignment = data.get('Assignment', row.FK_AssignmentID)
    data.change('Attachment', row.FK_AttachmentID, { FK_SemesterID: assignment?.FK_SemesterID })
  }
  return {
    ...recordOf(table, row, data),
    ...Object.fromEntries(Object.entries(sent).filter(([column]) => isOfDevice(column))),
  }
}

const nameOf = (userID: number, data: Context['data']) => {
  const user = data.get('User', userID)
  return `${textOf(user?.FirstName)} ${textOf(user?.LastName)}`.trim()
}

function answer(upload: Upload, context: Context) {
  const { body } = context.request
  const rows = objectsOf(body)
  if (!Array.isArray(body) || rows.length !== body.length) return refuse('فهرستی از رکوردها لازم است.')
  if (rows.length > mostRows && !upload.isOneList)
    return refuse(`بیش از ${mostRows} رکورد در یک درخواست پذیرفته نمی‌شود.`)
  const problem = rows.map((row) => problemOf(upload, row, context)).find((found) => found !== undefined)
  if (problem) return refuse(problem)
  return accept(
    rows.map((row) => save(upload.table, row, context)),
    'اطلاعات ذخیره شد.',
  )
}

export const uploadCalls: readonly Call[] = [
  ...uploads.map((upload): Call => ({
    host: 'api',
    method: 'POST',
    path: `Api/Teacher/v1/${upload.path}`,
    answer: (context) => answer(upload, context),
  })),
  {
    host: 'api',
    method: 'POST',
    path: 'Api/Teacher/v1/Category/PostCategory',
    answer(context) {
      const { body } = context.request
      if (!isObject(body)) return refuse('یک دسته‌بندی لازم است.')
      const problem = problemOf({ path: '', table: 'Category' }, body, context)
      return problem ? refuse(problem) : accept(save('Category', body, context))
    },
  },
]
