import type { Draft, TableName } from '../database/tables'
import { store } from '../state/store'
import type { FileRecord } from '../utils/fileTypes'
import type { DownloadResult, UploadResult } from './records'
import { upload_response, uploadFile, type StoredImage, type upload_code } from './uploads'
import type { Words } from './wrappers'

// What a teacher publishes is saved in steps: its pictures, its record, what belongs to the record. An editor keeps these
// senders as long as it is open. A save that was interrupted goes on from there, and nothing reaches the service twice.

const credentials = () => {
  const { userID, token } = store.getState().userData
  return [userID, token] as const
}

interface Endpoint<Name extends TableName, W extends Words> {
  post: (userID: number, token: string, records: readonly Draft<Name>[]) => Promise<UploadResult<Name, W>>
  /** Downloads what the service has of this kind by now. */
  fetch: (userID: number, token: string) => Promise<DownloadResult<W>>
  /** True for an editor that goes on with what an earlier one began to send. */
  isUncertain?: boolean
}

/**
 * Sends what `missing` finds out from the stored records; false when the service hasn't confirmed it. After a post without
 * an answer the service may have taken the records: then its own are fetched first, and `missing` sees them.
 */
export function createRecordSender<Name extends TableName, W extends Words>({ post, fetch, ...begun }: Endpoint<Name, W>) {
  let { isUncertain = false } = begun
  return async (missing: () => readonly Draft<Name>[]) => {
    if (isUncertain && (await fetch(...credentials())).type.endsWith('rror')) return false
    isUncertain = false
    const records = missing()
    if (records.length === 0) return true
    const answer = await post(...credentials(), records)
    const isRefused = 'isRefused' in answer && answer.isRefused
    const isConfirmed = !('isRefused' in answer) && answer.result.length > 0
    isUncertain = !isConfirmed && !isRefused
    return isConfirmed
  }
}

type PictureCode = (typeof upload_code)['gallery' | 'news']
export type PictureToSend = Pick<FileRecord, 'fileInfo' | 'res'>

/** Sends pictures, each once, and tells under which id and address the service keeps them. */
export function createPictureSender(code: PictureCode) {
  const sent = new Map<string, StoredImage>()
  return {
    /** False when one of them didn't arrive; those before it needn't be sent again. */
    async send(pictures: readonly PictureToSend[], signal?: AbortSignal) {
      const waiting = pictures.filter(({ res }) => !sent.has(res.uri))
      for (const [fileIndex, { fileInfo, res }] of waiting.entries()) {
        const options = {
          Length: fileInfo.fileSize,
          SendType: fileInfo.sendType,
          MimeType: fileInfo.mimeType,
          signal,
          ...(waiting.length > 1 && { fileIndex, fileNumber: waiting.length }),
        }
        const answer = await uploadFile(res, options, code, ...credentials())
        if (answer.type !== upload_response.completed) return false
        sent.set(res.uri, answer.result)
      }
      return true
    },
    storedAs: (uri: string) => sent.get(uri),
  }
}
