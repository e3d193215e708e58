import { useEffect, useRef } from 'react'

import type { WebFrameProps } from './webFrameProps'

const originOf = (address?: string) => (address ? new URL(address, location.href).origin : undefined)

/** A page of another origin inside the application; the sandbox keeps it away from the application's own storage. */
export function WebFrame({ address, html, title, onLoad, onError, onMessage }: WebFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null)

  useEffect(() => {
    if (!onMessage) return
    const listen = (event: MessageEvent) => {
      const fromFrame = event.source === frame.current?.contentWindow && event.origin === originOf(address)
      if (fromFrame && typeof event.data === 'string') onMessage(event.data, event.origin)
    }
    window.addEventListener('message', listen)
    return () => window.removeEventListener('message', listen)
  }, [address, onMessage])

  // A finished document runs no script; its links open outside, in a page of their own.
  const rights = html === undefined ? 'allow-scripts allow-forms allow-popups' : 'allow-popups allow-popups-to-escape-sandbox'
  const ownOrigin = html !== undefined || originOf(address) === location.origin
  return (
    <iframe
      ref={frame}
      title={title}
      src={html === undefined ? address : undefined}
      srcDoc={html}
      sandbox={ownOrigin ? rights : `${rights} allow-same-origin`}
      allow="microphone; camera; fullscreen"
      onLoad={onLoad}
      onError={onError}
      style={{ flex: 1, width: '100%', height: '100%', border: 0 }}
    />
  )
}
