import ArrowRightLeft from 'lucide-react-native/icons/arrow-right-left'
import ArrowUpDown from 'lucide-react-native/icons/arrow-up-down'
import Backpack from 'lucide-react-native/icons/backpack'
import Bell from 'lucide-react-native/icons/bell'
import BellRing from 'lucide-react-native/icons/bell-ring'
import BookOpen from 'lucide-react-native/icons/book-open'
import BookOpenCheck from 'lucide-react-native/icons/book-open-check'
import Bookmark from 'lucide-react-native/icons/bookmark'
import Brain from 'lucide-react-native/icons/brain'
import CalendarDays from 'lucide-react-native/icons/calendar-days'
import ChartColumn from 'lucide-react-native/icons/chart-column'
import ChartNoAxesCombined from 'lucide-react-native/icons/chart-no-axes-combined'
import ChartPie from 'lucide-react-native/icons/chart-pie'
import Check from 'lucide-react-native/icons/check'
import CheckCheck from 'lucide-react-native/icons/check-check'
import ChevronDown from 'lucide-react-native/icons/chevron-down'
import ChevronLeft from 'lucide-react-native/icons/chevron-left'
import ChevronRight from 'lucide-react-native/icons/chevron-right'
import ChevronUp from 'lucide-react-native/icons/chevron-up'
import Circle from 'lucide-react-native/icons/circle'
import CircleAlert from 'lucide-react-native/icons/circle-alert'
import CircleCheck from 'lucide-react-native/icons/circle-check'
import CircleCheckBig from 'lucide-react-native/icons/circle-check-big'
import CirclePlus from 'lucide-react-native/icons/circle-plus'
import CircleX from 'lucide-react-native/icons/circle-x'
import Clock from 'lucide-react-native/icons/clock'
import ClockAlert from 'lucide-react-native/icons/clock-alert'
import CloudAlert from 'lucide-react-native/icons/cloud-alert'
import CloudDownload from 'lucide-react-native/icons/cloud-download'
import CloudUpload from 'lucide-react-native/icons/cloud-upload'
import CornerDownLeft from 'lucide-react-native/icons/corner-down-left'
import Download from 'lucide-react-native/icons/download'
import EllipsisVertical from 'lucide-react-native/icons/ellipsis-vertical'
import File from 'lucide-react-native/icons/file'
import FileHeadphone from 'lucide-react-native/icons/file-headphone'
import FileImage from 'lucide-react-native/icons/file-image'
import FilePenLine from 'lucide-react-native/icons/file-pen-line'
import FilePlusCorner from 'lucide-react-native/icons/file-plus-corner'
import FileSpreadsheet from 'lucide-react-native/icons/file-spreadsheet'
import FileText from 'lucide-react-native/icons/file-text'
import FileVideoCamera from 'lucide-react-native/icons/file-video-camera'
import Folder from 'lucide-react-native/icons/folder'
import FolderOpen from 'lucide-react-native/icons/folder-open'
import Gift from 'lucide-react-native/icons/gift'
import Globe from 'lucide-react-native/icons/globe'
import GlobeOff from 'lucide-react-native/icons/globe-off'
import GraduationCap from 'lucide-react-native/icons/graduation-cap'
import Headset from 'lucide-react-native/icons/headset'
import Heart from 'lucide-react-native/icons/heart'
import Hourglass from 'lucide-react-native/icons/hourglass'
import House from 'lucide-react-native/icons/house'
import IdCard from 'lucide-react-native/icons/id-card'
import Image from 'lucide-react-native/icons/image'
import ImagePlus from 'lucide-react-native/icons/image-plus'
import Info from 'lucide-react-native/icons/info'
import Lightbulb from 'lucide-react-native/icons/lightbulb'
import ListChecks from 'lucide-react-native/icons/list-checks'
import LoaderCircle from 'lucide-react-native/icons/loader-circle'
import Lock from 'lucide-react-native/icons/lock'
import LogOut from 'lucide-react-native/icons/log-out'
import Menu from 'lucide-react-native/icons/menu'
import MessageCircle from 'lucide-react-native/icons/message-circle'
import MessageSquare from 'lucide-react-native/icons/message-square'
import MessagesSquare from 'lucide-react-native/icons/messages-square'
import Mic from 'lucide-react-native/icons/mic'
import Minus from 'lucide-react-native/icons/minus'
import Music from 'lucide-react-native/icons/music'
import Newspaper from 'lucide-react-native/icons/newspaper'
import NotebookPen from 'lucide-react-native/icons/notebook-pen'
import Pencil from 'lucide-react-native/icons/pencil'
import Phone from 'lucide-react-native/icons/phone'
import Pin from 'lucide-react-native/icons/pin'
import PinOff from 'lucide-react-native/icons/pin-off'
import Play from 'lucide-react-native/icons/play'
import Plus from 'lucide-react-native/icons/plus'
import Presentation from 'lucide-react-native/icons/presentation'
import RefreshCw from 'lucide-react-native/icons/refresh-cw'
import RotateCw from 'lucide-react-native/icons/rotate-cw'
import School from 'lucide-react-native/icons/school'
import Search from 'lucide-react-native/icons/search'
import SendHorizontal from 'lucide-react-native/icons/send-horizontal'
import Settings from 'lucide-react-native/icons/settings'
import Share2 from 'lucide-react-native/icons/share-2'
import Square from 'lucide-react-native/icons/square'
import SquarePen from 'lucide-react-native/icons/square-pen'
import StickyNote from 'lucide-react-native/icons/sticky-note'
import TextAlignEnd from 'lucide-react-native/icons/text-align-end'
import Trash2 from 'lucide-react-native/icons/trash-2'
import TrendingDown from 'lucide-react-native/icons/trending-down'
import TrendingUp from 'lucide-react-native/icons/trending-up'
import UserRound from 'lucide-react-native/icons/user-round'
import UserRoundCheck from 'lucide-react-native/icons/user-round-check'
import UserRoundPlus from 'lucide-react-native/icons/user-round-plus'
import UserRoundX from 'lucide-react-native/icons/user-round-x'
import UsersRound from 'lucide-react-native/icons/users-round'
import Video from 'lucide-react-native/icons/video'
import X from 'lucide-react-native/icons/x'
import Zap from 'lucide-react-native/icons/zap'

