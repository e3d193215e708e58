/** @jest-environment node */
import { DateOfOrigin } from '../../config/constants'
import { db } from '../../database/db'
import type { Row, WrittenTable } from '../../database/tables'
import { Authentication } from '../../database/tables/authentication'
import { anyTable, write } from '../../database/transactions'
import type { Json } from '../../standin/json'
import { startService } from '../../tests/support/service'
import { callGetAccessToken, callPostUserAppActivity } from './accessToken'
import { callGetAppUpdate, callGetAppVariable, callGetProfile, callLogin, callLoginByEmail, callLoginCode, callPatchProfile } from './account'
import { callDeleteFcmToken, callGetRequestVoiceCode, callPostFcmToken, callResetToken, callUserRegister } from './account'
import { callUserRegisterEmail, TEACHER_USER_TYPE } from './account'
import * as assignments from './assignments'
import * as classBook from './classBook'
import * as downloaded from './classes'
import * as classes from './classManagement'
import * as content from './content'
import * as exams from './exams'
import * as gallery from './gallery'
import * as messages from './messages'
import * as news from './news'
import * as schools from './schools'
import { callGetGuides, callPostTickets } from './support'
import * as workBooks from './workBooks'

const service = startService()

const T1 = 'Api/Teacher/v1/'
const T2 = 'Api/Teacher/v2/'
const C1 = 'Api/Common/v1/'
const whole = { PageSize: '', PageOffset: '', UpdateDate: '' }

type Call = (userID: number, token: string) => Promise<unknown>
type Case = [call: Call, method: string, path: string, query: Record<string, string>, body?: Json | object]

const student = { FirstName: 'نگار', LastName: 'کریمی' }
const schoolClass = { Name: 'هفتم', FK_SchoolID: 102, CourseList: [{ CourseID: 3 }] }

