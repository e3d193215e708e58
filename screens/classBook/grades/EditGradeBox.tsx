import type { ReactNode } from 'react'

import type { GradeModel } from '../../../database/tables/grade'
import { useClose } from '../../../navigation/navigation'
import { Students } from '../../../stores/students'
import { grade_editGrade, grade_submit } from '../../../texts/keys'
import { SaveRow } from '../SaveRow'
import { StudentBox } from '../StudentBox'

interface EditGradeBoxProps {
  grade: GradeModel
  onPressSubmit: () => void
  /** In place of closing without saving. */
  onCancel?: () => void
  children: ReactNode
}

/** The box in which a stored grade is corrected: whose it is, the fields, and the two ways out. */
export function EditGradeBox({ grade, onPressSubmit, onCancel, children }: EditGradeBoxProps) {
  const close = useClose()
  return (
    <StudentBox
      student={Students.GetOfRecord(grade.FK_StudentID)}
      title={grade_editGrade}
      foot={<SaveRow saveText={grade_submit} onPressSave={onPressSubmit} onPressCancel={onCancel ?? close} />}
    >
      {children}
    </StudentBox>
  )
}
