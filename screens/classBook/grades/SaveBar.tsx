import { FootButton } from '../../../components/FootButton'
import { countTypedGrades } from '../../../state/gradeList'
import { useAppState } from '../../../state/store'
import { grade_submit } from '../../../texts/keys'
import { t } from '../../../texts/translator'

/** Stores what was typed, and says how much that is. */
export function SaveBar({ onPress }: { onPress: () => void }) {
  const count = useAppState(countTypedGrades)
  return <FootButton onPress={onPress}>{count > 0 ? `${t(grade_submit)} (${count})` : t(grade_submit)}</FootButton>
}
