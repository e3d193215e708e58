import { useEffect, useRef, useState } from 'react'

import type { Refusal } from '../../components/useFormFields'
import { screensKey } from '../../config/routes'
import { navigate, useClose, useParams } from '../../navigation/navigation'
import { files } from '../../platform/files'
import { store } from '../../state/store'
import { Assignment } from '../../stores/assignment'
import { chosenClassIDs, chosenIDs, type ClassChoices } from '../../stores/common/classLinks'
import {
  assignment_add_alert_maxSize,
  assignment_add_alert_success,
  assignment_add_alert_success_edit,
  global_permission_storage_error,
} from '../../texts/keys'
import { allowedFiles } from '../../utils/files'
import type { ChosenFile } from '../../utils/fileTypes'
import { RequestPermissionStorage } from '../../utils/permissions'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { filesOf, formOf, openedWith, refusalOf, type AssignmentForm, type FieldName } from './assignmentForm'

/** What stays costs room, no more. */
const forget = (chosen: readonly ChosenFile[]) => {
  for (const { uri } of chosen) files.remove(uri).catch(() => undefined)
}

const noneOf = (choices: ClassChoices, ids: readonly number[]): ClassChoices => ({
  ...choices,
  ...Object.fromEntries(ids.map((id) => [id, false])),
})

/** What is typed and chosen about an assignment, and its way into the store. */
export function useAssignmentEditor(onRefused: (refusal: Refusal<FieldName>) => void) {
  const { assignment, onGoBack } = useParams(screensKey.AssignmentAddOrEdit)
  const close = useClose()
  const [edited] = useState(() => assignment && openedWith(assignment.ClientAssignmentID))
  const [form, setForm] = useState<AssignmentForm>(() => formOf(edited))
  const [refusal, setRefusal] = useState<Refusal<FieldName>>()
  const isSaved = useRef(false)

  const classLinks = edited?.classes ?? []
  const classIDs = chosenClassIDs(classLinks, form.classes)
  const linkedStudents = edited?.students.flatMap(({ FK_StudentID }) => FK_StudentID ?? []) ?? []
  const studentIDs = chosenIDs(linkedStudents, form.students)

  // The copies of files that were chosen for nothing go with the editor.
  const waiting = useRef(form.newFiles)
  useEffect(() => void (waiting.current = form.newFiles), [form.newFiles])
  useEffect(() => () => void (isSaved.current || forget(waiting.current)), [])

  const change = (fields: Partial<AssignmentForm>) => {
    setForm((before) => ({ ...before, ...fields }))
    setRefusal(undefined)
  }
  const refuse = (refused: Refusal<FieldName>) => {
    SnackBars.show(snackBarTypes.error, refused.reason)
    setRefusal(refused)
    onRefused(refused)
  }

  async function chooseFile() {
    if (!(await RequestPermissionStorage())) return void SnackBars.show(snackBarTypes.error, global_permission_storage_error)
    navigate(screensKey.ChooseFileLightBox, {
      isImage: true,
      isDocument: true,
      onGoBack(answer) {
        if (!answer.isChooseFile) return
        const [taken] = allowedFiles([answer], assignment_add_alert_maxSize)
        if (taken) setForm((before) => ({ ...before, newFiles: [...before.newFiles, taken.res] }))
      },
    })
  }

  function save() {
    if (isSaved.current) return
    const refused = refusalOf(form, classIDs.length + studentIDs.length)
    if (refused) return refuse(refused)
    const { userID, currentSemesterID, currentSchool } = store.getState().userData
    const fields = {
      Title: form.title,
      Content: form.description,
      DueDate: form.dueDate,
      FK_CourseID: form.courseID,
      FK_SchoolID: currentSchool?.SchoolID,
      FK_SemesterID: currentSemesterID,
      FK_CreatorUserID: userID,
      IsDone: false,
    }
    const newFiles = filesOf(form, userID, edited)
    isSaved.current = Assignment.saveAssignment(fields, { classIDs, studentIDs, fileIDs: form.fileIDs, newFiles }, edited)
    if (!isSaved.current) return
    SnackBars.show(snackBarTypes.success, edited ? assignment_add_alert_success_edit : assignment_add_alert_success)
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
    chooseCourse: (courseID: number) =>
      change({ courseID, classes: noneOf(form.classes, classIDs), students: noneOf(form.students, studentIDs) }),
    chooseFile: () => void chooseFile(),
    removeNewFile(file: ChosenFile) {
      forget([file])
      change({ newFiles: form.newFiles.filter((other) => other !== file) })
    },
    removeFile: (fileID: number) => change({ fileIDs: form.fileIDs.filter((id) => id !== fileID) }),
    save,
    close,
  }
}
