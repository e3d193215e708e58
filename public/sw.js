// Opens the application where the network is silent, slow or out of order: keeps the page and all files of its version.
// The service's answers are never kept here; the application stores what it needs itself.

/** So long the newest version may take to come. Then the kept one opens, and the newest waits for the next start. */
const patience = 3000
const isPage = (path) => path === '/' || path === '/index.html'
const isFile = (path) => /^\/(_expo|assets)\//.test(path)

self.addEventListener('install', (event) => {
  self.skipWaiting()
  event.waitUntil(keptPage().then(bring).catch(() => undefined))
})
self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()))

self.addEventListener('fetch', (event) => {
  const { pathname, origin } = new URL(event.request.url)
  if (event.request.method !== 'GET' || origin !== self.location.origin) return
  if (isPage(pathname)) event.respondWith(open(event))
  // Each file carries its version in its name.
  else if (isFile(pathname)) event.respondWith(kept(event.request).then((file) => file ?? fetch(event.request)))
})

const kept = (request) => caches.match(request, { ignoreVary: true })

async function open(event) {
  const page = await keptPage()
  const newest = bring(page?.clone()).catch(() => undefined)
  event.waitUntil(newest)
  if (!page) return fetch(event.request)
  const timeUp = new Promise((resolve) => setTimeout(resolve, patience))
  return (await Promise.race([newest, timeUp])) ?? page
}

/** The page of the newest version that is here. Each has a cache of its own, and what is left of others leaves. */
async function keptPage() {
  let found
  for (const name of (await caches.keys()).reverse()) {
    const page = found ? undefined : await (await caches.open(name)).match('/')
    if (page) found = page
    else await caches.delete(name)
  }
  return found
}

/** The files that a page or a script names. */
const namesIn = (text) => [...text.matchAll(/["'](\/[^"'\s]+)["']/g)].map(([, path]) => path).filter(isFile)

/** Fetches the page anew and, where it isn't the known one, its whole version. Gives the page once everything is here. */
async function bring(known) {
  const page = await fetch('/', { cache: 'no-cache' })
  const text = await page.clone().text()
  const files = new Set(namesIn(text))
  // An error, or the page of a network that asks for a password first.
  if (!page.ok || files.size === 0 || text === (await known?.text())) return undefined

  const name = `version ${Date.now()}`
  const version = await caches.open(name)
  const take = async (path) => {
    const file = (await kept(path)) ?? (await fetch(path))
    if (!file.ok || file.headers.get('Content-Type')?.includes('html')) throw new Error(`${path} is missing.`)
    const named = path.endsWith('.js') ? namesIn(await file.clone().text()).filter((other) => !files.has(other)) : []
    named.forEach((other) => files.add(other))
    await Promise.all([version.put(path, file), ...named.map(take)])
  }
  try {
    await Promise.all([...files].map(take))
    await version.put('/', page.clone())
    return page
  } catch (error) {
    await caches.delete(name)
    throw error
  }
}
