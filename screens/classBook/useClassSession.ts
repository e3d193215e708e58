import { useCallback, useEffect, useLayoutEffect, useState } from 'react'

import {
  setClassGradeClear,
  setClassGradeCourse,
  setClassGradeExamType,
  setCurrentBell,
  setCurrentClass,
  setCurrentDate,
} from '../../app/state/actions'
import { searchRows } from '../../app/state/gradeList'
import { store, useAppDispatch, useAppState } from '../../app/state/store'
import { screensKey } from '../../config/routes'
import { menu_types, type SessionTab } from '../../database/tables/capability'
import { EXAMTYPE } from '../../database/tables/examType'
import { ATTENDANCE_BELL_OR_DAILY, GetDailyOrBellAttendance, type AttendanceMode } from '../../database/tables/schoolAppearance'
import type { SchoolBellModel } from '../../database/tables/schoolBell'
import { navigate, useClose, useParams } from '../../navigation/navigation'
import { Class, type ClassEntry } from '../../stores/class'
import { Course } from '../../stores/course'
import { examTypes, ExamType } from '../../stores/examType'
import { School } from '../../stores/school'
import { SchoolAppearance } from '../../stores/schoolAppearance'
import { SchoolBell } from '../../stores/schoolBell'
import { useRows } from '../../stores/useRows'
import { examType_choose } from '../../texts/keys'
import { t } from '../../texts/translator'
import { GetCurrentDate, GetShamsDate8 } from '../../utils/dates'
import { processFlags } from '../../utils/processFlags'
import { useHardwareBack } from '../../utils/useHardwareBack'
import { askAboutGrades } from './grades/typedGrades'
import { isAllowedOrTell } from './rights'

const { Types } = SchoolAppearance

/** The bells of a day, for the semester that the stored school is in. */
function bellsOf(schoolID: number, date: string) {
  return SchoolBell.GetSchoolBellBySchoolID(schoolID, School.GetBySchoolID(schoolID)?.FK_CurrentSemesterID, date) ?? []
}

/**
 * Day or bell: what the school allows, and where it allows both, what the teacher has chosen. A day without bells can
 * only be marked as a whole then.
 */
function useAttendanceMode(schoolID: number, hasBells: boolean) {
  const [prefersDay, setPrefersDay] = useState(false)
  const attendanceType = useRows(['SchoolAppearance'], () =>
    GetDailyOrBellAttendance(
      SchoolAppearance.GetSchoolAppearanceByID(schoolID, Types.AttendanceIsDaily),
      SchoolAppearance.GetSchoolAppearanceByID(schoolID, Types.AttendanceIsBell),
      hasBells && !prefersDay,
    ),
  )
  const onChangeAttendanceType = useCallback(
    (mode: AttendanceMode) => setPrefersDay(mode === ATTENDANCE_BELL_OR_DAILY.BothDailyAndBell_SelectDaily),
    [],
  )
  return { attendanceType, onChangeAttendanceType }
}

