import { GetTeacherPlatformType } from '../config/constants'
import { isiOS } from '../config/platform'
import { screensKey } from '../config/routes'
import { navigate } from '../navigation/navigation'
import { files } from '../platform/files'
import { keepAwake } from '../platform/keepAwake'
import { AppVariable } from '../stores/appVariable'
import { global_NoInternet, global_uploadError, upload_fileCount } from '../texts/keys'
import { filled, t } from '../texts/translator'
import { GetNormalisedSource_forFastImage, nameOfFile } from '../utils/files'
import { mask } from '../utils/masking'
import { mimeTypeOf } from '../utils/mimeTypes'
import { flag, parseJson, record, text } from '../utils/reading'
import { sendErrorReport } from './errorReport'
import { HeaderModel } from './header'
import { failures } from './request'
import { currentSession, type Session } from './session'
import { UploadProgressListener } from './sync/progress'

/** What a file is for; the file host decides by it where the file goes and what it answers. */
export const upload_code = { gallery: '59', news: '59', attachment: '84', ProfileImage: '38' } as const
type UploadCode = (typeof upload_code)[keyof typeof upload_code]

export const upload_response = { cancelled: 'cancelled', completed: 'completed', error: 'error' } as const

/** Milliseconds in which nothing moves. A film on a slow line may take longer, as long as it gets on. */
const UPLOAD_TIME_LIMIT = 100_000

interface FileToUpload {
  /** Where the file rests on the device, or in the browser's own storage. */
  uri: string
  type?: string | null
  name?: string | null
}

export interface UploadOptions {
  Length?: number | null
  SendType?: number | null
  MimeType?: string | null
  /** Ends the upload when its file is given up. */
  signal?: AbortSignal
  /** The place among the files that are sent together, from 0, and their number. */
  fileIndex?: number
  fileNumber?: number
  timeLimit?: number
  /** The screen itself tells how it went, perhaps another one is on view by then: a failure is reported without a word. */
  isQuiet?: boolean
}

/** `isCutOff`: the connection was lost or too slow, which is no fault of the file or its host. */
type Failed = { type: 'cancelled' | 'error'; isCutOff?: true }
export type UploadResult<Result> = { type: 'completed'; result: Result } | Failed

/** The file host answers with a whole number, which a page may follow; anything but one above 0 is no id. */
function fileID(answer: unknown) {
  const id = Number.parseInt(text(answer) ?? '', 10)
  return id > 0 ? id : undefined
}

/** A picture that has no id or no address can't be found again: it isn't stored. */
const image = record({ ImageID: fileID, Url: (value) => text(value) || undefined }, 'ImageID', 'Url')
export type StoredImage = NonNullable<ReturnType<typeof image>>

/** The address of a stored profile picture, plain or in a record. Hosts also answer with words, which are no picture. */
function pictureAddress(answer: unknown) {
  const address = text(answer) ?? record({ ImageUrl: text })(answer)?.ImageUrl
  return GetNormalisedSource_forFastImage(address)?.uri
}

const readers = {
  [upload_code.attachment]: fileID,
  [upload_code.gallery]: image,
  [upload_code.ProfileImage]: pictureAddress,
}
type StoredFile<Code extends UploadCode> = NonNullable<ReturnType<(typeof readers)[Code]>>

interface FormRequest {
  session: Session
  url: string
  headers: Readonly<Record<string, string>>
  form: FormData
  options: UploadOptions
  onProgress?: (percent: number) => void
}

/** Sends the error report. What the form holds stays out of it, like every credential. */
function report(caller: string, { url, headers, options }: FormRequest, failure: string) {
  const { signal: _, ...told } = options
  const request = JSON.stringify(mask({ method: 'POST', url, options: told, headers }))
  const text = `${caller} \n  options:${request} \n catch error: ${failure}`
  if (options.isQuiet) void sendErrorReport(text)
  else navigate(screensKey.errorReportLightBox, { text })
}

type Sent = { data: unknown; failure?: undefined } | { failure: string }

/** Nothing comes back from a form that was given up. */
const send = ({ url, headers, form, options, onProgress }: FormRequest) =>
  new Promise<Sent | undefined>((resolve) => {
    const { signal, timeLimit = UPLOAD_TIME_LIMIT } = options
    const sending = new XMLHttpRequest()
    const cancel = () => sending.abort()
    let timer: ReturnType<typeof setTimeout> | undefined
    const giveTime = () => {
      clearTimeout(timer)
      timer = setTimeout(() => {
        resolve({ failure: failures.timeout })
        cancel()
      }, timeLimit)
    }
    sending.open('POST', url)
    if (isiOS) sending.timeout = timeLimit // It counts silence, too, and left to itself only a minute of it.
    for (const [name, value] of Object.entries(headers)) sending.setRequestHeader(name, value)
    sending.upload.onprogress = ({ loaded, total }) => {
      giveTime()
      if (total > 0) onProgress?.(Math.round((loaded / total) * 100))
    }
    sending.onabort = () => resolve(undefined)
    sending.onload = () => {
      const isGood = sending.status >= 200 && sending.status < 300
      resolve(
        isGood
          ? { data: parseJson(sending.responseText) ?? sending.responseText }
          : { failure: `status ${sending.status}` },
      )
    }
    sending.onloadend = () => {
      clearTimeout(timer)
      signal?.removeEventListener('abort', cancel)
      resolve({ failure: failures.connection }) // Whatever else has ended it: an iPhone has a time limit of its own.
    }
    signal?.addEventListener('abort', cancel)
    if (signal?.aborted) return resolve(undefined)
    giveTime()
    sending.send(form)
  })

