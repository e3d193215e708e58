import { isBrowser } from '../config/platform'
import { en } from './en'
import { fa } from './fa'
import { languages, translator } from './translator'

// The names by which code refers to texts. Take them from here, so that a misspelt one fails the type check, and hand
// them to a control or to `t`.

/** Each key under its own name. */
const key = Object.fromEntries(Object.keys(fa).map((name) => [name, name])) as {
  readonly [Key in keyof typeof fa]: Key
}

// prettier-ignore
export const {
  // Common texts
  global_SchoolEmptyError, global_semesterEmptyError, global_errorDescription, global_loadingDescription,
  global_retry, global_cancel, global_help, global_showVideo, global_enterTickets, global_ticketsNote, guide_device, guide_sendCopied,
  global_guideQuestion, guide_hide, global_whatsAppError, global_whatsApp_emptyMessage, global_chooseFile, global_sendTicket,
  global_confirm, global_done, global_changeSemester, global_sync, global_sync_again, global_getData,
  global_comingSoon, global_uploadError, global_notSendInformation, global_delete2, global_NoInternet, global_Error, global_Error_User,
  global_back, global_edit, global_online, global_offline, global_choose, global_getSuccessData, global_getErrorData,
  global_descriptionChooseDateForGetData, global_descriptionForGetData, global_fromDate, global_notChosen, global_pleaseWaite,
  global_chooseVideo, global_delete, global_attention, global_askQuestion, global_no, global_yes, global_sure,
  global_download, global_download_error, global_link_error, global_see, notice_show, global_title, global_description,
  global_deleteImage, global_forward, global_permission_storage_error, global_number, global_clickTwiceToExit,
  global_fillFields, global_insertSuccessfully, global_sendSuccessfully, global_score, global_date, global_compare,
  global_weight, global_testVersion, global_exit, global_final_submit, global_submit, global_information,
  global_files, global_waiting, global_file_error, global_local_file_error, global_file_error_noapp, global_exit_ask,
  global_search, global_categories, global_newCategory, global_choosePhoto, global_appointmentClass,
  global_emptyName, global_profile, global_userInfo, global_report_label, global_version, global_readyToSend,
  global_from, global_in_date, global_about_us_version, global_empty_text, global_test_url, global_offVpn,
  global_openElsewhere, global_sendBeforeClosing, global_dataCleared, global_screenBroken, global_goHome,
  global_errorHasMainSchool, school_change, school_stayPublic, global_timeOutError, global_waitingForGetAccessToken, global_error_accessToken,
  global_getOldData, dropDawn_edit, dropDawn_delete, getting_data, sending_data, send_files, sending_notSync,
  android_below_5_guid, noData, creator, stopTheRecord, maxFileSize, file_noMemory, file_notShown, file_otherApplications, recordVoice_gallery, recordVoice_tooShort,
  connectionAlert_retry,
  file_bytes, file_kilobytes, file_megabytes, file_gigabytes,
  connectionAlert_title, capability_dontAccess, calendar_chooseDate, chooseImageDialog_gallery,
  chooseImageDialog_camera, noAppExistToOpenDocuments, file_error, modal_button_choose, modal_button_all_choose, time_hour, time_minute,
  change_submit_mode, change_submit_mode_with_negative, warning_chooseClassAndCourse, call, error_get_size,
  compressEnable, compressDisable, error_compress, drawer_error_opening, calendar_next_month, calendar_last_month,
  webView_please_wait, upload_file, download_file_download,

  // Presentation pages, splash and update
  presentation_text1, presentation_text2, presentation_text3, presentation_text4, presentation_please_page,
  presentation_enter_kelvora, splash_title, AppUpdate_Title, AppUpdate_Description,

  // Sign-in and registration
  login_form_email_placeHolder, login_form_password_placeHolder, login_resend_token, login_resendTokenTime,
  login_callTokenTime, login_requestVoiceCall, login_requestResendMessage, login_requestVoiceCall_success,
  login_requestTextCall_success, login_enter_lastName, login_enter_firstName, login_enterPhoneNumber, login_label,
  login_register_label, login_pleaseLogin, login_deletesOthers, login_help, login_shareCode, login_phoneNumber, login_parentApp,
  login_welcome, login_useParentApp, login_accessTokenSent, login_accessToken, login_enterToken, login_continue,
  login_getCodeFromParent, login_isParent, mobileNumberString, emailString, passwordString, mobileNumberMotherError,
  mobileNumberFatherError, loginFormWarningString, loginEmailFormWarningString, loginMobileEnterError,
  loginConfirmSmsCodeEnterError, registerFiledsEnterError,

  // Synchronisation
  syncDialog_getCapability, syncDialog_getSchoolAppearance, syncDialog_getSchoolBell, syncDialog_getGrade,
  syncDialog_getExam, syncDialog_getExamClass, syncDialog_getStudents, syncDialog_getCourse, syncDialog_getCategory,
  syncDialog_getExamType, syncDialog_getSchoolClass, syncDialog_getSchools, syncDialog_getAttendance,
  syncDialog_getDisciplinary, syncDialog_PostAttendance, syncDialog_PostGrade, syncDialog_PostExam,
  syncDialog_PostDisciplinaries, syncDialog_PostExamClass, syncDialog_getAttachment, syncDialog_getAssignment,
  syncDialog_PostAttachment, syncDialog_PostAssignment, syncDialog_PostNote, syncDialog_getNote,
  sync_sent_successfully, sync_sent_with_failure, sync_sending, sync_sendingFile, sync_discardRefused, sync_askDiscardNew, sync_askDiscardRefused, records_incomplete, sync_leftSchool, sync_discardLeft, sync_askDiscardLeft, upload_fileCount, attendance_askWholeDay, editor_giveUp,

  // Schools, profile and semester
  school_choose, school_noneYet, school_notSchoolExist, profile_firstName, profile_lastName, profile_mobileNumber, school_notHasPublicSchool,
  school_all, school_change_term, school_your_ter_has_been_changed,

  // Drawer, dashboard and home tiles
  DrawerMenu_AboutUs, DrawerMenu_helps, DrawerMenu_helps_returned, DrawerMenu_followUsInInstagram,
  DrawerMenu_registerSchool, DrawerMenu_offer, classOffice_label, process_label, report_label, report_ofSchool,
  managment_report_label, personal_report_label, socialMedia_label, DrawerMenu_getBaseData, DrawerMenu_Exit, DrawerMenu_exitDeletes,
  Dashboard_personalClasses, Dashboard_homeWork, dailyReport_label, dashboard_support_title, onlineExam_label,
  home_messenger, home_more, home_less,
  assignmentProfessional_label, tamrik_label, tamrik_openChrome,

  // Classes, bells and students
  student_search_students, student_students_list, student_students, student_students_name, student_search,
  student_noData, student_noGrade, student_forAllStudents, allClasses, class_allNotes, class_label,
  class_your_classes, class_aboutClases, class_choose, class_noneOfOwnYet, class_noneYet, class_notExistClass,
  class_reminder, class_noReminder, class_reminderButton, bell_choose, bell_list,

  // Attendance
  empty_bell_information, attendance_label, attendance_delayTime, submit_daily_absent, attendance_absent,
  attendance_daily_absent, attendance_daily_absences, attendance_bell_absent, attendance_delay, attendance_title, attendance_Justified,
  attendance_errorNanAttendance, attendance_noData, attendance_ParentCommentTitle, attendance_answer,
  attendance_submit, attendance_in_date,

  // Grades
  change_grade_weight, grade_type, grade_weight, grade_average, grade_allGradeAverage, grade_last_grade,
  grade_qualitative_best, grade_qualitative_good, grade_qualitative_weak, grade_qualitative_needTryMore,
  grade_noClass, grade_scoresEarned, grade_studentScoresEarned, grade_typeDeleted, grade_submit, grade_insertDescription,
  grade_description, adding_with_description: grade_adding_with_description, grade_askQuestion, grade_askQuestionOfDay,
  grade_maxScoreWarning, grade_notCorrectGrade, grade_noGradeChanged, grade_studentGrades, grade_noGradeExist,
  grade_askForDelete, grade_insertNewGrade, grade_editGrade, grade_fillMaxScore, grade_fillCourse, grade_fillClass,
  grade_fillExamType, grade_fillExamTypeAndCourse, score: score_label, grade_grade_type_selection, grade_class_selection, grade_course_selection,

  // Disciplinary records
  adding_fast: disciplinary_adding_fast, disciplinary_submit, disciplinary, positive: disciplinary_positive,
  negative: disciplinary_negative, disciplinary_score_positive, disciplinary_score_negative, dash: disciplinary_dash,
  disciplinary_title, disciplinary_add_title, disciplinary_delete_title, disciplinary_delete_button,
  disciplinary_noData, disciplinary_submit_single, disciplinary_edit, disciplinary_enterText,
  disciplinary_enterScore, disciplinaryDescription_enterText,

  // Notes
  note_submit, note_text, note_done, note_addForClass, note_writeForClass, note_previousNotes, note_edit,
  note_noData, note_noNote, noteClass: note_noteClass,

  // Exams
  exam_add_hint_dropDown, exam_label, exam_submit, exam_submit_new_exam, exam_submit_edit_exam, exam_grade,
  exam_submit_examGrade, exam_absent, exam_add_process, exam_edit_process, exam_work_book, exam_add_title,
  exam_add_location, exam_add_chooseClass, exam_add_gradeType, exam_add_maxScore, exam_add_date, exam_add_dateHour,
  exam_add_duration, exam_add_global, exam_add_topic, exam_add_alert_title, exam_add_alert_course,
  exam_add_alert_examType, exam_add_alert_maxScore, exam_add_alert_maxScoreTooLow, exam_add_alert_hour, exam_add_alert_duration,
  exam_add_alert_duration_isBigger, exam_add_alert_class, exam_add_alert_success, exam_add_alert_edit_success,
  exam_add_alert_examCancel, exam_add_alert_futureExam, exam_timeout, exam_removeExamType, exam_location_notSubmit,
  course_noCourseExist, chooseCourse: course_chooseCourse, examTypeChoose: examType_choose, examType_noExamType,
  exam_date, exam_type, exam_course, exam_location, previewExamScore_title, add_edit_exam_submit,
  add_edit_exam_close,

  // Exam preview
  examPreview_process, examPreview_edit_process, examPreview_gradesNotSubmited, examPreview_gradesWait, examPreview_gradesOfDeleted, examPreview_discardGrades, examPreview_askDiscardGrades, examPreview_title,
  examPreview_notSync, examPreview_absents, examPreview_deleteTitle, examPreview_cancelTitle,
  examPreview_notCancelTitle, examPreview_alert_close, examPreview_alert_noCancellExamclose, examPreview_search,
  examPreview_search_hint, examPreview_empty, examPreview_canceled, examPreview_disabled, examPreview_enabled,
  examPreview_enabledPast, examPreview_closed, examPreview_label,

  // Report-card transfer
  examWorkBookDescription: examWorkBook_Description, examWorkBookMoveFrom: examWorkBook_MoveFrom,
  examWorkBookMoveTo: examWorkBook_MoveTo, examWorkBookChoose: examWorkBook_Choose,
  examWorkBookSection: examWorkBook_Section, examWorkBookColumn: examWorkBook_Column,
  examWorkBookMoveButton: examWorkBook_MoveButton, examWorkBookSuccessMoveTitle, examWorkBookSuccessButton,
  examWorkBookrReplaceGradesTitle, examWorkBookrSyncGradesTitle, examWorkBookAccess, examWorkBookEmpty,

  // Assignments
  assignment_label, submit_assignment_label, submit_assignment_edit_label, assignment_deliveryTime,
  assignment_doingAssignment, assignment_withAttachment, assignment_header_new, assignment_header_edit,
  assignment_title, assignment_add_maxScore, assignment_date, assignment_description_hint,
  assignment_choose_attachment, assignment_class_label, assignment_course_label, assignment_student_label,
  assignment_appointmentClass, assignment_appointmentStudent, assignment_alert_chooseCourse,
  assignment_submit_new_assignment, assignment_add_alert_title, assignment_add_alert_maxSize,
  assignment_add_alert_maxscore, assignment_add_alert_classorstudent, assignment_add_alert_success,
  assignment_add_alert_success_edit, assignment_add_alert_attachmentordescription, assignment_add_file,
  assignmentDetail_header_title, assignmentDetail_deliveryTime, assignmentDetail_doing_assignment,
  assignmentDetail_attachmentFile, assignmentDetail_attachmentCount, assignmentDetail_file_show,
  assignmentDetail_file_download, assignmentDetail_attributed, assignmentDetail_attributed_class,
  assignmentDetail_deleteTitle, assignmentDetail_delete, assignmentDetail_delete_error, attachment_noData,
  attachment_attachmentsWillSend, assignments,

  // Messenger
  message_title, message_noData, message_new, message_channel, message_teacher, message_teachers, message_parent,
  message_student, message_personel, message_lastMessages, message_enterMessage, message_searchPlaceHolder,
  message_isSent, message_isReceived, message_isWaiting,
  message_dontSendRetryMessage, message_file_size, editMessageTitle, message_delete, message_copy, message_edit,
  message_cancel, message_isEdited, message_deleteAlertTitle, message_backWithUploadFiles,
  message_notSent, message_unsentMessages, message_filesOnTheirWay, message_sendingFiles, message_sentSoFar,
  message_filesSent, message_filesNotSent, message_classFilter, message_noClassFilter, message_withoutClassFilter,
  message_parentOf, message_parentOfSeveral, message_schoolName,

  // News
  news_label, news_lastNews, news_TitleNews, news_allNewsCategory, news_submitNewNews, news_newsCategory,
  news_enterNewsTitle, news_submitNews, news_continue, news_newsExplain, news_newsEdit, news_enterNewsExplain,
  news_emptyLastNews, news_errorNews, news_addSuccess, news_deleteSuccess, news_editSuccess, news_dontEdit,
  news_errorNewsImage, news_sending, news_editing, news_deleteTitle, news_update, news_dontUpdate, news_allTextNews,
  news_editTextNews, snackBar_noCategory, snackBar_noTitle, snackBar_noClasses, snackBar_noDescription,
  snackBar_noImage, news_edit,

  // Gallery and categories
  gallery_label, gallery_lastGallery, gallery_categories, gallery_album, gallery_photo, gallery_photos,
  gallery_gallery, gallery_number, gallery_allGalleryCategory, gallery_submitNewAlbum, gallery_submitAlbum,
  gallery_allAlbums, gallery_allPhotos, gallery_allAlbumsPhotos, gallery_relativeTo, gallery_editAlbum,
  gallery_selectedPics, gallery_albumTitle, gallery_enterAlbumName, gallery_mostChosenPhoto, gallery_addPhoto,
  numberOfSelected: gallery_numberOfSelected, gallery_emptyAlbum, gallery_add_category, gallery_editing,
  gallery_sending, gallery_addSuccess, gallery_deleteSuccess, gallery_editSuccess, gallery_errorImage,
  gallery_errorSending, gallery_dontEdit, gallery_update, gallery_dontUpdate, gallery_deleteTitle, category_choose,
  category_add, category_name, category_createButton, category_empty, category_createButton2,

  // Class management
  snackBar_dontRefreshClassList, class_management_new_course_suggestion, class_management_no_item_to_edit,
  invite_parent_mother, invite_parent_father,

  // About, support, survey and error reports
  SurveyLightBox_TicketTitle, SurveyLightBox_DialogTitle, SurveyLightBox_Description,
  ErrorReportLightBox_Description, ErrorReportLightBox_sendTicketsTitle, ErrorReportLightBox_sendTicketSuccess,
  ErrorReportLightBox_sendReportSuccess, infoKelvora_kelvora, infoKelvora_instagram_account, infoKelvora_title,
  infoKelvora_teacher_version, infoKelvora_tovik_register_code, infoKelvora_tovik_description_section1,
  infoKelvora_tovik_description_section2, infoKelvora_newIdeas, infoKelvora_test_webApp, callToTovik,
  infoKelvora_see_present_video, infoKelvora_video_3min, infoKelvora_newIdeas_description1,
  infoKelvora_newIdeas_description2, infoKelvora_newIdeas_description3, infoKelvora_newIdeas_call_button,
  infoKelvora_kelvora_buttom, infoKelvora_show_film, infoKelvora_time_film, guid_in_base, guid_courses,
  guid_be_added, guid_name_page, guid_schoolID, guid_userID, survey_teacher_app_bug, infoSupport_title,
  infoSupport_communicationWays,

  // Reports, psychology tests and educational content
  educationalContent_label, educationalContent_search, educationalContent_searchPlaceholder,
  educationalContent_showAll, educationalContent_mainPage, educationalContent_category, educationalContent_favorites,
  educationalContent_createDate, educationalContent_description, educationalContent_headerContentDetail,
  educationalContent_noContent, educationalContent_contentUpdate, educationalContent_contentDoesntUpdate,
  educationalContent_allCourses, psychologicalTests_test, psychologicalTests_result_guid_card_1,
  psychologicalTests_result_guid_card_2, reports_no_psychology_service, reports_choose_class,

  // Homework
  homework_button, homework_header, homework_no_data, homework_in_date, homework_HomeWork_status_notViewed,
  homework_HomeWork_status_accepted, homework_HomeWork_status_rejected, homework_HomeWork_status_none,
  homework_HomeWork_status_all, homework_HomeWork_date_from, homework_HomeWork_date_to, homework_score,
  homework_table_duration, homework_table_minute, homework_table_homework, homework_table_course,
  homework_table_expand, homework_table_collapse, homework_table_send_rejected, homework_table_send_succeeded,
  homework_table_send_failed, homework_table_send_warning, homework_back_warning,

  // Names of buttons that show no word
  spoken_menu, spoken_options, spoken_close, spoken_changePicture, spoken_endOfAttendance,
  spoken_negativeGrade, spoken_toTop, spoken_aboveAverage, spoken_belowAverage, spoken_banner,
  spoken_minuteEarlier, spoken_minuteLater,
  spoken_previousStudent, spoken_nextStudent, spoken_scoreFraction,
  spoken_nextPhoto, spoken_previousPhoto,
  spoken_hasParents, spoken_locked,
} = key

