import { clientOf, credentialsOf, nobody, type Credentials } from './client'
import { objectsOf, type Row } from './json'
import { startStandin, type Standin } from './server'
import { confirmationCode, freeCellphone, schools, teachers } from './world/accounts'

const { ordinary, withoutAlbums, maryamsOwn } = schools
/**
 * Lies before the stored dates, so that a download from here begins with the oldest change. It is
 * encoded because of its space and colons.
 */
const beginning = encodeURIComponent('0001-01-01 24:00:00')

let standin: Standin
let ask: ReturnType<typeof clientOf>
let maryam: Credentials

beforeAll(async () => {
  // The parent's answer comes after 20 ms instead of the default 4000, which keeps the message
  // test short.
  standin = await startStandin({ answerAfter: 20 })
  ask = clientOf(standin.url)
})
beforeEach(() => {
  standin.reset()
  // Follows the reset, so that the credentials belong to the state in which the test runs.
  maryam = standin.signIn(teachers.maryam.userID)
})
afterAll(() => standin.stop())

/**
 * Without arguments it asks for everything at once, up to 1000 rows.
 */
const page = (offset = 0, size = 1000, since = beginning) => `PageSize=${size}&PageOffset=${offset}&UpdateDate=${since}`
const notesPath = 'Api/Teacher/v1/Note/GetNotesBySemesterID'
const download = async (query: string, who = maryam) =>
  ask('GET', `${notesPath}?semesterID=${ordinary.semesterID}&${query}`, who)

/**
 * The device's number also ends the seconds of CreateDate: `note(1)` is from 08:00:01. Use one
 * digit where that date matters. `values` comes last and can replace any column.
 */
const note = (device: number, values: Row = {}): Row => ({
  ClientNoteID: device,
  FK_SemesterID: ordinary.semesterID,
  FK_ClassID: 201,
  Description: `یادداشت ${device}`,
  Type: 1,
  Status: 0,
  IsDeleted: false,
  IsSync: false,
  CreateDate: `2026-03-01 08:00:0${device}.000`,
  ...values,
})
const upload = (rows: Row[], who = maryam) => ask('POST', 'Api/Teacher/v1/Note/PostNotes', who, rows)

test('downloads come in pages, oldest change first, from the given date on', async () => {
  const all = objectsOf((await download(page())).Value)
  const dates = all.map((row) => String(row.UpdateDate))
  // More than four rows make sure that something is left after the page of three below.
  expect(dates.length).toBeGreaterThan(4)
  expect(dates).toEqual([...dates].sort())

  const first = objectsOf((await download(page(0, 3))).Value)
  // The offset counts rows, not pages: after three rows the next page starts at 3.
  const second = objectsOf((await download(page(3, 1000))).Value)
  expect([...first, ...second]).toEqual(all)

  // The change turns the oldest row into the newest. A download from its new date gives this row
  // alone, which shows that the start date itself is included.
  const changed = standin.change('Note', Number(all[0]?.NoteID), { Status: 1 })
  const since = encodeURIComponent(String(changed?.UpdateDate))
  expect(objectsOf((await download(page(0, 1000, since))).Value)).toEqual([changed])
})

test('a device record is stored once, however often it arrives', async () => {
  const before = standin.rows('Note').length
  // The first upload is stored, but its answer breaks off, so the client sees a failure and has to
  // send the rows again. `times: 1` lets that second attempt through.
  standin.misbehave({ path: 'PostNotes', loseAnswer: true, times: 1 })
  await expect(upload([note(1), note(2)])).rejects.toThrow()
  const [first, second] = objectsOf((await upload([note(1, { Status: 1 }), note(2)])).Value)
  // Two more rows, not four: the repeated ones were recognised by their ClientNoteID, and the new
  // Status was taken over.
  expect(standin.rows('Note')).toHaveLength(before + 2)
  expect(first).toMatchObject({ ClientNoteID: 1, Status: 1, CreateDate: '2026-03-01 08:00:01.000' })

  // Afterwards the server's id alone decides.
  const [changed] = objectsOf((await upload([note(9, { NoteID: second?.NoteID, Description: 'تازه' })])).Value)
  // The row is found by its NoteID although the device's number has changed from 2 to 9; the
  // answer repeats the number that was sent.
  expect(changed).toMatchObject({ NoteID: second?.NoteID, ClientNoteID: 9, Description: 'تازه' })
  expect(standin.rows('Note')).toHaveLength(before + 2)
  const stored = objectsOf((await download(page())).Value)
  // The devices' own numbers appear in answers to uploads, but not in downloads.
  expect(stored.flatMap(Object.keys).filter((column) => column.includes('Client'))).toEqual([])
})

