/**
 * A named way for messages between parts that don't know each other. Everybody who listens has heard a message when
 * `send` returns; one that nobody listens to is gone.
 */
export function createChannel<Message = void>() {
  const listeners = new Set<(message: Message) => void>()
  return {
    send(message: Message) {
      for (const listener of [...listeners]) listener(message)
    },
    /** Gives back what ends the listening. */
    listen(listener: (message: Message) => void) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
  }
}
