/*
 * Asks a question as a route: the parameters decide the title, the message, the labels and which
 * of three sets of answers is drawn. Each text falls back to a general one when the route brings
 * none. The confirming answer runs the route's callback and closes the box, while the refusing one
 * hands over to `onPressBack` if there is one. The clearing answer also changes shared state,
 * through `discardGrades`.
 */
import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { TEXT_SIZE } from '../../config/sizes'
import { useClose, useParams } from '../../navigation/navigation'
import type { AlertParams } from '../../navigation/params/kit'
import { discardGrades } from '../../state/gradeList'
import {
  global_askQuestion,
  global_attention,
  global_back,
  global_delete,
  global_empty_text,
  global_no,
  global_yes,
} from '../../texts/keys'
import { t, wordsOf } from '../../texts/translator'
import { Button } from '../Button'
import { space } from '../styles'
import { TextComponent, TextComponentWithoutView } from '../Text'
import { BaseLightBox } from './BaseLightBox'

/** One sentence, or two or three pieces of one with the second in colour. */
function Message(params: AlertParams) {
  // Translates by the route's flag, so the text components below are told not to translate again.
  const say = (text?: string) => wordsOf(text, params.isTranslate)
  // A text of several pieces without any pieces is handled here too. `text` then stays undefined,
  // since `title` isn't a single string, and the general question appears.
  if (!params.isMultiText || !params.title?.length) {
    const text = params.isMultiText ? undefined : params.title
    return (
      <TextComponent type="description_large" color={colors.text_BlackLight} isTranslate={false} style={styles.text}>
        {say(text) || t(global_askQuestion)}
      </TextComponent>
    )
  }
  // From `['a', 'b', 'c']` come a, then b in blue, then c. With `['a', 'b']` the rest is empty and
  // `at(-1)` gives undefined.
  const [first, highlighted, ...rest] = params.title
  return (
    <TextComponent type="description" color={colors.text_Black} isTranslate={false} style={[styles.text, styles.run]}>
      {say(first)}
      <TextComponentWithoutView type="switchText" color={colors.text_Blue} isTranslate={false} style={styles.run}>
        {say(highlighted)}
      </TextComponentWithoutView>
      {say(rest.at(-1))}
    </TextComponent>
  )
}

/** The general question: a message and its answers. It hands the answer back through the callbacks of its route. */
export function AlertLightBox() {
  const params: AlertParams = useParams(screensKey.Dialog_alert)
  const close = useClose()

  // A title from the route wins; `isErrorAlert` only picks between the two fallbacks.
  const title =
    wordsOf(params.headerTitle, params.isTranslate) || t(params.isErrorAlert ? global_empty_text : global_attention)
  // The buttons have a translation flag of their own, so a ready message can stand over labels
  // given as keys.
  const yes = wordsOf(params.okButtonTitle, params.isTranslateButton) || t(global_yes)
  const no = wordsOf(params.closeButtonTitle, params.isTranslateButton) || t(global_no)

  // The callback runs before the box closes; if it throws, `close` isn't reached and the box
  // stays.
  const confirm = () => {
    params.onPressSubmit?.()
    close()
  }
  // `onPressBack` replaces `close` instead of preceding it, so closing is left to that callback.
  // The arrow in the header doesn't get it and closes the box directly.
  const closePopUp = params.onPressBack ?? close
  const onPressClear = () => {
    discardGrades()
    close()
  }

  // The class office case is tested first, so it keeps its three answers even when `isErrorAlert`
  // is set as well.
  return (
    <BaseLightBox verticalPercent={0.9} isTranslate={false} title={title} isShowBackButton={params.isShowBackButton}>
      <ScrollView contentContainerStyle={styles.message}>
        <Message {...params} />
      </ScrollView>
      {params.isAlertFromClassOffice ? (
        <Answers isVertical>
          <Answer text={yes} onPress={confirm} isMain isWide />
          <Answer text={no} onPress={closePopUp} isWide />
          <Answer text={t(global_delete)} onPress={onPressClear} isWide isLoss />
        </Answers>
      ) : params.isErrorAlert ? (
        <Answers>
          <Answer text={t(global_back)} onPress={closePopUp} isMain />
        </Answers>
      ) : (
        <Answers isVertical={params.isVerticalButtons}>
          <Answer text={yes} onPress={confirm} isMain isWide={params.isVerticalButtons} />
          <Answer text={no} onPress={closePopUp} isWide={params.isVerticalButtons} />
        </Answers>
      )}
    </BaseLightBox>
  )
}

const Answers = ({ isVertical, children }: { isVertical?: boolean; children: ReactNode }) => (
  <View style={isVertical ? styles.column : styles.row}>{children}</View>
)

interface AnswerProps {
  text: string
  onPress: () => void
  isMain?: boolean
  isWide?: boolean
  /** What was typed is lost with this answer. */
  isLoss?: boolean
}

/**
 * In a row, `flex: 1` gives the answers equal widths. The column centres its children, so a wide
 * answer needs `alignSelf: 'stretch'` to fill it.
 */
const Answer = ({ text, onPress, isMain, isWide, isLoss }: AnswerProps) => (
  <Button
    type={isMain ? 'submitOrSave' : 'transparent_boldText'}
    isTranslate={false}
    onPress={onPress}
    style={isWide ? styles.wide : styles.share}
    textStyle={isLoss && styles.loss}
  >
    {text}
  </Button>
)

/**
 * `run` is set on both the outer and the nested text, which have different types, so that the
 * coloured piece has the size of its sentence.
 */
const styles = StyleSheet.create({
  message: { flexGrow: 1, justifyContent: 'center', padding: space.xl },
  text: { lineHeight: 30 },
  run: { fontSize: TEXT_SIZE.BIG },
  row: { flexDirection: 'row-reverse', alignItems: 'center', gap: space.s, padding: space.l },
  column: { alignItems: 'center', gap: space.xs, padding: space.l },
  share: { flex: 1 },
  wide: { alignSelf: 'stretch' },
  loss: { color: colors.text_red },
})
