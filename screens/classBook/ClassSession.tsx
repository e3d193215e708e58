import { useRef, useState, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { setClassGradeCourse, setClassGradeExamType } from '../../app/state/actions'
import { useAppDispatch } from '../../app/state/store'
import { Header, Page, TabBar } from '../../components'
import { BellListModal, ClassListModal, CourseListModal, type SheetHandle } from '../../components/modals'
import { menu_types, type SessionTab } from '../../database/tables/capability'
import type { TextKey } from '../../texts/fa'
import { attendance_label, disciplinary, global_score, note_text, process_label } from '../../texts/keys'
import { AttendanceTab } from './attendance/AttendanceTab'
import { ClassChooser } from './ClassChooser'
import { ExamTypeListModal } from './ExamTypeListModal'
import { GradeTab } from './grades/GradeTab'
import { DisciplinaryTab } from './records/DisciplinaryTab'
import { NotesTab } from './records/NotesTab'
import type { SessionTabProps } from './session'
import { useClassSession } from './useClassSession'

/** In the order of the strip, which reads from the right: attendance comes first. */
const tabs: readonly { key: SessionTab; title: TextKey; Tab: (props: SessionTabProps) => ReactNode }[] = [
  { key: menu_types.SUBMIT_NOTE, title: note_text, Tab: NotesTab },
  { key: menu_types.DISCIPLINARY, title: disciplinary, Tab: DisciplinaryTab },
  { key: menu_types.GRADE, title: global_score, Tab: GradeTab },
  { key: menu_types.ATTENDANCE, title: attendance_label, Tab: AttendanceTab },
]

/** The lesson: one class on one day, with its attendance, grades, discipline and notes. */
export function ClassSession() {
  const dispatch = useAppDispatch()
  const session = useClassSession()
  const [isMenuShown, setStateMenuIsShow] = useState(true)
  const [isFastRecord, setIsFastRecord] = useState(false)
  const classes = useRef<SheetHandle>(null)
  const bells = useRef<SheetHandle>(null)
  const courses = useRef<SheetHandle>(null)
  const types = useRef<SheetHandle>(null)

  const index = tabs.findIndex(({ key }) => key === session.tab)
  const Tab = tabs[index]?.Tab
  const { lists } = session
  return (
    <Page>
      <Header
        type="Header_officeBook"
        dateText={session.dateName}
        onPressDate={session.onPressDate}
        onPressBackIcon={session.onPressBack}
      >
        {process_label}
      </Header>
      {isMenuShown && (
        <TabBar
          props={{ navigationState: { index, routes: tabs } }}
          onPress={(place) => tabs[place] && session.onPressProcess(tabs[place].key)}
          style={styles.tab}
        />
      )}
      <View style={styles.tabArea}>
        {!session.isReady ? null : session.hasClass && Tab ? (
          <Tab
            openClassList={session.guarded(() => classes.current?.open())}
            openBellList={() => bells.current?.open()}
            openCourseList={session.guarded(() => lists.courseList.length > 0 && courses.current?.open())}
            openGradeTypeList={session.guarded(() => lists.examTypeList.length > 0 && types.current?.open())}
            attendanceType={session.attendanceType}
            onChangeAttendanceType={session.onChangeAttendanceType}
            isFastRecord={isFastRecord}
            onPressFastRecord={() => setIsFastRecord(!isFastRecord)}
            setStateMenuIsShow={setStateMenuIsShow}
          />
        ) : (
          <ClassChooser classList={lists.classList} onPress={session.onPressCurrentClass} />
        )}
      </View>

      <ClassListModal
        setRef={classes}
        classList={lists.classList}
        onPress={(chosen) => {
          session.onPressCurrentClass(chosen)
          classes.current?.close()
        }}
      />
      <BellListModal
        setRef={bells}
        bellList={lists.bellList}
        onPress={(bell) => {
          session.onPressCurrentBell(bell)
          bells.current?.close()
        }}
      />
      <CourseListModal
        setRef={courses}
        courseList={lists.courseList}
        onPress={({ CourseID, Name }) => {
          dispatch(setClassGradeCourse(CourseID, Name))
          courses.current?.close()
        }}
      />
      <ExamTypeListModal
        setRef={types}
        examTypeList={lists.examTypeList}
        onPress={({ ExamTypeID, Name, ScoreInputType }) => {
          dispatch(setClassGradeExamType(ExamTypeID, Name, ScoreInputType))
          types.current?.close()
        }}
      />
    </Page>
  )
}

const styles = StyleSheet.create({
  tab: { paddingHorizontal: 2 },
  tabArea: { flex: 1 },
})
