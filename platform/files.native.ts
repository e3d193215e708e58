import { Directory, File, Paths } from 'expo-file-system'
import { copyAsync } from 'expo-file-system/legacy'
import { Image } from 'expo-image'
import { startActivityAsync } from 'expo-intent-launcher'
import { Album, Asset, requestPermissionsAsync } from 'expo-media-library'
import * as Sharing from 'expo-sharing'
import { Platform } from 'react-native'

import { isLocalFile, pathOf, type FileLook, type FileToSend } from './storedFile'

declare global {
  interface FormData {
    /** On phones a form takes a file by its address. */
    append(field: string, file: Omit<FileToSend, 'name'>): void
  }
}

const folderPath = (folder: Directory) => decodeURI(pathOf(folder.uri)).replace(/\/$/, '')

const fileAt = (address: string) => new File(Paths.join('file:///', pathOf(address)))

/** A folder of our own, so that what teachers keep can be taken away without touching what the system stores beside it. */
const documents = `${folderPath(Paths.document)}/files`
const cache = folderPath(Paths.cache)

/**
 * Folders without a scheme and without a slash at their end. Only the cache may be emptied by the system. Downloads rest in
 * the application's own folder too: the pictures that all applications share are closed to most of them, and the package
 * below makes no new file there.
 */
export const folders = {
  documents,
  cache,
  temporary: cache,
  pictures: documents,
  bundle: folderPath(Paths.bundle),
}

/** Android's flag that lets the other application read the file. */
const READ_PERMISSION = 1

const makeFolder = (file: File) => file.parentDirectory.create({ intermediates: true, idempotent: true })

function removeIfThere(address: string) {
  const file = fileAt(address)
  if (file.exists) file.delete()
}

/** Android's own reader of addresses stumbles over a blank, a bracket or a lone "%". What is encoded already stays. */
const encoded = (address: string) => encodeURI(address).replace(/%25(?=[\da-f]{2})/gi, '%')

/** Where pickers and the camera leave their copies; the recorder names its files. */
const copies = /^(ImagePicker|DocumentPicker|ImageManipulator|Audio)$|^recording-/

/** So the package says that the connection was lost. Behind the same words it names a host that refuses and a full device. */
const lostConnection = /Unable to download a file: (?!.*(HTTP \d|No space left|Failed to move))/

/** Grows when everything is taken away: what was still on its way then is not kept any more. */
let clearings = 0

export const files = {
  async look(address: string): Promise<FileLook> {
    const file = fileAt(address)
    if (!file.exists) return { exists: false }
    try {
      const handle = file.open()
      try {
        handle.readBytes(1)
      } finally {
        handle.close()
      }
      return { exists: true, size: file.size }
    } catch {
      return { exists: true }
    }
  },

  /** Copies what a picker, a camera or the recorder has left somewhere into a file of our own, whole or not at all. Answers its size. */
  async keep(source: string, path: string): Promise<number> {
    const target = fileAt(path)
    makeFolder(target)
    try {
      await new File(source).copy(target, { overwrite: true })
      // A cloud folder streams its documents without a size, and the package copies only as much as it is told.
      const isStreamed = source.startsWith('content:') && fileAt(path).size === 0
      if (isStreamed) await copyAsync({ from: source, to: target.uri })
    } catch (error) {
      removeIfThere(path)
      throw error
    }
    return fileAt(path).size
  },

  async remove(address: string) {
    removeIfThere(address)
  },

  /** Takes away all that was kept, downloaded and shown, and what is still being downloaded. */
  async clear() {
    clearings += 1
    const left = Paths.cache.list().filter(({ name }) => copies.test(name))
    for (const item of [new Directory(`file://${documents}`), ...left]) if (item.exists) item.delete()
    await Promise.all([Image.clearMemoryCache(), Image.clearDiskCache()])
  },

  /** The file stands at its path only once it is whole; false means that the connection was lost. */
  async download(address: string, path: string, headers: Record<string, string>): Promise<boolean> {
    const before = clearings
    const partPath = `${path}.${Date.now().toString(36)}.part`
    const part = fileAt(partPath)
    makeFolder(part)
    let expected = 0
    try {
      const onProgress = ({ totalBytes }: { totalBytes: number }) => void (expected = totalBytes)
      // In the background an iPhone tries again and again, without a word, where the connection breaks.
      const options = { headers, onProgress, sessionType: 'foreground' } as const
      await File.createDownloadTask(encoded(address), part, options).downloadAsync()
      if (before !== clearings || (expected > 0 && part.size !== expected)) return false
      await part.move(fileAt(path), { overwrite: true })
      return true
    } catch (error) {
      if (before !== clearings) return false // Its folder has gone.
      if (lostConnection.test(String(error))) return false
      throw error
    } finally {
      removeIfThere(partPath)
    }
  },

  /** An iPhone is asked only for the right to add. */
  mayAddToGallery: async () => Platform.OS === 'android' || (await requestPermissionsAsync(true)).granted,

  /** Puts a copy of a picture or a film where the device's gallery shows it. */
  async addToGallery(address: string, _name?: string) {
    const { uri } = fileAt(address)
    if (Platform.OS === 'android') await Album.create('kelvora', [uri])
    else await Asset.create(uri)
  },

  /** Hands the file to an application that shows its type. */
  async open(address: string, type: string | undefined, _name?: string) {
    const file = fileAt(address)
    if (Platform.OS === 'android') {
      try {
        await startActivityAsync('android.intent.action.VIEW', { data: file.contentUri, type, flags: READ_PERMISSION })
        return
      } catch {
        // No application shows this type: the teacher can still pass the file on.
      }
    }
    await Sharing.shareAsync(file.uri, { mimeType: type })
  },

  /** The address under which a picture or a player finds the file. */
  async shownAddress(address: string, _type?: string): Promise<string | undefined> {
    return isLocalFile(address) ? fileAt(address).uri : address
  },

  /** Gives back what `shownAddress` has taken. */
  release(_shown: string) {},

  /** Adds the file to a form that an XMLHttpRequest sends. False: the file is gone. */
  async appendTo(form: FormData, field: string, { uri, name, type }: FileToSend): Promise<boolean> {
    const file = fileAt(uri)
    if (!file.exists) return false
    // A name beside the address would go out encoded: a Persian one as percent signs, which the service keeps.
    form.append(`${field}"; filename="${name.replace(/["\r\n]/g, '_')}`, { uri: file.uri, type })
    return true
  },
}
