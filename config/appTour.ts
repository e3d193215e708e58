import { MUX_NUMBER_SHOW_GUID } from './constants'

/** What the guided tour of the home screen can explain. This version shows none: its controls are only offered. */
export const GUID_TYPE = {
  login: 'login',
  support: 'support',
  showAllMenuItem: 'showAllMenuItem',
  schoolList: 'schoolList',
  classList: 'classList',
  message: 'message',
  hambergerMenu: 'hambergerMenu',
  classOffice: 'classOffice',
  report: 'report',
  tovikMarket: 'tovikMarket',
  examPlanSort: 'examPlanSort',
} as const

type GuidType = keyof typeof GUID_TYPE

/** How often each was shown. A kind that a stored record doesn't know yet was never shown. */
export type ShowNumbers = Readonly<Partial<Record<GuidType, number>>>

export const AppGuidSampleModel: Readonly<Record<GuidType, number>> = {
  login: 0,
  support: 0,
  showAllMenuItem: 0,
  schoolList: 0,
  classList: 0,
  message: 0,
  hambergerMenu: 0,
  classOffice: 0,
  report: 0,
  tovikMarket: 0,
  examPlanSort: 0,
}

/** From how many uses of the application on each is offered. */
export const TIME_OF_SHOW_GUIDS: Readonly<Record<GuidType, number>> = {
  login: 1,
  support: 1,
  showAllMenuItem: 1,
  schoolList: 0,
  classList: 0,
  message: 0,
  hambergerMenu: 3,
  classOffice: 2,
  report: 5,
  tovikMarket: 5,
  examPlanSort: 0,
}

interface Step {
  /** The controls are explained in this order, each inside a circle of this radius. */
  readonly order: number
  readonly targetRadius: number
  /** Controls without it are never offered. */
  readonly type?: GuidType
}

const steps = {
  Login: { order: 1, targetRadius: 40 },
  Support: { order: 2, targetRadius: 30, type: 'support' },
  ShowAllMenuItem: { order: 3, targetRadius: 35, type: 'showAllMenuItem' },
  SchoolList: { order: 4, targetRadius: 40, type: 'schoolList' },
  ClassList: { order: 5, targetRadius: 40, type: 'classList' },
  Message: { order: 6, targetRadius: 30, type: 'message' },
  HambergerMenu: { order: 7, targetRadius: 30, type: 'hambergerMenu' },
  ClassOffice: { order: 8, targetRadius: 60, type: 'classOffice' },
  Report: { order: 9, targetRadius: 60, type: 'report' },
  Brisko: { order: 14, targetRadius: 60 },
  TovikMarket: { order: 15, targetRadius: 50 },
  ExamPlanSort: { order: 16, targetRadius: 35 },
} as const satisfies Record<string, Step>

export type GuidKey = keyof typeof steps

export const getGuidTextsAndProps = (key: GuidKey): Step => steps[key]

/** The same numbers with one more for this kind. */
export const updateAppGuidShowNumberModel = (numbers: ShowNumbers, type: GuidType): ShowNumbers => ({
  ...AppGuidSampleModel,
  ...numbers,
  [type]: (numbers[type] ?? 0) + 1,
})

/** Whether a control is to be explained to somebody who has used the application so often. */
export function isOfferedInTour(key: GuidKey, usesCount: number, numbers: ShowNumbers = {}) {
  const { type } = getGuidTextsAndProps(key)
  return !!type && usesCount >= TIME_OF_SHOW_GUIDS[type] && (numbers[type] ?? 0) < MUX_NUMBER_SHOW_GUID
}
