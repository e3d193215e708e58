/*
 * Measures the window once when the module loads, turns it upright where needed and derives the
 * layout numbers of the application from it. `SCREEN` comes first; `width` and `height` turn
 * percentages of it into points, and the tables below are filled through them at load, so the
 * order of declarations matters. A later rotation or resize changes none of these numbers.
 * `LayoutType` reads the pixel ratio at each call, but compares it beside the same fixed `SCREEN`.
 */
import { Dimensions, PixelRatio } from 'react-native'

import { isBrowser } from './platform'

const window = Dimensions.get('window')

/**
 * A push message starts the application without a window. A phone that is held sideways then names its long side as the width.
 * In half of an upright screen the window itself may be wide.
 */
const isSideways = !isBrowser && [window, Dimensions.get('screen')].every(({ width, height }) => width > height)
/**
 * The sides are swapped only if window and screen are both wider than high: 640 by 360 in both
 * becomes 360 by 640, while a window of 360 by 300 on an upright screen stays as it is. A square
 * counts as upright.
 */
const upright = isSideways ? { width: window.height, height: window.width } : window

/** On a wide browser window the application stays a column of this width in the middle. */
export const widestColumn = 480

/** The window as it was at the start: the application lays out for one size a run. */
export const SCREEN = {
  WIDTH: isBrowser ? Math.min(upright.width, widestColumn) : upright.width,
  HEIGHT: upright.height,
}

/**
 * The result isn't rounded: at a width of 360, `width(5)` is 18 and `width(12.6)` is 45.36. In a
 * browser the base is at most 480, so these sizes stop growing there.
 */
const width = (percent: number) => (percent / 100) * SCREEN.WIDTH
/**
 * The height has no such limit in a browser. At 640 high, `height(5)` is 32.
 */
const height = (percent: number) => (percent / 100) * SCREEN.HEIGHT

/**
 * `small` is 0 and so counts as false: compare with these names instead of testing the result for
 * truth.
 */
export const LayoutSize = { small: 0, big: 1 } as const

/** Small phones get tighter layouts. */
export const LayoutType = () =>
  PixelRatio.get() < 2 || SCREEN.HEIGHT < 700 || SCREEN.WIDTH < 350 ? LayoutSize.small : LayoutSize.big

/**
 * Nearly all heights here are shares of the width, so a taller phone of the same width gets the
 * same buttons. `noDataCard` follows the height, and plain numbers such as `button` stay equal on
 * each screen.
 */
export const BUTTON = {
  HEIGHT: {
    verySmall: width(5),
    small: width(9),
    normal: width(11),
    medium: width(12.6),
    big: width(13.4),
    veryBig: width(20),
    titleRow: width(7),
    classOrCourseChoose: width(7),
    noDataCard: height(5),
    openImageDialog: width(7),
    helpClose: width(7),
    helpButton: width(10),
    arrowButtonDashboard: width(7),
    button: 50,
  },
  WIDTH: { small: width(15), normal: width(35), medium: width(40), big: width(50), moreButton: 90 },
  CARD_BUTTON: { HEIGHT: { small: width(18) }, WIDTH: { small: width(50) } },
  RADIUS: { smallest: 2, verySmall: 3, small: 10, medium: 25, big: 30, veryBig: 100, titleRow: 5 },
  BORDER_WIDTH: { Small: 2 },
  PADDING: { verySmall: width(1.5), small: width(3) },
  OPACITY: 0.4,
  OPACITY_SMALL: 0.8,
}

/**
 * Shared by `CARD` and `IMAGE`, which takes `width(6)` off it: at a width of 360 the card is 86.4
 * high and the image 64.8.
 */
const classItem = width(24)

/**
 * The three `newsViewPager` heights add up to 81 percent of the screen's height, so raising one
 * takes from what is left beside them.
 */
