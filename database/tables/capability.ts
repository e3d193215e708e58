import { describeTable, fieldNames, type RowOf } from '../describe'

/** What a school allows the teacher. Without a key: a school's rows are replaced together. */
export const capabilityTable = describeTable({
  name: 'Capability',
  scope: 'FK_SchoolID',
  columns: {
    CapabilityID: 'int',
    FK_SchoolID: 'int',
    Name: 'text',
    Type: 'int',
    IsDeleted: 'flag',
    UpdateDate: 'text',
    CreateDate: 'text',
  },
  indexes: ['CapabilityID'],
})
export type CapabilityModel = RowOf<typeof capabilityTable>

export const CAPABILITY = { TABLE_NAME: capabilityTable.name, ...fieldNames(capabilityTable.columns) } as const

/** The codes of the capabilities, which also name the tiles of the home screen. */
export const menu_types = {
  GRADE: '89',
  SUBMIT_GRADE: '41',
  SUBMIT_EXAM_GRADE: '46',
  ATTENDANCE: '90',
  SUBMIT_ATTENDANCE: '40',
  DISCIPLINARY: '91',
  SUBMIT_DISCIPLINARY: '43',
  NOTE: '94',
  SUBMIT_NOTE: '95',
  CLASS_OFFICE: '87',
  STATISTICAL_REPORT: '51',
  EDUCATIONAL_CONTENT: '655',
  SOCIAL_MEDIA: '900',
  MESSAGES: '42',
  NEWS: '85',
  INSERT_NEWS: '86',
  SUBMIT_EXAM: '47',
  EXAM: '45',
  SCORE: '820',
  SUBMIT_SCORE: '83',
  GALLERY: '80',
  INSERT_GALLERY: '81',
  ASSIGNMENT: '49',
  ASSIGNMENT_PROFESSIONAL: '116',
  SUBMIT_ASSIGNMENT: '50',
  DAILY_REPORT: '75',
  SUBMIT_CATEGORY_FOR_NEWS_GALLERY: '98',
  ALLOW_NEGATIVE_SCORE: '15',
  HOME_WORK: '102',
  SHOW_LIMITED_MENU: '18',
  ONLINE_EXAM: '103',
  TAMRIK_TEACHER: '106',
  TAMRIK_STUDENT: '107',
  MOVE_GRADES_TO_WORKBOOK: '109',
  SATISFACTION_METER: '110',
  MANAGEMENT_REPORTS: '111',
} as const

/** The tabs of the class session, named by the right to see them. */
export type SessionTab = (typeof menu_types)['ATTENDANCE' | 'GRADE' | 'DISCIPLINARY' | 'SUBMIT_NOTE']
