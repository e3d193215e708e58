/*
 * Describes the help pages, and derives the row type, the field names and the type of the page
 * names. IsClosed is listed as the device's own column and the table is marked to outlive the
 * session, so a help button that was closed is meant to stay closed.
 */
import { describeTable, sameNames, type RowOf } from '../describe'

/** The help pages of the screens. */
export const guideTable = describeTable({
  name: 'Guide',
  key: 'GuideID',
  ownColumns: ['IsClosed'],
  outlivesSession: true,
  columns: {
    GuideID: 'int',
    FK_AttachmentID: 'int',
    FK_PageID: 'int',
    Title: 'text',
    Orders: 'int',
    PageName: 'text',
    Url: 'text',
    Description: 'text',
    Status: 'int',
    /** The teacher has closed the screen's help button. */
    IsClosed: 'flag',
    IsShowText: 'bool',
    IsUrlInternal: 'bool',
    Type: 'int',
    IsDelete: 'bool',
    UpdateDate: 'text',
    CreateDate: 'text',
  },
})
export type GuideModel = RowOf<typeof guideTable>

export const GUIDE = {
  TABLE_NAME: guideTable.name,
  ...sameNames(guideTable.columns),
  GuidePageType: 'GuidePageType',
  GUIDE_TYPES: {
    AssignmentAdd: 'Teacher.AssignmentAdd',
    AssignmentEdit: 'Teacher.Edit',
    Info: 'Teacher.Info',
    Note: 'Teacher.Notes',
    Messages: 'Teacher.Message',
    ExamScore: 'Teacher.ExamScore',
    ExamAddOrEdit: 'Teacher.ExamAddOrEdit',
    Attendance: 'Teacher.Attendance',
    NewsAddOrEdit: 'Teacher.NewsAddOrEdit',
    Gallery: 'Teacher.Gallery',
    Disciplinary: 'Teacher.Disciplinary',
    ClassGrade: 'Teacher.ClassGrade',
    Report: 'Teacher.Report',
    Dashboard: 'Teacher.Dashboard',
    CourseSuggestion: 'Teacher.CourseSuggestion',
  },
} as const
/**
 * The union of the values in GUIDE_TYPES, not of its keys: 'Teacher.Edit' fits, 'AssignmentEdit'
 * does not. Without `as const` above it would widen to any text.
 */
export type GuidePageName = (typeof GUIDE.GUIDE_TYPES)[keyof typeof GUIDE.GUIDE_TYPES]
