import { describeTable, fieldNames, type ToStoreOf, type RowOf } from '../describe'

/** The signed-in teacher. The access token is no column: it rests in the device's secure store. */
export const userTable = describeTable({
  name: 'User',
  key: 'UserID',
  columns: {
    UserID: 'int',
    FK_ProfileImageID: 'int',
    FirstName: 'text',
    LastName: 'text',
    Username: 'text',
    Email: 'text',
    ImageUrl: 'text',
    Cellphone: 'text',
    IsDeleted: 'flag',
    UpdateDate: 'text',
    CreateDate: 'text',
    SchoolIDs: 'ids',
  },
})
export type UserModel = RowOf<typeof userTable>

/** The teacher as the server tells of them and the application's state keeps them, with what no table holds. */
export type UserRow = ToStoreOf<typeof userTable> & {
  Token?: string
  Type?: number
  DefaultLocale?: string
  /** The service's host for this account, where it names one. */
  CurrentHostUrl?: string
}

export const userType = { Student: 0, Parent: 1, Adviser: 2, Teacher: 3, None: 4, Personal: 5 } as const

export const USER = {
  TABLE_NAME: userTable.name,
  ...fieldNames(userTable.columns),
  TOKEN: 'Token',
  SCHOOLLIST: 'SchoolList',
  userType,
} as const
