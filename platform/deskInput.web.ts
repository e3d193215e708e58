import type { DeskInput } from './deskInputContract'

/** A trackpad reports two fingers as a wheel with the control key, in far smaller steps. */
const zoomOf = ({ deltaY, ctrlKey }: WheelEvent) => Math.exp(-deltaY * (ctrlKey ? 0.01 : 0.002))

export function onDeskInput({ onArrow, onZoom }: DeskInput) {
  const onKey = ({ key }: KeyboardEvent) => {
    if (key === 'ArrowLeft') onArrow('left')
    if (key === 'ArrowRight') onArrow('right')
  }
  const onWheel = (event: WheelEvent) => {
    event.preventDefault() // Else the page itself would grow.
    onZoom(zoomOf(event), event.clientX - window.innerWidth / 2, event.clientY - window.innerHeight / 2)
  }
  window.addEventListener('keydown', onKey)
  window.addEventListener('wheel', onWheel, { passive: false })
  return () => {
    window.removeEventListener('keydown', onKey)
    window.removeEventListener('wheel', onWheel)
  }
}
