import { lazy, Suspense } from 'react'

import { isRelease } from '../config/constants'
import { isBrowser } from '../config/platform'

/** The page that the browser's address asks for: "?kit", "?kit=buttons". Only development builds have the gallery. */
const askedPage = isBrowser && !isRelease ? new URLSearchParams(location.search).get('kit') : null

/** The gallery takes the place of the home screen, so that its dialogs and viewers open as everywhere. */
export const showsKit = askedPage !== null

const Gallery = lazy(async () => ({ default: (await import('../components/gallery/Gallery')).Gallery }))

/** Every control in its states, for whoever works on them. */
export const KitGallery = () => (
  <Suspense>
    <Gallery first={askedPage} />
  </Suspense>
)
