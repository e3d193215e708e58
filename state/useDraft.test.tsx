import { act, renderHook } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Provider } from 'react-redux'

import { db } from '../database/db'
import { openTestDatabase } from '../tests/support/database'
import { setDrafts, setDraftsClear } from './actions'
import { store } from './store'
import { draftKeysOf, keepDraftNames, useDraft } from './useDraft'

const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>
const draftOf = (ClientExamID: number) =>
  renderHook(() => useDraft(draftKeysOf('Exam', db.get('Exam', ClientExamID) ?? {}), { title: 'stored' }), { wrapper })

beforeEach(() => {
  openTestDatabase()
  store.dispatch(setDraftsClear())
})

test('a half-written change stays with its record when that gets its id, and when it comes again under another one', async () => {
  db.InsertItem('Exam', { ClientExamID: 1 })
  const begun = await draftOf(1)
  await act(() => begun.result.current.change({ title: 'half' }))
  db.InsertItem('Exam', { ClientExamID: 1, ExamID: 70 })
  expect((await draftOf(1)).result.current.typed).toEqual({ title: 'half' })

  keepDraftNames()
  db.DeleteAllTable({ unsentToo: true })
  db.InsertItems('Exam', [{ ClientExamID: 1, ExamID: 71 }, { ClientExamID: 2, ExamID: 70 }])
  expect((await draftOf(1)).result.current.typed).toEqual({})
  const again = await draftOf(2)
  expect(again.result.current.fields).toEqual({ title: 'half' })
  await act(() => again.result.current.drop())
  expect(store.getState().drafts.byKey).toEqual({})
})

test('fields that another version has stored in another form are left out; all others are there again', async () => {
  const found = { title: 'half', place: null, imageID: null, classes: [201], files: {}, base: null, score: '5' }
  store.dispatch(setDrafts({ editor: found }))
  const empty = { title: '', place: 'here', imageID: 7, classes: {}, files: [], base: { id: 1 }, score: 0, picture: undefined }
  const { result } = await renderHook(() => useDraft<object>('editor', empty), { wrapper })
  expect(result.current.typed).toEqual({ title: 'half', place: null, imageID: null })
  expect(result.current.fields).toMatchObject({ title: 'half', classes: {}, files: [], base: { id: 1 }, score: 0 })
  await act(() => result.current.change({ title: 'whole' }))
  expect(store.getState().drafts.byKey).toEqual({ editor: { title: 'whole', place: null, imageID: null } })
})
