import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { TextComponent, Touchable } from '../../../components'
import { corner, shadow, space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { Sentence } from '../Sentence'

interface RecordItemProps {
  dateText: string
  /** What kind of record it is, in its colour. */
  kind?: { text: string; color: string }
  /** What the teacher has written. */
  text?: string | null
  onPress: () => void
  /** The buttons beside the card, from the card on. */
  children?: ReactNode
}

/** A praise, a punishment or a note among others: a card that opens it, and buttons for what is done at once. */
export const RecordItem = ({ dateText, kind, text, onPress, children }: RecordItemProps) => (
  <View style={styles.row}>
    <Touchable
      name={kind && `${kind.text} ${dateText}`}
      onPress={onPress}
      style={[styles.card, kind && { borderRightWidth: 4, borderRightColor: kind.color }]}
    >
      <Sentence>
        {kind && (
          <TextComponent
            type="switchText"
            color={kind.color}
            isTranslate={false}
            numberOfLines={1}
            ellipsizeMode="tail"
          >
            {kind.text}
          </TextComponent>
        )}
        <TextComponent type="date" isTranslate={false} numberOfLines={1} ellipsizeMode="tail">
          {dateText}
        </TextComponent>
      </Sentence>
      {!!text && (
        <TextComponent type="description" color={colors.text_Black} isTranslate={false} style={styles.text}>
          {text}
        </TextComponent>
      )}
    </Touchable>
    {children}
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row-reverse', alignItems: 'center', gap: space.s },
  card: {
    flex: 1,
    minWidth: 0,
    minHeight: 56,
    justifyContent: 'center',
    gap: space.xs,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderRadius: corner.m,
    backgroundColor: colors.colorWhite,
    ...shadow.low,
  },
  text: { textAlign: 'right' },
})
