/*
 * Draws the search head over a class's grade list, together with one control that changes how
 * grades are entered. For a type marked in numbers the control opens a screen that takes the
 * students one by one; for other types it switches the mode in which a level is stored with a
 * description. The search text is kept in the shared store and written through searchRows, while
 * the description mode belongs to the parent and comes in as a prop.
 */
import { iconsName } from '../../../components'
import { screensKey } from '../../../config/routes'
import { menu_types } from '../../../database/tables/capability'
import { navigate } from '../../../navigation/navigation'
import { searchRows } from '../../../state/gradeList'
import { store, useAppState } from '../../../state/store'
import { readMaximum } from '../../../stores/gradeRules'
import {
  change_submit_mode,
  change_submit_mode_with_negative,
  grade_adding_with_description,
  grade_fillMaxScore,
} from '../../../texts/keys'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { isAllowedOrTell } from '../../common/rights'
import { HeadButton } from '../HeadButton'
import { SlideButton } from '../SlideButton'
import { StudentListHead } from '../../common/students/StudentListHead'
import type { useSearch } from '../../common/students/useSearch'
import { unlessTyped } from '../../common/typedGrades'

interface GradeClassRowProps {
  search: ReturnType<typeof useSearch>
  openClassList: () => void
  /** There are students to be found and graded. */
  hasList: boolean
  isNumber: boolean
  isAccessAllowNegativeScore: boolean
  /**
   * Whether the description mode is on. SlideButton gets the opposite as isDisable, and a press on
   * it only reports back, so the parent has to flip the value.
   */
  isDescriptionRecord: boolean
  onPressDescriptionRecord: () => void
}

/** The class, and the other way of entering its grades. */
export function GradeClassRow(props: GradeClassRowProps) {
  // Here it picks the wording of the button and nothing else; it is not sent along with the
  // navigation.
  const { isAccessAllowNegativeScore } = props
  const searchText = useAppState((state) => state.classGrade.classGradeStudentSearchText)

  // The right to submit is asked before the maximum is looked at, so a user without it is not also
  // told to fill in a maximum.
  function openOneByOne() {
    if (!isAllowedOrTell(menu_types.SUBMIT_GRADE)) return
    // Read from the store at the moment of the press, so this row need not subscribe to the
    // maximum and redraw while it is typed.
    if (!readMaximum(store.getState().classGrade.classGradeMaxScore))
      return SnackBars.show(snackBarTypes.warning, grade_fillMaxScore)
    navigate(screensKey.ExamScoreViewPager, { isClassGrade: true }) // What stands typed goes along, and comes back.
  }

  return (
    <StudentListHead
      search={props.search}
      searchText={searchText ?? ''}
      onSearch={searchRows}
      openClassList={unlessTyped(props.openClassList)}
    >
      {props.hasList &&
        (props.isNumber ? (
          <HeadButton onPress={openOneByOne}>
            {isAccessAllowNegativeScore ? change_submit_mode_with_negative : change_submit_mode}
          </HeadButton>
        ) : (
          <SlideButton
            iconName={iconsName.description}
            text={grade_adding_with_description}
            isDisable={!props.isDescriptionRecord}
            onPress={props.onPressDescriptionRecord}
          />
        ))}
    </StudentListHead>
  )
}
