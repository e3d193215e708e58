/** The type strings of the state's actions. They are not uniform; stored logs and tools know them as they stand. */
export const types = {
  USERDATA_DATA: 'userData_data',
  USERDATA_USER_ID: 'userData_userID',
  USERDATA_TOKEN: 'userData_token',
  USERDATA_LOGIN_STEP: 'userData_login_step',
  USERDATA_IS_FIRST_LOGIN: 'userData_is_first_login',
  USERDATA_APP_VERSION: 'userData_app_version',
  /** School, semester, class, bell and day at once. */
  USERDATA_CHOICE: 'userData_choice',
  USERDATA_CURRENT_CLASS: 'userData_current_class',
  USERDATA_CURRENT_BELL: 'USERDATA_CURRENT_BELL',
  USERDATA_CURRENT_SCHOOL: 'userData_current_school',
  USERDATA_CURRENT_DATE: 'userData_current_date',
  USERDATA_CURRENT_SEMESTER_ID: 'userData_current_semesterID',
  USERDATA_FCM_TOKEN: 'userData_fcm_token',
  USERDATA_TOKEN_IS_SENT: 'userData_token_is_sent',
  USERDATA_CURRENT_CLASS_LIST: 'userData_current_classList',
  USERDATA_CURRENT_SCHOOL_LIST: 'userData_current_schooList',
  USERDATA_CLEAR: 'userData_clear',
  USERDATA_IS_CHANGE_SEMESTERID: 'userData_isChangeSemesterID',
  USERDATA_LCOALE: 'userData_locale',
  USERDATA_USER_USES_APP_COUNT: 'userData_UserUsesAppCount',
  SET_ISCOMPRESS: 'set_isCompressPhoto',
  USERDATA_AUTHENTICATION_RESULT_MODEL: 'set_authentication_result_model',
  USERDATA_IS_UPDATED_CAPABILITY: 'set_isUpdatedCapability',
  CLASS_GRADE_STUDENT_SEARCH_TEXT: 'classGrade_studentSearchText',
  CLASS_GRADE_TYPE: 'classGrade_type',
  CLASS_GRADE_MAX_SCORE: 'classGrade_maxScore',
  CLASS_GRADE_STUDENT_LIST: 'classGrade_studentList',
  CLASS_GRADE_STUDENT_SEARCH_LIST: 'classGrade_studentSearchList',
  CLASS_GRADE_COURSE: 'classGrade_course',
  CLASS_GRADE_LIST_OF: 'classGrade_listOf',
  CLASS_GRADE_INSTEAD_OF: 'classGrade_insteadOf',
  CLASS_GRADE_CLEAR: 'classGrade_clear',
  CLASS_GRADE_IS_CHANGE_FIELDS: 'IsChangeFields',
  EXAM_GRADE_STUDENT_LIST: 'examGrade_StudentList',
  EXAM_GRADE_CLEAR: 'examGrade_clear',
  DRAFTS: 'drafts',
  DRAFTS_CLEAR: 'drafts_clear',
  SETTING_ADDED_NEW_PERSONAL_CLASS: 'setting_addedNewPersonalClass',
  SETTING_ADDED_NEW_STUDENT: 'setting_addedNewStudent',
  SETTING_REFRESH_DRAWER_HELP: 'setting_refreshDrawer',
  SETTING_IS_HTTPS_URL: 'setting_isHttpsUrl',
  SETTING_TEST_HOSTURL_INDEX: 'setting_testHostUrlIndex',
  SETTING_HAD_TEACHER: 'setting_hadTeacher',
  SETTING_DISPLAY_PRESENTATION: 'setting_displayPresentation',
  SETTING_DISPLAY_SPLASH_LOAD_FINISH: 'splashLoadFinish',
  SETTING_NUMBER_SHOW_GUID: 'setting_numberShowGuid',
  /** The stored state has arrived; its payload is merged field by field. */
  RESTORED: 'restored',
} as const

/** What the reducers receive: any record with a type. Only the creators build them, so payloads fit their fields. */
export interface Action {
  type: string
  payload?: unknown
}
