import { EXAMTYPE } from '../../database/tables/examType'
import type { SchoolBellModel } from '../../database/tables/schoolBell'
import {
  setClassGradeCourse,
  setClassGradeExamType,
  setCurrentBell,
  setCurrentClass,
  setCurrentDate,
} from '../../state/actions'
import { isChoiceHeld, searchRows } from '../../state/gradeList'
import { store } from '../../state/store'
import { today } from '../../state/today'
import type { Choice, CurrentBell, CurrentDate } from '../../state/userData'
import type { ClassEntry } from '../../stores/class'
import { Course } from '../../stores/course'
import { ExamType, examTypes } from '../../stores/examType'
import { School } from '../../stores/school'
import { SchoolBell } from '../../stores/schoolBell'
import { examType_choose } from '../../texts/keys'
import { t } from '../../texts/translator'
import { GetCurrentDate } from '../../utils/dates'
import { processFlags } from '../../utils/processFlags'

// What the teacher chooses for a lesson. The choices stand in the application's state.

const { dispatch, getState } = store

/** The bells of a day, for the semester that the stored school is in. */
export const bellsOf = (schoolID: number, date = GetCurrentDate(5)) =>
  SchoolBell.GetSchoolBellBySchoolID(schoolID, School.GetBySchoolID(schoolID)?.FK_CurrentSemesterID, date) ?? []

/** What the screens call a bell of a day: its shift follows where another one has the same name. */
export function spokenBell(
  schoolID: number | null | undefined,
  date: string | undefined,
  { SchoolBellID, Name }: { readonly SchoolBellID?: number | null; readonly Name?: string | null } = {},
) {
  const bells = bellsOf(schoolID ?? 0, date).filter((other) => other.Name === Name)
  const shift = bells.length > 1 && bells.find((other) => other.SchoolBellID === SchoolBellID)?.ShiftTypeName
  return shift ? `${Name}- ${shift}` : (Name ?? '')
}

// The class book shows today's lesson whose bell has rung last. What the teacher picks holds until the next bell rings or the
// class book is left.

const schoolOnView = () => getState().userData.currentSchool?.SchoolID ?? 0
const dayOf = (date?: string) => date?.slice(0, 10)
const isBell =
  (one?: CurrentBell) =>
  ({ SchoolBellID }: SchoolBellModel) =>
    SchoolBellID === one?.SchoolBellID

/** Today's bell that has rung last. */
function lastBell() {
  const now = GetCurrentDate()
  return bellsOf(schoolOnView(), now)
    .filter((bell) => SchoolBell.hasRung(bell, now))
    .at(-1)
}

/** The day, and the bell that has rung last: what is chosen holds until another one follows. */
const presentHour = () => `${GetCurrentDate(2)} ${lastBell()?.SchoolBellID ?? ''}`

/** Where shifts overlap, another bell may ring while a lesson goes on. */
function isRunning({ currentDate, currentBell }: Partial<Choice> = getState().userData) {
  const now = GetCurrentDate()
  const bell = dayOf(currentDate?.date) === dayOf(now) && bellsOf(schoolOnView(), now).find(isBell(currentBell))
  return !!bell && SchoolBell.isRunning(bell, now)
}

/** No bell has ended what was chosen. */
const isCurrent = (choice: Partial<Choice> = getState().userData) =>
  choice.currentDate?.chosenIn === presentHour() || isRunning(choice)

/** What the clock says about the lesson on view, with the day in front. When that changes, the next one may follow. */
export const tellLesson = () => `${presentHour()} ${isRunning()}`

/** Shows the wanted bell, where the day has it; else the one that has rung last, or the first one. */
function showBell(wanted?: CurrentBell) {
  const { currentDate, currentBell } = getState().userData
  const bells = bellsOf(schoolOnView(), currentDate?.date)
  const bell = bells.find(isBell(wanted)) ?? bells.find(isBell(lastBell())) ?? bells[0]
  if (bell?.SchoolBellID === currentBell?.SchoolBellID && bell?.Name === currentBell?.Name) return
  dispatch(setCurrentBell(bell?.SchoolBellID, bell?.Name))
}

export const keepBell = () => showBell(getState().userData.currentBell)

const isToday = (date?: CurrentDate) => dayOf(date?.date) === GetCurrentDate(2)

