/*
 * Checks which HTTP request an endpoint function sends for given arguments. The table `cases`
 * pairs the arguments that follow the teacher's id and token with the expected method, path, query
 * and body, and one parametrised test runs through it. The two tests at the end cover calls that
 * go to other hosts; both download the settings before the calls that have to get through.
 * Requests are recorded by `service`, which the tests share, so most assertions read them back
 * from there instead of relying on the answers.
 */
import { DateOfOrigin } from '../../config/constants'
import { db } from '../../database/db'
import type { Row, WrittenTable } from '../../database/tables'
import { Authentication } from '../../database/tables/authentication'
import { anyTable, write } from '../../database/transactions'
import { startService } from '../../tests/support/service'
import { callGetAccessToken, callPostUserAppActivity } from './accessToken'
import * as account from './account'
import * as assignments from './assignments'
import * as classBook from './classBook'
import * as classes from './classes'
import * as classManagement from './classManagement'
import * as companion from './companion'
import * as content from './content'
import * as exams from './exams'
import * as gallery from './gallery'
import * as messages from './messages'
import * as news from './news'
import * as schools from './schools'
import * as support from './support'
import * as workBooks from './workBooks'

const service = startService()
// The password of the e-mail cases is listed twice, raw and as it stands in a query string, where
// `x&y#z` becomes `x%26y%23z`. The SMS code carries its equals sign, as in `smsCode=12345`. The
// last two are the values that the companion test sends as headers.
service.secrets.push('x&y#z', encodeURIComponent('x&y#z'), '=12345', 'application-key', 'companion-token')

/**
 * Merged into one object so that the test can look an endpoint up by its name. Exports that are
 * not endpoints, such as `exam_response`, come along and are filtered out by the type `Name`. If
 * two modules exported the same name, the later spread would silently win, so the names have to be
 * unique across them. The calls of `companion` and `accessToken` are tried in the tests at the
 * end.
 */
const endpoints = {
  ...account,
  ...assignments,
  ...classBook,
  ...classes,
  ...classManagement,
  ...content,
  ...exams,
  ...gallery,
  ...messages,
  ...news,
  ...schools,
  ...support,
  ...workBooks,
}
/**
 * Derived from the object, so the signatures stay exact: `Own` strips the first two parameters and
 * leaves, for `callGetWorkBooks`, a class id and an exam id to fill in.
 */
type Endpoints = typeof endpoints
/** Those of other hosts are tried below. */
type Name = Exclude<Extract<keyof Endpoints, `call${string}`>, 'callPostConfirmDoneAttendances'>

/** What follows the teacher's ids. */
type Own<Endpoint> = Endpoint extends (userID: never, token: never, ...own: infer Values) => unknown ? Values : never
/** How an endpoint is called, and the request that reaches the service. */
type Case<Values> = [
  own: Values | (() => Values),
  request: `${'GET' | 'POST' | 'PATCH' | 'DELETE'} ${string}`,
  query?: Readonly<Record<string, string>>,
  body?: unknown,
]

/**
 * The prefixes have no leading slash and no host, because the test puts `/api-host/` in front
 * before it compares. They are spelled out here and not taken from `ApiLabel`, so a wrong label in
 * an endpoint shows up as a mismatch.
 */
const T1 = 'Api/Teacher/v1/'
const T2 = 'Api/Teacher/v2/'
const C1 = 'Api/Common/v1/'

/**
 * The values are strings because a query string carries no numbers. The order of the keys counts,
 * since the test compares the lists of names in sequence.
 */
const paged = { PageSize: '1000', PageOffset: '0', UpdateDate: DateOfOrigin }
/**
 * Paging fields that are sent but left blank. They must be listed all the same, because a
 * parameter missing from the case fails it. `callGetHomeWorks` spreads them and then sets
 * `PageSize` to `'10'`, which replaces the blank value but keeps the key in its place.
 */
const whole = { PageSize: '', PageOffset: '', UpdateDate: '' }
/**
 * 1101 is also the current semester of the school that the test stores, which is why the
 * `OfSchools` cases pass no argument and still expect this query. Spreading `paged` second keeps
 * `semesterID` first in the order of keys.
 */
const semester = { semesterID: '1101', ...paged }

