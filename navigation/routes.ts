/*
 * Joins the parameter maps of twelve groups of screens into one type, and sorts the route names
 * into three lists: start-up, full screens and boxes. The lists exist at run time, and the types
 * at the end are derived from them. `ScreenName` is taken from the parameters alone, while
 * `RouteName` keeps just the names that have parameters and also stand in a list. A new screen
 * therefore needs two entries, one in its group's parameter interface and one in a list here. Two
 * groups that give the same route different parameters don't compile, since `RouteParams` extends
 * them both.
 */
import { screensKey } from '../config/routes'
import type { ClassBookParams } from './params/classBook'
import type { ClassesParams } from './params/classes'
import type { CommonParams } from './params/common'
import type { ExamsParams } from './params/exams'
import type { GalleryParams } from './params/gallery'
import type { HomeParams } from './params/home'
import type { KitParams } from './params/kit'
import type { MessengerParams } from './params/messenger'
import type { NewsParams } from './params/news'
import type { ReportsParams } from './params/reports'
import type { StartParams } from './params/start'
import type { SyncParams } from './params/sync'

/** Every route that can be opened, with its parameters. */
export interface RouteParams
  extends
    StartParams,
    KitParams,
    CommonParams,
    SyncParams,
    HomeParams,
    ClassBookParams,
    ExamsParams,
    MessengerParams,
    NewsParams,
    GalleryParams,
    ClassesParams,
    ReportsParams {}

/**
 * The class screens sit one level deeper in `screensKey`, so they are taken out once for use in
 * `mainRoutes`. `as const` makes each list below a readonly tuple, from which `[number]` reads the
 * union of its names. A name may stand in two lists: `NewsPage` is in `startRoutes` and in
 * `mainRoutes`, and counts once in the union. A listed name without parameters raises no error
 * here; the intersection in `RouteName` drops it, and the mistake shows only where somebody tries
 * to open that route.
 */
const { ClassesManagePages } = screensKey

/** The screens of the start-up, shown until it has ended. */
export const startRoutes = [
  screensKey.Splash,
  screensKey.NewsPage,
  screensKey.NewsList,
  screensKey.NewsViewPager,
  screensKey.NewsContentPage,
  screensKey.AppUpdateLightBox,
  screensKey.SurveyLightBox,
] as const

/** Full screens; the first one is the home screen. */
export const mainRoutes = [
  screensKey.Dashboard,
  screensKey.NewIdeas,
  screensKey.LoginForm,
  screensKey.LoginEmailForm,
  screensKey.RegisterEmailForm,
  screensKey.LoginConfirm,
  screensKey.DailyReport,
  screensKey.ManagementReport,
  screensKey.NewsPage,
  screensKey.Message,
  screensKey.MessageDetail,
  screensKey.Images,
  screensKey.Documents,
  screensKey.Videos,
  screensKey.NewsViewPager,
  screensKey.Gallery,
  screensKey.Albums,
  screensKey.AlbumEditAdd,
  screensKey.ClassOffice,
  screensKey.Process,
  screensKey.AlbumPage,
  screensKey.PhotoSlider,
  screensKey.NewsAddOrEdit,
  screensKey.NewsList,
  screensKey.StudentGrade,
  screensKey.ExamPreview,
  screensKey.ExamAddOrEdit,
  screensKey.ExamWorkBook,
  screensKey.AssignmentPreview,
  screensKey.Profile,
  screensKey.MessengerUserProfile,
  screensKey.StudentAttendances,
  screensKey.Assignment,
  screensKey.AssignmentAddOrEdit,
  screensKey.AssignmentDetail,
  screensKey.PreviewExamScore,
  screensKey.ExamScoreViewPager,
  screensKey.Sync,
  screensKey.StudentDisciplinary,
  screensKey.StudentOrClassNotes,
  screensKey.StatisticalReport,
  screensKey.AboutUs,
  screensKey.StudentStatisticalReport,
  screensKey.StudentStatisticalReportDetail,
  screensKey.NewsContentPage,
  ClassesManagePages.Classes,
  ClassesManagePages.StudentProfile,
  ClassesManagePages.AddEditClass,
  ClassesManagePages.ClassStudents,
  ClassesManagePages.AssignStudentsToClass,
  screensKey.Register,
  screensKey.ShowWebView,
  screensKey.OnlineExam,
  screensKey.Tamrik,
  screensKey.AssignmentProfessional,
  screensKey.ContentWebApp,
] as const

/** Dialogs and boxes drawn over whatever screen is open. */
export const lightBoxRoutes = [
  screensKey.DelayTimeLightBox,
  screensKey.Dialog_alert,
  screensKey.WarningLightBox,
  screensKey.Dialog_sync,
  screensKey.Dialog_choose_class,
  screensKey.Dialog_calendar,
  screensKey.Dialog_time,
  screensKey.GuideLightBox,
  screensKey.CategoryLightBox,
  screensKey.ChooseFileLightBox,
  screensKey.AttendanceLightBox,
  screensKey.EditQuantitativeGradeLightBox,
  screensKey.EditQualitativeGradeLightBox,
  screensKey.recordVoiceLightBox,
  screensKey.LoadingLightBox,
  screensKey.DisciplinaryLightBox,
  screensKey.QualitativeGradeLightBox,
  screensKey.NoteLightBox,
  screensKey.ChooseClassImageLightBox,
  screensKey.InviteParentLightBox,
  screensKey.IsExistStudentLightBox,
  screensKey.SyncWithDateLightBox,
  screensKey.errorReportLightBox,
] as const

/** Every screen; the presentation opens by itself. */
export type ScreenName = keyof RouteParams

/** What `navigate` opens: a route that none of the lists above names is refused. */
export type RouteName = ScreenName &
  ((typeof startRoutes)[number] | (typeof mainRoutes)[number] | (typeof lightBoxRoutes)[number])
