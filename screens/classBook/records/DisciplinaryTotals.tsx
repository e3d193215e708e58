/*
 * Shows the praise and punishment sums of one student side by side on a card. Each number goes
 * through Total, which asks the Disciplinary store for the words and colour of its type, so the
 * caller passes numbers only.
 */
import { StyleSheet, View } from 'react-native'

import { corner, space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { DISCIPLINARY } from '../../../database/tables/disciplinary'
import type { RemarkType } from '../../../navigation/params/classBook'
import { Disciplinary } from '../../../stores/disciplinary'
import { Figure } from '../Figure'

const { ENCOURAGE, PUNISHMENT } = DISCIPLINARY.DISCIPLINARY_TYPE

/** What a student has collected in the semester. */
export const DisciplinaryTotals = ({ Encourage, Punishment }: { Encourage: number; Punishment: number }) => (
  <View style={styles.card}>
    <Total type={PUNISHMENT} sum={Punishment} />
    <Total type={ENCOURAGE} sum={Encourage} />
  </View>
)

/**
 * A sum of 0 is shown as well, unlike in the rows of StudentDisciplinaryItem, which leave it out.
 */
function Total({ type, sum }: { type: RemarkType; sum: number }) {
  const { color, text } = Disciplinary.GetAttributeDisciplinary(type)
  return <Figure label={text} value={sum} color={color} />
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row-reverse',
    gap: space.m,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderRadius: corner.m,
    backgroundColor: colors.colorBackgroundMedium,
  },
})