/** An upload of the rows that this device has written. */
const unsent = <Table extends WrittenTable>(table: Table, path: string): Case<[readonly Row<Table>[]]> => {
  // The key column follows the table's name: `Attendance` gives `ClientAttendanceID`. `IsSync:
  // false` marks the row as not yet uploaded, and without it the row would not count as unsent.
  const row = { [`Client${table}ID`]: 1, CreateDate: '2024-01-02 08:00:00', IsSync: false }
  // A function and not a value, because `cases` is built while the module loads. The row is
  // written when the test calls this, so it exists during its own test and not before.
  const own = (): [readonly Row<Table>[]] => {
    write(() => anyTable(table).put(row))
    // Read back instead of reusing `row`, so the endpoint gets what is stored as unsent. The outer
    // brackets make the whole list the single argument of the endpoint.
    return [db.notSynced(table)]
  }
  // `objectContaining` lets the uploaded row have more fields than the three given here. The
  // surrounding list has one element, so exactly one row must arrive, and the empty query means
  // that no parameters may be sent.
  return [own, `POST ${T1}${path}`, {}, [expect.objectContaining(row)]]
}

/**
 * Serves both as argument and as expected body, which shows that the fields are passed on
 * unchanged. The Persian letters also check that text outside ASCII survives the trip.
 */
const names = { FirstName: 'نگار', LastName: 'کریمی' }
/**
 * The nested `CourseList` has to arrive as a list of objects. Adding and editing a class send this
 * same record to the same path and differ in the method, POST or PATCH.
 */
const schoolClass = { Name: 'هفتم', FK_SchoolID: 102, CourseList: [{ CourseID: 3 }] }
/**
 * Sent bare by `callPostCategory` and inside a list by `callPostGallery`, so the two cases tell an
 * endpoint for one record from an endpoint for several.
 */
const album = { Name: 'اردو', FK_SchoolID: 101 }
/**
 * The cases pass just `'push'`; the user id and the package are added by the endpoint. The id is
 * that of the teacher whose session the test uses, as in the path `Users/Profiles/200000001`.
 */
const pushToken = { UserID: 200000001, Token: 'push', Package: 'app.kelvora.teacher' }
/**
 * Shared by the personal, channel and plain message cases, which differ in their path and not in
 * their body.
 */
const message = { Content: 'سلام', MessengerID: 33 }
/**
 * Expected in the body untouched, while `isGuestUser=false` is added by the endpoint and travels
 * in the query.
 */
const ticket = { FK_SchoolID: 101, PageName: 'Teacher.Info', Title: 'پرسش', Description: 'متن' }

