import { memo } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppState } from '../../../app/state/store'
import { space } from '../../../components/styles'
import type { QualitativeGradeType } from '../../../stores/qualitativeScale'
import type { StudentClassGrade } from '../../../stores/studentClassGrade'
import { fullName } from '../StudentHead'
import { LevelButtons } from './LevelButtons'
import { StudentCard } from './StudentCard'
import { rowOf } from './typedGrades'

export interface QualitativeRowProps {
  student: StudentClassGrade
  onPressLevel: (student: StudentClassGrade, level: QualitativeGradeType) => void
  onPressStudent: (student: StudentClassGrade) => void
}

/** One student of the class with the four levels for a new grade. */
export const QualitativeRow = memo(function QualitativeRow({ student, onPressLevel, onPressStudent }: QualitativeRowProps) {
  const level = useAppState((state) => rowOf(state, student.StudentID)?.NewGradeType)
  return (
    <View style={styles.row}>
      <View style={styles.levels}>
        <LevelButtons
          selected={level}
          studentName={fullName(student)}
          onPress={(pressed) => onPressLevel(student, pressed)}
        />
      </View>
      <StudentCard student={student} onPress={onPressStudent} />
    </View>
  )
})

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingBottom: space.s },
  levels: { width: '56%' },
})
