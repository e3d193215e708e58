/*
 * Checks that on a mocked iPhone the four weighted styles carry the bare family names, without
 * quotes, in the order of `fontFamilies`.
 */
import { fontFamilies, fontStyles } from './fonts'

jest.mock('./platform', () => ({ isiOS: true, isBrowser: false }))

test('an iPhone finds each cut under a family of its own: one family never knows a second file', () => {
  const { bold, medium, light, normal } = fontStyles
  expect([bold, medium, light, normal].map(({ fontFamily }) => fontFamily)).toEqual(Object.values(fontFamilies))
})
