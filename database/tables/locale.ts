/** A language that the server offers, as it stands in the server's settings. No table holds it. */
export interface LocaleModel {
  LocaleConfigID: number
  /** The language's code, in any letter case. */
  Name?: string | null
  Type?: number | null
  IsDelete: boolean
  IsDefaulted: boolean
  IsRTL: boolean
  ImageUrl?: string | null
  CreateDate?: string | null
  UpdateTime?: string | null
}

export const LOCALE = {
  TABLE_NAME: 'Locale',
  LocaleID: 'LocaleConfigID',
  Name: 'Name',
  Type: 'Type',
  IsDelete: 'IsDelete',
  IsDefaulted: 'IsDefaulted',
  IsRTL: 'IsRTL',
  ImageUrl: 'ImageUrl',
  CreateDate: 'CreateDate',
  UpdateTime: 'UpdateTime',
} as const
