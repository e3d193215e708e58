import { Type_Sync, type SyncType } from '../../config/constants'
import { db } from '../../database/db'
import { schools } from '../../standin/world/accounts'
import { Assignment } from '../../stores/assignment'
import { Attachment } from '../../stores/attachment'
import { Grade } from '../../stores/grade'
import { Note } from '../../stores/note'
import { startService } from '../../tests/support/service'
import { getBaseData } from './download'
import { uploadFiles } from './files'
import { synchronise } from './upload'

const mockUploadFile = jest.fn()
jest.mock('../fileHost', () => ({
  ...jest.requireActual<object>('../fileHost'),
  uploadFile: () => mockUploadFile(),
}))

const service = startService()
const { schoolID, semesterID } = schools.ordinary
const me = () => [service.maryam.userID, service.maryam.token] as const
const own = () => ({ FK_SemesterID: semesterID, FK_CreatorUserID: service.maryam.userID })
const until = async (isSo: () => boolean) => {
  while (!isSo()) await new Promise((resolve) => setTimeout(resolve, 1))
}
const begun = (path: string) => until(() => service.requests(path).length > 0)

const newFiles = (...names: string[]) => names.map((Name) => ({ Name, Uri: `/documents/${Name}`, Length: 4 }))
const writeNote = () => Note.InsertClientNotes([{ ...own(), Description: 'نو' }])
const writeHomework = (...files: string[]) =>
  Assignment.saveAssignment({ ...own(), Title: 'تمرین', FK_SchoolID: schoolID }, { newFiles: newFiles(...files) })
function grade() {
  const FK_StudentID = Number(service.rows('Student', { FK_CurrentSemesterID: semesterID })[0]?.StudentID)
  Grade.InsertClientGrades([{ ...own(), FK_StudentID, Score: 15 }])
}
const unsent = () =>
  (['Grade', 'Note', 'Attachment', 'Assignment'] as const).filter((name) => db.notSynced(name).length > 0)

let files = 0
beforeEach(() => mockUploadFile.mockReset().mockImplementation(async () => ({ type: 'completed', result: ++files })))

test.each<[string, SyncType, string[]]>([
  ['everything leaves', Type_Sync.all, []],
  [
    'no more leaves than is needed there, if that was meant again',
    Type_Sync.workbook,
    ['Note', 'Attachment', 'Assignment'],
  ],
])('while grades leave for the report card, "send" is pressed: %s', async (_case, type, left) => {
  grade()
  writeNote()
  writeHomework('نقشه')
  const answer = service.hold({ path: 'PostGrades', times: 1 })
  const sent = synchronise(...me(), Type_Sync.workbook)
  await begun('PostGrades')
  void synchronise(...me(), type)
  answer()
  await sent
  expect(unsent()).toEqual(left)
})

test('"send", pressed while the school\'s records arrive, waits only for those that are on their way', async () => {
  await getBaseData(...me())
  service.forgetRequests()
  const answer = service.hold({ path: 'GetExamsBySemesterID', times: 1 })
  const sent = synchronise(...me())
  await begun('GetExamsBySemesterID')
  writeNote()
  void synchronise(...me())
  answer()
  await sent
  const paths = service.requests().map(({ path }) => path)
  const first = (name: string) => paths.findIndex((path) => path.includes(name))
  expect(first('PostNotes')).toBeLessThan(first('GetNotesBySemesterID'))
  expect(unsent()).toEqual([])
})

test('a file that is added to homework while notes leave goes with it', async () => {
  writeNote()
  writeHomework()
  const answer = service.hold({ path: 'PostNotes', times: 1 })
  const sent = synchronise(...me())
  await begun('PostNotes')
  const [assignment] = db.notSynced('Assignment')
  if (assignment) {
    const edited = { assignment, files: [], classes: [], students: [] }
    Assignment.saveAssignment({}, { newFiles: newFiles('نقشه') }, edited)
  }
  answer()
  await sent
  expect(unsent()).toEqual([])
  expect(mockUploadFile).toHaveBeenCalledTimes(1)
})

test('files that were sent from their tab leave, though grades for the report card pass the first of them', async () => {
  writeHomework('فیلم', 'نقشه')
  let arrive = () => {}
  mockUploadFile.mockReturnValueOnce(
    new Promise((resolve) => (arrive = () => resolve({ type: 'completed', result: ++files }))),
  )
  void uploadFiles(...me())
  await until(() => mockUploadFile.mock.calls.length > 0)
  grade()
  const sent = synchronise(...me(), Type_Sync.workbook)
  await begun('PostGrades')
  expect(Attachment.GetNotSynced()).toHaveLength(2)
  arrive()
  await sent
  expect(unsent()).toEqual([])
})
