/*
 * Fills empty tables with a complete example: teachers, settings, and four planned schools with
 * classes and records. buildWorld handles one school after another, and each step feeds the next:
 * the rows returned by writeSchool go to writeClass, and the classes it returns go to the class
 * book, exams, assignments, news and conversations. The plans are plain data; the world's name
 * swaps the content of the first school and raises the conversation amount in all of them. One
 * random sequence per school, seeded with its id, keeps the outcome repeatable.
 */
import { hashOf, openSchool } from '../callers'
import type { Data } from '../data'
import { ownAddress } from '../hosts'
import { schools, teachers } from './accounts'
import { writeClassBook, type Amount } from './classBook'
import { writeClass, type ClassPlan } from './classes'
import { writeConversations } from './conversations'
import { writeAssignments, writeExams } from './exams'
import { writeNews, writeOpenSchool } from './news'
import { penOf, type Pen } from './pen'
import { random } from './random'
import { writeSchool, type SchoolPlan } from './setting'
import { guides, variables } from './variables'

/** "school": what people and tests work with. "large": the same teachers, the first school with 1,200 students. */
export type WorldName = 'school' | 'large'

const { maryam, omid, sara } = teachers

interface Content {
  school: SchoolPlan
  classes: readonly ClassPlan[]
  amount: Amount
}

const small: Amount = { days: 10, attendance: 0.08, grades: 3 }

/**
 * Both worlds use this very object, and buildWorld compares with it by identity to find the large
 * school. A spread copy in largeContent would silently lose the extra grades and the 200
 * assignments.
 */
const ordinary: SchoolPlan = {
  ...schools.ordinary,
  name: 'دبیرستان سپیدار',
  type: 0,
  teachers: [maryam.userID, sara.userID],
}

const others: readonly Content[] = [
  {
    school: { ...schools.maryamsOwn, name: 'کلاس‌های مریم', type: 1, teachers: [maryam.userID] },
    classes: [
      { classID: 211, name: 'تقویتی هفتم', students: 8, teacherID: maryam.userID, courses: [0] },
      { classID: 212, name: 'تقویتی نهم', students: 6, teacherID: maryam.userID, courses: [0, 1] },
    ],
    amount: small,
  },
  {
    school: { ...schools.withoutAlbums, name: 'دبیرستان کوشش', type: 0, teachers: [omid.userID], withoutAlbums: true },
    classes: [{ classID: 221, name: 'هشتم یک', students: 20, teacherID: omid.userID, courses: [1, 3] }],
    amount: small,
  },
  {
    school: { ...schools.omidsOwn, name: 'کلاس‌های امید', type: 1, teachers: [omid.userID] },
    classes: [{ classID: 231, name: 'گروه المپیاد', students: 5, teacherID: omid.userID, courses: [1] }],
    amount: small,
  },
]

const ordinaryContent: Content = {
  school: ordinary,
  classes: [
    { classID: 201, name: 'هفتم الف', students: 24, teacherID: maryam.userID, courses: [0, 1] },
    { classID: 202, name: 'هفتم ب', students: 22, teacherID: maryam.userID, courses: [0] },
    { classID: 203, name: 'هشتم الف', students: 25, teacherID: maryam.userID, courses: [0, 1] },
    { classID: 204, name: 'نهم الف', students: 18, teacherID: sara.userID, courses: [2, 3] },
  ],
  amount: small,
}

/** 30 classes of 40, the first with 200 assignments; each student has a record on 50 days and 33 or 34 grades: 60,000 and 40,000 in all, beside one exam's. */
const largeContent: Content = {
  school: ordinary,
  classes: Array.from({ length: 30 }, (_, index) => ({
    classID: 201 + index,
    name: `${['هفتم', 'هشتم', 'نهم'][index % 3] ?? ''} ${Math.floor(index / 3) + 1}`,
    students: 40,
    teacherID: maryam.userID,
    courses: [0, 1],
  })),
  amount: { days: 50, attendance: 1, grades: 33 },
}

