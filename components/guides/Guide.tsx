import { useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'

import { colors } from '../../config/colors'
import { isBrowser, isiOS } from '../../config/platform'
import { CARD, ICON, IMAGE, SCREEN } from '../../config/sizes'
import type { TextKey } from '../../texts/fa'
import { global_cancel, Help } from '../../texts/keys'
import { t } from '../../texts/translator'
import { Icon, iconsName, type IconName } from '../Icon'
import { useKeptClear } from '../keptClear'
import { corner, shadow, space, touch } from '../styles'
import { TextComponent, TextComponentWithoutView } from '../Text'
import { Touchable } from '../Touchable'

export const guideType = {
  addClass: 'addClass',
  addStudent: 'addStudent',
  addParent: 'addParent',
  welcome: 'welcome',
  endOfAttendance: 'endOfAttendance',
} as const

export type GuideType = keyof typeof guideType

interface GuideProps {
  type: GuideType
  /** The teacher's name in the middle of the welcome. */
  title?: string
  /** A press on the coloured words, which name the next step. */
  onPress?: () => void
  hasCloseButton?: boolean
  onPressClose?: () => void
  isShow?: boolean
}

interface Content {
  picture: IconName
  title?: readonly TextKey[]
  description: readonly TextKey[]
  /** At the end of a list, whose rows stay clear of it; the others float at the foot of their screen. */
  isInList?: boolean
}

const contents: Record<GuideType, Content> = {
  addClass: {
    picture: iconsName.helpTovik,
    title: Help.newClass.Title,
    description: Help.newClass.Description,
  },
  addStudent: { picture: iconsName.helpMention, description: Help.newStudent.Description },
  addParent: { picture: iconsName.helpNormal, description: Help.inviteParent.Description },
  welcome: { picture: iconsName.helpTovik, description: Help.welcome.Description },
  endOfAttendance: {
    picture: iconsName.helpMention,
    description: Help.endOfAttendance.Description,
    isInList: true,
  },
}

/** One sentence in pieces: the first and, from three pieces on, the last are plain, what lies between is coloured. */
function Sentence({ parts, color, onPress }: { parts: readonly string[]; color: string; onPress?: () => void }) {
  if (parts.length === 0) return null
  return (
    <TextComponent type="description" isTranslate={false} style={styles.sentence}>
      {parts.map((part, place) => {
        const isPlain = place === 0 || (parts.length > 2 && place === parts.length - 1)
        return isPlain ? (
          part
        ) : (
          <TextComponentWithoutView key={place} type="switchText" color={color} isTranslate={false} onPress={onPress}>
            {part}
          </TextComponentWithoutView>
        )
      })}
    </TextComponent>
  )
}

const entrance = 2000

/** A balloon at the foot of a screen that points the teacher to the next step. It fades in; on iOS it slides in. */
export function Guide({ type, title, onPress, hasCloseButton = true, onPressClose, isShow = true }: GuideProps) {
  const [shown] = useState(() => new Animated.Value(0))
  const keptClear = useKeptClear()
  useEffect(() => {
    Animated.timing(shown, {
      toValue: 1,
      duration: entrance,
      easing: Easing.linear,
      useNativeDriver: !isBrowser,
    }).start()
  }, [shown])
  if (!isShow) return null

  const { picture, title: titleParts = [], description, isInList } = contents[type]
  const words = description.map((part) => t(part))
  const translateX = shown.interpolate({ inputRange: [0, 1], outputRange: [SCREEN.WIDTH * 0.75, 0] })
  return (
    <Animated.View
      ref={onPress && keptClear}
      style={[
        styles.balloon,
        isInList ? styles.inList : styles.floating,
        isiOS ? { transform: [{ translateX }] } : { opacity: shown },
      ]}
    >
      <View style={styles.card}>
        <View style={styles.texts}>
          <Sentence parts={titleParts.map((part) => t(part))} color={colors.text_GrayDark} />
          <Sentence
            parts={type === guideType.welcome ? [(words[0] ?? '').trimStart(), title ?? '', words[1] ?? ''] : words}
            color={colors.button_helpColor}
            onPress={onPress}
          />
        </View>
        <Icon name={picture} width={IMAGE.height.helpIcon} height={IMAGE.height.helpIcon} />
      </View>
      {hasCloseButton && (
        <Touchable name={t(global_cancel)} onPress={onPressClose} style={styles.close}>
          <View style={styles.closeMark}>
            <Icon
              name={iconsName.close}
              width={ICON.HEIGHT.VERY_SMALL}
              height={ICON.HEIGHT.VERY_SMALL}
              fill={colors.colorWhite}
            />
          </View>
        </Touchable>
      )}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  balloon: { width: '90%', paddingTop: touch.least / 2, pointerEvents: 'box-none' }, // Taps go through its empty edge.
  floating: { position: 'absolute', right: 0, bottom: '10%' },
  inList: { alignSelf: 'flex-end', marginTop: space.s },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: CARD.height.helpMinHeight,
    padding: space.m,
    paddingTop: space.l,
    gap: space.m,
    borderWidth: 2,
    borderRightWidth: 0,
    borderColor: colors.button_helpColor,
    borderTopLeftRadius: corner.xl,
    borderBottomLeftRadius: corner.xl,
    backgroundColor: colors.colorWhite,
    ...shadow.low,
  },
  texts: { flex: 1, gap: space.s },
  sentence: { textAlign: 'right', lineHeight: 24 },
  close: {
    position: 'absolute',
    top: 0,
    left: space.l,
    width: touch.least,
    height: touch.least,
    alignItems: 'center',
    justifyContent: 'center',
  },
  closeMark: {
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: corner.round,
    backgroundColor: colors.button_helpColor,
  },
})
