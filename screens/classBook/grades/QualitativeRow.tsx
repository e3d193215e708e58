/*
 * Draws one student with the level buttons and marks the level picked but not yet saved. The mark
 * is read from the shared store, and presses go to the parent, which decides what they lead to.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppState } from '../../../state/store'
import type { QualitativeGradeType } from '../../../stores/qualitativeScale'
import type { StudentClassGrade } from '../../../stores/studentClassGrade'
import { fullName } from '../../../utils/fullName'
import { useIsNarrower } from '../../../utils/useIsNarrower'
import { LevelButtons } from '../../common/LevelButtons'
import { onlyNames, StudentRow } from '../../common/students/StudentRow'
import { rowOf } from '../../common/typedGrades'

interface QualitativeRowProps {
  student: StudentClassGrade
  /**
   * Depending on the parent's mode, the press either marks the level in the list or opens the box
   * for a comment.
   */
  onPressLevel: (student: StudentClassGrade, level: QualitativeGradeType) => void
  onPressStudent: (student: StudentClassGrade) => void
}

/** One student of the class with the four levels for a new grade. */
export const QualitativeRow = memo(function QualitativeRow({
  student,
  onPressLevel,
  onPressStudent,
}: QualitativeRowProps) {
  const isNarrow = useIsNarrower(onlyNames)
  // Selects just this student's level, so a press for one student leaves the other rows undrawn.
  // Without an entry it is undefined and no button is marked.
  const level = useAppState((state) => rowOf(state, student.StudentID)?.NewGradeType)
  return (
    <StudentRow
      student={student}
      isTight
      onPress={() => onPressStudent(student)}
      entry={
        <View style={isNarrow ? styles.narrowLevels : styles.levels}>
          <LevelButtons
            selected={level}
            studentName={fullName(student)}
            onPress={(pressed) => onPressLevel(student, pressed)}
          />
        </View>
      }
    />
  )
})

/**
 * Fixed widths keep the buttons in one column down the list. Four levels in 188 have at most 47
 * each, and 39 each in the narrow 156.
 */
const styles = StyleSheet.create({ levels: { width: 188 }, narrowLevels: { width: 156 } })
