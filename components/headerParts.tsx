import { StyleSheet, View } from 'react-native'

import { colors } from '../config/colors'
import {
  DrawerMenu_offer,
  global_back,
  global_offline,
  global_online,
  spoken_menu,
  spoken_options,
} from '../texts/keys'
import { t, wordsOf } from '../texts/translator'
import { DropDown } from './DropDown'
import type { HeaderProps } from './headerProps'
import { Icon, iconsName } from './Icon'
import { IconButton } from './IconButton'
import { space, touch } from './styles'
import { TextComponent } from './Text'
import { Touchable } from './Touchable'

export const titleOf = ({ children, isTranslate }: HeaderProps) => wordsOf(children, isTranslate)

/** Without a handler its place stays free, so that the title doesn't move. */
export function Back({ onPressBackIcon, color, activeOpacity }: { color?: string } & HeaderProps) {
  if (!onPressBackIcon) return <View style={styles.gap} />
  return (
    <IconButton
      icon={iconsName.arrowLeft}
      name={t(global_back)}
      size={26}
      fill={color ?? colors.colorBlack}
      activeOpacity={activeOpacity}
      onPress={() => onPressBackIcon()}
    />
  )
}

export function Title(props: HeaderProps & { centred?: boolean; onPress?: () => void }) {
  const title = titleOf(props)
  return (
    <TextComponent
      type="headerTitle"
      role={title ? 'heading' : undefined}
      color={props.color}
      isTranslate={false}
      numberOfLines={1}
      ellipsizeMode="tail"
      onPress={props.onPress}
      style={[styles.title, props.centred && styles.centred]}
    >
      {title}
    </TextComponent>
  )
}

export const Menu = ({ dropdownProps, onPressMenuIcon }: HeaderProps) => (
  <DropDown
    name={t(spoken_options)}
    {...dropdownProps}
    onDropdownWillShow={() => {
      dropdownProps?.onDropdownWillShow?.()
      onPressMenuIcon?.()
    }}
  >
    <Icon name={iconsName.dotMenu} width={24} height={24} />
  </DropDown>
)

export function DashboardRow(props: HeaderProps) {
  const { isOnline, showOffer, onPressOffer, onPressHamburgerMenu, onPressBackIcon } = props
  const sign = isOnline ? iconsName.universe : iconsName.wonder
  const color = isOnline ? colors.colorGreen_v4 : colors.colorRed
  return (
    <>
      {onPressHamburgerMenu && (
        <IconButton
          {...props.hambergerMenuHelpProps}
          icon={iconsName.menu}
          name={t(spoken_menu)}
          size={26}
          fill={colors.colorPrimary}
          onPress={onPressHamburgerMenu}
        />
      )}
      {showOffer && onPressOffer && (
        <IconButton icon={iconsName.offer} name={t(DrawerMenu_offer)} fill={null} onPress={onPressOffer} />
      )}
      <View style={styles.free} />
      {onPressBackIcon && (
        <IconButton
          icon={sign}
          name={t(isOnline ? global_online : global_offline)}
          fill={color}
          activeOpacity={1}
          onPress={onPressBackIcon}
        />
      )}
      <Touchable onPress={props.onPressIsOnline} style={styles.connection}>
        <View style={[styles.dot, { backgroundColor: color }]} />
        <TextComponent type="headerTitle" color={color}>
          {isOnline ? global_online : global_offline}
        </TextComponent>
      </Touchable>
      {props.renderProfile?.()}
    </>
  )
}

const styles = StyleSheet.create({
  gap: { width: touch.least, height: touch.least },
  title: { flex: 1, textAlign: 'right', paddingHorizontal: space.s },
  centred: { textAlign: 'center' },
  connection: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: touch.least, padding: space.s },
  dot: { width: 8, height: 8, borderRadius: 4 },
  free: { flex: 1 },
})
