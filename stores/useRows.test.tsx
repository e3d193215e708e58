/*
 * Mounts a list over an in-memory set of schools and counts drawings to check `useRows`: a commit
 * to a named table redraws just the changed line, and one to another table redraws nothing.
 */
import { act, render, screen } from '@testing-library/react-native'
import { memo } from 'react'
import { Text } from 'react-native'

import { db } from '../database/db'
import type { SchoolModel } from '../database/tables/school'
import { openTestDatabase } from '../tests/support/database'
import { useRows } from './useRows'

test('a screen follows the data and draws only what has changed', async () => {
  openTestDatabase()
  db.InsertItems('School', [
    { SchoolID: 1, Name: 'one' },
    { SchoolID: 2, Name: 'two' },
  ])
  const drawn: (string | undefined)[] = []
  // `memo` compares `entry` by identity, so an unchanged school is skipped only if `useRows` hands
  // back the same wrapper object.
  const Line = memo(function Line({ entry }: { entry: { school: SchoolModel } }) {
    drawn.push(entry.school.Name)
    return <Text>{entry.school.Name}</Text>
  })
  let lists = 0
  function List({ from }: { from: number }) {
    // Each read builds new `{ school }` wrappers, which puts the reuse of equal parts to the test.
    const entries = useRows(['School'], () =>
      db
        .query('School')
        .filter(({ SchoolID }) => SchoolID >= from)
        .map((school) => ({ school })),
    )
    lists += 1
    return entries.map((entry) => <Line key={entry.school.SchoolID} entry={entry} />)
  }
  await render(<List from={1} />)
  expect(drawn).toEqual(['one', 'two'])

  await act(async () => void db.InsertItem('School', { SchoolID: 2, Name: 'second' }))
  expect(drawn).toEqual(['one', 'two', 'second'])
  expect(screen.getByText('second')).toBeTruthy()

  const before = lists
  await act(async () => void db.InsertItem('Class', { ClassID: 1 }))
  expect(lists).toBe(before)
  // No commit happens here; the new `read` closure alone makes the hook read again.
  await screen.rerender(<List from={2} />)
  expect(screen.queryByText('one')).toBeNull()
})
