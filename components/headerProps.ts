import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

import type { DropDownProps } from './DropDown'
import type { IconName } from './Icon'
import type { Caption } from './Text'
import type { TouchableProps } from './Touchable'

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
  /** Stands beside the title (`Header_officeBook`). */
  extra?: ReactNode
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
