import type { DeskInput } from './deskInputContract'

/** Phones have neither arrow keys nor a wheel. */
export const onDeskInput = (_heard: DeskInput) => () => undefined
