import { BaseLightBox } from '../../components/lightBoxes/BaseLightBox'
import { screensKey } from '../../config/routes'
import { navigate, useClose, useParams } from '../../navigation/navigation'
import type { CalendarParams } from '../../navigation/params/common'
import { setCurrentDate, setIsChangeFields } from '../../state/actions'
import { useAppDispatch, useAppState } from '../../state/store'
import { Attendance } from '../../stores/attendance'
import { Disciplinary } from '../../stores/disciplinary'
import { calendar_chooseDate } from '../../texts/keys'
import { convertShamsiDateToMiladi, GetCurrentDate, GetShamsDate8, persianDay, readDate } from '../../utils/dates'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { useConnected } from '../../utils/useConnected'
import { PersianMonth, type PersianDay } from './PersianMonth'

const dayOf = (date: string) => date.slice(0, 10)

/**
 * The kinds of records that the device holds only from a later day on. Whole days count, and today there is nothing
 * older to be had.
 */
function getListUpdateName(date: string, semesterID: number) {
  if (dayOf(date) >= dayOf(GetCurrentDate())) return []
  const firstDates = {
    Attendance: Attendance.GetFirstUpdateDate(semesterID),
    Disciplinary: Disciplinary.GetFirstUpdateDate(semesterID),
  }
  return Object.entries(firstDates).flatMap(([name, first]) => (dayOf(date) < dayOf(first) ? [name] : []))
}

/** Chooses the day that the class book works on, and offers to fetch records that are older than the stored ones. */
export function DialogCalendar() {
  const params: CalendarParams = useParams(screensKey.Dialog_calendar)
  const dispatch = useAppDispatch()
  const close = useClose()
  const isConnected = useConnected()
  const { currentDate, currentSemesterID = 0 } = useAppState((state) => state.userData)

  function onDateChange({ year, month, day }: PersianDay) {
    const date = convertShamsiDateToMiladi(`${year}/${month}/${day}`)
    if (!date) return
    const chosen = { date, dateName: GetShamsDate8(date), selectedDate: date }
    if (params.returnType) {
      params.onGoBack(chosen)
      return close()
    }
    const dataNameList = getListUpdateName(date, currentSemesterID)
    if (dataNameList.length > 0 && !isConnected) return void SnackBars.show(snackBarTypes.noInternet)

    // Today isn't held on to: tomorrow the lesson goes on with the new day.
    const isToday = dayOf(date) === dayOf(GetCurrentDate())
    dispatch(setCurrentDate(isToday ? { ...chosen, selectedDate: undefined } : chosen))
    dispatch(setIsChangeFields(true))
    params.onGoBack?.()
    close()
    if (dataNameList.length > 0) navigate(screensKey.SyncWithDateLightBox, { dataNameList, date })
  }

  const today = persianDay(new Date())
  const opened = readDate(params.returnType ? params.date : (currentDate?.selectedDate ?? currentDate?.date))
  return (
    <BaseLightBox verticalPercent={0.95} title={calendar_chooseDate}>
      {today && <PersianMonth selected={(opened && persianDay(opened)) ?? today} today={today} onPress={onDateChange} />}
    </BaseLightBox>
  )
}