/** Every endpoint has its line here: the compiler asks for those that are missing. */
const cases: { readonly [name in Name]: Case<Own<Endpoints[name]>> } = {
  // Sign-in and account
  callLogin: [['09121234567'], `GET ${T2}UserAuthentications/Login`, { cellphone: '09121234567' }],
  callLoginCode: [
    ['0912', '12345'],
    `GET ${T2}UserAuthentications/CheckToken`,
    { cellphone: '0912', smsCode: '12345' },
  ],
  callResetToken: [['0912'], `GET ${T2}UserAuthentications/ResendToken`, { cellphone: '0912' }],
  callGetRequestVoiceCode: [['0912'], `GET ${T2}UserAuthentications/RequestVoiceCode`, { cellphone: '0912' }],
  callUserRegister: [
    [{ ...names, Cellphone: '0912', Type: 3 }],
    `POST ${T2}UserAuthentications/UserRegister`,
    {},
    { ...names, Cellphone: '0912', Type: 3 },
  ],
  callLoginByEmail: [
    ['a+b@c.ir', 'x&y#z'],
    `GET ${T2}UserAuthentications/Login`,
    { email: 'a+b@c.ir', password: 'x&y#z' },
  ],
  callUserRegisterEmail: [
    [{ Email: 'a@b.ir', Password: 'x&y#z', FirstName: undefined, Type: 3 }],
    `POST ${T2}UserAuthentications/UserRegisterByEmail`,
    {},
    { Email: 'a@b.ir', Password: 'x&y#z', Type: 3 },
  ],
  callGetAppUpdate: [[2, 1], 'GET api/User/AppUpdate', { appType: '2', OsType: '1' }],
  callGetAppVariable: [['Teacher'], `GET ${C1}AppVariable/GetAll`, { appType: 'Teacher' }],
  callGetUserInfo: [[], `GET ${T2}UserAuthentications/GetInfo`],
  callPostFcmToken: [['push'], `POST ${C1}UserTokens`, {}, pushToken],
  callDeleteFcmToken: [['push'], `DELETE ${C1}UserTokens`, {}, pushToken],
  callGetProfile: [[], `GET ${C1}Users/Profiles/200000001`],
  callPatchProfile: [[names], `PATCH ${C1}Users/Profiles/200000001`, {}, names],

  // Downloads
  callGetSchools: [[], `GET ${T1}School/GetSchools`, paged],
  callGetSchoolAppearance: [[101], `GET ${C1}Appearances`, { schoolID: '101', ...paged }],
  callGetCapability: [[1101], `GET ${T2}Capability/GetCapabilitiesBySemesterID`, semester],
  callGetSchoolBells: [[1101], `GET ${T1}SchoolBells/Get`, { semesterId: '1101', ...paged }],
  callGetSchoolClass: [[1101], `GET ${T1}SchoolClass/GetSchoolClassBySemesterID`, semester],
  callGetClassCourse: [[1101, ''], `GET ${T1}ClassCourse/GetClassCoursesBySemesterID`, { ...semester, UpdateDate: '' }],
  callGetCourse: [[1101], `GET ${T1}Course/GetCoursesBySemesterID`, semester],
  callGetStudents: [[1101], `GET ${T1}Student/GetStudentsBySemesterID`, semester],
  callGetCategories: [[], `GET ${T1}Category/GetCategories`, paged],
  callGetAttendancesBySemesterID: [[1101], `GET ${T1}Attendance/GetAttendancesBySemesterID`, semester],
  callGetDisciplinaryBySemesterID: [[1101], `GET ${T1}Disciplinary/GetDisciplinariesBySemesterID`, semester],
  callGetExamType: [[], `GET ${T1}ExamType/GetExamTypes`, paged],
  callGetExam: [[1101], `GET ${T1}Exam/GetExamsBySemesterID`, semester],
  callGetExamClass: [[1101], `GET ${T1}ExamSchoolClass/GetExamSchoolClassBySemesterID`, semester],
  callGetGrade: [[1101], `GET ${T1}Grade/GetGradesBySemesterID`, semester],
  callGetAttachment: [[1101], `GET ${T1}Attachment/GetAttachmentsForAssignmentBySemesterID`, semester],
  callGetAssignment: [[1101], `GET ${T1}Assignment/GetAssignmentsBySemesterID`, semester],
  callGetAssignmentAttachment: [[1101], `GET ${T1}AssignmentAttachment/GetAssignmentAttachmentsBySemesterID`, semester],
  callGetAssignmentClass: [[1101], `GET ${T1}AssignmentSchoolClass/GetAssignmentSchoolClassesBySemesterID`, semester],
  callGetAssignmentStudent: [[1101], `GET ${T1}AssignmentStudent/GetAssignmentStudentsBySemesterID`, semester],
  callGetNoteBySemesterID: [[1101], `GET ${T1}Note/GetNotesBySemesterID`, semester],
  callGetSubjectsBySemesterID: [[1101], `GET ${T1}Subjects/GetSubjectsBySemesterID`, semester],
  callSubjectsOfSchools: [[], `GET ${T1}Subjects/GetSubjectsBySemesterID`, semester],
  callGetSubjectClassBySemesterID: [[1101], `GET ${T1}SubjectSchoolClass/GetSubjectSchoolClassBySemesterID`, semester],
  callSubjectClassOfSchools: [[], `GET ${T1}SubjectSchoolClass/GetSubjectSchoolClassBySemesterID`, semester],
  callGetGalleriesBySemesterID: [[1101], `GET ${T1}Gallery/GetGalleriesBySemesterID`, semester],
  callGalleriesOfSchools: [[], `GET ${T1}Gallery/GetGalleriesBySemesterID`, semester],
  callGetGalleryClassBySemesterID: [
    [1101],
    `GET ${T1}GallerySchoolClass/GetGallerySchoolClassesBySemesterID`,
    semester,
  ],
  callGalleryClassOfSchools: [[], `GET ${T1}GallerySchoolClass/GetGallerySchoolClassesBySemesterID`, semester],
  callGetGalleryImageBySemesterID: [[1101], `GET ${T1}GalleryImage/GetGalleryImagesBySemesterID`, semester],
  callGalleryImageOfSchools: [[], `GET ${T1}GalleryImage/GetGalleryImagesBySemesterID`, semester],
  callGetGuides: [[], `GET ${C1}Guides`, { appType: '2', PageSize: '1000', PageOffset: '0', updateDate: DateOfOrigin }],
  callGetUserChannels: [[], `GET ${C1}Messages/UserChannels`, { updateDate: '1900-01-01T00:00:00' }],

  // Uploads
  callPostAttendances: unsent('Attendance', 'Attendance/PostAttendances'),
  callPostDisciplinary: unsent('Disciplinary', 'Disciplinary/PostDisciplinaries'),
  callPostNotes: unsent('Note', 'Note/PostNotes'),
  callPostExams: unsent('Exam', 'Exam/PostExams'),
  callPostExamClass: unsent('ExamClass', 'ExamSchoolClass/PostExamSchoolClasses'),
  callPostGrades: unsent('Grade', 'Grade/PostGrades'),
  callPostAssignment: unsent('Assignment', 'Assignment/PostAssignments'),
  callPostAssignmentAttachment: unsent('AssignmentAttachment', 'AssignmentAttachment/PostAssignmentAttachments'),
  callPostAssignmentClass: unsent('AssignmentClass', 'AssignmentSchoolClass/PostAssignmentSchoolClasses'),
  callPostAssignmentStudent: unsent('AssignmentStudent', 'AssignmentStudent/PostAssignmentStudents'),
  callPostCategory: [[album], `POST ${T1}Category/PostCategory`, {}, album],
  callPostSubjects: [[[{ Title: 'خبر' }]], `POST ${T1}Subjects/PostSubjects`, {}, [{ Title: 'خبر' }]],
  callPostSubjectClass: [
    [[{ FK_ClassID: 5 }]],
    `POST ${T1}SubjectSchoolClass/PostSubjectSchoolClass`,
    {},
    [{ FK_ClassID: 5 }],
  ],
  callPostGallery: [[[album]], `POST ${T1}Gallery/PostGalleries`, {}, [album]],
  callPostGalleryClass: [
    [[{ FK_ClassID: 5 }]],
    `POST ${T1}GallerySchoolClass/PostGallerySchoolClasses`,
    {},
    [{ FK_ClassID: 5 }],
  ],
  callPostGalleryImages: [
    [[{ FK_GalleryID: 5 }]],
    `POST ${T1}GalleryImage/PostGalleryImages`,
    {},
    [{ FK_GalleryID: 5 }],
  ],

  // Classes and students of the own school
  callGetOnlineSchoolClasses: [[1102], `GET ${T2}SchoolClasses`, { semesterID: '1102' }],
  callPostSchoolClass: [[schoolClass], `POST ${T2}SchoolClasses`, {}, schoolClass],
  callEditSchoolClass: [[schoolClass], `PATCH ${T2}SchoolClasses`, {}, schoolClass],
  callDeleteSchoolClass: [[5], `DELETE ${T2}SchoolClasses`, { classID: '5' }],
  callGetOnlineClassBasees: [[102], `GET ${T2}ClassBases`, { schoolID: '102', ...whole }],
  callGetOnlineCourses: [[1102], `GET ${T2}Courses`, { semesterID: '1102', classBaseID: '', ...whole }],
  callGetImagePackes: [[102], `GET ${C1}ImagePacks`, { schoolID: '102', section: '1' }],
  callGetOnlineStudentsByClassID: [[5], `GET ${T2}Students/Classes`, { classID: '5', ...whole }],
  callGetOnlineStudentsBySemesterID: [[1102], `GET ${T2}Students/Semesters`, { semesterID: '1102', ...whole }],
  callPostStudent: [[5, names], `POST ${T2}Students`, { isForceRegister: 'false', classID: '5' }, names],
  callEditStudent: [[names], `PATCH ${T2}Students`, {}, names],
  callDeleteStudent: [[7], `DELETE ${T2}Students/7`],
  callPostInviteUser: [
    [{ StudentID: 7, CellphoneFather: '0912' }],
    `POST ${T2}InviteUsers/InviteStudent`,
    {},
    { StudentID: 7, CellphoneFather: '0912' },
  ],
  callAssignStudentToClass: [
    [5, [{ StudentID: 12 }, { StudentID: 7 }, { StudentID: 30 }]],
    `POST ${T2}SchoolClassStudents`,
    { classID: '5', studentIDs: '12,7,30' },
  ],
  callDeleteAssignStudentToClass: [[5, []], `DELETE ${T2}SchoolClassStudents`, { classID: '5', studentIDs: '' }],

  // Report cards
  callGetWorkBooks: [[5, 6], `GET ${T1}WorkBook/GetForUser`, { baseid: '0', classid: '5', examid: '6' }],
  callGetWorkBookPartAndColumns: [['8'], `GET ${T1}WorkBook/GetPartAndCoulmns`, { workbookid: '8' }],
  callPostWorkBookGrades: [
    [{ classid: 5, examid: 6, workbookid: '8', columnid: 9 }],
    `POST ${T1}WorkBook/ExportScoreToWorkbookScore`,
    { classid: '5', examid: '6', workbookid: '8', columnid: '9', ischeck: 'true' },
  ],

  // Messenger and support
  callMessages: [
    [{ offset: 10, type: 1 }],
    'POST api/Message/GetMessage',
    { type: '1', pageSize: '10', offset: '10', schoolid: '', schoolclassid: '' },
    { Contents: '' },
  ],
  callMessageDetails: [
    [0, 4, 33],
    'GET api/Message/GetDetails',
    { type: '4', messengerID: '33', pageSize: '10', offset: '0' },
  ],
  callMessagerInfo: [
    [{ messengerID: 33, type: 6, schoolID: 101, semesterID: 1101 }],
    'GET api/Message/GetMessangerDetails',
    { type: '6', messengerID: '33', schoolId: '101', semesterId: '1101' },
  ],
  callPostPersonalMessage: [[message], `POST ${C1}Messages/PostPersonalMessage`, {}, message],
  callPostChannelMessage: [[message], `POST ${C1}Messages/PostChannelMessage`, {}, message],
  callDeleteMessage: [[8], `POST ${C1}Messages/Delete`, { messageID: '8' }],
  callGetMessages: [[0, 10, 1], 'GET api/Message/Get', { type: '1', pageSize: '10', offset: '0' }],
  callPostMessage: [[message], 'POST api/Message/Send', {}, message],
  callPostTickets: [[ticket], `POST ${C1}Tickets`, { isGuestUser: 'false' }, ticket],

  // Content and homework
  callGetEducationalContent: [
    [{ offset: 0, isFavorite: true }, { Grade: 7 }],
    'POST api/EducationalContent/GetEducationalContent',
    { studentID: '', pageSize: '1000', offset: '0', categoryID: '', isFavorite: 'true', courseID: '', title: '' },
    { Grade: 7 },
  ],
  callGetFavoriteEducationalContent: [
    [4],
    'GET api/EducationalContent/FavoriteEducationalContent',
    { educationalContentID: '4', userId: '200000001' },
  ],
  callGetEducationalContentDetail: [
    [4, 0, 10],
    'GET api/EducationalContent/EducationalContentDetail',
    { educationalContentID: '4', pageSize: '10', offset: '0' },
  ],
  callSearchCourse: [
    [{ offset: 0, pageSize: 10 }, {}],
    'POST api/EducationalContent/SearchCourse',
    { studentID: '', pageSize: '10', offset: '0', updatedate: '' },
    {},
  ],
  callPatchUpdateHomeWorks: [[names], `PATCH ${T2}HomeWorks`, {}, names],
  callGetHomeWorks: [
    [{ PageSize: 10, semesterID: 1101 }],
    `GET ${T2}HomeWorks`,
    {
      semesterID: '1101',
      SchoolClassID: '',
      StudentName: '',
      FromDate: '',
      ToDate: '',
      Status: '',
      ...whole,
      PageSize: '10',
    },
  ],
}
/**
 * The arguments are widened to `unknown[]` because one loop calls endpoints of different
 * signatures. They have already been checked against their endpoint by the type of `cases`.
 */
