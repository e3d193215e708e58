/*
 * The current class decides what is drawn here: its courses in a grid of two columns, or a chooser
 * while its ID is 0. Class, school and semester come from the app state, the courses from the
 * stored tables. A course leads to its assignments, and the floating button leads to the form for
 * a new one, once the right to submit is confirmed.
 */
import { useCallback, useState } from 'react'
import { FlatList, StyleSheet } from 'react-native'

import { Button, FloatButton, Header, iconsName, LoadingView, loadingStatus, Page } from '../../components'
import { space } from '../../components/styles'
import { screensKey } from '../../config/routes'
import { menu_types } from '../../database/tables/capability'
import { navigate, useParams } from '../../navigation/navigation'
import { useAppState } from '../../state/store'
import { ClassCourse } from '../../stores/classCourse'
import { useRows } from '../../stores/useRows'
import { assignment_submit_new_assignment, assignments, noData } from '../../texts/keys'
import { t } from '../../texts/translator'
import { ClassChooser } from '../common/ClassChooser'
import { chooseClass } from '../common/lesson'
import { isAllowedOrTell } from '../common/rights'
import { useLeave } from '../common/useLeave'
import { needsOf, useChangesOfOthers } from '../common/useNeeds'
import { useNothingYet } from '../common/useNothingYet'
import { assignmentTables } from './AssignmentPreview'

/** The courses of a class. Each leads to its assignments. */
export function Assignment() {
  const params = useParams(screensKey.Assignment)
  const [{ onGoBack }] = useState(params) // Whoever opened the screen still waits when others return to it.
  const { currentClass, currentSchool, currentSemesterID } = useAppState((state) => state.userData)
  const classID = currentClass?.ClassID
  useChangesOfOthers(needsOf(currentSemesterID, assignmentTables))

  const onPressBack = useLeave(onGoBack)

  function onPressNew() {
    // The form gets the same onGoBack that was kept from the first drawing, so whoever opened this
    // screen can be called from there too.
    if (isAllowedOrTell(menu_types.SUBMIT_ASSIGNMENT)) navigate(screensKey.AssignmentAddOrEdit, { onGoBack })
  }
  // Only an ID of exactly 0 brings up the chooser. Without a current class the ID is undefined and
  // the grid is drawn for class 0. In both cases the title names the school, as neither value is
  // truthy.
  return (
    <Page>
      <Header type="Header" isTranslate={false} onPressBackIcon={onPressBack}>
        {`${t(assignments).trim()} ${(classID ? currentClass : currentSchool)?.Name ?? ''}`}
      </Header>
      {classID === 0 ? <ClassChooser onPress={chooseClass} /> : <CourseGrid classID={classID ?? 0} />}
      <FloatButton iconName={iconsName.add} name={t(assignment_submit_new_assignment)} onPress={onPressNew} />
    </Page>
  )
}

function CourseGrid({ classID }: { classID: number }) {
  // The reader changes only with classID, so a newly chosen class gets its own query.
  const courses = useRows(
    ['ClassCourse', 'Course'],
    useCallback(() => ClassCourse.GetCourseListByClassID(classID), [classID]),
  )
  const nothingYet = useNothingYet()
  return (
    <FlatList
      data={courses}
      numColumns={2}
      keyExtractor={({ CourseID }) => String(CourseID)}
      renderItem={({ item }) => (
        <Button
          type="lightColor_normalText_withoutIcon"
          isTranslate={false}
          onPress={() => navigate(screensKey.AssignmentPreview, { item })}
          style={styles.course}
        >
          {item.Name}
        </Button>
      )}
      ListEmptyComponent={<LoadingView status={loadingStatus.NO_DATA.normal} message={nothingYet ?? noData} />}
      columnWrapperStyle={styles.row}
      contentContainerStyle={styles.grid}
    />
  )
}

/**
 * Without maxWidth a single course in the last row, such as the fifth of five, would stretch over
 * both columns.
 */
const styles = StyleSheet.create({
  grid: { flexGrow: 1, gap: space.m, padding: space.m, paddingBottom: 96 },
  row: { flexDirection: 'row-reverse', gap: space.m },
  course: { flex: 1, maxWidth: '49%', minHeight: 64 },
})
