import { useCallback, useRef } from 'react'

import { BaseModal, type SheetHandle } from '../../components/modals'
import { CheckListForm } from '../../components/modals/CheckListForm'
import { SCREEN } from '../../config/sizes'
import type { StudentModel } from '../../database/tables/student'
import { ClassCourse } from '../../stores/classCourse'
import type { ClassChoices } from '../../stores/common/classLinks'
import { Students, studentsOfLesson } from '../../stores/students'
import { useRows, useUnchanged } from '../../stores/useRows'
import { assignment_appointmentStudent, assignment_student_label } from '../../texts/keys'
import { fullName } from '../../utils/fullName'
import { ChoiceField } from '../common/ChoiceField'

const entryOf = (student: StudentModel, className?: string | null) => ({
  StudentID: student.StudentID,
  Name: [fullName(student), className].filter(Boolean).join(' - '),
})

/**
 * The students of all classes that have a course, class by class, each once. Where there are several classes, each student is
 * named with the class: one press ticks them all, and two may have the same name.
 */
function studentsOfCourse(courseID: number) {
  const classes = ClassCourse.GetClassListByCourseID(courseID)
  const entries = new Map<number, ReturnType<typeof entryOf>>()
  for (const { ClassID, Name } of classes) {
    for (const student of studentsOfLesson(ClassID) ?? []) {
      if (!entries.has(student.StudentID))
        entries.set(student.StudentID, entryOf(student, classes.length > 1 ? Name : undefined))
    }
  }
  return entries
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
    useCallback(() => {
      const students = studentsOfCourse(courseID)
      return {
        offered: Students.addIsCheckedToStudentList([...students.values()], chosenIDs),
        chosen: chosenIDs.flatMap((id) => {
          const student = Students.GetByStudentID(id)
          return student ? (students.get(id) ?? entryOf(student)) : []
        }),
      }
    }, [courseID, chosenIDs]),
  )

  return (
    <ChoiceField
      {...{ choices, onChange, isReady, sheet, offered, chosen }}
      label={assignment_appointmentStudent}
      idOf={({ StudentID }: { StudentID: number }) => StudentID}
      chosenIDs={chosenIDs}
    >
      {(choose) => (
        <BaseModal setRef={sheet} title={assignment_student_label} height={SCREEN.HEIGHT / 2}>
          <CheckListForm list={offered} onPress={choose} />
        </BaseModal>
      )}
    </ChoiceField>
  )
}
