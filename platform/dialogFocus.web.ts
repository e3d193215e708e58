import { useEffect, useRef, useState } from 'react'
import type { View } from 'react-native'

import { afterDrawing } from './afterDrawing'

const reachable = 'a[href], button, input, textarea, select, iframe, video, audio, [tabindex]:not([tabindex="-1"])'

const stops = (panel: HTMLElement) =>
  [...panel.querySelectorAll<HTMLElement>(reachable)].filter(
    (element) => !element.matches(':disabled, [aria-disabled="true"]') && element.getClientRects().length > 0,
  )

/** Dialogs can open further dialogs; the keyboard belongs to the last one. */
const open: HTMLElement[] = []

function keepInside(event: KeyboardEvent) {
  const panel = open.at(-1)
  if (event.key !== 'Tab' || !panel) return
  const list = stops(panel)
  const active = document.activeElement
  const place = list.findIndex((element) => element === active)
  const leaves = event.shiftKey ? place <= 0 : place === list.length - 1 || !panel.contains(active)
  if (!leaves) return
  event.preventDefault()
  const next = event.shiftKey ? list.at(-1) : list.at(0)
  next?.focus()
}

/**
 * Gives the keyboard to a dialog while it is on view: it moves in, Tab goes round inside, and afterwards it returns
 * to where it was. The dialog's panel takes the reference.
 */
export function useDialogFocus() {
  const panel = useRef<View>(null)
  const [before] = useState(() => document.activeElement) // A field inside may take the cursor as soon as it stands there.
  useEffect(() => {
    const element: unknown = panel.current
    if (!(element instanceof HTMLElement)) return
    if (open.length === 0) document.addEventListener('keydown', keepInside)
    open.push(element)
    element.tabIndex = -1
    element.style.outline = 'none'
    // Taking the keyboard before the dialog is drawn would hold its first sight up.
    const dontMoveIn = afterDrawing(() => {
      if (!element.contains(document.activeElement)) element.focus({ preventScroll: true })
    })
    return () => {
      dontMoveIn()
      open.splice(open.indexOf(element), 1)
      if (open.length === 0) document.removeEventListener('keydown', keepInside)
      const isLost = document.activeElement === document.body || element.contains(document.activeElement)
      if (isLost && before instanceof HTMLElement && before.isConnected) before.focus({ preventScroll: true })
    }
  }, [before])
  return panel
}
