/*
 * Holds fixed data for the settings and guide tables: named server settings, and the pages that
 * have a guide. Addresses are put together from the two host constants when the module loads, so a
 * change of host reaches all of them at once. Each setting is a string, with lists and objects
 * stored as JSON text. writeSettings turns the entries into rows and puts the prefix in front of
 * the setting names.
 */
import { ownAddress, pagesAddress } from '../hosts'

/** What the relay expects in its "Authorization" header. */
export const relayToken = 'StandinRelayToken00000000000001'

/**
 * One entry of LocaleList. The two times are constants, unlike the rows written through a pen,
 * whose dates move with today. Persian alone is passed as the default; the others fall back to
 * false.
 */
const locale = (LocaleConfigID: number, Name: string, IsRTL: boolean, IsDefaulted = false) => ({
  LocaleConfigID,
  Name,
  Type: 0,
  IsDelete: false,
  IsDefaulted,
  IsRTL,
  ImageUrl: null,
  CreateDate: '2024-09-22 08:00:00',
  UpdateTime: '2024-09-22 08:00:00',
})

/**
 * One entry of CallCenterAppTeacher; textKey repeats the title. The picture number becomes a file
 * name that sampleFile can draw, so 11 gives person-11.png.
 */
const contact = (Id: number, type: number, title: string, page: string, picture: number) => ({
  Id,
  title,
  textKey: title,
  url: `${pagesAddress}/${page}`,
  iconUrl: `${ownAddress}/files/person-${picture}.png`,
  isDefault: false,
  type,
})

/** The server settings by their names, without the "Environment." in front. */
export const variables: Readonly<Record<string, string>> = {
  HostUrl: `${ownAddress}/api-host/`,
  HostFileUrl: `${ownAddress}/files/`,
  HostCoreUrl: `${ownAddress}/core/`,
  HostSsoUrl: `${ownAddress}/sso/`,
  HostBriskoUrl: `${ownAddress}/brisko/`,
  LoginType: 'Cellphone',
  IsMultiLocale: '1',
  LocaleList: JSON.stringify({
    fa: locale(1, 'Fa', true, true),
    en: locale(2, 'En', false),
    dari: locale(3, 'Dari', true),
    arabic: locale(4, 'Arabic', true),
  }),
  HortelUrl: `${ownAddress}/relay/`,
  HortelToken: relayToken,
  HortelThirdPartyUrl: `${ownAddress}/core/media`,
  HortelAssignmentDirectory: 'assignments/voice',
  HostReportAppUrl: `${pagesAddress}/report/`,
  HostOnlineExamUrl: `${pagesAddress}/online-exam`,
  HostAssignmentUrl: `${pagesAddress}/assignments?view=teacher`,
  HostTamrikTeacherUrl: `${pagesAddress}/tamrik`,
  ReportPanelTeacherUrl: `${pagesAddress}/management-report`,
  HostCheckVerisonWebAppUrl: `${pagesAddress}/version-check`,
  BBBUrlKey: 'live-class',
  SliderTchrDataList: JSON.stringify([
    {
      Img: `${ownAddress}/files/landscape-3.png`,
      Title: 'نوروز در کلاس',
      Link: `${pagesAddress}/banner`,
      PositionType: 0,
    },
  ]),
  SupportCell: '02191000000',
  CallCenterAppTeacher: JSON.stringify([
    contact(1, 0, 'کانال تلگرام', 'telegram', 11),
    contact(2, 0, 'صفحهٔ اینستاگرام', 'instagram', 12),
    contact(3, 1, 'پشتیبانی در ایتا', 'eitaa', 13),
    contact(4, 1, 'پشتیبانی در تلگرام', 'telegram-support', 14),
  ]),
}

/** The pages of the application that have a guide, with its title. */
export const guides: readonly (readonly [page: string, title: string])[] = [
  ['AssignmentAdd', 'چگونه تکلیف بنویسیم؟'],
  ['Edit', 'جزئیات تکلیف'],
  ['Info', 'آشنایی با برنامه'],
  ['Notes', 'یادداشت‌های کلاس'],
  ['Message', 'گفت‌وگو با خانواده‌ها'],
  ['ExamScore', 'ثبت نمرهٔ امتحان'],
  ['ExamAddOrEdit', 'تعریف امتحان'],
  ['Attendance', 'حضور و غیاب'],
  ['NewsAddOrEdit', 'نوشتن خبر'],
  ['Gallery', 'ساخت آلبوم'],
  ['Disciplinary', 'ثبت موارد انضباطی'],
  ['ClassGrade', 'نمره‌های کلاسی'],
  ['Report', 'گزارش آماری دانش‌آموز'],
  ['Dashboard', 'صفحهٔ خانه'],
  ['CourseSuggestion', 'پیشنهاد درس تازه'],
]