/** Two texts themselves, for messages that are Persian in every language. */
export const { global_Error_Fa, global_fillFields_Fa } = fa

/** The first word above a class's albums, in every language. */
export const gallery_Title_fa = 'گالری'

// Texts of several parts

export const examWorkBookSuccessMoveDescription = {
  part1: key.examWorkBookSuccessMoveDescription_part1,
  part2: key.examWorkBookSuccessMoveDescription_part2,
}

export const examWorkBookrReplaceGradesDescription = {
  part1: key.examWorkBookrReplaceGradesDescription_part1,
  part2: key.examWorkBookrReplaceGradesDescription_part2,
}

export const examWorkBookrSyncGradesDescription = {
  part1: key.examWorkBookrSyncGradesDescription_part1,
  part2: key.examWorkBookrSyncGradesDescription_part2,
}

export const attendanceSyncDescription = {
  part1: key.attendanceSyncDescription_part1,
  part2: key.attendanceSyncDescription_part2,
}

export const infoKelvora_product_of_tovik = [
  key.infoKelvora_product_of_tovik1,
  key.infoKelvora_product_of_tovik2,
  key.infoKelvora_product_of_tovik3,
] as const

/** The texts of the screens that manage classes and their students. */
export const ClassesManagement = {
  Classes: {
    title: key.ClassesManagement_Classes_title,
    classBase: key.ClassesManagement_Classes_classBase,
    courses: key.ClassesManagement_Classes_courses,
    newClass: key.ClassesManagement_Classes_newClass,
    dashboard: key.ClassesManagement_Classes_dashboard,
  },
  AddEditClass: {
    title: key.ClassesManagement_AddEditClass_title,
    nameTitle: key.ClassesManagement_AddEditClass_nameTitle,
    nameHint: key.ClassesManagement_AddEditClass_nameHint,
    classBaseTitle: key.ClassesManagement_AddEditClass_classBaseTitle,
    courseTitle: key.ClassesManagement_AddEditClass_courseTitle,
    courseEdit: key.ClassesManagement_AddEditClass_courseNew,
    add: key.ClassesManagement_AddEditClass_add,
    edit: key.ClassesManagement_AddEditClass_edit,
    chooseImageDialogTitle: key.ClassesManagement_AddEditClass_chooseImageDialogTitle,
    courseSuggestion: key.ClassesManagement_AddEditClass_courseSuggestion,
    courseSuggestionTitle: key.ClassesManagement_AddEditClass_courseSuggestionTitle,
    courseListPlaceholder: key.ClassesManagement_AddEditClass_courseListPlaceHolder,
    snackBar: {
      noName: key.snackBar_class_noName,
      noClassBase: key.snackBar_class_noClassBase,
      noCourses: key.snackBar_class_noCourses,
      noExistCourse: key.snackBar_class_noExistCourses,
    },
  },
  StudentProfile: {
    firstNameLabel: key.ClassesManagement_StudentProfile_firstNameLabel,
    lastNameLabel: key.ClassesManagement_StudentProfile_lastNameLabel,
    studentCellPhoneLabel: key.ClassesManagement_StudentProfile_studentCellPhoneLabel,
    motherCellPhoneLabel: key.ClassesManagement_StudentProfile_motherCellPhoneLabel,
    fatherCellPhoneLabel: key.ClassesManagement_StudentProfile_fatherCellPhoneLabel,
    chooseImageDialogTitle: key.ClassesManagement_StudentProfile_chooseImageDialogTitle,
    snackBar: {
      noFirstName: key.ClassesManagement_StudentProfile_snackBar_noFirstName,
      noLastName: key.ClassesManagement_StudentProfile_snackBar_noLastName,
      wrongMotherCellPhone: key.ClassesManagement_StudentProfile_snackBar_wrongMotherCellPhone,
      wrongFatherCellPhone: key.ClassesManagement_StudentProfile_snackBar_wrongFatherCellPhone,
      enterParentsCellPhone: key.ClassesManagement_StudentProfile_snackBar_enterParentsCellPhone,
    },
  },
  classStudents: {
    newStudent: key.ClassesManagement_ClassStudents_newStudent,
    deleteTitle: key.ClassesManagement_ClassStudents_deleteTitle,
    deleteStudentTitle: [
      key.ClassesManagement_ClassStudents_deleteStudentTitle_part1,
      key.ClassesManagement_ClassStudents_deleteStudentTitle_part2,
      key.ClassesManagement_ClassStudents_deleteStudentTitle_part3,
    ],
    deleteStudentFromClassTitle: [
      key.ClassesManagement_ClassStudents_deleteStudentFromClassTitle_part1,
      key.ClassesManagement_ClassStudents_deleteStudentFromClassTitle_part2,
      key.ClassesManagement_ClassStudents_deleteStudentFromClassTitle_part3,
    ],
    dropDown: {
      chooseStudent: key.ClassesManagement_ClassStudents_dropDown_chooseStudent,
      editClass: key.ClassesManagement_ClassStudents_dropDown_editClass,
      deleteClass: key.ClassesManagement_ClassStudents_dropDown_deleteClass,
      editStudent: key.ClassesManagement_ClassStudents_dropDown_editStudent,
      deleteStudentFromClass: key.ClassesManagement_ClassStudents_dropDown_deleteStudentFromClass,
      deleteStudent: key.ClassesManagement_ClassStudents_dropDown_deleteStudent,
    },
  },
  invite: {
    send: key.ClassesManagement_invite_send,
    description: key.ClassesManagement_invite_description,
    noteDescription: key.ClassesManagement_invite_noteDescription,
  },
  assignStudentsToClass: {
    chooseStudents: key.ClassesManagement_assignStudentsToClass_chooseStudents,
    addStudents: key.ClassesManagement_assignStudentsToClass_addStudents,
    pleaseChooseStudents: key.ClassesManagement_assignStudentsToClass_pleaseChooseStudents,
  },
  isExist: {
    title: key.ClassesManagement_isExist_title,
    newStudent: key.ClassesManagement_isExist_newStudent,
  },
} as const

