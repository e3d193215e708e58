import type { AppState } from '../../state/store'
import type { ClassAndBellChoices } from '../common/ClassAndBellSheets'

/** Sheets from which the teacher chooses what the lesson is about. */
export interface LessonChoices extends ClassAndBellChoices {
  openCourseList: () => void
  openGradeTypeList: () => void
}

/**
 * What the class session gives each of its tabs. The grades being typed stand in the application's state
 * (`classGrade`); the students and their records are read with `useRows`.
 *
 * All four tabs live as long as a class is open, so that a press on a tab only has to show it. The effects of a tab run
 * while it is on view.
 *
 * A tab fills the space below the tab bar with a list of its own, and draws its own floating buttons over it.
 */
export interface SessionTabProps extends LessonChoices {
  /** Holds the chosen class, date and bell. Its changes reach the tabs out of sight too, before they are asked for. */
  userData: AppState['userData']
  /** See `StudentList`. */
  setStateMenuIsShow: (isShown: boolean) => void
}
