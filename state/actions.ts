/*
 * Builds the action objects that are dispatched to the store; nothing here reads or changes state
 * itself. An action carries a type from `types`, and reducers such as those in grades.ts and
 * drafts.ts map that type to the field it writes. Single values go through `set`, whose payload
 * may be left out: `setClassGradeMaxScore()` empties its field that way. Choices made of several
 * parts have creators of their own, which gather the parts into one object.
 */
import type { ShowNumbers } from '../config/appTour'
import type { AuthenticationResult } from '../database/tables/authentication'
import type { UserRow } from '../database/tables/user'
import type { StudentClassGrade } from '../stores/studentClassGrade'
import { types } from './actionTypes'
import type { Drafts } from './drafts'
import type { ExamEntry, GradeListOwner } from './grades'
import type { ChangeSemester, Choice, CurrentClass, CurrentDate, LoginStep, SchoolChoice } from './userData'

export { loginStep } from './userData'

/** A creator whose one argument is the payload. */
const set =
  <Payload>(type: string) =>
  (payload?: Payload) => ({ type, payload })

// Who is signed in, and with what the teacher works

export const setUserData = set<UserRow>(types.USERDATA_DATA)
export const setUserID = set<number>(types.USERDATA_USER_ID)
/**
 * persistence.ts holds the `token` of `userData` back from the openly stored record and puts it in
 * the secure store.
 */
export const setToken = set<string>(types.USERDATA_TOKEN)
export const setAppVersion = set<string>(types.USERDATA_APP_VERSION)
export const setLoginStep = set<LoginStep>(types.USERDATA_LOGIN_STEP)
export const setIsFirstLogin = set<boolean>(types.USERDATA_IS_FIRST_LOGIN)
export const setChoice = set<Choice>(types.USERDATA_CHOICE)
export const setCurrentSchool = (SchoolID?: number, Name?: string, Type?: number, CurrentSemesterName?: string) => ({
  type: types.USERDATA_CURRENT_SCHOOL,
  payload: { SchoolID, Name, Type, CurrentSemesterName },
})
export const setChangeSemester = ({ isChangeSemester, SchoolID, FK_CurrentSemesterID }: ChangeSemester) => ({
  type: types.USERDATA_IS_CHANGE_SEMESTERID,
  payload: { isChangeSemester, SchoolID, FK_CurrentSemesterID },
})
export const setCurrentClass = (ClassID?: number, Name?: string) => ({
  type: types.USERDATA_CURRENT_CLASS,
  payload: { ClassID, Name },
})
/**
 * Without arguments the payload is still an object, with both fields undefined. gradeList.ts reads
 * its missing ClassID as 0, the same as no class at all.
 */
export const setCurrentBell = (SchoolBellID?: number, Name?: string) => ({
  type: types.USERDATA_CURRENT_BELL,
  payload: { SchoolBellID, Name },
})
/**
 * Needs an object, since it is destructured at once. Where `date` is empty, gradeList.ts takes
 * today instead.
 */
export const setCurrentDate = ({ date, dateName, selectedDate, chosenIn }: CurrentDate) => ({
  type: types.USERDATA_CURRENT_DATE,
  payload: { date, dateName, selectedDate, chosenIn },
})
export const setCurrentSemesterID = set<number>(types.USERDATA_CURRENT_SEMESTER_ID)
export const setFcmToken = set<string>(types.USERDATA_FCM_TOKEN)
export const setTokenIsSent = set<boolean>(types.USERDATA_TOKEN_IS_SENT)
export const setCurrentClassList = set<readonly CurrentClass[]>(types.USERDATA_CURRENT_CLASS_LIST)
export const setCurrentSchoolList = set<readonly SchoolChoice[]>(types.USERDATA_CURRENT_SCHOOL_LIST)
export const setUserDataClear = () => ({ type: types.USERDATA_CLEAR })
export const setLocale = set<string>(types.USERDATA_LCOALE)
export const setUserUsesAppCount = set<number>(types.USERDATA_USER_USES_APP_COUNT)
export const setCompress = set<boolean>(types.SET_ISCOMPRESS)
export const setAuthenticationResultModel = set<AuthenticationResult>(types.USERDATA_AUTHENTICATION_RESULT_MODEL)
export const setIsUpdatedCapability = set<number>(types.USERDATA_IS_UPDATED_CAPABILITY)

