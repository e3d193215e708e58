/*
 * Drives the real `exit` against a test database and the real store, with the navigation, the
 * connection, the files and one endpoint replaced. What the teacher is asked is read from the last
 * call of the mocked `navigate`, because dialogs are opened as routes with their title and
 * handlers as params. The first test presses the submit button and checks who is signed in
 * afterwards; the second only reads the questions.
 */
import { hostUrlHttps, isDebugCode, TOKEN_PUBLIC, USERID_PUBLIC } from '../config/constants'
import { navigate } from '../navigation/navigation'
import type { AlertParams } from '../navigation/params/kit'
import { callGetAppVariable } from '../server/endpoints/account'
import { HeaderModel } from '../server/header'
import { addUnsent, dropUnsent } from '../server/messenger/unsent'
import { beginSession, keepTeacher } from '../server/signIn'
import { setClassGradeClear, setClassGradeListOf, setClassGradeStudentList } from '../state/actions'
import { enterExamGrade } from '../state/examGrades'
import { store } from '../state/store'
import { AppVariable } from '../stores/appVariable'
import { Exam } from '../stores/exam'
import { openTestDatabase } from '../tests/support/database'
import { fa } from '../texts/fa'
import { GetCurrentDate } from '../utils/dates'
import { SnackBars } from '../utils/snackBars'
import { exit } from './drawerActions'

jest.mock('../navigation/navigation', () => ({ navigate: jest.fn(), goBack: jest.fn() }))
// Both `exit` and the leaving behind its dialog ask for the connection first, and without one they
// stop before anything that is tested here.
jest.mock('../platform/connectivity', () => ({ getConnectivity: async () => ({ isConnected: true }) }))
jest.mock('../platform/files', () => ({ folders: {}, files: { clear: async () => undefined } }))
jest.mock('../server/endpoints/account', () => ({ callGetAppVariable: jest.fn() }))

const teacher = { UserID: 7, Token: 'key' }
const testHost = 'https://test.example/'

/**
 * Goes through the whole way out: opens the question, then presses the submit button of the last
 * dialog. That handler starts the leaving without giving back its promise, so a short wait lets
 * the mocked answers and the sign-out finish before the caller looks at the state.
 */
async function confirmExit() {
  await exit()
  const params: AlertParams = jest.mocked(navigate).mock.lastCall?.[1] ?? {}
  params.onPressSubmit?.()
  await new Promise((resolve) => setTimeout(resolve, 10))
}

test('a teacher leaves a test server only with the settings of the real one', async () => {
  openTestDatabase()
  AppVariable.InsertList([{ AppVariableID: 1, Key: 'Environment.HostUrl', Value: testHost }])
  beginSession(teacher)
  keepTeacher(teacher)
  HeaderModel.setConfigSecretCode(isDebugCode)
  HeaderModel.setHostUrl(testHost)
  const state = () => [store.getState().userData.userID, HeaderModel.getIsDebugMode(), HeaderModel.getHeader().key]
  const askedHosts: string[] = []
  const answer = (IsError: boolean) =>
    jest.mocked(callGetAppVariable).mockImplementationOnce(async () => {
      // The host is noted at the moment of the call, since the test server's host is put back as
      // soon as the request has left. Looking later would show the wrong one.
      askedHosts.push(HeaderModel.getHostUrl())
      return { IsError, Message: '' }
    })

  // A failed answer must leave everything as it was: the same teacher, the hidden mode, the token
  // and the test host.
  answer(true)
  await confirmExit()
  expect(SnackBars.current()).toMatchObject({ text: 'global_Error' })
  expect(state()).toEqual([teacher.UserID, true, teacher.Token])
  expect(HeaderModel.getHostUrl()).toBe(testHost)

  answer(false)
  await confirmExit()
  expect(state()).toEqual([USERID_PUBLIC, false, TOKEN_PUBLIC])
  expect(askedHosts).toEqual([hostUrlHttps, hostUrlHttps])
  expect(navigate).toHaveBeenLastCalledWith('loginEmailForm', expect.anything())
})

test('nobody leaves with typed grades or unsent messages without being told of them', async () => {
  openTestDatabase()
  const question = async () => {
    await exit()
    return jest.mocked(navigate).mock.lastCall?.[1]
  }
  // A grade typed in the class list brings up a question of its own, and `exit` returns before
  // asking its usual one. Once cleared, the title is the bare question, without the line about
  // deletion.
  store.dispatch(setClassGradeListOf({ examType: { ScoreInputType: 1 } }))
  store.dispatch(setClassGradeStudentList([{ StudentID: 1, NewGrade: '14' }]))
  expect(await question()).toMatchObject({ title: fa.grade_askQuestion })
  store.dispatch(setClassGradeClear())
  expect(await question()).toMatchObject({ title: fa.global_exit_ask })

  const CreateDate = GetCurrentDate()
  const to = { MessengerID: 1, isChannel: false, Name: 'خانوادهٔ رضایی' }
  addUnsent(1, [{ RandomSaveID: -1, to, ExtensionType: 0, CreateDate, follows: 0, SendStatus: 2 }])
  expect(await question()).toMatchObject({
    title: `${fa.message_unsentMessages}: خانوادهٔ رضایی\n${fa.DrawerMenu_exitDeletes}\n${fa.global_exit_ask}`,
  })
  dropUnsent(1, -1)

  Exam.InsertClientExams([{ Name: 'میان‌ترم' }])
  enterExamGrade({ exam: { ClientExamID: Exam.GetLastClientExamID() }, classID: 1 }, { StudentID: 1 }, { Grade: '14' })
  expect(await question()).toMatchObject({
    title: expect.stringContaining(`${fa.examPreview_gradesNotSubmited}: میان‌ترم`),
  })
})
