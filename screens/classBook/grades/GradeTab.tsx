/*
 * Shows the students of a class as one list, with a field for a number or buttons for a level,
 * depending on the input type of the chosen exam type. The chosen type, the shown students and the
 * search text live in the shared store; useGradeList says whether the choice is complete and the
 * list belongs to it, and useGradeEntry supplies the refs, the focus moves and the saving. Typed
 * numbers and marked levels wait for the bar at the foot, but in description mode a level goes to
 * a box of its own and the bar is hidden.
 */
import { useCallback, useEffect, useRef, useState } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'

import { Icon, iconsName, LoadingView, loadingStatus, Touchable } from '../../../components'
import { corner, shadow, space, touch } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { SCREEN } from '../../../config/sizes'
import { menu_types } from '../../../database/tables/capability'
import { navigate } from '../../../navigation/navigation'
import { searchRows } from '../../../state/gradeList'
import { useAppState } from '../../../state/store'
import { examTypes } from '../../../stores/examType'
import type { QualitativeGradeType } from '../../../stores/qualitativeScale'
import { SchoolAppearance } from '../../../stores/schoolAppearance'
import type { StudentClassGrade } from '../../../stores/studentClassGrade'
import { useRows } from '../../../stores/useRows'
import { spoken_toTop, student_noData, grade_fillExamTypeAndCourse } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { isAllowed, isAllowedOrTell } from '../../common/rights'
import type { SessionTabProps } from '../session'
import { rowsBelow, rowsInView } from '../../common/students/StudentRow'
import { useSearch } from '../../common/students/useSearch'
import { GradeClassRow } from './GradeClassRow'
import { GradeTabHead } from './GradeTabHead'
import { QualitativeRow } from './QualitativeRow'
import { QuantitativeRow } from './QuantitativeRow'
import { SaveBar } from './SaveBar'
import { askInTab, pressLevel } from '../../common/typedGrades'
import { useGradeEntry } from './useGradeEntry'
import { useGradeList } from './useGradeList'

/** Below the bars, the two rows of the head, and above the button that saves. */
const firstRows = rowsInView(280)

