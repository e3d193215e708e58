import { types } from './actionTypes'
import { drafts as storedDrafts } from './readers'
import { sliceReducer } from './slice'

/** What is half written, by editor and record: the fields that the teacher has changed and not saved yet. */
export type Drafts = Readonly<Record<string, object>>

/** Outlives the screen and the process. Only `useDraft` writes here. */
export const drafts = sliceReducer<{ byKey: Drafts }>('drafts', {
  defaults: { byKey: {} },
  clear: types.DRAFTS_CLEAR,
  stored: { byKey: storedDrafts },
  fields: { [types.DRAFTS]: 'byKey' },
})
