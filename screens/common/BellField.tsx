import { memo } from 'react'

import { Choice } from '../../components'
import { useAppState } from '../../state/store'
import { useRows } from '../../stores/useRows'
import { bell_list } from '../../texts/keys'
import { spokenBell } from './lesson'

/** The bell that a list is about. A day without bells has nothing to choose. A mark doesn't draw it again. */
export const BellField = memo(function BellField({ onPress }: { onPress: () => void }) {
  const { currentSchool, currentDate, currentBell } = useAppState((state) => state.userData)
  const name = useRows(['School', 'SchoolBell'], () =>
    spokenBell(currentSchool?.SchoolID, currentDate?.date, currentBell),
  )
  return currentBell?.SchoolBellID === undefined ? null : <Choice label={bell_list} value={name} onPress={onPress} />
})
