/*
 * One assignment is read by the ID in the route's parameters and drawn with its files and
 * receivers. A single read gathers all of it, and the screen asks for attachments when fewer were
 * read than are counted. The header's menu leads to the form for editing or to a question before
 * deletion. Confirming that deletes the assignment, then drops its draft and closes the screen.
 */
import { useCallback } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { Card, Header, LoadingView, loadingStatus, Page, TextComponent } from '../../components'
import { HelpButton } from '../../components/guides'
import { space } from '../../components/styles'
import { colors } from '../../config/colors'
import { DateOfOrigin } from '../../config/constants'
import { screensKey } from '../../config/routes'
import { menu_types } from '../../database/tables/capability'
import { GUIDE } from '../../database/tables/guide'
import { navigate, useClose, useParams } from '../../navigation/navigation'
import { pageType } from '../../navigation/params/common'
import { draftKeysOf, useDraft } from '../../state/useDraft'
import { Assignment } from '../../stores/assignment'
import { AssignmentAttachment } from '../../stores/assignmentAttachment'
import { AssignmentClass } from '../../stores/assignmentClass'
import { AssignmentStudent } from '../../stores/assignmentStudent'
import { useRows } from '../../stores/useRows'
import type { TextKey } from '../../texts/fa'
import {
  assignmentDetail_attachmentCount,
  assignmentDetail_attachmentFile,
  assignmentDetail_attributed,
  assignmentDetail_attributed_class,
  assignmentDetail_delete,
  assignmentDetail_deleteTitle,
  assignmentDetail_deliveryTime,
  assignmentDetail_doing_assignment,
  assignmentDetail_header_title,
  global_delete2,
  global_edit,
  noData,
} from '../../texts/keys'
import { t } from '../../texts/translator'
import { GetShamsDate8 } from '../../utils/dates'
import { fullName } from '../../utils/fullName'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { isAllowedOrTell } from '../common/rights'
import { needsOf, useNeeds } from '../common/useNeeds'
import { FileItem } from './FileItem'

/**
 * The count and the list of files are read separately and may differ. With a count of 3 and 2
 * files, AssignmentDetail asks for attachments from DateOfOrigin on; with 3 and 3 it asks for
 * nothing. The assignment itself may be absent, which the screen answers with its "no data" view.
 */
const read = (assignmentID: number) => ({
  assignment: Assignment.GetByClientAssignmentID(assignmentID),
  fileCount: Assignment.GetAttachmentCount(assignmentID),
  files: AssignmentAttachment.GetAttachments(assignmentID),
  classNames: AssignmentClass.GetClassByClientAssignmentID(assignmentID).map(({ Name }) => Name ?? ''),
  studentNames: AssignmentStudent.GetStudentByClientAssignmentID(assignmentID).map(fullName),
})

