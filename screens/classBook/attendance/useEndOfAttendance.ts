import { useReducer, useRef, useState } from 'react'

import { Type_Sync } from '../../../config/constants'
import { screensKey } from '../../../config/routes'
import { navigate } from '../../../navigation/navigation'
import { WorkbookWarning_Type } from '../../../navigation/params/common'
import { fetchAccessToken, isFetchingAccessToken } from '../../../server/accessToken'
import { callPostConfirmDoneAttendances } from '../../../server/endpoints/classBook'
import { setAuthenticationResultModel } from '../../../state/actions'
import { store, useAppDispatch } from '../../../state/store'
import type { Choice } from '../../../state/userData'
import { Attendance } from '../../../stores/attendance'
import { attendanceSyncDescription, global_waitingForGetAccessToken } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { processFlags } from '../../../utils/processFlags'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { goOnToday } from '../../common/lesson'
import { placeOf } from '../../common/place'

/** The teacher tells the school that the attendance of a lesson is complete: only once every mark has reached the server. */
export function useEndOfAttendance() {
  const dispatch = useAppDispatch()
  const [isSending, setIsSending] = useState(false)
  const isUnderWay = useRef(false)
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
    if (isUnderWay.current) return
    const { userID, token, authenticationResultModel } = store.getState().userData
    const accessToken = authenticationResultModel?.accessToken
    if (!accessToken) {
      SnackBars.show(snackBarTypes.warning, global_waitingForGetAccessToken)
      if (!isFetchingAccessToken()) await fetchAccessToken()
      return
    }
    const { schoolID = 0, semesterID = 0 } = placeOf(lesson.currentClass?.ClassID)
    isUnderWay.current = true
    setIsSending(true)
    const { IsError, Message, isTokenRefused } = await callPostConfirmDoneAttendances(userID, token, {
      accessToken,
      schoolID,
      semesterID,
      classID: lesson.currentClass?.ClassID,
      bellID: lesson.currentBell?.SchoolBellID,
      dayDate: lesson.currentDate?.date,
    })
    isUnderWay.current = false
    setIsSending(false)
    // The next press fetches a new token for the same endpoint, unless a newer one has come meanwhile.
    const isStillStored = store.getState().userData.authenticationResultModel?.accessToken === accessToken
    if (isTokenRefused && isStillStored) {
      dispatch(setAuthenticationResultModel({ endpointId: authenticationResultModel.endpointId }))
    }
    SnackBars.show(IsError ? snackBarTypes.error : snackBarTypes.success, Message, {
      translate: false,
      aboveFooter: true,
    })
  }

  const onPress = () => {
    if (goOnToday('bell')) return
    closeHint()
    void confirm(store.getState().userData)
  }
  return { isSending, isHintShown: processFlags.showAttendanceGuid, closeHint, onPress }
}
