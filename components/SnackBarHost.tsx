/*
 * Draws the current bar of the `SnackBars` store and takes it away when its time is up, when it is
 * tapped or when its action is pressed. The host subscribes to the store and gives each bar a
 * component of its own, keyed by id, so that animation, timer and measured place start afresh with
 * it. The bar slides in at once, then measures itself and asks `findClearPlace` for a spot, and
 * asks again when the route, the window, the keyboard or what is kept clear changes. Removal goes
 * through `SnackBars.dismiss`; the host then gets nothing to draw.
 */
import { useContext, useEffect, useReducer, useRef, useState, useSyncExternalStore } from 'react'
import { Animated, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'

import { colors } from '../config/colors'
import { isAndroid, isBrowser } from '../config/platform'
import { screensKey } from '../config/routes'
import { useRouteOnView } from '../navigation/navigation'
import { spoken_close } from '../texts/keys'
import { t, wordsOf } from '../texts/translator'
import { inkOn } from '../utils/contrast'
import { SnackBars, type SnackBar, type SnackBarType } from '../utils/snackBars'
import { viewChanged } from '../utils/taps'
import { useKeyboardHeight } from '../utils/useKeyboardShown'
import { Icon, iconsName, type IconName } from './Icon'
import { IconButton } from './IconButton'
import { findClearPlace, followKeptClear } from './keptClear'
import { corner, headerHeight, shadow, space, touch } from './styles'
import { TextComponent } from './Text'
import { Touchable } from './Touchable'

/**
 * As a `Record` over `SnackBarType`, this fails to compile when a new type has no look.
 */
const looks: Record<SnackBarType, { color: string; icon: IconName }> = {
  error: { color: colors.colorRed, icon: iconsName.warning },
  warning: { color: colors.colorYellow, icon: iconsName.warning },
  success: { color: colors.colorDarkGreen, icon: iconsName.circleCheck },
  noInternet: { color: colors.colorRed, icon: iconsName.wonder },
  notification: { color: colors.colorPrimary, icon: iconsName.bell },
}

/** Their foot is in use: a photo has its buttons there, a chat what was just written. */
const screensWithFoot: readonly string[] = [screensKey.PhotoSlider, screensKey.MessageDetail]

/** A message from a school may be long; the rest stands where it leads to. */
const linesOfNotice = 3
/** Of the window's height, for one that leads nowhere: it can be read whole here. */
const mostOfWindow = 0.5

/** By then a scrolling page stands still again. */
const scrolled = 500

/** Draws what `SnackBars.show` asks for, above everything else. Stands once, at the root. */
export function SnackBarHost() {
  const bar = useSyncExternalStore(SnackBars.subscribe, SnackBars.current, SnackBars.current)
  // Each bar slides in of its own, also when it says the same as the one before.
  return bar ? <Bar key={bar.id} bar={bar} /> : null
}

function Bar({ bar }: { bar: SnackBar }) {
  // Null when no provider stands above, hence the `?.` and the fallbacks to 0 below.
  const insets = useContext(SafeAreaInsetsContext)
  const route = useRouteOnView()
  const isAtTop = screensWithFoot.includes(route ?? '')
  const [place] = useState(() => new Animated.Value(0))
  useEffect(() => {
    Animated.timing(place, { toValue: 1, duration: 180, useNativeDriver: !isBrowser }).start()
    // `setTimeout` can't hold Infinity and would fire almost at once, so a bar without an end gets
    // no timer.
    if (bar.duration === Infinity) return
    // Names its bar, so that a late timer isn't a call to take down whatever stands there.
    const timer = setTimeout(() => SnackBars.dismiss(bar), bar.duration)
    return () => clearTimeout(timer)
  }, [bar, place])

  const strip = useRef<View>(null)
  const window = useWindowDimensions()
  const keyboard = useKeyboardHeight() ?? 0
  // The least distance from the window's lower edge. With `aboveFooter`, an action and a bottom
  // inset of 34 it is 80 + 34 = 114 off Android and 60 + 34 = 94 on it; without `aboveFooter` only
  // the inset remains.
  const raised = (!bar.aboveFooter ? 0 : bar.action && !isAndroid ? 80 : 60) + (insets?.bottom ?? 0)
  const [clearOf, setClearOf] = useState(0)
  // The number itself means nothing: counting up changes a dependency of the measuring effect and
  // so makes it run again.
  const [changes, lookAgain] = useReducer((count: number) => count + 1, 0)
  useEffect(() => followKeptClear(lookAgain), [])
  useEffect(() => {
    // A form scrolls to the field that its message is about.
    const timer = setTimeout(lookAgain, scrolled)
    return () => clearTimeout(timer)
  }, [])
  useEffect(() => {
    // Measuring and searching both finish later. The cleanup clears this flag, so an answer to an
    // outdated question, or one that comes after the bar has gone, no longer moves it.
    let isAsked = true
    strip.current?.measureInWindow((x, y, width, height) => {
      // Counted from the top, while `clearOf` counts from the bottom. In a window 780 high with a
      // keyboard of 300 and `raised` 34, the foot may reach down to 480; if the place found ends
      // at 440, `clearOf` becomes 340.
      const lowest = window.height - Math.max(keyboard, raised)
      void findClearPlace(height, lowest, window.width).then((edge) => isAsked && setClearOf(window.height - edge))
    })
    return () => void (isAsked = false)
  }, [route, window, keyboard, raised, changes])

  const { color, icon } = looks[bar.type]
  const ink = inkOn(color)
  // The bar slides in from the edge it stands at: downwards at the top, upwards at the bottom.
  const translateY = place.interpolate({ inputRange: [0, 1], outputRange: [isAtTop ? -24 : 24, 0] })
  // Until the first answer arrives `clearOf` is 0 and `raised` alone decides. At the top the place
  // found plays no part.
  const edge = isAtTop ? { top: (insets?.top ?? 0) + headerHeight } : { bottom: Math.max(clearOf, raised) }
  const close = () => {
    viewChanged() // What lies below takes no second tap.
    SnackBars.dismiss(bar)
  }
  // A notice without an action has to be readable in full, so it scrolls and gets a close button.
  // Its text must therefore receive touches; in other bars text and icon let them through to the
  // touchable that fills the bar behind them and closes it. With an action the text is cut to
  // three lines; without one `numberOfLines` is undefined and sets no limit.
  const isAnnouncement = bar.type === 'notification' && !bar.action
  const words = (
    <TextComponent
      type="item"
      isTranslate={false}
      color={ink}
      numberOfLines={bar.action && linesOfNotice}
      style={[styles.text, !isAnnouncement && styles.letsThrough]}
    >
      {wordsOf(bar.text, bar.translate)}
    </TextComponent>
  )
  return (
    <View ref={strip} pointerEvents="box-none" style={[styles.strip, edge]}>
      <Animated.View
        role="alert"
        aria-live="polite"
        style={[styles.bar, { backgroundColor: color, opacity: place, transform: [{ translateY }] }]}
      >
        <Touchable aria-hidden tabIndex={-1} activeOpacity={1} onPress={close} style={StyleSheet.absoluteFill} />
        <Icon name={icon} width={22} height={22} fill={ink} style={styles.letsThrough} />
        {isAnnouncement ? (
          <ScrollView style={[styles.whole, { maxHeight: window.height * mostOfWindow }]}>{words}</ScrollView>
        ) : (
          words
        )}
        {isAnnouncement && (
          <IconButton icon={iconsName.close} name={t(spoken_close)} size={16} fill={ink} onPress={close} />
        )}
        {bar.action && (
          <Touchable
            name={bar.action.text}
            style={styles.action}
            onPress={() => {
              // Taken down before the action runs, so the bar doesn't depend on how `onPress`
              // ends.
              SnackBars.dismiss(bar)
              bar.action?.onPress()
            }}
          >
            <TextComponent type="item" isTranslate={false} color={ink}>
              {bar.action.text}
            </TextComponent>
          </Touchable>
        )}
      </Animated.View>
    </View>
  )
}

/**
 * The strip spans the full width, but with `box-none` it takes no touches itself, so the page
 * stays usable beside the bar.
 */
const styles = StyleSheet.create({
  strip: { position: 'absolute', left: 0, right: 0, padding: space.m },
  bar: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    gap: space.m,
    minHeight: touch.main,
    paddingHorizontal: space.l,
    paddingVertical: space.m,
    borderRadius: corner.m,
    ...shadow.high,
  },
  text: { flex: 1, textAlign: 'right' },
  whole: { flex: 1 },
  letsThrough: { pointerEvents: 'none' },
  action: {
    minHeight: 36,
    justifyContent: 'center',
    paddingHorizontal: space.m,
    borderRadius: corner.s,
    borderWidth: 1,
    borderColor: 'rgba(255, 255, 255, 0.5)',
  },
})