/** The lesson that the teacher works on: its tab, day, bell and class, and what the sheets offer. */
export function useClassSession() {
  const params = useParams(screensKey.Process)
  // A tapped push message may return to this screen with parameters of its own; whoever opened it still waits.
  const [{ currentProcess, onGoBack }] = useState(params)
  const dispatch = useAppDispatch()
  const close = useClose()
  const { currentSchool, currentClass, currentDate } = useAppState((state) => state.userData)
  // One by one: the rest of the slice changes with every digit that is typed.
  const classGradeCourse = useAppState((state) => state.classGrade.classGradeCourse)
  const classGradeExamType = useAppState((state) => state.classGrade.classGradeExamType)
  const [tab, setTab] = useState<SessionTab>(currentProcess)
  const [isReady, setIsReady] = useState(false)

  const schoolID = currentSchool?.SchoolID ?? 0
  const classID = currentClass?.ClassID ?? 0
  const date = currentDate?.date ?? GetCurrentDate(5)

  const lists = useRows(
    ['Class', 'ClassCourse', 'Course', 'ExamType', 'School', 'SchoolBell'],
    () => ({
      classList: Class.getClassList(schoolID) ?? [],
      bellList: bellsOf(schoolID, date),
      courseList: Course.GetCourseList(classID) ?? [],
      examTypeList: ExamType.GetTypeScore(schoolID, EXAMTYPE.ISSINGLE_TYPE.CLASS) ?? [],
    }),
    [schoolID, classID, date],
  )
  const mode = useAttendanceMode(schoolID, lists.bellList.length > 0)

  /** The first bell of the day is the current one again; a day without bells has none. */
  const chooseFirstBell = useCallback(() => {
    const { currentDate: day, currentBell } = store.getState().userData
    const [bell] = bellsOf(schoolID, day?.date ?? GetCurrentDate(5))
    if (bell?.SchoolBellID === currentBell?.SchoolBellID && bell?.Name === currentBell?.Name) return
    dispatch(setCurrentBell(bell?.SchoolBellID, bell?.Name))
  }, [dispatch, schoolID])

  // Every opening begins today. The tab waits for it, so that its list is read once.
  useLayoutEffect(() => {
    const today = GetCurrentDate(5)
    dispatch(setCurrentDate({ date: today, dateName: GetShamsDate8(today) }))
    setIsReady(true)
  }, [dispatch])

  // The bell itself isn't watched: choosing one would undo the choice.
  useLayoutEffect(chooseFirstBell, [chooseFirstBell, currentDate, currentClass, classGradeCourse, classGradeExamType])

  /** The grades tab starts with a type and a course to be chosen. */
  useEffect(() => {
    if (tab !== menu_types.GRADE) return
    if (!classGradeExamType) dispatch(setClassGradeExamType(0, t(examType_choose), examTypes.QUALITATIVE))
    const course = !classGradeCourse && classID ? Course.GetCurrentClassGradeCourse(schoolID, classID) : undefined
    if (course) dispatch(setClassGradeCourse(course.CourseID, course.Name))
  }, [tab, classGradeExamType, classGradeCourse, classID, schoolID, dispatch])

  const isOnGrades = tab === menu_types.GRADE

  function onPressProcess(code: SessionTab) {
    if (isAllowedOrTell(code) && code !== tab && !(isOnGrades && askAboutGrades())) setTab(code)
    chooseFirstBell()
  }

  function onPressCurrentBell({ SchoolBellID, Name }: SchoolBellModel) {
    processFlags.showAttendanceGuid = true
    dispatch(setCurrentBell(SchoolBellID, Name))
  }

  function onPressCurrentClass({ ClassID, Name }: ClassEntry) {
    processFlags.showAttendanceGuid = true
    dispatch(setCurrentClass(ClassID, Name ?? undefined))
    searchRows()
    const course = Course.GetCurrentClassGradeCourse(schoolID, ClassID)
    dispatch(setClassGradeCourse(course?.CourseID, course?.Name))
  }

  /** Grades that were typed beside other work stay typed until the grades tab is opened again. */
  function onPressBack() {
    if (currentProcess === menu_types.GRADE) {
      if (askAboutGrades()) return
      dispatch(setClassGradeClear())
    }
    onGoBack?.(undefined, true)
    close()
  }
  useHardwareBack(onPressBack)

  return {
    tab,
    isReady,
    lists,
    ...mode,
    hasClass: classID !== 0,
    dateName: currentDate?.dateName ?? '',
    onPressProcess,
    onPressCurrentClass,
    onPressCurrentBell,
    onPressBack,
    onPressDate: () => {
      if (!(isOnGrades && askAboutGrades())) navigate(screensKey.Dialog_calendar, {})
    },
    /** Runs a choice that would replace the list of grades, unless some stand typed in it. */
    guarded: (open: () => void) => () => {
      if (!(isOnGrades && askAboutGrades())) open()
    },
  }
}
