import type { ColumnType, TableDescription } from './describe'

type Value = string | number | boolean | null | undefined | readonly number[]
export type AnyRow = Readonly<Record<string, Value>>
type Test = (row: AnyRow) => boolean

/** Which part of a filter's text names a value or a column: the text itself, or the place of a bound one. */
type Operand = { readonly fixed: Value } | { readonly bound: number }

interface Condition {
  /** Puts the bound values in, once for many rows. An index may have seen to the equality of one column before. */
  readonly bind: (values: readonly unknown[], seenTo?: string) => Test
  /** What must be equal in every row that passes, so that an index can find these rows. */
  readonly equals?: readonly { readonly column: Operand; readonly value: Operand }[]
}

interface Parsed {
  readonly condition?: Condition
  readonly distinct?: Operand
  /** Every column that the text names. */
  readonly columns: readonly Operand[]
}

/**
 * A question about the rows of one table. The text is fixed where it stands in the code and its values are bound, so
 * nothing that a person types has a meaning in it.
 */
export class Filter {
  constructor(
    private readonly parsed: Parsed,
    private readonly values: readonly unknown[],
  ) {}

  /** Columns that hold one value in each row that passes. */
  equalities(table: TableDescription) {
    return (this.parsed.condition?.equals ?? []).map(({ column, value }) => {
      const name = String(read(column, this.values))
      return { column: name, value: asColumnValue(read(value, this.values), table.columns[name]) }
    })
  }

  /** The rows that pass, in the order given; `seenTo` names a column in which all of them are known to fit. */
  select<Row extends AnyRow>(rows: readonly Row[], table: TableDescription, seenTo?: string): readonly Row[] {
    const { values, parsed } = this
    for (const column of parsed.columns) {
      const name = String(read(column, values))
      if (!(name in table.columns)) throw new Error(`The table ${table.name} has no column "${name}".`)
    }
    const { condition, distinct } = parsed
    const passed = condition ? rows.filter(condition.bind(values, seenTo)) : rows
    if (!distinct) return passed
    const column = String(read(distinct, values))
    const seen = new Set<unknown>()
    return passed.filter((row) => !seen.has(row[column]) && seen.add(row[column]))
  }
}

const parsedTexts = new WeakMap<TemplateStringsArray, Parsed>()

const read = (operand: Operand, values: readonly unknown[]) =>
  'bound' in operand ? values[operand.bound] : operand.fixed

/** Codes are kept as digit texts in some places and as numbers in the tables. */
const asColumnValue = (value: unknown, type: ColumnType | undefined) =>
  typeof value === 'string' && value !== '' && (type === 'int' || type === 'double') ? Number(value) : value

/**
 * Builds a filter: `` where`FK_StudentID = ${id} and IsDeleted != true` ``. Comparisons are `=`, `!=`, `in` (a list),
 * `contains[c]` and `like` (`*` for any text); they are joined by `and`, `or`, `not` and parentheses, and a closing
 * `distinct(Column)` keeps the first row of each value. A column may also be bound, from a table of field names.
 */
export function where(texts: TemplateStringsArray, ...values: unknown[]) {
  const parsed = parsedTexts.get(texts) ?? new Parser(texts.raw).parse()
  parsedTexts.set(texts, parsed)
  return new Filter(parsed, values)
}

type Token = { readonly word: string } | Operand
const tokenPattern = /\s*(?:(==?|!=|[(),])|(contains\[c\]|[A-Za-z_]\w*)|(-?\d+(?:\.\d+)?)|"((?:\\.|[^"\\])*)"|'((?:\\.|[^'\\])*)')/iy

