import type { Ref } from 'react'

import { ListModal, type SheetHandle } from '../../components/modals'
import type { ExamTypeModel } from '../../database/tables/examType'

interface ExamTypeListModalProps {
  examTypeList?: readonly ExamTypeModel[]
  setRef?: Ref<SheetHandle>
  /** Closing the sheet is the screen's step. */
  onPress: (examType: ExamTypeModel) => void
}

/** The kinds of grades that a school knows, by name. */
export const ExamTypeListModal = ({ examTypeList, ...sheet }: ExamTypeListModalProps) => (
  <ListModal {...sheet} list={examTypeList} name="Name" />
)