const cases: Case[] = [
  // Sign-in and account
  [(u, t) => callLogin(u, t, '09121234567'), 'GET', `${T2}UserAuthentications/Login`, { cellphone: '09121234567' }],
  [
    (u, t) => callLoginCode(u, t, '0912', '12345'),
    'GET',
    `${T2}UserAuthentications/CheckToken`,
    { cellphone: '0912', smsCode: '12345' },
  ],
  [(u, t) => callResetToken(u, t, '0912'), 'GET', `${T2}UserAuthentications/ResendToken`, { cellphone: '0912' }],
  [
    (u, t) => callGetRequestVoiceCode(u, t, '0912'),
    'GET',
    `${T2}UserAuthentications/RequestVoiceCode`,
    { cellphone: '0912' },
  ],
  [
    (u, t) => callUserRegister(u, t, { ...student, Cellphone: '0912', Type: TEACHER_USER_TYPE }),
    'POST',
    `${T2}UserAuthentications/UserRegister`,
    {},
    { ...student, Cellphone: '0912', Type: 3 },
  ],
  [
    (u, t) => callLoginByEmail(u, t, 'a+b@c.ir', 'x&y#z'),
    'GET',
    `${T2}UserAuthentications/Login`,
    { email: 'a+b@c.ir', password: 'x&y#z' },
  ],
  [
    (u, t) => callUserRegisterEmail(u, t, { Email: 'a@b.ir', FirstName: undefined, Type: TEACHER_USER_TYPE }),
    'POST',
    `${T2}UserAuthentications/UserRegisterByEmail`,
    {},
    { Email: 'a@b.ir', Type: 3 },
  ],
  [(u, t) => callGetAppUpdate(u, t, 2, 1), 'GET', 'api/User/AppUpdate', { appType: '2', OsType: '1' }],
  [
    (u, t) => callPostFcmToken(u, t, 'push'),
    'POST',
    `${C1}UserTokens`,
    {},
    { UserID: 200000001, Token: 'push', Package: 'app.kelvora.teacher' },
  ],
  [
    (u, t) => callDeleteFcmToken(u, t, 'push'),
    'DELETE',
    `${C1}UserTokens`,
    {},
    { UserID: 200000001, Token: 'push', Package: 'app.kelvora.teacher' },
  ],
  [callGetProfile, 'GET', `${C1}Users/Profiles/200000001`, {}],
  [(u, t) => callPatchProfile(u, t, student), 'PATCH', `${C1}Users/Profiles/200000001`, {}, student],

  // Classes and students of the own school
  [(u, t) => classes.callGetOnlineSchoolClasses(u, t, 1102), 'GET', `${T2}SchoolClasses`, { semesterID: '1102' }],
  [(u, t) => classes.callPostSchoolClass(u, t, schoolClass), 'POST', `${T2}SchoolClasses`, {}, schoolClass],
  [(u, t) => classes.callEditSchoolClass(u, t, schoolClass), 'PATCH', `${T2}SchoolClasses`, {}, schoolClass],
  [(u, t) => classes.callDeleteSchoolClass(u, t, 5), 'DELETE', `${T2}SchoolClasses`, { classID: '5' }],
  [(u, t) => classes.callGetOnlineClassBasees(u, t, 102), 'GET', `${T2}ClassBases`, { schoolID: '102', ...whole }],
  [
    (u, t) => classes.callGetOnlineCourses(u, t, 1102),
    'GET',
    `${T2}Courses`,
    { semesterID: '1102', classBaseID: '', ...whole },
  ],
  [(u, t) => classes.callGetImagePackes(u, t, 102), 'GET', `${C1}ImagePacks`, { schoolID: '102', section: '1' }],
  [
    (u, t) => classes.callGetOnlineStudentsByClassID(u, t, 5),
    'GET',
    `${T2}Students/Classes`,
    { classID: '5', ...whole },
  ],
  [
    (u, t) => classes.callGetOnlineStudentsBySemesterID(u, t, 1102),
    'GET',
    `${T2}Students/Semesters`,
    { semesterID: '1102', ...whole },
  ],
  [
    (u, t) => classes.callPostStudent(u, t, 5, student),
    'POST',
    `${T2}Students`,
    { isForceRegister: 'false', classID: '5' },
    student,
  ],
  [(u, t) => classes.callEditStudent(u, t, student), 'PATCH', `${T2}Students`, {}, student],
  [(u, t) => classes.callDeleteStudent(u, t, 7), 'DELETE', `${T2}Students/7`, {}],
  [
    (u, t) => classes.callPostInviteUser(u, t, { StudentID: 7, CellphoneFather: '0912' }),
    'POST',
    `${T2}InviteUsers/InviteStudent`,
    {},
    { StudentID: 7, CellphoneFather: '0912' },
  ],
  [
    (u, t) => classes.callAssignStudentToClass(u, t, 5, [{ StudentID: 12 }, { StudentID: 7 }, { StudentID: 30 }]),
    'POST',
    `${T2}SchoolClassStudents`,
    { classID: '5', studentIDs: '12,7,30' },
  ],
  [
    (u, t) => classes.callDeleteAssignStudentToClass(u, t, 5, []),
    'DELETE',
    `${T2}SchoolClassStudents`,
    { classID: '5', studentIDs: '' },
  ],

  // Report cards
  [
    (u, t) => workBooks.callGetWorkBooks(u, t, 5, 6),
    'GET',
    `${T1}WorkBook/GetForUser`,
    { baseid: '0', classid: '5', examid: '6' },
  ],
  [
    (u, t) => workBooks.callGetWorkBookPartAndColumns(u, t, 8),
    'GET',
    `${T1}WorkBook/GetPartAndCoulmns`,
    { workbookid: '8' },
  ],
  [
    (u, t) => workBooks.callPostWorkBookGrades(u, t, { classid: 5, examid: 6, workbookid: 8, columnid: 9 }),
    'POST',
    `${T1}WorkBook/ExportScoreToWorkbookScore`,
    { classid: '5', examid: '6', workbookid: '8', columnid: '9', ischeck: 'true' },
  ],

  // Messenger and support
  [
    (u, t) => messages.callMessages(u, t, { offset: 10, type: 1 }),
    'POST',
    'api/Message/GetMessage',
    { type: '1', pageSize: '10', offset: '10', schoolid: '', schoolclassid: '' },
    { Contents: '' },
  ],
  [
    (u, t) => messages.callMessageDetails(u, t, 0, 4, 33),
    'GET',
    'api/Message/GetDetails',
    { type: '4', messengerID: '33', pageSize: '10', offset: '0' },
  ],
  [
    (u, t) => messages.callMessagerInfo(u, t, { messengerID: 33, type: 6, schoolID: 101, semesterID: 1101 }),
    'GET',
    'api/Message/GetMessangerDetails',
    { type: '6', messengerID: '33', schoolId: '101', semesterId: '1101' },
  ],
  [
    (u, t) => messages.callPostPersonalMessage(u, t, { Content: 'سلام', MessengerID: 33 }),
    'POST',
    `${C1}Messages/PostPersonalMessage`,
    {},
    { Content: 'سلام', MessengerID: 33 },
  ],
  [
    (u, t) => messages.callPostChannelMessage(u, t, { Content: 'سلام', MessengerID: 33 }),
    'POST',
    `${C1}Messages/PostChannelMessage`,
    {},
    { Content: 'سلام', MessengerID: 33 },
  ],
  [
    (u, t) => callPostTickets(u, t, { FK_SchoolID: 101, PageName: 'Teacher.Info', Title: 'پرسش', Description: 'متن' }),
    'POST',
    `${C1}Tickets`,
    { isGuestUser: 'false' },
    { FK_SchoolID: 101, PageName: 'Teacher.Info', Title: 'پرسش', Description: 'متن' },
  ],

  // Content and homework
  [
    (u, t) => content.callGetEducationalContent(u, t, { offset: 0, isFavorite: true }, { Grade: 7 }),
    'POST',
    'api/EducationalContent/GetEducationalContent',
    { studentID: '', pageSize: '1000', offset: '0', categoryID: '', isFavorite: 'true', courseID: '', title: '' },
    { Grade: 7 },
  ],
  [
    (u, t) => content.callGetFavoriteEducationalContent(u, t, 4),
    'GET',
    'api/EducationalContent/FavoriteEducationalContent',
    { educationalContentID: '4', userId: '200000001' },
  ],
  [
    (u, t) => content.callGetEducationalContentDetail(u, t, 4, 0, 10),
    'GET',
    'api/EducationalContent/EducationalContentDetail',
    { educationalContentID: '4', pageSize: '10', offset: '0' },
  ],
  [
    (u, t) => content.callSearchCourse(u, t, { offset: 0, pageSize: 10 }, {}),
    'POST',
    'api/EducationalContent/SearchCourse',
    { studentID: '', pageSize: '10', offset: '0', updatedate: '' },
    {},
  ],
  [(u, t) => content.callPatchUpdateHomeWorks(u, t, student), 'PATCH', `${T2}HomeWorks`, {}, student],
  [
    (u, t) => content.callGetHomeWorks(u, t, { PageSize: 10, semesterID: 1101 }),
    'GET',
    `${T2}HomeWorks`,
    {
      semesterID: '1101',
      SchoolClassID: '',
      StudentName: '',
      FromDate: '',
      ToDate: '',
      Status: '',
      PageSize: '10',
      PageOffset: '',
      UpdateDate: '',
    },
  ],
]

