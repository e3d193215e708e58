import { useContext, type ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'

import { colors } from '../config/colors'
import { global_back, global_offline, global_online, global_search, global_submit } from '../texts/keys'
import { t } from '../texts/translator'
import { processFlags } from '../utils/processFlags'
import { Button } from './Button'
import { DropDown, type DropDownProps } from './DropDown'
import { Icon, iconsName, type IconName } from './Icon'
import { IconButton } from './IconButton'
import { shadow, space, touch } from './styles'
import { TextComponent, type Caption } from './Text'
import { Touchable, type TouchableProps } from './Touchable'

export const headerType = {
  Header_dashboard: 'Header_dashboard',
  Header_arrow_left: 'Header_arrow_left',
  Header_news: 'Header_news',
  Header_assignment: 'Header_assignment',
  Header_officeBook: 'Header_officeBook',
  Header_submit: 'Header_submit',
  Header: 'Header',
  Header_TwoIcons: 'Header_TwoIcons',
  Header_search: 'Header_search',
  Header_classManagement_withDrop: 'Header_classManagement_withDrop',
  Header_classManagement: 'Header_classManagement',
} as const

export type HeaderProps = Caption & {
  type?: keyof typeof headerType
  onPressBackIcon?: () => void
  backgroundColor?: string
  hideShadow?: boolean
  style?: StyleProp<ViewStyle>
  /** Colour of the title (`Header`, `Header_TwoIcons`). */
  color?: string
  /** Colour of the back arrow (the same two). */
  textColor?: string
  activeOpacity?: number
  rightIcon?: IconName
  /** What the right icon does, in finished words. */
  rightIconName?: string
  onPressRightIcon?: () => void
  enableTitleOnPress?: boolean
  onPressMenuIcon?: () => void
  dropdownProps?: DropDownProps
  onPressSearchIcon?: () => void
  onPressSubmitIcon?: () => void
  dateText?: string
  onPressDate?: () => void
  renderProfile?: () => ReactNode
  isOnline?: boolean
  onPressIsOnline?: () => void
  showOffer?: boolean
  onPressOffer?: () => void
  onPressHamburgerMenu?: () => void
  hambergerMenuHelpProps?: Partial<TouchableProps>
}

/** The bar at the top of a screen. It reaches below the status bar; the title stands at the right, back at the left. */
export function Header(props: HeaderProps) {
  const { type, backgroundColor = colors.colorWhite, hideShadow, style } = props
  const insets = useContext(SafeAreaInsetsContext)
  return (
    <View style={[styles.bar, { backgroundColor, paddingTop: insets?.top ?? 0 }, !hideShadow && styles.lifted, style]}>
      <View style={styles.row}>{type === headerType.Header_dashboard ? dashboard(props) : layout(props)}</View>
    </View>
  )
}

function layout(props: HeaderProps) {
  const { type } = props
  switch (type) {
    case headerType.Header:
      return (
        <>
          <Back {...props} color={props.textColor} />
          <Title {...props} />
        </>
      )
    case headerType.Header_TwoIcons:
      return (
        <>
          <Back {...props} color={props.textColor} />
          <Title {...props} onPress={props.enableTitleOnPress ? props.onPressRightIcon : undefined} />
          {props.rightIcon && props.onPressRightIcon && (
            <IconButton
              icon={props.rightIcon}
              name={props.rightIconName ?? titleOf(props) ?? ''}
              fill={colors.colorPrimary}
              onPress={props.onPressRightIcon}
            />
          )}
        </>
      )
    case headerType.Header_news:
      return (
        <>
          <Back {...props} />
          <Title {...props} color={undefined} />
          {!processFlags.isEnglishSchoolForIOS && <Menu {...props} />}
        </>
      )
    case headerType.Header_assignment:
      return (
        <>
          <Back {...props} />
          <Menu {...props} />
          <Title {...props} color={undefined} />
        </>
      )
    case headerType.Header_search:
      return (
        <>
          <Back {...props} />
          <Title {...props} color={undefined} />
          {props.onPressSearchIcon && (
            <IconButton
              icon={iconsName.search}
              name={t(global_search)}
              fill={colors.colorPrimary}
              onPress={props.onPressSearchIcon}
            />
          )}
        </>
      )
    case headerType.Header_submit:
      return (
        <>
          <Back {...props} />
          <Touchable name={t(global_submit)} onPress={props.onPressSubmitIcon} style={styles.submit}>
            <TextComponent type="title" color={colors.colorGreen_v4}>
              {global_submit}
            </TextComponent>
          </Touchable>
          <Title {...props} color={undefined} />
        </>
      )
    case headerType.Header_officeBook:
      return (
        <>
          <Back {...props} />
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
          <Title {...props} color={undefined} />
        </>
      )
    case headerType.Header_classManagement:
    case headerType.Header_classManagement_withDrop:
      return (
        <>
          <Back {...props} />
          <Title {...props} color={undefined} centred />
          {type === headerType.Header_classManagement_withDrop ? <Menu {...props} /> : <View style={styles.gap} />}
        </>
      )
    case headerType.Header_arrow_left:
    default:
      return <Back {...props} />
  }
}

const titleOf = (props: HeaderProps) =>
  props.isTranslate === false ? props.children : props.children && t(props.children)

function Back({ onPressBackIcon, color, activeOpacity }: { color?: string } & HeaderProps) {
  if (!onPressBackIcon) return <View style={styles.gap} />
  return (
    <IconButton
      icon={iconsName.arrowLeft}
      name={t(global_back)}
      size={26}
      fill={color ?? colors.colorBlack}
      activeOpacity={activeOpacity}
      onPress={onPressBackIcon}
    />
  )
}

function Title(props: HeaderProps & { centred?: boolean; onPress?: () => void }) {
  return (
    <TextComponent
      type="headerTitle"
      role="heading"
      color={props.color}
      isTranslate={false}
      numberOfLines={1}
      ellipsizeMode="tail"
      onPress={props.onPress}
      style={[styles.title, props.centred && styles.centred]}
    >
      {titleOf(props)}
    </TextComponent>
  )
}

const Menu = ({ dropdownProps, onPressMenuIcon }: HeaderProps) => (
  <DropDown
    {...dropdownProps}
    onDropdownWillShow={() => {
      dropdownProps?.onDropdownWillShow?.()
      onPressMenuIcon?.()
    }}
  >
    <Icon name={iconsName.dotMenu} width={24} height={24} />
  </DropDown>
)

function dashboard(props: HeaderProps) {
  const { isOnline, showOffer, onPressOffer, onPressHamburgerMenu, onPressBackIcon } = props
  const sign = isOnline ? iconsName.universe : iconsName.wonder
  const color = isOnline ? colors.colorGreen_v4 : colors.colorRed
  return (
    <>
      {props.renderProfile?.()}
      <Touchable onPress={props.onPressIsOnline} style={styles.connection}>
        <View style={[styles.dot, { backgroundColor: color }]} />
        <TextComponent type="headerTitle" color={color}>
          {isOnline ? global_online : global_offline}
        </TextComponent>
      </Touchable>
      {onPressBackIcon && (
        <IconButton
          icon={sign}
          name={t(isOnline ? global_online : global_offline)}
          fill={color}
          activeOpacity={1}
          onPress={onPressBackIcon}
        />
      )}
      <View style={styles.free} />
      {showOffer && onPressOffer && (
        <IconButton icon={iconsName.offer} name="offer" fill={null} onPress={onPressOffer} />
      )}
      {onPressHamburgerMenu && (
        <IconButton
          {...props.hambergerMenuHelpProps}
          icon={iconsName.menu}
          name="menu"
          size={26}
          fill={colors.colorPrimary}
          onPress={onPressHamburgerMenu}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  bar: { zIndex: 1 },
  lifted: shadow.low,
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 56, paddingHorizontal: space.s, gap: space.xs },
  gap: { width: touch.least, height: touch.least },
  title: { flex: 1, textAlign: 'right', paddingHorizontal: space.s },
  centred: { textAlign: 'center' },
  submit: { minHeight: touch.least, justifyContent: 'center', paddingHorizontal: space.s },
  date: { paddingHorizontal: space.s },
  connection: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: touch.least, padding: space.s },
  dot: { width: 8, height: 8, borderRadius: 4 },
  free: { flex: 1 },
})
