import type { ToStore, TableName } from '../database/tables'
import { credentials } from '../state/store'
import { global_Error, global_NoInternet } from '../texts/keys'
import { t } from '../texts/translator'
import { GetCurrentDate } from '../utils/dates'
import type { FileRecord } from '../utils/fileTypes'
import { callGetCategories } from './endpoints/news'
import { upload_response, uploadFile, type StoredImage, type upload_code } from './fileHost'
import type { UploadResult } from './records'
import { currentSession } from './session'
import type { Words } from './wrappers'

// What a teacher publishes is saved in steps: its pictures, its record, what belongs to the record. A save that was
// interrupted goes on from there, and nothing reaches the service twice.

/** By these a new record is found again, also one whose answer was lost. */
export interface Attempt {
  /** When it was sent first. */
  begun?: string
  /** The id that the service gave it then. */
  sentID?: number
}

type Fetch = (userID: number, token: string) => Promise<{ readonly ok: boolean }>

/** Downloads lists one after another; false when one of them didn't come. */
export async function fetchAll(...lists: readonly Fetch[]) {
  for (const fetch of lists) if (!(await fetch(...credentials())).ok) return false
  return true
}

interface Endpoint<Name extends TableName, W extends Words> {
  /** Hears what the service has made of the records. */
  onSent?: (records: readonly ToStore<Name>[]) => void
  /** Downloads what the service has of this kind by now. */
  fetch: Fetch
  post: (userID: number, token: string, records: readonly ToStore<Name>[]) => Promise<UploadResult<Name, W>>
}

/**
 * Sends what `missing` finds out from the stored records; false when the service hasn't confirmed it. The service's own are
 * fetched first: an earlier post may have arrived without an answer, and what colleagues have changed since is to stay.
 */
export async function sendMissing<Name extends TableName, W extends Words>(
  { fetch, post, onSent }: Endpoint<Name, W>,
  missing: () => readonly ToStore<Name>[],
) {
  if (!(await fetchAll(fetch))) return false
  const records = missing()
  if (records.length === 0) return true
  const answer = await post(...credentials(), records)
  if (!answer.ok || answer.result.length === 0) return false
  onSent?.(answer.result)
  return true
}

/**
 * A record as the service has it, with what an editor has changed, to be sent; nothing when it says so already. What is
 * `undefined` wasn't changed. A deleted record comes back.
 */
function changedRecord<Stored extends { readonly IsDeleted?: boolean | null }>(
  stored: Stored,
  changes: Partial<Stored>,
) {
  const known: Partial<Record<string, unknown>> = stored
  const changed = Object.entries<unknown>(changes).filter(
    ([name, value]) => value !== undefined && (value ?? null) !== (known[name] ?? null),
  )
  if (changed.length === 0 && !stored.IsDeleted) return []
  return [{ ...stored, ...Object.fromEntries(changed), IsDeleted: false }]
}

interface Published<Name extends TableName, W extends Words> extends Endpoint<Name, W> {
  /** The record to change; none for a new one. */
  edited?: ToStore<Name>
  /** What earlier tries to send a new one have left. */
  attempt?: Attempt
  onAttempt?: (attempt: Attempt) => void
  idOf: (record: ToStore<Name>) => number | null | undefined
  /** The stored record with that id. */
  find: (id?: number | null) => ToStore<Name> | undefined
  /** The stored record that this teacher began at that moment. */
  findBegun: (begun: string) => ToStore<Name> | undefined
}

/** Follows a record through all tries to publish it: what it is at the service by now, and the way there. */
export function publishedRecord<Name extends TableName, W extends Words>(published: Published<Name, W>) {
  const { edited, attempt = {}, onAttempt, idOf, find, findBegun, fetch, post } = published
  const begun = attempt.begun ?? GetCurrentDate()
  let id = edited ? idOf(edited) : attempt.sentID
  const stored = () => find(id) ?? edited ?? findBegun(begun)
  function onSent([record]: readonly ToStore<Name>[]) {
    const sentID = record && idOf(record)
    if (!sentID) return
    id = sentID
    if (!edited) onAttempt?.({ sentID })
  }
  return {
    stored,
    /** Sends what has changed, or the whole record that `create` makes. */
    send(values: Partial<ToStore<Name>>, create: (begun: string) => ToStore<Name>) {
      if (!edited) onAttempt?.({ begun }) // From now on the service may know it.
      return sendMissing({ fetch, post, onSent }, () => {
        const known = stored()
        return known ? changedRecord(known, values) : [create(begun)]
      })
    },
  }
}

export type PictureToSend = Pick<FileRecord, 'fileInfo' | 'res'>

interface PicturesOnTheirWay {
  /** What the service has already keeps an empty place: it counts among the files of which the teacher reads. */
  pictures: readonly (PictureToSend | undefined)[]
  /** Hears at once where the service keeps a picture, so that nobody sends it again. */
  onStored: (image: StoredImage, place: number) => void
}

/** Sends pictures one after another; false, or the reason in finished words, when one of them didn't arrive. */
export async function sendPictures(code: (typeof upload_code)['gallery' | 'news'], sending: PicturesOnTheirWay) {
  const { pictures, onStored } = sending
  // The file host doesn't tell that the session has ended, any other call does.
  if (pictures.some(Boolean)) await fetchAll(callGetCategories)
  if (currentSession().isRejected) return t(global_Error)
  for (const [fileIndex, picture] of pictures.entries()) {
    if (!picture) continue
    const { fileSize: Length, sendType: SendType, mimeType: MimeType } = picture.fileInfo
    const count = pictures.length > 1 ? { fileIndex, fileNumber: pictures.length } : {}
    const answer = await uploadFile(picture.res, { Length, SendType, MimeType, ...count }, code, ...credentials())
    if (answer.type !== upload_response.completed) return answer.isCutOff ? t(global_NoInternet) : false
    onStored(answer.result, fileIndex)
  }
  return true
}
