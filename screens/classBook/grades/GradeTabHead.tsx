import { StyleSheet, View, type TextInput } from 'react-native'
import type { Ref } from 'react'

import { Button, CardCustomize, CustomizeInput, ErrorInput, iconsName, SearchInput, TextComponent, TitleRow } from '../../../components'
import { HelpButton } from '../../../components/guides'
import { space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { menu_types } from '../../../database/tables/capability'
import { EXAMTYPE } from '../../../database/tables/examType'
import { GUIDE } from '../../../database/tables/guide'
import { navigate } from '../../../navigation/navigation'
import { setClassGradeMaxScore } from '../../../state/actions'
import { hasTypedGrades, searchRows } from '../../../state/gradeList'
import { store, useAppDispatch, useAppState } from '../../../state/store'
import { examTypes, ExamType } from '../../../stores/examType'
import { readMaximum } from '../../../stores/gradeRules'
import type { TextKey } from '../../../texts/fa'
import {
  assignment_course_label,
  change_submit_mode,
  change_submit_mode_with_negative,
  class_label,
  exam_submit_new_exam,
  examType_noExamType,
  grade_adding_with_description,
  grade_class_selection,
  grade_course_selection,
  grade_fillMaxScore,
  grade_grade_type_selection,
  grade_type,
  grade_weight,
  student_search,
  student_search_students,
  student_students,
} from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { onlyNumber } from '../../../utils/digits'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { isAllowedOrTell } from '../../common/rights'
import type { SessionTabProps } from '../session'
import { SlideButton } from '../SlideButton'
import { askAboutGrades, askInTab } from './typedGrades'

interface GradeTabHeadProps extends Pick<SessionTabProps, 'openClassList' | 'openCourseList' | 'openGradeTypeList'> {
  /** There are students to be found and graded. */
  hasList: boolean
  isAccessAllowNegativeScore: boolean
  isDescriptionRecord: boolean
  maximumRef: Ref<TextInput>
  onMaximumDone: () => void
  onPressDescriptionRecord: () => void
}

/** Another choice would replace the list, and what stands typed in it. */
const unlessTyped = (open: () => void) => () => {
  if (!askAboutGrades()) open()
}

/** What the grades below are for, and the ways of entering them. */
export function GradeTabHead(props: GradeTabHeadProps) {
  const { currentClass, currentSchool } = useAppState((state) => state.userData)
  const course = useAppState((state) => state.classGrade.classGradeCourse)
  const examType = useAppState((state) => state.classGrade.classGradeExamType)
  const searchText = useAppState((state) => state.classGrade.classGradeStudentSearchText)
  const isNumber = examType?.ScoreInputType === examTypes.QUANTITATIVE
  const hasTypes = ExamType.GetTypeScore(currentSchool?.SchoolID ?? 0, EXAMTYPE.ISSINGLE_TYPE.CLASS)

  function openExams() {
    if (askInTab() || !isAllowedOrTell(menu_types.SUBMIT_EXAM)) return
    navigate(screensKey.ExamPreview)
  }
  function openOneByOne() {
    if (!isAllowedOrTell(menu_types.SUBMIT_GRADE)) return
    if (!readMaximum(store.getState().classGrade.classGradeMaxScore)) return void SnackBars.show(snackBarTypes.warning, grade_fillMaxScore)
    navigate(screensKey.ExamScoreViewPager, { isClassGrade: true }) // What stands typed goes along, and comes back.
  }

  return (
    <View style={styles.head}>
      <HelpButton pageName={GUIDE.GUIDE_TYPES.ClassGrade} />
      <CardCustomize style={styles.card}>
        <View style={styles.line}>
          <Choice label={assignment_course_label} value={course?.Name ?? t(grade_course_selection)} onPress={unlessTyped(props.openCourseList)} />
          <Choice label={class_label} value={currentClass?.Name ?? t(grade_class_selection)} onPress={unlessTyped(props.openClassList)} />
        </View>
        <View style={styles.line}>
          {isNumber && <MaximumField fieldRef={props.maximumRef} onDone={props.onMaximumDone} />}
          <Choice
            label={grade_type}
            value={hasTypes ? (examType?.Name ?? t(grade_grade_type_selection)) : t(examType_noExamType)}
            onPress={unlessTyped(props.openGradeTypeList)}
          />
        </View>
      </CardCustomize>
      <Button type="transparent_smallText" icon={iconsName.addNote} onPress={openExams}>
        {exam_submit_new_exam}
      </Button>
      {props.hasList && (
        <>
          <SearchInput
            name={t(student_search_students)}
            placeholder={student_search}
            value={searchText ?? ''}
            onChangeText={searchRows}
          />
          {isNumber ? (
            <TitleRow
              title={student_students}
              titleIcon={iconsName.students}
              buttonText={props.isAccessAllowNegativeScore ? change_submit_mode_with_negative : change_submit_mode}
              onPress={openOneByOne}
            />
          ) : (
            <TitleRow title={student_students} titleIcon={iconsName.students}>
              <SlideButton
                iconName={iconsName.description}
                text={grade_adding_with_description}
                isDisable={!props.isDescriptionRecord}
                onPress={props.onPressDescriptionRecord}
              />
            </TitleRow>
          )}
        </>
      )}
    </View>
  )
}

const Choice = ({ label, value, onPress }: { label: TextKey; value: string; onPress: () => void }) => (
  <View style={styles.cell}>
    <TextComponent type="date" style={styles.label}>
      {label}
    </TextComponent>
    <Button type="spinnerButton" isTranslate={false} name={`${t(label)}: ${value}`} onPress={onPress}>
      {value}
    </Button>
  </View>
)

/** Until something is typed the field shows a blank: its example would look like a maximum that is set. */
function MaximumField({ fieldRef, onDone }: { fieldRef: Ref<TextInput>; onDone: () => void }) {
  const dispatch = useAppDispatch()
  const maximum = useAppState((state) => state.classGrade.classGradeMaxScore)
  const isMissing = useAppState((state) => !readMaximum(state.classGrade.classGradeMaxScore) && hasTypedGrades(state))
  return (
    <View style={styles.cell}>
      <TextComponent type="date" style={styles.label}>
        {grade_weight}
      </TextComponent>
      <CustomizeInput
        setRef={fieldRef}
        name={t(grade_weight)}
        isTranslateValue={false}
        placeholder="20"
        value={maximum ?? ' '}
        onChangeText={(text) => dispatch(setClassGradeMaxScore(onlyNumber(text)))}
        keyboardType="decimal-pad"
        returnKeyType="next"
        blurOnSubmit={false}
        onSubmitEditing={onDone}
        textStyle={{ color: colors.colorPrimary }}
      />
      <ErrorInput isVisible={isMissing}>{grade_fillMaxScore}</ErrorInput>
    </View>
  )
}

const styles = StyleSheet.create({
  head: { gap: space.s, paddingBottom: space.s },
  card: { gap: space.s, padding: space.m },
  line: { flexDirection: 'row', gap: space.s },
  cell: { flex: 1, minWidth: 0, gap: 2 },
  label: { textAlign: 'right', paddingHorizontal: space.xs },
})
