import { briskoHostUrl, supportCell } from '../config/constants'
import { db } from '../database/db'
import type { ToStore } from '../database/tables'
import { APPVARIABLE } from '../database/tables/appVariable'
import { flag, listOf, number, parseJson, record, text } from '../utils/reading'
import { secureAddress } from '../utils/secureAddress'

const keys = APPVARIABLE.KEYS

/** A picture on the home screen and the page that it leads to. */
const banner = record({ Img: text, Title: text, Link: text, PositionType: number })

/** A way to reach the makers of the application. */
const contact = record({
  Id: number,
  title: text,
  textKey: text,
  url: text,
  iconUrl: text,
  isDefault: flag,
  type: number,
})

const GetByKey = (key: string) => db.live('AppVariable', { Key: key })[0]
const GetValidUrl = (key: string) => GetByKey(key)?.Value || undefined

/** The service may still name an address with http. What is no address of the web counts as missing. */
function address(key: string) {
  const value = GetValidUrl(key)
  return value && /^https?:\/\/[^\s/]/i.test(value) ? secureAddress(value) : undefined
}

const hostOf = (url = '') => /^https?:\/\/([^/?#]+)/i.exec(url)?.[1]?.toLowerCase()

/** The settings that name a host of the service. */
const hosts = [
  keys.Keys_HostReportAppUrl,
  keys.Keys_HostOnlineExamUrl,
  keys.Keys_HostAssignmentUrl,
  keys.Keys_HostTamrikTeacherUrl,
  keys.Keys_ReportPanelTeacherUrl,
  keys.Keys_HostCheckVerisonWebAppUrl,
  keys.Keys_HostAppUrl,
  keys.Keys_HostUrl,
]

/** The settings that the service keeps for this application. They outlive a sign-out and serve a start without a network. */
export const AppVariable = {
  InsertList: (records: readonly ToStore<'AppVariable'>[]) => db.InsertItems('AppVariable', records),
  DeleteTable: () => db.DeleteRow('AppVariable'),

  /** Takes over the whole list of the service. Without a usable setting in it, the stored ones stay. */
  ReplaceAll(records: readonly ToStore<'AppVariable'>[]) {
    const usable = records.filter(({ AppVariableID, Key }) => AppVariableID && Key)
    if (usable.length === 0) return
    db.write(() => {
      AppVariable.DeleteTable()
      AppVariable.InsertList(usable)
    })
  },

  /** Whether any setting of the service is here. */
  HasCome: () => db.live('AppVariable').length > 0,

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

  /** Whether an address leads to the service itself. Only its pages may hear who the teacher is. */
  isOfService(url: string) {
    const host = hostOf(url)
    return host !== undefined && hosts.some((key) => hostOf(address(key)) === host)
  },

  GetHortelUrl: () => address(keys.Keys_HortelUrl),
  GetHortelThirdPartyUrl: () => address(keys.Keys_HortelThirdPartyUrl),
  GetHortelAssignmentDirectory: () => GetValidUrl(keys.Keys_HortelAssignmentDirectory),
  GetHortelToken: () => GetValidUrl(keys.Keys_HortelToken),

  GetLoginType: () => GetValidUrl(keys.Keys_LoginType),
  /** The offered languages, as JSON text. */
  GetLocaleList: () => GetValidUrl(keys.Keys_LocaleList),
  GetSupportCellKey: () => GetValidUrl(keys.Keys_SupportCell) ?? supportCell,

  // Lists, as JSON text. One that can't be read is as good as no setting.
  GetSliderTchrDataList: () => listOf(banner)(parseJson(GetValidUrl(keys.Keys_SliderTchrDataList) ?? '')),
  GetCallCenterAppTeacher: () => listOf(contact)(parseJson(GetValidUrl(keys.Keys_CallCenterAppTeacher) ?? '')),
}
