/**
 * Lets the browser open the application without a network: hands the files that this page has loaded to the worker. What
 * the development server makes is never kept.
 */
export function keepForOfflineStart() {
  if (__DEV__ || !('serviceWorker' in navigator)) return
  const keep = async () => {
    await navigator.serviceWorker.register('/sw.js')
    const { active } = await navigator.serviceWorker.ready
    const loaded = performance.getEntriesByType('resource').map(({ name }) => new URL(name))
    const files = loaded.filter(({ origin }) => origin === location.origin).map(({ pathname }) => pathname)
    active?.postMessage({ files: ['/', ...new Set(files)] })
  }
  // A browser that refuses the worker (a private window) still runs the application.
  window.addEventListener('load', () => void keep().catch(() => undefined))
}
