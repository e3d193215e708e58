import { prepare } from '../../../components/lightBoxes/chosenFiles'
import { recordSoundName, recordVoiceMimeType } from '../../../config/constants'
import { screensKey } from '../../../config/routes'
import { navigate } from '../../../navigation/navigation'
import { files } from '../../../platform/files'
import { keyValueStore } from '../../../platform/keyValueStore'
import { lostPhoto } from '../../../platform/pickers'
import { isBatchOpen, tellThatFilesAreSent } from '../../../server/messenger/batch'
import { sendMessages } from '../../../server/messenger/sending'
import { isSignedIn, store } from '../../../state/store'
import type { Addressee } from '../../../stores/unsentMessage'
import { global_file_error, global_permission_storage_error } from '../../../texts/keys'
import {
  allowedFiles,
  FILE_TYPES,
  sendType,
  type FileRecord,
  type NoChoice,
  type VoiceRecord,
} from '../../../utils/files'
import { RequestPermissionStorage } from '../../../utils/permissions'
import { processFlags } from '../../../utils/processFlags'
import { flag, number, parseJson, record, text } from '../../../utils/reading'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'

const mediaOf = ({ res, fileInfo: { sendType } }: FileRecord) => ({ ...res, sendType })

async function sendVoice(to: Addressee, { voiceUri, sendType }: VoiceRecord) {
  const { size = 0 } = await files.look(voiceUri)
  const MediaRes = { name: recordSoundName, uri: voiceUri, size, type: recordVoiceMimeType, sendType }
  sendMessages(to, [{ ExtensionType: FILE_TYPES.AUDIO, MediaRes }])
}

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

/** The first picture of the choice becomes the newest message. */
function sendPictures(to: Addressee, chosen: readonly FileRecord[]) {
  const pictures = allowedFiles(chosen)
  const contents = pictures.map((picture, fileIndex) => ({
    ExtensionType: FILE_TYPES.IMAGE,
    MediaRes: mediaOf(picture),
    fileIndex,
    fileNumber: pictures.length,
  }))
  if (contents.length > 0) sendMessages(to, contents.reverse())
}

/** Whom the photo is for that is being taken. */
const photoKey = 'photoFor'
const readPhotoNote = record(
  {
    userID: number,
    to: record(
      { MessengerID: number, Type: number, isChannel: flag, Name: text, ImageUrl: text },
      'MessengerID',
      'isChannel',
    ),
  },
  'to',
)
const notePhoto = (to: Addressee) =>
  keyValueStore.set(photoKey, JSON.stringify({ userID: store.getState().userData.userID, to }))

/** Sends the photo that the camera gave after Android had ended the application behind it. */
export async function sendLostPhoto() {
  const note = readPhotoNote(parseJson(keyValueStore.get(photoKey) ?? ''))
  if (!note) return
  keyValueStore.remove(photoKey)
  if (!isSignedIn() || note.userID !== store.getState().userData.userID) return
  try {
    const photo = await lostPhoto()
    if (photo) sendOne(note.to, await prepare(photo, { sendType: sendType.sendDirectPhoto }))
  } catch {
    SnackBars.show(snackBarTypes.error, global_file_error)
  }
}

const mayOpenChooser = (isAllowed: boolean) => void (processFlags.messageDetail = { canClickAction: isAllowed })

/** Lets the teacher choose pictures, a document, a new photo or a voice note, and sends it to the conversation. */
export async function attach(to: Addressee) {
  if (!(await RequestPermissionStorage())) {
    SnackBars.show(snackBarTypes.error, global_permission_storage_error)
    return
  }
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
    onCamera: (isOpen) => (isOpen ? notePhoto(to) : keyValueStore.remove(photoKey)),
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
