import { db } from '../database/db'
import type { Row } from '../database/tables'
import { FILE_TYPES, presentAddress, sendType, type ChosenFile, type SendType } from '../utils/files'
import { tryToStore } from './common/saving'

/** Whom a message goes to: what the service needs to know, and what the lists show. */
export interface Addressee {
  readonly MessengerID: number
  readonly Type?: number
  /** It goes to all members of a channel. */
  readonly isChannel: boolean
  readonly Name?: string
  readonly ImageUrl?: string
}

/** A message that waits on this device, whatever becomes of the application. */
export interface WaitingMessage {
  readonly RandomSaveID: number
  readonly to: Addressee
  readonly Content?: string
  readonly ExtensionType: number
  readonly CreateDate: string
  readonly MediaRes?: ChosenFile & { readonly sendType: SendType }
  /**
   * Once it was posted it may have arrived without an answer: above this id, with one of these files, and not as one of those
   * that answer other messages of the same words.
   */
  readonly posted?: { readonly above: number; readonly files: readonly number[]; readonly others: readonly number[] }
}

const sendTypes: readonly SendType[] = Object.values(sendType)

function fileOf({ Uri, Name = '', MimeType = '', Length = 0, SendType }: Row<'UnsentMessage'>) {
  const kind = sendTypes.find((known) => known === SendType) ?? sendType.sendFile
  return Uri ? { uri: presentAddress(Uri), name: Name, type: MimeType, size: Length, sendType: kind } : undefined
}

function read(row: Row<'UnsentMessage'>): WaitingMessage[] {
  const { RandomSaveID, MessengerID, Type, IsChanel = false, ConversationName, ImageUrl, Content } = row
  const { ExtensionType = FILE_TYPES.TEXT, CreateDate = '', PostedAbove, PostedFiles = [], OtherAnswers = [] } = row
  if (MessengerID === undefined) return []
  const to = { MessengerID, Type, isChannel: IsChanel, Name: ConversationName, ImageUrl }
  const posted =
    PostedAbove === undefined ? undefined : { above: PostedAbove, files: PostedFiles, others: OtherAnswers }
  return [{ RandomSaveID, to, Content, ExtensionType, CreateDate, MediaRes: fileOf(row), posted }]
}

const write = ({ RandomSaveID, to, Content, ExtensionType, CreateDate, MediaRes: file, posted }: WaitingMessage) => ({
  RandomSaveID,
  MessengerID: to.MessengerID,
  Type: to.Type,
  IsChanel: to.isChannel,
  ConversationName: to.Name,
  ImageUrl: to.ImageUrl,
  Content,
  ExtensionType,
  CreateDate,
  Uri: file?.uri,
  Name: file?.name,
  MimeType: file?.type,
  Length: file?.size,
  SendType: file?.sendType,
  // A refusal takes them back.
  PostedAbove: posted?.above ?? null,
  PostedFiles: posted?.files ?? null,
  OtherAnswers: posted?.others ?? null,
})

/** What the messenger has to send outlives the application here; `server/messenger` works with it. */
export const UnsentMessages = {
  GetAll: () => db.query('UnsentMessage').flatMap(read),
  /** False when the device has no room for them, which the teacher has been told then. */
  Store: (messages: readonly WaitingMessage[]) =>
    tryToStore(() => void db.InsertItems('UnsentMessage', messages.map(write))),
  Delete: (RandomSaveID: number) =>
    tryToStore(() => {
      const row = db.get('UnsentMessage', RandomSaveID)
      if (row) db.DeleteItems('UnsentMessage', [row])
    }),
}
