import { ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { colors } from '../config/colors'
import { useDrawnOnce } from '../utils/useDrawnOnce'
import { Button } from './Button'
import { iconsName } from './Icon'
import { globalStyles, space, tint } from './styles'

interface ClassListProps<Item extends { readonly Name?: string | null }> {
  classList?: readonly Item[]
  onPress?: (item: Item, index: number) => void
  /** True, also when left out: a press takes the chip away, as its cross says. */
  isClickable?: boolean
  isColumn?: boolean
  style?: StyleProp<ViewStyle>
}

/** More don't fit beside each other on a phone. */
const chipsInView = 6

/** The chosen classes or courses as chips, the first one at the right. */
export function ClassList<Item extends { readonly Name?: string | null }>(props: ClassListProps<Item>) {
  const { classList = [], onPress, isClickable = true, isColumn = false, style } = props
  const isDrawn = useDrawnOnce()
  if (!classList.length) return null
  const chips = (isDrawn || isColumn ? classList : classList.slice(0, chipsInView)).map((item, index) => (
    <Button
      key={classList.length - index} // Once a chip is taken away, another control takes its place.
      type="lightColor_normalText"
      textType="description"
      fill={colors.text_GrayDark}
      isTranslate={false}
      icon={isClickable ? iconsName.close : undefined}
      iconSize={16}
      onPress={isClickable ? () => onPress?.(item, index) : undefined}
      style={[styles.chip, !isColumn && globalStyles.reverse]}
    >
      {item.Name ?? ''}
    </Button>
  ))
  if (isColumn) return <View style={[styles.column, style]}>{chips}</View>
  return (
    <View style={style}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={globalStyles.reverse}
        contentContainerStyle={styles.strip}
      >
        {chips}
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  strip: { gap: space.s, paddingVertical: space.xs },
  column: { gap: space.s },
  chip: {
    minHeight: 36,
    paddingHorizontal: space.m,
    borderWidth: 0,
    borderRadius: 18,
    backgroundColor: tint(colors.colorPrimary, 0.08),
  },
})
