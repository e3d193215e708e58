import { act, renderHook } from '@testing-library/react-native'
import fc from 'fast-check'
import { AppState } from 'react-native'

import { db } from '../../../database/db'
import { setCurrentSchool, setCurrentSemesterID } from '../../../state/actions'
import { store } from '../../../state/store'
import { Capability } from '../../../stores/capability'
import { startDownload } from '../../../stores/common/arrivals'
import { SchoolBell } from '../../../stores/schoolBell'
import { openTestDatabase } from '../../../tests/support/database'
import { InStore } from '../../../tests/support/InStore'
import { GetCurrentDate, GetSomeDayBefore } from '../../../utils/dates'
import { bellsOf, chooseBell, chooseClass, chooseDay } from '../../common/lesson'
import { useToday } from '../../common/useToday'
import { pressAbsent } from './marks'

jest.mock('../../../navigation/navigation', () => ({ navigate: jest.fn(), useIsFocused: () => true }))

const school = 101
/** When the lessons of each day begin and end, in minutes. */
const lessons = [
  [480, 540],
  [540, 590],
  [610, 660],
  [670, 720],
] as const
const minute = 60_000

/** A teacher's day: what happens to the phone, and what she does with it. */
const anyDay = fc.array(
  fc.oneof(
    fc.record({ does: fc.constant('wait' as const), seconds: fc.integer({ min: 10, max: 2400 }) }),
    fc.record({ does: fc.constant('pocket' as const), minutes: fc.integer({ min: 1, max: 900 }) }),
    fc.record({ does: fc.constant('pick a bell' as const), place: fc.nat(lessons.length - 1) }),
    fc.record({ does: fc.constantFrom('pick yesterday', 'pick today', 'go to the next class', 'leave and return') }),
    fc.record({ does: fc.constant('mark' as const) }),
    fc.record({ does: fc.constant('mark' as const) }),
  ),
  { minLength: 5, maxLength: 25 },
)

const clock = (minutes: number) => `${Math.floor(minutes / 60)}:${String(minutes % 60).padStart(2, '0')}`
const pass = (time: number) => act(() => jest.advanceTimersByTime(time))

/** How many bells have rung by now, and of which day. */
function hour() {
  const now = new Date()
  const minutes = now.getHours() * 60 + now.getMinutes()
  return { day: GetCurrentDate(2), rung: lessons.filter(([begin]) => begin <= minutes).length }
}

test('on any school day each absence goes to the lesson that the teacher means', async () => {
  jest.useFakeTimers()
  await fc.assert(
    fc.asyncProperty(anyDay, fc.integer({ min: 420, max: 700 }), async (steps, begin) => {
      jest.setSystemTime(new Date(2026, 0, 10, 0, begin))
      openTestDatabase()
      store.dispatch(setCurrentSchool(school, '', 0))
      store.dispatch(setCurrentSemesterID(5))
      db.InsertItem('School', { SchoolID: school, FK_CurrentSemesterID: 5 })
      Capability.Insert([{ FK_SchoolID: school, CapabilityID: 40 }])
      SchoolBell.Insert(
        lessons.map(([start, end], place) => ({
          ...{ SchoolBellID: place + 1, Name: `${place + 1}`, FK_SchoolID: school, SemesterId: 5 },
          ...{ StartTime: clock(start), EndTime: clock(end) },
        })),
      )
      startDownload('SchoolAppearance', school).finish()
      startDownload('SchoolBell', 5).finish()

      /** What she has picked, and in which hour: for as long she means it. */
      let pick: { day: string; place: number; hour: string } | undefined
      /** The same for today, while another day is on view. */
      let left: typeof pick
      const meant = () => {
        const { day, rung } = hour()
        return pick?.hour === `${day} ${rung}` ? pick : { day, place: Math.max(rung - 1, 0) }
      }
      const picks = (change: { day?: string; place?: number }) => {
        const { day, rung } = hour()
        pick = { ...meant(), ...change, hour: `${day} ${rung}` }
      }

      let classBook = await renderHook(() => useToday(), { wrapper: InStore })
      let student = 0
      for (const step of steps) {
        if (step.does === 'wait') await pass(step.seconds * 1000)
        if (step.does === 'pocket') {
          jest.setSystemTime(Date.now() + step.minutes * minute) // The clocks of pages stand still meanwhile.
          await act(() => jest.mocked(AppState.addEventListener).mock.calls.at(-1)?.[1]('active'))
        }
        if (step.does.startsWith('pick')) await pass(minute / 2) // Who picks something looks at the list.
        if (step.does === 'pick a bell') {
          const bell = bellsOf(school)[step.place]
          if (bell) await act(() => chooseBell(bell))
          picks({ place: step.place })
        }
        if (step.does === 'pick yesterday') {
          const date = GetSomeDayBefore(undefined, 1)
          if (meant().day === hour().day) {
            picks({})
            left = pick
          }
          await act(() => chooseDay({ date }))
          picks({ day: date.slice(0, 10) })
        }
        if (step.does === 'pick today') {
          const { day } = hour()
          await act(() => chooseDay({ date: GetCurrentDate(5) }))
          if (meant().day === day) picks({})
          else pick = left // Its own lesson again.
        }
        if (step.does === 'go to the next class') await act(() => chooseClass({ ClassID: student }))
        if (step.does === 'leave and return') {
          await classBook.unmount()
          classBook = await renderHook(() => useToday(), { wrapper: InStore })
          pick = undefined
        }
        if (step.does !== 'mark') continue

        student += 1
        const marks = () => db.query('Attendance').filter(({ FK_StudentID }) => FK_StudentID === student)
        const press = () => {
          const { currentDate, currentBell } = store.getState().userData
          return act(() => pressAbsent(student, { date: currentDate?.date ?? '', bell: currentBell }))
        }
        await press()
        if (marks().length === 0) {
          await pass(600) // The list has turned; she looks, and presses again.
          await press()
        }
        const { day, place } = meant()
        expect(marks().map(({ Date: date, BellId }) => [date?.slice(0, 10), BellId])).toEqual([[day, place + 1]])
      }
      await classBook.unmount()
    }),
    { numRuns: 60 },
  )
  jest.useRealTimers()
})
