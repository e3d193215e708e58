import { getConnectivity } from '../../platform/connectivity'
import {
  callGetOnlineSchoolClasses,
  callGetOnlineStudentsByClassID,
  callGetOnlineStudentsBySemesterID,
} from '../../server/endpoints/classManagement'
import { credentials, store } from '../../state/store'
import { global_NoInternet } from '../../texts/keys'
import { t } from '../../texts/translator'
import { Alerts } from '../../utils/alerts'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'

// What the screens of class management share: all that they do happens on the service at once.

// What the service has now

const currentSemester = () => store.getState().userData.currentSemesterID ?? 0

export const classesOfSemester = (semesterID?: number | null) =>
  callGetOnlineSchoolClasses(...credentials(), semesterID ?? currentSemester())
export const studentsOfClass = (classID: number) => callGetOnlineStudentsByClassID(...credentials(), classID)
export const studentsOfSemester = () => callGetOnlineStudentsBySemesterID(...credentials(), currentSemester())

export interface Failure {
  /** In finished words. */
  readonly reason: string
  /** Without a connection a failure is no matter of the service. */
  readonly isOffline: boolean
  /** The teacher asked for more than a list. */
  readonly isRefusal?: boolean
}

export async function failureOf(message: string): Promise<Failure> {
  const isOffline = !(await getConnectivity()).isConnected
  return { isOffline, reason: isOffline ? t(global_NoInternet) : message }
}

/**
 * `name` tells whom it is about. Where that `isGone` from view, the message stays until it was read: more may follow. Who comes
 * after the teacher hears nothing.
 */
export async function showFailure(answer: { message: string; isOver: boolean }, name?: string, isGone = false) {
  if (answer.isOver) return
  const { reason } = await failureOf(answer.message)
  const text = name ? `${name}: ${reason}` : reason
  if (isGone) Alerts.show(text, { translate: false })
  else SnackBars.show(snackBarTypes.error, text, { translate: false })
}
