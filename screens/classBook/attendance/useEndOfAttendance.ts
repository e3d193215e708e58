import { useReducer } from 'react'

import { Type_Sync } from '../../../config/constants'
import { screensKey } from '../../../config/routes'
import { navigate } from '../../../navigation/navigation'
import { WorkbookWarning_Type } from '../../../navigation/params/common'
import { fetchAccessToken, isFetchingAccessToken } from '../../../server/accessToken'
import { callPostConfirmDoneAttendances } from '../../../server/endpoints/classBook'
import { currentSession } from '../../../server/session'
import { setAuthenticationResultModel } from '../../../state/actions'
import { credentials, store, useAppDispatch } from '../../../state/store'
import type { Choice } from '../../../state/userData'
import { Attendance } from '../../../stores/attendance'
import { attendanceSyncDescription, global_waitingForGetAccessToken } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { Alerts } from '../../../utils/alerts'
import { processFlags } from '../../../utils/processFlags'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { goOnToday, spokenBell } from '../../common/lesson'
import { placeOf } from '../../common/place'
import { useSending } from '../../common/useSending'

const idOf = ({ currentClass, currentBell, currentDate }: Partial<Choice>) =>
  [currentClass?.ClassID, currentBell?.SchoolBellID, currentDate?.date?.slice(0, 10)].join()

/** What the teacher calls a lesson. */
function nameOf({ currentSchool, currentClass, currentBell, currentDate }: Partial<Choice>) {
  const bell = spokenBell(currentSchool?.SchoolID, currentDate?.date, currentBell)
  return [currentClass?.Name, bell, currentDate?.dateName].filter(Boolean).join('، ')
}

/** The teacher tells the school that the attendance of a lesson is complete: only once every mark has reached the server. */
export function useEndOfAttendance(onView: Partial<Choice>) {
  const dispatch = useAppDispatch()
  const { isSending, send } = useSending(idOf(onView)) // Meanwhile the teacher may go on to the next lesson.
  const [, redraw] = useReducer((count: number) => count + 1, 0)

  /** Until another class or bell is chosen. */
  const closeHint = () => {
    processFlags.showAttendanceGuid = false
    redraw()
  }

  /** Leaving the synchronisation tries again, for the same lesson: it may have stood open overnight. */
  const askToSend = (lesson: Partial<Choice>) =>
    navigate(screensKey.WarningLightBox, {
      pageType: WorkbookWarning_Type.syncData,
      descriptions: [t(attendanceSyncDescription.part1), t(attendanceSyncDescription.part2)],
      onPressSubmit: () =>
        navigate(screensKey.Sync, { type: Type_Sync.attendance, onGoBack: () => void confirm(lesson) }),
    })

  async function confirm(lesson: Partial<Choice>) {
    if (Attendance.GetNotSynced().length > 0) return askToSend(lesson)
    const { authenticationResultModel } = store.getState().userData
    const accessToken = authenticationResultModel?.accessToken
    if (!accessToken) {
      SnackBars.show(snackBarTypes.warning, global_waitingForGetAccessToken)
      if (!isFetchingAccessToken()) await fetchAccessToken()
      return
    }
    send(() => report(lesson, accessToken))
  }

  async function report(lesson: Partial<Choice>, accessToken: string) {
    const { schoolID = 0, semesterID = 0 } = placeOf(lesson.currentClass?.ClassID)
    const session = currentSession()
    const { IsError, Message, isTokenRefused } = await callPostConfirmDoneAttendances(...credentials(), {
      accessToken,
      schoolID,
      semesterID,
      classID: lesson.currentClass?.ClassID,
      bellID: lesson.currentBell?.SchoolBellID,
      dayDate: lesson.currentDate?.date,
    })
    if (session.isEnded) return
    // The next press fetches a new token for the same endpoint, unless a newer one has come meanwhile.
    const { userData } = store.getState()
    if (isTokenRefused && userData.authenticationResultModel?.accessToken === accessToken) {
      dispatch(setAuthenticationResultModel({ endpointId: userData.authenticationResultModel.endpointId }))
    }
    const isOnView = idOf(lesson) === idOf(userData)
    const words = isOnView ? Message : `${nameOf(lesson)}: ${Message}`
    // It stays until it was read: the answer about the next lesson may follow at once.
    if (IsError && !isOnView) return Alerts.show(words, { translate: false })
    SnackBars.show(IsError ? snackBarTypes.error : snackBarTypes.success, words, {
      translate: false,
      aboveFooter: true,
    })
  }

  const onPress = () => {
    if (goOnToday('bell')) return
    closeHint()
    void confirm(onView)
  }
  return { isSending, isHintShown: processFlags.showAttendanceGuid, closeHint, onPress }
}
