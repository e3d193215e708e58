/*
 * Lets the teacher choose the grade type and the course, and for number types the maximum. Until
 * both are chosen the choices stay open; afterwards a single line sums them up and a tap opens or
 * closes them. The choices themselves are made in lists that the parent opens, and the results
 * come back through the shared store, as does the maximum, which the grade rows also read. Leaving
 * for a list or for the exams first goes through the check for typed grades.
 */
import { type Ref, useCallback, useState } from 'react'
import { StyleSheet, View, type TextInput } from 'react-native'

import { Button, Choice, CustomizeInput, ErrorInput, iconsName, TextComponent } from '../../../components'
import { corner, space, touch } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { menu_types } from '../../../database/tables/capability'
import { EXAMTYPE } from '../../../database/tables/examType'
import { navigate } from '../../../navigation/navigation'
import { setClassGradeMaxScore } from '../../../state/actions'
import { hasTypedGrades } from '../../../state/gradeList'
import { useAppDispatch, useAppState } from '../../../state/store'
import { Course } from '../../../stores/course'
import { examTypes, ExamType } from '../../../stores/examType'
import { readMaximum } from '../../../stores/gradeRules'
import { useRows } from '../../../stores/useRows'
import {
  assignment_course_label,
  exam_label,
  examType_noExamType,
  grade_course_selection,
  grade_fillMaxScore,
  grade_grade_type_selection,
  grade_type,
  grade_weight,
} from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { onlyNumber } from '../../../utils/digits'
import { useIsNarrower } from '../../../utils/useIsNarrower'
import { isAllowedOrTell } from '../../common/rights'
import { onlyNames } from '../../common/students/StudentRow'
import { askInTab, unlessTyped } from '../../common/typedGrades'
import type { SessionTabProps } from '../session'

interface GradeTabHeadProps extends Pick<SessionTabProps, 'openCourseList' | 'openGradeTypeList'> {
  /** Class, course and type are chosen. */
  isChosen: boolean
  /**
   * Ends up on the text input of the maximum, so that the parent can move the focus there.
   */
  maximumRef: Ref<TextInput>
  /**
   * Called by the return key in the maximum field; the tab answers by moving to the first student.
   */
  onMaximumDone: () => void
}

/**
 * Typed grades are asked about first and the right second; either one can stop the way to the
 * exams. It uses nothing from the component, so it stands outside and is the same function in each
 * render.
 */
function openExams() {
  if (askInTab() || !isAllowedOrTell(menu_types.SUBMIT_EXAM)) return
  navigate(screensKey.ExamPreview)
}

