import { types, type Action } from './actionTypes'

interface SliceDescription<State> {
  defaults: State
  /** Action type → the one field that its payload fills. */
  fields: Readonly<Record<string, keyof State>>
  /** The action whose payload holds several fields. */
  several?: string
  /** The action that sets everything back to the defaults. */
  clear?: string
  /** Fields that change along with a written field. */
  along?: (written: keyof State) => Partial<State>
}

/** A reducer that fills one field for each action type and hands everything else back untouched. */
export const sliceReducer =
  <State extends object>(name: string, { defaults, fields, several, clear, along }: SliceDescription<State>) =>
  (state: State = defaults, action: Action): State => {
    const field = Object.hasOwn(fields, action.type) ? fields[action.type] : undefined
    if (field !== undefined) return { ...state, ...along?.(field), [field]: action.payload }
    if (action.type === several) return { ...state, ...(action.payload as Partial<State>) }
    if (action.type === clear) return defaults
    if (action.type === types.RESTORED) {
      const restored = (action.payload as Record<string, Partial<State> | undefined>)[name]
      return restored ? { ...state, ...restored } : state
    }
    return state
  }
