/*
 * Draws a fixed icon in a round area, and while something is loading a ring that turns around it.
 * The ring is a component of its own, so its animation starts when it is mounted and ends when a
 * failure or the parent takes it away.
 */
import { useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import Svg, { Circle } from 'react-native-svg'

import { colors } from '../config/colors'
import { isBrowser } from '../config/platform'
import { Icon, iconsName } from './Icon'
import { shadow } from './styles'

/** What a panel without content shows in its middle: a book while something comes, a broken line when nothing did. */
export function LoadingPicture({ failed, bare }: { failed: boolean; bare?: boolean }) {
  // Everything else is a share of this: at 136 the radius is 68, the error icon about 57 and the
  // book about 49.
  const size = bare ? 72 : 136
  return (
    <View style={[styles.circle, { width: size, height: size, borderRadius: size / 2 }, !bare && styles.white]}>
      {failed ? (
        <Icon name={iconsName.errorIcon} width={size * 0.42} height={size * 0.42} fill={colors.colorRed} />
      ) : (
        <>
          <Icon name={iconsName.openBook} width={size * 0.36} height={size * 0.36} fill={colors.loading} />
          <TurningRing size={size} />
        </>
      )}
    </View>
  )
}

function TurningRing({ size }: { size: number }) {
  // The initialiser runs once, so later renders go on with the same value and the turn doesn't
  // jump back.
  const [turn] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const turning = Animated.loop(
      Animated.timing(turn, { toValue: 1, duration: 1400, easing: Easing.linear, useNativeDriver: !isBrowser }),
    )
    turning.start()
    // A loop has no end of its own; without this it would run on after the ring is gone.
    return () => turning.stop()
  }, [turn])
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] })
  // The circle measures 2π × 44, about 276, and the dash pattern 70 + 207 = 277. So just one arc
  // is seen, about a quarter of the way round.
  return (
    <Animated.View style={[styles.ring, { transform: [{ rotate }] }]}>
      <Svg width={size} height={size} viewBox="0 0 100 100">
        <Circle
          cx={50}
          cy={50}
          r={44}
          stroke={colors.loading}
          strokeWidth={4}
          strokeLinecap="round"
          strokeDasharray="70 207"
          fill="none"
        />
      </Svg>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center' },
  white: { backgroundColor: colors.colorWhite, ...shadow.high },
  ring: { ...StyleSheet.absoluteFill },
})
