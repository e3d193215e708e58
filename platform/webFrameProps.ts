export interface WebFrameProps {
  /** Either an address or a finished document, which then runs no script. */
  address?: string
  html?: string
  title: string
  /** Asked about every address that the page leads to; what it refuses isn't loaded. A browser asks its own sandbox. */
  mayLoad: (address: string) => boolean
  onLoad?: () => void
  onError?: () => void
  /** A text that the page has posted, with the address that it came from. */
  onMessage?: (text: string, from: string) => void
}
