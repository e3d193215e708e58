import type { ReactNode, RefObject } from 'react'
import { StyleSheet, View } from 'react-native'

import { UserInfo } from '../../../components'
import { space } from '../../../components/styles'
import { SCREEN } from '../../../config/sizes'
import { useIsNarrower } from '../../../utils/useIsNarrower'
import type { Person } from './StudentHead'

interface StudentRowProps {
  student: Person
  /** A press on the card shows more about the student. */
  onPress: () => void
  /** Stands beside the card: what is entered here, from the card on. */
  entry: ReactNode
  /** The entry or what stands on the card is wide: on a small phone the name takes the picture's place. */
  isTight?: boolean
  /** Below the name, in a list of several classes. */
  className?: string
  /** Stand on the card: what is known already. */
  children?: ReactNode
}

/** With the gap below it. */
const studentRowHeight = 68

/** How many are drawn at once below the bars and heads of a tab; a sliver of the next one can wait. */
export const rowsInView = (heightAbove: number, height = studentRowHeight) =>
  Math.ceil((SCREEN.HEIGHT - heightAbove - space.s) / height)

/** How a list draws these rows below its head: without measuring them first, and a screen ahead of the finger. */
export const rowsBelow = (headHeight: RefObject<number>) => ({
  getItemLayout: (_: unknown, index: number) => ({
    index,
    length: studentRowHeight,
    offset: headHeight.current + studentRowHeight * index,
  }),
  maxToRenderPerBatch: 4,
  windowSize: 3,
})

/** Below this a row has no room for more than the name and what is entered: counts and captions give way. */
export const onlyNames = 300

/** One student in the list of a tab. */
export const StudentRow = ({ student, onPress, entry, isTight, className, children }: StudentRowProps) => (
  <View style={styles.row}>
    <UserInfo
      type="item"
      firstText={student.FirstName}
      secondText={student.LastName}
      thirdText={className}
      imageUrl={student.ImageUrl}
      isWithoutImage={useIsNarrower(isTight ? 400 : 340)}
      onPress={onPress}
      style={styles.card}
    >
      {children}
    </UserInfo>
    {entry}
  </View>
)

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    gap: space.s,
    height: studentRowHeight,
    paddingBottom: space.s,
  },
  card: { flex: 1 },
})
