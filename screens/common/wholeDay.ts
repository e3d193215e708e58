import { useSyncExternalStore } from 'react'

import { screensKey } from '../../config/routes'
import { goBack, navigate } from '../../navigation/navigation'
import { isMissing } from '../../server/sync/missing'
import { store } from '../../state/store'
import type { CurrentBell } from '../../state/userData'
import { School } from '../../stores/school'
import { attendance_askWholeDay } from '../../texts/keys'
import { createChannel } from '../../utils/channel'

// Whether a school counts absences by days or by bells stands in its settings, and its bells are records, too. As long as
// they haven't arrived, only the teacher knows.

/** By school: whether the teacher's marks mean the whole day. */
const answers = new Map<number, boolean>()
const changes = createChannel()

/** Nobody can tell yet whether a mark is for a day or for a bell. */
function isUnknown() {
  const { currentSchool, currentSemesterID } = store.getState().userData
  const { SchoolID } = currentSchool ?? {}
  if (!SchoolID || !currentSemesterID || School.IsPublicSchool(currentSchool)) return false
  return (
    isMissing({ table: 'SchoolAppearance', id: SchoolID }) || isMissing({ table: 'SchoolBell', id: currentSemesterID })
  )
}

const answer = () => (isUnknown() ? answers.get(store.getState().userData.currentSchool?.SchoolID ?? 0) : undefined)

/** What the teacher has said for the school on view, as long as it counts. */
export const useWholeDay = () => useSyncExternalStore(changes.listen, answer)

/** Hands on the bell that a mark is for; none for the whole day. Where nobody knows, the teacher is asked once. */
export function withBell(bell: CurrentBell | undefined, mark: (bell?: CurrentBell) => void) {
  if (!isUnknown()) return mark(bell)
  const known = answer()
  if (known !== undefined) return mark(known ? undefined : bell)
  const settle = (isWholeDay: boolean) => {
    answers.set(store.getState().userData.currentSchool?.SchoolID ?? 0, isWholeDay)
    changes.send()
    mark(isWholeDay ? undefined : bell)
  }
  navigate(screensKey.Dialog_alert, {
    title: attendance_askWholeDay,
    onPressSubmit: () => settle(true),
    onPressBack() {
      goBack()
      if (bell?.SchoolBellID) settle(false) // Without a bell there is nothing else to mark.
    },
  })
}
