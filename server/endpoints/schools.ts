/*
 * Fetches what the application knows about a teacher's schools: the schools, their appearance,
 * their bells and the teacher's capabilities. Each function gives pagedDownload a table, a request
 * and a `store` callback, which hands the received rows to a store class. The schools and the
 * capabilities keep a variable beside their callback, so that one page can take account of those
 * before it. Capabilities need the schools to be stored first, since the school is looked up there
 * by its semester.
 */
import { ApiLabel, API_TYPE, ApiVersions, constants } from '../../config/constants'
import { Capability } from '../../stores/capability'
import { School } from '../../stores/school'
import { SchoolAppearance } from '../../stores/schoolAppearance'
import { SchoolBell } from '../../stores/schoolBell'
import { User } from '../../stores/user'
import { global_SchoolEmptyError } from '../../texts/keys'
import { t } from '../../texts/translator'
import { pagedDownload } from '../records'
import { checkIsChangeSemester, type SemesterReport } from './semesterChange'

export const school_response = { schoolSuccess: 'schoolSuccess', schoolError: 'schoolError' } as const
export const schoolAppearance_response = {
  schoolAppearanceSuccess: 'schoolAppearanceSuccess',
  schoolAppearanceError: 'schoolAppearanceError',
} as const
export const schoolBell_response = {
  schoolBellSuccess: 'schoolBellSuccess',
  schoolBellError: 'schoolBellError',
} as const
export const capability_response = {
  capabilitySuccess: 'capabilitySuccess',
  capabilityError: 'capabilityError',
} as const

/**
 * The teacher's schools. Where one has begun a new semester, its records of the old one make room and the teacher is
 * asked to synchronise; the result tells of it.
 */
export async function callGetSchools(userID: number, token: string, updateDate?: string) {
  let report: SemesterReport = {}
  const answer = await pagedDownload(school_response, {
    table: 'School',
    call: { userID, token, path: `${ApiLabel()}School/GetSchools` },
    updateDate,
    store(schools) {
      // This comparison reads the stored schools, so it has to come before School.Insert;
      // afterwards each new semester would be compared with itself and no change would be found.
      const found = checkIsChangeSemester(schools)
      // A change found on an earlier page must survive a later page without one: true, then false,
      // stays true. The ids are replaced only by a page that holds a known school, as `found`
      // otherwise lacks them.
      report = { ...report, ...found, isSchoolChanged: report.isSchoolChanged || found.isSchoolChanged }
      School.Insert(schools)
      const user = User.GetByUserID(userID)
      if (user) User.InsertSchoolsToUser([user])
    },
  })
  return { ...answer, ...report }
}

/** What a school lets its teachers see. */
export const callGetSchoolAppearance = (userID: number, token: string, schoolID: number) =>
  pagedDownload(schoolAppearance_response, {
    table: 'SchoolAppearance',
    call: { userID, token, path: `${constants.RestApiPostfixUrl(API_TYPE.Common)}/Appearances`, query: { schoolID } },
    scope: schoolID,
    store: SchoolAppearance.Insert,
  })

export const callGetSchoolBells = (userID: number, token: string, semesterID: number) =>
  pagedDownload(schoolBell_response, {
    table: 'SchoolBell',
    call: { userID, token, path: `${ApiLabel()}SchoolBells/Get`, query: { semesterId: semesterID } },
    scope: semesterID,
    store: SchoolBell.Insert,
  })

/** What the teacher may do in the school of a semester. The service sends the whole list when anything in it changed. */
export async function callGetCapability(userID: number, token: string, semesterID: number) {
  const SchoolID = School.GetBySemesterID(semesterID)?.SchoolID
  if (SchoolID === undefined) {
    // Without a stored school there is no scope to download into, so the caller gets a failure and
    // no request is sent.
    return { ok: false, type: capability_response.capabilityError, result: t(global_SchoolEmptyError) }
  }
  let isFirstPage = true
  return pagedDownload(capability_response, {
    table: 'Capability',
    call: {
      userID,
      token,
      path: `${ApiLabel(ApiVersions.VersionTwo)}Capability/GetCapabilitiesBySemesterID`,
      query: { semesterID },
    },
    scope: SchoolID,
    store(capabilities) {
      // The first page replaces the school's old list, which drops capabilities that were
      // withdrawn. Replacing again on page two would lose page one, so later pages are added.
      if (isFirstPage) Capability.ReplaceBySchoolID(SchoolID, capabilities)
      else Capability.Insert(capabilities)
      isFirstPage = false
    },
  })
}
