import type { AttendanceMode } from '../../database/tables/schoolAppearance'

/**
 * What the class session gives each of its tabs. The class, the date, the bell and the grades being typed stand in the
 * application's state (`userData`, `classGrade`); the students and their records are read with `useRows`.
 *
 * A tab fills the space below the tab bar with a list of its own, and draws its own floating buttons over it.
 */
export interface SessionTabProps {
  /** Sheets from which the teacher chooses; the choice goes into the state. On the grades tab they ask about typed grades first. */
  openClassList: () => void
  openBellList: () => void
  openCourseList: () => void
  openGradeTypeList: () => void
  /** Whether marks count for the whole day or for the current bell; the attendance tab may change it. */
  attendanceType: AttendanceMode
  onChangeAttendanceType: (mode: AttendanceMode) => void
  /** A praise or punishment counts one point at once, without the box for its words. Stays as it is while other tabs are on view. */
  isFastRecord: boolean
  onPressFastRecord: () => void
  /** The bar of tabs gives its room away, for instance while a keyboard covers half of a small phone. */
  setStateMenuIsShow: (isShown: boolean) => void
}
