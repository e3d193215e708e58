import { screensKey } from '../../config/routes'
import type { Row, TableName } from '../../database/tables'
import { menu_types } from '../../database/tables/capability'
import { CATEGORY } from '../../database/tables/category'
import { DISCIPLINARY } from '../../database/tables/disciplinary'
import { GUIDE } from '../../database/tables/guide'
import { NOTE } from '../../database/tables/note'
import { categoryLightBoxType, pageType } from '../../navigation/params/common'
import type { RouteParams } from '../../navigation/routes'
import { qualitativeGradeTypes } from '../../stores/qualitativeScale'
import { USER_TYPE_PARENT } from '../../utils/chatRecords'

const { ClassesManagePages } = screensKey
const ignore = () => undefined

interface Given {
  /** A record of each kind. */
  one: <Name extends TableName>(table: Name) => Row<Name>
  messengerID: number
  /** Of the service. */
  address: string
}

/** Every screen with something to show: a new route can't do without its line. */
export function everyScreen({ one, messengerID, address }: Given): RouteParams {
  const [student, schoolClass, exam, grade] = [one('Student'), one('Class'), one('Exam'), one('Grade')]
  const [news, album, category, assignment] = [one('News'), one('Gallery'), one('Category'), one('Assignment')]
  const { ClassID: classID } = schoolClass
  const conversation = { MessengerID: messengerID, Type: USER_TYPE_PARENT, Name: 'خانوادهٔ اکبری' }
  const newStudent = {
    FirstName: 'زهرا',
    LastName: 'اکبری',
    FK_SchoolID: schoolClass.FK_SchoolID,
    FK_CurrentSemesterID: schoolClass.FK_SemesterID,
    FK_CurrentBaseID: schoolClass.FK_BaseID,
  }
  const pending = { userID: 1, token: '', data: {} }
  return {
    [screensKey.Dashboard]: undefined,
    [screensKey.ClassOffice]: undefined,
    [screensKey.Profile]: undefined,
    [screensKey.AboutUs]: undefined,
    [screensKey.NewIdeas]: undefined,

    [screensKey.Process]: { currentProcess: menu_types.ATTENDANCE },
    [screensKey.StudentGrade]: { student, isAccessAllowNegativeScore: true },
    [screensKey.StudentAttendances]: { studentID: student.StudentID, student },
    [screensKey.StudentDisciplinary]: { student },
    [screensKey.StudentOrClassNotes]: { isAccess: true, pageType: NOTE.NOTE_TYPE.STUDENT, student },
    [screensKey.DelayTimeLightBox]: { onClickSubmit: ignore },
    [screensKey.AttendanceLightBox]: {
      attendance: one('Attendance'),
      studentID: student.StudentID,
      dateText: '2 دی',
      isAccess: true,
    },
    [screensKey.EditQuantitativeGradeLightBox]: { grade, onPressSubmit: () => true, isAccessAllowNegativeScore: true },
    [screensKey.EditQualitativeGradeLightBox]: { grade, onPressSubmit: () => true },
    [screensKey.QualitativeGradeLightBox]: { student, gradeType: qualitativeGradeTypes.BEST },
    [screensKey.DisciplinaryLightBox]: {
      student,
      isAccess: true,
      disciplinaryType: DISCIPLINARY.DISCIPLINARY_TYPE.ENCOURAGE,
    },
    [screensKey.NoteLightBox]: { student, isAccess: true },

    [screensKey.ExamPreview]: undefined,
    [screensKey.ExamAddOrEdit]: { pageType: pageType.edit, examObject: exam },
    [screensKey.ExamWorkBook]: { examObject: exam, classID },
    [screensKey.ExamScoreViewPager]: { isClassGrade: false, examID: exam.ClientExamID, classID },
    [screensKey.PreviewExamScore]: { examID: exam.ClientExamID, classID },
    [screensKey.Assignment]: undefined,
    [screensKey.AssignmentPreview]: { item: one('Course') },
    [screensKey.AssignmentDetail]: { assignmentID: assignment.ClientAssignmentID },
    [screensKey.AssignmentAddOrEdit]: { pageType: pageType.edit, assignment },

    [screensKey.NewsPage]: undefined,
    [screensKey.NewsList]: { category },
    [screensKey.NewsViewPager]: { newsList: [news] },
    [screensKey.NewsAddOrEdit]: { pageType: pageType.edit, news },
    [screensKey.NewsContentPage]: news,
    [screensKey.Gallery]: undefined,
    [screensKey.Albums]: {
      category: { ...category, CategoryID: Number(album.FK_CategoryID), GalleryCount: 1, ImagesCount: 1 },
    },
    [screensKey.AlbumPage]: { album },
    [screensKey.AlbumEditAdd]: { pageType: pageType.edit, album },

    [screensKey.Message]: undefined,
    [screensKey.MessageDetail]: { message: conversation },
    [screensKey.MessengerUserProfile]: { message: conversation },

    [ClassesManagePages.Classes]: undefined,
    [ClassesManagePages.AddEditClass]: { pageType: pageType.edit, schoolClass },
    [ClassesManagePages.ClassStudents]: { schoolClass },
    [ClassesManagePages.AssignStudentsToClass]: { schoolClass },
    [ClassesManagePages.StudentProfile]: { student },
    [screensKey.ChooseClassImageLightBox]: { title: 'global_choosePhoto', onGoBack: ignore },
    [screensKey.InviteParentLightBox]: { student },
    [screensKey.IsExistStudentLightBox]: { newStudent, studentList: [student], schoolClass, onGoBack: ignore },

    [screensKey.StatisticalReport]: undefined,
    [screensKey.DailyReport]: undefined,
    [screensKey.StudentStatisticalReport]: undefined,
    [screensKey.StudentStatisticalReportDetail]: {
      studentID: student.StudentID,
      studentName: String(student.LastName),
    },
    [screensKey.ManagementReport]: undefined,
    [screensKey.OnlineExam]: undefined,
    [screensKey.Tamrik]: undefined,
    [screensKey.AssignmentProfessional]: undefined,
    [screensKey.ContentWebApp]: undefined,

    [screensKey.ShowWebView]: { url: address },
    [screensKey.Documents]: { res: '/letter.pdf' },
    [screensKey.Images]: { res: '/photo.jpg' },
    [screensKey.Videos]: { res: '/film.mp4' },
    [screensKey.PhotoSlider]: { photos: [one('GalleryImage')], index: 0 },
    [screensKey.Dialog_alert]: { title: 'global_delete' },
    [screensKey.WarningLightBox]: {},
    [screensKey.Dialog_choose_class]: undefined,
    [screensKey.Dialog_calendar]: {},
    [screensKey.Dialog_time]: { title: 'exam_add_dateHour', time: '08:00', onGoBack: ignore },
    [screensKey.ChooseFileLightBox]: {
      isImage: true,
      isDocument: true,
      isRecordVoice: true,
      isShowCamera: true,
      onGoBack: ignore,
    },
    [screensKey.recordVoiceLightBox]: { onGoBack: ignore },
    [screensKey.CategoryLightBox]: {
      displayType: categoryLightBoxType.showCategories,
      categorySection: CATEGORY.CATEGORY_SECTIONS.NEWS,
      onGoBack: ignore,
    },
    [screensKey.LoadingLightBox]: undefined,

    [screensKey.Sync]: undefined,
    [screensKey.SyncWithDateLightBox]: { dataNameList: ['Attendance'] },
    [screensKey.Dialog_sync]: undefined,
    [screensKey.GuideLightBox]: { PageName: GUIDE.GUIDE_TYPES.Attendance, showPostTicket: true },
    [screensKey.errorReportLightBox]: { text: 'Download' },

    [screensKey.LoginForm]: undefined,
    [screensKey.LoginEmailForm]: undefined,
    [screensKey.RegisterEmailForm]: undefined,
    [screensKey.LoginConfirm]: pending,
    [screensKey.Register]: pending,

    // Those of the start-up, which every start passes or could pass.
    [screensKey.Splash]: undefined,
    [screensKey.Presentation]: undefined,
    [screensKey.AppUpdateLightBox]: undefined,
    [screensKey.SurveyLightBox]: { onPressBack: ignore },
  }
}
