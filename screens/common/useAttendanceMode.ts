import { useCallback, useState } from 'react'

import {
  ATTENDANCE_BELL_OR_DAILY,
  GetDailyOrBellAttendance,
  type AttendanceMode,
} from '../../database/tables/schoolAppearance'
import { useAppState } from '../../state/store'
import { SchoolAppearance } from '../../stores/schoolAppearance'
import { useRows } from '../../stores/useRows'
import { useWholeDay } from './wholeDay'

const { AttendanceIsDaily, AttendanceIsBell } = SchoolAppearance.Types

/**
 * Day or bell: what the school allows, and where it allows both, what the teacher has chosen for the lesson on view. A day
 * without bells can only be marked as a whole then.
 */
export function useAttendanceMode(lesson = '') {
  const { currentSchool, currentBell } = useAppState((state) => state.userData)
  const [wholeDayOf, setWholeDayOf] = useState<string>()
  if (wholeDayOf !== undefined && wholeDayOf !== lesson) setWholeDayOf(undefined) // It doesn't return with its class.
  const schoolID = currentSchool?.SchoolID
  const isWholeDay = useWholeDay()
  const settled = useRows(['SchoolAppearance'], () =>
    GetDailyOrBellAttendance(
      SchoolAppearance.GetSchoolAppearanceByID(schoolID, AttendanceIsDaily),
      SchoolAppearance.GetSchoolAppearanceByID(schoolID, AttendanceIsBell),
      currentBell?.SchoolBellID !== undefined && wholeDayOf !== lesson,
    ),
  )
  const onChangeAttendanceType = useCallback(
    (mode: AttendanceMode) =>
      setWholeDayOf(mode === ATTENDANCE_BELL_OR_DAILY.BothDailyAndBell_SelectDaily ? lesson : undefined),
    [lesson],
  )
  return { attendanceType: isWholeDay ? ATTENDANCE_BELL_OR_DAILY.OnlyDaily : settled, onChangeAttendanceType }
}
