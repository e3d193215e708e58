/*
 * Describes the table of settings and sets beside it the names by which they are asked for, with
 * the contacts to fall back on. The description is the source of both the row type and the column
 * names, so a new column is written once. A setting is a row and not a column: a new one needs a
 * further entry in `KEYS` and leaves the table as it is. Two of the default contacts have type 0
 * and two type 1, the same numbers that `TYPEVALUES` gives for public contacts and those of the
 * help box.
 */
import {
  kelvoraEitaaUri,
  kelvoraInstagramUri,
  kelvoraTelegramSupportUri,
  kelvoraTelegramUri,
} from '../../config/constants'
import { describeTable, sameNames, type RowOf } from '../describe'

/** The settings that the server sends, one row for each key. */
export const appVariableTable = describeTable({
  name: 'AppVariable',
  key: 'AppVariableID',
  outlivesSession: true,
  columns: {
    AppVariableID: 'int',
    Key: 'text',
    Title: 'text',
    Description: 'text',
    Value: 'text',
    Status: 'int',
    Type: 'int',
    IsDelete: 'flag',
    UpdateDate: 'text',
    CreateDate: 'text',
  },
})
/**
 * Derived from the description, so code that uses a column after its removal no longer compiles.
 */
export type AppVariableModel = RowOf<typeof appVariableTable>

/**
 * The prefix belongs to the value and not to the property: `KEYS.Keys_HostUrl` gives
 * 'Environment.HostUrl'. `as const` keeps such a text as its own literal type instead of `string`,
 * and makes the object read-only for the compiler. Order matters around the spread: `LOGIN_TYPES`
 * and `KEYS` come after it and would win over a column of the same name.
 */
export const APPVARIABLE = {
  TABLE_NAME: appVariableTable.name,
  ...sameNames(appVariableTable.columns),
  LOGIN_TYPES: { LoginTypes_Cellphone: 'Cellphone', LoginTypes_Email: 'Email' },
  KEYS: {
    Keys_HostUrl: 'Environment.HostUrl',
    Keys_HostFileUrl: 'Environment.HostFileUrl',
    Keys_IsMultiLocale: 'Environment.IsMultiLocale',
    Keys_LocaleList: 'Environment.LocaleList',
    Keys_LoginType: 'Environment.LoginType',
    Keys_HostCoreUrl: 'Environment.HostCoreUrl',
    Keys_HostSsoUrl: 'Environment.HostSsoUrl',
    Keys_HostPanelUrl: 'Environment.HostPanelUrl',
    Keys_HostAppUrl: 'Environment.HostAppUrl',
    Keys_HostReportAppUrl: 'Environment.HostReportAppUrl',
    Keys_HostClUrl: 'Environment.HostClUrl',
    Keys_HostOnlineExamUrl: 'Environment.HostOnlineExamUrl',
    Keys_HostAssignmentUrl: 'Environment.HostAssignmentUrl',
    Keys_HostBriskoUrl: 'Environment.HostBriskoUrl',
    Keys_HostCheckVerisonWebAppUrl: 'Environment.HostCheckVerisonWebAppUrl',
    Keys_HostTamrikTeacherUrl: 'Environment.HostTamrikTeacherUrl',
    Keys_HortelThirdPartyUrl: 'Environment.HortelThirdPartyUrl',
    Keys_HortelAssignmentDirectory: 'Environment.HortelAssignmentDirectory',
    Keys_HortelToken: 'Environment.HortelToken',
    Keys_HortelUrl: 'Environment.HortelUrl',
    Keys_BBBUrlKey: 'Environment.BBBUrlKey',
    Keys_SliderTchrDataList: 'Environment.SliderTchrDataList',
    Keys_SupportCell: 'Environment.SupportCell',
    Keys_ReportPanelParentUrl: 'Environment.ReportPanelParentUrl',
    Keys_ReportPanelTeacherUrl: 'Environment.ReportPanelTeacherUrl',
    Keys_CallCenterAppTeacher: 'Environment.CallCenterAppTeacher',
    Keys_CallCenterAppParent: 'Environment.CallCenterAppParent',
  },
} as const

/** Field names of one contact in the server's list of contacts. */
export const CALL_CENTER_APP_PARAMS = {
  Id: 'Id',
  title: 'title',
  textKey: 'textKey',
  url: 'url',
  iconUrl: 'iconUrl',
  isDefault: 'isDefault',
  type: 'type',
  /** Public contacts stand on the about screen, the others in the help box; callers show nowhere. */
  TYPEVALUES: { public: 0, suppurt: 1, celler: 2 },
} as const

/** The contacts of a server that sends none. */
export const callCenterDefaultList = [
  { url: kelvoraTelegramUri, iconName: 'telegram', iconBackgroundColor: 'colorBlue_v11', type: 0, isStatic: true },
  { url: kelvoraInstagramUri, iconName: 'instagram', iconBackgroundColor: 'colorRed', type: 0, isStatic: true },
  { url: kelvoraEitaaUri, iconName: 'eitaa', iconBackgroundColor: 'colorOrange', type: 1, isStatic: true },
  {
    url: kelvoraTelegramSupportUri,
    iconName: 'telegram',
    iconBackgroundColor: 'colorBlue_v11',
    type: 1,
    isStatic: true,
  },
] as const
