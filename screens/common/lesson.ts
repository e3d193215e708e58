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

/**
 * The bell that is running today becomes current, unless the teacher has picked another one since it rang. Without one the
 * chosen bell stays while the day has it; else, and on a new day, the first one follows, or none.
 */
export function keepBell(isNew = false) {
  const { currentSchool, currentDate, currentBell } = getState().userData
  const bells = bellsOf(currentSchool?.SchoolID ?? 0, currentDate?.date)
  const kept = isNew ? undefined : bells.find(({ SchoolBellID }) => SchoolBellID === currentBell?.SchoolBellID)
  const now = GetCurrentDate()
  const isToday = currentDate?.date?.slice(0, 10) === now.slice(0, 10)
  const running = isToday ? bells.filter((bell) => SchoolBell.isRunning(bell, now)) : []
  const { pickedAt = '' } = currentBell ?? {}
  const isPicked =
    pickedAt.slice(0, 10) === now.slice(0, 10) && running.some((bell) => SchoolBell.isRunning(bell, pickedAt))
  const isHeld = kept && (isPicked || running.includes(kept))
  const bell = isHeld ? kept : (running[0] ?? kept ?? bells[0])
  if (!isNew && bell?.SchoolBellID === currentBell?.SchoolBellID && bell?.Name === currentBell?.Name) return
  dispatch(setCurrentBell(bell?.SchoolBellID, bell?.Name))
}

/** Midnight has passed since the lesson's day began, or since the teacher picked another one. */
function isNewDay() {
  const { date, pickedOn = date } = getState().userData.currentDate ?? {}
  return pickedOn?.slice(0, 10) !== GetCurrentDate(2)
}

/** Makes the present day that of the lesson. */
export function beginToday() {
  const isNew = isNewDay()
  dispatch(setCurrentDate(today()))
  keepBell(isNew)
}

/**
 * After a night the lesson goes on with the new day. True when it has turned just now: a press on what stood there from the
 * day before does no more than that.
 */
export function goOnToday() {
  if (!isNewDay()) return false
  beginToday()
  return true
}

/** The day of what is written in a box or page of the lesson, which may have stood open overnight. */
export function dayOfLesson() {
  goOnToday()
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
  dispatch(setCurrentBell(SchoolBellID, Name, GetCurrentDate()))
}

export function chooseClass({ ClassID, Name }: ClassEntry) {
  processFlags.showAttendanceGuid = true
  dispatch(setCurrentClass(ClassID, Name ?? undefined))
  keepBell()
  searchRows()
  keepGradeChoice()
}
