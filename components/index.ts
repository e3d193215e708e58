// The kit from which every screen is built. Shared styles and font presets come from './styles'.

export { AttendanceButton, attendanceButton_type } from './AttendanceButton'
export { Button, buttonSwitchStatus, buttonType, CardButton, cardButtonType } from './Button'
export { Card, CardCustomize, CardSection, cardType, Line } from './Card'
export { CardImageType, CardWithImageHeader } from './CardWithImageHeader'
export { CheckMark } from './CheckMark'
export { Choice } from './Choice'
export { ClassList } from './ClassList'
export { ContactRow } from './ContactRow'
export {
  DownloadButton,
  DownloadButton_download,
  DownloadButton_loading,
  DownloadButton_see,
  downloadButtonStyles,
} from './DownloadButton'
export { DropDown, dropdownProps, type DropDownMenu } from './DropDown'
export { FloatButton } from './FloatButton'
export { Footer } from './Footer'
export { Header, headerType } from './Header'
export { Icon, iconsName, type IconName } from './Icon'
export { IconButton } from './IconButton'
export { CustomizeImage, EmptyImage, emptyImageType, imageType } from './Images'
export { CustomizeInput, ErrorInput } from './Input'
export { LoadingView, loadingStatus, type LoadingStatus } from './LoadingView'
export { Page } from './Page'
export { CardTitle, DropDownWithLabelRow, SearchInput, TitleRow } from './Rows'
export { Spinner } from './Spinner'
export { ErrorHandler, IsDebugMode, NoInternet } from './StatusOverlays'
export { CustomizeSwitch } from './Switch'
export { TabBar, TabScene } from './TabBar'
export { FileName, Tag, TextComponent, TextComponentWithoutView, textType, TypedText, type TextType } from './Text'
export { Touchable } from './Touchable'
export { UserInfo, userInfo_type } from './UserInfo'