const paged = { PageSize: '1000', PageOffset: '0', UpdateDate: DateOfOrigin }
type Download = (userID: number, token: string, semesterID: number, updateDate?: string) => Promise<{ type: string }>

const semesterDownloads: [call: Download, path: string][] = [
  [schools.callGetCapability, `${T2}Capability/GetCapabilitiesBySemesterID`],
  [downloaded.callGetSchoolClass, `${T1}SchoolClass/GetSchoolClassBySemesterID`],
  [downloaded.callGetClassCourse, `${T1}ClassCourse/GetClassCoursesBySemesterID`],
  [downloaded.callGetCourse, `${T1}Course/GetCoursesBySemesterID`],
  [downloaded.callGetStudents, `${T1}Student/GetStudentsBySemesterID`],
  [classBook.callGetAttendancesBySemesterID, `${T1}Attendance/GetAttendancesBySemesterID`],
  [classBook.callGetDisciplinaryBySemesterID, `${T1}Disciplinary/GetDisciplinariesBySemesterID`],
  [classBook.callGetNoteBySemesterID, `${T1}Note/GetNotesBySemesterID`],
  [exams.callGetExam, `${T1}Exam/GetExamsBySemesterID`],
  [exams.callGetExamClass, `${T1}ExamSchoolClass/GetExamSchoolClassBySemesterID`],
  [exams.callGetGrade, `${T1}Grade/GetGradesBySemesterID`],
  [assignments.callGetAttachment, `${T1}Attachment/GetAttachmentsForAssignmentBySemesterID`],
  [assignments.callGetAssignment, `${T1}Assignment/GetAssignmentsBySemesterID`],
  [assignments.callGetAssignmentAttachment, `${T1}AssignmentAttachment/GetAssignmentAttachmentsBySemesterID`],
  [assignments.callGetAssignmentClass, `${T1}AssignmentSchoolClass/GetAssignmentSchoolClassesBySemesterID`],
  [assignments.callGetAssignmentStudent, `${T1}AssignmentStudent/GetAssignmentStudentsBySemesterID`],
  [news.callGetSubjectsBySemesterID, `${T1}Subjects/GetSubjectsBySemesterID`],
  [news.callGetSubjectClassBySemesterID, `${T1}SubjectSchoolClass/GetSubjectSchoolClassBySemesterID`],
  [gallery.callGetGalleriesBySemesterID, `${T1}Gallery/GetGalleriesBySemesterID`],
  [gallery.callGetGalleryClassBySemesterID, `${T1}GallerySchoolClass/GetGallerySchoolClassesBySemesterID`],
  [gallery.callGetGalleryImageBySemesterID, `${T1}GalleryImage/GetGalleryImagesBySemesterID`],
]
cases.push(
  ...semesterDownloads.map(([call, path]): Case => [
    (u, t) => call(u, t, 1101),
    'GET',
    path,
    { semesterID: '1101', ...paged },
  ]),
  [schools.callGetSchools, 'GET', `${T1}School/GetSchools`, paged],
  [(u, t) => schools.callGetSchools(u, t, ''), 'GET', `${T1}School/GetSchools`, { ...paged, UpdateDate: '' }],
  [(u, t) => schools.callGetSchoolAppearance(u, t, 101), 'GET', `${C1}Appearances`, { schoolID: '101', ...paged }],
  [(u, t) => schools.callGetSchoolBells(u, t, 1101), 'GET', `${T1}SchoolBells/Get`, { semesterId: '1101', ...paged }],
  [news.callGetCategories, 'GET', `${T1}Category/GetCategories`, paged],
  [exams.callGetExamType, 'GET', `${T1}ExamType/GetExamTypes`, paged],
  [
    (u, t) => callGetGuides(u, t),
    'GET',
    `${C1}Guides`,
    { appType: '2', PageSize: '1000', PageOffset: '0', updateDate: DateOfOrigin },
  ],
  [messages.callGetUserChannels, 'GET', `${C1}Messages/UserChannels`, { updateDate: '1900-01-01T00:00:00' }],
)

