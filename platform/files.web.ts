import { answerOf, stored } from './indexedDb'
import { isLocalFile, isScriptless, pathOf, type FileLook, type FileToSend } from './storedFile'

/** A browser has no folders that outlive the page: files are kept in the application's own storage, by path. */
export const folders = {
  documents: '/documents',
  cache: '/cache',
  temporary: '/temporary',
  pictures: '/pictures',
  bundle: '',
}

const storeName = 'files'

/** Nothing before the first question, and after the browser has refused or dropped its database: then it is asked anew. */
let opened: Promise<IDBDatabase> | undefined
const forget = () => void (opened = undefined)

async function open() {
  const request = indexedDB.open('files', 1)
  request.onupgradeneeded = () => request.result.createObjectStore(storeName)
  const database = await answerOf(request)
  database.onclose = forget
  return database
}

async function rowsFor(mode: IDBTransactionMode) {
  opened ??= open()
  opened.catch(forget)
  return (await opened).transaction(storeName, mode).objectStore(storeName)
}

/** What the browser refuses to read counts as not there. */
async function read(address: string) {
  try {
    const rows = await rowsFor('readonly')
    const found: unknown = await answerOf(rows.get(pathOf(address)))
    return found instanceof Blob ? found : undefined
  } catch {
    return undefined
  }
}

async function write(path: string, content: Blob) {
  const rows = await rowsFor('readwrite')
  rows.put(content, pathOf(path))
  await stored(rows.transaction)
}

const typed = (content: Blob, type?: string) => (type ? content.slice(0, content.size, type) : content)

function save(address: string, name: string) {
  const link = document.createElement('a')
  link.href = address
  link.download = name
  link.click()
}

/** Grows when everything is taken away: what was still on its way then is not kept any more. */
let clearings = 0

/** By this error alone a browser tells that the connection was lost. */
function orLost(error: unknown) {
  if (!String(error).startsWith('TypeError')) throw error
  return undefined
}

export const files = {
  async look(address: string): Promise<FileLook> {
    const content = await read(address)
    if (!content) return { exists: false }
    try {
      await content.slice(0, 1).arrayBuffer()
      return { exists: true, size: content.size }
    } catch {
      return { exists: true }
    }
  },

  /** Copies what a picker, a camera or the recorder has left somewhere into a file of our own, whole or not at all. Answers its size. */
  async keep(source: string, path: string): Promise<number> {
    const content = isLocalFile(source) ? await read(source) : await (await fetch(source)).blob()
    if (!content) throw new Error('There is no such file.')
    await write(path, content)
    return content.size
  },

  async remove(address: string) {
    const rows = await rowsFor('readwrite')
    await answerOf(rows.delete(pathOf(address)))
  },

  /** Takes away all that was kept and downloaded, and what is still being downloaded. */
  async clear() {
    clearings += 1
    const rows = await rowsFor('readwrite')
    await answerOf(rows.clear())
  },

  /** The file stands at its path only once it is whole; false means that the connection ended too early. */
  async download(address: string, path: string, headers: Record<string, string>): Promise<boolean> {
    const before = clearings
    const response = await fetch(address, { headers }).catch(orLost)
    if (!response) return false
    if (!response.ok) throw new Error(`The file host answered ${response.status}.`)
    const content = await response.blob().catch(orLost)
    const expected = response.headers.get('Content-Encoding') ? null : response.headers.get('Content-Length')
    if (!content || before !== clearings || (expected !== null && Number(expected) !== content.size)) return false
    await write(path, content)
    return true
  },

  /** Hands the file to the browser, which shows it or saves it under the given name, by its type. */
  async open(address: string, type: string | undefined, name = pathOf(address).split('/').pop() ?? '') {
    const content = await read(address)
    if (!content) throw new Error('There is no such file.')
    const shown = URL.createObjectURL(typed(content, type))
    const tab = isScriptless(type) ? window.open(shown) : null
    if (!tab) save(shown, name)
    setTimeout(() => URL.revokeObjectURL(shown), 60_000)
  },

  mayAddToGallery: async () => true,

  /** A browser has no gallery: it saves the file, which it would show if it were told the type. */
  addToGallery: (address: string, name?: string) => files.open(address, undefined, name),

  /** The address under which a picture or a player finds the file, there as a file of the given type. */
  async shownAddress(address: string, type?: string): Promise<string | undefined> {
    if (!isLocalFile(address)) return address
    const content = await read(address)
    return content && URL.createObjectURL(typed(content, type))
  },

  /** Gives back what `shownAddress` has taken. */
  release(shown: string) {
    if (shown.startsWith('blob:')) URL.revokeObjectURL(shown)
  },

  /** Adds the file to a form that an XMLHttpRequest sends. False: the file is gone. */
  async appendTo(form: FormData, field: string, { uri, name, type }: FileToSend): Promise<boolean> {
    const content = await read(uri)
    if (!content) return false
    form.append(field, typed(content, type), name)
    return true
  },
}