function writePeople({ write }: Pen) {
  for (const person of Object.values(teachers)) {
    const { userID: UserID, FirstName, LastName, picture } = person
    const Cellphone = 'cellphone' in person ? person.cellphone : null
    const Email = 'email' in person ? person.email : null
    write('User', {
      UserID,
      FirstName,
      LastName,
      Cellphone,
      Email,
      ImageUrl: `${ownAddress}/files/person-${picture}.png`,
    })
    // The password is stored as a hash, and a teacher without one gets no Password field at all,
    // whereas a missing phone or email becomes null.
    write('Account', {
      UserID,
      Cellphone,
      Email,
      ...('password' in person ? { Password: hashOf(person.password) } : {}),
    })
  }
}

function writeSettings({ write }: Pen) {
  for (const [name, Value] of Object.entries(variables)) {
    write('AppVariable', { Key: `Environment.${name}`, Title: name, Value, Status: 1, Type: 0 })
  }
  for (const [index, [page, Title]] of guides.entries()) {
    // Page ids count from 1 and Orders from 0, both taken from the place in guides: AssignmentAdd
    // gets 1 and 0. Adding a page in the middle renumbers those after it.
    const place = {
      FK_PageID: index + 1,
      PageName: `Teacher.${page}`,
      Orders: index,
      Url: `${ownAddress}/files/guide.webm`,
    }
    write('Guide', {
      ...place,
      Title,
      Description: Title,
      Status: 1,
      Type: 0,
      IsClosed: false,
      IsShowText: true,
      IsUrlInternal: true,
    })
  }
  for (const [Section, kind] of [
    [1, 'landscape'],
    [2, 'person'],
  ] as const) {
    // Nine pictures of each kind, 40 to 48. The image is written first because the pack row needs
    // the ImageID that comes back.
    for (let number = 40; number < 49; number++) {
      const Url = `${ownAddress}/files/${kind}-${number}.png`
      const { ImageID } = write('Image', { Name: `${kind}-${number}.png`, Url, ThumbUrl: Url })
      write('ImagePack', { FK_ImageID: ImageID, ImageUrl: Url, Section })
    }
  }
}

function writeReportCards({ write }: Pen, FK_SchoolID: number) {
  const column = (WorkPartCoulmnID: number, Title: string) => ({ WorkPartCoulmnID, Title })
  write('WorkBook', {
    FK_SchoolID,
    Name: 'کارنامهٔ نوبت اول',
    Parts: [
      { WorkPartID: 1, Title: 'نمره‌های مستمر', Coulmns: [column(11, 'مهر'), column(12, 'آبان'), column(13, 'آذر')] },
      { WorkPartID: 2, Title: 'نمره‌های پایانی', Coulmns: [column(21, 'کتبی'), column(22, 'عملی')] },
    ],
  })
}

/** Fills empty tables. The same world comes out each time, with dates around today. */
export function buildWorld(data: Data, name: WorldName) {
  // Today is fixed once here, so all rows dated through this pen agree even if the build runs past
  // midnight.
  const pen = penOf(data)
  writePeople(pen)
  writeSettings(pen)
  writeOpenSchool(pen, openSchool)
  const first = name === 'large' ? largeContent : ordinaryContent
  for (const { school, classes: plans, amount } of [first, ...others]) {
    // The order of calls below is part of the result: one more draw in an early step shifts the
    // numbers of later steps in this school, but not those of other schools.
    const next = random(school.schoolID)
    const setting = writeSchool(pen, school)
    const classes = plans.map((plan) => writeClass(pen, school, setting, plan, next))
    for (const [index, one] of classes.entries()) {
      // A third of the large school's students has one grade more, which makes the round number.
      const grades = amount.grades + (name === 'large' && index % 3 === 0 && school === ordinary ? 1 : 0)
      // In the large school 10 classes of 40 get 34 grades and 20 get 33: 13,600 + 26,400 =
      // 40,000.
      writeClassBook(pen, school, setting, one, { ...amount, grades }, next)
      writeExams(pen, school, setting, one, next)
      writeAssignments(pen, school, one, name === 'large' && school === ordinary && index === 0 ? 200 : undefined)
    }
    writeNews(pen, school, setting, classes.slice(0, 4))
    writeReportCards(pen, school.schoolID)
    const [owner] = school.teachers
    // The first teacher in the plan owns the conversations, so the order of teachers matters; with
    // an empty list none are written. A slice past the end just gives the classes there are.
    if (owner) writeConversations(pen, school, owner, classes.slice(0, 2), name === 'large' ? 10_000 : 27)
  }
}
