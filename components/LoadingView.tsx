/*
 * Chooses one of five drawings by `status`: a panel for loading and failure, an open sign or a
 * card for missing data, a bar for sending, and a small pill for the `old` kinds. Each gets all
 * the props and reads only those it knows, so the same prop can matter in one kind and do nothing
 * in another. Only the sending bar keeps state, the value that animates its width.
 */
import { useEffect, useState } from 'react'
import { ActivityIndicator, Animated, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { colors } from '../config/colors'
import {
  getting_data,
  global_cancel,
  global_Error,
  global_errorDescription,
  global_loadingDescription,
  global_retry,
  noData,
  sending_data,
} from '../texts/keys'
import type { TextKey } from '../texts/fa'
import { t, wordsOf } from '../texts/translator'
import { Button } from './Button'
import { CardCustomize } from './Card'
import { Icon, iconsName } from './Icon'
import { IconButton } from './IconButton'
import { LoadingPicture } from './LoadingPicture'
import { corner, shadow, space } from './styles'
import { TextComponent } from './Text'
import { Touchable } from './Touchable'

/**
 * `LoadingView` tells the kinds apart by these strings alone, so no two may be equal.
 */
export const loadingStatus = {
  NO_DATA: { card: 'NO_DATA_card', normal: 'NO_DATA_normal' },
  LOADING: { fullScreen: 'LOADING_fullScreen', normal: 'LOADING_normal' },
  RETRY: { fullScreen: 'RETRY_fullScreen', normal: 'RETRY_normal' },
  SENDING: { normal: 'SENDING_normal' },
  old: {
    LOADING: 'LOADING_old',
    RETRY: 'RETRY_old',
    MESSAGE: 'MESSAGE_old',
    MESSAGE_RETRY: 'MESSAGE_RETRY_old',
    MESSAGE_LOADING: 'MESSAGE_LOADING_old',
  },
} as const

/**
 * Walks down the nested groups and collects the strings at the ends: `NO_DATA` gives
 * 'NO_DATA_card' | 'NO_DATA_normal'. A new entry above joins `LoadingStatus` by itself.
 */
type Values<Group> = Group extends string ? Group : { [Key in keyof Group]: Values<Group[Key]> }[keyof Group]
export type LoadingStatus = Values<typeof loadingStatus>

export interface LoadingViewProps {
  status?: LoadingStatus
  /** Replaces the kind's own line: a text key, or a finished text with `isTranslate` false. Sending shows it unchanged. */
  message?: string
  /** The button of the full-screen kinds and of the card; makes the line of the normal ones pressable. */
  onPress?: () => void
  /**
   * Empty means different things: the full-screen button falls back to its usual caption, while
   * the card leaves its button out.
   */
  buttonText?: TextKey | ''
  /** The retry sign of the small pills. */
  onClick?: () => void
  isTranslate?: boolean
  /** For an empty list on a dark card. */
  isLight?: boolean
  /** Leaves out the circle behind the picture. */
  isSmall?: boolean
  /** Percent; only when sending. */
  progress?: number
  style?: StyleProp<ViewStyle>
  /** Makes the sign of an empty list pressable. */
  secretOnPressForIosLogin?: () => void
}

/** Stands where a screen has nothing to show yet, nothing at all, or is busy sending. */
export function LoadingView(props: LoadingViewProps) {
  switch (props.status) {
    case loadingStatus.LOADING.fullScreen:
    case loadingStatus.LOADING.normal:
      return <Panel {...props} failed={false} isFull={props.status === loadingStatus.LOADING.fullScreen} />
    case loadingStatus.RETRY.fullScreen:
    case loadingStatus.RETRY.normal:
      return <Panel {...props} failed isFull={props.status === loadingStatus.RETRY.fullScreen} />
    case loadingStatus.NO_DATA.normal:
      return <Nothing {...props} />
    case loadingStatus.NO_DATA.card:
      return <NothingCard {...props} />
    case loadingStatus.SENDING.normal:
      return <Sending {...props} />
    // Without a status nothing is drawn, so a caller can keep the component in place and only
    // change the status.
    case undefined:
      return null
    // Takes whatever has no case above, today the five `old` kinds. A status added without a case
    // would end up here as a pill.
    default:
      return <Pill {...props} />
  }
}

function Panel(props: LoadingViewProps & { failed: boolean; isFull: boolean }) {
  const { failed, isFull, message, isTranslate, onPress, buttonText } = props
  // The kind's own line, used when `given` is missing or empty.
  const own = t(failed ? global_Error : getting_data)
  const given = wordsOf(message, isTranslate)
  // A full-screen panel has a button for `onPress`, so its line is never pressable.
  const pressable = !isFull && !!onPress
  // A failure that can be pressed keeps to its own line, even with a message: 'x' with `onPress`
  // shows the text of `global_Error`, and without `onPress` it shows 'x'. While loading, a message
  // is shown in both cases.
  const title = (
    <TextComponent type="title" color={colors.text_Black} isTranslate={false}>
      {pressable && failed ? own : given || own}
    </TextComponent>
  )
  // The explaining second line appears only full-screen and without a message. The button there is
  // drawn even when `onPress` is missing, and the same handler serves to cancel a load or to
  // repeat a failed one, depending on the status.
  return (
    <View aria-busy={!failed} style={[styles.panel, props.style]}>
      <View style={styles.middle}>
        <LoadingPicture failed={failed} bare={props.isSmall} />
        <View aria-live="polite" style={styles.texts}>
          {pressable ? (
            <Touchable onPress={onPress} style={styles.again}>
              {title}
              {failed && <Icon name={iconsName.retry} width={20} height={20} fill={colors.text_Blue} />}
            </Touchable>
          ) : (
            title
          )}
          {isFull && !message && (
            <TextComponent color={colors.text_Black}>
              {failed ? global_errorDescription : global_loadingDescription}
            </TextComponent>
          )}
        </View>
      </View>
      {isFull && (
        <Button type="submitOrSave" onPress={onPress} style={styles.button}>
          {buttonText || (failed ? global_retry : global_cancel)}
        </Button>
      )}
    </View>
  )
}

/**
 * When the sign is pressable, `activeOpacity` 1 keeps it from fading under the finger, and the
 * text below it also serves as its name.
 */
function Nothing({ message, isLight, secretOnPressForIosLogin, style }: LoadingViewProps) {
  const text = message ? t(message) : t(noData)
  return (
    <View style={[styles.open, style]}>
      {secretOnPressForIosLogin ? (
        <IconButton
          icon={iconsName.warning}
          name={text}
          size={48}
          fill={colors.loading_noData}
          activeOpacity={1}
          onPress={secretOnPressForIosLogin}
        />
      ) : (
        <Icon
          name={iconsName.warning}
          width={48}
          height={48}
          fill={isLight ? colors.text_White : colors.loading_noData}
        />
      )}
      <TextComponent
        type="description_large"
        color={isLight ? colors.text_White : colors.text_GrayDark}
        isTranslate={false}
      >
        {text}
      </TextComponent>
    </View>
  )
}

/**
 * It is `buttonText` that brings the button; `onPress` alone draws none.
 */
const NothingCard = ({ message, buttonText, onPress, style }: LoadingViewProps) => (
  <CardCustomize style={[styles.card, style]}>
    <TextComponent type="description_large" color={colors.text_GrayDark} isTranslate={false}>
      {message ? t(message) : t(noData)}
    </TextComponent>
    {!!buttonText && (
      <Button type="noDataCard" onPress={onPress}>
        {buttonText}
      </Button>
    )}
  </CardCustomize>
)

function Sending({ progress = 0, message, style }: LoadingViewProps) {
  // Begins at the progress of the first render, so a bar mounted at 40 stands at 40 at once and
  // doesn't grow from 0.
  const [filled] = useState(() => new Animated.Value(progress))
  // Each change moves the bar from where it is to the new value in a quarter of a second; a start
  // on the same value ends the run before it. The native driver can't animate a width, hence
  // false.
  useEffect(() => {
    Animated.timing(filled, { toValue: progress, duration: 250, useNativeDriver: false }).start()
  }, [filled, progress])
  // Clamped, so the bar stays within its track: 50 gives '50%', and 120 still gives '100%'. The
  // written number is rounded but not clamped.
  const width = filled.interpolate({ inputRange: [0, 100], outputRange: ['0%', '100%'], extrapolate: 'clamp' })
  return (
    <View style={[styles.open, style]}>
      <TextComponent type="description_large" color={colors.colorPrimary} isTranslate={false}>
        {`${Math.round(progress)} %`}
      </TextComponent>
      <View
        role="progressbar"
        aria-label={message ?? t(sending_data)}
        aria-valuenow={Math.round(progress)}
        aria-valuemin={0}
        aria-valuemax={100}
        style={styles.track}
      >
        <Animated.View style={[styles.filled, { width }]} />
      </View>
      <TextComponent type="description_large" color={colors.text_Black} isTranslate={false}>
        {message ?? t(sending_data)}
      </TextComponent>
    </View>
  )
}

/**
 * Sign and spinner exclude each other: the two loading kinds turn, the two retry kinds offer
 * `onClick`, and the plain message has neither. `onPress` is not read here.
 */
function Pill({ status, message, onClick, style }: LoadingViewProps) {
  const { old } = loadingStatus
  const withMessage = status !== old.LOADING && status !== old.RETRY
  // The plain message kind has no line of its own, so without a message its text is empty. `??`
  // below lets an empty message stand as an empty text, while the spinner's label uses `||` and
  // goes on to the next words.
  const own = status === old.MESSAGE_RETRY ? t(global_retry) : status === old.MESSAGE_LOADING ? t(getting_data) : ''
  const busy = status === old.LOADING || status === old.MESSAGE_LOADING
  return (
    <View style={[styles.open, style]}>
      <View aria-live="polite" style={styles.pill}>
        {withMessage && (
          <TextComponent type="item" color={colors.loading} isTranslate={false}>
            {message ?? own}
          </TextComponent>
        )}
        {busy && <ActivityIndicator aria-label={message || own || t(getting_data)} size={20} color={colors.loading} />}
        {(status === old.RETRY || status === old.MESSAGE_RETRY) && (
          <IconButton icon={iconsName.retry} name={t(global_retry)} size={20} fill={colors.loading} onPress={onClick} />
        )}
      </View>
    </View>
  )
}

/**
 * `panel` and `open` grow to fill their parent, so they need one with a height to stand in its
 * middle. In `track` the alignment to the end makes the bar grow from the right.
 */
const styles = StyleSheet.create({
  panel: { flex: 1, backgroundColor: colors.loading_backgroundColor, padding: space.xl },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.xl },
  texts: { alignItems: 'center', gap: space.s, maxWidth: 320 },
  again: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: 44 },
  button: { alignSelf: 'stretch' },
  open: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.m, padding: space.l },
  card: { alignSelf: 'center', width: '95%', alignItems: 'center', gap: space.l, padding: space.xl },
  track: {
    width: '80%',
    height: 8,
    borderRadius: 4,
    overflow: 'hidden',
    alignItems: 'flex-end',
    backgroundColor: colors.colorGray_v9,
  },
  filled: { height: 8, borderRadius: 4, backgroundColor: colors.colorPrimary },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    minHeight: 44,
    paddingHorizontal: space.l,
    borderRadius: corner.round,
    backgroundColor: colors.colorWhite,
    ...shadow.low,
  },
})
