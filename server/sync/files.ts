import { isiOS } from '../../config/platform'
import { screensKey } from '../../config/routes'
import type { AttachmentModel } from '../../database/tables/attachment'
import { navigate } from '../../navigation/navigation'
import { Attachment } from '../../stores/attachment'
import { prepareUpload } from '../../stores/common/uploads'
import { global_NoInternet } from '../../texts/keys'
import { t } from '../../texts/translator'
import { findKeptFile, nameOfFile, sendType } from '../../utils/files'
import { upload_code, upload_response, uploadFile } from '../fileHost'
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
export async function upload(
  file: AttachmentModel,
  userID: number,
  token: string,
  signal?: AbortSignal,
): Promise<StepResult> {
  const uri = isiOS ? await findKeptFile(file) : file.Uri
  if (!uri) return { isError: true }
  const { records, store } = prepareUpload('Attachment', [file])
  if (records.length === 0) return { isError: false } // Taken back since it was listed.
  const { ClientAttachmentID, Name, MimeType, Length } = file
  const answer = await uploadFile(
    { uri, name: Name, type: MimeType },
    { Length, SendType: sendType.sendFile, signal },
    upload_code.attachment,
    userID,
    token,
  )
  UploadProgressListener.send({ Progress: 100, Message: '' }) // Well or not: nothing of this file is under way any more.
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

/** All waiting files, as one step of a greater run. */
export async function uploadData(run: Run, userID: number, token: string) {
  const results: StepResult[] = []
  for (const file of Attachment.GetNotSynced()) {
    if (isOver(run)) break
    results.push(await upload(file, userID, token, run.files.signal))
  }
  return { ...together(results), isHeld: run.files.signal.aborted }
}

/** All waiting files, each with a row of its own. */
export async function uploadFiles(userID: number, token: string) {
  const files = Attachment.GetNotSynced()
  const run = startRun(files.length, SyncAttachmentListener)
  await runAlone(run, async () => {
    for (const file of files) {
      await runStep(run, convertAttachmentToDataType(file), () => upload(file, userID, token, run.files.signal))
    }
  })
  if (run.files.signal.aborted) SyncAttachmentListener.forget() // They go with the next run.
  RefreshDataListener.send()
}
