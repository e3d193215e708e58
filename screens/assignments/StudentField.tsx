import { useCallback, useRef } from 'react'

import { BaseModal, type SheetHandle } from '../../components/modals'
import { CheckListForm } from '../../components/modals/CheckListForm'
import { SCREEN } from '../../config/sizes'
import { ClassCourse } from '../../stores/classCourse'
import type { ClassChoices } from '../../stores/common/classLinks'
import { Students, studentsOfLesson } from '../../stores/students'
import { useRows, useUnchanged } from '../../stores/useRows'
import { assignment_appointmentStudent, assignment_student_label } from '../../texts/keys'
import { fullName } from '../../utils/fullName'
import { ChoiceField } from '../common/ChoiceField'

/** The students of all classes that have a course, class by class, each once. */
function studentsOfCourse(courseID: number) {
  const classes = ClassCourse.GetClassListByCourseID(courseID)
  return [...new Set(classes.flatMap(({ ClassID }) => studentsOfLesson(ClassID) ?? []))]
}

interface StudentFieldProps {
  courseID?: number
  /** Who is chosen now. */
  studentIDs: readonly number[]
  choices: ClassChoices
  onChange: (choices: ClassChoices) => void
  /** False keeps the sheet closed: something else must be chosen first. */
  isReady: () => boolean
}

/** Single students that an assignment is meant for. */
export function StudentField({ courseID = 0, studentIDs, choices, onChange, isReady }: StudentFieldProps) {
  const sheet = useRef<SheetHandle>(null)
  const chosenIDs = useUnchanged(studentIDs)
  const { offered, chosen } = useRows(
    ['Student', 'Class', 'ClassCourse'],
    useCallback(
      () => ({
        offered: Students.addIsCheckedToStudentList(studentsOfCourse(courseID), chosenIDs),
        chosen: chosenIDs.flatMap((id) => Students.GetByStudentID(id) ?? []),
      }),
      [courseID, chosenIDs],
    ),
  )

  return (
    <ChoiceField
      {...{ choices, onChange, isReady, sheet, offered }}
      label={assignment_appointmentStudent}
      idOf={({ StudentID }: { StudentID: number }) => StudentID}
      chosenIDs={chosenIDs}
      chosen={chosen.map((student) => ({ ...student, Name: fullName(student) }))}
    >
      {(choose) => (
        <BaseModal setRef={sheet} title={assignment_student_label} height={SCREEN.HEIGHT / 2}>
          <CheckListForm list={offered} onPress={choose} />
        </BaseModal>
      )}
    </ChoiceField>
  )
}
