import { useEffect, useEffectEvent, useState } from 'react'
import { useWindowDimensions } from 'react-native'
import { Gesture } from 'react-native-gesture-handler'
import { useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'

import { isBrowser } from '../../config/platform'
import { widestColumn } from '../../config/sizes'
import { onDeskInput } from '../../platform/deskInput'

const quick = { duration: 220 }
const largest = 5
const doubleTapped = 2.5
/** Points per second from which a short flick counts as much as a long way. */
const flick = 500

const between = (least: number, value: number, most: number) => {
  'worklet'
  return Math.min(Math.max(value, least), most)
}

/** How everything stood when a gesture began. */
interface Start {
  place: number
  scale: number
  x: number
  y: number
  way: 'unknown' | 'aside' | 'down'
}

interface Stage {
  count: number
  first: number
  close: () => void
}

/**
 * Moves photos that stand side by side, the next one at the left: a swipe turns to another photo, two fingers and a
 * double tap zoom, a swipe down closes. What a zoomed photo can't take of a movement turns to the next one.
 */
export function usePhotoGestures({ count, first, close }: Stage) {
  const window = useWindowDimensions()
  const width = isBrowser ? Math.min(window.width, widestColumn) : window.width
  const { height } = window
  const [index, setIndex] = useState(first)

  /** The photo in the middle; between two photos a fraction. */
  const place = useSharedValue(first)
  const target = useSharedValue(first)
  const drop = useSharedValue(0)
  /** The zoom belongs to one photo, which keeps it until it is out of sight. */
  const zoomed = useSharedValue(first)
  const scale = useSharedValue(1)
  const x = useSharedValue(0)
  const y = useSharedValue(0)
  /** Width to height, by the photo's place. */
  const shapes = useSharedValue<Readonly<Record<number, number>>>({})
  const start = useSharedValue<Start>({ place: first, scale: 1, x: 0, y: 0, way: 'unknown' })

  /** How far the photo can be moved before its edge comes into view. */
  const room = (by: number) => {
    'worklet'
    const shape = shapes.get()[zoomed.get()] ?? width / height
    const shownWidth = Math.min(width, height * shape)
    return { x: Math.max(0, (shownWidth * by - width) / 2), y: Math.max(0, ((shownWidth / shape) * by - height) / 2) }
  }

  const takeHold = () => {
    'worklet'
    if (zoomed.get() === target.get()) return
    zoomed.set(target.get())
    scale.set(1)
    x.set(0)
    y.set(0)
  }

  const zoomTo = (to: number, toX: number, toY: number) => {
    'worklet'
    const most = room(to)
    scale.set(withTiming(to, quick))
    x.set(withTiming(between(-most.x, toX, most.x), quick))
    y.set(withTiming(between(-most.y, toY, most.y), quick))
  }

  const turnTo = (next: number) => {
    'worklet'
    place.set(withTiming(next, quick))
    if (next === target.get()) return
    target.set(next)
    zoomTo(1, 0, 0)
    scheduleOnRN(setIndex, next)
  }

  const step = (by: number) => turnTo(between(0, target.get() + by, count - 1))

  const pan = Gesture.Pan()
    .minDistance(10)
    .maxPointers(1)
    .onStart(() => {
      takeHold()
      start.set({ place: place.get(), scale: scale.get(), x: x.get(), y: y.get(), way: 'unknown' })
    })
    .onUpdate(({ translationX, translationY }) => {
      // The way that was gone until the gesture counted isn't told: its direction shows in the first step after that.
      if (translationX === 0 && translationY === 0) return
      if (start.get().way === 'unknown') {
        const isDropping = scale.get() === 1 && Math.abs(translationY) > Math.abs(translationX)
        start.set({ ...start.get(), way: isDropping ? 'down' : 'aside' })
      }
      const from = start.get()
      if (from.way === 'down') {
        drop.set(translationY)
        return
      }
      const most = room(scale.get())
      const wanted = from.x + translationX
      x.set(between(-most.x, wanted, most.x))
      y.set(between(-most.y, from.y + translationY, most.y))
      const moved = from.place + (wanted - x.get()) / width
      const inside = between(0, moved, count - 1)
      place.set(inside + (moved - inside) / 3)
    })
    .onEnd(({ velocityX, velocityY }) => {
      if (start.get().way === 'down') {
        if (drop.get() > height / 8 || (drop.get() > 0 && velocityY > flick)) scheduleOnRN(close)
        else drop.set(withTiming(0, quick))
        return
      }
      const moved = place.get() - target.get()
      const isFlicked = Math.abs(moved) > 0.02 && velocityX * moved > 0 && Math.abs(velocityX) > flick
      const by = Math.abs(moved) > 0.35 || isFlicked ? Math.sign(moved) : 0
      turnTo(between(0, target.get() + by, count - 1))
    })

  const pinch = Gesture.Pinch()
    .onStart(({ focalX, focalY }) => {
      takeHold()
      // Where the fingers are on the photo itself: this point stays below them.
      const [onX, onY] = [(focalX - width / 2 - x.get()) / scale.get(), (focalY - height / 2 - y.get()) / scale.get()]
      start.set({ ...start.get(), scale: scale.get(), x: onX, y: onY })
    })
    .onUpdate((fingers) => {
      const from = start.get()
      const to = between(0.7, from.scale * fingers.scale, largest)
      scale.set(to)
      x.set(fingers.focalX - width / 2 - from.x * to)
      y.set(fingers.focalY - height / 2 - from.y * to)
    })
    .onEnd(() => zoomTo(Math.max(1, scale.get()), x.get(), y.get()))

  /** Zooms while the point under the finger or the pointer stays where it is. */
  const zoomAbout = (to: number, pointX: number, pointY: number) => {
    'worklet'
    takeHold()
    const by = to / scale.get()
    zoomTo(to, pointX - (pointX - x.get()) * by, pointY - (pointY - y.get()) * by)
  }

  const doubleTap = Gesture.Tap()
    .numberOfTaps(2)
    .onEnd((tap) => {
      takeHold()
      if (scale.get() > 1) zoomTo(1, 0, 0)
      else zoomAbout(doubleTapped, tap.x - width / 2, tap.y - height / 2)
    })

  const onArrow = useEffectEvent((side: 'left' | 'right') => step(side === 'left' ? 1 : -1))
  const onZoom = useEffectEvent((factor: number, pointX: number, pointY: number) =>
    zoomAbout(between(1, scale.get() * factor, largest), pointX, pointY),
  )
  useEffect(() => onDeskInput({ onArrow: (side) => onArrow(side), onZoom: (...zoom) => onZoom(...zoom) }), [])

  return {
    index,
    step,
    width,
    height,
    gesture: Gesture.Simultaneous(pan, pinch, doubleTap),
    motion: { place, drop, zoomed, scale, x, y, shapes },
  }
}

export type PhotoMotion = ReturnType<typeof usePhotoGestures>['motion']
