/*
 * Renders `useDraft` over the shared store and a test database, and checks what becomes of
 * half-written fields when their record, their stored form or the chosen records change. `typed`
 * shows what the hook lets through, while `drafts.byKey` shows what is really kept, and the two
 * may differ. Both the database and the drafts are reset before each test.
 */
import { act, renderHook } from '@testing-library/react-native'

import { db } from '../database/db'
import { openTestDatabase } from '../tests/support/database'
import { InStore } from '../tests/support/InStore'
import { number, record, text } from '../utils/reading'
import { setDrafts, setDraftsClear } from './actions'
import { store } from './store'
import { draftKeysOf, keepDraftNames, useDraft } from './useDraft'

/**
 * The row is looked up at each render, so the keys follow the record: `Exam 1` at first, then
 * `Exam #70` before `Exam 1` once the service's id is there.
 */
const draftOf = (ClientExamID: number) =>
  renderHook(() => useDraft(draftKeysOf('Exam', db.get('Exam', ClientExamID) ?? {}), { title: 'stored' }), {
    wrapper: InStore,
  })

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

  // Must run while the rows still exist, because it finds the service's id through them and moves
  // the draft from `Exam 1` to `Exam #70`. Otherwise exam 71, which takes over the device's id 1
  // below, would get the draft.
  keepDraftNames()
  db.DeleteAllTable({ unsentToo: true })
  db.InsertItems('Exam', [
    { ClientExamID: 1, ExamID: 71 },
    { ClientExamID: 2, ExamID: 70 },
  ])
  expect((await draftOf(1)).result.current.typed).toEqual({})
  const again = await draftOf(2)
  expect(again.result.current.fields).toEqual({ title: 'half' })
  await act(() => again.result.current.drop())
  expect(store.getState().drafts.byKey).toEqual({})
})

interface Form {
  title: string
  imageID: number | null
  courseID?: number
  start?: string
  place?: string
  classes: Record<number, boolean>
  files: readonly string[]
  base?: { id: number }
  picture?: { uri: string }
}

test('fields that another version has stored in another form are left out; all others are there again', async () => {
  const good = { title: 'half', imageID: null, courseID: 5, base: { id: 2 }, start: '8' }
  // Each fails for another reason: a record where no example or reader allows one, a list instead
  // of a record, null instead of a list, and a record without its required `uri`.
  const bad = { place: { row: 8 }, classes: [201], files: null, picture: { path: 'a.png' } }
  // `start` is stored as the number 8 and comes back as `'8'`: a reader may convert a value, not
  // just refuse it.
  store.dispatch(setDrafts({ editor: { ...good, start: 8, ...bad } }))
  // Without this row the chosen course would count as gone and be missing from `typed`.
  db.InsertItem('Course', { CourseID: 5 })
  const stored: Form = { title: '', imageID: 7, classes: {}, files: [] }
  const readers = { base: record({ id: number }, 'id'), picture: record({ uri: text }, 'uri'), start: text }
  const { result } = await renderHook(() => useDraft('editor', stored, readers), { wrapper: InStore })
  expect(result.current.typed).toEqual(good)
  // `courseID` is not among the `stored` fields, so `change` keeps it as an explicit undefined
  // instead of deleting it.
  await act(() => result.current.change({ files: ['b.png'], courseID: undefined }))
  expect(result.current.typed).toEqual({ ...good, files: ['b.png'], courseID: undefined })
  await act(() => result.current.change({ courseID: 5 }))
  const saved = result.current.typed
  await act(() => result.current.change({ title: 'next', files: ['c.png'] }))
  // Title and files were changed after `saved` was read, so they stay; the fields that are still
  // equal go, `base` by its content.
  await act(() => result.current.dropSaved(saved))
  expect(result.current.typed).toEqual({ title: 'next', files: ['c.png'] })
  await act(() => result.current.change({ ...saved }))
  expect(store.getState().drafts.byKey).toEqual({ editor: { ...good, files: ['b.png'] } })
})

test('a choice that has gone meanwhile counts as not chosen, and is there again when it comes back', async () => {
  db.InsertItems('Course', [{ CourseID: 1 }, { CourseID: 2, IsDeleted: true }])
  // Class 1 has a school, class 2 has none and class 3 doesn't exist, so only the first still
  // counts as a choice. Student 2 below is stored but goes as well, since class 3 is missing.
  db.InsertItems('Class', [
    { ClassID: 1, FK_SchoolID: 5 },
    { ClassID: 2, Name: 'only named by a link' },
  ])
  db.InsertItems('Student', [
    { StudentID: 1, ClassIDs: [1] },
    { StudentID: 2, ClassIDs: [3] },
  ])
  const typed = {
    ...{ title: 'half', courseID: 2, examTypeID: 1, categoryID: 1, categoryName: 'gone' },
    ...{ classes: { 1: true, 2: true, 3: true, 4: false }, isGlobal: true, students: { 1: true, 2: true, 3: true } },
  }
  store.dispatch(setDrafts({ editor: typed }))
  const stored = { title: '', courseID: 1, examTypeID: 4, categoryName: '', classes: {}, students: {}, isGlobal: false }
  const { result } = await renderHook(() => useDraft('editor', stored), { wrapper: InStore })
  // Class 4 doesn't exist either, but its `false` says that a link was taken away, and that stays.
  // `isGlobal` and `categoryName` go along with the choices they describe.
  const left = { classes: { 1: true, 4: false }, students: { 1: true } }
  expect(result.current.typed).toEqual({ title: 'half', ...left })
  expect(result.current.fields).toMatchObject({ courseID: 1, examTypeID: 4, isGlobal: false })
  // `change` starts from the raw draft, not from the filtered `typed`, so the hidden choices are
  // written back with it. That is why exam type 1 reappears as soon as its row is stored.
  await act(() => result.current.change({ title: 'more' }))
  await act(() => void db.InsertItem('ExamType', { ExamTypeID: 1 }))
  expect(result.current.typed).toEqual({ title: 'more', examTypeID: 1, ...left })
})