function tokensOf(texts: readonly string[]) {
  const tokens: Token[] = []
  texts.forEach((text, part) => {
    if (part > 0) tokens.push({ bound: part - 1 })
    tokenPattern.lastIndex = 0
    while (text.slice(tokenPattern.lastIndex).trim()) {
      const start = tokenPattern.lastIndex
      const match = tokenPattern.exec(text)
      if (!match) throw new Error(`A filter can't be read from "${text.slice(start)}" on.`)
      const [, sign, word, number, double, single] = match
      const quoted = double ?? single
      if (sign ?? word) tokens.push({ word: sign ?? word ?? '' })
      else tokens.push({ fixed: number === undefined ? (quoted ?? '').replace(/\\(.)/g, '$1') : Number(number) })
    }
  })
  return tokens
}

const constants: Record<string, Value> = { true: true, false: false, null: null }

class Parser {
  private readonly tokens: readonly Token[]
  private readonly columns: Operand[] = []
  private position = 0

  constructor(private readonly texts: readonly string[]) {
    this.tokens = tokensOf(texts)
  }

  parse(): Parsed {
    const condition = this.tokens.length === 0 || this.isNext('distinct') ? undefined : this.either()
    const distinct = this.take('distinct') ? this.inParentheses(() => this.column()) : undefined
    if (this.position < this.tokens.length) this.fail()
    return { condition, distinct, columns: this.columns }
  }

  private either(): Condition {
    const parts = [this.both()]
    while (this.take('or')) parts.push(this.both())
    const [first] = parts
    if (first && parts.length === 1) return first
    return {
      bind: (values) => {
        const tests = parts.map(({ bind }) => bind(values))
        return (row) => tests.some((test) => test(row))
      },
    }
  }

  private both(): Condition {
    const parts = [this.single()]
    while (this.take('and')) parts.push(this.single())
    const [first] = parts
    if (first && parts.length === 1) return first
    return {
      bind(values, seenTo) {
        const tests = parts.map(({ bind }) => bind(values, seenTo)).filter((test) => test !== always)
        const [first = always, second = always, ...others] = tests
        return others.length > 0 ? (row) => tests.every((test) => test(row)) : (row) => first(row) && second(row)
      },
      equals: parts.flatMap(({ equals = [] }) => equals),
    }
  }

  private single(): Condition {
    if (this.take('not')) {
      const { bind } = this.single()
      return {
        bind: (values) => {
          const test = bind(values)
          return (row) => !test(row)
        },
      }
    }
    return this.isNext('(') ? this.inParentheses(() => this.either()) : this.comparison()
  }

  private comparison(): Condition {
    const column = this.column()
    const sign = this.word()
    const value = this.value()
    const compare = comparisons[sign]
    if (!compare) return this.fail()
    if (sign !== '=' && sign !== '==') {
      return { bind: (values) => compare(String(read(column, values)), read(value, values)) }
    }
    return {
      bind(values, seenTo) {
        const name = String(read(column, values))
        return name === seenTo ? always : compare(name, read(value, values))
      },
      equals: [{ column, value }],
    }
  }

  private column(): Operand {
    const token = this.next()
    const column = 'word' in token ? { fixed: token.word } : token
    this.columns.push(column)
    return column
  }

  private value(): Operand {
    const token = this.next()
    if (!('word' in token)) return token
    const name = token.word.toLowerCase()
    return name in constants ? { fixed: constants[name] } : this.fail()
  }

  private inParentheses<T>(inner: () => T) {
    if (!this.take('(')) this.fail()
    const result = inner()
    if (!this.take(')')) this.fail()
    return result
  }

  private next(): Token {
    return this.tokens[this.position++] ?? this.fail()
  }

  private word() {
    const token = this.next()
    return 'word' in token ? token.word.toLowerCase() : this.fail()
  }

  private isNext(word: string) {
    const token = this.tokens[this.position]
    return token !== undefined && 'word' in token && token.word.toLowerCase() === word
  }

  private take(word: string) {
    const found = this.isNext(word)
    if (found) this.position += 1
    return found
  }

  private fail(): never {
    throw new Error(`A filter can't be read: ${this.texts.join('…')}`)
  }
}

const always: Test = () => true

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

const comparisons: Record<string, ((column: string, value: unknown) => Test) | undefined> = {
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
