import { screensKey } from '../../config/routes'
import { menu_types } from '../../database/tables/capability'
import { navigate } from '../../navigation/navigation'
import { setClassGradeMaxScore, setClassGradeStudentList } from '../../state/actions'
import { hasTypedGrades, leaveOwner, listOwner, showRows } from '../../state/gradeList'
import { store, type AppState } from '../../state/store'
import { Class } from '../../stores/class'
import { Grade } from '../../stores/grade'
import type { QualitativeGradeType } from '../../stores/qualitativeScale'
import type { StudentClassGrade } from '../../stores/studentClassGrade'
import { global_back, grade_askQuestion, grade_askQuestionOfDay } from '../../texts/keys'
import { filled, t } from '../../texts/translator'
import { GetCurrentDate, GetShamsDate8 } from '../../utils/dates'
import { dayOfLesson, goOnOvernight } from './lesson'
import { placeOf } from './place'
import { isAllowed, isAllowedOrTell, tellNoAccess } from './rights'

const { dispatch, getState } = store

// Typing

export const rowOf = ({ classGrade }: AppState, studentID: number) =>
  classGrade.classGradeStudentList?.find(({ StudentID }) => StudentID === studentID)

export function changeRow(studentID: number, change: Partial<StudentClassGrade>) {
  const rows = getState().classGrade.classGradeStudentList
  dispatch(setClassGradeStudentList(rows?.map((row) => (row.StudentID === studentID ? { ...row, ...change } : row))))
}

/** The first entry in a list that stood there overnight only turns the day; later ones belong to the first. */
const hasTurned = () => !hasTypedGrades() && goOnOvernight()

/** Keeps a score as it is typed, also half of one. Without its minus it is no longer one below zero. */
export function typeScore(studentID: number, text: string) {
  if (hasTurned()) return
  changeRow(studentID, {
    Grade: text,
    NewGrade: text,
    IsDeleted: false,
    ...(!text.startsWith('-') && { IsNegatived: false }),
  })
}

const levelOf = (level: QualitativeGradeType): Partial<StudentClassGrade> => ({
  Grade: Grade.GetQualitativeScoreByType(level),
  GradeType: level,
  NewGradeType: level,
  IsDeleted: false,
})

/** Chooses a student's level; the one that is chosen already is taken back. */
export function pressLevel(studentID: number, level: QualitativeGradeType) {
  if (hasTurned()) return
  const isTakenBack = rowOf(getState(), studentID)?.NewGradeType === level
  changeRow(studentID, isTakenBack ? { Grade: null, GradeType: null, NewGradeType: null } : levelOf(level))
}

// Storing

/** Typed grades go to what their list was read for, whatever is chosen by now. */
function entryOf(state: AppState, rows?: readonly StudentClassGrade[]) {
  const owner = listOwner(state)
  const entry = { ...owner, rows, maxScore: state.classGrade.classGradeMaxScore, date: owner?.date?.date }
  const schoolID = Class.GetByClassID(owner?.schoolClass?.ClassID)?.FK_SchoolID
  if (!schoolID || schoolID === owner?.school?.SchoolID) return entry
  // An older version could keep a class with another school.
  return { ...entry, school: { SchoolID: schoolID }, semesterID: placeOf(owner?.schoolClass?.ClassID).semesterID }
}

/** Stores all typed grades, also those that a search hides; false when nothing was stored, and all stays typed then. */
export function saveGrades({ keepsMaximum = false } = {}) {
  const state = getState()
  if (!isAllowed(menu_types.SUBMIT_GRADE, listOwner(state)?.school)) {
    tellNoAccess()
    return false
  }
  const fresh = Grade.InsertGradeListAndCheckData(entryOf(state, state.classGrade.classGradeStudentList))
  if (!fresh) return false
  if (!keepsMaximum) dispatch(setClassGradeMaxScore())
  showRows(fresh)
  leaveOwner()
  return true
}

/** Stores one student's level with a few words about it. */
export function saveLevel(student: { readonly StudentID: number }, level: QualitativeGradeType, description: string) {
  if (!isAllowedOrTell(menu_types.SUBMIT_GRADE)) return false
  const entry = entryOf(getState(), [{ StudentID: student.StudentID, ...levelOf(level) }])
  return !!Grade.InsertGradeListAndCheckData({
    ...entry,
    date: dayOfLesson(),
    description: description || undefined,
  })
}

/** Names the class of the typed grades where another one is on view, and their day where that isn't today: later ones would join them. */
function question() {
  const { schoolClass, date } = listOwner(getState()) ?? {}
  const day = date?.date
  const words =
    day?.slice(0, 10) === GetCurrentDate(2)
      ? t(grade_askQuestion)
      : filled(grade_askQuestionOfDay, { day: GetShamsDate8(day) })
  const isOnView = schoolClass?.ClassID === getState().userData.currentClass?.ClassID
  return isOnView || !schoolClass?.Name ? words : `${schoolClass.Name}: ${words}`
}

/**
 * Where grades stand typed, asks what to do with them. True means that the teacher was asked: whatever would have
 * replaced the list waits for another press.
 */
export function askAboutGrades({ keepsMaximum = false } = {}) {
  if (!hasTypedGrades()) return false
  navigate(screensKey.Dialog_alert, {
    isAlertFromClassOffice: true,
    isTranslate: false,
    title: question(),
    closeButtonTitle: global_back,
    onPressSubmit: () => void saveGrades({ keepsMaximum }),
  })
  return true
}

/** The same for presses on the tab itself: whoever saves there goes on with the same maximum. */
export const askInTab = () => askAboutGrades({ keepsMaximum: true })

/**
 * For what leads away from the list: that would replace it, and what stands typed in it. Where nothing does, the teacher
 * is back at what was chosen before kept grades came into view.
 */
export const unlessTyped = (leave: () => void) => () => {
  if (askAboutGrades()) return
  leaveOwner()
  leave()
}
