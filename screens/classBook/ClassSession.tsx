/*
 * Builds the lesson screen around one table of tabs, which gives the strip its order, the header
 * its guide page and LessonTabs its components. useClassSession tells the current tab and whether
 * the lesson is ready; as long as no class is chosen, ClassChooser takes the place of the tabs.
 * Tabs open the sheets through the functions in `given`, which reach LessonSheets by a ref, and
 * can hide the strip with the setter beside them.
 */
import { Activity, memo, useMemo, useRef, useState, type ComponentType } from 'react'
import { StyleSheet, View } from 'react-native'

import { Header, Page, TabBar } from '../../components'
import { HelpButton } from '../../components/guides'
import { space } from '../../components/styles'
import { menu_types, type SessionTab } from '../../database/tables/capability'
import { GUIDE, type GuidePageName } from '../../database/tables/guide'
import { useAppState } from '../../state/store'
import type { TextKey } from '../../texts/fa'
import { attendance_label, disciplinary, global_score, note_text, process_label } from '../../texts/keys'
import { ClassChooser } from '../common/ClassChooser'
import { chooseClass } from '../common/lesson'
import { needsOf, needsOfSchool, useChangesOfOthers, useNeeds } from '../common/useNeeds'
import { AttendanceTab } from './attendance/AttendanceTab'
import { GradeTab } from './grades/GradeTab'
import { LessonSheets } from './LessonSheets'
import { DisciplinaryTab } from './records/DisciplinaryTab'
import { NotesTab } from './records/NotesTab'
import type { LessonChoices, SessionTabProps } from './session'
import { useClassSession } from './useClassSession'

const { GUIDE_TYPES } = GUIDE

/** In the order of the strip, which reads from the right: attendance comes first. */
const tabs: readonly { key: SessionTab; title: TextKey; help: GuidePageName; Tab: ComponentType<SessionTabProps> }[] = [
  { key: menu_types.SUBMIT_NOTE, title: note_text, help: GUIDE_TYPES.Note, Tab: memo(NotesTab) },
  { key: menu_types.DISCIPLINARY, title: disciplinary, help: GUIDE_TYPES.Disciplinary, Tab: memo(DisciplinaryTab) },
  { key: menu_types.GRADE, title: global_score, help: GUIDE_TYPES.ClassGrade, Tab: memo(GradeTab) },
  { key: menu_types.ATTENDANCE, title: attendance_label, help: GUIDE_TYPES.Attendance, Tab: memo(AttendanceTab) },
]

/**
 * Takes userData from the store itself and adds it to what the screen gives, so the tabs work from
 * one and the same state.
 */
function LessonTabs({ tab, ...given }: Omit<SessionTabProps, 'userData'> & { tab: SessionTab }) {
  const userData = useAppState((state) => state.userData)
  // Marks that haven't arrived would be made a second time.
  useNeeds([
    ...needsOfSchool(userData),
    ...needsOf(userData.currentSemesterID, ['Attendance', 'Disciplinary'], userData.currentDate?.date?.slice(0, 10)),
    ...needsOf(userData.currentSemesterID, ['Grade', 'Note']),
  ])
  useChangesOfOthers(needsOf(userData.currentSemesterID, ['Attendance', 'Disciplinary', 'Grade', 'Note']))
  // All tabs stay mounted, and a hidden one keeps its state, such as something half typed, while
  // React takes down its effects until it is shown again. Switching changes only `mode`; the
  // memoized tabs get the same props and needn't render for it.
  return tabs.map(({ key, Tab }) => (
    <Activity key={key} mode={key === tab ? 'visible' : 'hidden'}>
      <Tab {...given} userData={userData} />
    </Activity>
  ))
}

/** The lesson: one class on one day, with its attendance, grades, discipline and notes. */
export function ClassSession() {
  const session = useClassSession()
  // The selector gives a boolean, so going from one class to another doesn't render the whole
  // screen on this account. A ClassID of 0 counts as no class.
  const hasClass = useAppState((state) => !!state.userData.currentClass?.ClassID)
  const [isMenuShown, setStateMenuIsShow] = useState(true)
  const sheets = useRef<LessonChoices>(null)
  // Made once, so that the memoized tabs get the same functions on each render. Empty dependencies
  // are enough: the ref is read only when a function is called, and a state setter never changes.
  const given = useMemo(
    () => ({
      // Until LessonSheets has filled the ref it is null, and the call does nothing.
      openClassList: () => sheets.current?.openClassList(),
      openBellList: () => sheets.current?.openBellList(),
      openCourseList: () => sheets.current?.openCourseList(),
      openGradeTypeList: () => sheets.current?.openGradeTypeList(),
      setStateMenuIsShow,
    }),
    [],
  )

  // Attendance, last in the table, gives 3. A tab that isn't in the table gives -1; `tabs[-1]` is
  // undefined, so the header then shows no help button.
  const index = tabs.findIndex(({ key }) => key === session.tab)
  const help = tabs[index]?.help
  return (
    <Page>
      <Header
        type="Header_officeBook"
        dateText={session.dateName}
        onPressDate={session.onPressDate}
        onPressBackIcon={session.onPressBack}
        extra={help && <HelpButton key={help} pageName={help} isRound />}
      >
        {process_label}
      </Header>
      {isMenuShown && (
        <TabBar
          props={{ navigationState: { index, routes: tabs } }}
          onPress={(place) => tabs[place] && session.onPressProcess(tabs[place].key)}
          SameWidth={false}
          style={styles.tab}
        />
      )}
      <View style={styles.tabArea}>
        {!hasClass && <ClassChooser onPress={chooseClass} />}
        {hasClass && session.isReady && <LessonTabs {...given} tab={session.tab} />}
      </View>
      <LessonSheets setRef={sheets} />
    </Page>
  )
}

const styles = StyleSheet.create({
  /** A long title takes what the short ones leave. */
  tab: { flexGrow: 1, paddingHorizontal: space.xs },
  tabArea: { flex: 1 },
})
