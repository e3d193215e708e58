import { Button } from '../../components'
import type { ButtonProps } from '../../components/buttonProps'
import { currentSession } from '../../server/session'
import type { TextKey } from '../../texts/fa'
import { login_label } from '../../texts/keys'
import { signInAgain } from './openSignIn'

interface RunButtonProps extends Pick<ButtonProps, 'type' | 'icon' | 'style'> {
  onPress: () => void
  children: TextKey
}

/** Starts a run at the service. After that has ended the session only a new sign-in helps, and the button leads there. */
export function RunButton({ type = 'submitOrSave', icon, onPress, style, children }: RunButtonProps) {
  const { isRejected } = currentSession()
  return (
    <Button
      type={type}
      icon={isRejected ? undefined : icon}
      onPress={isRejected ? () => void signInAgain() : onPress}
      style={style}
    >
      {isRejected ? login_label : children}
    </Button>
  )
}
