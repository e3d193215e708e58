import type { Ref } from 'react'

export interface WebFrameHandle {
  /** Back to the address below, which the page has shown before. */
  goBack: (address: string) => void
  reload: (address?: string) => void
  /** Gives the page a recording that has reached the service, and tells it so. */
  giveRecording: (recording: unknown) => void
}

export interface WebFrameProps {
  setRef?: Ref<WebFrameHandle>
  /** Either an address or a finished document, which then runs no script. */
  address?: string
  html?: string
  title: string
  /** Go with the request for a page of the service itself. A browser's frame can't send any. */
  headers?: Readonly<Record<string, string>>
  /** Whose drafts and sign-ins the pages on a phone may keep. They are gone before somebody else sees a page. */
  teacher?: number
  /** The page learns, before its own scripts run, that it is inside the application. */
  isNativeApp?: boolean
  /** A page of the service itself: a browser, which can't tell why a page has failed, asks whether anything answers there. */
  isOfService?: boolean
  /** Asked about every address that the page leads to; what it refuses isn't loaded. A browser asks its own sandbox. */
  mayLoad: (address: string) => boolean
  onLoad?: () => void
  onError?: () => void
  /**
   * A text that the page has posted, with the address that it shows. On phones every step within the page posts one; in a
   * browser the page does so itself, and only such a text tells the address. `isByItself`: nobody has touched the page since it
   * came, so that this is where it begins and no step.
   */
  onMessage?: (text: string, address?: string, isByItself?: boolean) => void
  /** The frame has gone to an address. A browser tells nobody. */
  onNavigate?: (address: string, canGoBack: boolean) => void
}
