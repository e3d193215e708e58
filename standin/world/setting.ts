/*
 * Stores the fixed set-up of a school and returns the created rows for the steps that build on
 * them. writeSchool writes the semester and the school, links the teachers, grants the rights and
 * then adds bases, bells, exam types, categories and courses. A teacher's own school, type 1,
 * differs in its manager, its appearance flags and its courses. The bells and the semester name
 * stand apart because starting a further semester uses them too.
 */
import { dayText, persianDate, persianDigits } from '../clock'
import { numberOf, type Row } from '../json'
import type { Pen } from './pen'

/** Every right that a school can grant, by its code. */
const rights: Readonly<Record<string, number>> = {
  GRADE: 89,
  SUBMIT_GRADE: 41,
  SUBMIT_EXAM_GRADE: 46,
  ATTENDANCE: 90,
  SUBMIT_ATTENDANCE: 40,
  DISCIPLINARY: 91,
  SUBMIT_DISCIPLINARY: 43,
  NOTE: 94,
  SUBMIT_NOTE: 95,
  CLASS_OFFICE: 87,
  STATISTICAL_REPORT: 51,
  EDUCATIONAL_CONTENT: 655,
  SOCIAL_MEDIA: 900,
  MESSAGES: 42,
  NEWS: 85,
  INSERT_NEWS: 86,
  SUBMIT_EXAM: 47,
  EXAM: 45,
  SCORE: 820,
  SUBMIT_SCORE: 83,
  GALLERY: 80,
  INSERT_GALLERY: 81,
  ASSIGNMENT: 49,
  ASSIGNMENT_PROFESSIONAL: 116,
  SUBMIT_ASSIGNMENT: 50,
  DAILY_REPORT: 75,
  SUBMIT_CATEGORY_FOR_NEWS_GALLERY: 98,
  ALLOW_NEGATIVE_SCORE: 15,
  HOME_WORK: 102,
  SHOW_LIMITED_MENU: 18,
  ONLINE_EXAM: 103,
  TAMRIK_TEACHER: 106,
  TAMRIK_STUDENT: 107,
  MOVE_GRADES_TO_WORKBOOK: 109,
  SATISFACTION_METER: 110,
  MANAGEMENT_REPORTS: 111,
}

const albums = ['GALLERY', 'INSERT_GALLERY']

const lessons = [
  ['زنگ اول', '07:45', '08:45'],
  ['زنگ دوم', '09:00', '10:00'],
  ['زنگ سوم', '10:15', '11:15'],
  ['زنگ چهارم', '11:30', '12:30'],
] as const

const examTypes = [
  { Name: 'فعالیت کلاسی', ScoreInputType: 1, ScoreOutputType: 1, IsSingle: 1, Weight: 1 },
  { Name: 'پرسش شفاهی', ScoreInputType: 1, ScoreOutputType: 1, IsSingle: 1, Weight: 1 },
  { Name: 'ارزشیابی توصیفی', ScoreInputType: 0, ScoreOutputType: 0, IsSingle: 1, Weight: 1 },
  { Name: 'میان‌ترم', ScoreInputType: 1, ScoreOutputType: 1, IsSingle: 0, Weight: 2 },
  { Name: 'پایان‌ترم', ScoreInputType: 1, ScoreOutputType: 1, IsSingle: 0, Weight: 3 },
  { Name: 'آزمون توصیفی', ScoreInputType: 0, ScoreOutputType: 0, IsSingle: 0, Weight: 1 },
] as const

/**
 * The place in this list becomes Orders, which counts on across both sections: the first entry of
 * section 1 gets 3.
 */
const categories = [
  { Section: 0, Name: 'اطلاعیه‌ها' },
  { Section: 0, Name: 'رویدادهای مدرسه' },
  { Section: 0, Name: 'آموزشی' },
  { Section: 1, Name: 'اردوها' },
  { Section: 1, Name: 'کارهای دانش‌آموزان' },
] as const

/** "سال تحصیلی ۱۴۰۵-۱۴۰۶": the year begins in Mehr, the seventh month. */
export function semesterNameOf(moment: Date) {
  // Number cannot read Persian digits, so the date has to come with plain ones. A date in 1405/03
  // belongs to the year that began in 1404 and gives 1404-1405; one in 1405/07 gives 1405-1406.
  const [year = 0, month = 0] = persianDate(moment).split('/').map(Number)
  const first = month >= 7 ? year : year - 1
  return `سال تحصیلی ${persianDigits(first)}-${persianDigits(first + 1)}`
}