const list = Object.entries(cases) as [Name, Case<readonly unknown[]>][] // The type of `entries` loses the names.

// `%s` prints the name of the endpoint. A case without a third or fourth element expects an empty
// query and the body `''`, which is how a request without a body is recorded.
test.each(list)('%s', async (name, [own, request, query = {}, body = '']) => {
  // Downloads across the teacher's schools find their semester in this row. One school is stored,
  // so such a download makes one request, as asserted below; without a school,
  // `callSubjectsOfSchools` would send nothing.
  db.InsertItem('School', { SchoolID: 101, FK_CurrentSemesterID: 1101 })
  const { userID, token } = service.maryam
  // `Reflect.apply` takes the arguments as a plain list, which avoids a direct call on a union of
  // signatures. `own()` runs at this point, so its rows are written just before the upload. The
  // answer is dropped, since a case is about the request alone.
  await Reflect.apply(endpoints[name], undefined, [userID, token, ...(typeof own === 'function' ? own() : own)])
  const [received, ...others] = service.requests()
  // A repeated request or a further page would end up in `others` and fail the case.
  expect(others).toEqual([])
  // `toMatchObject` tolerates additional properties in objects but not additional elements in
  // lists, so an upload with a second row fails. For `callAssignStudentToClass`, the ids 12, 7 and
  // 30 must arrive as `'12,7,30'`, in the order given.
  expect(received).toMatchObject({ query, body })
  // A string pattern replaces the first blank only: `DELETE Api/Teacher/v2/Students/7` becomes
  // `DELETE /api-host/Api/Teacher/v2/Students/7`.
  expect(`${received?.method} ${received?.path}`).toBe(request.replace(' ', ' /api-host/'))
  // Catches what `toMatchObject` lets through: a parameter that the case does not name fails here,
  // and so does a different order.
  expect(Object.keys(received?.query ?? {})).toEqual(Object.keys(query))
})

