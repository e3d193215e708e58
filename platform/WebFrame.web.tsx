import { useEffect, useImperativeHandle, useRef, useState } from 'react'

import type { WebFrameProps } from './webFrameProps'

const originOf = (address?: string) =>
  address && URL.canParse(address, location.href) ? new URL(address, location.href).origin : undefined

/**
 * Whether anything answers there. What it answers stays hidden, but a browser reports its own page about a failure as loaded.
 * Only pages of the service are asked: those of others may forbid the question, though they show.
 */
const isReached = (address: string) =>
  fetch(address, { method: 'HEAD', mode: 'no-cors', credentials: 'omit' }).then(
    () => true,
    () => false,
  )

/** A page of another origin inside the application; the sandbox keeps it away from the application's own storage. */
export function WebFrame({ setRef, address, html, title, isOfService, onLoad, onError, onMessage }: WebFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const [again, setAgain] = useState<{ round: number; of?: string; shown?: string }>({ round: 0 })
  const origin = originOf(address)

  useImperativeHandle(setRef, () => ({
    goBack(below) {
      frame.current?.blur() // What the page does now isn't the teacher's step.
      // The browser's own way back could lead the application back instead of the page.
      frame.current?.contentWindow?.location.replace(below)
    },
    reload: (shown = address) => setAgain(({ round }) => ({ round: round + 1, of: address, shown })),
    giveRecording: (recording) =>
      frame.current?.contentWindow?.postMessage(
        JSON.stringify({ nativeFileObj: recording ?? null }),
        origin ?? location.origin,
      ),
  }))

  // The page's steps outlive it in the browser's history. Above them, the next press of the way back is heard again.
  useEffect(() => () => history.pushState(history.state, ''), [])

  useEffect(() => {
    if (!onMessage) return
    const listen = (event: MessageEvent) => {
      const isFromFrame = event.source === frame.current?.contentWindow && event.origin === origin
      if (!isFromFrame || typeof event.data !== 'string') return
      const isAddress = URL.canParse(event.data) && originOf(event.data) === origin
      onMessage(event.data, isAddress ? event.data : undefined, document.activeElement !== frame.current)
    }
    window.addEventListener('message', listen)
    return () => window.removeEventListener('message', listen)
  }, [origin, onMessage])

  const source = (again.of === address && again.shown) || address
  async function hearLoaded(loaded: HTMLIFrameElement) {
    const isThere = html !== undefined || (navigator.onLine && (!isOfService || (await isReached(source ?? ''))))
    if (loaded !== frame.current) return // It was loaded anew meanwhile.
    if (isThere) onLoad?.()
    else onError?.()
  }

  // A finished document runs no script; its links open outside, in a page of their own.
  const rights =
    html === undefined
      ? 'allow-scripts allow-forms allow-popups allow-modals allow-downloads'
      : 'allow-popups allow-popups-to-escape-sandbox'
  const ownOrigin = html !== undefined || origin === location.origin
  return (
    <iframe
      key={again.round}
      ref={frame}
      title={title}
      src={html === undefined ? source : undefined}
      srcDoc={html}
      sandbox={ownOrigin ? rights : `${rights} allow-same-origin`}
      allow="microphone; camera; fullscreen"
      onLoad={({ currentTarget }) => void hearLoaded(currentTarget)}
      onError={onError}
      style={{ flex: 1, width: '100%', height: '100%', border: 0 }}
    />
  )
}
