import {
  setClassGradeMaxScore,
  setClassGradeStudentList,
  setClassGradeStudentSearchList,
} from '../../app/state/actions'
import { store, useAppDispatch } from '../../app/state/store'
import { screensKey } from '../../config/routes'
import { menu_types } from '../../database/tables/capability'
import { navigate } from '../../navigation/navigation'
import { Capability } from '../../stores/capability'
import { Grade } from '../../stores/grade'
import { Students } from '../../stores/students'
import { capability_dontAccess, grade_askQuestion } from '../../texts/keys'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'

/** The grades that stand typed in the list and aren't stored yet. Read at the moment of the press, not of the drawing. */
export function useTypedGrades() {
  const dispatch = useAppDispatch()

  /** Stores what was typed; the full list counts, also what a search hides. False when nothing was stored. */
  function save({ keepsMaximum = false, description }: { keepsMaximum?: boolean; description?: string } = {}) {
    const { userData, classGrade } = store.getState()
    if (!Capability.IsExist(userData.currentSchool, menu_types.SUBMIT_GRADE)) {
      SnackBars.show(snackBarTypes.error, capability_dontAccess)
      return false
    }
    const fresh = Grade.InsertGradeListAndCheckData({
      examType: classGrade.classGradeExamType,
      maxScore: classGrade.classGradeMaxScore,
      course: classGrade.classGradeCourse,
      schoolClass: userData.currentClass,
      school: userData.currentSchool,
      rows: classGrade.classGradeStudentList,
      semesterID: userData.currentSemesterID,
      date: userData.currentDate?.date,
      description,
    })
    if (!fresh) return false
    const search = classGrade.classGradeStudentSearchText
    if (!keepsMaximum) dispatch(setClassGradeMaxScore())
    dispatch(setClassGradeStudentList(fresh))
    dispatch(setClassGradeStudentSearchList(search ? Students.GetStudentsBySearchText(fresh, search) : fresh))
    return true
  }

  /** Where grades stand typed, asks what to do with them; true means that the teacher was asked and stays for now. */
  function ask() {
    const { classGradeExamType, classGradeStudentList } = store.getState().classGrade
    if (!Grade.CheckClassGradeIsHaveNewData(classGradeExamType, classGradeStudentList)) return false
    navigate(screensKey.Dialog_alert, {
      isAlertFromClassOffice: true,
      title: grade_askQuestion,
      onPressSubmit: () => void save(),
    })
    return true
  }

  return { ask, save }
}
