import { StyleSheet, View } from 'react-native'

import { AttendanceButton, iconsName, TextComponent, Touchable } from '../../../components'
import { corner, shadow, space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import type { DisciplinaryModel } from '../../../database/tables/disciplinary'
import type { StudentInHead } from '../../../navigation/params/classBook'
import { Disciplinary } from '../../../stores/disciplinary'
import { global_delete, global_edit, score_label } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { dateTextOf, openRemark } from './remarks'

export interface DisciplinaryItemProps {
  disciplinary: DisciplinaryModel
  student: StudentInHead
  isAccess: boolean
}

/** One praise or punishment. A tap opens it, to be changed or only to be read. */
export function DisciplinaryItem({ disciplinary, student, isAccess }: DisciplinaryItemProps) {
  const { Type, Score, Title, Description } = disciplinary
  const { color, text } = Disciplinary.GetAttributeDisciplinary(Type)
  const dateText = dateTextOf(disciplinary.Date)
  const scoreText = `${Score ?? ''} ${t(score_label)} ${t(text)}`.trim()
  const reason = [Title, Description].filter(Boolean).join(' : ')
  return (
    <View style={styles.row}>
      {isAccess && (
        <>
          <AttendanceButton
            type="grayCard"
            icon={iconsName.trash}
            name={`${t(global_delete)} ${scoreText} ${dateText}`}
            onPress={() => openRemark(student, disciplinary, true)}
          />
          <AttendanceButton
            type="grayCard"
            icon={iconsName.pen}
            name={`${t(global_edit)} ${scoreText} ${dateText}`}
            onPress={() => openRemark(student, disciplinary)}
          />
        </>
      )}
      <Touchable
        name={`${scoreText} ${dateText}`}
        onPress={() => openRemark(student, disciplinary)}
        style={[styles.card, { borderRightColor: color }]}
      >
        <View style={styles.line}>
          <TextComponent type="date" isTranslate={false} numberOfLines={1} ellipsizeMode="tail">
            {dateText}
          </TextComponent>
          <TextComponent type="switchText" color={color} isTranslate={false} numberOfLines={1} ellipsizeMode="tail">
            {scoreText}
          </TextComponent>
        </View>
        {!!reason && (
          <TextComponent
            type="description"
            color={colors.text_Black}
            isTranslate={false}
            numberOfLines={1}
            ellipsizeMode="tail"
            style={styles.reason}
          >
            {reason}
          </TextComponent>
        )}
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  card: {
    flex: 1,
    minWidth: 0,
    minHeight: 56,
    justifyContent: 'center',
    gap: space.xs,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderRadius: corner.m,
    borderRightWidth: 4,
    backgroundColor: colors.colorWhite,
    ...shadow.low,
  },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: space.xs },
  reason: { textAlign: 'right' },
})
