import { AppState } from 'react-native'

/** Whether somebody looks at the application. */
export const isAttended = () => AppState.currentState !== 'background'

/** Tells each change. Gives back how to stop. */
export function onPresence(heard: (isAttended: boolean) => void) {
  const { remove } = AppState.addEventListener('change', (state) => heard(state === 'active'))
  return remove
}
