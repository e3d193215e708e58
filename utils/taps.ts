import { NavigationContext } from '@react-navigation/native'
import { useCallback, useContext, useLayoutEffect, useState } from 'react'
import type { GestureResponderEvent } from 'react-native'

import { afterDrawing } from '../platform/afterDrawing'

/** In this time the second tap of a double tap still comes. */
const doubleTap = 500
/** Its two taps lie no further apart, in points. */
const fingertip = 30
/** Nobody taps two controls that stand side by side so close to each other. */
const oneSpot = 15

interface Control {
  readonly appearedAt: number
}

/** The last tap: which control it hit, when it was made by the clock of touches and clicks, and when its turn came. */
let last = { pageX: NaN, pageY: NaN, at: -Infinity, heardAt: 0, control: {} }
/** When the view changed last, and when that could be seen. */
let change = { at: 0, seenAt: 0 }

/** Something has opened or closed. What stands at the place of the last tap by now isn't what it was meant for. */
export function viewChanged() {
  const begun = { at: Date.now(), seenAt: Infinity }
  change = begun
  afterDrawing(() => void (begun.seenAt = Date.now()))
}

/** Tells that the calling component lies over the screen while `isOpen`, in the way of a second tap: before it can be seen. */
export function useOverlay(isOpen: boolean) {
  useLayoutEffect(() => {
    if (!isOpen) return
    viewChanged()
    return viewChanged
  }, [isOpen])
}

/** A mouse counts the clicks at one spot itself. */
const isFirstClick = (event: object) =>
  'pointerType' in event && event.pointerType === 'mouse' && 'detail' in event && event.detail === 1

/** A tap on a busy phone waits for its turn: this tells when it was made. The clock behind it stops while the phone sleeps. */
const timeOf = ({ nativeEvent, timeStamp }: GestureResponderEvent) => nativeEvent.timestamp || timeStamp

/** Whether something has opened or closed since the last tap that this one can't be meant for yet. */
const hasJustChanged = (event: GestureResponderEvent) =>
  change.at >= last.heardAt && (timeOf(event) - last.at < doubleTap || Date.now() - change.seenAt < doubleTap)

/** Whether a press is the second tap at a spot where the first one has opened, closed or moved something. */
function isSecondTap(event: GestureResponderEvent, control: Control) {
  const { pageX, pageY } = event.nativeEvent
  if (!(pageX > 0 || pageY > 0)) return false // Keyboards and screen readers press without a place.
  const at = timeOf(event)
  const distance = Math.hypot(pageX - last.pageX, pageY - last.pageY)
  const hasComeHere = control.appearedAt > last.heardAt || (control !== last.control && distance < oneSpot)
  const isMeantForAnother = (hasComeHere && at - last.at < doubleTap) || hasJustChanged(event)
  if (distance < fingertip && isMeantForAnother && !isFirstClick(event.nativeEvent)) return true
  last = { pageX, pageY, at, heardAt: Date.now(), control }
  return false
}

/** A press beside something that lies over the screen, which closes it, but not as soon as it has appeared. */
export const unlessJustOpened = (close: () => void) => (event: GestureResponderEvent) => {
  if (!hasJustChanged(event)) close()
}

/**
 * Tells whether the screen or box around the calling component lies on top. One that was closed or covered stays in sight
 * for a moment, but its controls have had their effect.
 */
export function useIsOnTop() {
  const navigation = useContext(NavigationContext)
  return useCallback(() => !navigation || navigation.isFocused(), [navigation])
}

type Press = (event: GestureResponderEvent) => void

/**
 * The press of the calling control: one that closes a box or opens a screen counts once, and what appears or moves there takes
 * no second tap at that spot. All others count each time.
 */
export function usePress(onPress?: Press | null): Press | undefined {
  const isOnTop = useIsOnTop()
  const [control] = useState((): Control => ({ appearedAt: Date.now() }))
  return onPress ? (event) => void (isOnTop() && !isSecondTap(event, control) && onPress(event)) : undefined
}
