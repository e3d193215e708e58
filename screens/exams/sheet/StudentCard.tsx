import { StyleSheet, View } from 'react-native'

import { CardCustomize, TextComponent, UserInfo } from '../../../components'
import { space, tint } from '../../../components/styles'
import { colors } from '../../../config/colors'
import type { StudentClassGrade } from '../../../stores/studentClassGrade'
import { global_from, global_weight } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { fullName } from '../../../utils/fullName'

interface StudentCardProps {
  student: StudentClassGrade
  className?: string
  examName?: string | null
  place: number
  count: number
  maximum?: number
}

/** Whose grade is being entered, out of how many students and points. */
export function StudentCard({ student, className, examName, place, count, maximum }: StudentCardProps) {
  return (
    <CardCustomize style={styles.card}>
      {!!examName && (
        <TextComponent type="item" isTranslate={false} numberOfLines={1} style={styles.exam}>
          {examName}
        </TextComponent>
      )}
      <UserInfo type="headerWithoutImage" firstText={fullName(student)} secondText={className} style={styles.student}>
        <View>
          <TextComponent type="switchText" isTranslate={false}>
            {`${place + 1}${t(global_from)}${count}`}
          </TextComponent>
          <TextComponent type="description" isTranslate={false}>
            {`${t(global_weight)} ${maximum ?? ''}`}
          </TextComponent>
        </View>
      </UserInfo>
    </CardCustomize>
  )
}

const styles = StyleSheet.create({
  card: { overflow: 'hidden' },
  exam: {
    paddingVertical: space.xs,
    paddingHorizontal: space.m,
    textAlign: 'right',
    backgroundColor: tint(colors.text_BlueDark, 0.08),
  },
  student: { minHeight: 64 },
})