/** An assignment with its files and those who get it. */
export function AssignmentDetail() {
  const { assignmentID } = useParams(screensKey.AssignmentDetail)
  const close = useClose()
  // Class and Student are among the tables because the names of the receivers are shown, not just
  // the links to them. A table that read comes to use should be added here as well.
  const { assignment, fileCount, files, classNames, studentNames } = useRows(
    ['Assignment', 'AssignmentAttachment', 'AssignmentClass', 'AssignmentStudent', 'Attachment', 'Class', 'Student'],
    useCallback(() => read(assignmentID), [assignmentID]),
  )

  // Homework that was changed lately may have files that are older than all that was fetched.
  useNeeds(fileCount > files.length ? needsOf(assignment?.FK_SemesterID, ['Attachment'], DateOfOrigin) : [])

  // Hooks must run at every drawing, also when there is no assignment, hence the empty object. The
  // draft's content isn't used here; the handle serves only to drop it after a deletion.
  const draft = useDraft(draftKeysOf('Assignment', assignment ?? {}), {})
  function remove() {
    // If the deletion reports failure, everything stays: the draft, the open screen, and no
    // message of success appears.
    if (!Assignment.deleteAssignment(assignmentID)) return
    // The draft goes only after the deletion has succeeded, since until then the assignment could
    // still be edited.
    draft.drop()
    SnackBars.show(snackBarTypes.success, assignmentDetail_delete)
    close()
  }
  // The place is the index in the options given to the header: 0 edits, anything else deletes.
  // Reordering those options without changing this test would swap the two actions.
  function onSelect(place: number) {
    // The menu is drawn even without an assignment, so that case must end here. One right covers
    // both editing and deleting.
    if (!assignment || !isAllowedOrTell(menu_types.SUBMIT_ASSIGNMENT)) return
    // Editing hands over the whole row as it was last read. Deleting only opens the question;
    // remove runs when that is confirmed.
    if (place === 0) navigate(screensKey.AssignmentAddOrEdit, { assignment, pageType: pageType.edit })
    else navigate(screensKey.Dialog_alert, { title: assignmentDetail_deleteTitle, onPressSubmit: remove })
  }
  // Content has three cases: null or undefined draws nothing, an empty text draws the label alone,
  // and any other text draws both. The line with the number of files uses the count, so it can say
  // 3 while only 2 are listed below it.
  return (
    <Page>
      <Header
        type="Header_news"
        dropdownProps={{ options: [t(global_edit), t(global_delete2)], onSelect }}
        onPressBackIcon={close}
      >
        {assignmentDetail_header_title}
      </Header>
      {!assignment && <LoadingView status={loadingStatus.NO_DATA.normal} message={noData} />}
      {assignment && (
        <ScrollView contentContainerStyle={styles.content}>
          <HelpButton pageName={GUIDE.GUIDE_TYPES.AssignmentEdit} />
          <Card style={styles.card}>
            <TextComponent
              type="title"
              role="heading"
              isTranslate={false}
              color={colors.text_Black}
              style={styles.text}
            >
              {assignment.Title}
            </TextComponent>
            <TextComponent type="description" isTranslate={false} style={styles.text}>
              {`${t(assignmentDetail_deliveryTime)} ${GetShamsDate8(assignment.DueDate)}`}
            </TextComponent>
            {assignment.Content != null && (
              <>
                <Label>{assignmentDetail_doing_assignment}</Label>
                {assignment.Content !== '' && (
                  <TextComponent
                    type="description"
                    isTranslate={false}
                    color={colors.text_Black}
                    selectable
                    style={styles.text}
                  >
                    {assignment.Content}
                  </TextComponent>
                )}
              </>
            )}
            {fileCount > 0 && (
              <TextComponent type="date" isTranslate={false} style={styles.text}>
                {`${t(assignmentDetail_attachmentFile)} : ${fileCount} ${t(assignmentDetail_attachmentCount)}`}
              </TextComponent>
            )}
            {files.map((file, place) => (
              <FileItem key={file.ClientAttachmentID} file={file} place={place} />
            ))}
          </Card>
          <Card style={styles.card}>
            <Label>{assignmentDetail_attributed}</Label>
            <View style={styles.receivers}>
              <Names names={classNames.map((name) => `${t(assignmentDetail_attributed_class)} ${name}`)} />
              <Names names={studentNames} />
            </View>
          </Card>
        </ScrollView>
      )}
    </Page>
  )
}

/**
 * Takes a key and leaves the translation to TextComponent. The texts with isTranslate={false} are
 * stored content or already translated.
 */
const Label = ({ children }: { children: TextKey }) => (
  <TextComponent type="label" color={colors.text_GrayDark} style={styles.text}>
    {children}
  </TextComponent>
)

/** A column of its own; what there is none of leaves its room to the other. */
const Names = ({ names }: { names: readonly string[] }) =>
  names.length > 0 && (
    <View style={styles.names}>
      {names.map((name, place) => (
        <TextComponent key={place} type="description" isTranslate={false} color={colors.text_Black} style={styles.text}>
          {`- ${name}`}
        </TextComponent>
      ))}
    </View>
  )

/**
 * With row-reverse the classes, which are drawn first, stand at the right and the students to
 * their left.
 */
const styles = StyleSheet.create({
  content: { gap: space.m, padding: space.m, paddingBottom: space.xl },
  card: { gap: space.s, padding: space.m },
  text: { textAlign: 'right' },
  receivers: {
    flexDirection: 'row-reverse',
    gap: space.m,
    paddingTop: space.s,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.colorGray_v5,
  },
  names: { flex: 1, gap: space.xs },
})
