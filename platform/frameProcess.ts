import { useState } from 'react'

/**
 * To save memory the system ends the process of a page, whose frame then stays white for ever. With another `key` it is made
 * anew.
 */
export function useNewFrame() {
  const [key, setKey] = useState(0)
  return { key, renew: () => setKey((before) => before + 1) }
}
