import type { SchoolBellModel } from '../../database/tables/schoolBell'
import { setClassGradeCourse, setCurrentBell, setCurrentClass } from '../../state/actions'
import { searchRows } from '../../state/gradeList'
import { store } from '../../state/store'
import type { ClassEntry } from '../../stores/class'
import { Course } from '../../stores/course'
import { School } from '../../stores/school'
import { SchoolBell } from '../../stores/schoolBell'
import { GetCurrentDate } from '../../utils/dates'
import { processFlags } from '../../utils/processFlags'

// What the teacher chooses for a lesson. The choices stand in the application's state.

const { dispatch, getState } = store

/** The bells of a day, for the semester that the stored school is in. */
export const bellsOf = (schoolID: number, date = GetCurrentDate(5)) =>
  SchoolBell.GetSchoolBellBySchoolID(schoolID, School.GetBySchoolID(schoolID)?.FK_CurrentSemesterID, date) ?? []

/** The first bell of the day is the current one again; a day without bells has none. */
export function chooseFirstBell() {
  const { currentSchool, currentDate, currentBell } = getState().userData
  const [bell] = bellsOf(currentSchool?.SchoolID ?? 0, currentDate?.date)
  if (bell?.SchoolBellID === currentBell?.SchoolBellID && bell?.Name === currentBell?.Name) return
  dispatch(setCurrentBell(bell?.SchoolBellID, bell?.Name))
}

export function chooseBell({ SchoolBellID, Name }: SchoolBellModel) {
  processFlags.showAttendanceGuid = true
  dispatch(setCurrentBell(SchoolBellID, Name))
}

export function chooseClass({ ClassID, Name }: ClassEntry) {
  processFlags.showAttendanceGuid = true
  dispatch(setCurrentClass(ClassID, Name ?? undefined))
  searchRows()
  const course = Course.GetCurrentClassGradeCourse(getState().userData.currentSchool?.SchoolID ?? 0, ClassID)
  dispatch(setClassGradeCourse(course?.CourseID, course?.Name))
}
