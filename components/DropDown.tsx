/*
 * Opens a list of options in a transparent modal, placed by the measured position of its trigger.
 * A press on the trigger or a call through `setRef` runs `show`; choosing an option, pressing
 * outside or going back runs `hide`. `isOpen` drives what is drawn, while the `isShown` ref holds
 * the same fact without waiting for a render and guards both functions against repeated calls. The
 * chosen index is kept here and only marks a row; the caller learns of it through `onSelect`.
 */
import { useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react'
import {
  Modal,
  Pressable,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
  type StyleProp,
  type TextStyle,
  type ViewProps,
  type ViewStyle,
} from 'react-native'

import { colors } from '../config/colors'
import { useDialogFocus } from '../platform/dialogFocus'
import { unlessJustOpened, useOverlay } from '../utils/taps'
import { useHardwareBack } from '../utils/useHardwareBack'
import { corner, shadow, space, tint, touch } from './styles'
import { TextComponent } from './Text'
import { Touchable } from './Touchable'

/** What `setRef` receives. */
export interface DropDownMenu {
  show: () => void
  hide: () => void
}

export interface DropDownProps {
  setRef?: Ref<DropDownMenu>
  /** Finished texts. */
  options?: readonly string[]
  /** Marked at first. */
  defaultIndex?: number
  /**
   * Drawn in the trigger after the children. Choosing an option doesn't change it; the caller has
   * to pass a new text.
   */
  defaultValue?: string
  animated?: boolean
  onSelect?: (index: number, option: string) => void
  onDropdownWillShow?: () => void
  onDropdownWillHide?: () => void
  showsVerticalScrollIndicator?: boolean
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
  dropdownStyle?: StyleProp<ViewStyle>
  dropdownTextStyle?: StyleProp<TextStyle>
  dropdownTextHighlightStyle?: StyleProp<TextStyle>
  renderSeparator?: () => ReactNode
  /**
   * A result of null or undefined falls back to the standard text row.
   */
  renderRow?: (option: string, index: number, isChosen: boolean) => ReactNode
  iconViewStyle?: StyleProp<ViewStyle>
  /** What a screen reader says of the trigger, in finished words. */
  name?: string
  /** The trigger: the three dots, as a rule. */
  children?: ReactNode
}

/** What every menu has unless it says otherwise. A menu with entries of its own passes them; nobody has to change these. */
export const dropdownProps: DropDownProps = {
  options: ['آیتم ۱', 'آیتم ۲'],
  defaultValue: '',
  animated: true,
  showsVerticalScrollIndicator: false,
}

/**
 * A component of its own so that the focus hook belongs to the modal's content and not to
 * `DropDown`, which stays mounted while the menu is closed.
 */
const Menu = (props: ViewProps) => <View {...props} ref={useDialogFocus()} role="menu" />

/** A small menu that opens under its trigger, by a press or by the `show` of its reference. */
export function DropDown(given: DropDownProps) {
  // Spreading a prop that is explicitly undefined would overwrite its default: `animated:
  // undefined` would replace `true`. Such entries are dropped first.
  const own = Object.fromEntries(Object.entries(given).filter(([, value]) => value !== undefined))
  const props: DropDownProps = { ...dropdownProps, ...own }
  const { options = [], onSelect, defaultValue } = props
  const trigger = useRef<View>(null)
  const window = useWindowDimensions()
  const [isOpen, setIsOpen] = useState(false)
  // Screens may answer "will show" by showing the menu themselves.
  const isShown = useRef(false)
  // Holds either `left` or `right`, not both, so the menu's width can follow its content. The
  // first value applies until the trigger has been measured.
  const [place, setPlace] = useState<{ left?: number; right?: number; top: number }>({ left: space.s, top: space.s })
  // `defaultIndex` is read at the first render only; later changes to it don't move the mark.
  const [chosen, setChosen] = useState(props.defaultIndex)

  const show = () => {
    if (isShown.current) return
    // Set before the callback: if `onDropdownWillShow` calls `show` again, that call returns at
    // once instead of recursing.
    isShown.current = true
    props.onDropdownWillShow?.()
    setIsOpen(true)
    trigger.current?.measureInWindow((x, y, width, height) => {
      // Keeps the menu inside the window. With a height of 800, three options, rows of 48 and a
      // `space.l` of 16, the lowest top is 800 - 144 - 16 = 640, so a trigger ending at 700 gets
      // its menu at 640. A long list can make that limit negative, and then `space.s` holds.
      const top = Math.max(space.s, Math.min(y + height, window.height - options.length * touch.main - space.l))
      // Long entries make the menu grow towards the middle of the window.
      const isAtRight = x + width / 2 > window.width / 2
      // A trigger at x 300 and 40 wide in a window of 360 has its centre at 320, past 180, so the
      // menu is anchored 20 from the right edge, or `space.s` if that is more.
      setPlace(
        isAtRight ? { right: Math.max(space.s, window.width - x - width), top } : { left: Math.max(space.s, x), top },
      )
    })
  }
  const hide = () => {
    // Makes `onDropdownWillHide` run once per opening, however many ways of closing coincide.
    if (!isShown.current) return
    isShown.current = false
    props.onDropdownWillHide?.()
    setIsOpen(false)
  }
  // Without a dependency list the handle is renewed after each render, so a caller's `show` works
  // with the current options, window size and callbacks.
  useImperativeHandle(props.setRef, () => ({ show, hide }))
  useOverlay(isOpen)
  useHardwareBack(isOpen ? hide : undefined) // Phones tell the modal itself; browsers would tell the screen below.

  return (
    <View ref={trigger} collapsable={false} style={props.style}>
      <Touchable name={props.name} aria-expanded={isOpen} onPress={show} style={[styles.trigger, props.iconViewStyle]}>
        {props.children}
        {!!defaultValue && (
          <TextComponent isTranslate={false} color={colors.text_Black} style={props.textStyle}>
            {defaultValue}
          </TextComponent>
        )}
      </Touchable>
      <Modal visible={isOpen} transparent animationType={props.animated ? 'fade' : 'none'} onRequestClose={hide}>
        <Pressable aria-hidden tabIndex={-1} style={StyleSheet.absoluteFill} onPress={unlessJustOpened(hide)} />
        <Menu style={[styles.menu, props.dropdownStyle, place]}>
          <ScrollView showsVerticalScrollIndicator={props.showsVerticalScrollIndicator}>
            {options.map((option, index) => (
              <View key={index}>
                {index > 0 && props.renderSeparator?.()}
                <Touchable
                  role="menuitem"
                  name={option}
                  style={[styles.option, index === chosen && styles.chosen]}
                  onPress={() => {
                    // The menu is marked as closed before `onSelect` runs, so a handler may call
                    // `show` again without being stopped by the guard.
                    setChosen(index)
                    hide()
                    onSelect?.(index, option)
                  }}
                >
                  {props.renderRow?.(option, index, index === chosen) ?? (
                    <TextComponent
                      isTranslate={false}
                      color={colors.text_Black}
                      style={[
                        styles.optionText,
                        props.dropdownTextStyle,
                        index === chosen && props.dropdownTextHighlightStyle,
                      ]}
                    >
                      {option}
                    </TextComponent>
                  )}
                </Touchable>
              </View>
            ))}
          </ScrollView>
        </Menu>
      </Modal>
    </View>
  )
}

/**
 * The menu grows to the height of seven rows at most; further options are reached by scrolling.
 */
const styles = StyleSheet.create({
  trigger: {
    flexDirection: 'row',
    minWidth: touch.least,
    minHeight: touch.least,
    alignItems: 'center',
    justifyContent: 'center',
  },
  menu: {
    position: 'absolute',
    minWidth: 176,
    maxHeight: touch.main * 7,
    paddingVertical: space.xs,
    borderRadius: corner.m,
    backgroundColor: colors.colorWhite,
    ...shadow.high,
  },
  option: { minHeight: touch.main, justifyContent: 'center', paddingHorizontal: space.l },
  chosen: { backgroundColor: tint(colors.colorPrimary, 0.06) },
  optionText: { textAlign: 'right' },
})
