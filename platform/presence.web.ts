/** A page may stand open on an empty desk: what it fetches there counts as read on the teacher's phone, too. */
const untilAlone = 3 * 60_000

const listeners = new Set<(isAttended: boolean) => void>()
let now = true
let leaving: ReturnType<typeof setTimeout> | undefined

function change(next: boolean) {
  if (next === now) return
  now = next
  listeners.forEach((heard) => heard(next))
}

function stay() {
  clearTimeout(leaving)
  leaving = setTimeout(() => change(false), untilAlone)
  change(document.visibilityState === 'visible')
}

stay()
for (const kind of ['pointerdown', 'pointermove', 'keydown', 'wheel', 'focus', 'visibilitychange'])
  window.addEventListener(kind, stay, { capture: true, passive: true })

/** Whether somebody looks at the page. */
export const isAttended = () => now

export function onPresence(heard: (isAttended: boolean) => void) {
  listeners.add(heard)
  return () => void listeners.delete(heard)
}
