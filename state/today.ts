import { GetCurrentDate, GetShamsDate8 } from '../utils/dates'
import type { CurrentDate } from './userData'

/** The present day, as the teacher works with it. */
export function today(): CurrentDate {
  const date = GetCurrentDate(5)
  return { date, dateName: GetShamsDate8(date) }
}
