/*
 * Checks where an address opens and how links are cut out of a text, with `Linking.openURL`
 * replaced by a mock.
 */
import { Linking } from 'react-native'

import { piecesOf, staysInFrame } from './links'

test.each([
  ['https://example.com/offer', 'the frame'],
  ['HTTPS://EXAMPLE.COM', 'the frame'],
  ['http://example.com', 'outside'], // A page that anybody on the way could have changed.
  ['tel:+982112345678', 'outside'],
  ['whatsapp://send?text=1', 'outside'],
  ['intent://scan/#Intent;scheme=zxing;end', 'nowhere'],
  ['javascript:alert(1)', 'nowhere'],
  ['file:///data/records', 'nowhere'],
  ['httpsx://example.com', 'nowhere'],
])('a page that leads to %s opens it in: %s', (address, place) => {
  // `spyOn` may return the spy of the row before; without the reset its calls would turn "nowhere"
  // into "outside".
  const open = jest.spyOn(Linking, 'openURL').mockReset().mockResolvedValue(true)
  // Nothing is awaited: `openLink` calls `openURL` before its first pause, so the call is already
  // counted.
  const inFrame = staysInFrame(address)
  expect(inFrame ? 'the frame' : open.mock.calls.length > 0 ? 'outside' : 'nowhere').toBe(place)
})

// "(3)،" loses only the comma, since its bracket opens inside the link; "a.)" loses both signs.
test.each([
  ['فرم اینجاست: https://example.com/f?id=12&x=(3)، لطفا پر کنید.', 'https://example.com/f?id=12&x=(3)'],
  ['(www.example.com/a.)', 'https://www.example.com/a'],
  ['https://fa.example.org/wiki/ایران!', 'https://fa.example.org/wiki/ایران'],
  ['زنگ بزنید tel:+982112345678', 'tel:+982112345678'],
  ['ساعت 10:30، صفحه 12. javascript:alert(1)', undefined],
])('in "%s" the link leads to %s', (text, address) => {
  const pieces = piecesOf(text)
  expect(pieces.map((piece) => piece.text).join('')).toBe(text)
  expect(pieces.find((piece) => piece.address)?.address).toBe(address)
})
