/*
 * Draws one photo of the row and moves it by the shared motion values only while the zoom belongs
 * to its place. The address passes through `useShownAddress` and then `usePhotoTry`, whose `fail`
 * takes the photo off view. A loaded photo writes its shape into `shapes`, from which the gestures
 * work out how far a zoomed photo can be moved.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'

import { colors } from '../../config/colors'
import { Photo } from '../../platform/Photo'
import { Icon, iconsName } from '../Icon'
import { LateSpinner } from '../Spinner'
import { usePhotoTry } from '../usePhotoTry'
import { useShownAddress } from '../useShownAddress'
import type { PhotoMotion } from './usePhotoGestures'

interface PhotoOnStageProps {
  uri?: string
  place: number
  width: number
  /** Only the photo in the middle has one; the others aren't there for screen readers. */
  name?: string
  motion: PhotoMotion
}

/** One of the photos that stand side by side. */
export function PhotoOnStage({ uri, place, width, name, motion }: PhotoOnStageProps) {
  const { zoomed, scale, x, y, shapes } = motion
  const [state, setState] = useState<'loading' | 'shown'>('loading')
  // A photo that has just been downloaded stays on view until its copy is found.
  const found = useShownAddress(uri)
  const [shown, setShown] = useState(found)
  // Set while rendering, so React renders again at once with the new address. The comparison ends
  // the repetition, and an undefined `found` leaves the old photo in place.
  if (found && found !== shown) setShown(found)
  const { isFailed, fail } = usePhotoTry(shown)

  const zoom = useAnimatedStyle(() => ({
    transform:
      zoomed.get() === place
        ? [{ translateX: x.get() }, { translateY: y.get() }, { scale: scale.get() }]
        : [{ scale: 1 }],
  }))
  // At a width of 400, place 2 stands at left -800, and the strip's shift of 2 * 400 brings it to
  // the middle.
  return (
    <Animated.View aria-hidden={!name} style={[styles.photo, { width, left: -place * width }, zoom]}>
      {shown && !isFailed && (
        <Photo
          address={shown}
          fit="contain"
          name={name}
          onLoad={(size) => {
            // Nothing sets it back to 'loading', so a later change of address brings no spinner
            // over the photo.
            setState('shown')
            // 1200 by 800 at place 3 adds 3: 1.5. A height of 0 would give no usable ratio. The
            // object is a new one, since a shared value doesn't notice a change inside its old
            // object.
            if (size.height > 0) shapes.set({ ...shapes.get(), [place]: size.width / size.height })
          }}
          onError={fail}
        />
      )}
      {state === 'loading' && !isFailed && <LateSpinner color={colors.colorWhite} />}
      {isFailed && <Icon name={iconsName.emptyImage} width={64} height={64} fill={colors.colorGray_v8} />}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  photo: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
})
