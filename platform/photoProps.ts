export interface PhotoProps {
  /** As a picture finds it: in the web, or what `files.shownAddress` has answered. */
  address: string
  /** Fills its whole room, or shows all of itself in it. */
  fit: 'cover' | 'contain'
  /** What a screen reader says; without it the photo belongs to something that has a name. */
  name?: string
  onLoad?: (size: { width: number; height: number }) => void
  onError?: () => void
}
