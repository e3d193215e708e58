import { briskoHostUrl, supportCell } from '../config/constants'
import { db } from '../database/db'
import { where } from '../database/filter'
import type { Draft } from '../database/tables'
import { APPVARIABLE } from '../database/tables/appVariable'
import { secureAddress } from '../utils/secureAddress'

const keys = APPVARIABLE.KEYS

/** A picture on the home screen and the page that it leads to. */
export interface Banner {
  readonly Img?: string
  readonly Title?: string
  readonly Link?: string
  readonly PositionType?: number
}

/** A way to reach the makers of the application. */
export interface SupportContact {
  readonly Id?: number
  readonly title?: string
  readonly textKey?: string
  readonly url?: string
  readonly iconUrl?: string
  readonly isDefault?: boolean
  readonly type?: number
}

const text = (value: unknown) => (typeof value === 'string' ? value : undefined)
const number = (value: unknown) => (typeof value === 'number' ? value : undefined)
const isObject = (value: unknown): value is Readonly<Record<string, unknown>> =>
  typeof value === 'object' && value !== null

const GetByKey = (key: string) => db.isExist('AppVariable', where`Key = ${key} and IsDelete != true`)
const GetValidUrl = (key: string) => GetByKey(key)?.Value || undefined

/** The service may still name an address with http. What is no address of the web counts as missing. */
function address(key: string) {
  const value = GetValidUrl(key)
  return value && /^https?:\/\/[^\s/]/i.test(value) ? secureAddress(value) : undefined
}

/** The entries of a setting that holds a list as JSON. */
function entries(key: string) {
  try {
    const value: unknown = JSON.parse(GetValidUrl(key) ?? 'null')
    return Array.isArray(value) ? value.filter(isObject) : undefined
  } catch {
    return undefined // Not JSON: as good as no setting.
  }
}

/** The settings that the service keeps for this application. They outlive a sign-out and serve a start without a network. */
export const AppVariable = {
  InsertList: (records: readonly Draft<'AppVariable'>[]) => db.InsertItems('AppVariable', records),
  DeleteTable: () => db.DeleteRow('AppVariable'),

  /** Takes over the whole list of the service. Without a usable setting in it, the stored ones stay. */
  ReplaceAll(records: readonly Draft<'AppVariable'>[]) {
    const usable = records.filter(({ AppVariableID, Key }) => AppVariableID && Key)
    if (usable.length === 0) return
    db.write(() => {
      AppVariable.DeleteTable()
      AppVariable.InsertList(usable)
    })
  },

  GetByKey,
  /** The value of a setting; an empty one counts as missing. */
  GetValidUrl,

  GetHostUrl: () => address(keys.Keys_HostUrl),
  GetHostFileUrl: () => address(keys.Keys_HostFileUrl),
  GetHostCoreUrl: () => address(keys.Keys_HostCoreUrl),
  GetHostSsoUrl: () => address(keys.Keys_HostSsoUrl),
  GetHostReportAppUrl: () => address(keys.Keys_HostReportAppUrl),
  GetHostOnlineExamUrl: () => address(keys.Keys_HostOnlineExamUrl),
  GetHostAssignmentUrl: () => address(keys.Keys_HostAssignmentUrl),
  GetHostTamrikUrl: () => address(keys.Keys_HostTamrikTeacherUrl),
  GetHostReportPanelTeacherUrl: () => address(keys.Keys_ReportPanelTeacherUrl),
  GetHostCheckVersionWebAppUrl: () => address(keys.Keys_HostCheckVerisonWebAppUrl),
  GetHostBriskoUrl: () => address(keys.Keys_HostBriskoUrl) ?? briskoHostUrl,
  /** A message of a page that holds this text opens in the browser outside. */
  GetBBBUrlKey: () => GetValidUrl(keys.Keys_BBBUrlKey),

  GetHortelUrl: () => address(keys.Keys_HortelUrl),
  GetHortelThirdPartyUrl: () => address(keys.Keys_HortelThirdPartyUrl),
  GetHortelAssignmentDirectory: () => GetValidUrl(keys.Keys_HortelAssignmentDirectory),
  GetHortelToken: () => GetValidUrl(keys.Keys_HortelToken),

  GetLoginType: () => GetValidUrl(keys.Keys_LoginType),
  /** The offered languages, as JSON text. */
  GetLocaleList: () => GetValidUrl(keys.Keys_LocaleList),
  GetSupportCellKey: () => GetValidUrl(keys.Keys_SupportCell) ?? supportCell,

  GetSliderTchrDataList: () =>
    entries(keys.Keys_SliderTchrDataList)?.map(
      ({ Img, Title, Link, PositionType }): Banner => ({
        Img: text(Img),
        Title: text(Title),
        Link: text(Link),
        PositionType: number(PositionType),
      }),
    ),
  GetCallCenterAppTeacher: () =>
    entries(keys.Keys_CallCenterAppTeacher)?.map(
      ({ Id, title, textKey, url, iconUrl, isDefault, type }): SupportContact => ({
        Id: number(Id),
        title: text(title),
        textKey: text(textKey),
        url: text(url),
        iconUrl: text(iconUrl),
        isDefault: isDefault === true,
        type: number(type),
      }),
    ),
}
