/*
 * Runs useToday against a faked clock and a test database, to see when the day picked by hand
 * gives way to the present one. Grades are typed for 9 January while the clock stands at 10
 * January, and are then cleared as if stored. The day may change only at the bell after that.
 */
import { act, renderHook } from '@testing-library/react-native'

import { db } from '../../database/db'
import { setClassGradeCourse, setClassGradeExamType, setCurrentClass, setCurrentSchool } from '../../state/actions'
import { takeRows } from '../../state/gradeList'
import { store } from '../../state/store'
import { SchoolBell } from '../../stores/schoolBell'
import { openTestDatabase } from '../../tests/support/database'
import { InStore } from '../../tests/support/InStore'
import { chooseDay } from './lesson'
import { changeRow } from './typedGrades'
import { useToday } from './useToday'

/**
 * Jest lifts the mocks above the imports and lets their factories use outer variables only if the
 * names begin with "mock". The value is read at each call, so a test can change it.
 */
let mockIsFocused = true
jest.mock('../../navigation/navigation', () => ({ navigate: jest.fn(), useIsFocused: () => mockIsFocused }))

/**
 * Characters 8 and 9 hold the day: '2026-01-09 08:00:00' gives '09'.
 */
const day = () => store.getState().userData.currentDate?.date?.slice(8, 10)
const type = (NewGrade?: string) => act(() => changeRow(1, { NewGrade }))
async function pass(seconds: number) {
  // Steps of five seconds, each in its own act, let effects run between the ticks; 55 seconds make
  // 11 of them.
  for (let second = 0; second < seconds; second += 5) await act(() => jest.advanceTimersByTime(5000))
}

test.each([
  ['just after the bell, before the clock was looked at', 55, true],
  ['one student after the other, on a page of their own', 120, false],
])('yesterday’s grades that are stored leave their day on view until the next bell: %s', async (_, wait, isInTab) => {
  jest.useFakeTimers()
  // Months count from 0, so this is 10 January, 50 seconds before the nine o'clock bell.
  jest.setSystemTime(new Date(2026, 0, 10, 8, 59, 10))
  openTestDatabase()
  db.InsertItem('School', { SchoolID: 3, FK_CurrentSemesterID: 5 })
  SchoolBell.Insert(
    [8, 9, 10].map((hour) => ({
      ...{ SchoolBellID: hour, FK_SchoolID: 3, SemesterId: 5, StartTime: `${hour}:00`, EndTime: `${hour}:45` },
    })),
  )
  const { rerender, unmount } = await renderHook(() => useToday(true), { wrapper: InStore })
  await act(() => {
    store.dispatch(setCurrentSchool(3, '', 0))
    store.dispatch(setCurrentClass(1))
    store.dispatch(setClassGradeCourse(6))
    store.dispatch(setClassGradeExamType(7, '', 1))
    chooseDay({ date: '2026-01-09 08:00:00' })
    takeRows([{ StudentID: 1 }])
  })
  mockIsFocused = isInTab
  // The mocked focus notifies nobody, so only a new render makes the hook read it.
  await rerender(undefined)
  await type('17')
  await pass(wait)
  // Without a grade the row no longer stands typed, which releases the hold on the day. In the
  // first case it is 9:00:05 by now, in the second 9:01:10.
  await type()
  mockIsFocused = true
  await rerender(undefined)
  await pass(60)
  expect(day()).toBe('09')
  // An hour more leads past the ten o'clock bell, where the picked day ends.
  await pass(3600)
  expect(day()).toBe('10')
  await unmount()
  jest.useRealTimers()
})