// The steps build on one another: the settings come first, then the access token, then the calls
// that carry it.
test('the newer services are reached at the hosts that the settings name, with tokens of their own', async () => {
  const { userID, token } = service.maryam
  // The school and the semester end up in the path, the class and the day in the body.
  const lesson = { schoolID: 101, semesterID: 1101, classID: 201, dayDate: '2024-01-02' }
  // No settings have been downloaded in this test yet, and the call reports that as an error
  // answer instead of throwing.
  expect(await classBook.callPostConfirmDoneAttendances(userID, token, { accessToken: 'a', ...lesson })).toMatchObject({
    IsError: true,
  })
  // The error arose on the device: nothing was sent, so the token `'a'` did not reach the service.
  expect(service.requests()).toEqual([])

  await account.callGetAppVariable(userID, token, 'Teacher')
  // The semester is given as 0 and is missing from the body expected below, which `toEqual`
  // compares in full.
  const request = Authentication({ userId: userID, key: token, platformType: 0, schoolId: 101, semesterId: 0 })
  const answer = await callGetAccessToken(userID, token, request)
  // The fallback keeps the type a plain string for the calls below, and the next line turns a
  // missing token into a failure.
  const accessToken = answer.result?.accessToken ?? ''
  expect(accessToken).not.toBe('')
  expect(service.requests('sso/Api/sso/v1.0/Authentication/GetToken')[0]?.body).toEqual({
    schoolId: 101,
    platformType: 0,
    key: token,
    userId: userID,
  })
  expect(await classBook.callPostConfirmDoneAttendances(userID, token, { accessToken, ...lesson })).toMatchObject({
    IsError: false,
  })
  // The header carries the access token and not the teacher's own. In `/101/1101` the school comes
  // before the semester, and `classID` travels as `fK_ClassId`.
  expect(service.requests(`core/${T1}SchoolClassAttendance/AddOrUpdate/101/1101`)[0]).toMatchObject({
    headers: { authorization: `bearer ${accessToken}` },
    body: { fK_ClassId: 201, dayDate: '2024-01-02' },
  })
  expect(await callPostUserAppActivity(userID, token, accessToken, 'device')).toMatchObject({ isSuccess: true })
  // Added this late because the value is unknown until the service has issued it, unlike the fixed
  // entries at the top.
  service.secrets.push(accessToken)
})