/** What the grades below are for. Once it is chosen, one line says it; a tap on that line opens the choices until the next one. */
export function GradeTabHead({ isChosen, maximumRef, onMaximumDone, ...props }: GradeTabHeadProps) {
  // Without a current school the lookup of types runs with 0.
  const schoolID = useAppState((state) => state.userData.currentSchool?.SchoolID ?? 0)
  const course = useAppState((state) => state.classGrade.classGradeCourse)
  const examType = useAppState((state) => state.classGrade.classGradeExamType)
  // An empty maximum is no error until a grade has been typed. The selector returns a plain
  // boolean, so typing further grades does not redraw the head as long as the answer stays the
  // same.
  const isMaximumMissing = useAppState(
    (state) => !readMaximum(state.classGrade.classGradeMaxScore) && hasTypedGrades(state),
  )
  // Decides whether the maximum and its error message are shown at all; types with levels have
  // none.
  const isNumber = examType?.ScoreInputType === examTypes.QUANTITATIVE
  const classID = useAppState((state) => state.userData.currentClass?.ClassID)
  // Asks whether there is anything to choose from. An undefined list and an empty one both count
  // as nothing, and the choice is then disabled. The callback keeps its identity until school or
  // class changes, so the hook is not given a new reader on each render.
  const { hasTypes, hasCourses } = useRows(
    ['ExamType', 'ClassCourse', 'Course'],
    useCallback(
      () => ({
        hasTypes: !!ExamType.GetTypeScore(schoolID, EXAMTYPE.ISSINGLE_TYPE.CLASS)?.length,
        hasCourses: !!Course.GetCourseList(classID)?.length,
      }),
      [schoolID, classID],
    ),
  )

  // Names the present choice: course 12 with type 3 gives "12 3".
  const chosen = `${course?.CourseID} ${examType?.ExamTypeID}`
  // Holds the choice for which the line was tapped open, not a mere yes or no. Opened at "12 3",
  // it no longer matches once type 4 is picked and the choice reads "12 4", so the choices close
  // by themselves without an effect to reset them.
  const [openedFor, setOpenedFor] = useState<string>()
  // With an incomplete choice the lists are open whatever was tapped, because the line that could
  // open them is not drawn yet.
  const isOpen = !isChosen || openedFor === chosen
  return (
    <View style={styles.head}>
      {isChosen && (
        <View style={[styles.line, styles.chosen]}>
          <Choice
            label={grade_type}
            value={`${examType?.Name ?? ''}، ${course?.Name ?? ''}`}
            isOpen={isOpen}
            onPress={() => setOpenedFor(isOpen ? undefined : chosen)}
          />
          {isNumber && <MaximumField fieldRef={maximumRef} onDone={onMaximumDone} />}
        </View>
      )}
      {isChosen && isNumber && <ErrorInput isVisible={isMaximumMissing}>{grade_fillMaxScore}</ErrorInput>}
      {isOpen && (
        <>
          <View style={styles.line}>
            <Choice
              label={grade_type}
              value={hasTypes ? (examType?.Name ?? t(grade_grade_type_selection)) : t(examType_noExamType)}
              onPress={unlessTyped(props.openGradeTypeList)}
              disabled={!hasTypes}
            />
            <Choice
              label={assignment_course_label}
              value={course?.Name ?? t(grade_course_selection)}
              onPress={unlessTyped(props.openCourseList)}
              disabled={!hasCourses}
            />
          </View>
          <Button type="transparent_smallText" icon={iconsName.addNote} onPress={openExams} style={styles.exams}>
            {exam_label}
          </Button>
        </>
      )}
    </View>
  )
}

/** Until something is typed the field shows a blank: its example would look like a maximum that is set. */
function MaximumField({ fieldRef, onDone }: { fieldRef: Ref<TextInput>; onDone: () => void }) {
  const dispatch = useAppDispatch()
  // This is the text as typed, not a number; readMaximum interprets it where a value is needed.
  // Keeping the text lets a half-typed decimal stay in the field.
  const maximum = useAppState((state) => state.classGrade.classGradeMaxScore)
  // On a narrow screen the label and field take the full width, and since the line above them may
  // wrap, they drop below the summary and do not squeeze it.
  const isNarrow = useIsNarrower(onlyNames)
  return (
    <View style={[styles.line, isNarrow && styles.ownLine]}>
      <TextComponent type="description" numberOfLines={2} style={styles.label}>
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
        submitBehavior="submit"
        onSubmitEditing={onDone}
        style={styles.maximum}
        textStyle={styles.number}
      />
    </View>
  )
}

/**
 * ownLine depends on the flexWrap in chosen: without wrapping, its full width would compete with
 * the summary on the same line.
 */
const styles = StyleSheet.create({
  head: { gap: space.s, paddingBottom: space.s },
  line: { flexDirection: 'row-reverse', alignItems: 'center', gap: space.s },
  chosen: { flexWrap: 'wrap' },
  ownLine: { width: '100%' },
  maximum: { width: 64 },
  number: {
    minHeight: touch.least - 2,
    paddingHorizontal: space.xs,
    borderRadius: corner.m,
    backgroundColor: colors.colorWhite,
    color: colors.colorPrimary,
  },
  label: { maxWidth: 72, textAlign: 'right' },
  exams: { minHeight: touch.least },
})
