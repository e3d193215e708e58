import { useEffect, useRef, type ReactNode } from 'react'
import { ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { colors } from '../config/colors'
import { isBrowser } from '../config/platform'
import type { TextKey } from '../texts/fa'
import { t } from '../texts/translator'
import { globalStyles, space, touch } from './styles'
import { TextComponent } from './Text'
import { Touchable } from './Touchable'

interface TabBarProps {
  /** The tab view's state; its routes carry text keys as titles. */
  props: { navigationState: { index: number; routes: readonly { key: string; title?: TextKey }[] } }
  onPress: (index: number) => void
  /** Applied to every tab. */
  style?: StyleProp<ViewStyle>
  /** False: each tab is as wide as its title, and the strip scrolls where they don't all fit. */
  SameWidth?: boolean
}

/**
 * The strip above a tab view: the first tab at the left, and heard from the right like all that is read here.
 * It only reports presses; the selection follows the tab view's index.
 */
export function TabBar({ props, onPress, style, SameWidth = true }: TabBarProps) {
  const { index, routes } = props.navigationState
  const scrolling = useScrolling(index)
  const tabs = routes.map((_, back) => {
    const place = routes.length - 1 - back
    const route = routes[place]
    if (!route) return null
    const { key, title } = route
    const color = place === index ? colors.colorPrimary : colors.text_GrayDark
    return (
      <Touchable
        key={key}
        role="tab"
        aria-selected={place === index}
        name={title && t(title)}
        onPress={() => onPress(place)}
        onLayout={({ nativeEvent }) => scrolling.keep(place, nativeEvent.layout)}
        style={[styles.tab, SameWidth ? styles.equal : globalStyles.reverse, style]}
      >
        <TextComponent type="switchText" color={color} numberOfLines={1}>
          {title}
        </TextComponent>
        <View style={[styles.mark, place === index && styles.marked]} />
      </Touchable>
    )
  })
  if (SameWidth) {
    return (
      <View role="tablist" style={styles.strip}>
        {tabs}
      </View>
    )
  }
  return (
    <ScrollView
      ref={scrolling.strip}
      horizontal
      role="tablist"
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={[styles.scrolling, globalStyles.reverse]}
      contentContainerStyle={styles.wide}
    >
      {tabs}
    </ScrollView>
  )
}

/** One tab's content. Hidden ones stand beside the one on view: neither the keyboard nor a screen reader enters them. */
export const TabScene = ({ isShown, children }: { isShown: boolean; children: ReactNode }) => (
  <View {...(isBrowser && { inert: !isShown })} style={styles.scene}>
    {children}
  </View>
)

/** Keeps the chosen tab in sight, with a part of the one before it. */
function useScrolling(index: number) {
  const strip = useRef<ScrollView>(null)
  const starts = useRef(new Map<number, number>())
  const show = (x = 0) => strip.current?.scrollTo({ x: Math.max(0, x - touch.main) })
  useEffect(() => show(starts.current.get(index)), [index])
  return {
    strip,
    keep(place: number, { x }: { x: number }) {
      starts.current.set(place, x)
      if (place === index) show(x)
    },
  }
}

const styles = StyleSheet.create({
  scene: { flex: 1 },
  strip: { flexDirection: 'row-reverse', backgroundColor: colors.colorWhite },
  tab: { minHeight: touch.main, alignItems: 'center', justifyContent: 'center', paddingHorizontal: space.m },
  equal: { flex: 1 },
  scrolling: { flexGrow: 0, flexShrink: 0, backgroundColor: colors.colorWhite },
  wide: { flexGrow: 1 },
  mark: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 2 },
  marked: { backgroundColor: colors.colorPrimary },
})
