import { db } from '../database/db'
import { files } from '../platform/files'
import { push } from '../platform/push'
import { pushTopics } from '../platform/pushTopics'
import { publicToken, publicUserID } from '../standin/hosts'
import { teachers } from '../standin/world/accounts'
import {
  loginStep,
  setClassGradeListOf,
  setClassGradeStudentList,
  setDrafts,
  setFcmToken,
  setSettingTestHostUrlIndex,
} from '../state/actions'
import { enterExamGrade, entriesOf } from '../state/examGrades'
import { hasTypedGrades } from '../state/gradeList'
import { store } from '../state/store'
import { hasDrafts } from '../state/useDraft'
import { startService } from '../tests/support/service'
import type { SessionUser } from './endpoints/account'
import { callGetNoteBySemesterID } from './endpoints/classBook'
import { HeaderModel } from './header'
import { currentSession } from './session'
import { addUnsent, forgetUnsentMessages, hasUnsentMessages } from './messenger/unsent'
import { beginSession, keepTeacher } from './signIn'
import { hasUnsent, signOut } from './signOut'

jest.mock('../platform/files', () => ({ folders: {}, files: { clear: jest.fn(async () => undefined) } }))
jest.mock('../platform/push', () => ({
  push: { dropToken: jest.fn(async () => undefined), token: jest.fn(async () => undefined) },
}))
jest.mock('../platform/pushTopics', () => ({ pushTopics: { leave: jest.fn(() => Promise.resolve()) } }))

const service = startService()

function signInAs({ userID }: { userID: number }) {
  const ofOtherForm = { IsDeleted: 0, Username: 912 }
  const user = { UserID: userID, Token: service.signIn(userID).token, ...ofOtherForm }
  beginSession(user)
  keepTeacher(user)
  return user
}

const writeNotes = () =>
  db.InsertItems('Note', [
    { ClientNoteID: 1, Title: 'unsent', IsSync: false },
    { ClientNoteID: 2, NoteID: 20, Title: 'sent', IsSync: true },
  ])
const notes = () => db.query('Note').map(({ Title }) => Title)

/** Requests whose answers nobody waits for, once they have been answered. */
async function answered(pathEnd: string, count: number) {
  const answers = () => service.log.filter((line) => line.includes('*apiResponse') && line.includes(pathEnd))
  while (answers().length < count) await new Promise((resolve) => setTimeout(resolve, 5))
  return service.requests(pathEnd).map(({ method, headers, body }) => ({ method, userID: headers.userid, body }))
}

test('signing out leaves nothing of the teacher on the device, and takes its push token off the service', async () => {
  store.dispatch(setFcmToken('device'))
  const { UserID } = signInAs(teachers.maryam)
  await answered('UserTokens', 1)
  store.dispatch(setSettingTestHostUrlIndex(1))
  writeNotes()
  db.InsertItem('UserChannel', { ChannelId: 5, UpdateDate: '2024-10-01 10:00:00' })
  const run = currentSession()
  expect(hasUnsent()).toBe(true)

  jest.mocked(files.clear).mockClear()
  jest.mocked(push.token).mockResolvedValueOnce('new name')
  signOut()
  expect(files.clear).toHaveBeenCalledTimes(1)
  expect(run.isEnded).toBe(true)
  expect(notes()).toEqual([])
  expect(db.query('User')).toEqual([])
  expect(pushTopics.leave).toHaveBeenCalledWith('AndroidTeacherChannel5')
  expect(HeaderModel.getHeader()).toMatchObject({ userID: String(publicUserID), key: publicToken })
  const { userData, settingData } = store.getState()
  const { userID, fcmToken, tokenIsSent } = userData
  expect({ userID, fcmToken, tokenIsSent }).toEqual({ userID: publicUserID, fcmToken: undefined, tokenIsSent: false })
  expect(userData.loginStep).toBe(loginStep.FistLogin)
  expect(settingData.testHostUrlIndex).toBeUndefined()

  const token = { userID: String(UserID), body: expect.objectContaining({ Token: 'device' }) }
  expect(await answered('UserTokens', 2)).toEqual([
    { method: 'POST', ...token },
    { method: 'DELETE', ...token },
  ])
  // Where that fails, as after a rejected session, the service writes to a name that nobody has any more.
  expect(push.dropToken).toHaveBeenCalledTimes(1)
  expect(store.getState().userData.fcmToken).toBe('new name')
})

/** The session ends at the service, which any call may be the first to hear. */
async function signOutRejected({ UserID, Token }: SessionUser) {
  service.misbehave({ path: 'GetNotesBySemesterID', message: 'دوباره وارد شوید.', code: 3, times: 1 })
  await callGetNoteBySemesterID(UserID, Token, 1101)
  signOut()
}

test('a rejected session keeps unsent records for its teacher, and for nobody else', async () => {
  store.dispatch(setFcmToken())
  const first = signInAs(teachers.maryam)
  writeNotes()
  jest.mocked(files.clear).mockClear()
  await signOutRejected(first)
  expect(notes()).toEqual(['unsent'])

  const second = signInAs(teachers.maryam)
  expect(notes()).toEqual(['unsent'])
  expect(files.clear).not.toHaveBeenCalled()

  await signOutRejected(second)
  signInAs(teachers.omid)
  expect(notes()).toEqual([])
  expect(files.clear).toHaveBeenCalledTimes(1)
})

test.each([
  [
    'grades that stand typed for a class',
    hasTypedGrades,
    () => {
      store.dispatch(setClassGradeListOf({ examType: { ScoreInputType: 1 } }))
      store.dispatch(setClassGradeStudentList([{ StudentID: 1, NewGrade: '14' }]))
    },
  ],
  [
    'grades of an exam whose device id has changed when it comes again',
    () => entriesOf(store.getState(), { exam: { ClientExamID: 9, ExamID: 70 }, classID: 1 }).length > 0,
    () => {
      enterExamGrade({ exam: { ClientExamID: 5 }, classID: 1 }, { StudentID: 1 }, { Grade: '14' })
      db.InsertItem('Exam', { ClientExamID: 5, ExamID: 70, IsSync: true })
    },
  ],
  [
    'messages that couldn’t be sent',
    hasUnsentMessages,
    () => {
      const to = { MessengerID: 1, isChannel: false }
      addUnsent(1, [
        { RandomSaveID: -1, to, ExtensionType: 7, CreateDate: '2026-12-24 10:00:00', follows: 0, SendStatus: 2 },
      ])
      forgetUnsentMessages() // The application was closed meanwhile.
    },
  ],
])('a rejected session keeps in the same way %s', async (_, isTyped, type) => {
  const first = signInAs(teachers.maryam)
  type()
  await signOutRejected(first)
  const second = signInAs(teachers.maryam)
  expect(isTyped()).toBe(true)

  await signOutRejected(second)
  signInAs(teachers.omid)
  expect(isTyped()).toBe(false)
})

test('half-written words alone are kept for the same teacher too', async () => {
  const first = signInAs(teachers.maryam)
  store.dispatch(setDrafts({ 'Note of student 1': { text: 'half' } }))
  await signOutRejected(first)
  signInAs(teachers.maryam)
  expect(hasDrafts()).toBe(true)

  signOut()
  expect(hasDrafts()).toBe(false)
})
