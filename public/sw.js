// Opens the application without a network: keeps the page and the files that it has loaded. The service's answers
// are never kept here; the application stores what it needs itself.
const store = 'application'
const isOwnFile = (path) => path === '/' || /^\/(_expo|assets)\/|^\/(index\.html|favicon\.ico)$/.test(path)

self.addEventListener('install', () => self.skipWaiting())
self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()))

// The page names what it loaded before this worker was there; what no page names any more leaves.
self.addEventListener('message', ({ data, waitUntil }) => {
  const keep = async () => {
    const cache = await caches.open(store)
    const paths = data.files.filter(isOwnFile)
    const kept = (await cache.keys()).filter(({ url }) => !paths.includes(new URL(url).pathname))
    await Promise.all(paths.map(async (path) => (await cache.match(path)) ?? cache.add(path)))
    await Promise.all(kept.map((request) => cache.delete(request)))
  }
  const kept = keep().catch(() => undefined)
  waitUntil?.(kept)
})

self.addEventListener('fetch', (event) => {
  const { pathname, origin } = new URL(event.request.url)
  if (event.request.method !== 'GET' || origin !== self.location.origin || !isOwnFile(pathname)) return
  event.respondWith(answer(event.request, pathname))
})

/** The page itself is asked for anew, everything else carries its version in its name. */
async function answer(request, path) {
  const cache = await caches.open(store)
  const isPage = path === '/' || path === '/index.html'
  const kept = await cache.match(isPage ? '/' : request)
  if (kept && !isPage) return kept
  try {
    const fresh = await fetch(request)
    if (fresh.ok) await cache.put(isPage ? '/' : request, fresh.clone())
    return fresh
  } catch (error) {
    if (kept) return kept
    throw error
  }
}
