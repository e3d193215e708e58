import { ownAddress } from '../hosts'
import type { Row } from '../json'
import type { WrittenClass } from './classes'
import type { Pen } from './pen'
import { sampleFile } from './samples'
import type { SchoolPlan } from './setting'

const text = { ExtensionType: 7, MessageUrl: '', Length: 0, FK_AttachmentID: null }
const file = (name: string, ExtensionType: number) => ({
  ExtensionType,
  MessageUrl: `${ownAddress}/files/${name}`,
  Length: sampleFile(name)?.length,
})

const talk = [
  'سلام، وقت بخیر. خواستم دربارهٔ درس این هفته بپرسم.',
  'سلام. این هفته فصل دوم را مرور می‌کنیم.',
  'تکلیف فردا کدام صفحه است؟',
  'صفحهٔ ۴۲، تمرین‌های فرد.',
  'خیلی ممنون.',
  'خواهش می‌کنم. پیشرفت خوبی دارند.',
]

const others = [
  { Name: 'دفتر مدرسه', Type: 2 },
  { Name: 'خانم شهابی', Type: 2 },
  { Name: 'سارا احمدی', Type: 3 },
  { Name: 'نادر طاهری', Type: 3 },
]

/**
 * Everyone with whom a teacher talks: parents and students of the classes, the staff, colleagues, channels. The first
 * family has the longest conversation.
 */
export function writeConversations(
  pen: Pen,
  { schoolID }: SchoolPlan,
  UserID: number,
  classes: readonly WrittenClass[],
  longest: number,
) {
  const { write } = pen
  const begin = (values: Row) =>
    write('Conversation', { UserID, FK_SchoolID: schoolID, ImageUrl: null, IsAdmin: false, Children: [], ...values })
  let turn = 0
  const fill = ({ MessengerID, Type }: Row, count: number) => {
    turn++
    for (let index = 0; index < count; index++) {
      const daysAgo = Math.floor((count - index - 1) / 2) + (turn % 9)
      const IsUserSender = Type !== 4 && index % 2 === 1
      const special =
        turn === 1 && index === 1
          ? file('landscape-2.png', 5)
          : turn === 2 && index === 1
            ? file('voice-1.wav', 4)
            : text
      const message = {
        MessengerID,
        Content: special === text ? talk[index % talk.length] : null,
        IsUserSender,
        IsRead: IsUserSender || index < count - 1 || turn % 3 !== 0,
        MessageThumbnailUrl: '',
        IsEdited: false,
        IsSend: 1,
        IsReceived: 1,
        IsDelete: 0,
        IsChanel: Type === 4,
        UserSenderDisplayName: Type === 4 ? 'خانم شهابی' : '',
        ...special,
      }
      write('Message', message, daysAgo, `1${index % 2}:${String(10 + (index % 6) * 8)}:00`)
    }
  }

  for (const [index, { row, students }] of classes.entries()) {
    const place = { FK_ClassID: row.ClassID }
    for (const [number, { FirstName, LastName, ImageUrl }] of students.slice(0, 5).entries()) {
      const Children = [{ FullName: `${String(FirstName)} ${String(LastName)}` }]
      fill(
        begin({ ...place, Name: `خانوادهٔ ${String(LastName)}`, Type: 6, Children }),
        index + number === 0 ? longest : 3 + number,
      )
      if (number < 2) fill(begin({ ...place, Name: Children[0]?.FullName, ImageUrl, Type: 5 }), 2)
    }
  }
  for (const other of others) fill(begin(other), 4)
  for (const [index, Name] of ['اطلاعیه‌های مدرسه', 'گروه ریاضی'].entries()) {
    const channel = begin({ Name, Type: 4, IsAdmin: index === 1 })
    fill(channel, 5)
    write('UserChannel', { UserID, ChannelId: channel.MessengerID })
  }
}
