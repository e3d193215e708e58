import { useLayoutEffect, useRef, useState } from 'react'

/** One function for good that always does what the newest drawing says: for those who hold on to the first one they get. */
export function useStable<Details extends unknown[], Result>(work: (...details: Details) => Result) {
  const latest = useRef(work)
  useLayoutEffect(() => void (latest.current = work))
  const [stable] = useState(
    () =>
      (...details: Details) =>
        latest.current(...details),
  )
  return stable
}
