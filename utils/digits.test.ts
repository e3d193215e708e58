import { isWholeCellphone, onlyCellphone } from './digits'

test.each([
  ['as a phone suggests its owner’s', '+98 912 123 4567', '09121234567'],
  ['in Persian digits and with a dash', '۰۹۱۲-۱۲۳ ۴۵۶۷', '09121234567'],
  ['by a field that takes digits alone', '989121234567', '09121234567'],
  ['with the code dialled from abroad', '00989121234567', '09121234567'],
  ['one digit too many', '091212345678', '09121234567'],
  ['half typed', '98912', '98912'],
  ['of Afghanistan', '۰۷۰ ۱۲۳ ۴۵۶۷', '0701234567'],
  ['of Afghanistan with its code', '+93 70 123 4567', '0701234567'],
  ['of Afghanistan by a field that takes digits alone', '93701234567', '0701234567'],
  ['of Afghanistan with one digit too many', '07012345678', '0701234567'],
])('a mobile number %s', (_, text, number) => {
  expect(onlyCellphone(text)).toBe(number)
  const typed = [...text].reduce((before, letter) => onlyCellphone(before + letter), '')
  expect(typed).toBe(number)
  expect(isWholeCellphone(number)).toBe(number !== '98912')
})
