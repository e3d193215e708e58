/*
 * Turns a failure text into a support ticket, taking school, user and token from the state at the
 * moment of the call, under a fixed page name.
 */
import { store } from '../state/store'
import { ErrorReportLightBox_Description } from '../texts/keys'
import { t } from '../texts/translator'
import { callPostTickets } from './endpoints/support'

/** Tells the support desk what went wrong with a file. */
export function sendErrorReport(Description: string) {
  const { currentSchool, userID, token } = store.getState().userData
  const Title = t(ErrorReportLightBox_Description)
  return callPostTickets(userID, token, {
    FK_SchoolID: currentSchool?.SchoolID,
    PageName: 'Teacher.ReportError',
    Title,
    Description,
  })
}
