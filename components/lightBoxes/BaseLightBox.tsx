import { useContext, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'

import { colors } from '../../config/colors'
import { isiOS } from '../../config/platform'
import { SCREEN } from '../../config/sizes'
import { useClose } from '../../navigation/navigation'
import { useDialogFocus } from '../../platform/dialogFocus'
import type { TextKey } from '../../texts/fa'
import { wordsOf } from '../../texts/translator'
import { useKeyboardHeight } from '../../utils/useKeyboardShown'
import { Back } from '../headerParts'
import { useKeptClear } from '../keptClear'
import { corner, shadow, space, touch } from '../styles'
import { TextComponent } from '../Text'

type BaseLightBoxProps = ({ isTranslate?: true; title?: TextKey } | { isTranslate: false; title?: string }) & {
  isShowHeader?: boolean
  isShowBackButton?: boolean
  /** Takes the place of closing when the back arrow is pressed. */
  onPressBack?: () => void
  /** The panel's width as a share of the window's. */
  verticalPercent?: number
  children?: ReactNode
}

/**
 * The frame of every light box: dims the screen below and puts a panel on it, above the keyboard while that shows. The
 * panel is as high as what it holds; a list in it scrolls where there is no room for all.
 */
export function BaseLightBox(props: BaseLightBoxProps) {
  const { isShowHeader = true, isShowBackButton = true, onPressBack, verticalPercent } = props
  const close = useClose()
  const panel = useDialogFocus()
  const keptClear = useKeptClear()
  const keyboard = useKeyboardHeight()
  const title = wordsOf(props.title, props.isTranslate)

  const { top, bottom } = useContext(SafeAreaInsetsContext) ?? { top: 0, bottom: 0 }
  const room = { paddingTop: Math.max(space.xl, top), paddingBottom: Math.max(space.xl, bottom + space.s) }
  // An iPhone's keyboard reaches down to the edge, Android's ends above the system's buttons.
  const covered = keyboard && keyboard + (isiOS ? 0 : bottom)
  const size = {
    width: `${100 * (verticalPercent || 1)}%` as const,
    maxHeight: covered && SCREEN.HEIGHT - covered - room.paddingTop - space.xl,
  }
  return (
    <View style={[styles.backdrop, room, !keyboard && styles.centred]}>
      <View ref={panel} role="dialog" aria-modal aria-label={title} style={[styles.panel, size]}>
        {isShowHeader && (
          <View ref={keptClear} style={styles.header}>
            <TextComponent
              type="headerTitle"
              color={colors.text_Black}
              role="heading"
              isTranslate={false}
              numberOfLines={1}
              style={styles.title}
            >
              {title}
            </TextComponent>
            {isShowBackButton && <Back onPressBackIcon={onPressBack ?? close} color={colors.text_Black} />}
          </View>
        )}
        <View style={styles.content}>{props.children}</View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  backdrop: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    backgroundColor: 'rgba(93, 109, 125, 0.6)',
  },
  centred: { justifyContent: 'center' },
  // A browser's keyboard makes the window lower than it was at the start.
  panel: {
    flexShrink: 1,
    overflow: 'hidden',
    borderRadius: corner.l,
    backgroundColor: colors.colorBackground,
    ...shadow.high,
  },
  header: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    height: Math.max(SCREEN.WIDTH * 0.12, touch.main),
    paddingLeft: space.xs,
    paddingRight: space.l,
    backgroundColor: colors.colorBackgroundDark,
  },
  title: { flex: 1, textAlign: 'right' },
  content: { flexShrink: 1 },
})
