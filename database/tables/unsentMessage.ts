import { describeTable } from '../describe'

/**
 * The chat messages that the service hasn't confirmed. Their chats send them, not the synchronisation; what the lists show of
 * a conversation stands beside each, for without a connection nobody else tells it.
 */
export const unsentMessageTable = describeTable({
  name: 'UnsentMessage',
  key: 'RandomSaveID',
  columns: {
    RandomSaveID: 'int',
    MessengerID: 'int',
    Type: 'int',
    IsChanel: 'bool',
    ConversationName: 'text',
    ImageUrl: 'text',
    Content: 'text',
    ExtensionType: 'int',
    CreateDate: 'text',
    Uri: 'text',
    Name: 'text',
    MimeType: 'text',
    Length: 'int',
    SendType: 'int',
    /** What may have arrived without an answer is looked for above this message, with one of these files. */
    PostedAbove: 'int',
    PostedFiles: 'ids',
    OtherAnswers: 'ids',
    /** Never true: so a wipe that spares unsent work spares these, too. */
    IsSync: 'flag',
  },
})
