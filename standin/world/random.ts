/** Numbers from 0 up to 1 that come in the same order for the same seed (a 32-bit xorshift). */
export function random(seed: number): () => number {
  let state = (seed * 2654435761) >>> 0 || 1
  const next = () => {
    state ^= state << 13
    state ^= state >>> 17
    state ^= state << 5
    state >>>= 0
    return state / 2 ** 32
  }
  for (let turn = 0; turn < 5; turn++) next() // small seeds begin alike
  return next
}

export const pick = <T>(items: readonly T[], next: () => number): T => {
  const item = items[Math.floor(next() * items.length)]
  if (item === undefined) throw new Error('Nothing to pick from')
  return item
}
