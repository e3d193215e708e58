/*
 * Links capability codes to the tiles of the home screen: a label, an icon and a function that
 * opens the screen behind it. The caller looks up a code and later runs open with its own
 * onGoBack, which the class book, exam and assignment entries hand on as a route parameter. The
 * table is partial, so a code without an entry yields undefined and the caller has to allow for
 * that.
 */
import { iconsName, type IconName } from '../../components'
import { screensKey } from '../../config/routes'
import { menu_types, type SessionTab } from '../../database/tables/capability'
import { navigate } from '../../navigation/navigation'
import { leftSheets } from '../../state/examGrades'
import { store } from '../../state/store'
import type { CapabilityCode } from '../../stores/capability'
import type { TextKey } from '../../texts/fa'
import {
  assignment_label,
  assignmentProfessional_label,
  attendance_label,
  disciplinary,
  exam_label,
  gallery_gallery,
  global_score,
  news_label,
  note_submit,
  onlineExam_label,
  submit_assignment_label,
  tamrik_label,
} from '../../texts/keys'

/** How a screen that was opened from here reports back: what must be read again in any case, and whether notes changed. */
export type OnGoBack = (isForced?: unknown, hasNewNotes?: unknown) => void

/**
 * An entry holds functions rather than results, so building the table neither navigates nor reads
 * the store.
 */
export interface Feature {
  readonly name: TextKey
  readonly icon: IconName
  /** A web section, which opens only with an access token. */
  readonly isWebApp?: true
  /** Whether work waits there also for a teacher without a class. */
  readonly hasLeftWork?: () => boolean
  /**
   * An entry may ignore the callback. News, the gallery and the web sections do, so their screens
   * get no way to report back from here.
   */
  readonly open: (onGoBack: OnGoBack) => void
}

/**
 * Works in two steps: classBook(menu_types.GRADE) runs once while the table is built and fixes the
 * tab, and the function it returns takes onGoBack at the press.
 */
const classBook = (currentProcess: SessionTab) => (onGoBack: OnGoBack) =>
  navigate(screensKey.Process, { currentProcess, onGoBack })

/** What the tiles lead to, by the right that each needs. */
export const features: { readonly [code in CapabilityCode]?: Feature } = {
  [menu_types.ATTENDANCE]: {
    name: attendance_label,
    icon: iconsName.attendance,
    open: classBook(menu_types.ATTENDANCE),
  },
  [menu_types.GRADE]: { name: global_score, icon: iconsName.scoreExam, open: classBook(menu_types.GRADE) },
  [menu_types.DISCIPLINARY]: {
    name: disciplinary,
    icon: iconsName.warning,
    open: classBook(menu_types.DISCIPLINARY),
  },
  [menu_types.SUBMIT_NOTE]: { name: note_submit, icon: iconsName.note, open: classBook(menu_types.SUBMIT_NOTE) },
  [menu_types.EXAM]: {
    name: exam_label,
    icon: iconsName.reportDaily,
    // Reads the store at the moment of the call and doesn't subscribe to it. A component that
    // shows the mark needs another reason to render again when the sheets change.
    hasLeftWork: () => leftSheets(store.getState()).length > 0,
    open: (onGoBack) => navigate(screensKey.ExamPreview, { onGoBack }),
  },
  [menu_types.ASSIGNMENT]: {
    name: assignment_label,
    icon: iconsName.bag,
    open: (onGoBack) => navigate(screensKey.Assignment, { onGoBack }),
  },
  [menu_types.SUBMIT_ASSIGNMENT]: {
    name: submit_assignment_label,
    icon: iconsName.addNote,
    open: (onGoBack) => navigate(screensKey.AssignmentAddOrEdit, { onGoBack }),
  },
  [menu_types.NEWS]: {
    name: news_label,
    icon: iconsName.news,
    open: () => navigate(screensKey.NewsPage),
  },
  [menu_types.GALLERY]: {
    name: gallery_gallery,
    icon: iconsName.picture,
    open: () => navigate(screensKey.Gallery),
  },
  [menu_types.ASSIGNMENT_PROFESSIONAL]: {
    name: assignmentProfessional_label,
    icon: iconsName.addNote,
    isWebApp: true,
    // Navigates without looking for a token; isWebApp is what tells the caller to see to that
    // first.
    open: () => navigate(screensKey.AssignmentProfessional),
  },
  [menu_types.ONLINE_EXAM]: {
    name: onlineExam_label,
    icon: iconsName.universe,
    isWebApp: true,
    open: () => navigate(screensKey.OnlineExam),
  },
  [menu_types.TAMRIK_TEACHER]: {
    name: tamrik_label,
    icon: iconsName.openBook,
    isWebApp: true,
    open: () => navigate(screensKey.Tamrik),
  },
}