/** The upload of a row that this device has written. */
const upload = <Name extends WrittenTable>(
  name: Name,
  path: string,
  call: (userID: number, token: string, rows: readonly Row<Name>[]) => Promise<unknown>,
): Case => {
  const row = { [`Client${name}ID`]: 1, CreateDate: '2024-01-02 08:00:00', IsSync: false }
  const callWithRow: Call = (u, t) => {
    write(() => anyTable(name).put(row))
    return call(u, t, db.notSynced(name))
  }
  return [callWithRow, 'POST', T1 + path, {}, [expect.objectContaining(row)]]
}

const album = { Name: 'اردو', FK_SchoolID: 101 }
cases.push(
  upload('Attendance', 'Attendance/PostAttendances', classBook.callPostAttendances),
  upload('Disciplinary', 'Disciplinary/PostDisciplinaries', classBook.callPostDisciplinary),
  upload('Note', 'Note/PostNotes', classBook.callPostNotes),
  upload('Exam', 'Exam/PostExams', exams.callPostExams),
  upload('ExamClass', 'ExamSchoolClass/PostExamSchoolClasses', exams.callPostExamClass),
  upload('Grade', 'Grade/PostGrades', exams.callPostGrades),
  upload('Assignment', 'Assignment/PostAssignments', assignments.callPostAssignment),
  upload(
    'AssignmentAttachment',
    'AssignmentAttachment/PostAssignmentAttachments',
    assignments.callPostAssignmentAttachment,
  ),
  upload('AssignmentClass', 'AssignmentSchoolClass/PostAssignmentSchoolClasses', assignments.callPostAssignmentClass),
  upload('AssignmentStudent', 'AssignmentStudent/PostAssignmentStudents', assignments.callPostAssignmentStudent),
  [(u, t) => news.callPostCategory(u, t, album), 'POST', `${T1}Category/PostCategory`, {}, album],
  [(u, t) => news.callPostSubjects(u, t, [{ Title: 'خبر' }]), 'POST', `${T1}Subjects/PostSubjects`, {}, [{ Title: 'خبر' }]],
  [
    (u, t) => news.callPostSubjectClass(u, t, [{ FK_ClassID: 5 }]),
    'POST',
    `${T1}SubjectSchoolClass/PostSubjectSchoolClass`,
    {},
    [{ FK_ClassID: 5 }],
  ],
  [(u, t) => gallery.callPostGallery(u, t, [album]), 'POST', `${T1}Gallery/PostGalleries`, {}, [album]],
  [
    (u, t) => gallery.callPostGalleryClass(u, t, [{ FK_ClassID: 5 }]),
    'POST',
    `${T1}GallerySchoolClass/PostGallerySchoolClasses`,
    {},
    [{ FK_ClassID: 5 }],
  ],
  [
    (u, t) => gallery.callPostGalleryImages(u, t, [{ FK_GalleryID: 5 }]),
    'POST',
    `${T1}GalleryImage/PostGalleryImages`,
    {},
    [{ FK_GalleryID: 5 }],
  ],
)

