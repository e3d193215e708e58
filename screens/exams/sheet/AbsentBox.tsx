/*
 * Draws a checkbox for a student's absence and reports each press through enter, keeping no state
 * itself. A press sends the flipped mark together with an empty grade and grade type, so a row
 * can't hold both an absence and a grade.
 */
import { StyleSheet } from 'react-native'

import { CheckMark, TextComponent, Touchable } from '../../../components'
import { space, touch } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { exam_absent } from '../../../texts/keys'
import type { PageProps } from './GradePager'

/** Says that a student wasn't at the exam. It takes the grade away, and so does taking it back. */
export function AbsentBox({ student, enter, isWide }: PageProps & { isWide: boolean }) {
  // Only 1 counts as absent; a missing or null mark shows an empty box, and the first press then
  // sends 1.
  const isAbsent = student.IsAbsent === 1
  return (
    <Touchable
      role="checkbox"
      aria-checked={isAbsent}
      onPress={() => enter(student, { IsAbsent: isAbsent ? 0 : 1, Grade: undefined, GradeType: undefined })}
      style={[styles.box, isWide && styles.wide]}
    >
      <TextComponent color={colors.colorRed}>{exam_absent}</TextComponent>
      <CheckMark isTicked={isAbsent} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  box: { minWidth: touch.least, minHeight: touch.least, alignItems: 'center', justifyContent: 'center', gap: space.xs },
  wide: { flexDirection: 'row-reverse', gap: space.s },
})
