import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { TextComponent, UserInfo } from '../../../components'
import { colors } from '../../../config/colors'
import type { TextKey } from '../../../texts/fa'
import type { StudentClassGrade } from '../../../stores/studentClassGrade'

export interface StudentCardProps {
  student: StudentClassGrade
  onPress: (student: StudentClassGrade) => void
  /** What is wrong with the grade beside the card; it takes the place of the facts. */
  problem?: TextKey
  children?: ReactNode
}

/** A student in a list of grades; a press shows all that they have. */
export const StudentCard = ({ student, onPress, problem, children }: StudentCardProps) => (
  <UserInfo
    type="item"
    firstText={student.FirstName}
    secondText={student.LastName}
    imageUrl={student.ImageUrl}
    onPress={() => onPress(student)}
    style={styles.card}
  >
    <View style={styles.facts}>
      {problem ? (
        <TextComponent type="CardButtonText" color={colors.colorRed} aria-live="polite" numberOfLines={3} style={styles.problem}>
          {problem}
        </TextComponent>
      ) : (
        children
      )}
    </View>
  </UserInfo>
)

const styles = StyleSheet.create({
  card: { flex: 1 },
  facts: { maxWidth: '42%', alignItems: 'flex-start', gap: 2 },
  problem: { textAlign: 'right' },
})