test.each(cases.map((one) => [`${one[1]} ${one[2]}`, one] as const))('%s', async (_name, [call, method, path, query, body]) => {
  db.InsertItem('School', { SchoolID: 101, FK_CurrentSemesterID: 1101 })
  await call(service.maryam.userID, service.maryam.token)
  const [request, ...others] = service.requests()
  expect(others).toEqual([])
  expect(request).toMatchObject({ method, path: `/api-host/${path}`, query, body: body ?? '' })
  expect(Object.keys(request?.query ?? {})).toEqual(Object.keys(query))
})

test('the newer services are reached at the hosts that the settings name, with a token of their own', async () => {
  const { userID, token } = service.maryam
  const lesson = { schoolID: 101, semesterID: 1101, classID: 201, dayDate: '2024-01-02' }
  expect(await classBook.callPostConfirmDoneAttendances(userID, token, { accessToken: 'a', ...lesson })).toMatchObject({
    IsError: true,
  })
  expect(service.requests()).toEqual([])

  await callGetAppVariable(userID, token, 'Teacher')
  const request = Authentication({ userId: userID, key: token, platformType: 0, schoolId: 101, semesterId: 0 })
  const answer = await callGetAccessToken(userID, token, request)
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
  expect(service.requests(`core/${T1}SchoolClassAttendance/AddOrUpdate/101/1101`)[0]).toMatchObject({
    headers: { authorization: `bearer ${accessToken}` },
    body: { fK_ClassId: 201, dayDate: '2024-01-02' },
  })
  expect(await callPostUserAppActivity(userID, token, accessToken, 'device')).toMatchObject({ isSuccess: true })
  expect(service.log.join()).not.toContain(accessToken)
})

test('the log of all these calls holds no credential, code or phone number', () => {
  expect(service.log.length).toBeGreaterThan(cases.length)
  const log = service.log.join('\n')
  for (const secret of [service.maryam.token, 'x&y#z', encodeURIComponent('x&y#z'), '"12345"', '=12345', '09121234567']) {
    expect(log).not.toContain(secret)
  }
})
