import type { PushMessage } from '../platform/pushMessage'
import { readNotifMessage } from '../utils/chatRecords'
import { parseJson, text } from '../utils/reading'

/** The chat message in a push; nothing where it holds none that can be read. */
export const chatMessageOf = ({ data }: PushMessage) => readNotifMessage(parseJson(text(data?.JsonData) ?? ''))
