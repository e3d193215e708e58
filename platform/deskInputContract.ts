/** What a photo on view hears from a desk: keys that turn to the photo at that side, and a wheel that zooms. */
export interface DeskInput {
  onArrow: (side: 'left' | 'right') => void
  /** By which factor, and about which point, seen from the middle of the window. */
  onZoom: (factor: number, x: number, y: number) => void
}
