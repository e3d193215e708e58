import { act, renderHook } from '@testing-library/react-native'

import { NOTE } from '../../../database/tables/note'
import { storeDownloaded } from '../../../stores/common/downloads'
import { openTestDatabase } from '../../../tests/support/database'
import { InStore } from '../../../tests/support/InStore'
import { useNotes } from './useNotes'

jest.mock('../../../navigation/navigation', () => ({
  navigate: (_: string, { onPressSubmit }: { onPressSubmit: () => void }) => onPressSubmit(), // Yes.
  useParams: () => ({ isAccess: true, pageType: 1, classModel: { ClassID: 1 } }),
  useBeforeLeaving: () => undefined,
}))

beforeEach(openTestDatabase)
const note = { FK_ClassID: 1, FK_SemesterID: 0, Description: 'note', Type: NOTE.NOTE_TYPE.CLASS }

test('a note that another device has changed meanwhile is read anew at the next tap', async () => {
  storeDownloaded('Note', [{ NoteID: 1, ...note }])
  const { result } = await renderHook(() => useNotes(), { wrapper: InStore })
  const tap = () => act(() => result.current.summary?.NoteList.forEach(result.current.onPressEdit))
  await tap()
  await act(() => storeDownloaded('Note', [{ NoteID: 1, ...note, Description: 'changed' }]))
  await tap()
  expect(result.current.text).toBe('changed')
})

test('a change that was left for another note doesn’t take the next words', async () => {
  storeDownloaded('Note', [
    { NoteID: 1, ...note },
    { NoteID: 2, ...note },
  ])
  const { result, unmount } = await renderHook(() => useNotes(), { wrapper: InStore })
  const [first, second] = result.current.summary?.NoteList ?? []
  await act(() => first && result.current.onPressEdit(first))
  await act(() => result.current.setText('half'))
  await act(() => second && result.current.onPressEdit(second))
  expect(result.current.text).toBe('note')
  await unmount()
  const again = await renderHook(() => useNotes(), { wrapper: InStore })
  expect(again.result.current).toMatchObject({ isEditing: false, text: '' })
})
