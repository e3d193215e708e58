import BottomSheet, {
  BottomSheetBackdrop,
  BottomSheetScrollView,
  type BottomSheetBackgroundProps,
} from '@gorhom/bottom-sheet'
import { Portal } from '@gorhom/portal'
import { NavigationContext } from '@react-navigation/native'
import { memo, useContext, useEffect, useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react'
import { Pressable, StyleSheet, useWindowDimensions, View, type StyleProp, type ViewStyle } from 'react-native'
import { Easing, makeMutable } from 'react-native-reanimated'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'

import { colors } from '../../config/colors'
import { SCREEN } from '../../config/sizes'
import { useDialogFocus } from '../../platform/dialogFocus'
import type { TextKey } from '../../texts/fa'
import { t } from '../../texts/translator'
import { unlessJustOpened, useOverlay } from '../../utils/taps'
import { useHardwareBack } from '../../utils/useHardwareBack'
import { ErrorBoundary } from '../ErrorBoundary'
import { corner, shadow, space } from '../styles'
import { TextComponent } from '../Text'

export interface SheetHandle {
  open: () => void
  close: () => void
}

export interface BaseModalProps {
  /** Receives the handle by which the screen opens and closes the sheet. */
  setRef?: Ref<SheetHandle>
  /** Stands above the content and says what is to be chosen. */
  title?: TextKey
  style?: StyleProp<ViewStyle>
  /** A sheet of fixed height, whose content scrolls by itself; else the sheet is as high as its content needs. */
  height?: number
  children?: ReactNode
}

const least = SCREEN.HEIGHT * 0.3

/** The room for all sheets, which correct it. A sheet that had to measure it first would draw a long list whole. */
const room = makeMutable({ height: SCREEN.HEIGHT, offset: { top: 0, right: 0, bottom: 0, left: 0 } })

/** A sheet that still moves keeps the screen below it from being touched. */
const motion = { duration: 250, easing: Easing.out(Easing.exp) }

interface ContentProps {
  close: () => void
  title?: TextKey
  style: StyleProp<ViewStyle>
  children: ReactNode
}

/** Lives as long as the sheet is open: takes the keyboard over, and the back button closes it. */
function Content({ close, title, style, children }: ContentProps) {
  const panel = useDialogFocus()
  useHardwareBack(close)
  return (
    <View ref={panel} role="dialog" aria-modal aria-label={title && t(title)} style={style}>
      {title && (
        <TextComponent type="headerTitle" role="heading" color={colors.text_Black} style={styles.title}>
          {title}
        </TextComponent>
      )}
      <ErrorBoundary>{children}</ErrorBoundary>
    </View>
  )
}

/** The parts around the content say nothing to a screen reader; by themselves they would, in English. */
const silent = {
  accessible: false,
  accessibilityLabel: null,
  accessibilityRole: null,
  accessibilityHint: null,
} as const

const Background = ({ style }: BottomSheetBackgroundProps) => <View style={style} />

/** Above all screens. What leaves isn't drawn anew: first comes what the teacher has chosen in it. */
const Above = memo(
  ({ children }: { isWanted: boolean; children: ReactNode }) => <Portal>{children}</Portal>,
  (_, { isWanted }) => !isWanted,
)

/** A sheet that rises from the bottom. Its content is made anew at every opening. */
export function BaseModal({ setRef, title, style, height, children }: BaseModalProps) {
  const sheet = useRef<BottomSheet>(null)
  const [stage, setStage] = useState<'away' | 'rising' | 'up'>('away')
  const [isWanted, setIsWanted] = useState(false)
  const open = () => {
    setIsWanted(true)
    setStage((now) => (now === 'away' ? 'rising' : now))
  }
  const close = () => setIsWanted(false)
  useImperativeHandle(setRef, () => ({ open, close }), [])
  useOverlay(isWanted)
  // The window may have been turned or made lower since the start.
  const most = useWindowDimensions().height * 0.7
  // The sheet itself reaches down to the edge of the screen, below the system's own buttons.
  const paddingBottom = useContext(SafeAreaInsetsContext)?.bottom ?? 0
  // It lies above all screens, but belongs to one: whatever opens over that, or takes its place, is to be seen.
  const navigation = useContext(NavigationContext)
  useEffect(
    () => (isWanted ? navigation?.addListener('blur', () => setIsWanted(false)) : undefined),
    [isWanted, navigation],
  )

  // While it rises it wouldn't hear that it has to go.
  useEffect(() => {
    if (stage === 'up' && !isWanted) sheet.current?.forceClose()
  }, [stage, isWanted])

  if (stage === 'away') return null
  const isFixed = height !== undefined
  return (
    <Above isWanted={isWanted}>
      <BottomSheet
        ref={sheet}
        containerLayoutState={room}
        snapPoints={isFixed ? [Math.min(most, Math.max(least, height)) + paddingBottom] : undefined}
        enableDynamicSizing={!isFixed}
        maxDynamicContentSize={most + paddingBottom}
        enablePanDownToClose={false}
        handleComponent={null}
        {...silent}
        animationConfigs={motion}
        backgroundComponent={Background}
        onChange={(place) => setStage(place >= 0 ? 'up' : 'away')}
        backdropComponent={(props) => (
          <BottomSheetBackdrop {...props} {...silent} appearsOnIndex={0} disappearsOnIndex={-1} pressBehavior="none">
            <Pressable aria-hidden tabIndex={-1} style={StyleSheet.absoluteFill} onPress={unlessJustOpened(close)} />
          </BottomSheetBackdrop>
        )}
        backgroundStyle={styles.background}
        style={[styles.sheet, style]}
      >
        {isFixed ? (
          <Content close={close} title={title} style={[styles.fixed, { paddingBottom }]}>
            {children}
          </Content>
        ) : (
          <BottomSheetScrollView>
            <Content close={close} title={title} style={[styles.content, { paddingBottom }]}>
              {children}
            </Content>
          </BottomSheetScrollView>
        )}
      </BottomSheet>
    </Above>
  )
}

const styles = StyleSheet.create({
  title: { textAlign: 'right', paddingHorizontal: space.xl, paddingBottom: space.m },
  sheet: { ...shadow.high },
  background: { backgroundColor: colors.colorWhite, borderTopLeftRadius: corner.xl, borderTopRightRadius: corner.xl },
  content: { minHeight: least, paddingTop: space.l },
  fixed: { flex: 1, paddingTop: space.l },
})
