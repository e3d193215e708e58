import { setDrafts } from './actions'
import { store, useAppState } from './store'

const all = () => store.getState().drafts.byKey

export const hasDraft = (key: string) => key in all()

export const hasDrafts = () => Object.keys(all()).length > 0

function put(key: string, typed: object) {
  const { [key]: _, ...others } = all()
  const isBegun = Object.keys(typed).length > 0
  if (isBegun || hasDraft(key)) store.dispatch(setDrafts(isBegun ? { ...others, [key]: typed } : others))
}

/**
 * The fields of an editor. What a teacher changes in them is there again after the back button, a closed page or a restart,
 * until `drop`: call it when the fields have been saved or cancelled. `key` names the editor and its record; `stored` is what
 * the fields say while nothing is typed; `typed` holds only what the teacher has changed.
 */
export function useDraft<Fields extends object>(key: string, stored: Fields) {
  // Whatever stands under this key was written below, from these very fields.
  const typed: Partial<Fields> = useAppState((state) => state.drafts.byKey[key] as Partial<Fields> | undefined) ?? {}
  return {
    fields: { ...stored, ...typed },
    typed,
    change(changes: Partial<Fields>) {
      const next: Partial<Fields> = { ...all()[key], ...changes }
      for (const field in stored) if ((next[field] ?? '') === (stored[field] ?? '')) delete next[field]
      put(key, next)
    },
    drop: () => put(key, {}),
  }
}
