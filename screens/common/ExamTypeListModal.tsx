import type { Ref } from 'react'

import { ListModal, type SheetHandle } from '../../components/modals'
import type { ExamTypeModel } from '../../database/tables/examType'
import { examType_choose } from '../../texts/keys'

interface ExamTypeListModalProps {
  examTypeList?: readonly ExamTypeModel[]
  isCurrent: (examType: ExamTypeModel) => boolean
  setRef?: Ref<SheetHandle>
  /** Closing the sheet is the screen's step. */
  onPress: (examType: ExamTypeModel) => void
}

/** The kinds of grades that a school knows, by name. */
export const ExamTypeListModal = ({ examTypeList, ...sheet }: ExamTypeListModalProps) => (
  <ListModal {...sheet} title={examType_choose} list={examTypeList} name="Name" />
)
