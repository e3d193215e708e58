import type { Draft, TableName } from '../database/tables'
import { store } from '../state/store'
import type { FileRecord } from '../utils/fileTypes'
import type { DownloadResult, UploadResult } from './records'
import { upload_response, uploadFile, type StoredImage, type upload_code } from './uploads'
import type { Words } from './wrappers'

// What a teacher publishes is saved in steps: its pictures, its record, what belongs to the record. A save that was
// interrupted goes on from there, and nothing reaches the service twice.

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
  /** Called before something goes out. */
  onSend?: () => void
}

/**
 * Sends what `missing` finds out from the stored records; false when the service hasn't confirmed it. After a post without
 * an answer the service may have taken the records: then its own are fetched first, and `missing` sees them.
 */
export function createRecordSender<Name extends TableName, W extends Words>({ post, fetch, onSend, ...begun }: Endpoint<Name, W>) {
  let { isUncertain = false } = begun
  return async (missing: () => readonly Draft<Name>[]) => {
    if (isUncertain && (await fetch(...credentials())).type.endsWith('rror')) return false
    isUncertain = false
    const records = missing()
    if (records.length === 0) return true
    onSend?.()
    const answer = await post(...credentials(), records)
    const isRefused = 'isRefused' in answer && answer.isRefused
    const isConfirmed = !('isRefused' in answer) && answer.result.length > 0
    isUncertain = !isConfirmed && !isRefused
    return isConfirmed
  }
}

/** A stored record with what an editor says about it, to be sent; nothing when it says so already. */
export function changedRecord<Stored extends object, Values extends object>(stored: Stored, values: Values) {
  const known: Partial<Record<keyof Values, unknown>> = stored
  const isSame = (Object.keys(values) as (keyof Values)[]).every((name) => (known[name] ?? null) === (values[name] ?? null))
  return isSame ? [] : [{ ...stored, ...values }]
}

export type PictureToSend = Pick<FileRecord, 'fileInfo' | 'res'>

interface PicturesOnTheirWay {
  /** What the service has already keeps an empty place: it counts among the files of which the teacher reads. */
  pictures: readonly (PictureToSend | undefined)[]
  signal: AbortSignal
  /** Hears at once where the service keeps a picture, so that nobody sends it again. */
  onStored: (image: StoredImage, place: number) => void
}

/** Sends pictures one after another; false when one of them didn't arrive. */
export async function sendPictures(code: (typeof upload_code)['gallery' | 'news'], sending: PicturesOnTheirWay) {
  const { pictures, signal, onStored } = sending
  for (const [fileIndex, picture] of pictures.entries()) {
    if (!picture) continue
    const { fileSize: Length, sendType: SendType, mimeType: MimeType } = picture.fileInfo
    const count = pictures.length > 1 ? { fileIndex, fileNumber: pictures.length } : {}
    const answer = await uploadFile(picture.res, { Length, SendType, MimeType, signal, ...count }, code, ...credentials())
    if (answer.type !== upload_response.completed) return false
    onStored(answer.result, fileIndex)
  }
  return true
}
