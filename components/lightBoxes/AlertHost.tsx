/*
 * Draws whichever alert the shared `Alerts` store currently holds, or nothing. The host subscribes
 * to the store and passes the alert's fields to the box. A pressed button closes the alert in the
 * store and then runs its own callback, so the store alone decides what is on view.
 */
import { useSyncExternalStore } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { colors } from '../../config/colors'
import { SCREEN } from '../../config/sizes'
import { useDialogFocus } from '../../platform/dialogFocus'
import { global_confirm } from '../../texts/keys'
import { t, wordsOf } from '../../texts/translator'
import { Alerts, type AlertButton, type AlertOnView } from '../../utils/alerts'
import { useOverlay } from '../../utils/taps'
import { useHardwareBack } from '../../utils/useHardwareBack'
import { Button } from '../Button'
import { corner, shadow, space } from '../styles'
import { TextComponent } from '../Text'

/**
 * Used only when an alert brings no `buttons`; an empty array counts as given and draws no button.
 * Having no `onPress`, this one just closes.
 */
const closing: readonly AlertButton[] = [{ text: '' }]
const stay = () => undefined

function AlertBox({ text, title, translate, buttons = closing, needsAnswer }: AlertOnView) {
  const panel = useDialogFocus()
  useOverlay(true)
  // Translates by the alert's own flag, which is why the components below get
  // `isTranslate={false}`: the words are already final.
  const say = (words: string) => wordsOf(words, translate)
  // While an answer is needed, a back press goes to a function that does nothing, leaving the
  // buttons as the way out.
  useHardwareBack(needsAnswer ? stay : Alerts.close)
  const answer = (button: AlertButton) => {
    // Closing comes before the callback, so an alert that `onPress` opens isn't the one closed
    // here.
    Alerts.close()
    button.onPress?.()
  }
  return (
    <View style={styles.backdrop}>
      <View ref={panel} role="alertdialog" aria-modal aria-label={say(title ?? text)} style={styles.panel}>
        {!!title && (
          <TextComponent type="label" color={colors.text_Black} isTranslate={false} style={styles.title}>
            {say(title)}
          </TextComponent>
        )}
        <ScrollView style={styles.message}>
          <TextComponent type="description" isTranslate={false} style={styles.text}>
            {say(text)}
          </TextComponent>
        </ScrollView>
        <View style={styles.buttons}>
          {buttons.map((button, place) => (
            <Button
              key={place}
              type="transparent_boldText"
              isTranslate={false}
              onPress={() => answer(button)}
              style={styles.button}
            >
              {button.text ? say(button.text) : t(global_confirm)}
            </Button>
          ))}
        </View>
      </View>
    </View>
  )
}

/** Draws the alerts of the whole application; stands once, above all screens. */
export function AlertHost() {
  // React compares snapshots by identity, so `Alerts.current` must return the same object until
  // the alert changes; a fresh object on each call would render without end.
  const alert = useSyncExternalStore(Alerts.subscribe, Alerts.current, Alerts.current)
  // The key mounts a new box for a new `id`, so the hooks of the next alert start afresh.
  return alert ? <AlertBox key={alert.id} {...alert} /> : null
}

/**
 * `flexGrow: 0` keeps the message only as high as its text; the panel stops at 70% of the height
 * and the message scrolls.
 */
const styles = StyleSheet.create({
  backdrop: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.colorTransparentBlack,
  },
  panel: {
    width: SCREEN.WIDTH * 0.8,
    maxHeight: '70%',
    gap: space.m,
    padding: space.xl,
    paddingBottom: space.m,
    borderRadius: corner.l,
    backgroundColor: colors.colorWhite,
    ...shadow.high,
  },
  title: { textAlign: 'right' },
  message: { flexGrow: 0 },
  text: { textAlign: 'right', lineHeight: 26 },
  buttons: { flexDirection: 'row-reverse', flexWrap: 'wrap', gap: space.s },
  button: { flexGrow: 1 },
})
