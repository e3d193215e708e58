/*
 * Holds the state behind the assignment editor, from opening to storing. What was stored stays
 * untouched in `edited` and `stored`, while the draft carries the typed fields and the choices
 * laid over the stored links; the ids that count are worked out from both on each render. `save`
 * checks the form, builds the record, stores it, and only then drops the draft and closes. Saving,
 * leaving and late files share `isDone`, which ends the work once.
 */
import { useRef, useState } from 'react'

import type { Refusal } from '../../components/useFormFields'
import { screensKey } from '../../config/routes'
import { useClose, useParams } from '../../navigation/navigation'
import { store, useAppState } from '../../state/store'
import { draftKeysOf, useDraft } from '../../state/useDraft'
import { Assignment } from '../../stores/assignment'
import { choiceOf, chosenClassIDs, chosenIDs, type ClassChoices } from '../../stores/common/classLinks'
import { assignment_add_alert_success, assignment_add_alert_success_edit } from '../../texts/keys'
import type { ChosenFile } from '../../utils/fileTypes'
import { forgetFile } from '../../utils/files'
import { differences } from '../../utils/differences'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { placeOf, placeOfStudent } from '../common/place'
import { useGivingUp } from '../common/useGivingUp'
import {
  dueDateOf,
  filesOf,
  formOf,
  openedWith,
  refusalOf,
  type AssignmentForm,
  type FieldName,
} from './assignmentForm'
import { chooseFile } from './chooseFile'

const forget = (chosen: readonly ChosenFile[]) => chosen.forEach(forgetFile)

/**
 * The later spread wins: what choiceOf makes of `ids` replaces earlier choices under the same
 * keys, and the other choices stay.
 */
const noneOf = (choices: ClassChoices, ids: readonly number[]) => ({ ...choices, ...choiceOf(ids, false) })

/**
 * A link whose column is null or missing adds nothing: FK_StudentID 4 and null give [4]. A missing
 * list counts as empty.
 */
const idsOf = <Column extends string>(
  links: readonly { readonly [column in Column]?: number | null }[] = [],
  column: Column,
) => links.flatMap((link) => link[column] ?? [])

/**
 * `save` puts both the stored and the entered form through this, so that `differences` compares
 * the same columns on both sides.
 */
const fieldsOf = (form: AssignmentForm) => ({
  Title: form.title,
  Content: form.description,
  DueDate: dueDateOf(form),
  FK_CourseID: form.courseID,
})

/** What is typed and chosen about an assignment, and its way into the store. */
export function useAssignmentEditor(onRefused: (refusal: Refusal<FieldName>) => void) {
  const { assignment, onGoBack } = useParams(screensKey.AssignmentAddOrEdit)
  const close = useClose()
  const schoolID = useAppState((state) => state.userData.currentSchool?.SchoolID ?? 0)
  // Read once, at opening. Reading again on later renders would move the basis against which
  // `save` compares, and changes by others would look like the teacher's own.
  const [edited] = useState(() => assignment && openedWith(assignment.ClientAssignmentID))
  const [stored] = useState(() => formOf(edited?.assignment))
  const draft = useDraft(
    edited ? draftKeysOf('Assignment', edited.assignment) : `Assignment of school ${schoolID}`,
    stored,
  )
  const [refusal, setRefusal] = useState<Refusal<FieldName>>()

  const form: AssignmentForm = draft.fields
  const classLinks = edited?.classes ?? []
  const classIDs = chosenClassIDs(classLinks, form.classes)
  const studentIDs = chosenIDs(idsOf(edited?.students, 'FK_StudentID'), form.students)
  const fileIDs = chosenIDs(idsOf(edited?.files, 'FK_ClientAttachmentID'), form.files)

  // A ref and not state, because a second press or a late file must see the new value at once,
  // before any render.
  const isDone = useRef(false) // Saved or given up.
  useGivingUp({
    draft,
    asksAbout: ['title', 'description', 'classes', 'students', 'files', 'newFiles'],
    isStored: !!edited,
    isSaving: () => isDone.current,
    // `isDone` is set first, so a file that arrives after leaving is forgotten by `takeFile`.
    // Stored files need nothing here: taking one away only marked it in the form.
    onLeft() {
      isDone.current = true
      forget(form.newFiles)
    },
  })

  const change = (fields: Partial<AssignmentForm>) => {
    draft.change(fields)
    setRefusal(undefined)
  }
  const refuse = (refused: Refusal<FieldName>) => {
    SnackBars.show(snackBarTypes.error, refused.reason, { aboveFooter: true }) // The save button stays in sight.
    setRefusal(refused)
    onRefused(refused)
  }
  // The answer may come many renders after the box was opened, when this closure's `form` is old.
  // The list is therefore read from `draft.latest()`, or files added meanwhile would be lost.
  const takeFile = (file: ChosenFile) => {
    if (isDone.current) forget([file])
    else change({ newFiles: [...draft.latest().newFiles, file] })
  }

  function save() {
    if (isDone.current) return
    // Receivers are classes and students together: two classes and one student make 3. Files are
    // the stored ones still chosen plus the new ones.
    const refused = refusalOf(form, classIDs.length + studentIDs.length, fileIDs.length + form.newFiles.length)
    if (refused) return refuse(refused)
    const { userID } = store.getState().userData
    // A class decides the place before any student does. With no class there is at least one
    // student, since refusalOf has turned away zero receivers.
    const place = classIDs.length > 0 ? placeOf(...classIDs) : placeOfStudent(studentIDs[0])
    // What a colleague has made of the homework meanwhile stays.
    const fields = edited
      ? { ...differences(fieldsOf(stored), fieldsOf(form)), IsDone: false }
      : {
          ...fieldsOf(form),
          FK_SchoolID: place.schoolID,
          FK_SemesterID: place.semesterID,
          FK_CreatorUserID: userID,
          IsDone: false,
        }
    const newFiles = filesOf(form, userID)
    const { classes, students, files: storedFiles } = form
    // A false result leaves the editor open with its draft, so the teacher can press save again;
    // everything below runs only after a successful save.
    isDone.current = Assignment.saveAssignment(fields, { classes, students, files: storedFiles, newFiles }, edited)
    if (!isDone.current) return
    SnackBars.show(snackBarTypes.success, edited ? assignment_add_alert_success_edit : assignment_add_alert_success)
    draft.drop()
    onGoBack?.()
    close()
  }

  return {
    isEdit: !!edited,
    form,
    change,
    refusal,
    refuse,
    classLinks,
    studentIDs,
    fileIDs,
    chooseCourse(courseID: number) {
      // Choosing the same course again must not clear the classes and students.
      if (courseID === form.courseID) return
      // A colleague's classes aren't offered: only the way back brings them.
      if (courseID === stored.courseID) return change({ courseID, classes: stored.classes, students: stored.students })
      // Another course unchooses everyone chosen so far. Emptying the choices wouldn't do it:
      // empty choices are what the editor opens with, when the stored links count as they are.
      change({ courseID, classes: noneOf(form.classes, classIDs), students: noneOf(form.students, studentIDs) })
    },
    chooseFile: () => void chooseFile(takeFile),
    // Entries are compared by identity, so only this very object leaves the list, even if another
    // has the same name.
    removeNewFile(file: ChosenFile) {
      forget([file])
      change({ newFiles: form.newFiles.filter((other) => other !== file) })
    },
    removeFile: (fileID: number) => change({ files: noneOf(form.files, [fileID]) }),
    save,
    close,
  }
}
