import { ListModal } from '../../components/modals'
import type { ExamTypeModel } from '../../database/tables/examType'
import type { SheetHandle } from '../../components/modals'

interface ExamTypeListModalProps {
  examTypeList?: readonly ExamTypeModel[]
  setRef?: (handle: SheetHandle | null) => void
  /** Closing the sheet is the screen's step. */
  onPress: (examType: ExamTypeModel) => void
}

/** The kinds of grades that a school knows, by name. */
export const ExamTypeListModal = ({ examTypeList, ...sheet }: ExamTypeListModalProps) => (
  <ListModal {...sheet} list={examTypeList} name="Name" />
)