export interface SchoolPlan {
  schoolID: number
  semesterID: number
  name: string
  /** 1 is a teacher's own school, in which they make the classes. */
  type: 0 | 1
  teachers: readonly number[]
  withoutAlbums?: boolean
}

/**
 * Stores four bells without a date or weekday, then one extra that is tied to today's date. Only
 * the four are returned, so callers that pick a bell from the result never get the extra one.
 */
export function writeBells({ write, today }: Pen, FK_SchoolID: number, SemesterId: number, daysAgo = 100) {
  const shift = { FK_SchoolID, SemesterId, ShiftType: 1, ShiftTypeName: 'نوبت صبح', WeekDay: null, WeekDayName: null }
  const bells = lessons.map(([Name, StartTime, EndTime]) =>
    write('SchoolBell', { ...shift, Name, StartTime, EndTime, Date: null, DateShamsi: null }, daysAgo),
  )
  write(
    'SchoolBell',
    {
      ...shift,
      Name: 'کلاس تقویتی',
      StartTime: '13:00',
      EndTime: '14:00',
      Date: dayText(today),
      DateShamsi: persianDate(today),
    },
    daysAgo,
  )
  return bells
}

/** The courses of a teacher's own school belong to its bases; the second one has none yet. */
const ownCourses = [
  ['ریاضی', 'علوم تجربی', 'ادبیات فارسی', 'زبان انگلیسی', 'مطالعات اجتماعی'],
  [],
  ['ریاضی نهم', 'علوم نهم', 'ادبیات نهم'],
]

/** A school with everything that it sets up for its teachers: semester, rights, bells, grade kinds, categories. */
export function writeSchool(pen: Pen, plan: SchoolPlan) {
  const { write, today } = pen
  const { schoolID: FK_SchoolID, semesterID: SemesterID } = plan
  const Name = semesterNameOf(today)
  write('Semester', { SemesterID, FK_SchoolID, Name })
  // The current semester is held twice, as id and as name, and startSemester has to change both
  // together.
  write('School', {
    SchoolID: FK_SchoolID,
    Name: plan.name,
    Manager: plan.type === 1 ? null : 'خانم شهابی',
    FK_CurrentSemesterID: SemesterID,
    CurrentSemesterName: Name,
    FK_SchoolTypeID: 1,
    Tel: '02188000000',
    Address: 'تهران، خیابان بهار',
    Description: null,
    Type: plan.type,
  })
  for (const UserID of plan.teachers) write('Teaching', { UserID, FK_SchoolID })

  for (const [right, CapabilityID] of Object.entries(rights)) {
    // A right that is not granted has no row at all; there is no row that says no.
    if (plan.withoutAlbums && albums.includes(right)) continue
    write('Capability', { CapabilityID, FK_SchoolID, Name: right, Type: 0 })
  }
  // Exactly one of 24 and 25 is shown, depending on the kind of school; 15 and 18 are hidden in
  // both.
  const isOwn = plan.type === 1
  for (const [FK_AppearanceID, IsShow] of [
    [15, false],
    [18, false],
    [24, isOwn],
    [25, !isOwn],
  ] as const) {
    write('SchoolAppearance', { FK_SchoolID, FK_AppearanceID, Type: 0, Status: 1, IsShow })
  }
  // The order matters: a group of ownCourses takes the base at the same place, so the third group
  // belongs to the third base.
  const bases = ['پایهٔ هفتم', 'پایهٔ هشتم', 'پایهٔ نهم'].map((base) => write('ClassBase', { FK_SchoolID, Name: base }))
  return {
    bases,
    bells: writeBells(pen, FK_SchoolID, SemesterID),
    examTypes: examTypes.map((type) => write('ExamType', { FK_SchoolID, Status: 1, ...type })),
    categories: categories.map((category, Orders) =>
      write('Category', {
        FK_SchoolID,
        ParentID: null,
        FK_ImageID: null,
        ImageUrl: null,
        Type: 3,
        Status: 1,
        Orders,
        IsExam: false,
        ...category,
      }),
    ),
    courses: (isOwn ? ownCourses : ownCourses.slice(0, 1)).flatMap((names, place) =>
      names.map((course, index) => {
        const FK_ClassBaseID = isOwn ? idOf(bases[place], 'ClassBaseID') : null
        // Code starts again at 100 in each group, so in a teacher's own school the first courses
        // of the first and third base share it.
        return write('Course', {
          FK_SchoolID,
          FK_ClassBaseID,
          Name: course,
          Type: 0,
          Code: String(100 + index),
          Unit: 2,
          Summery: null,
        })
      }),
    ),
  }
}

export type Setting = ReturnType<typeof writeSchool>

export const idOf = (row: Row | undefined, column: string) => numberOf(row?.[column])
