/*
 * Answers requests for files: uploads from teachers, recordings sent through the relay, and
 * downloads. answerFile chooses by host first and then by path. Both kinds of upload read their
 * form with readForm and put the bytes into the service's files, whose name for them becomes the
 * end of the address; a later download looks the file up by that name.
 */
import { Readable } from 'node:stream'

import busboy from 'busboy'

import type { Incoming, Service } from './call'
import { callerOf } from './callers'
import { typeOf } from './files'
import { ownAddress } from './hosts'
import { jsonAnswer, type Answer } from './http'
import { isObject, parsed, textOf } from './json'
import { relayToken } from './world/variables'

/**
 * The text fields of a form and its file; where several files are sent, the one that ends last is
 * kept.
 */
interface Form {
  fields: Record<string, string>
  file?: { name: string; type: string; bytes: Buffer }
}

/**
 * Gives undefined for another content type or a form that can't be read. The header must name the
 * boundary directly after the type.
 */
const readForm = ({ headers, raw }: Incoming) =>
  new Promise<Form | undefined>((resolve) => {
    if (!headers['content-type']?.startsWith('multipart/form-data; boundary=')) return resolve(undefined)
    const form: Form = { fields: {} }
    const reader = busboy({ headers, defParamCharset: 'utf8' })
    reader.on('field', (name: string, value: string) => (form.fields[name] = value))
    reader.on('file', (field: string, stream: Readable, { filename = '', mimeType }: busboy.FileInfo) => {
      const parts: Buffer[] = []
      stream.on('data', (part: Buffer) => parts.push(part))
      stream.on('end', () => {
        // The file's field is also entered among the texts: a part "file" with the name "a.png"
        // gives fields.file = "a.png", which takeUpload checks for.
        form.fields[field] = filename
        form.file = { name: filename, type: mimeType, bytes: Buffer.concat(parts) }
      })
    })
    // "close" comes once the whole form has been read, so the file is complete by then. After an
    // error it changes nothing, since a promise settles only once.
    reader.on('close', () => resolve(form))
    reader.on('error', () => resolve(undefined))
    Readable.from(raw).pipe(reader)
  })

/** The kinds of files as records number them: document, PDF, sound, picture, video, text. */
const extensionTypeOf = (type: string) =>
  type === 'application/pdf'
    ? 3
    : type.startsWith('audio/')
      ? 4
      : type.startsWith('image/')
        ? 5
        : type.startsWith('video/')
          ? 6
          : type.startsWith('text/')
            ? 7
            : /word|excel|sheet|presentation|powerpoint/.test(type)
              ? 1
              : 0

/** What an upload was for. */
const codes = { attachment: '84', picture: '59', profile: '38' }

/**
 * Takes a file from a signed-in teacher; the code header decides what is recorded and answered. A
 * profile picture gives only its address, a picture an Image row with id and address, an
 * attachment the bare id of its row.
 */
async function takeUpload(request: Incoming, { data, files }: Service): Promise<Answer> {
  const caller = callerOf(request.headers, data)
  if (caller?.kind !== 'teacher') return { status: 401 }
  const { file, fields } = (await readForm(request)) ?? { fields: {} }
  // The file must have come in a form whose field is called "file".
  if (!file || fields.file === undefined) return { status: 400 }

  const Url = `${ownAddress}/files/${files.add(file.name, file.bytes)}`
  if (request.headers.code === codes.profile) return jsonAnswer(Url)
  if (request.headers.code === codes.picture) {
    // No smaller picture is made; the thumbnail has the same address.
    const image = data.insert('Image', { Name: file.name, Url, ThumbUrl: Url })
    return jsonAnswer({ ImageID: image.ImageID, Url })
  }
  if (request.headers.code !== codes.attachment) return { status: 400 }
  // The kind follows the type that the sender declared for the part, not the file's name:
  // application/pdf gives 3, application/msword 1, application/zip 0.
  const attachment = data.insert('Attachment', {
    CreatorUserID: caller.userID,
    Name: file.name,
    Url,
    Length: file.bytes.length,
    ExtensionType: extensionTypeOf(file.type),
    MimeType: file.type,
    Status: 0,
  })
  return jsonAnswer(attachment.AttachmentID)
}

/** The relay takes recordings for the web sections and tells what the service behind it answered. */
async function takeRecording(request: Incoming, { data, files }: Service): Promise<Answer> {
  // This token belongs to the relay itself; the user's own one travels inside the form.
  if (request.headers.authorization !== relayToken) return { status: 401 }
  const { file, fields } = (await readForm(request)) ?? { fields: {} }
  const header = parsed(fields.third_party_header ?? '')
  // The field holds headers as JSON text: {"Authorization":"Bearer abc"} gives "abc".
  const bearer = textOf(isObject(header) ? header.Authorization : '').replace('Bearer ', '')
  // Refusals have the same shape as successes and differ in isSuccess, message and the null data.
  const answer = (isSuccess: boolean, message: string, value: object | null = null) =>
    jsonAnswer({ third_party_res: { isSuccess, data: value, message } })
  if (data.present('Session', { AccessToken: bearer }).length === 0) return answer(false, 'اجازهٔ بارگذاری ندارید.')
  if (!file || file.bytes.length === 0) return answer(false, 'پرونده‌ای نرسید.')
  const url = `${ownAddress}/files/${files.add(file.name, file.bytes)}`
  return answer(true, 'صدای شما ذخیره شد.', { name: file.name, mimeType: fields.mime_type, url })
}

export async function answerFile(request: Incoming, service: Service): Promise<Answer> {
  if (request.host === 'relay') return request.method === 'POST' ? takeRecording(request, service) : { status: 404 }
  if (request.path === 'GetFile.aspx') return request.method === 'POST' ? takeUpload(request, service) : { status: 405 }
  // Names arrive percent-encoded in the path.
  const file = service.files.get(decodeURIComponent(request.path))
  if (!file) return { status: 404 }
  // An uploaded page must not run as a part of the application, which may be served from the same address.
  const headers = { 'Cache-Control': 'public, max-age=86400', 'Content-Security-Policy': 'sandbox' }
  return { type: file.type || typeOf(request.path), headers, body: file.bytes }
}
