/*
 * Draws a switch with an optional label, or in its small form the label alone. The parent owns the
 * state: a tap calls `onPress`, and the knob moves only when a new `switchOn` comes back. One
 * animated value between 0 and 1 drives both the track's colour and the knob's position, so they
 * can't drift apart.
 */
import { useEffect, useState } from 'react'
import { Animated, StyleSheet, type StyleProp, type ViewStyle } from 'react-native'

import { colors } from '../config/colors'
import type { TextKey } from '../texts/fa'
import { t } from '../texts/translator'
import { space, touch } from './styles'
import { TextComponent } from './Text'
import { Touchable } from './Touchable'

interface CustomizeSwitchProps {
  /**
   * An empty label counts as none: nothing is drawn or looked up for it.
   */
  label?: TextKey | ''
  switchOn?: boolean
  onPress?: () => void
  isSmall?: boolean
  /** The small form is a mere label without it. */
  isShowSwitch?: boolean
  /** Colour of the small form's label. */
  color?: string
  /** What a screen reader says where there is no label, in finished words. */
  name?: string
  style?: StyleProp<ViewStyle>
}

/** Shows the state that it is given; a tap only asks for the other one. */
export function CustomizeSwitch(props: CustomizeSwitchProps) {
  const { label, switchOn = false, onPress, isSmall, isShowSwitch, color, name, style } = props
  const size = isSmall ? small : normal
  // `isShowSwitch` matters only together with `isSmall`; the normal form has its switch
  // regardless.
  const hasSwitch = !isSmall || isShowSwitch
  // Starts at the given state, so a switch that is on from the beginning doesn't slide there
  // first.
  const [place] = useState(() => new Animated.Value(switchOn ? 1 : 0))
  useEffect(() => {
    // The native driver can't animate a background colour, so this runs in JavaScript.
    Animated.timing(place, { toValue: switchOn ? 1 : 0, duration: 100, useNativeDriver: false }).start()
  }, [place, switchOn])

  const shade = place.interpolate({ inputRange: [0, 1], outputRange: [colors.colorGray_v9, colors.colorDarkGreen] })
  // The way the knob has to go is the track's width less the knob and the room on both sides: 52 -
  // 24 - 2 * 3 = 22 in the normal form, 40 - 18 - 2 * 2 = 18 in the small one.
  const shift = place.interpolate({ inputRange: [0, 1], outputRange: [0, size.width - size.knob - 2 * size.room] })
  return (
    <Touchable
      role={hasSwitch ? 'switch' : 'none'}
      aria-checked={hasSwitch ? switchOn : undefined}
      name={name ?? (label ? t(label) : undefined)}
      onPress={onPress}
      activeOpacity={0.8}
      style={[styles.row, !isSmall && styles.wide, style]}
    >
      {hasSwitch && (
        <Animated.View
          style={{ width: size.width, padding: size.room, borderRadius: size.width, backgroundColor: shade }}
        >
          <Animated.View
            style={[styles.knob, { width: size.knob, height: size.knob, transform: [{ translateX: shift }] }]}
          />
        </Animated.View>
      )}
      {!!label &&
        (isSmall ? (
          <TextComponent type="description" color={color ?? colors.text_GrayDark}>
            {label}
          </TextComponent>
        ) : (
          <TextComponent type="label" color={colors.text_Black}>
            {label}
          </TextComponent>
        ))}
    </Touchable>
  )
}

/**
 * The track has no height of its own: knob and room make it 30 here and 22 in the small form.
 */
const normal = { width: 52, knob: 24, room: 3 }
const small = { width: 40, knob: 18, room: 2 }

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space.s, minHeight: touch.least },
  wide: { alignSelf: 'stretch', justifyContent: 'space-between' },
  knob: { borderRadius: 12, backgroundColor: colors.colorWhite, boxShadow: '0px 1px 2px rgba(0, 0, 0, 0.25)' },
})
