/*
 * Draws one student with a field for a number, the maximum beneath it, and either the earlier
 * results or what is wrong with the typed grade. The typed value is not held here: each change
 * goes through typeScore into the shared store and comes back by way of rowOf, where the save
 * bar's count and the head's check can see it too. Focus is left to the parent, which gets the
 * field through setField and the row's place through onFocus and onSubmit.
 */
import { memo } from 'react'
import { StyleSheet, View, type TextInput } from 'react-native'

import { CustomizeInput, TextComponent, TextComponentWithoutView } from '../../../components'
import { corner, fontPresets, space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { useAppState } from '../../../state/store'
import { Grade } from '../../../stores/grade'
import type { StudentClassGrade } from '../../../stores/studentClassGrade'
import type { TextKey } from '../../../texts/fa'
import { global_score, grade_average, grade_fillMaxScore, grade_last_grade } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { onlyNumber } from '../../../utils/digits'
import { fullName } from '../../../utils/fullName'
import { useIsNarrower } from '../../../utils/useIsNarrower'
import { onlyNames, StudentRow } from '../../common/students/StudentRow'
import { rowOf, typeScore } from '../../common/typedGrades'

interface QuantitativeRowProps {
  student: StudentClassGrade
  /**
   * Position in the list as shown, counted from 0. A search changes it, so it serves for moving
   * the focus, while the field and the grade are tied to the StudentID.
   */
  place: number
  isEditable: boolean
  onPressStudent: (student: StudentClassGrade) => void
  /** Hands over the field of a student, and nothing when it has gone. */
  setField: (studentID: number, field: TextInput | null) => void
  onFocus: (place: number) => void
  /**
   * Comes from the return key and passes this row's own place; finding the next row is up to the
   * parent.
   */
  onSubmit: (place: number) => void
}

/** One student of the class with the field for a new grade. While typing, only this row is drawn again. */
export const QuantitativeRow = memo(function QuantitativeRow(props: QuantitativeRowProps) {
  const { student, place, isEditable, setField, onFocus, onSubmit } = props
  const { StudentID } = student
  // Picks this student's entry alone, so a grade typed for someone else does not concern this row.
  const row = useAppState((state) => rowOf(state, StudentID))
  // A change of the maximum does redraw the rows, as it must: the limit is printed in each field,
  // and a grade that was fine under 20 may be too high under 10.
  const maximum = useAppState((state) => state.classGrade.classGradeMaxScore?.trim())
  // Worked out anew on each draw and not stored, so it cannot lag behind the grade or the maximum.
  // Without an entry there is no problem to look for.
  const problem = row && Grade.GetTypedGradeProblem(row, maximum)
  // In a narrow row the average and last grade are left out, but a problem is still shown.
  const isNarrow = useIsNarrower(onlyNames)
  const isWrong = !!problem && problem !== grade_fillMaxScore // A missing maximum is marked at its own field.

  // The "submit" behaviour sends the event without taking the focus away, so the keyboard stays up
  // while the next field is reached. The text is selected on focus, so typing replaces an earlier
  // entry. A wrong grade is shown by its colour, a frame and a message that takes the place of the
  // facts and is announced to screen readers.
  return (
    <StudentRow
      student={student}
      onPress={() => props.onPressStudent(student)}
      entry={
        <View style={styles.field}>
          <CustomizeInput
            setRef={(field) => setField(StudentID, field)}
            name={`${t(global_score)} ${fullName(student)}`}
            value={String(row?.NewGrade ?? '')}
            onChangeText={(text) => typeScore(StudentID, onlyNumber(text))}
            onFocus={() => onFocus(place)}
            onSubmitEditing={() => onSubmit(place)}
            editable={isEditable}
            keyboardType="decimal-pad"
            returnKeyType="next"
            submitBehavior="submit"
            selectTextOnFocus
            textStyle={[styles.score, isWrong && styles.wrongScore]}
          />
          {!!maximum && (
            <View style={styles.maximum}>
              <TextComponent type="date" color={isWrong ? colors.colorRed : colors.text_GrayDark} isTranslate={false}>
                {maximum}
              </TextComponent>
            </View>
          )}
          {isWrong && <View style={styles.wrong} />}
        </View>
      }
    >
      <View style={styles.facts}>
        {isWrong ? (
          <TextComponent
            type="CardButtonText"
            color={colors.colorRed}
            aria-live="polite"
            numberOfLines={3}
            style={styles.problem}
          >
            {problem}
          </TextComponent>
        ) : isNarrow ? null : (
          <>
            <Fact label={grade_average} value={student.Avg} />
            <Fact label={grade_last_grade} value={student.LastGrade} />
          </>
        )}
      </View>
    </StudentRow>
  )
})

/**
 * Only null and undefined become a dash; an average of 0 is a real result and is shown as 0.
 */
const Fact = ({ label, value }: { label: TextKey; value?: number | null }) => (
  <TextComponent type="date" isTranslate={false} numberOfLines={1}>
    {`${t(label)}  `}
    <TextComponentWithoutView type="tag_small" color={colors.colorPrimary} isTranslate={false}>
      {value ?? '-'}
    </TextComponentWithoutView>
  </TextComponent>
)

/**
 * The maximum and the red frame lie over the input, and pointerEvents "none" lets taps through to
 * it. The bottom padding of 20 keeps the typed number clear of the maximum, which sits 5 above the
 * lower edge; changing one of these calls for a look at the other.
 */
const styles = StyleSheet.create({
  field: { width: 76 },
  score: {
    minHeight: 58,
    paddingHorizontal: space.xs,
    paddingTop: space.xs,
    paddingBottom: 20,
    borderRadius: corner.m,
    backgroundColor: colors.colorWhite,
    ...fontPresets.bold,
    fontSize: 22,
  },
  wrongScore: { color: colors.colorRed },
  maximum: {
    position: 'absolute',
    left: 16,
    right: 16,
    bottom: 5,
    borderTopWidth: 1,
    borderTopColor: colors.colorGray_v4,
    pointerEvents: 'none',
  },
  wrong: {
    ...StyleSheet.absoluteFill,
    borderWidth: 2,
    borderColor: colors.colorRed,
    borderRadius: corner.m,
    pointerEvents: 'none',
  },
  facts: { maxWidth: '50%', alignItems: 'flex-start', gap: 2 },
  problem: { textAlign: 'right' },
})
