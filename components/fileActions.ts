import { isAndroid, isBrowser, isiOS } from '../config/platform'
import { screensKey } from '../config/routes'
import type { AttachmentModel } from '../database/tables/attachment'
import { navigate } from '../navigation/navigation'
import { getConnectivity } from '../platform/connectivity'
import { files } from '../platform/files'
import { keepAwake } from '../platform/keepAwake'
import { pathOf } from '../platform/storedFile'
import type { TextKey } from '../texts/fa'
import {
  global_download_error,
  global_file_error,
  global_file_error_noapp,
  global_link_error,
  global_local_file_error,
  global_NoInternet,
  global_permission_storage_error,
} from '../texts/keys'
import { FILE_TYPES, filesPath, findKeptFile, isExistFile, shownNameOfFile } from '../utils/files'
import { mimeTypeOf } from '../utils/mimeTypes'
import { RequestPermissionStorage, RequestWritePermissionStorage } from '../utils/permissions'
import { secureAddress } from '../utils/secureAddress'
import { SnackBars, snackBarTypes } from '../utils/snackBars'

const noApplication = 'No app associated with this mime type'

/** What an iPhone's web view draws of documents. */
const framed = /^(text\/|application\/(pdf|rtf|json|xml|msword|vnd\.ms-|vnd\.openxmlformats-))/

/** Hands a local file over to the application that the device has for its type. */
export async function offerFile(path: string, refusal: TextKey = global_file_error, name?: string) {
  try {
    await files.open(path, mimeTypeOf(path), name)
  } catch (error) {
    const isUnserved = String(error).includes(noApplication)
    SnackBars.show(snackBarTypes.error, isUnserved ? global_file_error_noapp : refusal)
  }
}

/**
 * Shows a local file: pictures, films and sounds in the application, everything else in the device's own viewer. An iPhone
 * would only list whom to send it to, so there documents stay in the application, too.
 */
export async function openFile(
  address: string,
  type?: number | null,
  isFullPath = false,
  name = shownNameOfFile(address),
) {
  if (!(await RequestPermissionStorage())) {
    SnackBars.show(snackBarTypes.error, global_permission_storage_error)
    return
  }
  const path = pathOf(isFullPath ? address : filesPath(address, type))
  const staysHere = isiOS || !isFullPath
  if (staysHere && type === FILE_TYPES.IMAGE) {
    const photos = [{ uri: `file://${path}`, isExist: true }]
    navigate(screensKey.PhotoSlider, { photos, index: 0, isForShow: true })
    return
  }
  if (staysHere && (type === FILE_TYPES.VIDEO || type === FILE_TYPES.AUDIO)) {
    navigate(screensKey.Videos, { res: path })
    return
  }
  if (isiOS && framed.test(mimeTypeOf(path) ?? '') && (await isExistFile(path, type, undefined, true))) {
    navigate(screensKey.Documents, { res: path })
    return
  }
  await offerFile(path, isFullPath ? global_local_file_error : global_file_error, name)
}

export interface DownloadResult {
  IsError: boolean
  /** The text key of the reason, where one is known. */
  Message?: string
}

const report = (address: string, type: number, error: unknown) =>
  navigate(screensKey.errorReportLightBox, {
    text: `Download \n url:${address} \n type:${type} \n catch error: ${String(error)}`,
  })

/** Opens what was attached on this device from where it lies, also once the service has it; anything else from where it was fetched to. */
export async function openAttachment({ Name, Uri, Url, Length, ExtensionType }: AttachmentModel) {
  const kept = await findKeptFile({ Uri, Length })
  await openFile(kept ?? (Url || Uri || ''), ExtensionType, kept !== undefined || !Url, Name || undefined)
}

const cutOff: DownloadResult = { IsError: true, Message: global_NoInternet }

/**
 * Brings a file of the service onto the device, where `isExistFile` and `openFile` find it by the same address and
 * type. A download that breaks leaves nothing behind. The gallery of an Android phone gets every picture and film, too;
 * elsewhere `isForGallery` says that the teacher wants it there.
 */
export async function downloadFile(
  address?: string | null,
  type?: number | null,
  isForGallery = isAndroid && !isBrowser && (type === FILE_TYPES.IMAGE || type === FILE_TYPES.VIDEO),
): Promise<DownloadResult> {
  if (!address || type == null) return { IsError: true }
  if (!(await getConnectivity()).isConnected) return cutOff
  const mayRead = await RequestPermissionStorage()
  const mayWrite = await RequestWritePermissionStorage()
  const mayAdd = !isForGallery || (await files.mayAddToGallery())
  if (!mayRead || !mayWrite || !mayAdd) {
    SnackBars.show(snackBarTypes.error, global_permission_storage_error)
    return { IsError: true, Message: global_permission_storage_error }
  }
  try {
    const path = filesPath(address, type)
    const download = files.download(secureAddress(address), path, { Authorization: 'Bearer public' })
    const isWhole = await keepAwake(download)
    if (!isWhole) return cutOff
    // The file is here, whatever the gallery says.
    if (isForGallery) void files.addToGallery(path, shownNameOfFile(address)).catch(() => undefined)
    return { IsError: false }
  } catch (error) {
    report(address, type, error)
    return { IsError: true, Message: global_link_error }
  }
}

/** Says why a file hasn't come. A refused permission has been told already. */
export function tellFailedDownload({ Message }: DownloadResult) {
  if (Message === global_permission_storage_error) return
  SnackBars.show(snackBarTypes.error, Message === global_NoInternet ? Message : global_download_error)
}
