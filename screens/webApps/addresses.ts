import { appBuildNumber, AppTypeEnum, GetTeacherPlatformType, OsTypeEnum } from '../../config/constants'
import { isAndroid } from '../../config/platform'
import type { AuthenticationResult } from '../../database/tables/authentication'
import { HeaderModel } from '../../server/header'
import type { AppState } from '../../state/store'
import { AppVariable } from '../../stores/appVariable'
import { fullName } from '../../utils/fullName'
import { inAddress } from '../../utils/inAddress'

// The addresses of the service's sections. They tell the page who calls, for which school and with which tokens: a full
// one goes to the frame and to the browser outside, and nowhere else.

/** Who opens a section. What is missing stands in its address as an empty text. */
export type Caller = Pick<AppState['userData'], 'data' | 'currentSchool' | 'currentSemesterID'> & {
  readonly userID?: number
  readonly authenticationResultModel?: AuthenticationResult
}

const query = (values: Readonly<Record<string, string | number | undefined>>) =>
  Object.entries(values)
    .map(([name, value]) => `${name}=${value ?? ''}`)
    .join('&')

const Get_WebApp = ({ currentSchool, currentSemesterID, userID, authenticationResultModel }: Caller) =>
  query({
    sci: currentSchool?.SchoolID,
    sei: currentSemesterID,
    ui: userID,
    ei: authenticationResultModel?.endpointId,
    pt: GetTeacherPlatformType(),
    t: authenticationResultModel?.accessToken,
    r: authenticationResultModel?.refreshToken,
  })

const Get_WebApp_tamrik = ({ currentSchool, currentSemesterID, userID, authenticationResultModel }: Caller) =>
  query({
    sci: currentSchool?.SchoolID,
    sei: currentSemesterID,
    ui: userID,
    dinf: HeaderModel.getUserAgent(), // fit for addresses already
    ei: authenticationResultModel?.endpointId,
    pt: GetTeacherPlatformType(),
    t: authenticationResultModel?.accessToken,
    r: authenticationResultModel?.refreshToken,
  })

const Get_WebApp_ManagementReport = ({
  data,
  currentSchool,
  currentSemesterID,
  userID,
  authenticationResultModel,
}: Caller) =>
  query({
    schoolId: currentSchool?.SchoolID,
    semesterId: currentSemesterID,
    token: authenticationResultModel?.accessToken,
    userId: userID,
    version: appBuildNumber,
    appType: AppTypeEnum.Teacher,
    userName: inAddress(fullName(data ?? {})),
    osType: isAndroid ? OsTypeEnum.Android : OsTypeEnum.Ios,
    schoolName: inAddress(currentSchool?.Name ?? ''),
    mobile: inAddress(data?.Cellphone ?? ''),
  })

/** Without its setting a section has no address. */
const section =
  (base: () => string | undefined, joiner: '?' | '&', parameters: (caller: Caller) => string) => (caller: Caller) => {
    const found = base()
    return found && found + joiner + parameters(caller)
  }

export const onlineExam_WebAppUrl = section(AppVariable.GetHostOnlineExamUrl, '?', Get_WebApp)
/** This setting carries a query of its own. */
export const assignment_WebAppUrl = section(AppVariable.GetHostAssignmentUrl, '&', Get_WebApp)
export const tamrik_WebAppUrl = section(AppVariable.GetHostTamrikUrl, '?', Get_WebApp_tamrik)
export const managementReport_WebAppUrl = section(
  AppVariable.GetHostReportPanelTeacherUrl,
  '?',
  Get_WebApp_ManagementReport,
)

/** An address, and the form of it that may be copied or shown: without the teacher's id and tokens. */
export interface SectionAddress {
  readonly full?: string
  readonly copyForm?: string
}

export const addressFor = (build: (caller: Caller) => string | undefined, caller: Caller): SectionAddress => ({
  full: build(caller),
  copyForm: build({
    ...caller,
    userID: undefined,
    authenticationResultModel: { endpointId: caller.authenticationResultModel?.endpointId },
  }),
})

/** An address without anything about the teacher is its own copy form. */
export const plainAddress = (address?: string): SectionAddress => ({ full: address, copyForm: address })
