import { Category } from '../stores/category'
import { Class } from '../stores/class'
import { Course } from '../stores/course'
import { ExamType } from '../stores/examType'
import { Students } from '../stores/students'
import { isRecord } from '../utils/reading'

export const choiceTables = ['Category', 'Class', 'Course', 'ExamType', 'Student'] as const

interface Choice {
  find: (id: number) => unknown
  /** Says something about the choice, and goes with it. */
  along?: string
}

/** What editors choose among the stored records, by the names of their fields. */
const choices = new Map<string, Choice>([
  ['categoryID', { find: Category.GetByCategoryID, along: 'categoryName' }],
  ['courseID', { find: Course.GetByCourseID }],
  ['examTypeID', { find: ExamType.GetByExamTypeID }],
  ['classes', { find: Class.GetOwn, along: 'isGlobal' }],
  ['students', { find: (id) => Students.GetByStudentID(id) && Students.GetClassOf(id) }],
])

/** What is left of a choice: one id, or what was decided for several; a link that was taken away stays so. */
function leftOf(value: unknown, find: Choice['find']) {
  if (typeof value === 'number') return find(value) ? value : undefined
  if (!isRecord(value)) return value
  const left = Object.entries(value).filter(([id, isChosen]) => !isChosen || find(Number(id)))
  return left.length < Object.keys(value).length ? Object.fromEntries(left) : value
}

/** Half-written fields without the choices that have gone since, such as the classes of an ended semester. */
export function stillHere(fields: object = {}): object {
  const left = new Map<string, unknown>(Object.entries(fields))
  for (const [name, { find, along = '' }] of choices) {
    const value = left.get(name)
    const here = leftOf(value, find)
    if (here === value) continue
    left.delete(along)
    if (here === undefined) left.delete(name)
    else left.set(name, here)
  }
  return Object.fromEntries(left)
}
