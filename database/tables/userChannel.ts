/*
 * Describes a table that the wipe at a session's end leaves in place, because outlivesSession
 * keeps it out of the contents to empty.
 */
import { describeTable, type RowOf } from '../describe'

/** The messenger channels whose push topics this device follows. */
export const userChannelTable = describeTable({
  name: 'UserChannel',
  key: 'ChannelId',
  outlivesSession: true,
  columns: { ChannelId: 'int', IsDelete: 'flag', UpdateDate: 'text' },
})
export type UserChannelModel = RowOf<typeof userChannelTable>

/**
 * UserChannelID stands for the column ChannelId; the two names differ.
 */
export const USER_CHANNEL = {
  TABLE_NAME: userChannelTable.name,
  UserChannelID: 'ChannelId',
  IsDelete: 'IsDelete',
  UpdateDate: 'UpdateDate',
} as const
