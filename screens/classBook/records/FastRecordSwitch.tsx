import { useEffect, useRef } from 'react'
import { Animated, StyleSheet } from 'react-native'

import { iconsName } from '../../../components'
import { space, touch } from '../../../components/styles'
import { isBrowser } from '../../../config/platform'
import { SCREEN } from '../../../config/sizes'
import { disciplinary_adding_fast } from '../../../texts/keys'
import { SlideButton } from '../SlideButton'

const slideBackAfter = 3000

interface FastRecordSwitchProps {
  isOn: boolean
  /** Wholly on view; else only its icon looks out from the edge. */
  isShown: boolean
  onPress: () => void
  /** The time is up after which it gives the list its room back. */
  onSlideBack: () => void
}

/** Whether a plus or minus counts at once. It rests half behind the right edge, so that it covers no student. */
export function FastRecordSwitch({ isOn, isShown, onPress, onSlideBack }: FastRecordSwitchProps) {
  const hidden = useRef(new Animated.Value(parked)).current
  useEffect(() => {
    const move = Animated.timing(hidden, { toValue: isShown ? 0 : parked, duration: 200, useNativeDriver: !isBrowser })
    move.start()
    return () => move.stop()
  }, [hidden, isShown])
  useEffect(() => {
    if (!isShown) return
    const timer = setTimeout(onSlideBack, slideBackAfter)
    return () => clearTimeout(timer)
  }, [isShown, isOn, onSlideBack])

  return (
    <Animated.View style={[styles.place, { transform: [{ translateX: hidden }] }]}>
      <SlideButton
        isRight
        isDisable={!isOn}
        iconName={iconsName.fastRecord}
        text={disciplinary_adding_fast}
        onPress={onPress}
        containerStyle={styles.pill}
      />
    </Animated.View>
  )
}

const width = 148
const parked = width - touch.least

const styles = StyleSheet.create({
  place: { position: 'absolute', right: 0, bottom: SCREEN.WIDTH * 0.16, width },
  pill: {
    gap: space.m,
    paddingLeft: space.l,
    borderRightWidth: 0,
    borderTopRightRadius: 0,
    borderBottomRightRadius: 0,
  },
})
