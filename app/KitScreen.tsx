import { lazy, Suspense } from 'react'

import { isRelease } from '../config/constants'
import { isBrowser } from '../config/platform'

/** The page that the browser's address asks for: "?kit", "?kit=buttons". Only development builds have it. */
const askedPage = isBrowser && !isRelease ? new URLSearchParams(location.search).get('kit') : null

/** The kit takes the place of the home screen, so that its dialogs and viewers open as everywhere. */
export const showsKit = askedPage !== null

const Kit = lazy(async () => ({ default: (await import('../components/kit/Kit')).Kit }))

/** Every control in its states, for whoever works on them. */
export const KitScreen = () => (
  <Suspense>
    <Kit first={askedPage} />
  </Suspense>
)