export const CARD = {
  radius: {
    smallest: 3,
    small: width(1.8),
    big: width(8),
    cardMoreRightRadius: 50,
    cardMoreRightRadiusAddImage: 35,
  },
  colorTag: { width: width(2.5) },
  colorTagTop: { height: width(1.5) },
  height: {
    albumItem: width(47),
    noteItem: 40,
    category: width(24),
    normal: width(41),
    newsImage: width(80),
    emptyImage: height(14),
    minHeight_DarkWithTitleCard: height(20),
    newsItem_gridList: width(43),
    noData: width(28),
    grayCard: width(15),
    line: 3,
    userInfoHeader: width(24),
    userInfoHeaderImage: width(19),
    userInfoItemImage: width(15),
    newsViewPagerImage: height(35),
    newsViewPagerTitle: height(15),
    newsViewPagerContent: height(31),
    disciplinaryTextInput: height(30),
    disciplinaryTextInputWithKeyBoard: height(29),
    classItem,
    helpMinHeight: width(35),
    userInfoItemImageClose: width(10),
    dashboardFooter: (SCREEN.WIDTH + 40) / 5.5,
  },
  width: {
    photoItem: width(31),
    attendanceItem: width(13),
    attendanceItem2: width(10),
    attendanceCount: width(22),
    sendAttendanceMessage: width(15),
    sendAttendanceMessageIcon: width(14),
    noteItem: width(40),
  },
  PADDING: { small: width(3) },
}

export const MARGIN = {
  smallest: width(2.5),
  verySmall: width(4.1),
  small: width(9),
  normal: width(11),
  veryBig: width(16.2),
  card: width(0.4),
  helpButton: width(5),
  addClassCard: width(6),
  imageList: width(1.5),
  bottomFlatList: height(10),
  itemMargin: width(2.5),
  low: width(2),
  dashboardMenuButton: width(2.25),
  modalBottom: 100,
}

export const PADDING = { smallest: width(2.5), verySmall: width(4.1), small: width(9) }

export const IMAGE = {
  height: {
    categoryImage: width(21),
    newsAndGalleryItemImage: width(22),
    classItemImage: classItem - width(6),
    helpIcon: width(25),
    class_AddClass: width(27),
    imageClass: width(17),
  },
  USER_SMALL: { HEIGHT: width(15) },
}

/**
 * `SMALL` and `BIG` are equal in both groups (79.2 and 252 at a width of 360), which makes
 * squares; change them in pairs to keep that.
 */
export const IMAGE_SIZE = {
  WITH: { SMALL: width(22), BIG: width(70), messageImage: 40 },
  HEIGHT: { SMALL: width(22), NORMAL: width(40), BIG: width(70) },
}

export const ICON = {
  HEIGHT: {
    VERY_SMALLER: width(2.5),
    VERY_SMALL: width(3),
    SMALL: width(5.2),
    REMINDER_ICON: width(4.5),
    NORMAL: width(6.5),
    MEDIUM: width(8),
    BIG: width(11),
    VERY_BIG: width(12.6),
    VERY_BIG2: width(25.6),
    attendanceNotif: width(4),
    usrIcon: width(10),
    drawerIcon: width(4),
    offer: width(5.8),
    profileImage: width(24),
    profileDashboard: width(10),
    dashboardSupport: width(12.6),
    dashboardFooter: width(7.5),
    dashboardUserInfo: width(5),
    backHalfOral: SCREEN.WIDTH / 5.2,
    standardIcon: width(7),
    workbookBanner: width(45),
    checkbox: 20,
    EmptyImage: width(2),
  },
  WIDTH: { backHalfOral: width(100), workbookBanner: width(100) },
}

export const CIRCLE = {
  MESSAGE_COUNT: { HEIGHT: width(8), WIDTH: width(8) },
  SMALL: { HEIGHT: width(8), WIDTH: width(8) },
}

/** They grow with the screen, and never get too small to read: 14 points for words, 12 for counters and dates. */
export const TEXT_SIZE = {
  COUNTER: Math.max(12, width(3.3)),
  SMALL: Math.max(14, width(3.3)),
  MEDIUM: Math.max(14, width(3.5)),
  BIG: width(4.6),
  VERY_Big: width(5),
  HEADER: Math.max(15, width(4)),
  LABEL: Math.max(14, width(4)),
}

export const LOADING = {
  radius: 50,
  width: { circleView: width(55), shadow: width(40), button: width(40), errorIcon: width(12), icon: width(25) },
  height: { shadow: width(10) },
}
