/*
 * Guards the way to the file chooser and turns its answer into messages. A request has to pass the
 * storage permission, the shared canClickAction flag and the check for an open batch, in this
 * order, before the chooser opens. The chooser answers through one of two callbacks, and both
 * raise the flag again before they pass the answer on. What is sent is a list of contents, each
 * with an ExtensionType and the media it belongs to.
 */
import { recordSoundName, recordVoiceMimeType } from '../../../config/constants'
import { screensKey } from '../../../config/routes'
import { navigate } from '../../../navigation/navigation'
import { files } from '../../../platform/files'
import { isBatchOpen, tellThatFilesAreSent } from '../../../server/messenger/batch'
import { sendMessages } from '../../../server/messenger/sending'
import type { Addressee } from '../../../stores/unsentMessage'
import { global_permission_storage_error } from '../../../texts/keys'
import { allowedFiles, FILE_TYPES, type FileRecord, type NoChoice, type VoiceRecord } from '../../../utils/files'
import { RequestPermissionStorage } from '../../../utils/permissions'
import { processFlags } from '../../../utils/processFlags'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'

const mediaOf = ({ res, fileInfo: { sendType } }: FileRecord) => ({ ...res, sendType })

async function sendVoice(to: Addressee, { voiceUri, sendType }: VoiceRecord) {
  // The answer holds the recording's URI but no size, so the size is looked up first; a result
  // without one counts as 0.
  const { size = 0 } = await files.look(voiceUri)
  const MediaRes = { name: recordSoundName, uri: voiceUri, size, type: recordVoiceMimeType, sendType }
  sendMessages(to, [{ ExtensionType: FILE_TYPES.AUDIO, MediaRes }])
}

/**
 * Compared with false itself, not just tested for being falsy: an answer whose isChooseFile is
 * undefined is neither voice nor file, and sendOne then sends nothing.
 */
const isVoice = (answer: FileRecord | VoiceRecord | NoChoice): answer is VoiceRecord => answer.isChooseFile === false
const isFile = (answer: FileRecord | VoiceRecord | NoChoice): answer is FileRecord => answer.isChooseFile === true

function sendOne(to: Addressee, answer: FileRecord | VoiceRecord | NoChoice) {
  if (isVoice(answer)) return void sendVoice(to, answer)
  if (!isFile(answer)) return
  sendMessages(
    to,
    allowedFiles([answer]).map((file) => ({ ExtensionType: FILE_TYPES.DOCUMENT, MediaRes: mediaOf(file) })),
  )
}

function sendPictures(to: Addressee, chosen: readonly FileRecord[]) {
  const pictures = allowedFiles(chosen)
  // Index and total count what allowedFiles has left, not what was chosen: if 3 of 5 pictures
  // remain, they carry fileIndex 0, 1 and 2, each with fileNumber 3.
  const contents = pictures.map((picture, fileIndex) => ({
    ExtensionType: FILE_TYPES.IMAGE,
    MediaRes: mediaOf(picture),
    fileIndex,
    fileNumber: pictures.length,
  }))
  if (contents.length > 0) sendMessages(to, contents)
}

const mayOpenChooser = (isAllowed: boolean) => void (processFlags.messageDetail = { canClickAction: isAllowed })

/** Lets the teacher choose pictures, a document, a new photo or a voice note, and sends it to the conversation. */
export async function attach(to: Addressee) {
  if (!(await RequestPermissionStorage())) {
    SnackBars.show(snackBarTypes.error, global_permission_storage_error)
    return
  }
  // Tested after the permission has been awaited, with no further await before the flag is
  // lowered. Of two quick taps that both wait for the permission, the second therefore finds the
  // flag false and opens no second chooser.
  if (!processFlags.messageDetail.canClickAction) return
  if (isBatchOpen(to.MessengerID)) return tellThatFilesAreSent()
  mayOpenChooser(false)
  navigate(screensKey.ChooseFileLightBox, {
    isImage: true,
    isDocument: true,
    isRecordVoice: true,
    isShowCamera: true,
    isMultiFile: true,
    isCompress: true,
    onGoBack(answer) {
      mayOpenChooser(true)
      sendOne(to, answer)
    },
    onGoBackMultiFile(answer) {
      mayOpenChooser(true)
      sendPictures(to, answer)
    },
  })
}
