/** Lets the browser open the application without a network. What the development server makes is never kept. */
export function keepForOfflineStart() {
  if (__DEV__ || !('serviceWorker' in navigator)) return
  // A browser that refuses the worker (a private window) still runs the application.
  window.addEventListener('load', () => void navigator.serviceWorker.register('/sw.js').catch(() => undefined))
}