test('rows without their parent, of other schools or too many at once are refused whole', async () => {
  const before = standin.rows('Note').length
  const tooMany = Array.from({ length: 26 }, (_, index) => note(index))
  // The semester and class belong to another school than the one `maryam` uses elsewhere in these
  // tests.
  const foreign = note(3, { FK_SemesterID: withoutAlbums.semesterID, FK_ClassID: 221 })
  // `note(1)` would be accepted alone. The unchanged count below shows that one bad row keeps out
  // its neighbours, too.
  for (const rows of [[note(1), foreign], tooMany]) expect((await upload(rows)).IsError).toBe(true)
  expect(standin.rows('Note')).toHaveLength(before)

  const student = standin.rows('Student', { FK_SchoolID: ordinary.schoolID })[0]?.StudentID
  // The exam is named only by a device's number, 5, and no such exam has been uploaded since the
  // reset, so the grade has no parent.
  const grade = {
    ClientGradeID: 1,
    FK_StudentID: student,
    FK_ClientExamID: 5,
    IsExam: true,
    Score: 17,
    CreateDate: '2026-03-01',
  }
  expect((await ask('POST', 'Api/Teacher/v1/Grade/PostGrades', maryam, [grade])).IsError).toBe(true)
})

test('nobody reads with wrong credentials or in the school of another teacher', async () => {
  const omid = standin.signIn(teachers.omid.userID)
  // The id of one teacher with the token of another: each exists, but they don't belong together.
  expect(await download(page(), { ...maryam, token: omid.token })).toMatchObject({ IsError: true, Code: 3 })
  // Here the credentials are right, and it is the school that isn't open to this teacher.
  expect(await download(page(), omid)).toMatchObject({ IsError: true, Value: null })
  expect(await download(page(), nobody)).toMatchObject({ IsError: true, Value: null })
  // The same credentials do get the application's variables, so the refusal above depends on the
  // call.
  expect(await ask('GET', 'Api/Common/v1/AppVariable/GetAll?appType=Teacher', nobody)).toMatchObject({ IsError: false })
})

test('misbehaviour hits the requests that it names, and ends', async () => {
  // Names a semester that isn't asked for, so it must not hit any request here.
  standin.misbehave({ path: notesPath, query: { semesterID: '1' }, message: 'nie' })
  // `after: 1` lets one matching request pass and `times: 1` ends the fault after one hit, so of
  // three downloads only the second is refused.
  standin.misbehave({ path: notesPath, message: 'فعلا نه', code: 7, after: 1, times: 1 })
  expect((await download(page())).IsError).toBe(false)
  expect(await download(page())).toMatchObject({ IsError: true, Message: 'فعلا نه', Code: 7 })
  expect((await download(page())).IsError).toBe(false)

  standin.misbehave({ path: notesPath, status: 500, times: 1 })
  expect(await download(page())).toMatchObject({ status: 500 })
  standin.misbehave({ path: notesPath, drop: true, times: 1 })
  await expect(download(page())).rejects.toThrow()
  standin.misbehave({ path: notesPath, wait: 80 })
  const start = Date.now()
  await download(page())
  // Slightly less than the 80 ms of the fault, as timers and clock may round differently.
  expect(Date.now() - start).toBeGreaterThanOrEqual(75)
  // Three downloads at the start, then one each for the status, the drop and the wait. The dropped
  // one counts, since requests are logged before faults act.
  expect(standin.requests('GetNotesBySemesterID')).toHaveLength(6)
})

test('a new number gets its code, registers and finds a school of its own; a wrong code leads nowhere', async () => {
  const v2 = 'Api/Teacher/v2/UserAuthentications'
  const check = (who: Credentials, code: string) =>
    ask('GET', `${v2}/CheckToken?cellphone=${freeCellphone}&smsCode=${code}`, who)
  const first = credentialsOf((await ask('GET', `${v2}/Login?cellphone=${freeCellphone}`, nobody)).Value)
  const newest = credentialsOf((await ask('GET', `${v2}/ResendToken?cellphone=${freeCellphone}`, first)).Value)
  // The code is right, but asking for it again has replaced these credentials with newer ones.
  expect(await check(first, confirmationCode)).toMatchObject({ IsError: true })
  expect(await check(newest, '1111')).toMatchObject({ IsError: true })

  const names = { FirstName: 'لیلا', LastName: 'سعیدی', Cellphone: freeCellphone, Type: 3 }
  // Registering before the code is confirmed is refused; the same request succeeds after the check
  // below.
  expect(await ask('POST', `${v2}/UserRegister`, newest, names)).toMatchObject({ IsError: true })
  // The code is typed in Persian digits here, and must count as if typed in Latin ones.
  expect(await check(newest, '۱۲۳۴')).toMatchObject({ IsError: false, Code: 10 })
  const teacher = credentialsOf((await ask('POST', `${v2}/UserRegister`, newest, names)).Value)
  // The list must hold exactly one school, as matching an array compares its length, too.
  expect(objectsOf((await ask('GET', `Api/Teacher/v1/School/GetSchools?${page()}`, teacher)).Value)).toMatchObject([
    { Type: 1 },
  ])
})

