/*
 * Turns a day pressed in PersianMonth into a Gregorian date and uses it in one of two ways. With a
 * returnType in the params the day only goes back to the opener. Otherwise it becomes the day of
 * the lesson, the store is told of a change, and records that are missing for that day are asked
 * for in a second light box.
 */
import { ScrollView } from 'react-native'

import { BaseLightBox } from '../../components/lightBoxes/BaseLightBox'
import { screensKey } from '../../config/routes'
import { navigate, useClose, useParams } from '../../navigation/navigation'
import type { CalendarParams } from '../../navigation/params/common'
import { isMissing } from '../../server/sync/missing'
import { setIsChangeFields } from '../../state/actions'
import { useAppDispatch, useAppState } from '../../state/store'
import { calendar_chooseDate } from '../../texts/keys'
import { convertShamsiDateToMiladi, GetCurrentDate, GetShamsDate8, persianDay, readDate } from '../../utils/dates'
import { useConnected } from '../../utils/useConnected'
import { chooseDay } from './lesson'
import { PersianMonth, type PersianDay } from './PersianMonth'
import { needsOf } from './useNeeds'

/**
 * Keeps the first ten characters: "2024-03-20T08:00:00" becomes "2024-03-20", so a time of day
 * plays no part in the comparison.
 */
const dayOf = (date: string) => date.slice(0, 10)

/** Chooses the day that the class book works on, and fetches its records where the device holds only later ones. */
export function DialogCalendar() {
  const params: CalendarParams = useParams(screensKey.Dialog_calendar)
  const dispatch = useAppDispatch()
  const close = useClose()
  const isConnected = useConnected()
  const { currentDate, currentSemesterID } = useAppState((state) => state.userData)

  function onDateChange({ year, month, day }: PersianDay) {
    const date = convertShamsiDateToMiladi(`${year}/${month}/${day}`)
    const chosen = { date, dateName: GetShamsDate8(date), selectedDate: date }
    // Leaves before chooseDay and the dispatch: a date picked for some other purpose must not move
    // the lesson.
    if (params.returnType) {
      params.onGoBack(chosen)
      return close()
    }
    chooseDay(chosen)
    dispatch(setIsChangeFields(true))
    params.onGoBack?.()
    close()
    if (dayOf(date) === GetCurrentDate(2) || !isConnected) return // Offline the lesson says what is missing.
    // Only tables that isMissing reports are fetched; with none left, no second box opens.
    const dataNameList = needsOf(currentSemesterID, ['Attendance', 'Disciplinary'], dayOf(date))
      .filter(isMissing)
      .map(({ table }) => table)
    if (dataNameList.length > 0) navigate(screensKey.SyncWithDateLightBox, { dataNameList, date })
  }

  const today = persianDay(new Date())
  // The opener's own date counts when it wants one back, else the day of the lesson. Without a
  // readable date the calendar opens on today.
  const opened = readDate(params.returnType ? params.date : (currentDate?.selectedDate ?? currentDate?.date))
  return (
    <BaseLightBox verticalPercent={0.95} title={calendar_chooseDate}>
      <ScrollView>
        {today && (
          <PersianMonth selected={(opened && persianDay(opened)) ?? today} today={today} onPress={onDateChange} />
        )}
      </ScrollView>
    </BaseLightBox>
  )
}
