/*
 * Draws the step of signing in where the code is typed, with a line below for getting another one.
 * All state and actions come from useLoginConfirm; this part only lays them out. SignInPage gets
 * the back and continue actions, the loading sign and the error, and Resend picks its few values
 * from the same form.
 */
import { StyleSheet, View } from 'react-native'

import { CustomizeInput, Spinner, TextComponent, TextComponentWithoutView, Touchable } from '../../../components'
import { space, touch } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { TEXT_SIZE } from '../../../config/sizes'
import {
  login_accessToken,
  login_accessTokenSent,
  login_callTokenTime,
  login_enterToken,
  login_requestResendMessage,
  login_requestVoiceCall,
  login_resendTokenTime,
} from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { SignInPage } from './SignInPage'
import { useLoginConfirm } from './useLoginConfirm'

/**
 * Keyed by resendStep: for text and for voice there is one wording while the time runs and one for
 * the offer.
 */
const resendTexts = {
  text: { wait: login_resendTokenTime, ask: login_requestResendMessage },
  voice: { wait: login_callTokenTime, ask: login_requestVoiceCall },
} as const

/** Asks for the code that the service has sent to the number. */
export function LoginConfirm() {
  // The continue button and the keyboard's done key both lead to onButtonPress, so a code is
  // handled the same way from either.
  const form = useLoginConfirm()
  return (
    <SignInPage
      onPressBack={form.onPressBack}
      onPressContinue={form.onButtonPress}
      isLoading={form.isLoading}
      error={form.error}
    >
      <View style={styles.number}>
        <TextComponent type="title" isTranslate={false}>
          {form.cellphone}
        </TextComponent>
        <TextComponent type="description">{login_accessTokenSent}</TextComponent>
      </View>
      <CustomizeInput
        label={login_accessToken}
        placeholder={login_enterToken}
        value={form.confirmCode}
        onChangeText={form.setConfirmCode}
        autoFocus
        keyboardType="number-pad"
        autoComplete="one-time-code"
        textContentType="oneTimeCode"
        returnKeyType="done"
        onSubmitEditing={form.onButtonPress}
        textAlign="center"
        textStyle={[styles.codeField, !!form.confirmCode && styles.code]}
      />
      <Resend {...form} />
    </SignInPage>
  )
}

/**
 * Derived from the hook's result, so the props stay in step with it.
 */
type ResendProps = Pick<
  ReturnType<typeof useLoginConfirm>,
  'resendStep' | 'isLoadingResend' | 'remainTime' | 'onPressResend'
>

/** Counts down, then offers another code. */
function Resend({ resendStep, isLoadingResend, remainTime, onPressResend }: ResendProps) {
  const texts = resendTexts[resendStep]
  // Comes before the look at the time, so while a request runs the offer is gone and can't be
  // pressed a second time.
  if (isLoadingResend) return <Spinner style={styles.resend} />
  // Only exactly 0 brings the offer; with any other value, such as 1, the countdown below is
  // drawn. The time is counted in the hook, not here.
  if (remainTime === 0) {
    return (
      <Touchable onPress={onPressResend} style={styles.resend}>
        <TextComponent type="switchText" color={colors.text_Blue}>
          {texts.ask}
        </TextComponent>
      </Touchable>
    )
  }
  // The wording is translated here by t, so the component around it must not translate it again;
  // the bare number needs no translation either.
  return (
    <View role="timer" style={styles.resend}>
      <TextComponent type="description" color={colors.text_GrayDark} isTranslate={false}>
        {t(texts.wait)}
        <TextComponentWithoutView type="switchText" color={colors.text_GrayDark} isTranslate={false}>
          {remainTime}
        </TextComponentWithoutView>
      </TextComponent>
    </View>
  )
}

/**
 * The field keeps its height of 60 while the large, widely spaced digits apply only once something
 * is typed, so the placeholder stays at normal size and the layout doesn't jump. The spinner, the
 * offer and the countdown share one style with the same least height for a similar reason.
 */
const styles = StyleSheet.create({
  number: { gap: space.s, paddingTop: space.l, paddingBottom: space.s },
  codeField: { height: 60 },
  code: { fontSize: TEXT_SIZE.VERY_Big * 1.4, letterSpacing: 12 },
  resend: {
    flex: 0,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.xs,
    minHeight: touch.least,
  },
})
