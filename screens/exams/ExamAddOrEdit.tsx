/*
 * Renders the form that plans a new exam or changes an existing one. Its values, the refusal and
 * the saving live in useExamEditor; the screen reads `form` and hands back partial changes through
 * `change`. Course, exam type and classes are picked in sheets and the day in a calendar dialog,
 * and the keyboard's next key leads on through inputs and pickers alike. A refusal reaches its
 * field through the `field` helper, which the time section shares.
 */
import { type ReactNode, useCallback, useRef } from 'react'
import { ScrollView, StyleSheet, View, type TextInput } from 'react-native'

import { Button, Card, CustomizeInput, CustomizeSwitch, Header, Page } from '../../components'
import { HelpButton } from '../../components/guides'
import { CourseListModal, type SheetHandle } from '../../components/modals'
import { space } from '../../components/styles'
import { useFormFields } from '../../components/useFormFields'
import { screensKey } from '../../config/routes'
import { EXAMTYPE } from '../../database/tables/examType'
import { GUIDE } from '../../database/tables/guide'
import { navigate } from '../../navigation/navigation'
import { useAppState } from '../../state/store'
import { ClassCourse } from '../../stores/classCourse'
import { Course } from '../../stores/course'
import { ExamType } from '../../stores/examType'
import { useRows } from '../../stores/useRows'
import type { TextKey } from '../../texts/fa'
import {
  course_noCourseExist,
  exam_add_alert_course,
  exam_add_chooseClass,
  exam_add_global,
  exam_add_gradeType,
  exam_add_location,
  exam_add_maxScore,
  exam_add_process,
  exam_add_title,
  exam_add_topic,
  exam_edit_process,
  exam_submit_edit_exam,
  exam_submit_new_exam,
  examType_noExamType,
} from '../../texts/keys'
import { t } from '../../texts/translator'
import { onlyNumber } from '../../utils/digits'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { useHardwareBack } from '../../utils/useHardwareBack'
import { ClassField } from '../common/ClassField'
import { ExamTypeListModal } from '../common/ExamTypeListModal'
import { dayOf, type FieldName } from './examForm'
import { ExamTime, Picker } from './ExamTime'
import { useExamEditor } from './useExamEditor'

