const handlers: (() => boolean)[] = []

/** Asks who listens, as a press of the button does. */
export const playBackButton = () => handlers.toReversed().some((handler) => handler())

/**
 * Escape and the browser's back button play the phone's back button. One history entry of our own catches the
 * browser's button; when nobody deals with a press, the page is left as usual.
 */
const guard = () => history.pushState({ application: true }, '')

let listening = false
let isKey = false
let isLeaving = false
function listen() {
  if (listening) return
  listening = true
  guard()
  // Heard on its way down, because text fields keep their keys to themselves.
  const onKey = (event: KeyboardEvent) => {
    if (event.key !== 'Escape') return
    isKey = true
    if (playBackButton()) event.preventDefault()
    isKey = false
  }
  window.addEventListener('keydown', onKey, { capture: true })
  window.addEventListener('popstate', () => {
    isLeaving = false
    if (playBackButton() && !isLeaving) return guard()
    history.back()
    // Where no page lies before this one, the next press closes the tab, and later ones are ours again.
    setTimeout(guard, 2000)
  })
}

/** Asks `handler` at every press of the back button, the newest handler first; true means that it has dealt with it. */
export function onHardwareBack(handler: () => boolean) {
  listen()
  handlers.push(handler)
  return () => void handlers.splice(handlers.indexOf(handler), 1)
}

/** Escape closes what lies on top, never the page itself. */
export function leaveApp() {
  isLeaving = !isKey
}
