import { isiOS } from '../../config/platform'
import { screensKey } from '../../config/routes'
import { db } from '../../database/db'
import type { AttachmentModel } from '../../database/tables/attachment'
import { navigate } from '../../navigation/navigation'
import { Attachment } from '../../stores/attachment'
import { prepareUpload } from '../../stores/common/uploads'
import { global_NoInternet } from '../../texts/keys'
import { t } from '../../texts/translator'
import { findKeptFile, nameOfFile, sendType } from '../../utils/files'
import { upload_code, upload_response, uploadFile } from '../fileHost'
import { currentSession, type Session } from '../session'
import { RefreshDataListener, state, SyncAttachmentListener, UploadProgressListener, type DataType } from './progress'
import { isOver, runAlone, startRun, type Run } from './runs'
import { runStep, together, type StepResult } from './steps'

/** A file's row in a progress list. */
export const convertAttachmentToDataType = (file: AttachmentModel): DataType => ({
  DataTypeID: file.ClientAttachmentID,
  Name: file.Name || nameOfFile(file.Uri),
  ExtensionType: file.ExtensionType ?? undefined,
  State: state.normal,
  Progress: 0,
})

/** Sends one file; the id that the file host gives it also reaches the links that name the file. */
export async function upload(file: AttachmentModel, userID: number, token: string): Promise<StepResult> {
  const uri = isiOS ? await findKeptFile(file) : file.Uri
  if (!uri) return { isError: true }
  const { records, store } = prepareUpload('Attachment', [file])
  if (records.length === 0) return { isError: false } // Taken back since it was listed.
  const { ClientAttachmentID, Name, MimeType, Length } = file
  const sending = new AbortController()
  const stop = db.subscribe(['Attachment'], () => {
    if (!Attachment.GetByClientAttachmentID(ClientAttachmentID)) sending.abort()
  })
  const answer = await uploadFile(
    { uri, name: Name, type: MimeType },
    { Length, SendType: sendType.sendFile, signal: sending.signal },
    upload_code.attachment,
    userID,
    token,
  ).finally(stop)
  UploadProgressListener.send({ Progress: 100, Message: '' }) // Well or not: nothing of this file is under way any more.
  if (sending.signal.aborted) return { isError: false } // Taken back on its way.
  if (answer.type !== upload_response.completed) {
    return { isError: true, message: answer.isCutOff && t(global_NoInternet) }
  }
  try {
    store([{ ClientAttachmentID, AttachmentID: answer.result }])
    return { isError: false }
  } catch (error) {
    // The next files still go out; this one goes again with the next run.
    const headers = JSON.stringify({ fileSize: String(Length ?? ''), code: upload_code.attachment })
    navigate(screensKey.errorReportLightBox, {
      text: `upload methods catch\noptions: {}\nheaders: ${headers}\ncatch error: ${String(error)}`,
    })
    return { isError: true }
  }
}

/** The files on their way, by their device ids. What an earlier session has begun stores nothing, and is sent anew. */
const onTheirWay = new WeakMap<Session, Map<number, Promise<StepResult>>>()

export const isFileOnItsWay = () => !!onTheirWay.get(currentSession())?.size

/** A run that gives way leaves its file on its way: whoever sends that next waits for the same upload. */
async function uploadIn({ session, round: { signal } }: Run, file: AttachmentModel, userID: number, token: string) {
  const held: StepResult = { isError: true, isHeld: true }
  if (signal.aborted) return held
  const id = file.ClientAttachmentID
  const uploads = onTheirWay.get(session) ?? new Map<number, Promise<StepResult>>()
  onTheirWay.set(session, uploads)
  const sent = uploads.get(id) ?? upload(file, userID, token).finally(() => uploads.delete(id))
  uploads.set(id, sent)
  return Promise.race([sent, new Promise<StepResult>((end) => signal.addEventListener('abort', () => end(held)))])
}

/** All waiting files but those tried already, as one step of a greater run; also files that are chosen meanwhile. */
export async function uploadData(run: Run, userID: number, token: string, tried = new Set<number>()) {
  const results: StepResult[] = []
  const next = () => Attachment.GetNotSynced().find(({ ClientAttachmentID }) => !tried.has(ClientAttachmentID))
  for (let file = next(); file && !isOver(run); file = next()) {
    tried.add(file.ClientAttachmentID)
    results.push(await uploadIn(run, file, userID, token))
  }
  return { ...together(results), isHeld: run.round.signal.aborted }
}

/** All waiting files, each with a row of its own. */
export async function uploadFiles(userID: number, token: string) {
  const files = Attachment.GetNotSynced()
  const run = startRun(files.length, SyncAttachmentListener)
  await runAlone(run, async () => {
    for (const file of files) {
      await runStep(run, convertAttachmentToDataType(file), () => uploadIn(run, file, userID, token))
    }
  })
  if (run.round.signal.aborted) SyncAttachmentListener.forget() // They go with the next run.
  RefreshDataListener.send()
}