/** Plans an exam, or changes its plan. */
export function ExamAddOrEdit() {
  const { page, content, input, field: fieldOf, show } = useFormFields<FieldName>()
  // The editor takes `show` from the form's fields, so useFormFields has to run first.
  const editor = useExamEditor(show)
  const { form, change, refusal, isEdit } = editor
  const schoolID = useAppState((state) => state.userData.currentSchool?.SchoolID ?? 0)
  // The form keeps only the ids of course and exam type; the rows with their names are looked up
  // here. The callback stays the same until the school or one of the two ids changes, so typing a
  // title doesn't hand useRows a new query.
  const { courses, types, course, examType } = useRows(
    ['Course', 'ClassCourse', 'Class', 'ExamType'],
    useCallback(
      () => ({
        courses: ClassCourse.getCourseOfClassBySchoolID(schoolID),
        types: ExamType.GetTypeScore(schoolID, EXAMTYPE.ISSINGLE_TYPE.EXAM) ?? [],
        course: Course.GetByCourseID(form.courseID),
        examType: ExamType.GetByExamTypeID(form.examTypeID),
      }),
      [schoolID, form.courseID, form.examTypeID],
    ),
  )
  // Target of the title's next key. The title uses submitBehavior "submit", which reports the key
  // without blurring the input, so the keyboard needn't close before the focus moves here.
  const place = useRef<TextInput>(null)
  const courseSheet = useRef<SheetHandle>(null)
  const typeSheet = useRef<SheetHandle>(null)
  // Shared with ClassField, so that the next key of the topic can open the same sheet as the field
  // itself.
  const classSheet = useRef<SheetHandle>(null)
  // The back key of the device and the arrow in the header leave by the same way, so whatever
  // close does on leaving holds for both.
  useHardwareBack(editor.close)

  // An empty choice gives a warning in place of a sheet with nothing in it. Callers pass `current`
  // at the moment of the press, since the refs are still null during the first render.
  const open = (sheet: SheetHandle | null, isEmpty: boolean, nothing: TextKey) =>
    isEmpty ? SnackBars.show(snackBarTypes.warning, nothing) : sheet?.open()
  // Used by the course picker and by the next key of the location, so both treat a school without
  // courses alike.
  const openCourses = () => open(courseSheet.current, courses.length === 0, course_noCourseExist)
  // Opened from the time section and by the next key of the maximum score.
  const openDate = () =>
    navigate(screensKey.Dialog_calendar, {
      returnType: true,
      date: dayOf(form),
      // Only the date part is kept: '2026-01-09 08:00:00' becomes '2026-01-09'. If the calendar
      // returns no date, undefined is passed on as the day.
      onGoBack: ({ date }) => change({ day: date?.slice(0, 10) }),
    })
  // The classes can be chosen only once the course is known. This both answers the question and,
  // on a no, puts the refusal at the course field, so callers need no message of their own.
  // ClassField asks it through isReady, the topic before it opens the class sheet.
  const isCourseKnown = () => {
    // It tests the row that was found, not the id in the form: an id whose course isn't in the
    // database counts as no course.
    if (!course) editor.refuse({ field: 'course', reason: exam_add_alert_course })
    return !!course
  }

  // Binds the present refusal, so that each use names only the field and its content. The location
  // and the topic are not wrapped, as no refusal is shown at them.
  const field = (name: FieldName, children: ReactNode) => fieldOf(name, refusal, children)
  // Both tasks share one layout; here isEdit changes only the title and the caption of the button.
  return (
    <Page>
      <Header type="Header" onPressBackIcon={editor.close}>
        {isEdit ? exam_edit_process : exam_add_process}
      </Header>
      <ScrollView ref={page} keyboardShouldPersistTaps="handled">
        <View ref={content} style={styles.content}>
          <HelpButton pageName={GUIDE.GUIDE_TYPES.ExamAddOrEdit} />
          <Card style={styles.card}>
            {field(
              'title',
              <CustomizeInput
                setRef={input('title')}
                label={exam_add_title}
                value={form.title}
                onChangeText={(title) => change({ title })}
                returnKeyType="next"
                submitBehavior="submit"
                onSubmitEditing={() => place.current?.focus()}
              />,
            )}
            <CustomizeInput
              setRef={place}
              label={exam_add_location}
              value={form.location}
              onChangeText={(location) => change({ location })}
              returnKeyType="next"
              onSubmitEditing={openCourses}
            />
            {field('course', <Picker label={exam_add_chooseClass} value={course?.Name} onPress={openCourses} />)}
            {field(
              'examType',
              <Picker
                label={exam_add_gradeType}
                value={examType?.Name}
                onPress={() => open(typeSheet.current, types.length === 0, examType_noExamType)}
              />,
            )}
            {field(
              'maxScore',
              <CustomizeInput
                setRef={input('maxScore')}
                isTranslateLabel={false}
                label={t(exam_add_maxScore).trim()}
                value={form.maxScore}
                onChangeText={(text) => change({ maxScore: onlyNumber(text) })}
                keyboardType="numeric"
                selectTextOnFocus
                returnKeyType="next"
                onSubmitEditing={openDate}
              />,
            )}
          </Card>
          <ExamTime editor={editor} field={field} openDate={openDate} />
          <Card style={styles.card}>
            <CustomizeSwitch label={exam_add_global} switchOn={form.isGlobal} onPress={editor.flipGlobal} />
            <CustomizeInput
              label={exam_add_topic}
              value={form.topic}
              onChangeText={(topic) => change({ topic })}
              returnKeyType="next"
              onSubmitEditing={() => isCourseKnown() && classSheet.current?.open()}
            />
            {field(
              'classes',
              <ClassField
                links={editor.links}
                choices={form.classes}
                classes={editor.offered}
                isReady={isCourseKnown}
                onChange={(classes) => change({ classes })}
                sheet={classSheet}
              />,
            )}
          </Card>
          <Button type="submitOrSave" onPress={editor.save}>
            {isEdit ? exam_submit_edit_exam : exam_submit_new_exam}
          </Button>
        </View>
      </ScrollView>
      <CourseListModal
        setRef={courseSheet}
        courseList={courses}
        isCurrent={({ CourseID }) => CourseID === form.courseID}
        onPress={(chosen) => {
          // The whole course goes to a method of the editor, not through `change` as the exam type
          // does. Keep it that way, or whatever the editor does along with a new course is
          // skipped.
          editor.chooseCourse(chosen)
          courseSheet.current?.close()
        }}
      />
      <ExamTypeListModal
        setRef={typeSheet}
        examTypeList={types}
        isCurrent={({ ExamTypeID }) => ExamTypeID === form.examTypeID}
        onPress={({ ExamTypeID }) => {
          // Here the id is enough; the picker's name follows from the lookup above, which depends
          // on this id.
          change({ examTypeID: ExamTypeID })
          typeSheet.current?.close()
        }}
      />
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { gap: space.m, padding: space.m, paddingBottom: space.xl },
  card: { gap: space.m, padding: space.m },
})
