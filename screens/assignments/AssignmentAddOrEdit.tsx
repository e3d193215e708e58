/*
 * This form holds no values of its own: title, course, date, files and receivers live in the
 * editor, which also saves and closes. Input goes to it through change or a function for the
 * purpose, and a refusal comes back to be drawn at the field it names. Courses are read for the
 * current school, classes for the chosen course. The course comes before the receivers, because
 * both of their pickers ask for it before they open.
 */
import { type ReactNode, useCallback, useRef } from 'react'
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native'

import {
  Button,
  Card,
  CustomizeInput,
  DropDownWithLabelRow,
  Header,
  IconButton,
  iconsName,
  Page,
} from '../../components'
import { FootButton } from '../../components/FootButton'
import { HelpButton } from '../../components/guides'
import { CourseListModal, type SheetHandle } from '../../components/modals'
import { space } from '../../components/styles'
import { useFormFields } from '../../components/useFormFields'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { GUIDE } from '../../database/tables/guide'
import { navigate } from '../../navigation/navigation'
import { useAppState } from '../../state/store'
import { Attachment } from '../../stores/attachment'
import { ClassCourse } from '../../stores/classCourse'
import { Course } from '../../stores/course'
import { useRows, useUnchanged } from '../../stores/useRows'
import {
  assignment_alert_chooseCourse,
  assignment_appointmentClass,
  assignment_choose_attachment,
  assignment_course_label,
  assignment_date,
  assignment_description_hint,
  assignment_header_edit,
  assignment_header_new,
  assignment_title,
  course_noCourseExist,
  exam_add_hint_dropDown,
  global_delete,
  submit_assignment_edit_label,
  submit_assignment_label,
} from '../../texts/keys'
import { t } from '../../texts/translator'
import { GetShamsDate8 } from '../../utils/dates'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { useDay } from '../../utils/useDay'
import { useHardwareBack } from '../../utils/useHardwareBack'
import { ClassField } from '../common/ClassField'
import { dueDateOf, type FieldName } from './assignmentForm'
import { FileRow, numberOfFile } from './FileRow'
import { StudentField } from './StudentField'
import { useAssignmentEditor } from './useAssignmentEditor'

