/*
 * Shows one day's attendance and discipline as two tabs under a shared header with the date. The
 * screen first waits for useToday, then asks for the school's data and the day's records, and only
 * then mounts the tabs. Both tabs stay mounted in an Activity and the index decides which is
 * visible, so a search or other state in the hidden one survives a switch. The sheets for class
 * and bell live here once, and the tabs open them through the props they are given.
 */
import { Activity, useMemo, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { Header, Page, TabBar } from '../../components'
import { screensKey } from '../../config/routes'
import { navigate, useClose } from '../../navigation/navigation'
import { useAppState } from '../../state/store'
import { attendance_label, dailyReport_label, disciplinary } from '../../texts/keys'
import { useSwipe } from '../../utils/useSwipe'
import { ClassAndBellSheets, type ClassAndBellChoices } from '../common/ClassAndBellSheets'
import { needsOf, needsOfSchool, useChangesOfOthers, useNeeds } from '../common/useNeeds'
import { useToday } from '../common/useToday'
import { AttendanceProcess } from './AttendanceProcess'
import { DisciplinaryProcess } from './DisciplinaryProcess'

/**
 * Serves both the request for the day and the watch on changes by others, so the two name the same
 * tables.
 */
const reportTables = ['Attendance', 'Disciplinary'] as const

/** The strip reads from the right: praise and punishment come first. */
const routes = [
  { key: 'second', title: attendance_label, Tab: AttendanceProcess },
  { key: 'first', title: disciplinary, Tab: DisciplinaryProcess },
]

/** What a tab of the report gets from its screen. */
export interface ReportTabProps extends ClassAndBellChoices {
  /** See `StudentList`. */
  isIncomplete: boolean
  /** See `StudentList`. */
  setStateMenuIsShow: (isShown: boolean) => void
}

/** One day of a class or of all classes, as the class book has it: to be read, not changed. */
export function DailyReport() {
  const close = useClose()
  const isReady = useToday()
  const userData = useAppState((state) => state.userData)
  const { currentDate, currentSemesterID } = userData
  // Cuts off whatever follows the first ten characters, such as a time; with no date it stays
  // undefined.
  const day = currentDate?.date?.slice(0, 10)
  // Until the day is ready the list of needs is empty.
  const { isIncomplete } = useNeeds(
    isReady ? [...needsOfSchool(userData), ...needsOf(currentSemesterID, reportTables, day)] : [],
  )
  // No day is passed here, unlike in the request above, so the watch isn't bound to the chosen
  // date.
  useChangesOfOthers(needsOf(currentSemesterID, reportTables), { isTold: true })
  // Begins at the last place, the rightmost tab, which is discipline.
  const [index, setIndex] = useState(routes.length - 1)
  // The step is held within the strip: from 1 a step of -1 gives 0, and another -1 gives max(-1,
  // 0) = 0, so a swipe past the end changes nothing.
  const swiped = useSwipe((step) => setIndex((before) => Math.min(Math.max(before + step, 0), routes.length - 1)))
  const [isMenuShown, setStateMenuIsShow] = useState(true)
  const sheets = useRef<ClassAndBellChoices>(null)
  // Both tabs are memoized, so this object must keep its functions between renders; otherwise
  // every swipe would draw both lists again. It changes only with isIncomplete.
  const given: ReportTabProps = useMemo(
    () => ({
      // The ref is read at the press, not when the object is made, because the sheets fill it only
      // after the first render.
      openClassList: () => sheets.current?.openClassList(),
      openBellList: () => sheets.current?.openBellList(),
      setStateMenuIsShow,
      isIncomplete,
    }),
    [isIncomplete],
  )
  return (
    <Page>
      <Header
        type="Header_officeBook"
        dateText={currentDate?.dateName ?? ''}
        onPressDate={() => navigate(screensKey.Dialog_calendar, {})}
        onPressBackIcon={close}
      >
        {dailyReport_label}
      </Header>
      {isMenuShown && <TabBar props={{ navigationState: { index, routes } }} onPress={setIndex} />}
      <View {...swiped} style={styles.tabs}>
        {isReady &&
          routes.map(({ key, Tab }, place) => (
            <Activity key={key} mode={place === index ? 'visible' : 'hidden'}>
              <Tab {...given} />
            </Activity>
          ))}
      </View>
      <ClassAndBellSheets setRef={sheets} hasAllClasses />
    </Page>
  )
}

const styles = StyleSheet.create({ tabs: { flex: 1 } })