test('an e-mail address signs in with a password full of signs', async () => {
  const { email, password, userID } = teachers.sara
  // Both values are encoded, since a sign such as `&` or `#` would otherwise end the parameter
  // early.
  const login = (secret: string) =>
    ask(
      'GET',
      `Api/Teacher/v2/UserAuthentications/Login?email=${encodeURIComponent(email)}&password=${encodeURIComponent(secret)}`,
      nobody,
    )
  expect((await login(password)).Value).toMatchObject({ UserID: userID })
  // One character more must fail, so a password that merely begins correctly isn't enough.
  expect(await login(`${password}1`)).toMatchObject({ IsError: true, Value: null })
})

test('a new semester keeps the classes and their students', async () => {
  const semesterID = standin.startSemester(ordinary.schoolID)
  const students = objectsOf(
    (await ask('GET', `Api/Teacher/v1/Student/GetStudentsBySemesterID?semesterID=${semesterID}&${page()}`, maryam))
      .Value,
  )
  const classes = objectsOf(
    (
      await ask(
        'GET',
        `Api/Teacher/v1/SchoolClass/GetSchoolClassBySemesterID?semesterID=${semesterID}&${page()}`,
        maryam,
      )
    ).Value,
  )
  expect(classes).toHaveLength(4)
  // Every student of the school must come along, not only some of them.
  expect(students.length).toBe(standin.rows('Student', { FK_SchoolID: ordinary.schoolID }).length)
  const ids = new Set(classes.map((row) => row.ClassID))
  // Students have to point to classes of the new semester; an id left over from the old one would
  // be missing from this set.
  expect(students.every((row) => objectsOf(row.ClassList).every(({ ClassID }) => ids.has(ClassID)))).toBe(true)
  // What was written in the old semester is still taken.
  expect((await upload([note(1)])).IsError).toBe(false)
})

test('a student with a known name is taken only when the teacher insists', async () => {
  const v2 = 'Api/Teacher/v2'
  const { schoolID, semesterID } = maryamsOwn
  const created = await ask('POST', `${v2}/SchoolClasses`, maryam, {
    Name: 'دهم',
    FK_SchoolID: schoolID,
    FK_SemesterID: semesterID,
    CourseList: [],
  })
  const classID = objectsOf([created.Value ?? null])[0]?.ClassID
  // A student who is already in the school lends the new one both names.
  const twin = standin.rows('Student', { FK_SchoolID: schoolID })[0] ?? {}
  const student = {
    FirstName: twin.FirstName,
    LastName: twin.LastName,
    FK_SchoolID: schoolID,
    FK_CurrentSemesterID: semesterID,
  }
  const add = (force: boolean) =>
    ask('POST', `${v2}/Students?isForceRegister=${force}&classID=${String(classID)}`, maryam, student)
  // The refusal carries the students of that name, so that the teacher can compare before
  // insisting.
  expect(await add(false)).toMatchObject({ IsError: true, Code: 2, Value: [{ StudentID: twin.StudentID }] })
  expect(await add(true)).toMatchObject({ IsError: false, Value: { ClassList: [{ ClassID: classID }] } })
  // One student only: the refused attempt left nothing behind. The paging parameters are sent
  // empty on purpose and must not cause a refusal.
  expect(
    objectsOf(
      (await ask('GET', `${v2}/Students/Classes?classID=${String(classID)}&PageSize=&PageOffset=&UpdateDate=`, maryam))
        .Value,
    ),
  ).toHaveLength(1)
})

