import { __iconData as ArrowRightLeft } from 'lucide-react-native/icons/arrow-right-left'
import { __iconData as ArrowUpDown } from 'lucide-react-native/icons/arrow-up-down'
import { __iconData as Backpack } from 'lucide-react-native/icons/backpack'
import { __iconData as Bell } from 'lucide-react-native/icons/bell'
import { __iconData as BellRing } from 'lucide-react-native/icons/bell-ring'
import { __iconData as BookOpen } from 'lucide-react-native/icons/book-open'
import { __iconData as BookOpenCheck } from 'lucide-react-native/icons/book-open-check'
import { __iconData as Bookmark } from 'lucide-react-native/icons/bookmark'
import { __iconData as Brain } from 'lucide-react-native/icons/brain'
import { __iconData as CalendarDays } from 'lucide-react-native/icons/calendar-days'
import { __iconData as ChartColumn } from 'lucide-react-native/icons/chart-column'
import { __iconData as ChartNoAxesCombined } from 'lucide-react-native/icons/chart-no-axes-combined'
import { __iconData as ChartPie } from 'lucide-react-native/icons/chart-pie'
import { __iconData as Check } from 'lucide-react-native/icons/check'
import { __iconData as CheckCheck } from 'lucide-react-native/icons/check-check'
import { __iconData as ChevronDown } from 'lucide-react-native/icons/chevron-down'
import { __iconData as ChevronLeft } from 'lucide-react-native/icons/chevron-left'
import { __iconData as ChevronRight } from 'lucide-react-native/icons/chevron-right'
import { __iconData as ChevronUp } from 'lucide-react-native/icons/chevron-up'
import { __iconData as Circle } from 'lucide-react-native/icons/circle'
import { __iconData as CircleAlert } from 'lucide-react-native/icons/circle-exclamation-point'
import { __iconData as CircleCheck } from 'lucide-react-native/icons/circle-check'
import { __iconData as CircleCheckBig } from 'lucide-react-native/icons/circle-check-big'
import { __iconData as CirclePlus } from 'lucide-react-native/icons/circle-plus'
import { __iconData as CircleX } from 'lucide-react-native/icons/circle-x'
import { __iconData as Clock } from 'lucide-react-native/icons/clock'
import { __iconData as ClockAlert } from 'lucide-react-native/icons/clock-exclamation-point'
import { __iconData as CloudAlert } from 'lucide-react-native/icons/cloud-exclamation-point'
import { __iconData as CloudDownload } from 'lucide-react-native/icons/cloud-download'
import { __iconData as CloudUpload } from 'lucide-react-native/icons/cloud-upload'
import { __iconData as CornerDownLeft } from 'lucide-react-native/icons/corner-down-left'
import { __iconData as Download } from 'lucide-react-native/icons/download'
import { __iconData as EllipsisVertical } from 'lucide-react-native/icons/ellipsis-vertical'
import { __iconData as File } from 'lucide-react-native/icons/file'
import { __iconData as FileHeadphone } from 'lucide-react-native/icons/file-headphone'
import { __iconData as FileImage } from 'lucide-react-native/icons/file-image'
import { __iconData as FilePenLine } from 'lucide-react-native/icons/file-pen-line'
import { __iconData as FilePlusCorner } from 'lucide-react-native/icons/file-plus-corner'
import { __iconData as FileSpreadsheet } from 'lucide-react-native/icons/file-spreadsheet'
import { __iconData as FileText } from 'lucide-react-native/icons/file-text'
import { __iconData as FileVideoCamera } from 'lucide-react-native/icons/file-video-camera'
import { __iconData as Folder } from 'lucide-react-native/icons/folder'
import { __iconData as FolderOpen } from 'lucide-react-native/icons/folder-open'
import { __iconData as Gift } from 'lucide-react-native/icons/gift'
import { __iconData as Globe } from 'lucide-react-native/icons/globe'
import { __iconData as GlobeOff } from 'lucide-react-native/icons/globe-off'
import { __iconData as GraduationCap } from 'lucide-react-native/icons/graduation-cap'
import { __iconData as Headset } from 'lucide-react-native/icons/headset'
import { __iconData as Heart } from 'lucide-react-native/icons/heart'
import { __iconData as Hourglass } from 'lucide-react-native/icons/hourglass'
import { __iconData as House } from 'lucide-react-native/icons/house'
import { __iconData as IdCard } from 'lucide-react-native/icons/id-card'
import { __iconData as Image } from 'lucide-react-native/icons/image'
import { __iconData as ImagePlus } from 'lucide-react-native/icons/image-plus'
import { __iconData as Info } from 'lucide-react-native/icons/info'
import { __iconData as Lightbulb } from 'lucide-react-native/icons/lightbulb'
import { __iconData as ListChecks } from 'lucide-react-native/icons/list-checks'
import { __iconData as LoaderCircle } from 'lucide-react-native/icons/loader-circle'
import { __iconData as Lock } from 'lucide-react-native/icons/lock'
import { __iconData as LogOut } from 'lucide-react-native/icons/log-out'
import { __iconData as Menu } from 'lucide-react-native/icons/menu'
import { __iconData as MessageCircle } from 'lucide-react-native/icons/message-circle'
import { __iconData as MessageSquare } from 'lucide-react-native/icons/message-square'
import { __iconData as MessagesSquare } from 'lucide-react-native/icons/messages-square'
import { __iconData as Mic } from 'lucide-react-native/icons/mic'
import { __iconData as Minus } from 'lucide-react-native/icons/minus'
import { __iconData as Music } from 'lucide-react-native/icons/eighth-notes'
import { __iconData as Newspaper } from 'lucide-react-native/icons/newspaper'
import { __iconData as NotebookPen } from 'lucide-react-native/icons/notebook-pen'
import { __iconData as Pencil } from 'lucide-react-native/icons/pencil'
import { __iconData as Phone } from 'lucide-react-native/icons/phone'
import { __iconData as Pin } from 'lucide-react-native/icons/pin'
import { __iconData as PinOff } from 'lucide-react-native/icons/pin-off'
import { __iconData as Play } from 'lucide-react-native/icons/play'
import { __iconData as Plus } from 'lucide-react-native/icons/plus'
import { __iconData as Presentation } from 'lucide-react-native/icons/presentation'
import { __iconData as RefreshCw } from 'lucide-react-native/icons/refresh-cw'
import { __iconData as RotateCw } from 'lucide-react-native/icons/rotate-cw'
import { __iconData as School } from 'lucide-react-native/icons/school'
import { __iconData as Search } from 'lucide-react-native/icons/search'
import { __iconData as SendHorizontal } from 'lucide-react-native/icons/send-horizontal'
import { __iconData as Settings } from 'lucide-react-native/icons/settings'
import { __iconData as Share2 } from 'lucide-react-native/icons/share-2'
import { __iconData as Square } from 'lucide-react-native/icons/square'
import { __iconData as SquarePen } from 'lucide-react-native/icons/square-pen'
import { __iconData as StickyNote } from 'lucide-react-native/icons/sticky-note'
import { __iconData as TextAlignEnd } from 'lucide-react-native/icons/text-align-end'
import { __iconData as Trash2 } from 'lucide-react-native/icons/trash'
import { __iconData as TrendingDown } from 'lucide-react-native/icons/trending-down'
import { __iconData as TrendingUp } from 'lucide-react-native/icons/trending-up'
import { __iconData as UserRound } from 'lucide-react-native/icons/user-round'
import { __iconData as UserRoundCheck } from 'lucide-react-native/icons/user-round-check'
import { __iconData as UserRoundPlus } from 'lucide-react-native/icons/user-round-plus'
import { __iconData as UserRoundX } from 'lucide-react-native/icons/user-round-x'
import { __iconData as UsersRound } from 'lucide-react-native/icons/users-round'
import { __iconData as Video } from 'lucide-react-native/icons/video'
import { __iconData as X } from 'lucide-react-native/icons/x'
import { __iconData as Zap } from 'lucide-react-native/icons/zap'

import { colors } from '../config/colors'
import {
  Eitaa,
  FooterCurve,
  HalfOval,
  Instagram,
  NewMark,
  ParentApp,
  Telegram,
  WhatsApp,
  WorkbookBanner,
} from './drawings/marks'
import { OwlBye, OwlMention, OwlNormal, OwlReading, OwlSmile } from './drawings/owls'
import {
  Greeting,
  NewIdeas,
  PresentationAttendance,
  PresentationAttendanceVeltor,
  PresentationGrades,
  PresentationMessages,
  PresentationOffline,
} from './drawings/scenes'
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
