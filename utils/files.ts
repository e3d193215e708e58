import { isAndroid } from '../config/platform'
import { files, folders } from '../platform/files'
import { pathOf } from '../platform/storedFile'
import type { TextKey } from '../texts/fa'
import {
  file_bytes,
  file_gigabytes,
  file_kilobytes,
  file_megabytes,
  maxFileSize as maxFileSize_text,
} from '../texts/keys'
import { t } from '../texts/translator'
import { FILE_TYPES, maxFileSize, type FileRecord } from './fileTypes'
import { fromAddress } from './inAddress'
import { secureAddress } from './secureAddress'
import { SnackBars, snackBarTypes } from './snackBars'

export * from './fileTypes'

/** Download folders by kind, below the pictures folder. */
export const Directory = {
  downloadFolder: '/kelvora',
  download_image_path: '/kelvora/images/',
  download_sound_path: '/kelvora/sound/',
  download_video_path: '/kelvora/video/',
  download_other_path: '/kelvora/other/',
} as const

const afterLast = (separator: string, text: string) => text.slice(text.lastIndexOf(separator) + 1)

export const nameOfFile = (address?: string | null) => afterLast('/', address ?? '')

/** The same name as people read it: an address carries it in its own writing, and may say more behind it. */
export const shownNameOfFile = (address: string) => fromAddress(nameOfFile(address.replace(/[?#].*$/, '')))

export const typeOfFile = (name: string) => afterLast('.', name)

export function folderDirectoryForDownloadFile(type?: number | null) {
  if (type === FILE_TYPES.IMAGE) return Directory.download_image_path
  if (type === FILE_TYPES.AUDIO) return Directory.download_sound_path
  if (type === FILE_TYPES.VIDEO) return Directory.download_video_path
  return Directory.download_other_path
}

/** A short mark that differs between addresses. */
function markOf(address: string) {
  let hash = 0x811c9dc5
  for (const letter of address) hash = Math.imul(hash ^ (letter.codePointAt(0) ?? 0), 0x01000193)
  return (hash >>> 0).toString(36)
}

/**
 * The name under which a downloaded file rests on the device. Many addresses end in the same name, so what comes from
 * an address carries a mark of it; nothing in it leads to another folder.
 */
function localName(address: string) {
  const name = nameOfFile(address)
    .replace(/[^\w.-]/g, '_')
    .replace(/^\.+/, '_')
  if (!address.includes('/')) return name
  const mark = markOf(address.replace(/^https?:/i, ''))
  const dot = name.lastIndexOf('.')
  return dot > 0 ? `${name.slice(0, dot)}-${mark}${name.slice(dot)}` : `${name}-${mark}`
}

export const getDirectory = () => (isAndroid ? folders.pictures : folders.bundle)

export const folderPath = () => (isAndroid ? folders.pictures + Directory.downloadFolder : folders.documents)

/** Where the downloaded copy of an address rests. */
export function filesPath(address: string, type?: number | null, isFullPath = false) {
  if (!isAndroid) return `${folders.documents}/${localName(address)}`
  return isFullPath ? address : folders.pictures + folderDirectoryForDownloadFile(type) + localName(address)
}

export const getCacheDirectory = (name: string) => `${folders.cache}/${name}`

export const filesPathInCachIos = (address: string) => getCacheDirectory(nameOfFile(address))

export const getDocumentPickerFileUrl = (name: string) => `${folders.temporary}/${name}`

/** iOS moves the application's folders at every update: there a stored path is only a name below the documents. */
export const getAddressImageForPlatform = (path: string) => (isAndroid ? path : `${folders.documents}/${path}`)

export const getAddressImageForSave = (path: string) => ({ uri: isAndroid ? path : nameOfFile(path) })

/** A source for pictures from the web; anything else shows no picture. Phones load none over an open line. */
export const GetNormalisedSource_forFastImage = (address: unknown) =>
  typeof address === 'string' && /https?:\/\/./.test(address) ? { uri: secureAddress(address) } : undefined

let keptNow = 0

/** A path of its own in the folder that the system never empties, for a file that the teacher has chosen or recorded. */
export const freshPath = (extension: string) =>
  `${folders.documents}/${Date.now().toString(36)}-${(++keptNow).toString(36)}${Math.random().toString(36).slice(2, 8)}.${extension}`

/** The address now of a file that got its path from `freshPath`: only its name lasts, see `getAddressImageForPlatform`. */
export const presentAddress = (address: string) => `file://${folders.documents}/${nameOfFile(address)}`

const units = [file_bytes, file_kilobytes, file_megabytes, file_gigabytes] as const

/** "1.5 KB", in the current language. */
export function calculateLength(bytes: number, decimals = 2) {
  const step = Math.min(Math.floor(Math.log(Math.max(bytes, 1)) / Math.log(1024)), units.length - 1)
  return `${Number((bytes / 1024 ** step).toFixed(Math.max(decimals, 0)))} ${t(units[step] ?? file_bytes)}`
}

const attachmentIcons: Readonly<Record<number, 'imageType' | 'audioType' | 'videoType'>> = {
  [FILE_TYPES.IMAGE]: 'imageType',
  [FILE_TYPES.AUDIO]: 'audioType',
  [FILE_TYPES.VIDEO]: 'videoType',
}

export const AttachmentIconName = (type?: number | null) => attachmentIcons[type ?? FILE_TYPES.OTHER] ?? 'documentType'

/** Takes away the copy of a chosen file that nobody needs any more. One that stays costs room, no more. */
export const forgetFile = ({ uri }: { readonly uri: string }) => void files.remove(uri).catch(() => undefined)

/** Those of the chosen files that aren't too large to be sent. The others are refused with a message, and their copies go. */
export function allowedFiles(chosen: readonly FileRecord[], refusal: TextKey = maxFileSize_text) {
  return chosen.filter(({ res }) => {
    if (res.size <= maxFileSize) return true
    SnackBars.show(snackBarTypes.error, refusal)
    forgetFile(res)
    return false
  })
}

/** Whether a file is on the device, readable and, where its size is known, whole. A damaged download is removed. */
export async function isExistFile(address: string, type?: number | null, size?: number | null, isFullPath = false) {
  const path = pathOf(isFullPath ? address : filesPath(address, type))
  try {
    const found = await files.look(path)
    if (found.exists && found.size === undefined && !isFullPath) await files.remove(path)
    return found.size !== undefined && (!size || found.size === size)
  } catch {
    return false // The device refuses its storage.
  }
}

/**
 * Where a file lies that was chosen on this device. iOS moves the application's folders with every update, and some files
 * only rest in its cache.
 */
export async function findKeptFile({ Uri, Length }: { readonly Uri?: string | null; readonly Length?: number | null }) {
  const name = nameOfFile(Uri)
  const places = isAndroid ? [] : [getAddressImageForPlatform(name), filesPathInCachIos(name)]
  for (const path of Uri ? [Uri, ...places] : []) {
    if (await isExistFile(path, undefined, Length, true)) return path
  }
  return undefined
}