/** The grades of a class in one course: a new one for each student, typed or chosen one after the other. */
export function GradeTab(props: SessionTabProps) {
  const { currentSchool } = props.userData
  const examType = useAppState((state) => state.classGrade.classGradeExamType)
  const shown = useAppState((state) => state.classGrade.classGradeStudentSearchList)
  // Looks at the whole class and not at the search result, so a search without hits does not take
  // away the button that changes the way of entering.
  const hasStudents = useAppState((state) => !!state.classGrade.classGradeStudentList?.length)
  const { isChosen, isCurrent } = useGradeList()
  // The hook reaches the drawn fields through what is handed out here: list goes to the FlatList,
  // maximum to the field in the head, and setField to the number rows. The return key then walks
  // down the class: from the maximum to place 0, and from the row at place 4 to place 5.
  const { list, maximum, setField, focusField, onFocus, submit, onPressArrowTop } = useGradeEntry(
    props.setStateMenuIsShow,
  )
  // Kept in the tab alone, so the mode is off again whenever the tab is mounted anew.
  const [isDescriptionRecord, setIsDescriptionRecord] = useState(false)
  // Turns true once the list has moved by more than 30% of the screen height, which is 240 on a
  // screen 800 high, and brings up the button that leads back to the top.
  const [isScrolled, setIsScrolled] = useState(false)
  // Written by the onLayout of the list header and passed to rowsBelow as a ref. The header
  // changes height when its choices open or a search hides it, and a ref takes the new height
  // without another render.
  const headHeight = useRef(0)
  const search = useSearch()
  // The empty dependency list makes the returned function run at unmount only. The text is in the
  // shared store and would outlive the tab, so searchRows is called without a text to clear it.
  useEffect(() => () => searchRows(), []) // As in the other tabs, it ends when the teacher leaves.
  // Goes to the number rows, whose fields cannot be edited without the right. Level buttons stay
  // pressable, and the press itself asks for the right.
  const isEditable = useRows(['Capability'], () => isAllowed(menu_types.SUBMIT_GRADE))

  // While no type is chosen this is false, which does no harm because there are no rows to draw
  // then.
  const isNumber = examType?.ScoreInputType === examTypes.QUANTITATIVE
  const isAccessAllowNegativeScore = !!SchoolAppearance.GetSchoolAppearanceByID(
    currentSchool?.SchoolID,
    SchoolAppearance.Types.NegativeGrade,
  )

  // Kept stable between renders so that the memoized level rows are not redrawn by a change that
  // does not concern them, such as the button to the top appearing.
  const onPressStudent = useCallback(
    (student: StudentClassGrade) => {
      // A truthy answer from askInTab keeps the teacher in the tab; the student's page opens only
      // when there is nothing to ask.
      if (!askInTab()) navigate(screensKey.StudentGrade, { student, isAccessAllowNegativeScore })
    },
    [isAccessAllowNegativeScore],
  )
  // Depends on the description mode, so switching the mode gives the rows a new handler; with an
  // old one a press would still act in the former mode.
  const onPressLevel = useCallback(
    (student: StudentClassGrade, gradeType: QualitativeGradeType) => {
      // The right comes first because both ways below lead to a stored grade.
      if (!isAllowedOrTell(menu_types.SUBMIT_GRADE)) return
      // Outside description mode the press goes to pressLevel, and the grade is left for the bar
      // at the foot.
      if (!isDescriptionRecord) return pressLevel(student.StudentID, gradeType)
      // The box stores its grade at once, apart from the ones still waiting in the list, so
      // askInTab gets its say before the box opens.
      if (askInTab()) return
      navigate(screensKey.QualitativeGradeLightBox, { student, gradeType })
    },
    [isDescriptionRecord],
  )

  // A list that belongs to an earlier choice is held back, so that no grade is typed against the
  // wrong course or type. The empty list then shows nothing while it is not current, a request to
  // choose when type or course is missing, and "no data" when the choice is complete but no
  // student is shown.
  const rows = isChosen && isCurrent ? (shown ?? []) : []
  const hasList = isChosen && isCurrent && hasStudents
  // The class row gives up its place while the keyboard is open for a grade, but stays during a
  // search, since the search field is part of it.
  return (
    <View style={styles.tab}>
      {(search.isSearching || !search.isKeyboardShown) && (
        <GradeClassRow
          search={search}
          openClassList={props.openClassList}
          hasList={hasList}
          isNumber={isNumber}
          isAccessAllowNegativeScore={isAccessAllowNegativeScore}
          isDescriptionRecord={isDescriptionRecord}
          onPressDescriptionRecord={() => setIsDescriptionRecord(!isDescriptionRecord)}
        />
      )}
      <View style={styles.tab}>
        <FlatList
          ref={list}
          data={rows}
          keyExtractor={({ StudentID }) => String(StudentID)}
          extraData={isNumber}
          {...rowsBelow(headHeight)}
          initialNumToRender={firstRows}
          renderItem={({ item, index }) =>
            isNumber ? (
              <QuantitativeRow
                student={item}
                place={index}
                isEditable={isEditable}
                onPressStudent={onPressStudent}
                setField={setField}
                onFocus={onFocus}
                onSubmit={(place) => focusField(place + 1)}
              />
            ) : (
              <QualitativeRow student={item} onPressLevel={onPressLevel} onPressStudent={onPressStudent} />
            )
          }
          ListHeaderComponent={
            <View onLayout={({ nativeEvent }) => (headHeight.current = nativeEvent.layout.height)}>
              {!search.isSearching && (
                <GradeTabHead {...props} isChosen={isChosen} maximumRef={maximum} onMaximumDone={() => focusField(0)} />
              )}
            </View>
          }
          ListEmptyComponent={
            isCurrent ? (
              <LoadingView
                status={loadingStatus.NO_DATA.normal}
                message={isChosen ? student_noData : grade_fillExamTypeAndCourse}
              />
            ) : null
          }
          onScroll={({ nativeEvent }) => setIsScrolled(nativeEvent.contentOffset.y > SCREEN.HEIGHT * 0.3)}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.list}
        />
        {isScrolled && (
          <Touchable name={t(spoken_toTop)} onPress={onPressArrowTop} style={styles.toTop}>
            <Icon name={iconsName.arrowTop} width={20} height={20} fill={colors.colorPrimary} />
          </Touchable>
        )}
      </View>
      {hasList && !search.isSearching && (isNumber || !isDescriptionRecord) && <SaveBar onPress={submit} />}
    </View>
  )
}

/**
 * The same flex style serves the outer view and the one around the list, so the list takes what
 * the class row and the save bar leave. The button to the top is placed absolutely and lies over
 * the list without pushing the rows down.
 */
const styles = StyleSheet.create({
  tab: { flex: 1 },
  list: { paddingHorizontal: space.m, paddingBottom: space.xl },
  toTop: {
    position: 'absolute',
    top: 0,
    alignSelf: 'center',
    width: SCREEN.WIDTH * 0.2,
    height: touch.least - space.m,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomLeftRadius: corner.l,
    borderBottomRightRadius: corner.l,
    backgroundColor: colors.colorWhite,
    ...shadow.low,
  },
})