/**
 * Posts a form. It never rejects: a failure has been reported when it answers, unless the connection was lost or too slow, or
 * the teacher has signed out.
 */
async function postForm(caller: string, request: FormRequest): Promise<{ type: 'completed'; data: unknown } | Failed> {
  const { session } = request
  // An address or a credential of the settings may be none; what it says must not reach the report.
  const sent = session.isEnded
    ? undefined
    : await keepAwake(send(request)).catch((): Sent => ({ failure: 'invalid request' }))
  if (!sent || session.isEnded) return { type: upload_response.cancelled }
  if (sent.failure === undefined) return { type: upload_response.completed, data: sent.data }
  if (sent.failure === failures.connection || sent.failure === failures.timeout) {
    return { type: upload_response.error, isCutOff: true }
  }
  report(caller, request, sent.failure)
  return { type: upload_response.error }
}

/** The form's file part. A missing type is taken from the file's ending, a missing name from its address. */
function partOf(file: FileToUpload, MimeType?: string | null) {
  const type =
    file.type || mimeTypeOf(file.uri) || MimeType || mimeTypeOf(file.name ?? '') || 'application/octet-stream'
  return { uri: file.uri, name: file.name || nameOfFile(file.uri), type }
}

/** False: the file is gone, or the browser refuses its store of files. */
const attach = (...part: Parameters<typeof files.appendTo>) => files.appendTo(...part).catch(() => false)

/**
 * Sends a file to the file host. The result is what the host stored: an attachment's id, the record of a picture or
 * the address of a profile picture.
 */
export async function uploadFile<Code extends UploadCode>(
  file: FileToUpload,
  options: UploadOptions,
  code: Code,
  userID: number,
  token: string,
): Promise<UploadResult<StoredFile<Code>>> {
  const session = currentSession()
  const form = new FormData()
  if (!(await attach(form, 'file', partOf(file, options.MimeType)))) return { type: upload_response.error }

  const { fileIndex, fileNumber } = options
  const Message =
    fileIndex === undefined || !fileNumber ? '' : filled(upload_fileCount, { at: fileIndex + 1, count: fileNumber })
  const answer = await postForm('fetcher', {
    session,
    url: HeaderModel.getFileHostUrl(),
    headers: {
      fileSize: String(options.Length ?? ''),
      key: token,
      userID: String(userID),
      code,
      sendType: String(options.SendType ?? ''),
      platformType: String(GetTeacherPlatformType()),
    },
    form,
    options,
    onProgress: (Progress) => UploadProgressListener.send({ Progress, Message }),
  })
  if (answer.type !== upload_response.completed) return answer
  const result = readers[code](answer.data) as StoredFile<Code> | undefined
  return result === undefined ? { type: upload_response.error } : { type: upload_response.completed, result }
}

export type HortelResult = { isError: false; value: unknown; message: string } | { isError: true; message: string }

const relayed = record({
  third_party_res: record({ isSuccess: flag, data: (value) => value, message: text }),
})

/** Sends a voice recording of the web sections through the relay, which forwards it with the teacher's access token. */
export async function uploadFileHortel(
  file: FileToUpload,
  options: UploadOptions,
  accessToken: string,
): Promise<HortelResult> {
  const session = currentSession()
  const failed: HortelResult = { isError: true, message: t(global_uploadError) }
  const url = AppVariable.GetHortelUrl()
  const part = partOf(file, options.MimeType)
  const form = new FormData()
  if (!url || !(await attach(form, 'media', part))) return failed
  form.append('mime_type', part.type)
  form.append('third_party_body', JSON.stringify({ mimeType: part.type }))
  form.append('third_party_header', JSON.stringify({ Authorization: `Bearer ${accessToken}` }))
  form.append('third_party_url', AppVariable.GetHortelThirdPartyUrl() ?? '')
  form.append('directory', AppVariable.GetHortelAssignmentDirectory() ?? '')

  const headers = { Authorization: AppVariable.GetHortelToken() ?? '' }
  const answer = await postForm('fetcherHortel', { session, url, headers, form, options })
  if (answer.type === upload_response.error && answer.isCutOff) return { isError: true, message: t(global_NoInternet) }
  const response = answer.type === upload_response.completed ? relayed(answer.data)?.third_party_res : undefined
  if (!response) return failed
  const { isSuccess, data, message } = response
  return isSuccess
    ? { isError: false, value: data, message: message ?? '' }
    : { isError: true, message: message || failed.message }
}