// Shows which credentials go where: starting a user sends the application key alone, while the two
// queries add the companion token.
test('the companion service knows the application and its own token', async () => {
  await account.callGetAppVariable(service.maryam.userID, service.maryam.token, 'Teacher')
  // Drops the request for the settings, so the list compared at the end holds the three companion
  // calls and nothing else.
  service.forgetRequests()
  // The answer counts as an error although the request did go out: it is the first entry below,
  // with 7 as the `userID` of its body.
  expect(await companion.callPostUserInit(7, 'application-key')).toMatchObject({ type: 'brisko_error' })
  await companion.callGetServices('companion-token', 'application-key', 8)
  // 9 and 10 end up on either side of `result`, as in `services/9/result/10`. Distinct numbers
  // make a swap of the two visible.
  await companion.callGetResult('companion-token', 'application-key', 9, 10)
  expect(
    service
      .requests()
      .map(({ method, path, headers, body }) => [method, path, headers.application, headers.token, body]),
  ).toEqual([
    ['POST', '/brisko/users/start', 'application-key', undefined, { userID: 7 }],
    ['GET', '/brisko/services/status/8', 'application-key', 'companion-token', ''],
    ['GET', '/brisko/services/9/result/10', 'application-key', 'companion-token', ''],
  ])
})
