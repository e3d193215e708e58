export type Value = string | number | boolean | null | undefined | readonly number[]
export type AnyRow = Readonly<Record<string, Value>>
export type Test = (row: AnyRow) => boolean

export const always: Test = () => true

/** Empty is empty, whether a column is absent or a value is null. A digit text equals its number. */
function isSame(column: string, value: unknown): Test {
  if (value == null) return (row) => row[column] == null
  const number = typeof value === 'string' && value !== '' ? Number(value) : value
  return number === value
    ? (row) => row[column] === value
    : (row) => row[column] === value || row[column] === number
}

/** A test of the texts in a column; what is empty passes none. */
const ofText =
  (column: string, isMet: (text: string) => boolean): Test =>
  (row) => {
    const stored = row[column]
    return typeof stored === 'string' && isMet(stored)
  }

/** By its sign: what a condition does with a column and a value. */
export const comparisons: Record<string, ((column: string, value: unknown) => Test) | undefined> = {
  '=': isSame,
  '==': isSame,
  '!=': (column, value) => {
    const test = isSame(column, value)
    return (row) => !test(row)
  },
  in: (column, values) => {
    const tests = Array.isArray(values) ? values.map((value) => isSame(column, value)) : []
    return (row) => tests.some((test) => test(row))
  },
  'contains[c]': (column, value) => {
    const searched = String(value).toLowerCase()
    return ofText(column, (text) => text.toLowerCase().includes(searched))
  },
  like: (column, pattern) => ofText(column, isLike(String(pattern))),
}

/** The pieces between the asterisks must follow one another; the first and the last stand at the ends. */
function isLike(pattern: string): (text: string) => boolean {
  const pieces = pattern.split('*')
  const last = pieces.pop() ?? ''
  const first = pieces.shift()
  if (first === undefined) return (text) => text === last
  if (pieces.length === 0 && !last) return (text) => text.startsWith(first)
  return (text) => {
    if (!text.startsWith(first)) return false
    let position = first.length
    for (const piece of pieces) {
      const found = text.indexOf(piece, position)
      if (found < 0) return false
      position = found + piece.length
    }
    return text.length - last.length >= position && text.endsWith(last)
  }
}
