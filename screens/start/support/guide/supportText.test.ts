import { addressFor } from '../../../../components/contacts'
import { translator } from '../../../../texts/translator'
import { supportText } from './supportText'

jest.mock('../../../../platform/deviceFacts', () => ({
  deviceFacts: {
    device: { brand: 'Acme', model: 'One', systemName: 'Android', systemVersion: '14', isTablet: false },
  },
}))

const teacher = {
  userID: 7,
  data: { UserID: 7, FirstName: 'مریم', LastName: 'رضایی', Cellphone: '0912' },
  currentSchool: { SchoolID: 101, Name: 'دبستان گلها' },
}
const general = { ticketTitle: 'global_enterTickets', PageName: 'Teacher.Dashboard', description: 'کمک' } as const

test.each(['fa', 'en', 'arabic'])('from "%s" too the support desk gets its Persian lines', (locale) => {
  translator.locale = locale
  const text = supportText(general, teacher)
  expect(text.replaceAll(' '.repeat(20), '#').split('\n')).toEqual([
    '',
    '#عنوان: global_enterTickets',
    '#',
    'مشخصات دستگاه:  Acme/One _ Android/14 _ isTablet? false ',
    '#',
    'شناسه مدرسه: 101 دبستان گلها',
    '#',
    'شناسه کاربر: 7',
    '#مریم رضایی / 0912',
    '#',
    'نام صفحه  : Teacher.Dashboard',
    '#',
    'توضیحات: کمک',
    '#',
  ])
  const course = supportText({ ...general, classBase: 'هفتم', description: 'رباتیک' }, teacher)
  expect(course).toContain(' در پایه هفتم : دروس (رباتیک) اضافه شوند ')
})

test.each([
  ['no description', { ...general, description: '' }],
  ['no page', { ...general, PageName: '' }],
  ['a course suggestion without a class base', { ...general, classBase: '' }],
])('%s: nothing to send', (_, request) => expect(supportText(request, teacher)).toBe(''))

test('the request takes the place of the first key word in the address, as it stands', () => {
  const contact = { name: '', icon: 'contactUs', color: '', url: 'tg://msg?text=KEY&to=KEY', textKey: 'KEY' } as const
  expect(addressFor(contact, '$& 1')).toBe('tg://msg?text=$& 1&to=KEY')
})