/** What was on view of today when the teacher last chose a day. */
let left: Partial<Choice> = {}

/** Today is as it was left, unless a bell has ended that: what was picked on another day stays there. */
export function chooseDay(date?: CurrentDate) {
  const before = getState().userData
  if (isToday(before.currentDate)) left = before
  const own = isToday(date) && isCurrent(left) ? left : undefined
  dispatch(setCurrentDate({ ...date, chosenIn: own?.currentDate?.chosenIn ?? presentHour() }))
  if (isToday(date)) showBell(own?.currentBell)
}

/** Makes the present lesson that of the class book. */
export function beginToday() {
  chooseDay(today())
  showBell(isRunning() ? getState().userData.currentBell : undefined)
}

/** The hour into which typed grades have kept their lesson on view. */
let keptIn: string | undefined

/** That is over a bell, not over midnight. Until the next bell more grades may follow. */
export function keepLesson(isKept: boolean) {
  const isOfToday = dayOf(getState().userData.currentDate?.chosenIn) === GetCurrentDate(2)
  keptIn = isKept && isOfToday ? presentHour() : undefined
}

/** When the class book last turned by itself to another day, and to another bell or day. */
const turnedAt = { day: 0, bell: 0 }
/** For so long a tap is still meant for what stood there before. */
const reaction = 500

/**
 * Turns to the present lesson, where there is a new one. True when a list about a day, or about one bell, has turned just now:
 * a tap on it does no more than that.
 */
export function goOnToday(list: keyof typeof turnedAt = 'day') {
  if (!isCurrent() && keptIn !== presentHour()) {
    const before = getState().userData
    beginToday()
    const { currentDate, currentBell } = getState().userData
    const isOtherDay = dayOf(before.currentDate?.date) !== dayOf(currentDate?.date)
    if (isOtherDay) turnedAt.day = Date.now()
    if (isOtherDay || before.currentBell?.SchoolBellID !== currentBell?.SchoolBellID) turnedAt.bell = Date.now()
  }
  return Math.abs(Date.now() - turnedAt[list]) < reaction
}

/** The same for what no bell ends: only midnight does. */
export const goOnOvernight = () => dayOf(getState().userData.currentDate?.chosenIn) !== GetCurrentDate(2) && goOnToday()

/** The day of what is written in a box or page of the lesson, which may have stood open overnight. */
export function dayOfLesson() {
  goOnOvernight()
  return getState().userData.currentDate?.date
}

/**
 * What isn't offered for the current school and class counts as not chosen: the grades tab asks for it again. Grades that
 * stand typed hold on to what they were typed for.
 */
export function keepGradeChoice() {
  const state = getState()
  if (isChoiceHeld(state)) return
  const { classGradeExamType: type, classGradeCourse: course } = state.classGrade
  const schoolID = state.userData.currentSchool?.SchoolID ?? 0
  const classID = state.userData.currentClass?.ClassID

  const types = ExamType.GetTypeScore(schoolID, EXAMTYPE.ISSINGLE_TYPE.CLASS) ?? []
  const isTypeOffered = types.some(({ ExamTypeID }) => ExamTypeID === type?.ExamTypeID)
  if (!isTypeOffered && type?.ExamTypeID !== 0) {
    dispatch(setClassGradeExamType(0, t(examType_choose), examTypes.QUALITATIVE))
  }
  const isCourseOffered = Course.GetCourseList(classID)?.some(({ CourseID }) => CourseID === course?.CourseID)
  const prompt = isCourseOffered ? undefined : Course.GetCurrentClassGradeCourse(schoolID, classID)
  if (prompt && (!course || prompt.CourseID !== course.CourseID))
    dispatch(setClassGradeCourse(prompt.CourseID, prompt.Name))
}

export function chooseBell({ SchoolBellID, Name }: SchoolBellModel) {
  processFlags.showAttendanceGuid = true
  dispatch(setCurrentBell(SchoolBellID, Name))
  dispatch(setCurrentDate({ ...getState().userData.currentDate, chosenIn: presentHour() }))
}

export function chooseClass({ ClassID, Name }: ClassEntry) {
  processFlags.showAttendanceGuid = true
  dispatch(setCurrentClass(ClassID, Name ?? undefined))
  goOnToday()
  searchRows()
  keepGradeChoice()
}
