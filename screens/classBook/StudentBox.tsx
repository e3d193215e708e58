import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { BaseLightBox } from '../../components/lightBoxes/BaseLightBox'
import { space } from '../../components/styles'
import type { TextKey } from '../../texts/fa'
import { t } from '../../texts/translator'
import { fullName } from '../../utils/fullName'
import { useKeyboardShown } from '../../utils/useKeyboardShown'
import { StudentHead, type Person } from '../common/students/StudentHead'

interface StudentBoxProps {
  student?: Person
  /** Stands beside the student: what they have collected. */
  collected?: ReactNode
  title?: TextKey
  /** Stays below what scrolls: the way to store it. */
  foot?: ReactNode
  children: ReactNode
}

/** A light box in which a teacher writes about one student, whose name stays in view beside the keyboard. */
export function StudentBox({ student = {}, collected, title, foot, children }: StudentBoxProps) {
  const isKeyboardShown = useKeyboardShown()
  return (
    <BaseLightBox
      isTranslate={false}
      title={isKeyboardShown ? fullName(student) : title && t(title)}
      verticalPercent={0.9}
    >
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        {!isKeyboardShown && (
          <StudentHead student={student} style={styles.student}>
            {collected}
          </StudentHead>
        )}
        {children}
      </ScrollView>
      {foot && <View style={styles.foot}>{foot}</View>}
    </BaseLightBox>
  )
}

const styles = StyleSheet.create({
  content: { gap: space.m, padding: space.l },
  student: { paddingHorizontal: 0 },
  foot: { padding: space.l, paddingTop: 0 },
})
