/** Keyboards of phones and tablets press through the system. */
export const pressByKey = {}
