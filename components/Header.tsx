/*
 * Draws the top bar of a screen, in the arrangement its `type` asks for. `Header` makes the frame,
 * with colour, shadow and the room for the status bar, and `layout` fills the row inside it. The
 * parts get the whole of the props by spreading, and what is written after the spread wins over
 * it. Since the row runs in reverse, the first child of an arrangement stands at the right and the
 * last at the left.
 */
import { useContext } from 'react'
import { StyleSheet, View } from 'react-native'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'

import { colors } from '../config/colors'
import { global_search, global_submit } from '../texts/keys'
import { t } from '../texts/translator'
import { processFlags } from '../utils/processFlags'
import { Button } from './Button'
import { Back, DashboardRow, Menu, Title, titleOf } from './headerParts'
import { headerType, type HeaderProps } from './headerProps'
import { iconsName } from './Icon'
import { IconButton } from './IconButton'
import { useKeptClear } from './keptClear'
import { headerHeight, shadow, space, touch } from './styles'
import { TextComponent } from './Text'
import { Touchable } from './Touchable'

export { headerType, type HeaderProps } from './headerProps'

/** The bar at the top of a screen. It reaches below the status bar; the title stands at the right, back at the left. */
export function Header(props: HeaderProps) {
  const { backgroundColor = colors.colorWhite, hideShadow, style } = props
  // Read from the context itself, as `useSafeAreaInsets` throws where no provider stands above.
  // Here the inset is then null and the padding 0.
  const insets = useContext(SafeAreaInsetsContext)
  // The inset is added above the row: with 47 at the top, the row begins 47 lower while the
  // background reaches the edge. The caller's `style` comes last and can override colour, padding
  // and shadow.
  return (
    <View
      ref={useKeptClear()}
      style={[styles.bar, { backgroundColor, paddingTop: insets?.top ?? 0 }, !hideShadow && styles.lifted, style]}
    >
      <View style={styles.row}>{layout(props)}</View>
    </View>
  )
}

/**
 * Order of children is order on the screen, from right to left, so moving a line here moves the
 * part. `color={undefined}` after a spread keeps the caller's `color` from the title, while `Back`
 * still receives it.
 */
function layout(props: HeaderProps) {
  const { type } = props
  switch (type) {
    case headerType.Header_dashboard:
      return <DashboardRow {...props} />
    // Here the two colours part: the title takes `color` from the spread, the back button takes
    // `textColor`.
    case headerType.Header:
      return (
        <>
          <Title {...props} />
          <Back {...props} color={props.textColor} />
        </>
      )
    // The icon needs both a picture and a handler, else it is left out. The title shares that
    // handler only with `enableTitleOnPress`; otherwise the explicit undefined also removes an
    // `onPress` that came with the spread.
    case headerType.Header_TwoIcons:
      return (
        <>
          {props.rightIcon && props.onPressRightIcon && (
            <IconButton
              icon={props.rightIcon}
              name={props.rightIconName ?? titleOf(props) ?? ''}
              fill={colors.colorPrimary}
              onPress={props.onPressRightIcon}
            />
          )}
          <Title {...props} onPress={props.enableTitleOnPress ? props.onPressRightIcon : undefined} />
          <Back {...props} color={props.textColor} />
        </>
      )
    case headerType.Header_news:
      return (
        <>
          {!processFlags.isEnglishSchoolForIOS && <Menu {...props} />}
          <Title {...props} color={undefined} />
          <Back {...props} />
        </>
      )
    // The menu follows the title, so it stands at the left beside back, not at the right as in the
    // news bar.
    case headerType.Header_assignment:
      return (
        <>
          <Title {...props} color={undefined} />
          <Menu {...props} />
          <Back {...props} />
        </>
      )
    case headerType.Header_search:
      return (
        <>
          {props.onPressSearchIcon && (
            <IconButton
              icon={iconsName.search}
              name={t(global_search)}
              fill={colors.colorPrimary}
              onPress={props.onPressSearchIcon}
            />
          )}
          <Title {...props} color={undefined} />
          <Back {...props} />
        </>
      )
    case headerType.Header_submit:
      return (
        <>
          <Title {...props} color={undefined} />
          <Touchable name={t(global_submit)} onPress={props.onPressSubmitIcon} style={styles.submit}>
            <TextComponent type="title" color={colors.colorGreen_v4}>
              {global_submit}
            </TextComponent>
          </Touchable>
          <Back {...props} />
        </>
      )
    case headerType.Header_officeBook:
      return (
        <>
          <Title {...props} color={undefined} />
          {props.extra}
          <Button
            type="transparent_boldText"
            textType="headerTitle"
            icon={iconsName.triangle}
            iconSize={18}
            isTranslate={false}
            onPress={props.onPressDate}
            style={styles.date}
          >
            {props.dateText}
          </Button>
          <Back {...props} />
        </>
      )
    // Both kinds differ only at the right end. Where there is no menu, a gap as wide as the least
    // touch area holds its place, so that the centred title doesn't spread to the edge.
    case headerType.Header_classManagement:
    case headerType.Header_classManagement_withDrop:
      return (
        <>
          {type === headerType.Header_classManagement_withDrop ? <Menu {...props} /> : <View style={styles.gap} />}
          <Title {...props} color={undefined} centred />
          <Back {...props} />
        </>
      )
    // Also the way out for a type without a case of its own. There is no title; the empty view
    // takes all the free width and so pushes back to the left end.
    case headerType.Header_arrow_left:
    default:
      return (
        <>
          <View style={styles.free} />
          <Back {...props} />
        </>
      )
  }
}

const styles = StyleSheet.create({
  bar: { zIndex: 1 },
  lifted: shadow.low,
  row: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    minHeight: headerHeight,
    paddingHorizontal: space.s,
    gap: space.xs,
  },
  gap: { width: touch.least },
  free: { flex: 1 },
  submit: { minHeight: touch.least, justifyContent: 'center', paddingHorizontal: space.s },
  date: { paddingHorizontal: space.s },
})
