/*
 * Lets the teacher pick a class and lists its students, each row leading to the web report about
 * that student. The chosen class isn't kept here: the sheet passes it to chooseClass, and the
 * screen reads the current class from the shared user data. One useRows query then delivers the
 * choices, the class itself and its students together.
 */
import { useCallback, useRef } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'

import { Choice, Header, Icon, iconsName, LoadingView, loadingStatus, Page } from '../../components'
import { HelpButton } from '../../components/guides'
import { ClassListModal, type SheetHandle } from '../../components/modals'
import { space } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { GUIDE } from '../../database/tables/guide'
import { navigate, useClose } from '../../navigation/navigation'
import { useAppState } from '../../state/store'
import { Class } from '../../stores/class'
import { studentsOfLesson } from '../../stores/students'
import { useRows } from '../../stores/useRows'
import { class_label, grade_fillClass, report_label, reports_choose_class, student_noData } from '../../texts/keys'
import { t } from '../../texts/translator'
import { fullName } from '../../utils/fullName'
import { chooseClass } from '../common/lesson'
import { StudentRow } from '../common/students/StudentRow'

/** The students of a class; each leads to the report that the service has about them. */
export function StudentStatisticalReport() {
  const close = useClose()
  // Handle of the class sheet, which opens from the field at the top and closes after a choice.
  const classes = useRef<SheetHandle>(null)
  const { currentSchool, currentClass } = useAppState((state) => state.userData)
  const schoolID = currentSchool?.SchoolID
  const classID = currentClass?.ClassID
  // All three come from one read, so the name at the top and the students below belong to the same
  // class id. With no school's list the sheet gets an empty array.
  const { classList, schoolClass, students } = useRows(
    ['Class', 'Student'],
    useCallback(
      () => ({
        classList: Class.getClassList(schoolID) ?? [],
        schoolClass: Class.GetByClassID(classID),
        // The id 0 stands for all classes, which is no choice here.
        students: classID ? studentsOfLesson(classID) : undefined,
      }),
      [schoolID, classID],
    ),
  )
  // Undefined students make the FlatList show its empty part, just as an empty class does. The
  // message tells the two apart: if the class was found it says that there are no students,
  // otherwise it asks for a class. The key on the list makes React build a new one when the class
  // id changes, which drops the old scroll position.
  return (
    <Page>
      <Header type="Header" onPressBackIcon={close}>
        {report_label}
      </Header>
      <View style={styles.head}>
        <Choice
          label={class_label}
          value={schoolClass?.Name ?? t(reports_choose_class)}
          onPress={() => classes.current?.open()}
        />
        <HelpButton pageName={GUIDE.GUIDE_TYPES.Report} isRound />
      </View>
      <FlatList
        key={classID} // Another class begins at its top.
        data={students}
        keyExtractor={({ StudentID }) => String(StudentID)}
        renderItem={({ item }) => (
          <StudentRow
            student={item}
            onPress={() =>
              navigate(screensKey.StudentStatisticalReportDetail, {
                studentID: item.StudentID,
                studentName: fullName(item),
              })
            }
            entry={null}
          >
            <Icon name={iconsName.statisticalReport} width={24} height={24} fill={colors.text_Blue} />
          </StudentRow>
        )}
        ListEmptyComponent={
          <LoadingView status={loadingStatus.NO_DATA.card} message={schoolClass ? student_noData : grade_fillClass} />
        }
        contentContainerStyle={styles.list}
      />
      <ClassListModal
        setRef={classes}
        classList={classList}
        isCurrent={({ ClassID }) => ClassID === classID}
        onPress={(chosen) => {
          // The choice goes through the shared state, so other screens that read the current
          // class, such as the daily report, are affected as well.
          chooseClass(chosen)
          classes.current?.close()
        }}
      />
    </Page>
  )
}

/**
 * The head runs from the right, with the class field first and the help button to its left.
 */
const styles = StyleSheet.create({
  head: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    gap: space.s,
    padding: space.s,
    paddingHorizontal: space.m,
  },
  list: { paddingHorizontal: space.m, paddingBottom: space.xxl },
})
