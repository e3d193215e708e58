/** The kinds of files, as the service numbers them. */
export const FILE_TYPES = {
  OTHER: 0,
  DOCUMENT: 1,
  PDF: 3,
  AUDIO: 4,
  IMAGE: 5,
  VIDEO: 6,
  TEXT: 7,
  URL: 8,
} as const

/** The largest file that is sent, in bytes. */
export const maxFileSize = 104857602

/** How a file to send was obtained. */
export const sendType = { sendFile: 1, sendDirectPhoto: 2, sendVoice: 3, sendPhoto: 4 } as const

export type SendType = (typeof sendType)[keyof typeof sendType]

/** The field names of a file in the form that uploads take. */
export const sending_image_model = { name: 'name', uri: 'uri', size: 'size', type: 'type' } as const

export interface ChosenFile {
  name: string
  uri: string
  size: number
  type: string
}

/** A file that the teacher has chosen or taken a picture of. */
export interface FileRecord {
  fileInfo: { uri: string; mimeType: string; fileSize: number; sendType: SendType; name: string }
  res: ChosenFile
  isRecord: false
  isChooseFile: true
  isDocumentPickerFile: boolean
}

/** A voice note. It reaches the same callbacks as a chosen file. */
export interface VoiceRecord {
  voiceUri: string
  isChooseFile: false
  isChooseSound: true
  sendType: typeof sendType.sendVoice
}

/** The answer of a chooser that was left without a choice. */
export type NoChoice = Record<string, never>
