import { StyleSheet, View } from 'react-native'

import { TextComponent } from '../../../components'
import { corner, space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { DISCIPLINARY } from '../../../database/tables/disciplinary'
import type { RemarkType } from '../../../navigation/params/classBook'
import { Disciplinary } from '../../../stores/disciplinary'

const { ENCOURAGE, PUNISHMENT } = DISCIPLINARY.DISCIPLINARY_TYPE

/** What a student has collected in the semester. */
export const DisciplinaryTotals = ({ Encourage, Punishment }: { Encourage: number; Punishment: number }) => (
  <View style={styles.card}>
    <Total type={ENCOURAGE} sum={Encourage} />
    <Total type={PUNISHMENT} sum={Punishment} />
  </View>
)

function Total({ type, sum }: { type: RemarkType; sum: number }) {
  const { color, text } = Disciplinary.GetAttributeDisciplinary(type)
  return (
    <View style={styles.total}>
      <TextComponent type="title" color={color} isTranslate={false}>
        {sum}
      </TextComponent>
      <TextComponent type="date" color={colors.text_Black}>
        {text}
      </TextComponent>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: space.m,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderRadius: corner.m,
    backgroundColor: colors.colorBackgroundMedium,
  },
  total: { alignItems: 'center', minWidth: 28 },
})
