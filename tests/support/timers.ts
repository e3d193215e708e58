/** What the application still waits for keeps no test run from ending. */
for (const name of ['setTimeout', 'setInterval'] as const) {
  const begin: (run: () => void, after?: number, ...details: unknown[]) => NodeJS.Timeout = globalThis[name]
  const beginAside: typeof begin = (...details) => begin(...details).unref()
  Object.assign(globalThis, { [name]: beginAside })
}
