import { at, daysBefore, weekDay } from '../clock'
import type { Data } from '../data'
import type { Row } from '../json'
import type { TableName } from '../tables'

/** Writes rows of the past: created and last changed at their own time, not now. */
export const penOf = (data: Data) => {
  const today = data.now()
  return {
    today,
    /** Stores a row that was written some days ago. */
    write(table: TableName, values: Row, daysAgo = 100, time = '09:15:00') {
      const CreateDate = at(daysBefore(today, daysAgo), time)
      return data.insert(table, { CreateDate, UpdateDate: CreateDate, ...values })
    },
    /** The latest school days before today, the newest first. */
    schoolDays(count: number) {
      const days: { daysAgo: number; day: Date }[] = []
      for (let daysAgo = 1; days.length < count; daysAgo++) {
        const day = daysBefore(today, daysAgo)
        if (weekDay(day) < 5) days.push({ daysAgo, day })
      }
      return days
    },
  }
}

export type Pen = ReturnType<typeof penOf>
