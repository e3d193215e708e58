/*
 * Shows a student's grades for the chosen exam type in one course, and lets the teacher change or
 * delete them. The ids of student, course, semester and type feed one query, whose result fills
 * the average, the list and the course sheet. Choosing a course in the sheet sets local state,
 * which alters the ids and so the query. Edit and delete check the right first, then hand a
 * callback to a dialog; both callbacks end in storeChange.
 */
import { useCallback, useRef, useState } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'

import { Button, Header, LoadingView, loadingStatus, Page, TextComponent, TitleRow } from '../../../components'
import { CourseListModal, type SheetHandle } from '../../../components/modals'
import { corner, space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { menu_types } from '../../../database/tables/capability'
import type { GradeModel } from '../../../database/tables/grade'
import { navigate, useClose, useParams } from '../../../navigation/navigation'
import type { GradeChange } from '../../../navigation/params/classBook'
import { useAppState } from '../../../state/store'
import { ClassCourse } from '../../../stores/classCourse'
import { tryToStore } from '../../../stores/common/saving'
import { examTypes } from '../../../stores/examType'
import { Grade } from '../../../stores/grade'
import { Students } from '../../../stores/students'
import { useRows } from '../../../stores/useRows'
import type { TextKey } from '../../../texts/fa'
import {
  global_compare,
  global_date,
  global_score,
  grade_askForDelete,
  grade_average,
  grade_noGradeExist,
  grade_studentGrades,
} from '../../../texts/keys'
import { isAllowedOrTell } from '../../common/rights'
import { Figure } from '../Figure'
import { StudentHead } from '../../common/students/StudentHead'
import { needsOf, useNothing } from '../../common/useNeeds'
import { gradeColumns, StudentGradeItem } from './StudentGradeItem'

/**
 * Editing and deleting share this path: a deletion is a change with IsDeleted set to true, stored
 * like a new score. InsertClientGrades takes a list, so the single grade is wrapped in one.
 */
const storeChange = (grade: GradeModel, change: GradeChange & { IsDeleted?: true }) =>
  tryToStore(() => Grade.InsertClientGrades([Grade.changeOf(grade, change)]))

/**
 * Checks the right before the dialog opens, so a teacher without it never gets the question.
 * Nothing is stored here; that waits for the dialog to call onPressSubmit.
 */
function askForDelete(grade: GradeModel) {
  if (!isAllowedOrTell(menu_types.SUBMIT_GRADE)) return
  // Drops the result of storing, whereas the callback in edit returns it to its dialog.
  const onPressSubmit = () => void storeChange(grade, { IsDeleted: true })
  navigate(screensKey.Dialog_alert, { title: grade_askForDelete, onPressSubmit })
}

/** A student's grades of one kind in one course, the newest first, with their average. */
export function StudentGrades() {
  const { student, isAccessAllowNegativeScore } = useParams(screensKey.StudentGrade)
  const { currentClass, currentSemesterID = 0 } = useAppState((state) => state.userData)
  // A look at another course leaves the class on its own.
  const [course, setCourse] = useState(useAppState((state) => state.classGrade.classGradeCourse))
  // The exam type follows the application's state on each change. The course above takes its value
  // from there on the first render only, because useState ignores its argument afterwards.
  const examType = useAppState((state) => state.classGrade.classGradeExamType)
  const { StudentID } = student
  // A missing choice becomes 0, so the query gets a number in each place. With no course chosen,
  // courseID is 0 and the button in the title row has no name to show.
  const [courseID, examTypeID, classID] = [course?.CourseID ?? 0, examType?.ExamTypeID ?? 0, currentClass?.ClassID ?? 0]
  // The callback keeps its identity until one of its ids changes: going from course 3 to course 5
  // makes a new one, which reads that course's grades and average. An id used in the query but
  // left out of the dependencies would leave old rows on screen.
  const { Avg, GradeList, courses } = useRows(
    ['Grade', 'ClassCourse', 'Course'],
    useCallback(
      () => ({
        ...Students.GetStudentGrades(StudentID, courseID, currentSemesterID, examTypeID),
        courses: ClassCourse.GetCourseListByClassID(classID),
      }),
      [StudentID, courseID, currentSemesterID, examTypeID, classID],
    ),
  )
  const nothing = useNothing(needsOf(currentSemesterID, ['Grade']), grade_noGradeExist)
  const courseSheet = useRef<SheetHandle>(null)
  const close = useClose()
  // Decides three things together: whether the average is shown, whether the list has a third
  // column label for the comparison, and which dialog edit opens.
  const isNumber = examType?.ScoreInputType === examTypes.QUANTITATIVE

  function edit(grade: GradeModel) {
    if (!isAllowedOrTell(menu_types.SUBMIT_GRADE)) return
    const onPressSubmit = (change: GradeChange) => storeChange(grade, change)
    // The permission for negative scores goes only to the dialog for numbers.
    if (isNumber) {
      navigate(screensKey.EditQuantitativeGradeLightBox, { grade, isAccessAllowNegativeScore, onPressSubmit })
    } else {
      navigate(screensKey.EditQualitativeGradeLightBox, { grade, onPressSubmit })
    }
  }

  return (
    <Page>
      <Header type="Header" hideShadow onPressBackIcon={close}>
        {grade_studentGrades}
      </Header>
      <StudentHead student={student} style={styles.head}>
        {isNumber && (
          <Figure label={grade_average} value={Avg ?? '-'} color={colors.colorGreen_v4} style={styles.average} />
        )}
      </StudentHead>
      <FlatList
        data={GradeList}
        keyExtractor={({ ClientGradeID }) => String(ClientGradeID)}
        renderItem={({ item, index }) => (
          <StudentGradeItem
            grade={item}
            index={index}
            compare={Grade.CompareWithAvg(item, Avg)}
            scoreInputType={examType?.ScoreInputType}
            onPressEdit={edit}
            onPressDelete={askForDelete}
          />
        )}
        ListHeaderComponent={
          <>
            <TitleRow isTranslate={false} title={examType?.Name}>
              <Button
                type="classOrCourseChoose"
                isTranslate={false}
                onPress={() => courseSheet.current?.open()}
                style={styles.course}
              >
                {course?.Name}
              </Button>
            </TitleRow>
            {GradeList.length > 0 && (
              <ColumnLabels names={[global_date, global_score, ...(isNumber ? [global_compare] : [])]} />
            )}
          </>
        }
        ListEmptyComponent={<LoadingView status={loadingStatus.NO_DATA.normal} message={nothing} />}
        contentContainerStyle={styles.list}
      />
      <CourseListModal
        setRef={courseSheet}
        courseList={courses}
        isCurrent={({ CourseID }) => CourseID === courseID}
        onPress={(chosen) => {
          // Changes this screen's course and leaves the application's state as it is, so the grade
          // list of the class keeps its own course.
          setCourse(chosen)
          courseSheet.current?.close()
        }}
      />
    </Page>
  )
}

/**
 * Each name is both the text key and the React key, so the names given must differ from one
 * another.
 */
const ColumnLabels = ({ names }: { names: readonly TextKey[] }) => (
  <View style={styles.labels}>
    {names.map((name) => (
      <TextComponent key={name} type="date" style={styles.label}>
        {name}
      </TextComponent>
    ))}
  </View>
)

/**
 * The side paddings of the labels are built from gradeColumns, which comes from the row component,
 * so a new column width there moves the labels too. The list has flexGrow so that its content
 * fills the height even when there are no grades.
 */
const styles = StyleSheet.create({
  head: { paddingBottom: space.m, backgroundColor: colors.colorWhite },
  average: {
    minWidth: 96,
    padding: space.s,
    borderRadius: corner.m,
    backgroundColor: colors.colorBackgroundMedium,
  },
  list: { flexGrow: 1, gap: space.s, padding: space.m, paddingBottom: space.xxl },
  course: { maxWidth: '60%' },
  labels: {
    flexDirection: 'row-reverse',
    paddingTop: space.s,
    paddingLeft: gradeColumns.buttons + 2 * space.s,
    paddingRight: gradeColumns.place + 2 * space.s,
  },
  label: { flex: 1 },
})
