const print = console.log

/** One line of the bench: what was measured and its figures; `isMet` where there is a goal. */
export function report(work: string, figures: string, isMet?: boolean) {
  const mark = isMet === undefined ? '' : isMet ? 'met' : 'MISSED'
  print(`${mark.padEnd(8)}${work.padEnd(62)} ${figures}`)
}

export const median = (times: readonly number[]) => [...times].sort((a, b) => a - b)[Math.floor(times.length / 2)] ?? 0
