/** Letters and digits that keyboards and registers write in different ways. */
const variants = ['اآأإ', 'یيىئ', 'کك', 'هةۀ', 'وؤ']
for (let digit = 0; digit < 10; digit += 1)
  variants.push(`${digit}${String.fromCharCode(0x6f0 + digit, 0x660 + digit)}`)

/** Half-spaces, marks of direction and vowel signs. */
const unheard = '\\u200b-\\u200f\\u064b-\\u0655\\u0670'

function patternOf(letter: string) {
  const same = variants.find((letters) => letters.includes(letter))
  return same ? `[${same}]` : letter.replace(/[\\^$.*+?()[\]{}|]/, '\\$&')
}

/**
 * Tells of one name after the other whether every typed word stands in it, however the two are written. Who types joined
 * what the name has apart finds it, too, but only from the beginning of a part on: in "Sara Ali" there is no "Raal".
 */
export function createFinder(typed: string) {
  const words = typed
    .replace(new RegExp(`[${unheard}]`, 'g'), '')
    .split(/\s+/)
    .filter(Boolean)
  const patterns = words.map((word) => {
    const letters = [...word].map(patternOf)
    const [within, joined] = [unheard, `\\s${unheard}`].map((skipped) => letters.join(`[${skipped}]*`))
    return new RegExp(`${within}|(^|[\\s${unheard}])${joined}`, 'i')
  })
  return (name = '') => patterns.every((pattern) => pattern.test(name))
}