import { colors } from '../config/colors'
import { Eitaa, FooterCurve, HalfOval, Instagram, NewMark, ParentApp, Telegram, WhatsApp, WorkbookBanner } from './drawings/marks'
import { OwlBye, OwlMention, OwlNormal, OwlReading, OwlSmile } from './drawings/owls'
import { Greeting, NewIdeas, PresentationAttendance, PresentationAttendanceVeltor, PresentationGrades, PresentationMessages, PresentationOffline } from './drawings/scenes'
import { glyph, type Drawing } from './drawings/glyph'
import type { IconName } from './iconsName'

/** Each name's drawing. Most come from one icon set; imported one by one, since the whole set is large. */
export const icons: Record<IconName, Drawing> = {
  universe: glyph(Globe, colors.colorDarkGreen),
  aboutUs: glyph(Info),
  wonder: glyph(GlobeOff, colors.colorRed),
  lock: glyph(Lock, colors.text_GrayDark),
  educationalContent: glyph(GraduationCap),
  socialMedia: glyph(Share2),
  statisticalReport: glyph(ChartColumn),
  psychologyReport: glyph(Brain),
  staticPsychoReport: glyph(ChartPie),
  classOffice: glyph(NotebookPen),
  arrowDown: glyph(ChevronDown),
  triangle: glyph(ChevronDown),
  sort: glyph(ArrowUpDown),
  arrowLeft: glyph(ChevronLeft),
  circle: glyph(Circle),
  circleCheck: glyph(CircleCheck),
  addNote: glyph(FilePlusCorner),
  folder: glyph(Folder),
  setting: glyph(Settings),
  parentAppIcon: ParentApp,
  reportDaily: glyph(CalendarDays),
  note: glyph(StickyNote),
  picture: glyph(Image),
  addPicture: glyph(ImagePlus),
  close: glyph(X),
  add: glyph(Plus),
  addNews: glyph(FilePlusCorner),
  news: glyph(Newspaper),
  menu: glyph(Menu),
  dotMenu: glyph(EllipsisVertical),
  arrowTop: glyph(ChevronUp),
  information: glyph(Info),
  refresh: glyph(RefreshCw),
  error: glyph(CircleX, colors.colorRed),
  loading: glyph(LoaderCircle),
  message: glyph(MessageSquare),
  errorIcon: glyph(CloudAlert, colors.colorRed),
  png: glyph(FileImage),
  mp3: glyph(FileHeadphone),
  mp4: glyph(FileVideoCamera),
  document: glyph(FileText),
  circleGreenCheck: glyph(CircleCheck, colors.colorGreen_v4),
  removeIcon: glyph(Trash2, colors.colorRed),
  editIcon: glyph(SquarePen),
  edit: glyph(Pencil),
  stop: glyph(Square, undefined, 'solid'),
  stop2: glyph(Square, colors.colorRed, 'solid'),
  play: glyph(Play, undefined, 'solid'),
  voice: glyph(Mic),
  tik: glyph(Check),
  search: glyph(Search),
  bag: glyph(Backpack),
  students: glyph(UsersRound),
  user: glyph(UserRound),
  emptyImage: glyph(Image),
  arrowRight: glyph(ChevronRight),
  addWithBorder: glyph(CirclePlus),
  check: glyph(Check),
  warning: glyph(CircleAlert),
  attendance: glyph(UserRoundX),
  delay: glyph(ClockAlert),
  smile: Greeting,
  notifAttendance: glyph(Bell, colors.colorRed, 'solid'),
  message2: glyph(MessageCircle),
  trash: glyph(Trash2),
  pen: glyph(Pencil),
  arrowTopTwo: glyph(TrendingUp, colors.colorGreen_v4),
  arrowDownTwo: glyph(TrendingDown, colors.colorRed),
  dot: glyph(Circle, colors.colorGray_v4, 'solid'),
  send: glyph(CloudUpload),
  receive: glyph(CloudDownload),
  minus: glyph(Minus),
  plus: glyph(Plus),
  documentType: glyph(FileText, colors.colorBlue_v9),
  imageType: glyph(Image, colors.colorGreen),
  audioType: glyph(Music, colors.colorOrange),
  videoType: glyph(Video, colors.colorRed),
  done: glyph(CircleCheck, colors.colorGreen_v4),
  undone: glyph(Circle, colors.colorGray_v4),
  noteReminder: glyph(BellRing),
  bookmark: glyph(Bookmark),
  contentFolder: glyph(FolderOpen),
  favorites: glyph(Heart),
  home: glyph(House),
  document2: glyph(File),
  download: glyph(Download),
  pin: glyph(Pin),
  unpin: glyph(PinOff),
  openBook: glyph(BookOpen),
  personalClass: glyph(Presentation),
  helpNormal: OwlNormal,
  linearLamp: glyph(Lightbulb),
  classBook: glyph(BookOpenCheck),
  arrowDownTree: glyph(CornerDownLeft),
  helpMention: OwlMention,
  helpBye: OwlBye,
  helpTovik: OwlReading,
  parent: glyph(UserRoundCheck),
  parentPlus: glyph(UserRoundPlus),
  presentation1: PresentationAttendance,
  presentation1_veltor: PresentationAttendanceVeltor,
  presentation2: PresentationGrades,
  presentation3: PresentationMessages,
  presentation4: PresentationOffline,
  fastRecord: glyph(Zap),
  description: glyph(TextAlignEnd),
  classDefault: glyph(Presentation, colors.colorWhite),
  tovikSmile: OwlSmile,
  instagram: Instagram,
  telephone: glyph(Phone),
  colorfulLamp: glyph(Lightbulb, colors.colorYellow),
  newIdeas: NewIdeas,
  telegram: Telegram,
  messageDashboard: glyph(MessagesSquare),
  support: glyph(Headset),
  instagram_drawer: Instagram,
  exit: glyph(LogOut),
  school: glyph(School),
  offer: glyph(Gift, colors.colorOrange),
  balloon_new: NewMark,
  bell: glyph(Bell),
  messageEdit: glyph(Check),
  closeMessageEdit: glyph(X),
  message_messenger: glyph(SendHorizontal, undefined, 'flipped'),
  retry: glyph(RotateCw),
  dashboardFooterRectangle: FooterCurve,
  dashboardClass: glyph(Presentation),
  dashboardSchool: glyph(School),
  dashboardClassPrimaryColor: glyph(Presentation, colors.colorPrimary),
  backHalfOral: HalfOval,
  whatsApp: WhatsApp,
  userInfo: glyph(IdCard),
  editExam: glyph(FilePenLine),
  scoreExam: glyph(ListChecks),
  workbookExam: glyph(FileSpreadsheet),
  workBookBanner: WorkbookBanner,
  successWorkBook: glyph(CircleCheckBig, colors.colorGreen_v4),
  transfer: glyph(ArrowRightLeft, colors.colorOrange),
  synchronization: glyph(RefreshCw, colors.colorOrange),
  isSend: glyph(Check),
  isRecieve: glyph(CheckCheck),
  pending: glyph(Clock),
  reportManagement: glyph(ChartNoAxesCombined),
  isLoading: glyph(Hourglass),
  contactUs: glyph(Headset),
  eitaa: Eitaa,
}
