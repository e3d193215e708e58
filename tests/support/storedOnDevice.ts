import type { Page } from '@playwright/test'

/** All that the application keeps in the browser, and what it shows, as one text. */
export const storedOnDevice = (page: Page) =>
  page.evaluate(async () => {
    const answer = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve, reject) => {
        request.onsuccess = () => resolve(request.result)
        request.onerror = () => reject(request.error ?? new Error('refused'))
      })
    const texts = [document.body.innerText, JSON.stringify(localStorage), JSON.stringify(sessionStorage)]
    for (const { name = '' } of await indexedDB.databases()) {
      const database = await answer(indexedDB.open(name))
      for (const store of database.objectStoreNames) {
        const rows = database.transaction(store).objectStore(store)
        const [keys, values]: [unknown[], unknown[]] = await Promise.all([
          answer(rows.getAllKeys()),
          answer(rows.getAll()),
        ])
        texts.push(name, JSON.stringify(keys))
        for (const value of values) texts.push(value instanceof Blob ? await value.text() : JSON.stringify(value))
      }
      database.close()
    }
    for (const name of await caches.keys()) {
      for (const { url } of await (await caches.open(name)).keys()) texts.push(url)
    }
    return texts.join('\n')
  })

/** A file as teachers leave it: chosen, recorded or downloaded at some time. */
export const keepFile = (page: Page, path: string, content: string) =>
  page.evaluate(
    ([key, text]) =>
      new Promise<void>((resolve, reject) => {
        const opening = indexedDB.open('files', 1)
        opening.onupgradeneeded = () => opening.result.createObjectStore('files')
        opening.onerror = reject
        opening.onsuccess = () => {
          const transaction = opening.result.transaction('files', 'readwrite')
          transaction.objectStore('files').put(new Blob([text]), key)
          transaction.oncomplete = () => {
            opening.result.close()
            resolve()
          }
        }
      }),
    [path, content] as const,
  )
