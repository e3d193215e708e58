/*
 * Checks that console lines keep a list's length and a row's id fields, while names and remarks
 * are dropped.
 */
import { renderHook } from '@testing-library/react-native'

import { useScreenBase } from './useScreenBase'

test('what a screen writes for the developer names nobody', async () => {
  const written = jest.spyOn(console, 'log').mockImplementation(() => undefined)
  const { result } = await renderHook(useScreenBase)
  result.current.consoleRealmList([{ StudentID: 7, FirstName: 'مریم', TeacherComment: 'بی نظم' }], 'student')
  // With no list there are no rows to walk, so a second line under the default label says
  // emptyList.
  result.current.consoleRealmList(undefined, 'notes')

  expect(written.mock.calls).toEqual([
    [' student', { rows: 1 }],
    ['student0:', { StudentID: 7 }],
    [' notes', undefined],
    ['text', 'emptyList'],
  ])
  written.mockRestore()
})
