import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake'

let works = 0

async function keepDisplayOn(work: Promise<unknown>) {
  const tag = `work ${(works += 1)}`
  await activateKeepAwakeAsync(tag)
  await Promise.allSettled([work])
  await deactivateKeepAwake(tag)
}

/** The display stays on until the work has ended: an iPhone that locks itself ends what is on its way. */
export function keepAwake<Result>(work: Promise<Result>): Promise<Result> {
  keepDisplayOn(work).catch(() => undefined) // Some browsers refuse, and so does Android while no window is open.
  return work
}
