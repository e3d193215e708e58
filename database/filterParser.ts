/*
 * Turns the text of a filter, cut into pieces where bound values stand, into a condition that can
 * be tried on rows. The constructor splits the pieces into tokens; `parse` walks them from left to
 * right, each method taking its tokens from one shared position. `or` binds loosest, then `and`,
 * then `not`. The result holds only the places of bound values, so one parsed filter serves many
 * sets of them: `bind` puts a set in and gives the test. Neither the position nor the gathered
 * columns are set back, so a parser is good for one `parse`.
 */
import { always, comparisons, type Test, type Value } from './comparisons'

/** Which part of a filter's text names a value or a column: the text itself, or the place of a bound one. */
export type Operand = { readonly fixed: Value } | { readonly bound: number }

interface Condition {
  /** Puts the bound values in, once for many rows. An index may have seen to the equality of one column before. */
  readonly bind: (values: readonly unknown[], seenTo?: string) => Test
  /** What must be equal in every row that passes, so that an index can find these rows. */
  readonly equals?: readonly { readonly column: Operand; readonly value: Operand }[]
}

export interface Parsed {
  readonly condition?: Condition
  readonly distinct?: Operand
  /** Every column that the text names. */
  readonly columns: readonly Operand[]
}

export const read = (operand: Operand, values: readonly unknown[]) =>
  'bound' in operand ? values[operand.bound] : operand.fixed

type Token = { readonly word: string } | Operand
/**
 * The `y` flag lets a match begin only where the last one ended, so an unreadable character fails
 * instead of being skipped.
 */
const tokenPattern = /\s*(?:(==?|!=|[(),])|(contains\[c\]|[A-Za-z_]\w*)|(-?\d+(?:\.\d+)?)|"((?:\\.|[^"\\])*)"|'((?:\\.|[^'\\])*)')/iy

function tokensOf(texts: readonly string[]) {
  const tokens: Token[] = []
  texts.forEach((text, part) => {
    // A bound value stands between two pieces: `['a = ', ' and b = ', '']` gives `bound: 0` before
    // the second and `bound: 1` before the third.
    if (part > 0) tokens.push({ bound: part - 1 })
    tokenPattern.lastIndex = 0
    while (text.slice(tokenPattern.lastIndex).trim()) {
      // Kept for the message, as a failed `exec` sets `lastIndex` back to 0.
      const start = tokenPattern.lastIndex
      const match = tokenPattern.exec(text)
      if (!match) throw new Error(`A filter can't be read from "${text.slice(start)}" on.`)
      const [, sign, word, number, double, single] = match
      const quoted = double ?? single
      // Signs and bare words become words, all else a value: a quoted "and" is never taken for the
      // keyword.
      if (sign ?? word) tokens.push({ word: sign ?? word ?? '' })
      else tokens.push({ fixed: number === undefined ? (quoted ?? '').replace(/\\(.)/g, '$1') : Number(number) })
    }
  })
  return tokens
}

const constants: Record<string, Value> = { true: true, false: false, null: null }

export class Parser {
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
    // Has no `equals` and hands no `seenTo` on: in `a = 1 or b = 2` a row may pass by b alone,
    // whatever a holds.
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
        // With `a = 1 and b = 2` and `a` seen to, only the test of b is left. One or two tests
        // then run without a loop, `always` filling an empty place.
        const tests = parts.map(({ bind }) => bind(values, seenTo)).filter((test) => test !== always)
        const [first = always, second = always, ...others] = tests
        return others.length > 0 ? (row) => tests.every((test) => test(row)) : (row) => first(row) && second(row)
      },
      equals: parts.flatMap(({ equals = [] }) => equals),
    }
  }

  private single(): Condition {
    // Takes just the next single condition: `not a = 1 and b = 2` negates `a = 1` alone. `seenTo`
    // stops here, since an equality under `not` is no equality of the whole.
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
        // The column can itself be a bound value, so its name is known only now.
        const name = String(read(column, values))
        return name === seenTo ? always : compare(name, read(value, values))
      },
      equals: [{ column, value }],
    }
  }

  private column(): Operand {
    const token = this.next()
    // Keeps the case of the word as written, while keywords, signs and constants are compared in
    // lower case.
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
