import { screensKey } from '../../config/routes'
import { navigate, useBeforeLeaving } from '../../navigation/navigation'
import type { useDraft } from '../../state/useDraft'
import { editor_giveUp } from '../../texts/keys'

interface Editor<Fields extends object> {
  draft: Pick<ReturnType<typeof useDraft<Fields>>, 'typed' | 'drop'>
  /**
   * Fields whose changes are only given up on the teacher's word: rewritten words would be lost, and families would still see
   * what was taken away.
   */
  asksAbout: readonly (keyof Fields)[]
  /** False for a new record, which stays half written until it is saved. */
  isStored: boolean
  /** Once a save has begun nothing is given up any more. */
  isSaving?: () => boolean
  /** Takes along what was chosen for nothing. */
  onLeft?: () => void
}

/**
 * Whoever leaves the editor of a stored record gives its changes up. Nobody leaves it whose application is closed, or who taps
 * a notice: then they are there again. What comes back asks the same before another record takes this one's place.
 */
export function useGivingUp<Fields extends object>({ draft, asksAbout, isStored, isSaving, onLeft }: Editor<Fields>) {
  const mayLeave = (leave: () => void) => {
    if (!isStored || isSaving?.() || Object.keys(draft.typed).length === 0) return true
    const giveUp = () => {
      onLeft?.()
      draft.drop()
    }
    if (!asksAbout.some((field) => field in draft.typed)) {
      giveUp()
      return true
    }
    navigate(screensKey.Dialog_alert, {
      title: editor_giveUp,
      onPressSubmit() {
        giveUp()
        leave()
      },
    })
    return false
  }
  useBeforeLeaving(mayLeave)
  return mayLeave
}
