/** Field names of the single-sign-on request, as they go over the wire. */
export const AUTHENTICATION = {
  SchoolID: 'schoolId',
  SemesterID: 'semesterId',
  UserEndpointID: 'userEndpointId',
  DeviceInfo: 'deviceInfo',
  SerialNumber: 'serialNumber',
  PlatformType: 'platformType',
  Key: 'key',
  UserID: 'userId',
  StudentID: 'studentId',
  TeacherID: 'teacherId',
} as const

export const AUTHENTICATION_RESULT = {
  accessToken: 'accessToken',
  refreshToken: 'refreshToken',
  endpointID: 'endpointId',
  callBackUrl: 'callBackUrl',
} as const

/** What a single-sign-on request may tell about the caller; what is empty stays out of it. */
export interface AuthenticationRequest {
  schoolId?: number
  semesterId?: number
  userEndpointId?: string | number
  deviceInfo?: string
  serialNumber?: string
  platformType?: number
  key?: string
  userId?: number
  studentId?: number
  teacherId?: number
}

/** The answer, kept in the application's state until the teacher signs out. */
export interface AuthenticationResult {
  accessToken?: string
  refreshToken?: string
  endpointId?: string | number
  callBackUrl?: string
}

/** Builds the request in the order of its fields; the platform type 0 is a value, every other 0 or empty text is none. */
export function Authentication(fields: AuthenticationRequest): AuthenticationRequest {
  return Object.fromEntries(
    Object.values(AUTHENTICATION).flatMap((name) => {
      const value = fields[name]
      return value || (name === AUTHENTICATION.PlatformType && value === 0) ? [[name, value]] : []
    }),
  )
}

/** True while a new token must be asked for: sections of the service need both the token and its endpoint. */
export const IsEmptyAccessToken = (result?: AuthenticationResult) => !(result?.accessToken && result.endpointId)

export const GetEndpointID = (result?: AuthenticationResult) => result?.endpointId || undefined
