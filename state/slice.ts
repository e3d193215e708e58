import { isRecord, type Reader } from '../utils/reading'
import { types, type Action } from './actionTypes'

interface SliceDescription<State> {
  defaults: State
  /** Action type → the one field that its payload fills. */
  fields: Readonly<Record<string, keyof State>>
  /** How each field is read that an earlier run has stored. What can't be read keeps its default. */
  stored: { readonly [Field in keyof State]-?: Reader<State[Field]> }
  /** The action whose payload holds several fields. */
  several?: string
  /** The action that sets everything back to the defaults. */
  clear?: string
  /** Fields that change along with a written field. */
  along?: (written: keyof State) => Partial<State>
}

const readStored = <State extends object>(readers: SliceDescription<State>['stored'], stored: unknown) =>
  Object.fromEntries(
    Object.entries<Reader<unknown>>(readers).flatMap(([field, read]) => {
      const value = isRecord(stored) ? read(stored[field]) : undefined
      return value === undefined ? [] : [[field, value]]
    }),
  )

/** A reducer that fills one field for each action type and hands everything else back untouched. */
export const sliceReducer =
  <State extends object>(name: string, { defaults, fields, stored, several, clear, along }: SliceDescription<State>) =>
  (state: State = defaults, action: Action): State => {
    const field = Object.hasOwn(fields, action.type) ? fields[action.type] : undefined
    if (field !== undefined) return { ...state, ...along?.(field), [field]: action.payload }
    if (action.type === several) return { ...state, ...(action.payload as Partial<State>) }
    if (action.type === clear) return defaults
    if (action.type === types.RESTORED && isRecord(action.payload))
      return { ...state, ...readStored(stored, action.payload[name]) }
    return state
  }
