import type { StyleProp, ViewStyle } from 'react-native'

import { Button } from '../../components'
import { currentSession } from '../../server/session'
import type { TextKey } from '../../texts/fa'
import { login_label } from '../../texts/keys'
import { signInAgain } from './openSignIn'

interface RunButtonProps {
  onPress: () => void
  style?: StyleProp<ViewStyle>
  children: TextKey
}

/** Starts a run at the service. After that has ended the session only a new sign-in helps, and the button leads there. */
export function RunButton({ onPress, style, children }: RunButtonProps) {
  const { isRejected } = currentSession()
  return (
    <Button type="submitOrSave" onPress={isRejected ? () => void signInAgain() : onPress} style={style}>
      {isRejected ? login_label : children}
    </Button>
  )
}
