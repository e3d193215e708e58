import { Linking } from 'react-native'

import { staysInFrame } from './links'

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
  const open = jest.spyOn(Linking, 'openURL').mockReset().mockResolvedValue(true)
  const inFrame = staysInFrame(address)
  expect(inFrame ? 'the frame' : open.mock.calls.length > 0 ? 'outside' : 'nowhere').toBe(place)
})