/** Writes homework like a mail: what it is, what belongs to it, and who gets it. */
export function AssignmentAddOrEdit() {
  // This call stands before the editor's because the editor needs show. The way back is refusal,
  // which the editor returns and fieldOf draws.
  const { page, content, input, field: fieldOf, show } = useFormFields<FieldName>()
  const editor = useAssignmentEditor(show)
  const { form, change, refusal, isEdit } = editor
  const schoolID = useAppState((state) => state.userData.currentSchool?.SchoolID ?? 0)
  // Only the school and the chosen course make a new reader, so typing a title or description
  // doesn't. While no course is chosen, classes is empty without a query.
  const { courses, course, classes } = useRows(
    ['Course', 'ClassCourse', 'Class'],
    useCallback(
      () => ({
        courses: ClassCourse.getCourseOfClassBySchoolID(schoolID),
        course: Course.GetByCourseID(form.courseID),
        classes: form.courseID ? ClassCourse.GetClassListByCourseID(form.courseID) : [],
      }),
      [schoolID, form.courseID],
    ),
  )
  const courseSheet = useRef<SheetHandle>(null)
  const classSheet = useRef<SheetHandle>(null)
  // The device's back button takes the same way out as the arrow in the header, so neither can
  // skip what the editor does on closing.
  useHardwareBack(editor.close)
  useDay() // A day that nobody has chosen is the present one, also past midnight.

  function openCourses() {
    // The title's "next" key also ends up here, at a moment when the keyboard is still open over
    // the page.
    Keyboard.dismiss()
    // An empty list would open a sheet with nothing to choose, so a warning takes its place.
    if (courses.length === 0) return SnackBars.show(snackBarTypes.warning, course_noCourseExist)
    courseSheet.current?.open()
  }
  // The calendar starts at the very date that the field displays. Its answer comes through
  // onGoBack, and only then does the form get a dueDate from here; opening the calendar alone
  // changes nothing.
  const openDate = () =>
    navigate(screensKey.Dialog_calendar, {
      returnType: true,
      date: dueDateOf(form),
      onGoBack: ({ date }) => change({ dueDate: date }),
    })
  // More than a question: a missing course is also refused, which marks the course field. What
  // counts is the row that was read, not form.courseID, so an ID without a stored course is
  // treated as not chosen.
  function isCourseChosen() {
    if (!course) editor.refuse({ field: 'course', reason: assignment_alert_chooseCourse })
    return !!course
  }
  // Adds the current refusal, so that each place below gives only its name and its input.
  const field = (name: FieldName, children: ReactNode) => fieldOf(name, refusal, children)

  // With "handled", a button takes the first tap even while the keyboard is open; otherwise that
  // tap would only close the keyboard. The date has no wrapper from field, so a refusal can't be
  // drawn at it.
  return (
    <Page>
      <Header type="Header" onPressBackIcon={editor.close}>
        {isEdit ? assignment_header_edit : assignment_header_new}
      </Header>
      <ScrollView ref={page} keyboardShouldPersistTaps="handled" style={styles.page}>
        <View ref={content} style={styles.content}>
          <HelpButton pageName={GUIDE.GUIDE_TYPES.AssignmentAdd} />
          <Card style={styles.card}>
            {field(
              'title',
              <CustomizeInput
                setRef={input('title')}
                label={assignment_title}
                value={form.title}
                onChangeText={(title) => change({ title })}
                returnKeyType="next"
                onSubmitEditing={openCourses}
              />,
            )}
            {field(
              'course',
              <DropDownWithLabelRow
                label={assignment_course_label}
                isTranslateValue={false}
                hint={course?.Name ?? t(exam_add_hint_dropDown)}
                onPress={openCourses}
                style={styles.picker}
              />,
            )}
            <DropDownWithLabelRow
              label={assignment_date}
              isTranslateValue={false}
              hint={GetShamsDate8(dueDateOf(form))}
              onPress={openDate}
              style={styles.picker}
            />
          </Card>
          <Card style={styles.card}>
            {field(
              'description',
              <CustomizeInput
                setRef={input('description')}
                name={t(assignment_description_hint)}
                placeholder={assignment_description_hint}
                value={form.description ?? ''}
                onChangeText={(description) => change({ description })}
                multiline
                textStyle={styles.description}
              />,
            )}
            <Files editor={editor} />
            <Button type="transparent_boldText_withBorder" onPress={editor.chooseFile}>
              {assignment_choose_attachment}
            </Button>
          </Card>
          <Card style={styles.card}>
            {field(
              'receivers',
              <ClassField
                label={assignment_appointmentClass}
                links={editor.classLinks}
                choices={form.classes}
                classes={classes}
                isReady={isCourseChosen}
                onChange={(chosen) => change({ classes: chosen })}
                sheet={classSheet}
              />,
            )}
            <StudentField
              courseID={form.courseID}
              studentIDs={editor.studentIDs}
              choices={form.students}
              isReady={isCourseChosen}
              onChange={(students) => change({ students })}
            />
          </Card>
        </View>
      </ScrollView>
      <FootButton onPress={editor.save}>
        {t(isEdit ? submit_assignment_edit_label : submit_assignment_label)}
      </FootButton>
      <CourseListModal
        setRef={courseSheet}
        courseList={courses}
        isCurrent={({ CourseID }) => CourseID === form.courseID}
        onPress={({ CourseID }) => {
          // The course goes through a function of its own instead of change, as the receivers
          // depend on it. Keep it that way if another means of choosing a course is added.
          editor.chooseCourse(CourseID)
          courseSheet.current?.close()
        }}
      />
    </Page>
  )
}

/** The stored files, then those that were chosen here. */
function Files({ editor }: { editor: ReturnType<typeof useAssignmentEditor> }) {
  const { form } = editor
  // The IDs are a dependency of the reader below, and dependencies are compared by identity. An
  // equal list in a new array shouldn't count as a change.
  const fileIDs = useUnchanged(editor.fileIDs)
  // An ID without a stored attachment is left out. Of three IDs with one unknown, two rows remain,
  // and they are numbered 1 and 2 without a gap.
  const stored = useRows(
    ['Attachment'],
    useCallback(() => fileIDs.flatMap((id) => Attachment.GetByClientAttachmentID(id) ?? []), [fileIDs]),
  )
  // Both kinds get one shape but are removed differently: a stored file by its ID, a new one by
  // the object itself. For new files type stands after the spread, so it overrides whatever type
  // the file carries.
  const rows = [
    ...stored.map(({ ClientAttachmentID, Name, Length, ExtensionType }) => ({
      name: Name,
      size: Length,
      type: ExtensionType,
      remove: () => editor.removeFile(ClientAttachmentID),
    })),
    ...form.newFiles.map((file) => ({ ...file, type: undefined, remove: () => editor.removeNewFile(file) })),
  ]
  // Keys count from the end, so the rows behind a removed one keep theirs. Three rows have the
  // keys 3, 2 and 1; without the first, the others are still 2 and 1. Taking out remove keeps it
  // from being passed on to FileRow.
  return rows.map(({ remove, ...file }, place) => (
    <FileRow key={rows.length - place} place={place} {...file}>
      <IconButton
        icon={iconsName.close}
        name={`${t(global_delete)}: ${numberOfFile(place)}`}
        fill={colors.colorRed}
        onPress={remove}
      />
    </FileRow>
  ))
}

/**
 * Android would otherwise centre the text of a multiline input vertically.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { gap: space.m, padding: space.m, paddingBottom: space.xl },
  card: { gap: space.m, padding: space.m },
  picker: { paddingTop: 0 },
  description: { minHeight: 96, textAlign: 'right', textAlignVertical: 'top' },
})
