export interface WebFrameProps {
  /** Either an address or a finished document, which then runs no script. */
  address?: string
  html?: string
  title: string
  onLoad?: () => void
  onError?: () => void
  /** A text that the page has posted, with the address that it came from. */
  onMessage?: (text: string, from: string) => void
}
