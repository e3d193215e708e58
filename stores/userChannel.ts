import { DateOfOrigin2 } from '../config/constants'
import { db } from '../database/db'
import { downloadedKind } from './common/kinds'

/** The messenger channels whose push topics this device follows. */
export const UserChannel = {
  Insert: downloadedKind('UserChannel').Insert,

  /** From when on to ask for channels. After a sign-out that is the beginning, so that every topic is joined again. */
  GetLastDate: () => db.GetLast('UserChannel', 'UpdateDate')?.UpdateDate?.replace(' ', 'T') ?? DateOfOrigin2,

  GetChannels: () => db.live('UserChannel'),
}