/** The texts of the guide balloons, in the parts that a balloon sets apart. */
export const Help = {
  newClass: {
    Title: [key.newClass_Title1, key.newClass_Title2, key.newClass_Title3],
    Description: [
      key.newClass_Description1,
      key.newClass_Description2,
      key.newClass_Description3,
      key.newClass_Description4,
      key.newClass_Description5,
    ],
  },
  newStudent: {
    Description: [key.newStudent_newStudent1, key.newStudent_newStudent2, key.newStudent_newStudent3],
  },
  inviteParent: {
    Description: [key.inviteParent_Description1, key.inviteParent_Description2, key.inviteParent_Description3],
  },
  endOfAttendance: {
    Description: [key.endOfAttendance_Description1, key.endOfAttendance_Description2, key.endOfAttendance_Description3],
  },
  welcome: { Description: [key.welcome_Description1, key.welcome_Description2] },
} as const

/** Why nothing can be stored: a phone is full, a browser may also refuse. */
export const global_notStored = isBrowser ? key.global_notStoredInBrowser : key.global_notStored

/** The calendar's names in the current language; English ones if it has no texts of its own. */
export function getDateNamesObject() {
  const { month_array, week_array, day_array } = languages.get(translator.locale) ?? en
  return { month_array, week_array, day_array }
}

export const getMonthArray = () => getDateNamesObject().month_array

/** Saturday first. */
export const getWeekArray = () => getDateNamesObject().week_array

export const getDayArray = () => getDateNamesObject().day_array