// The grades that are being typed

export const setClassGradeStudentSearchText = set<string>(types.CLASS_GRADE_STUDENT_SEARCH_TEXT)
/**
 * `along` in grades.ts answers this write, like that of the course, with `isChangeFields: true`,
 * so that the rows are read again.
 */
export const setClassGradeExamType = (ExamTypeID?: number, Name?: string, ScoreInputType?: number) => ({
  type: types.CLASS_GRADE_TYPE,
  payload: { ExamTypeID, Name, ScoreInputType },
})
export const setClassGradeMaxScore = set<string>(types.CLASS_GRADE_MAX_SCORE)
/**
 * Leaves the searched list as it was; `showRows` in gradeList.ts dispatches this and then searches
 * anew, so that both agree.
 */
export const setClassGradeStudentList = set<readonly StudentClassGrade[]>(types.CLASS_GRADE_STUDENT_LIST)
export const setClassGradeCourse = (CourseID?: number, Name?: string) => ({
  type: types.CLASS_GRADE_COURSE,
  payload: { CourseID, Name },
})
export const setClassGradeListOf = set<GradeListOwner>(types.CLASS_GRADE_LIST_OF)
/**
 * Must keep the first choice: `returnToOwner` reuses a value that is already there, or a second
 * return would record the kept list's own choice as the teacher's.
 */
export const setClassGradeInsteadOf = set<GradeListOwner>(types.CLASS_GRADE_INSTEAD_OF)
/**
 * Takes typed grades along with the choice, so `clearGradeList` sends it only when none stand
 * typed.
 */
export const setClassGradeClear = () => ({ type: types.CLASS_GRADE_CLEAR })
export const setClassGradeStudentSearchList = set<readonly StudentClassGrade[]>(types.CLASS_GRADE_STUDENT_SEARCH_LIST)
export const setIsChangeFields = set<boolean>(types.CLASS_GRADE_IS_CHANGE_FIELDS)
/**
 * Replaces the entries of all sheets at once: whoever changes one sheet must pass the entries of
 * the others too, as `enterExamGrade` does.
 */
export const setExamGradeStudentList = set<readonly ExamEntry[]>(types.EXAM_GRADE_STUDENT_LIST)
export const setExamGradeClear = () => ({ type: types.EXAM_GRADE_CLEAR })

// What else is half written; `useDraft` changes it

export const setDrafts = set<Drafts>(types.DRAFTS)
/**
 * Drops the drafts of every editor together, not of a single record.
 */
export const setDraftsClear = () => ({ type: types.DRAFTS_CLEAR })

// Settings and signals

export const setSettingAddedNewPersonalClass = set<boolean>(types.SETTING_ADDED_NEW_PERSONAL_CLASS)
export const setSettingAddedNewStudent = set<boolean>(types.SETTING_ADDED_NEW_STUDENT)
export const setSettingRefreshDrawerHelp = set<number>(types.SETTING_REFRESH_DRAWER_HELP)
export const setSettingIsHttpsUrl = set<boolean>(types.SETTING_IS_HTTPS_URL)
export const setSettingTestHostUrlIndex = set<number>(types.SETTING_TEST_HOSTURL_INDEX)
export const setSettingHadTeacher = set<boolean>(types.SETTING_HAD_TEACHER)
export const setSettingDisplayPresentation = set<boolean>(types.SETTING_DISPLAY_PRESENTATION)
export const setSettingSplashLoadFinish = set<boolean>(types.SETTING_DISPLAY_SPLASH_LOAD_FINISH)
export const setSettingNumberShowGuid = set<ShowNumbers>(types.SETTING_NUMBER_SHOW_GUID)