test('a parent answers a message, and the teacher’s devices hear of it', async () => {
  // Ties the token to the teacher. The connection below gives the same token, which is how a push
  // for this user finds it.
  await ask('POST', 'Api/Common/v1/UserTokens', maryam, { UserID: maryam.userID, Token: 'phone', Package: 'x' })
  // Must be open before the message is sent, since a push is written only to connections that
  // exist at that moment.
  const connection = await fetch(`${standin.url}_standin/push/connect?token=phone`)
  const reader = connection.body?.getReader()
  const [conversation] = standin.rows('Conversation', { UserID: maryam.userID, Type: 6 })
  const message = {
    Content: 'سلام',
    IsUserSender: true,
    MessengerID: conversation?.MessengerID,
    IsSend: 0,
    IsReceived: 0,
  }
  expect(await ask('POST', 'Api/Common/v1/Messages/PostPersonalMessage', maryam, message)).toMatchObject({
    Value: { Content: 'سلام', IsSend: 1 },
  })
  let heard = ''
  // The stream begins with a `retry:` line, so reading goes on until an event's data shows up.
  while (!heard.includes('data: ')) heard += Buffer.from((await reader?.read())?.value ?? []).toString()
  const { notification, data } = JSON.parse(heard.split('data: ')[1] ?? '') as { notification: Row; data: Row }
  expect(notification.title).toBe(conversation?.Name)
  expect(data.MessageType).toBe('2')
  // JsonData is JSON text inside the JSON message and has to be parsed a second time.
  expect(JSON.parse(String(data.JsonData))).toMatchObject({
    MessengerID: conversation?.MessengerID,
    IsUserSender: false,
  })
  // Ends the event stream, which would otherwise stay open after the test.
  await reader?.cancel()
})

test('files come back as they were sent; recordings need the token of single sign-on', async () => {
  const file = new FormData()
  file.append('file', new Blob(['سلام'], { type: 'text/plain' }), 'متن.txt')
  // The `code` header decides the form of the answer: `84` gives the bare id as text, `59` an
  // object with a Url.
  const send = (code: string, who = maryam) =>
    fetch(`${standin.url}files/GetFile.aspx`, {
      method: 'POST',
      headers: { userID: String(who.userID), key: who.token, code },
      body: file,
    })
  expect((await send('84', nobody)).status).toBe(401)
  const id = Number(await (await send('84')).text())
  const [stored] = standin.rows('Attachment', { AttachmentID: id })
  // Length counts bytes, not letters: four Persian letters of two bytes each in UTF-8 make 8.
  expect(stored).toMatchObject({ Name: 'متن.txt', Length: 8, ExtensionType: 7 })
  const { Url } = (await (await send('59')).json()) as { Url: string }
  // The Url is fetched just as it came, so it has to name the address under which this server is
  // reached.
  expect(await (await fetch(Url)).text()).toBe('سلام')

  const request = {
    schoolId: ordinary.schoolID,
    semesterId: ordinary.semesterID,
    key: maryam.token,
    userId: maryam.userID,
  }
  const { data } = await ask('POST', 'Api/sso/v1.0/Authentication/GetToken', maryam, request, { host: 'sso' })
  const { accessToken } = objectsOf([data ?? null])[0] ?? {}
  const Authorization = standin.rows('AppVariable', { Key: 'Environment.HortelToken' })[0]?.Value
  // Two tokens travel here: the request's header holds the one from the application's variables,
  // the form's `third_party_header` the one from single sign-on. Only the second varies between
  // the calls below.
  const record = async (token: unknown) => {
    const form = new FormData()
    form.append('media', new Blob(['…'], { type: 'audio/mp3' }), 'sound.mp3')
    form.append('third_party_header', JSON.stringify({ Authorization: `Bearer ${String(token)}` }))
    return (
      await fetch(`${standin.url}relay/`, {
        method: 'POST',
        headers: { Authorization: String(Authorization) },
        body: form,
      })
    ).json()
  }
  expect(await record(accessToken)).toMatchObject({ third_party_res: { isSuccess: true } })
  expect(await record('x')).toMatchObject({ third_party_res: { isSuccess: false } })
  const confirm = { fK_ClassId: 201, dayDate: '2026-03-01 00:00:00.000' }
  const path = `Api/Teacher/v1/SchoolClassAttendance/AddOrUpdate/${ordinary.schoolID}/${ordinary.semesterID}`
  // The scheme is in lower case here and capitalised in the form above; each is accepted where it
  // is used.
  const headers = { Authorization: `bearer ${String(accessToken)}` }
  expect(await ask('POST', path, maryam, confirm, { host: 'core', headers })).toMatchObject({ isSuccess: true })
  // The same confirmation without the token: the teacher's usual credentials aren't enough for
  // this call.
  expect(await ask('POST', path, maryam, confirm, { host: 'core' })).toMatchObject({ isSuccess: false })
})
