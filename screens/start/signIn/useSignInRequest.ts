import { useState } from 'react'

import { useIsOpen } from '../../../navigation/navigation'
import type { AccountAnswer } from '../../../server/wrappers'
import type { TextKey } from '../../../texts/fa'
import { global_Error } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { useConnected } from '../../../utils/useConnected'

/** What all sign-in forms do: one request at a time, only with a connection, and a line about what went wrong. */
export function useSignInRequest() {
  const isConnected = useConnected()
  const isOpen = useIsOpen()
  const [isLoading, setIsLoading] = useState(false)
  const [error, setError] = useState('')

  /**
   * A mistake in what is filled in is named, and nothing sent. `accept` does what follows from the answer, and gives back
   * why it was refused. Whoever has left the form has changed their mind: its answer counts no more.
   */
  async function send<Answer>(
    mistake: TextKey | false,
    ask: () => Promise<Answer>,
    accept: (answer: Answer) => string | Promise<string>,
  ) {
    if (isLoading) return
    if (!isConnected) return SnackBars.show(snackBarTypes.noInternet)
    if (mistake) return setError(t(mistake))
    setIsLoading(true)
    setError('')
    try {
      const answer = await ask()
      if (isOpen()) setError(await accept(answer))
    } finally {
      setIsLoading(false)
    }
  }

  return {
    isLoading,
    error,
    setError,
    isOpen,
    send: <Answer>(...what: Parameters<typeof send<Answer>>) => void send(...what),
    /** For fields whose next letter takes the error away. */
    typing: (store: (typed: string) => void) => (typed: string) => {
      store(typed)
      setError('')
    },
  }
}

/** Why an answer signs nobody in: in the service's words, or in ours where it has none. */
export const refusal = ({ IsError, Message }: AccountAnswer) => (IsError && Message) || t(global_Error)
